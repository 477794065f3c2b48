using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>
/// One way in which the town's camera moves. Once a frame it says where the camera should be, is held inside the field, and
/// brings it there. Zoom and drag belong to all of them together, so that a change keeps both.
/// </summary>
public abstract class CameraBase(Camera camera)
{
    protected const float epsilon = 0.01f;
    protected const float zoomSpeed = 150;
    protected const float zoomSmoothSpeed = 3;
    private const float moveSmoothSpeed = 8;

    /// <summary>Units of the world a second.</summary>
    private const float moveVelocityLimit = 3000;
    private const float minZoomAmount = -150;
    private const float maxZoomAmount = 200;
    private const float smallestSize = 0.1f;

    /// <summary>So near to its place the camera counts as being there.</summary>
    private const float nearPlace = 8;

    protected static bool inDrag;
    protected static DragGesture? dragGesture;

    private static TouchMoveArea touchMoveArea;
    private static float idealZoomAmount;
    private static float zoomAmount;

    protected readonly Camera camera = camera;
    protected readonly SceneObject cachedTransform = camera.Object;
    private readonly float defaultOrthoSize = camera.OrthographicSize;

    /// <summary>The edges of the field against which the camera presses.</summary>
    [Flags]
    public enum TouchMoveArea
    {
        None = 0,
        Top = 1,
        Bottom = 2,
        Left = 4,
        Right = 8,
        Any = 15,
    }

    /// <summary>Half the height of the view.</summary>
    public float Size => camera.OrthographicSize;

    public Vector2 ViewSize => CameraUtil.ViewSize(camera);

    public float MaxSize => defaultOrthoSize - minZoomAmount;

    public float MinSize => defaultOrthoSize - maxZoomAmount;

    /// <summary>The zoom that the camera is on its way to; more is nearer.</summary>
    public static float IdealZoomAmount
    {
        get => idealZoomAmount;
        set => idealZoomAmount = Math.Clamp(value, minZoomAmount, maxZoomAmount);
    }

    public float ZoomAmount
    {
        get => zoomAmount;
        set
        {
            zoomAmount = Math.Clamp(value, minZoomAmount, maxZoomAmount);
            camera.OrthographicSize = MathF.Max(defaultOrthoSize - zoomAmount, smallestSize);
        }
    }

    /// <summary>Another way takes over.</summary>
    public virtual void Leave()
    {
    }

    public virtual void OnFingerDown(FingerEvent e)
    {
    }

    public virtual void OnFingerUp(FingerEvent e)
    {
    }

    public virtual void OnFingerDrag(DragGesture gesture)
    {
        inDrag = gesture.Phase switch
        {
            GesturePhase.Started => true,
            GesturePhase.Ended => false,
            _ => inDrag,
        };
        dragGesture = inDrag ? gesture : null;
    }

    public virtual void OnFingerPinch(PinchGesture gesture)
    {
    }

    /// <summary>Once a frame, after everything on the field has moved.</summary>
    public void Update()
    {
        var ideal = UpdateIdealPosition();
        touchMoveArea = CheckTouchMoveArea(ideal);
        var place = ConstrainToMoveArea(ideal);
        ApplyPosition(place);
        if (touchMoveArea != TouchMoveArea.None && Vector3.Distance(cachedTransform.Position, place) > nearPlace)
        {
            touchMoveArea = TouchMoveArea.None;
        }

        UpdateZoom();
    }

    /// <summary>Whether the camera has come to one of these edges and is drawn beyond.</summary>
    public bool IsTouchingMoveArea(TouchMoveArea direction) => (touchMoveArea & direction) != 0;

    /// <summary>Whether the whole view lies inside the field there.</summary>
    public bool ContainsMoveArea(Vector3 pos) => CheckTouchMoveArea(pos) == TouchMoveArea.None;

    internal static void ClearDrag()
    {
        inDrag = false;
        dragGesture = null;
    }

    protected static bool IsDifferentFromDragFinger(Finger finger) =>
        dragGesture is { Fingers: { Count: > 0 } fingers } && fingers[0].Index != finger.Index;

    /// <summary>Pixels of a pinch as centimetres on the display, turned into zoom.</summary>
    protected static float ZoomOf(PinchGesture gesture) => gesture.Delta / FingerTable.PixelsPerCentimeter * zoomSpeed;

    /// <summary>The place that the camera should have.</summary>
    protected abstract Vector3 UpdateIdealPosition();

    protected virtual Vector3 ConstrainToMoveArea(Vector3 idealPos) => CameraUtil.AdjustInBounds(idealPos, ViewSize, FarmRoot.Instance.MoveBounds);

    protected virtual TouchMoveArea CheckTouchMoveArea(Vector3 pos) => CheckTouchArea(pos, FarmRoot.Instance.MoveBounds);

    protected virtual void ApplyPosition(Vector3 idealPos) => cachedTransform.Position = idealPos;

    protected virtual void UpdateZoom()
    {
    }

    protected TouchMoveArea CheckTouchArea(Vector3 pos, Bounds bounds)
    {
        var view = new Vector3(ViewSize, 0);
        var (low, high) = (bounds.Min + view, bounds.Max - view);
        return (pos.X < low.X ? TouchMoveArea.Left : 0) | (pos.X > high.X ? TouchMoveArea.Right : 0)
            | (pos.Y < low.Y ? TouchMoveArea.Bottom : 0) | (pos.Y > high.Y ? TouchMoveArea.Top : 0);
    }

    /// <summary>Glides towards the place, never faster than the eye can follow.</summary>
    protected void ApplyPositionSmooth(Vector3 idealPos)
    {
        // Where it stands already, rounding would let it tremble.
        var here = cachedTransform.Position;
        if (FrameClock.Delta <= 0 || here == idealPos)
        {
            return;
        }

        var next = Vector3.Lerp(here, idealPos, Share(moveSmoothSpeed));
        var speed = FlatDistance(next, here) / FrameClock.Delta;
        cachedTransform.Position = speed > moveVelocityLimit ? Vector3.Lerp(here, next, moveVelocityLimit / speed) : next;
    }

    protected void ZoomSmooth() => ZoomAmount = float.Lerp(ZoomAmount, IdealZoomAmount, Share(zoomSmoothSpeed));

    /// <summary>How much of a way is covered in this frame at a speed that shrinks with what is left.</summary>
    protected static float Share(float speed) => Math.Clamp(FrameClock.Delta * speed, 0, 1);

    protected static float FlatDistance(Vector3 a, Vector3 b) => Vector2.Distance(new Vector2(a.X, a.Y), new Vector2(b.X, b.Y));
}
