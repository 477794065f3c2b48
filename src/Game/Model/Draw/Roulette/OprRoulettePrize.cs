/*
 * Describes a wheel field by whichever id it carries, and takes its picture and name from the shop
 * or item found by that id.
 */
using Model;

namespace Marrowby;

/// <summary>A field of the wheel: one decoration or one item.</summary>
public class OprRoulettePrize
{
    public const int Amount = 1;

    public int wheelIndex;
    public int? mstDecorationFacilityId;
    public int? mstItemId;

    public enum Type
    {
        Decoration = 0,
        Item = 1,
    }

    /// <summary>
    /// The decoration id alone decides: a field with both ids is a decoration, one with neither
    /// counts as an item.
    /// </summary>
    public Type PrizeType => mstDecorationFacilityId.HasValue ? Type.Decoration : Type.Item;

    public MstShop? MstShop => MstShop.FindByFacilityID(mstDecorationFacilityId ?? 0);

    public MstItem? MstItem => MstItem.FindById(mstItemId ?? 0);

    public string ImagePath => (PrizeType == Type.Item ? MstItem?.ImagePath : MstShop?.ImagePath) ?? "";

    public string Name => (PrizeType == Type.Item ? MstItem?.Name : MstShop?.Name) ?? "";
}
