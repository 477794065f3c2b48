using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>A hint beside something on a screen.</summary>
public class TipsMessage : BaseUI
{
    [Authored]
    private Label label = null!;

    public void Initialize(string message, Vector2 offset)
    {
        label.Text = message;
        MainPanel!.Object.LocalPosition = new Vector3(offset, 0);
    }
}
