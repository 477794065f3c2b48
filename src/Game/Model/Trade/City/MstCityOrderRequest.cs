/*
 * Checks the lines of a city's order against the containers aboard and prices what is missing.
 * Category, product id and sub id name the good, and the TradeProduct built from them at
 * construction answers for its item, facility or costume, its picture and its crystal price. Each
 * check comes down to PickUpShortageAmount, which counts matching containers; the static list
 * methods, which MstCityOrder calls, apply it line by line.
 */
using Marrowby;

namespace Model;

/// <summary>One line of a city's order. A container holds one piece.</summary>
public sealed class MstCityOrderRequest(Data.MstCityOrderRequest data)
{
    public TradeProduct TradeProduct { get; } = new(data.category, data.productId, data.productSubId);

    public int Amount => data.amount;

    public MstCityProduct.Category Category => data.category;

    public int ProductId => data.productId;

    /// <summary>The colour of a costume.</summary>
    public int? ProductSubId => data.productSubId;

    public MstItem MstItem => TradeProduct.MstItem;

    public MstFacility MstFacility => TradeProduct.MstFacility;

    public MstCostume MstCostume => TradeProduct.MstCostume;

    public MstCostumeColor? MstCostumeColor => TradeProduct.MstCostumeColor;

    public string ImagePath => TradeProduct.ImagePath;

    public bool IsItem => TradeProduct.IsItem;

    public bool IsDecoration => TradeProduct.IsDecoration;

    public bool IsCostume => TradeProduct.IsCostume;

    /// <summary>
    /// All three parts must agree, so a costume in another colour doesn't count. Two null sub ids
    /// are equal, which lets goods without a colour match.
    /// </summary>
    public static bool IsSameProduct(MstCityOrderRequest request, TradeShipProductContainerModel container) =>
        container.ProductId == request.ProductId && container.Category == request.Category && container.ProductSubId == request.ProductSubId;

    /// <summary>
    /// An order without lines counts as met, since TrueForAll holds for an empty list.
    /// </summary>
    public static bool IsEnoughOrderProducts(List<MstCityOrderRequest> requests, List<TradeShipProductContainerModel> containers) =>
        requests.TrueForAll(request => request.IsAllIncludedInContainer(containers));

    /// <summary>How many are missing of each line that isn't covered.</summary>
    public static Dictionary<MstCityOrderRequest, int> PickUpShortageRequests(List<MstCityOrderRequest> requests, List<TradeShipProductContainerModel> containers) =>
        requests.Where(request => !request.IsAllIncludedInContainer(containers)).ToDictionary(static request => request, request => request.PickUpShortageAmount(containers));

    /// <summary>Negative when the ship carries more.</summary>
    public int PickUpShortageAmount(List<TradeShipProductContainerModel> containers) => Amount - containers.Count(container => IsSameProduct(this, container));

    /// <summary>
    /// With an amount of 3, two matching containers leave 1 and the line stays open; three leave 0
    /// and four leave -1, and both count as covered.
    /// </summary>
    public bool IsAllIncludedInContainer(List<TradeShipProductContainerModel> containers) => PickUpShortageAmount(containers) < 1;

    /// <summary>In crystals.</summary>
    public int CalculateShortagePrice(int shortageAmount) => shortageAmount * TradeProduct.Crystal;
}
