/*
 * Leads from a store, through the choice of goods, to an offer in the basket or an immediate
 * disposal. Each tab fills the cells through ShowStore, which drops the former choice. A tapped
 * cell arrives in OnSelectItem: plain goods are chosen at once, a costume only when the picker
 * reports a colour, and both end in Choose, which fills the details. SellButton asks for
 * confirmation, and the window closes after the server's answer.
 */
using System.Numerics;
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>What goes into an empty basket: something from barn, silo or cabin. What cannot be put out is sold at once.</summary>
public class KioskItemSelectWindow : WindowUI
{
    [Authored]
    private KioskItemSelectView storeView = null!;

    [Authored]
    private KioskItemSelectDetails details = null!;

    [Authored]
    private SmallTab barnTap = null!;

    [Authored]
    private SmallTab siloTap = null!;

    [Authored]
    private SmallTab apparelTap = null!;

    [Authored("It is for friends only.")]
    private SceneObject checkIcon = null!;

    [Authored]
    private Button sellButton = null!;

    /// <summary>
    /// Gives the offer its number and later takes over the server's answer.
    /// </summary>
    private KioskBasket basket = null!;

    /// <summary>What would be sold now; a costume with its colour.</summary>
    private KioskGoods? currentProduct;
    private CostumeColorPicker? picker;
    private CostumeDetailView? detailView;
    private ConfirmWindow? confirmWindow;

    public void Initialize(KioskBasket selectBasket)
    {
        // Basket and callbacks come before BarnButton, which already fills the first cells.
        basket = selectBasket;
        (storeView.onSelectItem, storeView.onLongPressItem) = (OnSelectItem, OnLongPressItem);
        BarnButton();
    }

    public void BarnButton() => ShowStore(barnTap, Game.User.Items.BarnCount(), Game.User.Facilities.Barn, Sellable(Game.User.Items.BarnItems()));

    public void SiloButton() => ShowStore(siloTap, Game.User.Items.SiloCount(), Game.User.Facilities.Silo, Sellable(Game.User.Items.SiloItems()));

    /// <summary>
    /// Costumes are listed without a colour, which the picker adds later. Those without a product
    /// are left out, since Choose relies on there being one.
    /// </summary>
    public void ApparelButton() => ShowStore(
        apparelTap, Game.User.Costumes.TotalAmount, Game.User.Facilities.CostumeCabin,
        Game.User.Costumes.Avilable.Select(static costume => new KioskGoods(costume.MstCostume, null)).Where(static goods => goods.Product is not null));

    /// <summary>
    /// The icon itself holds the setting: Exhibite reads it when the offer is sent, and ShowStore
    /// clears it.
    /// </summary>
    public void OnFriendOnlyButtonClicked() => checkIcon.SetActive(!checkIcon.IsActiveSelf);

    public void SellButton()
    {
        // Does nothing without a choice, or while a question is still open, so that a second tap
        // cannot ask twice.
        if (currentProduct is not { Product: { } product } goods || confirmWindow.IsAlive())
        {
            return;
        }

        ClosePicker();
        if (product.KioskSellStyle == KioskSellStyle.Sellable)
        {
            confirmWindow = ConfirmWindow.GenerateYesNo(Localization.Get("Kiosk.Sell.Message"));
            // The goods are fixed at the moment of the tap, but number and price are read only
            // once the player has agreed.
            confirmWindow.onOK = _ => Exhibite(goods);
        }
        else if (product.IsDisposable)
        {
            confirmWindow = AvatarConfirmWindow.GenerateYesNoAsButler(Localization.Get("Kiosk.Sell.Message.Dispose"));
            confirmWindow.onOK = _ => DisposeProduct(goods, product);
        }
    }

    protected override void WillDisappear()
    {
        base.WillDisappear();
        ClosePicker();
    }

    /// <summary>What makes houses and land larger is kept from young towns, which need it themselves.</summary>
    private static IEnumerable<KioskGoods> Sellable(ItemCollection items) => items
        .Where(static item => item is { amount: not 0, Mst: { } mst } && !(mst.IsExpansionItem && Game.User.IsLessThanMiddleRank))
        .Select(static item => new KioskGoods(item.Mst!))
        .Where(static goods => goods.Product is { KioskMaxMoney: not 0 });

    /// <summary>
    /// The count covers the whole store and may be larger than the number of goods listed, as those
    /// that cannot be sold are filtered out. A store that is null shows a capacity of 0.
    /// </summary>
    private void ShowStore(SmallTab tab, int count, FacilityModel? store, IEnumerable<KioskGoods> goods)
    {
        ClosePicker();
        (barnTap.IsOpen, siloTap.IsOpen, apparelTap.IsOpen) = (tab == barnTap, tab == siloTap, tab == apparelTap);
        (currentProduct, sellButton.Enabled) = (null, false);
        details.ResetView();
        checkIcon.SetActive(false);
        storeView.Initialize(count, store?.Capacity ?? 0, [.. goods]);
    }

