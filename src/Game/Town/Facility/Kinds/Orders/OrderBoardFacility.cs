using System.Collections;
using System.Numerics;
using Marrowby.Engine;
using Tutorial;

namespace Marrowby;

/// <summary>
/// The board on which orders hang. A sheet for each of them tells from afar whether it can be delivered. A tap takes the payment
/// that the truck has brought, or opens the board.
/// </summary>
public class OrderBoardFacility : FacilityBase, ILayoutBehaviour
{
    private const string sheetSpot = "sheet";

    [Authored("Seconds between two looks at the orders.")]
    private float updateInterval = 1;

    [Authored("The sheets, in the order of the places.", Optional = true)]
    private List<SceneObject> sheets = [];

    [Authored("Shown on a sheet whose order can be delivered.", Optional = true)]
    private List<SceneObject> possible = [];

    [Authored("Where the truck stands: beside the road, wherever the player puts the board.")]
    private Vector2 truckPlace;

    private Truck? truck;
    private OrderBoardWindow? window;

    /// <summary>The princess's order for whose sake she can't be promised anything for a while, once that is announced.</summary>
    private int? restingOrder;

    /// <summary>The board is being asked for the king's next order.</summary>
    private bool isKingAwaited;

    protected override bool OpensWindow => truck is not { ActionState: Truck.ActionStateType.Arrived };

    public override void OnTap(bool isHome)
    {
        base.OnTap(isHome);
        if (isHome)
        {
            OpenOrReceive();
        }
    }

    public void OpenOrReceive()
    {
        if (window.IsAlive() || !OrderBoardManager.Instance.IsInitialized || (TutorialManager.InTutorial && truck?.IsDecidable != true))
        {
            return;
        }

        if (truck is { ActionState: Truck.ActionStateType.Arrived } && OrderBoardManager.Instance.GetCompleteOrder() is { } complete)
        {
            UIManager.Instance.Lock(UIManager.LockType.Transparent, true);
            truck.Collect(complete, static () => UIManager.Instance.Unlock());
            return;
        }

        TutorialManager.Instance.Insert(
            SupplementalTutorialModel.Categories.PrincessOrder,
            () => window = UIManager.Instance.PresentUI<OrderBoardWindow>(view => view.Initialize(truck!)),
            extraTerm: !TutorialManager.InTutorial && Game.User.Rank.Level >= PrincessOrderModel.activateRankLevel);
    }

    public override void RestoreWorking()
    {
        base.RestoreWorking();
        StartRoutine(CreateTruckRoutine());
    }

    public void OnShipComplete() => window.Alive()?.OnShipComplete();

    /// <summary>Lets a new player see the truck come, wait for it and take the first payment.</summary>
    public void OnEnterTutorial(Event e)
    {
        switch (e.stepGroup.EventTag)
        {
            case "ComeupTruck":
                StartRoutine(ComeupTruck());
                break;
            case "CarryOrder" when truck is { IsDecidable: true }:
                OfferTruck();
                break;
            case "CarryOrder" when truck is not null:
                WhenTruckIsThere(OfferTruck);
                break;
        }
    }

    public void StartLayoutEdit()
    {
        if (truck.IsAlive())
        {
            truck.Object.Destroy();
        }

        truck = null;
    }

    public void EndLayoutEdit()
    {
        if (truck is null && OrderBoardManager.Instance.IsInitialized)
        {
            CreateTruck();
        }
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        StartRoutine(UpdateOrderSheet());
    }

    /// <summary>The player only looks on.</summary>
    private IEnumerator ComeupTruck()
    {
        SceneController.Current.LockInput();
        while (truck is null)
        {
            yield return null;
        }

        WhenTruckIsThere(static () =>
        {
            SceneController.Current.UnlockInput();
            TutorialManager.Instance.CompleteOneStep();
        });
        truck.ComeUp();
        IngameCamera.Instance.ToFollowCamera(truck.Body);
    }

    private void WhenTruckIsThere(Action then) => truck!.onShipComplete = () =>
    {
        truck.onShipComplete = OnShipComplete;
        then();
    };

