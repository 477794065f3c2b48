using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>Shifts the town until the whole of an open tooltip is on the screen. Drags don't move it.</summary>
public sealed class ToolTipUICamera(Camera camera) : CameraBase(camera)
{
    private ToolTipUI? toolTip;

    public void Enter(ToolTipUI toolTip)
    {
        ClearDrag();
        this.toolTip = toolTip;
    }

    public override void OnFingerPinch(PinchGesture gesture) => IdealZoomAmount += ZoomOf(gesture);

    /// <summary>Where the camera must stand for the tooltip to be seen whole; its middle, where it is larger than the screen.</summary>
    public Vector3 ConstrainToBounds(Vector3 pos)
    {
        var bounds = toolTip!.GetBounds();
        var min = ScreenPoint(bounds.Min);
        var max = ScreenPoint(bounds.Max);
        var screen = new Vector2(camera.PixelWidth, camera.PixelHeight);
        var pixels = new Vector2(Shift(min.X, max.X, screen.X), Shift(min.Y, max.Y, screen.Y));
        return pos + new Vector3(pixels * (2 * camera.OrthographicSize / screen.Y), 0);

        Vector2 ScreenPoint(Vector3 corner)
        {
            var world = toolTip.Object.ToWorld(corner);
            return WidgetRoot.WorldToScreen(new Vector2(world.X, world.Y));
        }
    }

    protected override Vector3 UpdateIdealPosition()
    {
        if (dragGesture is { Fingers.Count: 1 } drag)
        {
            if (drag.DeltaMove != Vector2.Zero)
            {
                IngameCamera.NoticeDrag();
            }
        }
        else
        {
            dragGesture = null;
        }

        return toolTip.IsAlive() ? ConstrainToBounds(cachedTransform.Position) : cachedTransform.Position;
    }

    protected override Vector3 ConstrainToMoveArea(Vector3 idealPos) => idealPos;

    protected override void ApplyPosition(Vector3 idealPos) => ApplyPositionSmooth(idealPos);

    protected override void UpdateZoom() => ZoomSmooth();

    private static float Shift(float min, float max, float length) =>
        max - min >= length ? (min + max - length) / 2 : min < 0 ? min : max > length ? max - length : 0;
}
