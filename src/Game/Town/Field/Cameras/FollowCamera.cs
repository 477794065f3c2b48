using System.Collections;
using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>Glides to something, zooms on the way, and goes with it from then on.</summary>
public sealed class FollowCamera(Camera camera) : CameraBase(camera)
{
    /// <summary>The longest way, in seconds; a target that walks away may keep the camera from ever arriving where it was.</summary>
    private const float longestWay = 5;

    /// <summary>With this share of the way left it has arrived.</summary>
    private const float nearShare = 0.07f;

    /// <summary>Of longer ways no more may be left than of this one, or what the camera was sent to would stand at the side.</summary>
    private const float longestMeasure = 1000;

    private SceneObject? target;
    private Vector3 offset;
    private Vector3 focusStartPos;
    private float focusStartZoom;
    private Vector3 idealPos;
    private bool isAiming;
    private int focusCount;

    /// <summary>It is still on its way.</summary>
    public bool IsAiming => isAiming;

    public void Enter(Target target, Action? callback) => Enter(target, IdealZoomAmount, callback);

    public void Enter(Target target, float idealZoom, Action? callback) => FocusTo(target.transform, target.offset, idealZoom, callback);

    private void FocusTo(SceneObject target, Vector3 offset, float idealZoom, Action? callback)
    {
        (this.target, this.offset) = (target, offset);
        focusStartPos = cachedTransform.Position;
        focusStartZoom = ZoomAmount;
        IdealZoomAmount = idealZoom;
        IngameCamera.Instance.StartRoutine(WaitForArrival(callback));
    }

    protected override Vector3 UpdateIdealPosition() => target.IsAlive() ? target.Position + offset : cachedTransform.Position;

    protected override void ApplyPosition(Vector3 idealPos)
    {
        this.idealPos = idealPos;
        ApplyPositionSmooth(idealPos);
    }

    protected override void UpdateZoom()
    {
        if (!isAiming)
        {
            return;
        }

        var way = Vector3.Distance(idealPos, focusStartPos);
        if (way > 0.1f)
        {
            var done = Vector3.Distance(cachedTransform.Position, focusStartPos) / way;
            ZoomAmount = float.Lerp(focusStartZoom, IdealZoomAmount, Math.Clamp(done, 0, 1));
        }
        else
        {
            ZoomSmooth();
        }
    }

    private IEnumerator WaitForArrival(Action? callback)
    {
        var goal = NearestReachable(UpdateIdealPosition());
        var whole = Math.Min(FlatDistance(cachedTransform.Position, goal), longestMeasure);
        isAiming = true;
        var number = ++focusCount;
        for (var left = longestWay; ;)
        {
            left -= FrameClock.Delta;
            var distance = FlatDistance(cachedTransform.Position, goal);
            if (left < 0 || distance < epsilon || distance / whole < nearShare)
            {
                break;
            }

            yield return null;
        }

        // Another target may have been given in between; who waits for this one is told all the same.
        isAiming = isAiming && number != focusCount;
        callback?.Invoke();
    }

    /// <summary>What the camera follows: an object, or a point beside it.</summary>
    public sealed class Target(SceneObject transform, Vector3 offset = default)
    {
        public readonly SceneObject transform = transform;
        public readonly Vector3 offset = offset;

        public static implicit operator Target(SceneObject transform) => new(transform);
    }
}
