/*
 * Runs the order board: it makes a cell for each template, keeps the chosen one in selectingItem,
 * and sets the detail view and the truck and dustbin buttons by it. OnTruck sends an order
 * straight on through DecideTruck when the goods suffice, and otherwise offers the missing ones in
 * a dialog that leads to UseDiamondTruck. Both ways meet in Deliver, which collects the truck's
 * earlier payment, checks the order again, takes the goods and asks the server. Initialize has to
 * come first, since it sets the truck and makes the cells.
 */
using System.Numerics;
using Marrowby.Engine;
using Model;
using R3;
using Tutorial;

namespace Marrowby;

/// <summary>The order board: the orders of the town, and the chosen one, which the truck takes away.</summary>
public class OrderBoardWindow : WindowUI
{
    /// <summary>
    /// The number of places at the front, 0 and 1, that the tutorial hides. It is also the index of
    /// the first place left, 2, at which the tutorial's hand points.
    /// </summary>
    private const int RoyalOrderRangeMax = 2;

    private static readonly TimeSpan untilOrdersGo = TimeSpan.FromSeconds(0.5);
    private static readonly Vector2 orderHand = new(0, -65);
    private static readonly Vector2 truckHand = new(0, 30);

    [Authored("A template for each place of the board.")]
    private List<Prefab> OrderItemPrefabList = [];

    [Authored("Holds the places.")]
    private Grid uiGrid = null!;

    [Authored("Tells of the chosen order.")]
    private OrderBoardDetail orderDetail = null!;

    [Authored("Throws it away.")]
    private Button dustboxButtonObj = null!;

    [Authored("Delivers it.")]
    private Button truckButtonObj = null!;

    [Authored("Says that the truck isn't back yet.")]
    private SceneObject truckAway = null!;

    /// <summary>
    /// Filled in the order of the templates, so an index here is also the board number with which
    /// the cell was set up.
    /// </summary>
    private readonly List<OrderBoardItem> orderItemList = [];
    private Truck truck = null!;
    private OrderBoardItem? selectingItem;
    private ConfirmWindow? dustConfirmWindow;
    private ShortageItemDialog? shortageItemDialog;

    /// <summary>For which that dialog offers what is missing.</summary>
    private OrderModel? shortageOrder;

    /// <summary>Waits to clear the board once an order is on its way.</summary>
    private IDisposable? ordersGo;

    /// <summary>Shows a new player how to send it.</summary>
    private Indicator? truckButtonIndicator;

    private static OrderBoardManager Board => OrderBoardManager.Instance;

    public void Initialize(Truck truck)
    {
        this.truck = truck;
        GenarateOrderItems();
        ResetWindow();
        // Close takes this off again; otherwise the manager, which outlives the window, would go
        // on calling it.
        Board.Reloaded += OnReloaded;
        GenerateNotification(Board.GetPrincessOrder());
    }

    /// <summary>The truck is back, and can take the next order.</summary>
    public void OnShipComplete()
    {
        // Without a choice the button stays off, as ResetWindow left it; the next choice asks the
        // truck itself.
        if (selectingItem is not null)
        {
            truckButtonObj.Enabled = true;
            truckAway.SetActive(false);
        }
    }

    /// <summary>Tells the player when the princess can be promised something again.</summary>
    public static void GenerateNotification(OrderModel? order)
    {
        // Goes on only in the home scene, for a princess's order that isn't new and has either
        // failed or used up the day's promises. Other calls return and leave a notification set
        // earlier as it is.
        if (!SceneContext.IsHome || order is not PrincessOrderModel { IsNew: false } princess || !(princess.IsFailed || princess.IsLimitOverTodayActivate))
        {
            return;
        }

        // When she has got over a failure, the day may have no promise left.
        var tomorrow = GameTimeHelper.BeginningOfDay(1);
        // With a recovery at 15:00 today and a promise left, it fires at 15:00; with none left,
        // when tomorrow begins. A recovery at 02:00 tomorrow fires at 02:00 in both cases, since
        // the new day has begun by then.
        var fire = princess.IsFailed && (princess.TodayRemainCount > 0 || princess.RecoverAt > tomorrow) ? princess.RecoverAt : tomorrow;
        LocalNotificationManager.SetNotification(
            NotificationModel.Type.PrincessOrder, Localization.Get("PrincessOrder.LimitOver.Notification"), (int)(fire - GameTime.Now).TotalSeconds, NotificationModel.PrincessOrderNotificationID);
    }

