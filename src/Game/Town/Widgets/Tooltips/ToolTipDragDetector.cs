/*
 * Fixes the town camera when a drag starts, and afterwards gives it back to the tooltip, or to
 * ordinary dragging if that is gone.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>Holds the town still while something is drawn out of a tooltip.</summary>
public class ToolTipDragDetector : Component, IDragStartHandler, IDragEndHandler
{
    private ToolTipUI? toolTipUI;

    public void Initialize(ToolTipUI toolTipUI) => this.toolTipUI = toolTipUI;

    public void OnDragStart() => IngameCamera.Instance.ToNormalCamera(NormalCamera.Mode.Fixed, clearDrag: true);

    public void OnDragEnd()
    {
        // The tooltip may close during the drag, for instance when its target disappears.
        if (toolTipUI.IsAlive())
        {
            IngameCamera.Instance.ToToolTipUICamera(toolTipUI);
        }
        else
        {
            IngameCamera.Instance.ToNormalCamera(NormalCamera.Mode.Drag, clearDrag: true);
        }
    }
}
