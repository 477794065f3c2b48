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

    /// <param name="pay">What the player gets for it.</param>
    /// <param name="format">Puts the number into words.</param>
    public void SetReward(IEvtRewardPoint reward, IEvtRewardStandard pay, string format)
    {
        SetReward(pay);
        receivableValueLabel.Text = reward.Point is { } point ? string.Format(CultureInfo.InvariantCulture, format, point) : "";
        var isReceived = reward.IsReceived;
        receivedContent.SetActive(isReceived);
        receiveButtonContent.SetActive(!isReceived && reward.IsReceivable);
        receivableValueContents.SetActive(!isReceived && !reward.IsReceivable);
    }

    public void OnReceiveButton() => receiveButtonObserver.OnNext(RewardId);
}