    /// <summary>
    /// Cells call this without a press too: after a place is bought, a wait is ended, a promise is
    /// declined or the princess's time runs out. So the order may not be open, and then only the
    /// notification, the offer and the detail are brought up to date.
    /// </summary>
    public void OnSelectItem(OrderBoardItem item)
    {
        GenerateNotification(item.Order);
        WithdrawOffer();
        if (IsResetDetail(item))
        {
            ResetWindow();
        }

        if (!item.Order.IsEnabled)
        {
            return;
        }

        // The old mark goes before the new one is set. The other way round, choosing the same cell
        // again would leave it unmarked.
        selectingItem?.SetActiveToggle(false);
        selectingItem = item;
        item.SetActiveToggle(true);
        orderDetail.ActiveDetail(item.Order);
        truckButtonObj.Enabled = truck.IsDecidable;
        truckAway.SetActive(!truck.IsDecidable);
        dustboxButtonObj.Enabled = !Game.User.InTutorial;
        // The field isn't cleared afterwards, so the hand is made once for a window, however often
        // the player chooses.
        if (TutorialManager.InTutorial && truck.IsDecidable && truckButtonIndicator is null)
        {
            truckButtonIndicator = IndicatorFactory.GenerateForUI(truckButtonObj.Object, truckHand, Indicator.Direction.Down, popOnDestroy: true, Indicator.LabelType.Tap);
        }
    }

    public void OnTruck()
    {
        if (selectingItem is not { Order: var order })
        {
            return;
        }

        // The order can close while it stays chosen, so this is asked again at the press.
        if (!order.IsEnabled)
        {
            ConfirmWindow.GenerateOK(Localization.Get("OrderBoardWindow.NotEnabled.Message"));
        }
        else if (order is PrincessOrderModel princess ? princess.IsPossible(Game.User.Costumes) : order.IsPossible(Game.User.Items))
        {
            // Clears only the field: the mark and the detail stay while the truck is being sent,
            // and a second press finds nothing to send. The other two branches go on to
            // ResetWindow.
            selectingItem = null;
            DecideTruck(order);
            return;
        }
        else
        {
            OpenShortageDialog(order);
        }

        ResetWindow();
    }

    /// <summary>Asks first.</summary>
    public void OnDustBox()
    {
        // The cell is held in a local, so that the answer reaches the one asked about even if the
        // choice has changed meanwhile.
        if (selectingItem is not { } item || dustConfirmWindow.IsAlive())
        {
            return;
        }

        dustConfirmWindow = ConfirmWindow.GenerateYesNo(Localization.Get("OrderBoardWindow.ThrowOrder.Message"));
        dustConfirmWindow.onOK = _ =>
        {
            item.ThrowDustBox();
            ResetWindow();
        };
    }

    public override void Close(bool animation)
    {
        Board.Reloaded -= OnReloaded;
        // RemainingTimeExecuter runs the counters, not the cells, so they are stopped here instead
        // of running on until the cells are destroyed.
        orderItemList.ForEach(static item => item.StopCounter());
        base.Close(animation);
    }

    protected override void OnAppear()
    {
        base.OnAppear();
        if (TutorialManager.InTutorial)
        {
            IndicatorFactory.GenerateForUI(orderItemList[RoyalOrderRangeMax].Object, orderHand, Indicator.Direction.Up, popOnDestroy: true, Indicator.LabelType.Tap);
        }
    }

    /// <summary>The order can be filled, and the board hasn't got another one in its place since the player chose it, as when the king leaves.</summary>
    private static bool CanStillBeFilled(OrderModel order) => order.IsEnabled
        && !(order.IsKingOrder && order.EnabledAt!.Value.AddHours(OrderModel.effectiveTime) <= GameTime.Now)
        && Board.FindOrInitializeByIndex(order.ReNumber).Id == order.Id;

