using Marrowby.Engine;

namespace Marrowby;

/// <summary>The window of the balloon event: a balloon to fill, or only the rewards.</summary>
public class BalloonWindow : WindowUI
{
    private BalloonView? ownBalloon;

    /// <summary>The player's own balloon. The callback lets it fly.</summary>
    public void Initialize(Action onFlight)
    {
        ownBalloon = Root<BalloonView>();
        ownBalloon.Initialize(onFlight);
    }

    /// <summary>Shows another player's balloon. The callback gets each cargo that the player packs.</summary>
    public void Initialize(UserProfileModel player, Action<BalloonCargoModel>? onPack)
    {
        var view = Root<BalloonView>();
        view.OnPack = onPack;
        view.InitializeNeighbor(player);
    }

    /// <summary>The player's balloon has been loaded anew. Nothing happens while the window shows something else.</summary>
    public void Follow(BalloonModel now) => ownBalloon.Alive()?.Follow(now);

    public void InitializeRewards() => Root<BalloonRewardView>().Initialize(null);

    private T Root<T>()
        where T : BaseUI
    {
        var view = UIManager.Instance.GenerateUI<T>();
        SetRootUI(view);
        return view;
    }
}
