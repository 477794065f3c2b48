using System.Collections;
using System.Numerics;
using Marrowby.Engine;
using R3;
using Vowline.StreamBridge;

namespace Marrowby;

/// <summary>The train at the station. It stays where it is, with the way to it and what it has brought; only its cars come and go.</summary>
public class Train : StationTrain
{
    /// <summary>A rider who is nearer to the door than this hasn't got out yet.</summary>
    private const float doorDistance = 3;

    private static readonly WaitForSeconds aSecond = new(1);

    [Authored("Where those who ride leave the town's streets.")]
    private SceneObject entrancePos = null!;

    [Authored("Their way from there to the platform.")]
    private List<SceneObject> paths = [];

    [Authored("Where they get in.")]
    private SceneObject endPos = null!;

    [Authored("Where trophies and flowers are put down.")]
    private ProductPosition productPosition = null!;

    [Authored("Calls a player who has never ridden.")]
    private SceneObject shinningEffect = null!;

    [Authored("Its whistle."), Names(NamesAttribute.Sound)]
    private string whistleSe = "";

    private readonly List<MvpTrophy> mvpTrophies = [];
    private FacilityProduct? bouquet;
    private Animator trainAnimator = null!;
    private ActionStateType actionState;

    /// <summary>The player called the train back before it had got away.</summary>
    private bool willBeComing;

    /// <summary>Runs to the next day while the empty train is away.</summary>
    private RemainingCounter? returnCounter;

    public Action<bool>? OnTapped;

    /// <summary>The train runs through these states in their order, and begins anew.</summary>
    public enum ActionStateType
    {
        /// <summary>Stands at the platform, and can be filled.</summary>
        Idle = 0,

        /// <summary>Rolls out of the town.</summary>
        Leave = 1,

        /// <summary>Is out of sight.</summary>
        Wait = 2,

        /// <summary>Is on its way back, or is back and the server hasn't confirmed it yet.</summary>
        Come = 3,
    }

    public Vector3 EntrancePos => entrancePos.Position with { Z = 0 };

    public override Vector3 WaitPos => paths[^1].Position with { Z = 0 };

    public override IReadOnlyList<SceneObject> Paths => paths;

    public override SceneObject EndPos => endPos;

    public IReadOnlyList<MvpTrophy> MvpTrophies => mvpTrophies;

    public FacilityProduct? Bouquet => bouquet.Alive();

    public bool IsComing => actionState == ActionStateType.Come;

    public bool IsIdling => actionState == ActionStateType.Idle;

    private static BusinessManager Manager => IngameController.Business!;

    public void Initialize(IBusinessModel business, IBusinessTrainModel businessTrain)
    {
        PutTrain(businessTrain);
        if (!SceneContext.IsHome)
        {
            return;
        }

        PutTrophies(business);
        PutBouquet(business.UnreceivedThankRewards);
        if (businessTrain is { IsActive: true, RemainDepartureCount: 0, State: not BusinessTrainState.InProgress })
        {
            CreateReturnCounter(businessTrain);
        }
    }

    public void Shine(bool shine) => shinningEffect.SetActive(shine);

    public override void OnTap(bool isHome)
    {
        base.OnTap(isHome);
        OnTapped?.Invoke(isHome);
    }

    // ---- Going and coming

    /// <summary>The player lets it go. It comes back in its own time, not in that of a rest which was cut short.</summary>
    public void OnLeaveStart()
    {
        RemainingTimeExecuter.StopTimer(returnCounter);
        returnCounter = null;
        Manager.AvatarAction.HurryRiders();
        StartRoutine(WaitLeave());
    }

    public void ComeBack()
    {
        willBeComing |= actionState != ActionStateType.Wait;
        ExecuteAction(ActionStateType.Come);
        StartRoutine(ShowSummaryAfterAnimationChangeRoutine(ActionStateType.Idle));
    }

    /// <summary>The clip of its leaving has ended.</summary>
    public void OnArrivedRoyalCity()
    {
        actionState = ActionStateType.Wait;
        if (willBeComing)
        {
            willBeComing = false;
            ExecuteAction(ActionStateType.Come);
        }

        if (EvtBusiness.Current.IsActive)
        {
            ReturnUnmannedTrain();
        }
    }

    /// <summary>The clip of its coming has ended.</summary>
    public void OnArrivedStation()
    {
        actionState = ActionStateType.Idle;
        var businessTrain = Manager.Model.TrainModel;
        if (businessTrain.State != BusinessTrainState.InProgress || !SceneContext.IsHome)
        {
            return;
        }

        List<AvatarControl> returners = [.. Manager.AvatarAction.Controls];
        Manager.AvatarAction.UnlinkAllAvatars();
        Complete(businessTrain).Done(_ =>
        {
            if (businessTrain.RemainDepartureCount == 0)
            {
                CreateReturnCounter(businessTrain);
                StartRoutine(WaitLeaveStation(returners));
            }
        });
    }

    /// <summary>Until the server has answered, the train counts as still coming.</summary>
    public Promise<Unit> Complete(IBusinessTrainModel businessTrain)
    {
        actionState = ActionStateType.Come;
        return Manager.ModelAction.CompleteTrain().AddTo(this).Done(areThanksWaiting =>
        {
            (actionState, willBeComing) = (ActionStateType.Idle, false);
            PutTrophies(Manager.Model);
            PutBouquet(areThanksWaiting);
        }).AsUnit();
    }

    public bool IsWaitAvatar(AvatarControl? control) =>
        control.IsAlive() && Vector2.Distance(control.Position, endPos.Position.AsVector2()) < doorDistance;

