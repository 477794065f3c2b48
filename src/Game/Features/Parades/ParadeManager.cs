using System.Collections;
using System.Numerics;
using Marrowby.Engine;
using R3;
using Vowline.StreamBridge;

namespace Marrowby;

/// <summary>
/// The parade that comes through the town: it puts the knight, the troops and those who cheer on the field, and watches the time.
/// </summary>
public partial class ParadeManager : ParadeEvent
{
    private static readonly TimeSpan tick = TimeSpan.FromSeconds(1);
    private readonly List<ParadeParticipationController> participationControllers = [];

    /// <summary>Empty while the event isn't shown.</summary>
    private ParadeBundleModel bundle = ParadeBundleModel.EmptyBundle;

    private ParadeMembersController? membersController;
    private ParadeTroopsHandler? troopsHandler;
    private ParadeKnightControl? knight;

    /// <summary>What is watched only while the event runs.</summary>
    private IDisposable? eventEndDisposable;

    private IDisposable? paradeEndDisposalble;
    private IDisposable? rewardWatch;

    /// <summary>Waits for the player to be free.</summary>
    private IDisposable? resumption;

    /// <summary>Shows what has happened to the parade while it was not observed; null if nothing has.</summary>
    private Func<Promise<Unit>>? pendingStep;

    public ParadeNobleWordsData NobleWordsData => field ??= new();

    /// <summary>Each parade has its own.</summary>
    public ParadeMembersController MembersController => membersController?.Parade == Parade ? membersController : membersController = new ParadeMembersController(Parade);

    /// <summary>Those of the town who cheer.</summary>
    public override int MembersCount => membersController?.MembersCount ?? 0;

    public bool IsTroopsArrived => troopsHandler is { IsWaiting: true };

    /// <summary>The town can't be rearranged now.</summary>
    public override bool IsMarching => Troops is not null && !IsTroopsArrived && !Parade.IsFinished && EvtParade.Current.IsActive;

    /// <summary>Who answers the player's tap: the noble who waits for gifts, otherwise the knight. Null before he has come.</summary>
    public ParadeAvatarControl? Host =>
        (Parade is { IsStarted: true, IsFinished: false } && IsTroopsArrived ? Troops?.GetBossControl() : null) ?? knight.Alive();

    private ParadeModel Parade => bundle.Parade!;

    private ParadeTroops? Troops => troopsHandler?.Troops.Alive();

    private static ParadeFootStool FootStool => FarmRoot.FixedObjects.Parade.FootStool!;

    /// <summary>Tells the player when the event has been taken down.</summary>
    public static bool CheckVisible() => Check(EvtParade.Current.IsVisible);

    /// <summary>Tells the player when the event is over.</summary>
    public static bool CheckActive() => Check(EvtParade.Current.IsActive);

    /// <summary>Tells why the server has refused.</summary>
    public static void ShowConflict(string message) => ConfirmWindow.GenerateOK(message);

    public override Promise<Unit> Initialize()
    {
        if (EvtParade.Current.IsVisible)
        {
            bundle = IngameController.Instance!.User.ParadeBundle;
            FarmRoot.FixedObjects.Parade.Enable();
            KeepInSight();
            Observe();
        }

        return UnitPromise.Resolved;
    }

    public override void SuspendObserve()
    {
        membersController?.Clear();
        participationControllers.ForEach(static controller => controller.Clear());
        participationControllers.Clear();
        troopsHandler?.ClearTroops();
        AvatarManager.ParadeAvatars?.DestroyControl(knight);
        FarmRoot.FixedObjects.Parade.FootStool?.HideUnreceivedReward();
        (membersController, troopsHandler, knight) = (null, null, null);
        eventEndDisposable?.Dispose();
        paradeEndDisposalble?.Dispose();
        resumption?.Dispose();
        pendingStep = null;
    }

    /// <summary>Puts the parade back on the field, and shows later what happened to it meanwhile.</summary>
    public override void ResumeObserve()
    {
        Observe();
        ShowPendingEventWhenFree();
    }

    /// <summary>Waits until the player sees the town, because it may be rearranged, or covered by a window, when there is something to show.</summary>
    public void ShowPendingEventWhenFree()
    {
        resumption?.Dispose();
        resumption = Observable.EveryUpdate().Where(static _ => IngameController.IsNormalState).Take(1).Subscribe(_ => ShowPendingEvent()).AddTo(this);
    }

    public override void ShowReceivableReward()
    {
        var own = Game.User.ParadeBundle;
        Tell(own.UnreceivedPointRewardCount.CurrentValue, "Parade.Receivable.PointReward.Message");
        Tell(own.UnreceivedFinishedCountRewardCount.CurrentValue, "Parade.Receivable.NobleFinishedReward.Message");

        static void Tell(int count, string key)
        {
            if (count > 0)
            {
                SimpleMessageNotifier.Instance.Add(Localization.Get(key), SimpleMessage.Pattern.Default);
            }
        }
    }