    /// <summary>Takes what the order asks for, as far as it is there.</summary>
    private static void TakeGoods(OrderModel order)
    {
        // Both branches cap what they take, because crystals may have paid for the rest: with 5
        // needed and 3 there, 3 are taken and 0 remain, not -2.
        if (order is PrincessOrderModel princess)
        {
            princess.Products!.ForEach(static wish => Game.User.Costumes.DecreaseAmount(
                wish.MstCostume, wish.MstCostumeColor, Math.Min(wish.Amount, Game.User.Costumes.AmountOfColor(wish.MstCostume, wish.MstCostumeColor))));
            return;
        }

        foreach (var need in order.Mst!.RequiredItems)
        {
            var item = Game.User.Items.FindByMstID(need.MstItemId);
            item.DecreaseAmount(Math.Min(need.Amount, item.amount));
        }

        order.State = OrderModelEnums.States.Complete;
        order.EnabledAt = null;
    }

    private static void OrderAchieve(OrderModel order)
    {
        IngameController.Achieve(
            order.IsKingOrder ? MstAchievement.Categories.CompleteKingOrder
            : order.IsPrincessOrder ? MstAchievement.Categories.CompletePrincessOrder
            : MstAchievement.Categories.CompleteOrder,
            1);
        // The princess's orders count as achievements only, not for the panel missions.
        if (!order.IsPrincessOrder)
        {
            IngameController.PanelMission?.UpdatePanelMission(order.IsKingOrder ? PanelMissionCategory.CompleteKingOrder : PanelMissionCategory.CompleteOrderBoard);
        }
    }

    private void GenarateOrderItems()
    {
        for (var i = 0; i < OrderItemPrefabList.Count; i++)
        {
            var item = OrderItemPrefabList[i].InstantiateTo<OrderBoardItem>(uiGrid.Object);
            item.Object.Name = $"OrderItem{i:00}";
            item.Initialize(Board.FindOrInitializeByIndex(i));
            item.onSelect = OnSelectItem;
            // The list is read when a place is bought, not now, so cells made after this one are
            // updated as well.
            item.onUnlock = () => orderItemList.ForEach(static other => other.UpdateLock());
            orderItemList.Add(item);
        }

        if (TutorialManager.InTutorial)
        {
            // King and princess don't know the town yet.
            orderItemList.Take(RoyalOrderRangeMax).ToList().ForEach(static item => item.Object.SetActive(false));
        }

        uiGrid.Reposition();
    }

    /// <summary>
    /// True for a wish not yet promised, and for a failed one if the princess was the chosen cell.
    /// If she fails while another order is chosen, that choice stays.
    /// </summary>
    private bool IsResetDetail(OrderBoardItem item) => item.Order is PrincessOrderModel princess
        && (princess.PrincessOrderState == PrincessOrderModel.PrincessOrderStates.Ready || (selectingItem?.Order is PrincessOrderModel && princess.IsFailed));

    /// <summary>What the player promises or pays from now on has to reach the new orders, not those that the cells had.</summary>
    private void OnReloaded()
    {
        // Comes first, because the chosen cell's Order, read below, has to be the renewed one.
        orderItemList.ForEach(static item => item.Renew());
        WithdrawOffer();
        if (selectingItem is { Order: { IsEnabled: true } order })
        {
            orderDetail.ActiveDetail(order);
        }
        else
        {
            ResetWindow();
        }
    }

    /// <summary>An order has ended by itself: nobody buys crystals for it any more.</summary>
    private void WithdrawOffer()
    {
        // OpenShortageDialog sets shortageOrder just before the dialog, so it isn't null while a
        // dialog is alive.
        if (shortageItemDialog.IsAlive() && !CanStillBeFilled(shortageOrder!))
        {
            shortageItemDialog.CloseWhenShown();
        }
    }

    private void ResetWindow()
    {
        selectingItem?.SetActiveToggle(false);
        selectingItem = null;
        orderDetail.DeactiveDetail();
        dustboxButtonObj.Enabled = truckButtonObj.Enabled = false;
        truckAway.SetActive(false);
    }

    private void DecideTruck(OrderModel order)
    {
        // The window mostly closes before that, and then with its orders. They go when the answer takes longer.
        ordersGo = Observable.Timer(untilOrdersGo).Subscribe(_ =>
        {
            // Deliver undoes this if the order turns out to be gone. AddTo ends the timer with the
            // window.
            uiGrid.Object.SetActive(false);
            ResetWindow();
        }).AddTo(this);
        Deliver(order, order.Complete);
    }

    /// <summary>
    /// The crystals are applied in the paid callback, thus after the server's answer, and the price
    /// is read from the dialog at that moment. The dialog stays open until then, and no timer hides
    /// the board.
    /// </summary>
    private void UseDiamondTruck(OrderModel order, ShortageItemDialog offer, Action<int, Vector3> apply) =>
        Deliver(order, order.Vend, offer, () => apply(offer.NeedCrystalAmount, Vector3.Zero));

