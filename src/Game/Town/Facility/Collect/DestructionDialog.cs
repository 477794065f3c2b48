using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>A tool that clears the very thing over which it is offered.</summary>
public class DestructionDialog : CollectDialogBase
{
    private Func<SceneObject, bool>? selectListener;

    public static DestructionDialog Generate(SceneObject target, Vector3 offset)
    {
        var dialog = (DestructionDialog)UIManager.Instance.PresentUI(nameof(DestructionDialog));
        dialog.Initialize(target, offset);
        return dialog;
    }

    /// <summary>Shows the tool, and how many the player has.</summary>
    public void SetToolItem(ItemModel item) => Content.GetComponentInChildren<InventoryItem>(includeInactive: true)!.Initialize(item);

    /// <summary>Asked when the tool has reached its target; false closes the tooltip.</summary>
    public void SetOnSelectListener(Func<SceneObject, bool> listener) => selectListener = listener;

    protected override bool OnSelect(SceneObject selection)
    {
        base.OnSelect(selection);
        return target.IsAlive() && (selection != target || selectListener?.Invoke(selection) == true);
    }
}
