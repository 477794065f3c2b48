using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>A basket into which all ripe fruit goes that it is drawn over.</summary>
public class BasketDialog : CollectDialogBase
{
    public static BasketDialog Generate(SceneObject target, Vector3 offset)
    {
        var dialog = (BasketDialog)UIManager.Instance.PresentUI(nameof(BasketDialog));
        dialog.Initialize(target, offset);
        return dialog;
    }

    /// <summary>False, when the harvest has no room, ends the stroke.</summary>
    protected override bool OnSelect(SceneObject selection)
    {
        base.OnSelect(selection);
        return selection.GetComponent<TreeSlot>() is not { IsCompleted: true } fruit || fruit.Collect();
    }
}
