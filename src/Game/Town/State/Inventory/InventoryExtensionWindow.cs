using System.Numerics;
using Marrowby.Engine;
using Model;
using Vowline.StreamBridge;

namespace Marrowby;

/// <summary>
/// What it takes to enlarge a facility. Missing materials can be bought here one by one, or all together when the player
/// goes on without them.
/// </summary>
public class InventoryExtensionWindow : WindowUI
{
    [Authored("A cell of a material.")]
    private Prefab inventoryItemTemplate = null!;

    [Authored("Holds the cells.")]
    private Grid grid = null!;

    [Authored("What enlarging brings.")]
    private Label messageLabel = null!;

    [Authored("Enlarges the facility.")]
    private Button expandButton = null!;

    private FacilityModel facility = null!;
    private ItemCollection inventory = null!;
    private Action? expandCallback;
    private Action? onUseCrystalExpansion;

    /// <summary>The first callback hears of a larger facility, the second of bought materials.</summary>
    public void Initialize(FacilityModel facility, Action? onExpanded, Action? onUseCrystalExpansion)
    {
        inventory = Game.User.Items;
        this.facility = facility;
        expandCallback = onExpanded;
        this.onUseCrystalExpansion = onUseCrystalExpansion;
        var next = facility.NextExpansion;
        var name = facility.MstFacility.Name;
        messageLabel.Text = next is null ? Text("CannotNextExpansion.Message", name)
            : Game.User.Level < next.RequiredLevel ? Text("RequiredLevel.Message", name, next.RequiredLevel)
            : Text(RoomText(facility.MstFacility.Category), name, facility.Capacity + next.SizeIncrease, next.SizeIncrease);

        // The server refuses a player whose level is too low, so the button is locked.
        expandButton.Enabled = Game.User.Level >= next?.RequiredLevel;
        grid.Object.Parent!.SetActive(next is not null);
        UpdateView();
    }

    public void onExpandButton()
    {
        var shortage = new Dictionary<ItemModel, int>();
        foreach (var ingredient in facility.NextExpansion.Ingredients)
        {
            var item = inventory.FindByMstID(ingredient.MstItemId);
            if (!item.IsEnough(ingredient.Amount))
            {
                shortage[item] = ingredient.Amount;
            }
        }

        if (shortage.Count == 0)
        {
            ConfirmWindow.GenerateYesNo(Text("ConfirmWindow.Text", facility.MstFacility.Name)).onOK = _ => Expand();
        }
        else
        {
            var dialog = ShortageItemDialog.Generate(
                Localization.Get("ShortageItemDialog.Notice"),
                Text("ShortageItemDialog.OK"),
                Text("ShortageItemDialog.Cancel"),
                shortage,
                "");
            dialog.onUseCrystal = apply => ExpandWithCrystal(dialog, apply);
        }
    }

    public void onInventoryBack() => navigation?.Back(true);

    /// <summary>
    /// Names what there will be room for: each facility counts something else. The house tells only by how much it grows, because
    /// the butler's spare room may add to its beds.
    /// </summary>
    private static string RoomText(FacilityCategory category) => category switch
    {
        FacilityCategory.House => "CanNextExpansion.House.Message",
        FacilityCategory.Kiosk => "CanNextExpansion.Kiosk.Message",
        FacilityCategory.CostumeCabin => "CanNextExpansion.CostumeCabin.Message",
        _ => "CanNextExpansion.Message",
    };

    private static string Text(string key, params object[] args) =>
        string.Format(Localization.Get("InventoryExtensionWindow." + key), args);

    private void UpdateView()
    {
        foreach (var ingredient in facility.NextExpansion?.Ingredients ?? [])
        {
            var cell = inventoryItemTemplate.InstantiateTo<ExtensionInventoryItem>(grid.Object);
            cell.Object.Name = $"{ingredient.MstItemId:0000}";
            cell.Initialize(inventory.FindByMstID(ingredient.MstItemId), ingredient.Amount, facility.mstFacilityId);
            cell.onUseCrystal = onUseCrystalExpansion;
        }

        grid.Reposition();
    }

    private void Expand()
    {
        CountAchievement();
        facility.Expand(inventory).WithLock(UIManager.LockType.Normal).Done(_ => Leave()).AddTo(this);
    }

    private void ExpandWithCrystal(ShortageItemDialog dialog, Action<int, Vector3> apply)
    {
        CountAchievement();
        facility.ExpandWithCrystal(inventory).WithLock(UIManager.LockType.Normal).Done(_ =>
        {
            apply(dialog.NeedCrystalAmount, Vector3.Zero);
            Leave();
        }).AddTo(this);
    }

    private void CountAchievement() =>
        IngameController.Achieve(MstAchievement.Categories.ExpandFacility, 1, facility.mstFacilityId);

    private void Leave()
    {
        navigation?.Back(true);
        expandCallback?.Invoke();
    }
}
