using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>A plate with a few words that goes with something on the field, below all screens.</summary>
public class MessagePlate : ToolTipUI
{
    /// <summary>Plate and words each take a queue, and the last of them must still lie below the HUD.</summary>
    private const int belowScreens = UIManager.defaultRenderQueue - 10;

    [Authored]
    protected Label label = null!;

    public void Initialize(SceneObject target, Vector3 offset, string message)
    {
        Initialize(target, offset);
        label.Text = message;
    }

    protected override void SetRenderQueue()
    {
        if (MainPanel.IsAlive())
        {
            BaseRenderQueue = belowScreens;
        }
    }
}
