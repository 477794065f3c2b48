using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>The free camera: the player draws the town along with one finger and pinches to zoom.</summary>
public sealed class NormalCamera(Camera camera) : CameraBase(camera)
{
    private const float inertiaDamp = 5;

    /// <summary>Units a frame at the screen's edge, while something is dragged there.</summary>
    private const float edgeSpeed = 180;

    /// <summary>A finger that rests at the edge trembles by less; a share of half the screen.</summary>
    private const float outward = 0.04f;

    private Mode mode;

    /// <summary>
    /// How near to the middle of the screen the finger has been since it carries something, in shares of half the screen. What was taken
    /// up at the edge doesn't drive the town away: that takes a finger which goes outwards.
    /// </summary>
    private Vector2 innermost;

    /// <summary>Fingers put down beside the one that drags something.</summary>
    private int otherTouchCounter;
    private Vector3 lastVelocity;

    public enum Mode
    {
        /// <summary>Dragging moves the town.</summary>
        Drag = 0,

        /// <summary>Dragging moves the town, which is seen from a little further away.</summary>
        WideDrag = 1,

        /// <summary>The town moves on when the finger that drags something comes near the edge of the screen.</summary>
        FingerPoint = 2,

        /// <summary>The town moves on only when the dragging finger is very near the edge of the screen.</summary>
        WideFingerPoint = 3,

        /// <summary>Nothing moves it.</summary>
        Fixed = 4,
    }

    private bool IsDragMode => IsDrag(mode);

    private bool IsFingerMode => mode is Mode.FingerPoint or Mode.WideFingerPoint;

    private bool IsWide => mode is Mode.WideDrag or Mode.FingerPoint or Mode.WideFingerPoint;

    public void Enter(Mode newMode, bool clearDrag)
    {
        if (clearDrag && IsDrag(newMode) && newMode != mode)
        {
            ClearDrag();
            otherTouchCounter = 0;
        }

        mode = newMode;
        lastVelocity = Vector3.Zero;
        innermost = Vector2.One;
    }

    /// <summary>Enters a mode and jumps to another place and zoom.</summary>
    public void Enter(Mode newMode, Vector3 jumpPos, float jumpZoom, bool clearDrag)
    {
        Enter(newMode, clearDrag);
        cachedTransform.Position = jumpPos with { Z = 0 };
        IdealZoomAmount = jumpZoom;
        ZoomAmount = jumpZoom;
    }

    public override void OnFingerDown(FingerEvent e)
    {
        if (inDrag && !IsDifferentFromDragFinger(e.Finger))
        {
            return;
        }

        if (inDrag && IsFingerMode)
        {
            otherTouchCounter++;
        }
        else
        {
            ClearDrag();
            otherTouchCounter = 0;
        }

        lastVelocity = Vector3.Zero;
    }

    public override void OnFingerUp(FingerEvent e) =>
        otherTouchCounter = inDrag && IsFingerMode && IsDifferentFromDragFinger(e.Finger) ? Math.Max(otherTouchCounter - 1, 0) : 0;

    public override void OnFingerDrag(DragGesture gesture)
    {
        var held = dragGesture;
        base.OnFingerDrag(gesture);
        if (IsFingerMode && otherTouchCounter > 0)
        {
            dragGesture = held;
        }
    }

    public override void OnFingerPinch(PinchGesture gesture)
    {
        if (mode != Mode.Fixed)
        {
            IdealZoomAmount += ZoomOf(gesture);
        }
    }

    protected override Vector3 UpdateIdealPosition()
    {
        var here = cachedTransform.Position;
        if (IsDragMode)
        {
            lastVelocity = NextVelocity();
            return here - lastVelocity;
        }

        return IsFingerMode && dragGesture is { Fingers.Count: 1 } && otherTouchCounter < 1 ? MoveToFinger() : here;
    }

    protected override Vector3 ConstrainToMoveArea(Vector3 idealPos)
    {
        if (mode == Mode.Fixed)
        {
            return idealPos;
        }

        return IsWide ? CameraUtil.AdjustInBounds(idealPos, ViewSize, FarmRoot.Instance.WideMoveBounds) : base.ConstrainToMoveArea(idealPos);
    }

    protected override TouchMoveArea CheckTouchMoveArea(Vector3 pos) =>
        IsWide ? CheckTouchArea(pos, FarmRoot.Instance.WideMoveBounds) : base.CheckTouchMoveArea(pos);

    protected override void ApplyPosition(Vector3 idealPos)
    {
        // Under a finger the town sticks to it; let go, or beyond the edge, it glides.
        if (IsDragMode && dragGesture is not null && ContainsMoveArea(cachedTransform.Position))
        {
            cachedTransform.Position = idealPos;
        }
        else
        {
            ApplyPositionSmooth(idealPos);
        }
    }

    protected override void UpdateZoom() => ZoomSmooth();

    private static bool IsDrag(Mode mode) => mode is Mode.Drag or Mode.WideDrag;

    /// <summary>How far the town goes in this frame: with the finger, or on by itself and ever slower.</summary>
    private Vector3 NextVelocity()
    {
        if (dragGesture is null)
        {
            return Vector3.Lerp(lastVelocity, Vector3.Zero, Share(inertiaDamp));
        }

        if (dragGesture.Fingers.Count != 1)
        {
            dragGesture = null;
            return Vector3.Zero;
        }

        var way = dragGesture.DeltaMove;
        if (way == Vector2.Zero)
        {
            return Vector3.Zero;
        }

        IngameCamera.NoticeDrag();
        return new Vector3(way * (2 * Size / camera.PixelHeight), 0);
    }

    private Vector3 MoveToFinger()
    {
        var (deadZone, least) = mode == Mode.FingerPoint ? (new Vector2(0.3f, 0.5f), 0) : (new Vector2(0.7f, 0.7f), 0.4f);
        var half = new Vector2(camera.PixelWidth, camera.PixelHeight) / 2;
        var away = (dragGesture!.Fingers[0].Position - half) / half;
        innermost = Vector2.Min(innermost, Vector2.Abs(away));
        return cachedTransform.Position + new Vector3(Push(away.X, deadZone.X, innermost.X), Push(away.Y, deadZone.Y, innermost.Y), 0) * edgeSpeed;

        float Push(float from, float dead, float innermost)
        {
            var beyond = MathF.Abs(from) - (innermost > dead ? innermost + outward : dead);
            return beyond <= 0 ? 0 : MathF.CopySign(Math.Clamp(least + (1 - least) * beyond, 0, 1), from);
        }
    }
}
