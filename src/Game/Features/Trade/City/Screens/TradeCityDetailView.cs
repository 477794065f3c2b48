/*
 * Fills a page about one city, whether or not the ship can reach it. Open pushes the page and
 * picks the initializer: with a TradeShipCityModel the player's own standing is shown, without one
 * the page makes do with the master data. Both ways pass through InitializeCommon, which sets the
 * texts and adds the top wares and souvenirs to their grids. The product button opens the full
 * lists for the same pair of city and model.
 */
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>A city in a picture and a few words: its ways, how the player stands with it, and the best of what it offers.</summary>
public class TradeCityDetailView : NavigationUI
{
    [Authored]
    private TradeCityIcon cityIcon = null!;

    [Authored]
    private Label titleLabel = null!;

    [Authored]
    private Label description = null!;

    [Authored]
    private SpriteIcon cityImage = null!;

    [Authored]
    private Label trustPointLabel = null!;

    [Authored]
    private Label dressCodeLabel = null!;

    [Authored("Its craft.")]
    private Label technologyLabel = null!;

    [Authored("Whether it barters or sells.")]
    private Label transactLabel = null!;

    [Authored("Its wares.")]
    private SceneObject productGrid = null!;

    [Authored("Its souvenirs.")]
    private SceneObject crystalGrid = null!;

    [Authored]
    private TradeCityFriendshipView friendshipView = null!;

    [Authored]
    private Prefab productPrefab = null!;

    [Authored]
    private Prefab souvenirPrefab = null!;

    /// <summary>
    /// Stays null for a city out of reach. The wares, souvenirs and product window receive it as it
    /// is and have to cope with null.
    /// </summary>
    private TradeShipCityModel? focusedCity;
    private MstCity focusedMstCity = null!;

    /// <param name="city">Null while the ship can't go there.</param>
    public static void Open(NavigationController navigation, MstCity mstCity, TradeShipCityModel? city) => navigation.Push<TradeCityDetailView>(view =>
    {
        if (city is null)
        {
            view.InitializeForUnavailable(mstCity);
        }
        else
        {
            view.Initialize(city);
        }
    });

    public void Initialize(TradeShipCityModel city)
    {
        // Must come before InitializeCommon, which reads the trust points from this field and
        // hands it to each ware; set later, a reachable city would show 0 points.
        focusedCity = city;
        InitializeCommon(city.MstCity);
        friendshipView.Initialize(city);
    }

    public void InitializeForUnavailable(MstCity mstCity)
    {
        InitializeCommon(mstCity);
        friendshipView.InitializeForUnavailable();
    }

    public void OnProductListButton() => UIManager.Instance.PresentUI<TradeCityProductWindow>().Initialize(focusedMstCity, focusedCity);

    private void InitializeCommon(MstCity mstCity)
    {
        // The icon's property has a setter alone. The chain still works because C# passes on the
        // assigned value and doesn't read the property back.
        focusedMstCity = cityIcon.MstCity = mstCity;
        titleLabel.Text = mstCity.Name;
        description.Text = mstCity.Description;
        cityImage.Load(mstCity.CityMenuAssetPath);
        trustPointLabel.Text = TradeDecorator.Text("CityOrder.TrustPoint", focusedCity?.TrustPoint ?? 0);
        dressCodeLabel.Text = mstCity.DressCode.ToString();
        technologyLabel.Text = TradeDecorator.EnhanceCategoryToText(mstCity.EnhanceCategory);
        transactLabel.Text = Localization.Get(mstCity.CanMoneyTrade ? "TradeCity.DetailView.CoinShip" : "TradeCity.DetailView.Exchange");
        // The same flag picks the label above and the list here, so a city that sells for coins
        // never shows its barter goods under that label.
        InitializeProductList(mstCity.CanMoneyTrade ? mstCity.CoinShopProducts : mstCity.AvailableExchangeProducts);
        InitializeSouvenirList(mstCity.Souvenirs);
    }

    private void InitializeProductList(List<MstCityProduct> products)
    {
        foreach (var product in products.Where(static row => row.IsTopDisplay))
        {
            // With null for the choice the element turns its selection off, so the wares here can
            // be looked at but not picked.
            productPrefab.InstantiateTo<TradeCityProductElement>(productGrid).InitializeWithColorPicker(focusedCity, product, false, null);
        }
    }

    private void InitializeSouvenirList(IEnumerable<MstCitySouvenir> souvenirs)
    {
        // Elements are added without clearing the grid, here as for the wares, so each view should
        // be initialized once.
        foreach (var souvenir in souvenirs.Where(static row => row.TopDisplay))
        {
            souvenirPrefab.InstantiateTo<TradeShipSouvenirShopElement>(crystalGrid).Initialize(focusedCity, souvenir);
        }
    }
}
