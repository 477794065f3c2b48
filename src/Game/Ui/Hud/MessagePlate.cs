using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>A plate with a few words that goes with something on the field, below all screens.</summary>
public class MessagePlate : ToolTipUI
{
    private const int belowScreens = 2999;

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
