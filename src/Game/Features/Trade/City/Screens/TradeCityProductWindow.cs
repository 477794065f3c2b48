/*
 * Lists a city's souvenirs and goods under tabs, for looking only. Initialize stores the city,
 * opens the souvenirs, and hides the tabs that don't suit the way the city trades. SwitchScrollSet
 * does the rest: it brings the tab's page to the front and, the first time, picks, sorts and fills
 * its list. The city's data must be stored before the first switch, because the lists are made
 * from it.
 */
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>All that a city offers, and what it prizes most. Each list is made when its tab is first opened.</summary>
public class TradeCityProductWindow : WindowUI
{
    private const int displayCount = 48;
    /// <summary>
    /// The list of what the city prizes most ends after this many.
    /// </summary>
    private const int mostValuables = 30;

    [Authored]
    private UITabBar tabBar = null!;

    [Authored]
    private Prefab productPrefab = null!;

    [Authored]
    private Prefab souvenirPrefab = null!;

    [Authored("One for each tab.")]
    private List<UIMultiColumnRollScrollView> scrollViews = [];

    [Authored("Says what the open tab lists.")]
    private Label noteLabel = null!;

    /// <summary>
    /// The tabs whose lists exist. Nothing is taken out again, so a list keeps the city it was made
    /// for.
    /// </summary>
    private readonly HashSet<Mode> built = [];
    private MstCity mstCity = null!;
    private TradeShipCityModel? city;

    /// <summary>
    /// The numbers are indices into both the tab bar and scrollViews, so they must match the order
    /// authored there.
    /// </summary>
    public enum Mode
    {
        Crystal = 0,
        Exchangable = 1,
        Coin = 2,
        Expensives = 3,
    }

    /// <param name="city">Null while the ship can't go there.</param>
    public void Initialize(MstCity mstCity, TradeShipCityModel? city)
    {
        (this.mstCity, this.city) = (mstCity, city);
        tabBar.Initialize(index => SwitchScrollSet((Mode)index));
        SwitchScrollSet(Mode.Crystal);
        // A city that trades for coins keeps Coin; any other keeps Exchangable and Expensives.
        // Crystal stays in both cases, which makes it a fit first tab.
        tabBar.TabBarElements[(int)Mode.Coin].SetActive(mstCity.CanMoneyTrade);
        tabBar.TabBarElements[(int)Mode.Exchangable].SetActive(!mstCity.CanMoneyTrade);
        tabBar.TabBarElements[(int)Mode.Expensives].SetActive(!mstCity.CanMoneyTrade);
    }

    /// <summary>
    /// Goods that need less friendship come first. Within a level true sorts before false because
    /// of the descending order, so top goods lead, and the cheaper ones come before the dearer.
    /// </summary>
    private static List<MstCityProduct> InOrderOfOpening(List<MstCityProduct> products) =>
        [.. products.OrderBy(static row => row.RequireFriendship).ThenByDescending(static row => row.IsTopDisplay).ThenBy(static row => row.LocalPrice)];

    private void SwitchScrollSet(Mode mode)
    {
        tabBar.SelectTab((int)mode);
        noteLabel.Text = Localization.Get($"TradeCity.ProductWindow.Note.{mode}");
        var list = scrollViews[(int)mode];
        scrollViews.ForEach(other => other.Object.Parent!.SetActive(other == list));
        // Add returns false for a tab that was opened before. The page has been switched by then,
        // so stopping here merely spares a second filling.
        if (!built.Add(mode))
        {
            return;
        }

        if (mode == Mode.Crystal)
        {
            // A souvenir without an activation has a null level, and null sorts before any number,
            // so it stands at the head.
            var souvenirs = mstCity.Souvenirs.OrderBy(static row => row.MstCityFriendShipActivation?.RequiredLevel).ThenBy(static row => row.Category).ThenBy(static row => row.ProductId).ToList();
            list.Initialize<TradeShipSouvenirShopElement>(souvenirs.Count, souvenirPrefab.gameObject!, displayCount, (index, cell) => cell.Initialize(city, souvenirs[index]));
            return;
        }

        // Crystal has returned above, so the last arm serves Expensives: goods without a payment
        // that a kiosk can't dispose of, the dearest first.
        var products = mode switch
        {
            Mode.Exchangable => InOrderOfOpening(mstCity.AvailableExchangeProducts),
            Mode.Coin => InOrderOfOpening(mstCity.CoinShopProducts),
            _ => [.. mstCity.Products.Where(static row => row is { ProductPayment: MstCityProduct.Payment.Nothing, IsKioskDisposable: false })
                .OrderByDescending(static row => row.LocalPrice).Take(mostValuables)],
        };
        list.Initialize<TradeCityProductElement>(
            products.Count, productPrefab.gameObject!, displayCount, (index, cell) => cell.InitializeWithColorPicker(city, products[index], false, null));
    }
}
