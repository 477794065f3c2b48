using Marrowby.Engine;
using R3;
using Vowline.StreamBridge;

namespace Marrowby;

/// <summary>The balloons in the town's life.</summary>
public sealed class BalloonFeature : TownFeature
{
    public override EventManager? Manager => IngameController.Balloon;

    /// <summary>The town doesn't wait for the balloon.</summary>
    public override Promise<Unit> Load(IngameController town)
    {
        IngameController.Balloon = Game.Evt.balloon is null ? null : town.Make<BalloonManager>();
        IngameController.Balloon?.Initialize();
        return UnitPromise.Resolved;
    }

    public override void OnPolled(Data.PollingResult news)
    {
        IngameController.Balloon?.RefreshBalloonModelByPolling(news.balloonHelperAmount);
        if (news.balloonCargoExists)
        {
            BalloonManager.FieldBalloon?.Shine(true);
        }
    }

    public override void OnLessonsEnded()
    {
        if (IngameController.IngamePanel is not null)
        {
            IngameController.Balloon?.Initialize();
            BalloonManager.FieldBalloon?.Shine(true);
        }
    }
}

public static class BalloonOfTown
{
    private static BalloonManager? manager;

    extension(IngameController)
    {
        /// <summary>Looks after the balloon of the town shown; null while there is none.</summary>
        public static BalloonManager? Balloon { get => manager.Alive(); set => manager = value; }
    }
}
