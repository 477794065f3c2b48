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
public partial class AfterLoadFlow : TownNews
{
    private PoolingPoint poolingPoint;
    private List<AnnouncementModel> announcements = [];

    /// <summary>Asks for the news, side by side.</summary>
    public override IProgressive Setup()
    {
        FlowProgress = Progress.None;
        ServerApi.ForceConcurrent = true;
        var loader = new FirstNewsDownloader().AddTo(this);
        Promises.AllDone(
            loader.Annoucements(AnnouncementModel.Index()).Done(all => announcements = all).AsUnit(),
            loader.FlushPoolingPoint(Api.UserApi.FlushPoolingPoint()).Done(points => poolingPoint = new PoolingPoint(points)).AsUnit(),
            loader.FianceAvatars(Api.AvatarFianceApi.Index()).Done(all => fianceAvatars = FianceAvatarModel.ToDictionary(all)).AsUnit(),
            loader.NpcSpouseSchedules(NpcSpouseScheduleModel.CurrentSelections()).Done(static all => Game.User.NpcSpouseSchedules = all).AsUnit(),
            loader.InvitationRecieveReward(Api.InvitationApi.RecieveReward()))
            .AddTo(this)
            .Done(static _ => ServerApi.ForceConcurrent = false);
        return loader.Progress;
    }

    /// <summary>Resolves when the player has seen everything. The first lessons have their own order, and other towns no news.</summary>
    public override Promise<Unit> Execute()
    {
        if (TutorialManager.InTutorial)
        {
            return UnitPromise.Resolved;
        }

        if (!SceneContext.IsHome)
        {
            return ShowOtherHomeTutorial().AddTo(this);
        }

        // Gifts of the day come before what was earned while away, people after it, and announcements last.
        return ShowLoginBonus().AddTo(this)
            .Then(_ => ShowLoginWalk().AddTo(this))
            .Then(_ => ShowGiftedHowToPlay().AddTo(this))
            .Then(_ => ShowGiftedDailyReward().AddTo(this))
            .Then(_ => ShowTimeSaleAnnounce().AddTo(this))
            .Then(_ => ShowAssortmentSaleAnnounce().AddTo(this))
            .Then(_ => LoadPanelMissions().AddTo(this))
            .Then(_ => ShowFirstCutin().AddTo(this))
            .Then(_ => ShowFiance().AddTo(this))
            .Then(_ => ShowBringFriend().AddTo(this))
            .Then(_ => ShowParty().AddTo(this))
            .Then(_ => ShowNewlyTradeShipOceanRoutes().AddTo(this))
            .Then(_ => WaitForSequenceToEnd().AddTo(this))
            .Then(_ => ShowSupplementalTutorial().AddTo(this))
            .Then(_ => ShowTradeTutorial().AddTo(this))
            .Then(_ => ShowPendingEvent().AddTo(this))
            .Then(_ => ShowAnnouncement().AddTo(this))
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

    /// <summary>Friends who wait with people to marry. Each comes once, also when the player can't make up his mind.</summary>
    private Promise<Unit> ShowBringFriend()
    {
        FlowProgress = Progress.BringFriend;
        foreach (var schedule in Game.User.NpcSpouseSchedules.Where(static schedule => schedule.HasCandidates))
        {
            SequenceManager.Instance.Generate<SequenceBringFriend>().Initialize(schedule);
        }

        SequenceManager.Instance.StartSequence();
        return Run(WaitForSequences());
    }

    /// <summary>The next thing needn't wait until the window has gone.</summary>
    private Promise<Unit> ShowAnnouncement()
    {
        if (!AnnouncementModel.CanDisplayAnnouncement(announcements))
        {
            return UnitPromise.Resolved;
        }

        var done = new Deferred<Unit>();
        UIManager.Instance.PresentUI<AnnouncementWindow>(window => window.Initialize(announcements)).OnDisappearing += () => done.Resolve(Unit.Default);
        return done;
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

        var giftedIcon = GiftedManager.EventVisible && poolingPoint.GiftedPoint != 0 ? IconLauncher.Instance.CreateHomingGiftedPointIcon(default, poolingPoint.GiftedPoint) : null;
        AvatarEventChecker.Instance.CheckAllEvent(true, true, null);
        yield return WaitForSequences();
        SequenceUniversityJudgement.CheckAndGenerate();
        yield return WaitForSequences();
        while (giftedIcon.IsAlive())
        {
            yield return null;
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