    /// <summary>Lets the people on the field follow the parade's members.</summary>
    public void UpdateMembers() => MembersController.Update();

    /// <inheritdoc cref="ParadeParticipationController.Update"/>
    public void UpdateParticipations(bool immediate)
    {
        foreach (var participation in bundle.Participations)
        {
            var controller = participationControllers.Find(known => known.Participation == participation);
            if (controller is null)
            {
                participationControllers.Add(controller = new ParadeParticipationController(participation, FindSpot, OnRewardReceived));
            }

            controller.Update(immediate);
        }
    }

    /// <summary>Asks the server for news, and shows them.</summary>
    public Promise<bool> UpdateBundle() => bundle.DiffUpdate().AddTo(this).Done(isChanged =>
    {
        if (isChanged)
        {
            UpdateMembers();
            UpdateParticipations(false);
        }
    });

    // ---- The road belongs to the troops, from their last man on

    /// <summary>Whether an avatar may stay on the tile.</summary>
    public override bool CanStandTile(GridUV uv) => Troops is not { } troops || uv.v != FarmRoot.ParadeGuide.ImpassableV
        || uv.u < FarmRoot.Territory.Tiles.WorldToUV(new Vector3(troops.BackPoint, 0)).u;

    /// <summary>Whether an avatar may step onto the tile now.</summary>
    public override bool IsWalkableTile(GridUV uv) => Troops is not { } troops || (troops.GetBossCar()?.GetGridPoint() != uv && (!troops.IsMoving || IsPassableTile(uv)));

    /// <summary>Whether the way over the tile is as good as without the parade.</summary>
    public override bool IsPassableTile(GridUV uv) => CanStandTile(uv) || FarmRoot.ParadeGuide.IsPassableU(uv);

    protected override void OnCreated() => AvatarManager.Instance.SetupParade();

    protected override void OnDestroyed()
    {
        if (AvatarManager.Exist)
        {
            AvatarManager.Instance.DestroyParade();
        }
    }

    private static bool Check(bool isOn)
    {
        if (!isOn)
        {
            ConfirmWindow.GenerateOK(Localization.Get("ParadeMenuView.EventEnd"));
        }

        return isOn;
    }

    private void UpdateSummaryPanel() => StartRoutine(RestoreSummary());

    private IEnumerator RestoreSummary()
    {
        // While a town loads, its HUD comes later than the manager.
        while (IngameController.IngamePanel is null)
        {
            yield return null;
        }

        var hud = IngameController.IngamePanel.Normal;
        var summary = EventSummaryPlate.In<ParadeSummaryView>(hud.ParadeSummary, nameof(ParadeSummaryView));
        rewardWatch ??= bundle.UnreceivedRewardCount.Subscribe(summary.SetUnreceivedRewardCount).AddTo(this);
        hud.SetActiveParadeSummary(EvtParade.Current.IsActive);
        summary.UpdateView();
    }

    private void Observe()
    {
        if (FarmRoot.FixedObjects.Parade.FootStool is null)
        {
            // The event isn't shown.
            return;
        }

        if (SceneContext.IsHome)
        {
            InitializeForHome();
        }
        else
        {
            InitializeForNeighbor();
        }
    }

    private void InitializeForHome()
    {
        FootStool.SubscribeUnreceivedReward(bundle);
        if (bundle.Parade is not { } parade)
        {
            pendingStep = EvtParade.Current.IsActive ? CreateFirstParadeAndEntryKnight : null;
            return;
        }

        ReleaseThoseWhoLeft();
        PutKnight();
        UpdateParticipations(true);

        // Notices don't outlive the program.
        SetParadeNotification();

        // The event may have ended while it was not observed.
        UpdateSummaryPanel();
        if (EvtParade.Current.IsActive)
        {
            ActivateParade();
            ObserveParadeEvent();
        }
        else
        {
            TellOfRewards();
        }

        if (parade is { IsStarted: true, IsFinished: false, IsEnded: true })
        {
            pendingStep = FailParade;
        }
    }

    private void ActivateParade()
    {
        if (!Parade.IsStarted || Parade.IsFinished)
        {
            knight!.ActivateTalk();
        }

        if (Parade.IsFinished || Parade.IsEnded)
        {
            return;
        }

        UpdateMembers();
        if (Parade.IsNobleCheerStarted)
        {
            pendingStep = () => ShowNobleResult(penalty: false);
        }
        else
        {
            PutTroops(Parade.CurrentNoble!);
        }

        if (Parade.IsStarted)
        {
            ObserveParadeEnd();
        }
    }

    private void InitializeForNeighbor()
    {
        FootStool.DisableOptions();
        if (bundle.Parade is not { } parade)
        {
            return;
        }

        PutKnight();
        UpdateParticipations(true);
        if (!parade.IsFinished && !parade.IsEnded)
        {
            UpdateMembers();
            PutTroops(parade.CurrentNoble!);
        }
    }

