/*
 * Builds the tooltip that shows a ship's remaining time: Initialize creates the time widget, hangs
 * it under the authored position and wires its callback, then hands target and offset to
 * ToolTipUI, which follows the target from there.
 */
using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>How long the ship stays away.</summary>
public class VoyagingView : ToolTipUI
{
    private static readonly Vector3 belowHarbour = new(0, -40, 0);

    [Authored]
    private SceneObject remainingTimePosition = null!;

    private RemainingTime remainingTime = null!;

    public RemainingTime RemainingTime => remainingTime;

    public void Initialize(RemainingCounter counter, SceneObject target, Action<int, Action<int, Vector3>>? onDiamondUsed)
    {
        remainingTime = UIManager.Instance.GenerateUI<RemainingTime>("RemainingTime");
        Util.Reparent(remainingTimePosition, remainingTime.Object);
        remainingTime.Initialize(counter);
        remainingTime.OnCrystalUsed = onDiamondUsed;
        remainingTime.Open(false);
        // Comes last, because ToolTipUI measures its bounds in this call, when the widget already
        // hangs inside.
        Initialize(target, belowHarbour);
    }
}