    private void OnStartTruck(OrderModel order)
    {
        if (TutorialManager.InTutorial)
        {
            TutorialManager.Instance.CompleteOneStep();
        }

        // The answer may come after the truck object is gone, since OnDelivered runs without the
        // window too; then nothing is shipped.
        truck.Alive()?.StartShipping(order);
    }

    /// <summary>
    /// Takes the payment of the order before, if it waits, and sends the truck off with this one when the server agrees. King and
    /// princess may have gone before the payment was answered.
    /// </summary>
    private void Deliver(OrderModel order, Func<Promise<OrderModel>> request, ShortageItemDialog? offer = null, Action? paid = null)
    {
        // Released in the refusal below or in OnDelivered. A new early return in the callback
        // needs its own Unlock.
        UIManager.Instance.Lock();
        truck.Collect(Board.GetCompleteOrder(), () =>
        {
            // The order's own state isn't enough: the board is asked for the order at the same
            // ReNumber, and a different Id there means that this one was replaced while the
            // payment was collected.
            if (!CanStillBeFilled(order))
            {
                UIManager.Instance.Unlock();
                // Stops the timer, or undoes its work if it has already run. ordersGo is null when
                // crystals are used without an earlier try.
                ordersGo?.Dispose();
                uiGrid.Object.SetActive(true);
                orderItemList.ForEach(static item => item.SetActiveToggle(false));
                ResetWindow();
                offer?.Close();
                ConfirmWindow.GenerateOK(Localization.Get("OrderBoardWindow.NotEnabled.Message"));
                return;
            }

            // TakeGoods clears EnabledAt, except for the princess, so the check above can't move
            // below it. ChangeOrder follows so that the board learns of the new state before the
            // request.
            TakeGoods(order);
            Board.ChangeOrder(order, order);
            OrderAchieve(order);
            // The request comes as a function so that nothing is sent before the payment is
            // collected and the check has passed.
            request().Done(next => OnDelivered(order, next, paid));
        });
    }

    private void OnDelivered(OrderModel order, OrderModel next, Action? paid)
    {
        UIManager.Instance.Unlock();
        if (order is PrincessOrderModel before && next is PrincessOrderModel after)
        {
            LocalNotificationManager.CancelNotification(NotificationModel.PrincessOrderNotificationID);
            // The enjoyment is carried over before the board gets the new order.
            after.addAndTakeOverEnjoyment(before);
        }

        Board.AddOrder(next);
        paid?.Invoke();
        OnStartTruck(order);
        // Only work on the window depends on this. The steps above belong to the delivery and have
        // to happen even if the window went away during the request.
        if (!IsDestroyed)
        {
            GenerateNotification(next);
            Close();
        }
    }

    /// <summary>Offers what is missing for crystals.</summary>
    private void OpenShortageDialog(OrderModel order)
    {
        if (shortageItemDialog.IsAlive())
        {
            return;
        }

        var (notice, ok, cancel) = (
            Localization.Get("ShortageItemDialog.Notice"),
            Localization.Get("OrderBoardWindow.ShortageItemDialog.OK"),
            Localization.Get("OrderBoardWindow.ShortageItemDialog.Cancel"));
        shortageOrder = order;
        // The callback below uses the local, because the field is set to null once the purchase
        // begins.
        var dialog = shortageItemDialog = order is PrincessOrderModel princess
            ? ShortageItemDialog.Generate(notice, ok, cancel, princess.GetRequiredCostumeList(Game.User.Costumes))
            : ShortageItemDialog.Generate(notice, ok, cancel, order.GetRequiredItemList(Game.User.Items));
        dialog.onUseCrystal = apply =>
        {
            if (CanStillBeFilled(order))
            {
                // Forgotten here, so that a reload during the delivery doesn't make WithdrawOffer
                // close a dialog whose purchase is under way.
                shortageItemDialog = null;
                UseDiamondTruck(order, dialog, apply);
                return;
            }

            // On this path apply isn't called, so no crystals are taken.
            ConfirmWindow.GenerateOK(Localization.Get("OrderBoardWindow.NotEnabled.Message")).Then(dialog, dialog.Close);
        };
    }
}