    private void PutKnight()
    {
        knight = AvatarManager.ParadeAvatars!.GenerateControl<ParadeKnightControl>(DummyAvatarModelFactory.Knight(), Vector3.Zero)!;
        knight.PutToParadeStage();
        knight.extraTapTrigger = OnKnightTap;
        FootStool.OnRewardTap = knight.OnTap;
    }

    private ParadeTroopsHandler GenerateTroops(ParadeNobleModel noble) =>
        troopsHandler = new ParadeTroopsHandler(noble, noble.NobleType == ParadeNobleType.Knight ? OnKnightTap : OnNobleTap);

    private void PutTroops(ParadeNobleModel noble) => GenerateTroops(noble).Put();

    /// <summary>The first place along the road out of town that none of those at friends' parades takes.</summary>
    private int FindSpot()
    {
        var taken = participationControllers.SelectMany(static controller => controller.Spots).ToHashSet();
        return Enumerable.Range(0, taken.Count + 1).First(spot => !taken.Contains(spot));
    }

    private void OnRewardReceived(ParadeParticipationController controller)
    {
        participationControllers.Remove(controller);
        bundle.RemoveParticipation(controller.Participation);
    }

    // ---- Watching

    private void KeepInSight()
    {
        var sightline = new ParadeSightline();
        Observable.Interval(tick / 5).Subscribe(_ => sightline.Clear(Figures())).AddTo(this);
        Observable.EveryUpdate().Subscribe(_ => sightline.Fade(FrameClock.Delta)).AddTo(this);

        IEnumerable<Vector2> Figures() => knight is null ? [] :
        [
            knight.Object.Position.AsVector2(),
            .. Troops?.Members.Select(static slot => slot.Object.Position.AsVector2()) ?? [],
            .. Enumerable.Range(0, Troops is null ? 0 : Parade.Members.Count).Select(FarmRoot.ParadeGuide.GetMembersPoint),
            .. membersController?.PlacesOfCheering ?? [],
        ];
    }

    private void ObserveParadeEvent()
    {
        var interval = EvtParade.Current.setting.pollingInterval;
        eventEndDisposable?.Dispose();
        eventEndDisposable = Disposable.Combine(
            Observable.Interval(tick).Where(_ => IngameController.IsNormalState && bundle.LastUpdatedAt.AddSeconds(interval) < GameTime.Now).Subscribe(_ => UpdateBundle()),
            Observable.Interval(tick).Where(static _ => !EvtParade.Current.IsActive).Take(1).Subscribe(_ => EndEvent()),
            AvatarManager.Instance.OnDeleteObservable.Subscribe(OnAvatarDeleted),
            AvatarManager.Instance.OnSpouseHandoffObservable.Subscribe(avatar => HandoffFromMember(avatar.id))).AddTo(this);
    }

    private void ObserveParadeEnd()
    {
        paradeEndDisposalble?.Dispose();
        paradeEndDisposalble = Observable.Interval(tick).Where(_ => IngameController.IsNormalState && Parade.IsEnded).Take(1).Subscribe(_ => FailParade()).AddTo(this);
    }

    /// <summary>A parade that has started comes to its own end, with a result.</summary>
    private void EndEvent()
    {
        Debug.Log("Parade Event End");
        eventEndDisposable?.Dispose();
        UpdateParticipations(false);
        UpdateSummaryPanel();
        TellOfRewards();
        if (!Parade.IsStarted)
        {
            troopsHandler?.Exit(null, null, cheering: false);
            Parade.ReleaseAllMembers();
            UpdateMembers();
        }
    }

    /// <summary>Lets the knight tell of rewards that wait, once the server has told how many points those at friends' parades have brought.</summary>
    private void TellOfRewards() => bundle.Reload().AddTo(this).Done(_ => knight?.ActivateTalk());

    /// <summary>Lets members go who left the family while the parade was not observed, as a gifted child does whom the knight fetches.</summary>
    private void ReleaseThoseWhoLeft() => Parade.Members.Concat(bundle.Participations.SelectMany(static participation => participation.Members))
        .Where(static member => member is { IsOfFamily: true, AvatarId: { } id } && Game.User.Avatars.FindByID(id) is null)
        .Select(static member => member.AvatarId).ToList().ForEach(id => Release(id));

    private void OnAvatarDeleted(AvatarModel avatar)
    {
        if (Release(avatar.id))
        {
            UpdateMembers();
        }
    }

    /// <summary>
    /// Takes an avatar out of a parade that has yet to begin; in all others the butler takes the place. True when the row has become
    /// shorter.
    /// </summary>
    private bool Release(int? avatarId)
    {
        foreach (var participation in bundle.Participations)
        {
            participation.Members.Find(member => member.AvatarId == avatarId)?.Handoff();
        }

        if (!Parade.IsStarted)
        {
            return Parade.Members.RemoveAll(member => member.AvatarId == avatarId) > 0;
        }

        HandoffFromMember(avatarId);
        return false;
    }

    private void HandoffFromMember(int? avatarId) => Parade.Members.Find(member => member.AvatarId == avatarId)?.Handoff();
}
