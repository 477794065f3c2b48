/*
 * Shows the rewards of the balloon event in tabs, opening the shipment tab first. Each tab button
 * opens its pane and passes it to Load, which fetches the current state and updates the badges;
 * the pane then draws itself from the same state. The goal panes also receive
 * UpdateUnreceivedReward, so that they can report a changed state without a new request through
 * Load, while the ranking pane gets no such callback.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>What flights, points and places bring. Each tab asks the server where the player stands.</summary>
public class BalloonRewardView : EventRewardScreen
{
    [Authored]
    private Badge unreceivedShippingRewardBadge = null!;

    [Authored]
    private Badge unreceivedPointRewardBadge = null!;

    [Authored]
    private SceneObject loadingIconPos = null!;

    private Action<int>? onUpdateUnreceivedReward;

    public enum TabType
    {
        Shipment = 0,
        Point = 1,
        Ranking = 2,
    }

    /// <summary>The callback is told how many rewards wait, whenever that is counted.</summary>
    public void Initialize(Action<int>? onUpdateUnreceivedReward)
    {
        // Stored before the first tab opens, because the load started there ends by invoking it.
        this.onUpdateUnreceivedReward = onUpdateUnreceivedReward;
        OnRewardShipmentButtonlicked();
    }

    public void OnRewardShipmentButtonlicked() => Show(OpenPane<BalloonRewardShipmentView>((int)TabType.Shipment, nameof(BalloonRewardShipmentView)));

    public void OnRewardPointButtonClicked() => Show(OpenPane<BalloonRewardPointView>((int)TabType.Point, nameof(BalloonRewardPointView)));

    public void OnRewardRankingButtonClicked()
    {
        var pane = OpenPane<BalloonRewardRankingView>((int)TabType.Ranking, nameof(BalloonRewardRankingView));
        Load(pane).Done(state => pane.InitializeView(EvtBalloon.Current, state));
    }

    private void Show(BalloonRewardGoalView pane) => Load(pane).Done(state => pane.InitializeView(EvtBalloon.Current, state, UpdateUnreceivedReward));

    /// <summary>The answer is dropped when another tab was chosen meanwhile.</summary>
    private Promise<BalloonRewardModel.CurrentState> Load(BaseUI pane)
    {
        EventActive = EvtBalloon.Current.IsActive;
        var loadingIcon = LoadingIcon.InstantiateTo(loadingIconPos);
        // Disposal may come with the end of the whole screen, when the icon can already be gone,
        // hence the check with Alive. The badges are handled in this Done, which is attached
        // before the caller's.
        return BalloonRewardModel.Index().AddTo(pane).Fail(_ => loadingIcon.Destroy()).Disposed(() => loadingIcon.Alive()?.Destroy()).Done(state =>
        {
            loadingIcon.Destroy();
            UpdateUnreceivedReward(state);
        });
    }

    /// <summary>
    /// Reached after each load and from the goal panes. The callback is null when the window was
    /// opened for the rewards alone.
    /// </summary>
    private void UpdateUnreceivedReward(BalloonRewardModel.CurrentState currentState)
    {
        BalloonManager.UpdateUnreceivedReward(currentState);
        unreceivedShippingRewardBadge.Count = currentState.UnreceivedShippingRewardCount;
        unreceivedPointRewardBadge.Count = currentState.UnreceivedPointRewardCount;
        onUpdateUnreceivedReward?.Invoke(currentState.UnreceivedRewardCount);
    }
}