    /// <summary>Nothing else on the field can be touched.</summary>
    private void OfferTruck()
    {
        TutorialManager.Instance.LockAllFieldObject(truck!.Object);
        IndicatorFactory.GenerateForField(truck.Object, Indicator.Direction.Down, Indicator.LabelType.Tap);
    }

    /// <summary>Whether the order shows, and whether everything for it is there.</summary>
    private static (bool Shown, bool Deliverable) Look(OrderModel order)
    {
        var user = Game.User;
        if (order is PrincessOrderModel princess)
        {
            return (user.Rank.Level >= PrincessOrderModel.activateRankLevel && !princess.IsFailed && princess.Products is not null,
                princess is { PrincessOrderState: PrincessOrderModel.PrincessOrderStates.Activated, Products: not null } && princess.IsPossible(user.Costumes));
        }

        return (order.Mst is not null && (order.IsKingOrder || order.IsEnabled), order.IsEnabled && order.IsPossible(user.Items));
    }

    private IEnumerator UpdateOrderSheet()
    {
        while (!OrderBoardManager.Exist || !OrderBoardManager.Instance.IsInitialized)
        {
            yield return null;
        }

        HangSheets();
        var pause = new WaitForSeconds(updateInterval);
        while (true)
        {
            for (var i = 0; i < sheets.Count; i++)
            {
                var (shown, deliverable) = Look(OrderBoardManager.Instance.FindOrInitializeByIndex(i));
                sheets[i].SetActive(shown);
                possible[i].SetActive(deliverable);
            }

            FollowKing();
            PrincessOrderRoutine();
            yield return pause;
        }
    }

    /// <summary>Where the board's painters have left room for them.</summary>
    private void HangSheets()
    {
        for (var i = 0; i < sheets.Count; i++)
        {
            if (View?.Spot(sheetSpot + i) is { } spot)
            {
                sheets[i].LocalPosition = new Vector3(spot, sheets[i].LocalPosition.Z);
            }
        }
    }

    /// <summary>The king's sheet changes when he leaves, also while the board is closed. An open board sees to that itself.</summary>
    private void FollowKing()
    {
        if (isKingAwaited || window.IsAlive() || OrderBoardManager.Instance.GetKingOrder()?.EnabledAt?.AddHours(OrderModel.effectiveTime) is not { } leaves || leaves > GameTime.Now)
        {
            return;
        }

        isKingAwaited = true;
        OrderBoardManager.Instance.ReloadIndex().AddTo(this).Done(_ => isKingAwaited = false);
    }

    /// <summary>When she has got over a failure, she has a new wish.</summary>
    private void PrincessOrderRoutine()
    {
        if (Game.User.Rank.Level < PrincessOrderModel.activateRankLevel || OrderBoardManager.Instance.GetPrincessOrder() is not { IsNew: false } order)
        {
            return;
        }

        order.resetTodayDeliveredCountInChangeDay();
        AnnouncePrincess(order);
        if (order.IsFailedToRecover())
        {
            PrincessOrderModel.Create().AddTo(this).Done(next =>
            {
                OrderBoardManager.Instance.ChangeOrder(order, next);
                LocalNotificationManager.CancelNotification(NotificationModel.PrincessOrderNotificationID);
            });
        }
    }

    /// <summary>A promise can be broken while the board is closed, and a new start of the program has forgotten what was to be announced.</summary>
    private void AnnouncePrincess(PrincessOrderModel order)
    {
        int? resting = order.IsFailed || order.IsLimitOverTodayActivate ? order.Id : null;
        if (resting is not null && resting != restingOrder)
        {
            OrderBoardWindow.GenerateNotification(order);
        }

        restingOrder = resting;
    }

    private IEnumerator CreateTruckRoutine()
    {
        while (!OrderBoardManager.Exist || !OrderBoardManager.Instance.IsInitialized)
        {
            yield return null;
        }

        if (!truck.IsAlive())
        {
            CreateTruck();
        }
    }

    private void CreateTruck()
    {
        truck = OrderBoardManager.Instance.GenerateTruck();
        truck.Object.Position = new Vector3(truckPlace, 0);
        truck.onTap = OpenOrReceive;
        truck.onShipComplete = OnShipComplete;
    }
}
