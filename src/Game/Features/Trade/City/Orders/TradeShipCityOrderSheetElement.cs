/*
 * Draws order sheets, in a city's panels and on the chart. The city element gets a sheet, perhaps
 * an order, and a click callback; it shows one of three faces and reports clicks without selecting
 * itself, as its owner sets Selection. The chart element shows the order that it is given and
 * opens the detail window itself when clicked.
 */
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>A sheet of a city: what its order pays, or why it can't be had.</summary>
public class TradeShipCityOrderSheetElement : Component
{
    [Authored]
    private TradeShipCityOrderDifficultyWidget difficulty = null!;

    [Authored]
    private SceneObject chosenLook = null!;

    [Authored]
    private TradeShipCityOrderRewardWidget cityOrderReward = null!;

    [Authored]
    private Animator tapAnimator = null!;

    [Authored("The city doesn't trust the player with it yet.")]
    private SceneObject requiredTrustPointView = null!;

    [Authored]
    private Label requiredTrustPointLabel = null!;

    [Authored("Nothing is written on it.")]
    private SceneObject notAvailableLabel = null!;

    private Action<TradeShipCityOrderSheetElement>? onClick;

    public MstCityOrderSheet MstCityOrderSheet { get; private set; } = null!;

    public bool Selection
    {
        set
        {
            chosenLook.SetActive(value);
            // The look is set either way, but the animation plays only on an active object.
            if (value && Object.IsActive)
            {
                tapAnimator.Play("Start", normalizedTime: 0);
            }
        }
    }

    public void Initialize(TradeShipCityModel city, MstCityOrderSheet sheet, MstCityOrder? order, Action<TradeShipCityOrderSheetElement> onClick)
    {
        var isTrusted = city.TrustPoint >= sheet.RequiredTrust;
        (MstCityOrderSheet, this.onClick, Selection) = (sheet, onClick, false);
        difficulty.Volume = sheet.Volume;
        // Exactly one of three views shows: the label without an order, the required points while
        // trust is too low, the reward otherwise. If 30 points are required, 29 show the
        // requirement and 30 the reward.
        notAvailableLabel.SetActive(order is null);
        requiredTrustPointView.SetActive(order is not null && !isTrusted);
        requiredTrustPointLabel.Text = TradeDecorator.Text("CityOrder.TrustPoint", sheet.RequiredTrust);
        cityOrderReward.SetActive(order is not null && isTrusted);
        // Filled in even while hidden. The figures come from the sheet, so no order is needed.
        cityOrderReward.Initialize(city, sheet);
    }

    public void OnClick() => onClick?.Invoke(this);
}

/// <summary>The order that the ship carries, pinned to the chart: from where to where, and for how long yet.</summary>
public class TradeShipCityOrderSheetElementInMap : Component
{
    [Authored]
    private TradeCityIcon fromCityIcon = null!;

    [Authored]
    private TradeCityIcon toCityIcon = null!;

    [Authored]
    private CityOrderCountdown timeLabel = null!;

    [Authored]
    private TradeShipCityOrderDifficultyWidget difficulty = null!;

    [Authored]
    private Animator tapAnimator = null!;

    /// <summary>
    /// Set by Show when it gets an order, and needed by OnClick. A null order hides the object but
    /// leaves this as it was.
    /// </summary>
    private TradeShipCityOrderModel cityOrder = null!;

    /// <summary>Without an order there is no sheet.</summary>
    public void Show(TradeShipCityOrderModel? order)
    {
        Object.SetActive(order is not null);
        if (order is not null)
        {
            cityOrder = order;
            difficulty.Volume = order.MstCityOrder.MstCityOrderSheet.Volume;
            (fromCityIcon.MstCity, toCityIcon.MstCity) = (order.MstCityOrder.ReceivedMstCity, order.MstCityOrder.DestinationMstCity);
            // Follow drops the former countdown first, so Show can be called again with another
            // order.
            timeLabel.Follow(order);
        }
    }

    public void OnClick()
    {
        tapAnimator.Play("Start", normalizedTime: 0);
        // Passes the city that gave the order, which need not be the one where the ship lies.
        CityOrderDetailWindow.Present(cityOrder.ReceivedCity!, cityOrder.MstCityOrder);
    }
}
