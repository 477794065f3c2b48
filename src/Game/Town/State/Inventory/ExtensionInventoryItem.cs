/*
 * Shows one material against the amount needed. Initialize either marks it as sufficient or adds a
 * button priced for the shortfall. That button leads to OnUseCrystal, which buys the rest and, on
 * success, turns the cell to its sufficient look.
 */
using System.Numerics;
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>A material: how many there are, how many it takes, and the way to buy the rest.</summary>
public class ExtensionInventoryItem : Component
{
    private const string enoughColor = "[4F8F2A]";
    private const string shortColor = "[C14444]";

    [Authored("Shows the material.")]
    private InventoryItem inventoryItem = null!;

    [Authored("There are enough.")]
    private SceneObject check = null!;

    [Authored("Where the button to buy the rest stands.")]
    private SceneObject buttomContentsPos = null!;

    [Authored("The button to buy the rest.")]
    private Prefab supplementButtonTemplate = null!;

    private UseDiamondButton? supplementButton;
    private ItemModel item = null!;
    private int ingredientAmount;
    private int? mstFacilityId;

    /// <summary>The rest is being bought; it counts already.</summary>
    public Action? onUseCrystal;

    public void Initialize(ItemModel item, int ingredientAmount, int? mstFacilityId = null)
    {
        this.item = item;
        this.ingredientAmount = ingredientAmount;
        this.mstFacilityId = mstFacilityId;
        inventoryItem.Initialize(item);
        // With enough in stock no button is made, so supplementButton stays null.
        if (item.IsEnough(ingredientAmount))
        {
            ShowAmount(enoughColor);
            return;
        }

        // With 2 held and 5 needed, the button is for 3; at 4 crystals each it costs 12.
        GenerateSupplementButton(item.Mst!, ingredientAmount - item.amount);
        check.SetActive(false);
        ShowAmount(shortColor);
    }

    public void GenerateSupplementButton(MstItem mstItem, int needItemAmount)
    {
        supplementButton = supplementButtonTemplate.InstantiateTo<UseDiamondButton>(buttomContentsPos);
        supplementButton.Initialize(
            needItemAmount * mstItem.Crystal,
            string.Format(Localization.Get("ExtensionInventoryItem.UseCrystal.Message"), mstItem.Name, needItemAmount));
        supplementButton.okOnClickListener = OnUseCrystal;
    }

    public void OnUseCrystal(int crystal, Action<int, Vector3>? applyMethod)
    {
        // The shortfall is worked out afresh from the current stock, not taken from the button.
        var bought = item.Vend(ingredientAmount - item.amount, mstFacilityId).WithLock();
        // Told as soon as the purchase is under way, without waiting for the server's answer.
        onUseCrystal?.Invoke();
        // A conflict is left to the button; only success spends the crystals on screen and swaps
        // the button for the check.
        bought.Conflict(supplementButton!.CloseRefused).Done(_ =>
        {
            applyMethod?.Invoke(crystal, Vector3.Zero);
            ShowAmount(enoughColor);
            supplementButton!.Object.SetActive(false);
            check.SetActive(true);
        });
    }

    /// <summary>
    /// Only the held amount is coloured: "[C14444]2[-]/5".
    /// </summary>
    private void ShowAmount(string color) =>
        inventoryItem.SetAmountLabelText($"{color}{item.amount}[-]/{ingredientAmount}");
}
