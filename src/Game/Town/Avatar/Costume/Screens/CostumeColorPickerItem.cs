/*
 * Shows one costume colour as a cell and reports taps through onClick. Initialize has to come
 * first, since the amount texts and the tap rule read the tuple it stores. A tap doesn't mark the
 * cell by itself; the owner of the callback sets Selection.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>A costume in one colour.</summary>
public class CostumeColorPickerItem : Component
{
    [Authored("Its picture, and how many there are.")]
    private InventoryCostumeItem inventoryCostumeItem = null!;

    [Authored("Marks the chosen one.")]
    private SceneObject selectionMark = null!;

    private bool invalidateEmpty;

    public CostumeItemTuple ItemTuple { get; private set; } = null!;

    public Action<CostumeColorPickerItem>? onClick { get; set; }

    public bool Selection
    {
        get => selectionMark.IsActiveSelf;
        set => selectionMark.SetActive(value);
    }

    /// <param name="invalidateEmpty">What the player hasn't got is pale and can't be chosen.</param>
    public void Initialize(CostumeItemTuple tuple, bool invalidateEmpty)
    {
        (ItemTuple, this.invalidateEmpty) = (tuple, invalidateEmpty);
        inventoryCostumeItem.Initialize(Game.User.Costumes.FindByMstCostume(tuple.Costume), tuple.Color);
        inventoryCostumeItem.SetAmountLabelText(tuple.Costume.IsDefaultCostume ? Localization.Get("Common.DefaultCostume.Amount") : tuple.Amount.ToString());
        inventoryCostumeItem.IconColor = invalidateEmpty && tuple.Amount < 1 ? UISpriteHelper.Faded : Color.White;
    }

    /// <summary>
    /// Marks the cell along with enabling it, which is why CostumeColorPicker.Initialize calls
    /// ResetSelectColor once its cells are made.
    /// </summary>
    public void SetEnableTaped(bool enable) => (Object.GetComponent<Button>()!.Enabled, Selection) = (enable, enable);

    /// <summary>Tells how many are there of how many that are needed; too few in red.</summary>
    public void SetRequireAmountLabel(int requireAmount)
    {
        // With 2 of 3 the text is [FF7A70]2[-]/3; with 3 of 3 the code is FFFFFF. It replaces the
        // text from Initialize.
        var code = ItemTuple.Amount < requireAmount ? "FF7A70" : "FFFFFF";
        inventoryCostumeItem.SetAmountLabelText($"[{code}]{ItemTuple.Amount}[-]/{requireAmount}");
    }

    public void OnTap()
    {
        // SelectAt calls this without going through the button, so the rule about empty stock has
        // to be kept here.
        if (!invalidateEmpty || ItemTuple.Amount >= 1)
        {
            onClick?.Invoke(this);
        }
    }
}
