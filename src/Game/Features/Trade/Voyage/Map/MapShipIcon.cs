using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>A ship on its route. It is painted from the front and from behind, and mirrored for the other two headings.</summary>
public class MapShipIcon : WorldMapObject
{
    private const int depthAUnit = -10;

    /// <summary>Seconds in which it catches up with where it is already.</summary>
    private const float catchUpSeconds = 1.5f;

    /// <summary>Too little to be seen. Sailed in steps, it would be lost in rounding, and the ship would never arrive.</summary>
    private const float least = 2e-5f;

    [Authored("Something has happened to it.")]
    private Widget warningIcon = null!;

    [Authored("Holds that sign, beside the masthead.")]
    private SceneObject warning = null!;

    private TradeShipBehaviour shipBehaviour = null!;
    private OceanRouteCurve routeCurve = null!;
    private AnimationState state;
    private bool isFront = true;
    private int? warningIconDepthOffset;

    /// <summary>How much of the route it is seen to have sailed, and how much it has really. It sails on from the one to the other.</summary>
    private float seen = 1, due = 1;
    private float speed;

    public enum AnimationState
    {
        Idle = 0,
        Move = 1,
        Stop = 2,
    }

    public Action? OnClick { get; set; }

    /// <summary>It is still sailing to where it is already.</summary>
    public bool IsBehind => seen < due;

    public Button Button => GetComponentInChildren<Button>(includeInactive: true)!;

    /// <summary>Builds the look from its template, in place of the one it had.</summary>
    public TradeShipBehaviour Initialize(OceanRouteCurve curve, Prefab look)
    {
        shipBehaviour.Alive()?.Object.Destroy();
        if (routeCurve?.Route != curve.Route)
        {
            seen = due = 1;
        }

        routeCurve = curve;
        shipBehaviour = look.InstantiateTo<TradeShipBehaviour>(Object);
        shipBehaviour.InitializeUI(true);
        shipBehaviour.AdjustPivotCenterToOrigin();
        warning.LocalPosition = new Vector3(shipBehaviour.BesideMasthead, 0);
        warningIconDepthOffset ??= warningIcon.Depth;
        SetDirection(new Vector2(1, -1));
        Show(seen);
        return shipBehaviour;
    }

    public void Apply(float progress)
    {
        seen = due = progress;
        Show(progress);
    }

    /// <summary>Sails there. On a new route it is there at once, since it never sails backwards.</summary>
    public void SailTo(float progress)
    {
        if (progress - seen < least)
        {
            Apply(progress);
        }
        else if (progress != due)
        {
            due = progress;
            speed = (due - seen) / catchUpSeconds;
        }
    }

    /// <summary>Faces another ship on the same route.</summary>
    public void Apply(float progress, float targetProgress)
    {
        SetPosition(progress);
        SetDirection(routeCurve.Evalute(targetProgress) - Position);
    }

    public void SetToMoveAnimation() => SetState(AnimationState.Move);

    public void SetToIdleAnimation() => SetState(AnimationState.Idle);

    public void SetToStopAnimation() => SetState(AnimationState.Stop);

    public void SetActiveWarningIcon(bool isActive) => warningIcon.SetActive(isActive);

    public void OnClicked() => OnClick?.Invoke();

    protected override void OnEnabled() => ApplyAnimationState();

    protected override void OnUpdate()
    {
        if (IsBehind)
        {
            seen = Math.Min(seen + (speed * FrameClock.Delta), due);
            Show(seen);
            ApplyAnimationState();
        }
    }

    private void Show(float progress)
    {
        SetPosition(progress);
        SetDirection(routeCurve.Gradient(progress));
    }

    /// <summary>Ships lower on the chart pass before those higher up.</summary>
    private void SetPosition(float progress)
    {
        Position = routeCurve.Evalute(progress);
        shipBehaviour.UIDepth = depthAUnit * (int)Position.Y;
        warningIcon.Depth = shipBehaviour.UIDepth + warningIconDepthOffset!.Value;
    }

    private void SetDirection(Vector2 heading)
    {
        if (heading.X == 0 || heading.Y == 0)
        {
            return;
        }

        isFront = heading.Y < 0;
        var scale = shipBehaviour.Object.LocalScale;
        shipBehaviour.Object.LocalScale = scale with { X = Math.Abs(scale.X) * (heading.X > 0 == isFront ? -1 : 1) };
        ApplyAnimationState();
    }

    private void SetState(AnimationState next)
    {
        state = next;
        ApplyAnimationState();
    }

    private void ApplyAnimationState()
    {
        if (!Object.IsActive || !shipBehaviour.IsAlive())
        {
            return;
        }

        shipBehaviour.SwitchAnimator(isFront);
        switch (IsBehind ? AnimationState.Move : state)
        {
            case AnimationState.Move:
                shipBehaviour.PlayMoveAnimation();
                break;
            case AnimationState.Stop:
                shipBehaviour.PlayStopAnimation();
                break;
            default:
                shipBehaviour.PlayIdleAnimation(isFront);
                break;
        }
    }
}
