/*
 * Lists a city's sheets by difficulty and lets the player take on the order of the selected one.
 * Initialize builds an element for each sheet and selects the first that has an order; a click
 * goes through OnElementClick to SelectOrderSheet, which updates highlight, terms and button
 * together. OnReceiveButton checks money, space and dress code, and then Confirm asks the player
 * and sends the order. The selection and the button share selectedOrder.
 */
using Marrowby.Engine;
using Model;
using Vowline.StreamBridge;

namespace Marrowby;

/// <summary>The sheets of a city, the terms of the chosen one, and the button that takes it on.</summary>
public class TradeShipCityOrderReceivePanel : Component
{
    [Authored]
    private Prefab oderSheetElementPrefab = null!;

    [Authored]
    private SceneObject orderElementRoot = null!;

    [Authored]
    private TradeShipCityOrderDetailWidget orderDetailWidget = null!;

    [Authored]
    private Button receiveButton = null!;

    private readonly List<TradeShipCityOrderSheetElement> orderSheetElements = [];
    private TradeShipModel tradeShip = null!;
    private TradeShipCityModel city = null!;
    /// <summary>
    /// Null when the selected sheet has no order in this city; the terms are then dashes and the
    /// button is off.
    /// </summary>
    private MstCityOrder? selectedOrder;

    public void Initialize(TradeShipModel tradeShip, TradeShipCityModel city)
    {
        (this.tradeShip, this.city) = (tradeShip, city);
        // The list is emptied along with the scene objects, or a second Initialize would leave
        // elements of the former city in it.
        orderSheetElements.Clear();
        Util.DeleteAllChildren(orderElementRoot);
        foreach (var sheet in Game.Mst.CityOrderSheets.Where(row => row.MstCity == city.MstCity).OrderBy(static row => row.Difficulty))
        {
            orderSheetElements.Add(oderSheetElementPrefab.InstantiateTo<TradeShipCityOrderSheetElement>(orderElementRoot));
            orderSheetElements[^1].Initialize(city, sheet, OrderOn(sheet), OnElementClick);
        }

        // Takes the easiest sheet that has an order, even if the city's trust is too low for it.
        // If there is none, null goes in and clears the selection.
        SelectOrderSheet(orderSheetElements.Select(static element => element.MstCityOrderSheet).FirstOrDefault(sheet => OrderOn(sheet) is not null));
    }

    public void OnReceiveButton()
    {
        if (selectedOrder is not { MstCityOrderSheet: var sheet } order)
        {
            return;
        }

        // The ship must already own the compensation to take the order. If that is 500, then 499
        // is refused and 500 passes.
        if (tradeShip.CurrentMoney < sheet.CompensationMoneyWithTrust(city))
        {
            TradeConfirm.GenerateOK(TradeDecorator.Text("CityOrder.CompensationMoneyNotEnough"), new AnimationRequest(AnimationRequest.unskillful));
        }
        else if (tradeShip.EmptyContainerCount < sheet.RequiredFreeContainers)
        {
            TradeConfirm.GenerateOK(TradeDecorator.Text("CityOrder.FreeContainerSpaceNotEnough"));
        }
        else if (TradeDecorator.CheckDressCode(city))
        {
            // Confirm is handed over as a callback. It gets the order as a local, so a later click
            // on another sheet doesn't change what is taken.
            TutorialManager.Instance.Insert(SupplementalTutorialModel.Categories.TradeCityOrder, () => Confirm(order), true);
        }
    }

    /// <summary>
    /// Looks the sheet up among the city's three orders, skipping empty ones. Null means that the
    /// city has no order on that sheet now.
    /// </summary>
    private MstCityOrder? OrderOn(MstCityOrderSheet? sheet) =>
        Array.Find([city.SmallMstOrder, city.MediumMstOrder, city.LargeMstOrder], order => order is not null && order.MstCityOrderSheet == sheet);

    private void OnElementClick(TradeShipCityOrderSheetElement element) => SelectOrderSheet(element.MstCityOrderSheet);

    private void ShowReceivedContainers(MstCityOrder order) => CityOrderDetailWindow.Present(city, order);

    /// <summary>The button takes what is shown, and only what the city would hand over.</summary>
    private void SelectOrderSheet(MstCityOrderSheet? sheet)
    {
        selectedOrder = OrderOn(sheet);
        orderSheetElements.ForEach(element => element.Selection = element.MstCityOrderSheet == selectedOrder?.MstCityOrderSheet);
        orderDetailWidget.Initialize(selectedOrder, city);
        // Without an order the right side is null, and comparing with a null number gives false,
        // so the button goes off. Trust equal to the requirement is enough.
        receiveButton.Enabled = city.TrustPoint >= selectedOrder?.MstCityOrderSheet.RequiredTrust;
    }

    private void Confirm(MstCityOrder order) => AttentionConfirmWindow.GenerateYesNo(
        TradeDecorator.Text("CityOrder.Receive.Confirm.Message"),
        TradeDecorator.Text("CityOrder.Receive.Confirm.SubMessage", order.MstCityOrderSheet.CompensationMoneyWithTrust(city)),
        "AttentionSmallConfirmWindow").onOK = _ =>
        TradeManager.OrderController.Receive(order).AddTo(this).Done(_ => ShowReceivedContainers(order)).Conflict(static reason => ConfirmWindow.GenerateOK(reason));
}
