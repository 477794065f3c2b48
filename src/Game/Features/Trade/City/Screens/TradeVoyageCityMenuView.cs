/*
 * Shows the city where the ship lies and leads from there to its services. Initialize keeps the
 * ship and fills the view once, while the button handlers read CurrentCity afresh at each press.
 * The market, workshop, souvenir shop and party go through Visit, which checks the crew's clothes
 * and then hands the lesson and the opening action to the tutorial manager. The city's details and
 * the player's own ship open without that check.
 */
using Marrowby.Engine;
using Lesson = Marrowby.SupplementalTutorialModel.Categories;

namespace Marrowby;

/// <summary>The city where the ship lies: its orders, and the ways to its people. They only deal with a crew that is dressed well enough.</summary>
public class TradeVoyageCityMenuView : NavigationUI
{
    [Authored]
    private TradeCityIcon cityIcon = null!;

    [Authored]
    private Label titleLabel = null!;

    [Authored]
    private SpriteIcon cityImage = null!;

    [Authored]
    private TradeCityFriendshipView friendshipView = null!;

    [Authored]
    private TradeShipCityOrderWidget cityOrderWidget = null!;

    [Authored("The way to the market of a city that barters.")]
    private SceneObject exchangeIcons = null!;

    [Authored("The same where they sell for coins.")]
    private SceneObject coinShopIcons = null!;

    [Authored]
    private Button cityEnhanceButton = null!;

    [Authored]
    private Label cityEnhanceButtonLabel = null!;

    [Authored("The city has no craft.")]
    private SceneObject noCityEnhanceView = null!;

    private TradeShipModel tradeShip = null!;

    /// <summary>Every answer about the ship brings new models of the cities.</summary>
    private TradeShipCityModel CurrentCity => tradeShip.CurrentCity!;

    /// <summary>
    /// The ship must lie in a city: CurrentCity is read without a null check, here and in the
    /// handlers.
    /// </summary>
    public void Initialize(TradeShipModel tradeShip)
    {
        this.tradeShip = tradeShip;
        var city = cityIcon.MstCity = CurrentCity.MstCity;
        titleLabel.Text = city.Name;
        cityImage.Load(city.CityMenuAssetPath);
        friendshipView.Initialize(CurrentCity);
        cityEnhanceButton.Enabled = CurrentCity.IsAvailableEnhance;
        noCityEnhanceView.SetActive(!CurrentCity.IsAvailableEnhance);
        // Advance is the one group with a label of its own; a city of any other group is labelled
        // as Process.
        cityEnhanceButtonLabel.Text = TradeDecorator.Text($"CityEnhance.Group.Field.{(city.EnhanceGroup == CityEnhanceGroup.Advance ? city.EnhanceGroup : CityEnhanceGroup.Process)}");
        // Exactly one of the two icon groups is shown, by the same flag that OnExchangeButton uses
        // to choose the page.
        coinShopIcons.SetActive(city.CanMoneyTrade);
        exchangeIcons.SetActive(!city.CanMoneyTrade);
        cityOrderWidget.Initialize(tradeShip);
    }

    public void OnDetailButton()
    {
        if (!IsAnimating)
        {
            TradeCityDetailView.Open(Navigation!, CurrentCity.MstCity, CurrentCity);
        }
    }

    public void OnExchangeButton()
    {
        if (CurrentCity.MstCity.CanMoneyTrade)
        {
            Visit<TradeShipCoinShopView>(Lesson.TradeCoinTransaction, static shop => shop.Initialize());
        }
        else
        {
            Visit<TradeExchangeView>(Lesson.TradeExchange, market => market.Initialize(CurrentCity));
        }
    }

    public void OnModifyButton() =>
        Visit<CityProductEnhanceView>(CurrentCity.MstCity.IsHornedowl ? Lesson.TradeImprove : Lesson.TradeEnhance, workshop => workshop.Initialize(CurrentCity));

    public void OnSouvenirShop() => Visit<TradeShipSouvenirShopView>(Lesson.TradeSouvenirShop, shop => shop.Initialize(CurrentCity));

    public void OnPartyButton() => Visit(Lesson.TradeParty, static () => UIManager.Instance.PresentUI<CityPartyAvatarSelectWindow>().Initialize());

    public void OnMyShipButton() => Navigation!.Push<TradeShipView>().Initialize();

    /// <summary>
    /// Navigation is looked up when the lesson runs the action, not when the button is pressed; if
    /// there is none by then, nothing is pushed.
    /// </summary>
    private void Visit<T>(Lesson lesson, Action<T> fill)
        where T : BaseUI => Visit(lesson, () => Navigation?.Push(fill));

    /// <summary>
    /// If the dress code check fails, neither the lesson nor the page is started.
    /// </summary>
    private void Visit(Lesson lesson, Action open)
    {
        if (TradeDecorator.CheckDressCode(CurrentCity))
        {
            TutorialManager.Instance.Insert(lesson, open, true);
        }
    }
}