    private void OnSelectItem(KioskInventoryItem cell)
    {
        // Both are read first, because the next two lines overwrite what they depend on.
        var (wasPicking, isSame) = (picker.IsAlive(), cell.Goods == storeView.Selected);
        ClosePicker();
        storeView.Selected = cell.Goods;
        if (cell.Goods.Costume is not { } costume)
        {
            Choose(cell.Goods);
        }
        else if (!(wasPicking && isSame))
        {
            // A second tap on the same costume while its picker is open only closes it. If the
            // picker was closed already, it opens again at the colour chosen before; another
            // costume starts without one.
            OpenPicker(cell, Game.User.Costumes.FindByMstCostume(costume), isSame ? currentProduct?.Color : null);
        }
    }

    private void OpenPicker(KioskInventoryItem cell, CostumeItemModel costume, MstCostumeColor? color)
    {
        // Without an earlier colour, the first one of which the player has a piece is preselected.
        color ??= costume.MstCostume.Colors.Find(color => costume.AmountOfColor(color) > 0);
        picker = UIManager.Instance.GenerateUI<CostumeColorPicker>();
        AddChild(picker, true);
        picker.Initialize(costume, storeView.Object, cell.Object, CostumeColorPicker.Option.Selectable(true));
        picker.offset = new Vector2(0, 40);
        picker.OnColorSelected = (chosen, itsColor) => Choose(new KioskGoods(chosen, itsColor));
        picker.Open();
        picker.SelectAt(picker.IndexOf(tuple => tuple.Color == color));
    }

    private void ClosePicker()
    {
        // May be called with no picker open; Alive then gives null and nothing is closed.
        picker.Alive()?.Close();
        picker = null;
    }

    /// <summary>Shows the details of the chosen goods. If they are chosen already, their number and price stay.</summary>
    private void Choose(KioskGoods goods)
    {
        if (goods != currentProduct)
        {
            currentProduct = goods;
            details.UpdateView(goods, goods.Product!);
            // Goods of the Hidden style still show their details, but cannot be sold.
            sellButton.Enabled = goods.Product!.KioskSellStyle != KioskSellStyle.Hidden;
        }
    }

    private void OnLongPressItem(KioskInventoryItem cell, bool isDown)
    {
        // Runs both when a finger comes to rest and when it leaves, so an earlier view goes in
        // either case, and only a resting finger on a costume opens a new one.
        detailView.Alive()?.Close();
        detailView = null;
        if (!isDown || cell.Goods.Costume is not { } costume)
        {
            return;
        }

        ClosePicker();
        // A cell in the lower half of the screen gets the view above it, one in the upper half
        // below it, so that there is room.
        var isLow = UIManager.WorldToScreenPoint(cell.Object.Position).Y < UIManager.Instance.Camera.PixelHeight / 2;
        detailView = UIManager.Instance.GenerateUI<CostumeDetailView>();
        AddChild(detailView, true);
        detailView.BaseDepth = MaxDepth + 1;
        detailView.Offset = new Vector3(0, isLow ? 166 : -164, 0);
        detailView.Initialize(costume, cell.Object, CostumeDetailView.ShowType.Description);
        detailView.Open();
    }

    /// <summary>The basket stays empty until the server has agreed.</summary>
    private void Exhibite(KioskGoods goods)
    {
        // An id that does not apply is sent as 0, and the price is that of all pieces together.
        var offer = new KioskProductModel
        {
            basketNumber = basket.Kiosk!.basketNumber,
            mstItemId = goods.Item?.Id ?? 0,
            mstCostumeId = goods.Costume?.Id ?? 0,
            mstCostumeColorId = goods.Color?.Id ?? 0,
            amount = details.NumCount,
            price = details.SellPrice,
        };
        offer.Exhibition(checkIcon.IsActiveSelf).WithLock().AddTo(this).Done(answer =>
        {
            // The basket shows what the server has answered, not the offer made here.
            basket.Exhibition(answer);
            Close();
            IngameController.PanelMission?.UpdatePanelMission(PanelMissionCategory.PutProductInKiosk);
        });
    }

    private void DisposeProduct(KioskGoods goods, MstProduct product)
    {
        // Read once, so that the number taken from the stock after the answer is the one that was
        // sent.
        var amount = details.NumCount;
        KioskProductModel.DisposeProduct(product, goods.Color, amount).WithLock().AddTo(this).Done(result =>
        {
            goods.GiveAway(amount);
            if (result.money > 0)
            {
                // The money flies from the chosen cell, or from the zero point if that cell has
                // been scrolled out of sight. It starts before Close, while the cell is still
                // there to give its position.
                IngameController.ObtainMoneyWithHomingIcon(result.money, storeView.SelectedCell?.Object.Position ?? Vector3.Zero);
            }

            Close();
        });
    }
}
