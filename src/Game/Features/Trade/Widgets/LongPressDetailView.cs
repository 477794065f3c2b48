/*
 * Holds one kind of goods and the mode in which to show it, and builds the matching view in
 * GenerateDetailUI. The overloads of Initialize unwrap an order, container, product or souvenir
 * down to an item, costume or facility, and the overload for that sets the mode and its model in
 * one step. GenerateDetailUI reads only the model that the mode names, so a model left from
 * earlier goods does no harm as long as both are set together.
 */
using System.Numerics;
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>Tells about the goods in a cell of the trade's screens while the cell is held.</summary>
public class LongPressDetailView : DetailCell
{
    private const float above = 166, below = -164;

    private static readonly Vector2 pickerOffset = new(0, 60);

    /// <summary>
    /// Begins as Item, the zero value, so a cell that was given no goods reaches the default branch
    /// with mstItem null and shows nothing.
    /// </summary>
    private Mode mode;
    private MstItem? mstItem;
    private MstCostume? mstCostume;
    private MstFacility? mstFacility;

    public LongPressDetailView()
        : base(restSeconds: 0.35f)
    {
    }

    public enum Mode
    {
        Item = 0,
        ParamUpItem = 1,
        Costume = 2,
        ColorPicker = 3,
        Facility = 4,
    }

    public void Initialize(MstCityOrderRequest order) => Initialize(order.TradeProduct);

    public void Initialize(TradeShipProductContainerModel productModel) => Initialize(productModel.TradeProduct);

    public void Initialize(MstCityProduct product) => Initialize(product.TradeProduct);

    /// <summary>A costume shows its colours instead of words.</summary>
    public void InitializeWithColorPicker(MstCityProduct product)
    {
        Initialize(product);
        // Has to follow Initialize, which sets Mode.Costume and would overwrite this. The picker
        // uses the mstCostume stored there.
        mode = product.IsCostume ? Mode.ColorPicker : mode;
    }

    /// <summary>
    /// A souvenir that is neither pattern nor decoration leaves mode and models as they were.
    /// </summary>
    public void Initialize(MstCitySouvenir souvenir)
    {
        if (souvenir.IsCostumePattern)
        {
            Initialize(MstCostume.FindByPatternID(souvenir.ProductId)!);
        }
        else if (souvenir.DecorationFacility is { } decoration)
        {
            Initialize(decoration);
        }
    }

    public void Initialize(MstItem mstItem) => (mode, this.mstItem) = (mstItem.IsAbilityItem || mstItem.IsSkillItem ? Mode.ParamUpItem : Mode.Item, mstItem);

    public void Initialize(MstCostume mstCostume) => (mode, this.mstCostume) = (Mode.Costume, mstCostume);

    public void Initialize(MstFacility mstFacility) => (mode, this.mstFacility) = (Mode.Facility, mstFacility);

    protected override BaseUI? GenerateDetailUI(SceneObject target)
    {
        // Set before the switch because the costume branch copies it: y is 166 for a cell in the
        // lower half, otherwise -164. The colour picker takes pickerOffset instead.
        Offset = new Vector3(0, IsInLowerHalf ? above : below, 0);
        switch (mode)
        {
            case Mode.Costume:
                var words = UIManager.Instance.GenerateUI<CostumeDetailView>();
                words.Offset = Offset;
                words.Initialize(mstCostume!, target, CostumeDetailView.ShowType.Description);
                return words;
            case Mode.ColorPicker:
                return FittingRoom(mstCostume!, target);
            case Mode.Facility:
                return GenerateDetailUI("FacilityDetailUI", mstFacility!, target);
            default:
                return mstItem is null ? null : GenerateDetailUI(mode == Mode.Item ? "InventoryItemDetailUI" : "ParamUpItemDetailUI", mstItem, target);
        }
    }

    internal static CostumeColorPicker FittingRoom(MstCostume costume, SceneObject cell) =>
        CostumeColorPicker.FittingRoom(Game.User.Costumes.FindByMstCostume(costume), cell, pickerOffset);

    /// <summary>
    /// The first kind that matches wins; a product of none of the three changes nothing.
    /// </summary>
    private void Initialize(TradeProduct product)
    {
        if (product.IsItem)
        {
            Initialize(product.MstItem);
        }
        else if (product.IsCostume)
        {
            Initialize(product.MstCostume);
        }
        else if (product.IsDecoration)
        {
            Initialize(product.MstFacility);
        }
    }
}
