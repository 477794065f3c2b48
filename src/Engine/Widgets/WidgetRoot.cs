using System.Drawing;
using System.Numerics;

namespace Marrowby.Engine;

/// <summary>
/// The root of the user interface. It is as large as the window, 640 units high, with its origin in the middle, and scaled
/// so that half its height is one unit of the world. In windows that are too narrow everything shrinks instead, until the
/// least width fits.
/// </summary>
[LateRank(LateRanks.Cameras - 1)]
public sealed class WidgetRoot : Widget
{
    [Authored("Height of the window in units, as long as it is wide enough.")] private float usualHeight = 640;
    [Authored("The least width in units; narrower windows show everything smaller.")] private float leastWidth = 1032;

    private Size seen;

    /// <summary>The root of the present scene; null while it has none.</summary>
    public static WidgetRoot? Current { get; private set; }

    /// <summary>Height of the window in units.</summary>
    public float ActiveHeight
    {
        get
        {
            Fit();
            return FixedHeight;
        }
    }

    /// <summary>Pixels that one unit takes on the screen.</summary>
    public static float PixelsPerUnit => FingerTable.ScreenSize.Height / (Current.Alive()?.ActiveHeight ?? 640);

    /// <summary>The camera that draws the interface: of those that see its layer, the one that draws last.</summary>
    public static Camera? Camera
    {
        get
        {
            Camera? last = null;
            var cameras = Engine.Camera.All;
            for (var i = 0; i < cameras.Count; i++)
            {
                if ((cameras[i].LayerMask & 1 << Layers.UI) != 0 && cameras[i].Target is null && (last is null || cameras[i].Depth >= last.Depth))
                {
                    last = cameras[i];
                }
            }

            return last;
        }
    }

    /// <summary>The world's point behind a point of the screen (pixels from the lower left corner), as the interface's camera sees it.</summary>
    public static Vector2 ScreenToWorld(Vector2 point)
    {
        if (Camera is { } camera)
        {
            return camera.ScreenToWorld(point);
        }

        var half = new Vector2(FingerTable.ScreenSize.Width, FingerTable.ScreenSize.Height) / 2;
        return (point - half) / half.Y;
    }

    /// <summary>Where on the screen a point of the world shows.</summary>
    public static Vector2 WorldToScreen(Vector2 point)
    {
        if (Camera is { } camera)
        {
            return camera.WorldToScreen(point);
        }

        var half = new Vector2(FingerTable.ScreenSize.Width, FingerTable.ScreenSize.Height) / 2;
        return point * half.Y + half;
    }

    protected internal override void OnCreated()
    {
        Current = this;
        Fit();
    }

    protected internal override void OnDestroyed()
    {
        if (Current == this)
        {
            Current = null;
        }
    }

    protected internal override void OnLateUpdate() => Fit();

    private void Fit()
    {
        var screen = FingerTable.ScreenSize;
        if (screen == seen || screen.Width <= 0 || screen.Height <= 0)
        {
            return;
        }

        seen = screen;
        var height = MathF.Max(usualHeight, leastWidth * screen.Height / screen.Width);
        Size = new Vector2(height * screen.Width / screen.Height, height);
        Object.LocalScale = new Vector3(2 / height);
    }
}
