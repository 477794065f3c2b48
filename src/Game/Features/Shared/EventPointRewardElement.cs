using System.Globalization;
using Marrowby.Engine;
using R3;

namespace Marrowby;

/// <summary>A reward for a number. It shows the number until that is reached, then a button, then that it was taken.</summary>
public class EventPointRewardElement : EventRewardElement
{
    private readonly Subject<int> receiveButtonObserver = new();

    [Authored("The number to reach.")]
    private Label receivableValueLabel = null!;

    [Authored("Shown while it isn't reached.")]
    private SceneObject receivableValueContents = null!;

    [Authored]
    private SceneObject receiveButtonContent = null!;

    [Authored("Shown when it was taken.")]
    private SceneObject receivedContent = null!;

    public Observable<int> OnReceive => receiveButtonObserver;

    public bool IsReceivable => receiveButtonContent.IsActiveSelf;

    public bool IsReceived => receivedContent.IsActiveSelf;

    /// <summary>The format puts the number into words.</summary>
    public void SetReward(IEvtRewardPoint reward, string format)
    {
        SetReward(reward.Reward);
        receivableValueLabel.Text = reward.Point is { } point ? string.Format(CultureInfo.InvariantCulture, format, point) : "";
        var isReceived = reward.IsReceived;
        receivedContent.SetActive(isReceived);
        receiveButtonContent.SetActive(!isReceived && reward.IsReceivable);
        receivableValueContents.SetActive(!isReceived && !reward.IsReceivable);
    }

    public void OnReceiveButton() => receiveButtonObserver.OnNext(RewardId);
}
