using System.Globalization;
using Marrowby.Engine;
using R3;

namespace Marrowby;

/// <summary>The rewards for points, shipments or any other number, each with a button that takes it.</summary>
public class EventPointRewardRollScrollView : EventRollScrollViewBase
{
    private readonly Subject<int> onReceive = new();
    private readonly List<EventPointRewardElement> elements = [];

    [Authored("Key of the text that puts a number into words, with {0} for it.")]
    private string unit = "EventReward.Unit.Point";

    private List<IEvtRewardPoint> rewards = [];

    /// <summary>What the player gets for each, by its id. A card stays as it is when its reward was taken.</summary>
    private Dictionary<int, IEvtRewardStandard> pay = [];

    /// <summary>The id of a reward whose button was pressed.</summary>
    public Observable<int> OnReceive => onReceive;

    /// <summary>In the order in which they are shown.</summary>
    public IReadOnlyList<IEvtRewardPoint> Rewards => rewards;

    public override int AchievedAmount
    {
        set => AchievedText = string.Format(CultureInfo.InvariantCulture, Localization.Get(unit), value);
    }

    /// <summary>First what can be taken, then what is still to reach, last what was taken; each by its number.</summary>
    public void Initialize(IEnumerable<IEvtRewardPoint> rewards, int rollItemCount = DisplayCount)
    {
        this.rewards = [.. rewards.OrderBy(static reward => reward.IsReceived ? 2 : reward.IsReceivable ? 0 : 1).ThenBy(static reward => reward.Point)];
        pay = this.rewards.ToDictionary(static reward => reward.Reward.Id, static reward => reward.IsReceived ? reward.Reward : reward.Reward.Due());
        elements.Clear();
        scrollView.Initialize<EventPointRewardElement>(this.rewards.Count, elementPrefab.gameObject!, rollItemCount, InitElement);
    }

    /// <summary>
    /// Lets the buttons ask the server, with the reward's id. What it grants is paid out, and marked where it stands; a refusal
    /// is shown and changes nothing. A request that is null isn't made.
    /// </summary>
    public void ReceiveWith<T>(Func<int, Promise<T>?> request, Action<T>? onReceived = null) => OnReceive.Subscribe(id =>
    {
        request(id)?.WithLock().AddTo(this).ToldIfRefused().Done(answer =>
        {
            onReceived?.Invoke(answer);
            pay.GetValueOrDefault(id)?.Gain();
            scrollView.RefleshCurrentShowIndex();
        });
    }).AddTo(this);

    private void InitElement(int index, EventPointRewardElement element)
    {
        element.SetReward(rewards[index], pay[rewards[index].Reward.Id], Localization.Get(unit));
        if (!elements.Contains(element))
        {
            elements.Add(element);
            SetButtonAction(element);
            element.OnReceive.Subscribe(onReceive.OnNext).AddTo(element);
        }
    }
}