    /// <summary>The day's departures are made; the next day brings the train back.</summary>
    public void CreateReturnCounter(IBusinessTrainModel businessTrain)
    {
        RemainingTimeExecuter.StopTimer(returnCounter);
        if (!EvtBusiness.Current.IsActive)
        {
            return;
        }

        returnCounter = new RemainingCounter { OnCompleted = BeginNextDay };
        returnCounter.Initialize(GameTime.Now, businessTrain.ResetedAt);
        RemainingTimeExecuter.StartTimer(returnCounter);
    }

    public void ReturnUnmannedTrain()
    {
        if (actionState == ActionStateType.Wait && (returnCounter?.IsCompleted() ?? Manager.Model.TrainModel.State == BusinessTrainState.Ready))
        {
            ExecuteAction(ActionStateType.Come);
            returnCounter = null;
        }
    }

    /// <summary>The player has paid for another departure: no new day is needed.</summary>
    public void ForceReturnUnmannedTrain()
    {
        if (returnCounter is not null)
        {
            returnCounter.OnCompleted = null;
            returnCounter.ExecuteShortenTime();
        }

        ReturnUnmannedTrain();
    }

    // ---- What it brings

    /// <summary>Once for each member.</summary>
    public void PutTrophy(IBusinessMvpModel mvp)
    {
        if (!mvpTrophies.Exists(trophy => trophy.Mvp.MemberId == mvp.MemberId))
        {
            var trophy = new MvpTrophy();
            trophy.Initialize(mvp, productPosition.GetEmptyProductionPoint()!, this, CollectTrophy);
            mvpTrophies.Add(trophy);
        }
    }

    public void CollectTrophy(MvpTrophy trophy) => mvpTrophies.Remove(trophy);

    public bool ExistBouquet() => bouquet.IsAlive();

    /// <summary>One bouquet stands for all thanks.</summary>
    public void PutBouquet(bool unreceived)
    {
        if (unreceived && !ExistBouquet())
        {
            bouquet = FacilityProduct.InstantiateTo(productPosition.GetEmptyProductionPoint(), this);
            bouquet!.InitializeBouquet(CollectBouquet);
        }
    }

    public void CollectBouquet(FacilityProduct? product)
    {
        if (ExistBouquet())
        {
            bouquet!.Object.Destroy();
            bouquet = null;
            UIManager.Instance.PresentUI<BusinessThankRewardWindow>().Initialize();
        }
    }

    protected override void OnStarted() => UpdateOrders();

    protected override void OnDestroyed()
    {
        RemainingTimeExecuter.StopTimer(returnCounter);
        base.OnDestroyed();
    }

    private void PutTrain(IBusinessTrainModel businessTrain)
    {
        trainAnimator = Object.GetComponent<Animator>()!;
        var isIn = !businessTrain.IsActive
            || (businessTrain.State != BusinessTrainState.InProgress && businessTrain.RemainDepartureCount > 0 && EvtBusiness.Current.IsActive);
        actionState = isIn ? ActionStateType.Idle : ActionStateType.Wait;
        trainAnimator.Play($"{actionState}");
    }

    private void PutTrophies(IBusinessModel business)
    {
        foreach (var mvp in business.Mvps)
        {
            PutTrophy(mvp);
        }
    }

    /// <summary>A train that stands at the platform has nowhere to come back from.</summary>
    private void ExecuteAction(ActionStateType type)
    {
        if ((actionState, type) is (ActionStateType.Wait, ActionStateType.Come) or (ActionStateType.Idle, ActionStateType.Leave))
        {
            trainAnimator.SetTrigger($"{type}");
            SoundManager.Instance.PlaySound(whistleSe);
        }

        actionState = (actionState, type) is (ActionStateType.Idle, ActionStateType.Come) ? actionState : type;
    }

    private void BeginNextDay()
    {
        if (EvtBusiness.Current.IsActive)
        {
            Manager.ModelAction.DailyInitializeTrain().AddTo(this).Done(_ =>
            {
                ReturnUnmannedTrain();
                Manager.SlideInSummaryAfterRefreshBusinessModel();
            });
        }
    }

    /// <summary>It waits for its riders, and until no celebration covers its departure.</summary>
    private IEnumerator WaitLeave()
    {
        IsWaitStaring = true;
        while (!Manager.AvatarAction.IsAvatarArrivedToTrain() || (SequenceManager.Exist && !SequenceManager.Instance.Empty))
        {
            yield return null;
        }

        IsWaitStaring = false;
        ExecuteAction(ActionStateType.Leave);
        yield return ShowSummaryAfterAnimationChangeRoutine(ActionStateType.Wait);
    }

    /// <summary>It leaves empty when all are out, unless it has been given another departure by then.</summary>
    private IEnumerator WaitLeaveStation(List<AvatarControl> returners)
    {
        Predicate<AvatarControl> isInside = IsWaitAvatar;
        while (IngameController.Layout?.EditTarget is not null || returners.Exists(isInside))
        {
            yield return null;
        }

        if (Manager.Model.TrainModel.RemainDepartureCount > 0)
        {
            returnCounter = null;
            yield break;
        }

        yield return WaitLeave();
    }

    private IEnumerator ShowSummaryAfterAnimationChangeRoutine(ActionStateType targetType)
    {
        while (actionState != targetType)
        {
            yield return aSecond;
        }

        Manager.SlideInSummaryAfterRefreshBusinessModel();
    }
}
