using System.Collections;
using System.Numerics;
using Marrowby.Engine;
using Model;
using R3;
using Vowline.StreamBridge;

namespace Marrowby;

/// <summary>
/// Looks after the gifted child while a town is shown: tells who it is, books what it earns, watches the player's place, and
/// hands over what the knight sends.
/// </summary>
public class GiftedManager : GiftedEvent
{
    private static readonly WaitForSeconds betweenPresents = new(0.1f);

    [Authored]
    private GiftedScenarios scenarios = null!;

    private int? neighborGiftedAvatarId;
    private IDisposable? pollingDisposer;
    private GameTime pollingExecutionTime = GameTime.Now;
    private GiftedSummaryView? summary;

    public static IGiftedModel Gifted => Game.User.Gifted;

    public GiftedScenarios Scenarios => scenarios;

    /// <summary>The knight has been here, and the player has yet to hear what the child needs. Outlasts a load, which may follow at once.</summary>
    public static bool ShowedStartScenario { get; set; }

    public override SceneObject? PointTarget => summary.IsAlive() && summary.Object.IsActive ? summary.PointTargetTransform : null;

    /// <summary>The child's page, or the small menu once it has gone away. Nothing opens for a family without a child.</summary>
    public static void OpenMenu()
    {
        if (!EventVisible || !Gifted.IsEntered)
        {
            return;
        }

        if (Gifted.Avatar is { } child)
        {
            UIManager.Instance.PresentUI<GiftedMenuWindow>().Initialize(Gifted, child);
        }
        else
        {
            UIManager.Instance.PresentUI<GiftedSimpleMenuWindow>().Initialize(Gifted);
        }
    }

    /// <summary>The event's own page explains it; without one, the butler does.</summary>
    public static void ShowHowToPlay()
    {
        if (EvtGifted.Current.WebUrl.Length > 0)
        {
            WebPage.Ask(EvtGifted.Current.WebUrl);
        }
        else
        {
            var slides = UIManager.Instance.PresentUI<GiftedSlideWindow>();
            slides.InitializeForHowToPlay();
            slides.LetLeave();
        }
    }

    public override Promise<Unit> Initialize() => Initialize(null);

    /// <summary>Resolves also when the child can't be loaded: the town is shown without it then.</summary>
    public Promise<Unit> Initialize(int? neighborGiftedAvatarId)
    {
        this.neighborGiftedAvatarId = neighborGiftedAvatarId;
        if (!EventVisible)
        {
            return UnitPromise.Resolved;
        }

        var loaded = new Deferred<Unit>();
        Game.User.GiftedAction.Show().AddTo(this).ToldIfRefused()
            .Done(_ => loaded.Resolve(Unit.Default)).Fail(_ => loaded.Resolve(Unit.Default));
        return loaded;
    }

    public IScenarioFlow? GetLoadingScenarioFlow() => scenarios.SelectScenarioFlow();

    public override bool IsGifted(AvatarModel? avatar) =>
        avatar is { id: { } id, IsButler: false } && Gifted.IsEntered && (Game.User.GiftedAction.IsGiftedAvatar(avatar) || (!SceneContext.IsHome && id == neighborGiftedAvatarId));

    public override bool TryAddPoint(AvatarModel? avatar, int addPoint, Vector3 startPos)
    {
        if (addPoint < 1 || !IsGifted(avatar) || !EventActive)
        {
            return false;
        }

        Game.User.GiftedAction.AddPoint(addPoint);
        if (SceneContext.IsHome)
        {
            IconLauncher.Instance.CreateHomingGiftedPointIcon(startPos, addPoint).onArrived += _ => summary.Alive()?.UpdateGiftedPoint();
        }
        else
        {
            IconLauncher.Instance.CreatePoolingGiftedPointIcon(startPos, addPoint);
        }

        return true;
    }

    public override void ResumeObserve()
    {
        StartPolling();
        scenarios.StartObserve();
    }

    public override void SuspendObserve()
    {
        pollingDisposer?.Dispose();
        scenarios.DisposeObserve();
    }

    public void UpdateSummary()
    {
        if (!Gifted.IsEntered || !SceneContext.IsHome || IngameController.IngamePanel?.Normal is not { } hud)
        {
            return;
        }

        hud.SetActiveGiftedSummary(EventVisible);
        if (EventVisible)
        {
            summary = EventSummaryPlate.In<GiftedSummaryView>(hud.GiftedSummary, nameof(GiftedSummaryView));
            summary.Initialize(Gifted);
            summary.SlideInSummary();
        }
    }

    /// <summary>Resolves when today's parcel is in the barn, or there is none. A failure doesn't keep back what comes after it.</summary>
    public Promise<Unit> ReceiveDailyReward()
    {
        if (!EventActive || !Gifted.IsEntered || Gifted.IsReceivedDailyReward)
        {
            return UnitPromise.Resolved;
        }

        var paid = new Deferred<Unit>();
        Game.User.GiftedAction.ReceiveDailyReward().WithLock().AddTo(this).Fail(_ => paid.Resolve(Unit.Default)).Done(parcel =>
        {
            if (parcel.Count == 0)
            {
                paid.Resolve(Unit.Default);
                return;
            }

            var window = UIManager.Instance.PresentUI<GiftedDailyRewardWindow>();
            window.Initialize(parcel.ConvertAll(static row => MstItem.FindById(row.mstItemId)!));
            window.OnDisappeared += () => StartRoutine(Pay(parcel, paid));
        });
        return paid;
    }

    public override void ShowReceivableReward()
    {
        if (EventVisible && Gifted.UnreceivedPointRewardCount.CurrentValue > 0)
        {
            SimpleMessageNotifier.Instance.Add(Localization.Get("GiftedReward.Receivable.Message"), SimpleMessage.Pattern.Default);
        }
    }

    protected override void OnDestroyed() => pollingDisposer?.Dispose();

    private static IEnumerator Pay(List<Data.ResponseGiftedDailyReward> parcel, Deferred<Unit> paid)
    {
        HomingIcon? last = null;
        foreach (var row in parcel)
        {
            yield return betweenPresents;
            last = IngameController.ObtainItemWithHomingIcon(MstItem.FindById(row.mstItemId)!, row.amount, default);
        }

        last!.onArrived += _ => paid.Resolve(Unit.Default);
    }

    /// <summary>A pause in the watching doesn't move the time of the next look.</summary>
    private void StartPolling()
    {
        pollingDisposer?.Dispose();
        if (EventActive && Gifted.IsEntered)
        {
            var wait = pollingExecutionTime - GameTime.Now;
            pollingDisposer = Observable.Timer(wait > TimeSpan.Zero ? wait : TimeSpan.Zero).Subscribe(_ => Poll());
        }
    }

    private void Poll()
    {
        pollingExecutionTime = GameTime.Now.AddSeconds(EvtGifted.Current.pollingInterval);
        StartPolling();
        Game.User.GiftedAction.UpdateRanking().AddTo(this).Done(static _ =>
        {
            if (Gifted.CurrentRanking > 0 && Gifted.CurrentRanking < Gifted.BeforeRanking)
            {
                SimpleMessageNotifier.Instance.Add(string.Format(Localization.Get("GiftedPolling.Message"), Gifted.CurrentRanking), SimpleMessage.Pattern.Default);
            }
        });
    }
}
