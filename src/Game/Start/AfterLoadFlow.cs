using System.Collections;
using Marrowby.Engine;
using Model;
using R3;
using Vowline.StreamBridge;

namespace Marrowby;

/// <summary>
/// What the player is told and shown after the town has been loaded, strictly one thing after another. It ends with the town;
/// what wasn't shown by then is dropped.
/// </summary>
public partial class AfterLoadFlow : TownNews
{
    private PoolingPoint poolingPoint;
    private List<AnnouncementModel> announcements = [];

    /// <summary>Asks the server for all news at once while the town is being loaded.</summary>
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

    /// <summary>Resolves when the player has seen everything; at once during the first lessons, which have an order of their own.</summary>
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

    /// <summary>Gives what the family has earned while the player was away.</summary>
    private Promise<Unit> ShowFirstCutin()
    {
        FlowProgress = Progress.FirstCutin;
        return Run(FirstCutinFlow());
    }

    /// <summary>
    /// Lets in friends who have brought people to marry. Each friend comes once, even if the player chooses none of these people.
    /// </summary>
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

    /// <summary>
    /// Shows the announcements. Resolves when the window begins to close. A player who has started a parade meanwhile is in the middle of
    /// the game: then they come with the next load.
    /// </summary>
    private Promise<Unit> ShowAnnouncement()
    {
        if (hasStartedParade || !AnnouncementModel.CanDisplayAnnouncement(announcements))
        {
            return UnitPromise.Resolved;
        }

        var done = new Deferred<Unit>();
        UIManager.Instance.PresentUI<AnnouncementWindow>(window => window.Initialize(announcements)).OnDisappearing += () => done.Resolve(Unit.Default);
        return done;
    }

    /// <summary>Resolves when no cut-scene plays or waits.</summary>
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

    /// <summary>
    /// Also plays what waits until the player is free, such as the news of an order that has run out at sea, because the player only
    /// is free after this.
    /// </summary>
    private static IEnumerator WaitForSequences()
    {
        while (!SequenceManager.Instance.Empty)
        {
            SequenceManager.Instance.StartSequence();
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
