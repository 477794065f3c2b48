/*
 * Holds the small views from which the order panels and windows are built: terms, pay, goods,
 * difficulty, trust and time left. Their owners fill them through Initialize, Volume or Follow,
 * and they show the data of that moment; the countdown alone keeps itself up to date, through a
 * subscription that it owns. The goods widget creates a product element for each request, and the
 * shortage dialog uses the same element through its other initializer.
 */
using Marrowby.Engine;
using Model;
using R3;

namespace Marrowby;

/// <summary>The terms of an order; dashes while there is none.</summary>
public class TradeShipCityOrderDetailWidget : Component
{
    [Authored]
    private Label destinationLabel = null!;

    [Authored]
    private Label compensationMoneyLabel = null!;

    [Authored]
    private Label requiredFreeContainersLabel = null!;

    [Authored]
    private Label timeLimitLabel = null!;

    public void Initialize(MstCityOrder? order, TradeShipCityModel city)
    {
        // Without an order the sheet is null too, and the chains below stop there and fall back to
        // the dash. The city matters only to the compensation.
        var sheet = order?.MstCityOrderSheet;
        destinationLabel.Text = order?.DestinationMstCity.Name ?? "-";
        compensationMoneyLabel.Text = sheet?.CompensationMoneyWithTrust(city).ToString("N0") ?? "-";
        requiredFreeContainersLabel.Text = sheet?.RequiredFreeContainers.ToString() ?? "-";
        // Needs a test of its own, because the time goes through a cast and two calls, where a
        // null can't simply fall through to the dash.
        timeLimitLabel.Text = sheet is null ? "-" : TradeDecorator.Text("CityOrder.TimeLimit", GameTimeHelper.GetHourMiniteText((int)sheet.TimeLimit.TotalSeconds));
    }
}

/// <summary>What an order pays. The best of friends pay rank in place of friendship.</summary>
public class TradeShipCityOrderRewardWidget : Component
{
    [Authored]
    private Label rewardMoneyLabel = null!;

    [Authored]
    private Label rewardTrustPointLabel = null!;

    [Authored]
    private Label rewardFriendshipPointLabel = null!;

    [Authored]
    private Label rewardRankPointLabel = null!;

    [Authored]
    private SceneObject rankPointView = null!;

    [Authored]
    private SceneObject friendshipPointView = null!;

    public void Initialize(TradeShipCityModel city, MstCityOrderSheet sheet)
    {
        rewardMoneyLabel.Text = sheet.RewardMoney.ToString("N0");
        rewardTrustPointLabel.Text = sheet.RewardTrustPoint.ToString();
        rewardFriendshipPointLabel.Text = sheet.RewardFriendshipPoint.ToString();
        rewardRankPointLabel.Text = sheet.RewardRankPoint.ToString();
        // Friendship points show while the city has a further level, rank points once it has none.
        // Both labels are written above in either case, so the switch is a matter of visibility
        // alone.
        friendshipPointView.SetActive(city.IsExistNextLevel);
        rankPointView.SetActive(!city.IsExistNextLevel);
    }
}

/// <summary>The goods of an order.</summary>
public class TradeShipCityOrderProductWidget : Component
{
    [Authored]
    private Prefab elementPrefab = null!;

    public void Initialize(MstCityOrder order)
    {
        // Removes the rows of a former order. Everything beneath this object goes, so nothing
        // permanent can be placed there.
        Util.DeleteAllChildren(Object);
        order.Requests.ForEach(request => elementPrefab.InstantiateTo<TradeShipCityOrderProductElement>(Object).Initialize(request));
    }
}

/// <summary>One kind of them.</summary>
public class TradeShipCityOrderProductElement : Component
{
    [Authored]
    private SpriteIcon productIcon = null!;

    [Authored]
    private Label amountLabel = null!;

    [Authored]
    private LongPressDetailView detailView = null!;

    public void Initialize(MstCityOrderRequest request)
    {
        productIcon.Load(request.ImagePath);
        amountLabel.Text = request.Amount.ToString();
        detailView.Initialize(request);
    }

    /// <summary>With how many of them are aboard.</summary>
    public void InitializeForShortage(MstCityOrderRequest request, int shortageAmount)
    {
        // Sets the icon, the detail view and the plain amount, which the next line then
        // overwrites.
        Initialize(request);
        // The first number is the wanted amount less the shortage: with 10 wanted and 3 missing
        // the label reads 7/10, with the 7 inside the colour tag. A shortage below 1 leaves the
        // tag out.
        amountLabel.Text = string.Format(shortageAmount < 1 ? "{0}/{1}" : "[FF7A70]{0}[-]/{1}", request.Amount - shortageAmount, request.Amount);
    }
}

/// <summary>One to three chests.</summary>
public class TradeShipCityOrderDifficultyWidget : Component
{
    [Authored]
    private List<SceneObject> levelIcons = [];

    public MstCityOrderVolume Volume
    {
        set
        {
            for (var i = 0; i < levelIcons.Count; i++)
            {
                // The number behind the value is the index of the last icon to show: 0 shows one,
                // 1 shows two, 2 shows three. Renumbering the enum would therefore change the
                // picture.
                levelIcons[i].SetActive(i <= (int)value);
            }
        }
    }
}

/// <summary>How far a city trusts the player, and whether the ship carries an order for it.</summary>
public class TradeShipCityTrustIcon : Component
{
    [Authored]
    private SceneObject normalView = null!;

    [Authored]
    private SceneObject receivedView = null!;

    [Authored("Not at all.")]
    private SceneObject failedView = null!;

    [Authored]
    private Label trustPointLabel = null!;

    public void Initialize(TradeShipCityModel city, TradeShipCityOrderModel? order)
    {
        // Looks at the city that gave the order, not at its destination. Without an order this is
        // false.
        var isItsOrder = order?.MstCityOrder.ReceivedMstCity == city.MstCity;
        trustPointLabel.Text = TradeDecorator.Text("CityOrder.TrustPoint", city.TrustPoint);
        // Exactly one of the three views shows. An order from this city comes before trust;
        // otherwise 0 points give the failed view and other values the normal one.
        receivedView.SetActive(isItsOrder);
        normalView.SetActive(!isItsOrder && city.TrustPoint != 0);
        failedView.SetActive(!isItsOrder && city.TrustPoint == 0);
    }
}

/// <summary>Makes its label tell the time that an order has left.</summary>
public class CityOrderCountdown : Component
{
    /// <summary>
    /// The subscription to the order being followed; null before the first Follow.
    /// </summary>
    private IDisposable? ticker;

    public void Follow(TradeShipCityOrderModel order)
    {
        // Without this the former order's timer would go on writing to the same label.
        ticker?.Dispose();
        // Fills the label at once rather than waiting for the timer. Fractions are cut off and an
        // end that has passed counts as 0, so 59.9 seconds left become 59, and -5 becomes 0.
        Show((int)Math.Max(0, (order.EndAt - GameTime.Now).TotalSeconds));
        ticker = order.EndingTimer.Subscribe(Show).AddTo(this);
    }

    /// <summary>Seconds only matter in the last hour.</summary>
    private void Show(int seconds) => GetComponent<Label>()!.Text = TradeDecorator.Text(
        "CityOrder.SecondsUntilEnd", seconds > TimeSpan.SecondsPerHour ? GameTimeHelper.GetHourMiniteText(seconds) : TradeDecorator.GetTradeTimeText(seconds));
}
