/*
 * Shows the materials a block of land costs and lets the player confirm opening it. Initialize
 * must supply the land before OnStarted runs, since the cells and the button both work out the
 * cost from it. The button leads to a yes/no question when the stock suffices, otherwise to a
 * shortage dialog that offers crystals. Either way the opener's callback changes the land, and
 * Reward then gives the points and closes the window.
 */
using System.Numerics;
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>What it takes to open a block of land. Crystals stand for materials that are missing.</summary>
public class TappedLandWindow : WindowUI
{
    [Authored("A cell of a material.")]
    private Prefab itemTemplate = null!;

    [Authored("Holds the cells.")]
    private Grid grid = null!;

    private MstUntappedLand mstUntappedLand = null!;
    private ItemCollection inventory = null!;

    /// <summary>The player opens the land with materials.</summary>
    public Action? TappedCallback { get; set; }

    /// <summary>The player opens it for crystals as well: how many, and what takes them.</summary>
    public Action<int, Action<int, Vector3>>? TappedWithUseCrystalCallback { get; set; }

    /// <summary>The window begins to close.</summary>
    public Action? CloseCallback { get; set; }

    public void Initialize(MstUntappedLand mst) => mstUntappedLand = mst;

    /// <summary>
    /// Runs on cancelling as well as after a purchase, so the opener can end there what it began
    /// with the window, such as the block's blinking.
    /// </summary>
    public override void Close(bool animation)
    {
        base.Close(animation);
        CloseCallback?.Invoke();
    }

    public void OnTappedLandButton()
    {
        var shortage = new Dictionary<ItemModel, int>();
        foreach (var (item, amount) in Needed())
        {
            if (!item.IsEnough(amount))
            {
                // Holds the whole amount required, not the difference: with 3 owned of 5 needed, 5
                // is stored.
                shortage[item] = amount;
            }
        }

        if (shortage.Count == 0)
        {
            ConfirmWindow.GenerateYesNo(Localization.Get("TappedLandWindow.Tapped.Confirm")).onOK = _ =>
            {
                TappedCallback?.Invoke();
                Reward();
            };
            return;
        }

        var dialog = ShortageItemDialog.Generate(
            Localization.Get("ShortageItemDialog.Notice"),
            Localization.Get("TappedLandWindow.ShortageItemDialog.OK"),
            Localization.Get("TappedLandWindow.ShortageItemDialog.Cancel"),
            shortage);
        dialog.onUseCrystal = apply =>
        {
            // The deduction is handed on, not run here: the land controller calls it once the
            // server has agreed.
            TappedWithUseCrystalCallback?.Invoke(dialog.NeedCrystalAmount, apply);
            Reward();
        };
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        inventory = Game.User.Items;
        foreach (var (item, amount) in Needed())
        {
            var cell = itemTemplate.InstantiateTo<ExtensionInventoryItem>(grid.Object);
            // Pads the id to four digits, so 12 becomes "0012".
            cell.Object.Name = $"{item.mstItemId:0000}";
            cell.Initialize(item, amount);
        }

        grid.Reposition();
    }

    /// <summary>
    /// Evaluated anew at each enumeration, so a press of the button checks the stock of that
    /// moment.
    /// </summary>
    private IEnumerable<(ItemModel Item, int Amount)> Needed() => Game.Mst.UntappedLandSetting.RequiredItems
        .Select(required => (inventory.FindByMstID(required.MstItemId), mstUntappedLand.ExpansionIngredientAmount(required.Amount)));

    private void Reward()
    {
        IngameController.AddRankPoint(MstUntappedLandSetting.obtainRankPoint, Vector3.Zero, IconLauncher.Type.Homing, isSupportActive: true);
        IngameController.Achieve(MstAchievement.Categories.TapLand, 1);
        Close();
    }
}
