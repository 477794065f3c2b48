using System.Collections;
using Marrowby.Engine;
using Model;
using R3;
using Vowline.StreamBridge;

namespace Marrowby;

/// <summary>
/// What the player is told and shown after his town has been loaded, strictly one thing after another. It ends with the town, and
/// whatever was not shown by then never is.
/// </summary>
public partial class AfterLoadFlow : Component
{
    private PoolingPoint poolingPoint;

    /// <summary>Asks for the news, side by side.</summary>
    public IProgressive Setup()
    {
        FlowProgress = Progress.None;
        ServerApi.ForceConcurrent = true;
        var loader = new BulkDownloader(autoIncrement: true).AddTo(this);
        loader.AddToProgress(Api.UserApi.FlushPoolingPoint(), "FlushPoolingPoint").Done(points =>
        {
            poolingPoint = new PoolingPoint(points);
            ServerApi.ForceConcurrent = false;
        });
        return loader.Progress;
    }

    /// <summary>Resolves when the player has seen everything. The first lessons have their own order, and other towns no news.</summary>
    public Promise<Unit> Execute()
    {
        if (TutorialManager.InTutorial)
        {
            return UnitPromise.Resolved;
        }

        if (!SceneContext.IsHome)
        {
            return ShowOtherHomeTutorial().AddTo(this);
        }

        // Visitors join this row with their features: gifts of the day before what was earned while away, people after it, and
        // announcements last.
        return ShowLoginBonus().AddTo(this)
            .Then(_ => LoadPanelMissions().AddTo(this))
            .Then(_ => ShowTimeSaleAnnounce().AddTo(this))
            .Then(_ => ShowAssortmentSaleAnnounce().AddTo(this))
            .Then(_ => ShowFirstCutin().AddTo(this))
            .Then(_ => WaitForSequenceToEnd().AddTo(this))
            .Then(_ => ShowSupplementalTutorial().AddTo(this))
            .Then(_ => ShowPendingEvent().AddTo(this))
            .Done(_ =>
            {
                FlowProgress = Progress.Done;
                NotifyReceivableEventReward();
                IngameController.IngamePanel?.Normal.Rank.UpdateBeginnerSupport();
            });
    }

    /// <summary>Gives what was earned while the player was away.</summary>
    private Promise<Unit> ShowFirstCutin()
    {
        FlowProgress = Progress.FirstCutin;
        return Run(FirstCutinFlow());
    }

    /// <summary>No scene plays or waits.</summary>
    private Promise<Unit> WaitForSequenceToEnd()
    {
        FlowProgress = Progress.Sequence;
        return Run(WaitForSequences());
    }

    private IEnumerator FirstCutinFlow()
    {
        if (poolingPoint.RankPoint != 0)
        {
            IngameController.AddRankPoint(poolingPoint.RankPoint, PlaceOf(static widget => widget.AchievementTransform), IconLauncher.Type.Popup, false);
            yield return WaitForSequences();
        }

        if (poolingPoint.ExpPoint != 0)
        {
            IngameController.AddExp(poolingPoint.ExpPoint, PlaceOf(static widget => widget.ExpTransform), IconLauncher.Type.Popup, false);
            yield return WaitForSequences();
        }
    }

    private static System.Numerics.Vector3 PlaceOf(Func<UserRankWidget, SceneObject> part) =>
        IngameController.IngamePanel is { } hud ? part(hud.Normal.Rank).Position : default;

    private static IEnumerator WaitForSequences()
    {
        while (!SequenceManager.Instance.Empty)
        {
            yield return null;
        }
    }

    private Promise<Unit> Run(IEnumerator steps)
    {
        var done = new Deferred<Unit>();
        StartRoutine(All());
        return done;

        IEnumerator All()
        {
            yield return steps;
            done.Resolve(Unit.Default);
        }
    }
}
