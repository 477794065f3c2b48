/*
 * Shows one costume as a cell and hands a tap on to OnTapCallback. Initialize has to run before a
 * tap or a detail view, because both rely on CostumeItem.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>A costume that can be chosen. A finger that rests on it learns more.</summary>
public class ChangeClothesItem : DetailCell
{
    [Authored("Marks the chosen one.")]
    private SceneObject checkMark = null!;

    [Authored("Its picture, and how many there are.")]
    private InventoryCostumeItem inventoryCostumeItem = null!;

    public CostumeItemModel CostumeItem { get; private set; } = null!;

    public Action<ChangeClothesItem>? OnTapCallback { get; set; }

    /// <summary>The words about it open.</summary>
    public Action? OnDetailOpen { get; set; }

    public void Initialize(CostumeItemModel costume)
    {
        CostumeItem = costume;
        // Clears the mark of an earlier costume when the cell is initialized again.
        SetActiveSelectCursor(false);
        inventoryCostumeItem.Initialize(costume);
        if (costume.MstCostume.IsDefaultCostume)
        {
            // Default clothes get fixed words as their amount, set after the item's own Initialize
            // so that they have the last word.
            inventoryCostumeItem.SetAmountLabelText(Localization.Get("Common.DefaultCostume.Amount"));
        }
    }

    public void SetActiveSelectCursor(bool isActive) => checkMark.SetActive(isActive);

    /// <summary>
    /// Doesn't move the mark itself: whoever listens decides what is chosen.
    /// </summary>
    public void OnChoose() => OnTapCallback?.Invoke(this);

    protected override BaseUI? GenerateDetailUI(SceneObject target)
    {
        // Listeners hear of it before the view is generated.
        OnDetailOpen?.Invoke();
        return CostumeDetailView.Generate(CostumeItem.MstCostume, target, CostumeDetailView.ShowType.Description);
    }
}
