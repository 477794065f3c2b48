/*
 * Turns a category and an id into one row of the game's tables, so that callers get name, picture
 * and price without choosing the table themselves. The constructor looks the row up once and keeps
 * it in the field that fits the category. It accepts a missing row; that comes out in Row, through
 * which MstItem, MstCostume and MstFacility are read. Game.Mst has to be there before an instance
 * is made.
 */
using Model;
using Category = Model.MstCityProductEnums.Category;

namespace Marrowby;

/// <summary>Anything that a city sells or orders, or that fills a container. A row that the tables lack shows only when it is asked for.</summary>
public sealed class TradeProduct
{
    private const string noAnimals = "TradeProduct Animalカテゴリは未実装です";

    private readonly MstItem? mstItem;
    private readonly MstFacility? mstFacility;
    private readonly MstCostume? mstCostume;

    public TradeProduct(Category category, int? productId, int? productSubId = null)
    {
        Category = category;
        ProductId = productId ?? throw new ArgumentException("TradeProduct: productIdがnullです");
        ProductSubId = productSubId;
        if (Game.Mst is null)
        {
            throw new InvalidOperationException("TradeProduct: Game.Mstが初期化される前にアクセスしています");
        }

        switch (category)
        {
            case Category.Item:
                mstItem = MstItem.FindById(ProductId);
                break;
            case Category.Costume:
                mstCostume = MstCostume.FindByID(ProductId);
                break;
            // Throwing here means that no instance has this category, so the members below needn't
            // handle it.
            case Category.Animal:
                throw new NotImplementedException(noAnimals);
            // Buildings, trees and decorations are looked up in the same way; afterwards only the
            // category tells them apart.
            case Category.Facility or Category.TreeFacility or Category.DecorationFacility:
                mstFacility = MstFacility.FindByID(ProductId);
                break;
            default:
                throw new ArgumentException("存在しないカテゴリ:" + category);
        }
    }

    public Category Category { get; }

    public int ProductId { get; }

    /// <summary>The colour of a costume.</summary>
    public int? ProductSubId { get; }

    public bool IsItem => Category == Category.Item;

    public bool IsCostume => Category == Category.Costume;

    /// <summary>
    /// False for trees and decorations, although MstFacility serves them too.
    /// </summary>
    public bool IsFacility => Category == Category.Facility;

    public bool IsTree => Category == Category.TreeFacility;

    public bool IsDecoration => Category == Category.DecorationFacility;

    public MstItem MstItem => Row(mstItem, IsItem);

    public MstCostume MstCostume => Row(mstCostume, IsCostume);

    public MstFacility MstFacility => Row(mstFacility, IsFacility || IsTree || IsDecoration);

    /// <summary>Null when the costume doesn't come in that colour; throws when none is named.</summary>
    public MstCostumeColor? MstCostumeColor => ProductSubId is { } color
        ? MstCostume.Colors.Find(row => row.Id == color)
        : throw new InvalidOperationException("productSubId がnullです" + ProductId);

    public MstItemRecipe? MstItemRecipe => IsItem ? MstItemRecipe.FindByMstItemId(ProductId) : null;

    /// <summary>
    /// The last branch serves buildings, trees and decorations, the only other categories that the
    /// constructor lets through.
    /// </summary>
    public string Name => IsItem ? MstItem.Name : IsCostume ? MstCostume.Name : MstFacility.Name;

    /// <summary>The price of one piece.</summary>
    public int Crystal => Category switch
    {
        Category.Item => MstItem.Crystal,
        Category.Costume => MstCostume.Crystal,
        Category.DecorationFacility => MstShop.FindByFacilityID(ProductId)?.Crystal(0) ?? 0,
        _ => throw new NotSupportedException("対応されないCrystal算出"),
    };

    /// <summary>
    /// A costume without a colour takes OnlyColor, because MstCostumeColor would throw. Facilities
    /// are asked for MstFacility.Id, so a missing row throws, while one that the shop lacks gives
    /// an empty path.
    /// </summary>
    public string ImagePath => Category switch
    {
        Category.Item => MstItem.ImagePath,
        Category.Costume => MstCostume.ThumbnailPath(ProductSubId is null ? MstCostume.OnlyColor : MstCostumeColor),
        _ => MstShop.FindByFacilityID(MstFacility.Id)?.ImagePath ?? "",
    };

    /// <summary>Something special, which a stall can only throw away.</summary>
    public bool IsKioskDisposable => KioskProduct?.IsDisposable == true;

    /// <summary>What it is at a stall; null for what is never sold there.</summary>
    public MstProduct? KioskProduct => IsItem ? MstProduct.FindByMstItem(MstItem) : IsCostume ? MstProduct.FindByMstCostume(MstCostume) : null;

    /// <summary>
    /// The kind is checked first, so that a wrong question and a missing row give different
    /// messages: for an item with the unknown id 7, MstCostume reports the category, and MstItem
    /// reports that 7 doesn't exist.
    /// </summary>
    private T Row<T>(T? row, bool isOfThatKind)
        where T : class => !isOfThatKind
        ? throw new InvalidOperationException($"このProductは {typeof(T).Name} カテゴリではありません Category:{Category}")
        : row ?? throw new InvalidOperationException($"{typeof(T).Name} に存在しないID:{ProductId}");
}
