using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>What a city offers, under four tabs. For clothes it asks the colour before it tells what was chosen.</summary>
public class CityProductShelf : Component
{
    [Authored("One for each kind, in their order.")]
    private UITabBar tabBar = null!;

    [Authored("What lies below the tabs while nothing is chosen.")]
    private SceneObject goods = null!;

    [Authored]
    private UIMultiColumnRollScrollView productScrollView = null!;

    [Authored("One of the goods.")]
    private Prefab productPrefab = null!;

    [Authored("Cells that are made.")]
    private int scrollViewDispCount = 12;

    [Authored("There is nothing of that kind.")]
    private SceneObject emptyProductsLabel = null!;

    private TradeShipCityModel city = null!;
    private List<MstCityProduct> products = [];
    private Action<MstCityProduct?, int?> onChosen = null!;
    private ProductCategory currentProductCategory;

    public enum ProductCategory
    {
        InBarn = 0,
        Silo = 1,
        Costume = 2,
        DecorationFacility = 3,
    }

    /// <summary>Call <see cref="Show"/> afterwards.</summary>
    /// <param name="onChosen">Takes the goods, and the colour of clothes; or nothing, when the player looks at goods of another kind.</param>
    public void Initialize(TradeShipCityModel city, List<MstCityProduct> products, Action<MstCityProduct?, int?> onChosen)
    {
        (this.city, this.products, this.onChosen) = (city, products, onChosen);
        tabBar.Initialize(ChangeCategoryTab);
        currentProductCategory = ProductCategory.InBarn;
        tabBar.SelectTab((int)currentProductCategory);
    }

    public void ChangeCategoryTab(int index)
    {
        if (currentProductCategory != (ProductCategory)index)
        {
            currentProductCategory = (ProductCategory)index;
            tabBar.SelectTab(index);
            onChosen(null, null);
        }
    }

    /// <summary>What was chosen takes the place of the goods, below the same tabs. When they come back, nothing is ticked.</summary>
    public void Show(bool isOpen)
    {
        goods.SetActive(isOpen);
        if (isOpen)
        {
            Refresh();
        }
    }

    private void Refresh()
    {
        var shown = CurrentCategoryProductList();
        emptyProductsLabel.SetActive(shown.Count == 0);
        productScrollView.Initialize<TradeCityProductElement>(
            shown.Count, productPrefab!, scrollViewDispCount, (index, cell) => cell.Initialize(city, shown[index], false, (product, _) => OnSelectProduct(product)));
    }

    private List<MstCityProduct> CurrentCategoryProductList() => products.FindAll(product => CategoryOf(product) == currentProductCategory);

    private static ProductCategory CategoryOf(MstCityProduct product) =>
        product.IsCostume ? ProductCategory.Costume
        : !product.IsItem ? ProductCategory.DecorationFacility
        : product.MstItem.Stored == ItemStoreType.InSilo ? ProductCategory.Silo
        : ProductCategory.InBarn;

    private void OnSelectProduct(MstCityProduct product)
    {
        if (product.IsCostume)
        {
            OpenCostumeColorPicker(product);
        }
        else
        {
            onChosen(product, null);
        }
    }

    /// <summary>A tap beside the colours leaves the clothes on the shelf.</summary>
    private void OpenCostumeColorPicker(MstCityProduct product)
    {
        var picker = UIManager.Instance.GenerateUI<CostumeColorPicker>();
        picker.Initialize(Game.User.Costumes.FindByMstCostume(product.MstCostume), Object);
        picker.OnDisappearing = Refresh;
        picker.OnColorSelected = (_, color) =>
        {
            picker.Close();
            onChosen(product, color.Id);
        };
        picker.OnAppeared = () =>
        {
            var backdrop = UIManager.Instance.InstantiateHalftoneTo(picker, true);
            backdrop.OnClicked = picker.Close;
            backdrop.Open();
        };
        picker.Open();
    }
}
