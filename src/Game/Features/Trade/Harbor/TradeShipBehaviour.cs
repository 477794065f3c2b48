using System.Collections;
using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>The look of a ship: from before or behind, whole or worn, rocking on the waves, and sailing out of the harbour and into it.</summary>
public class TradeShipBehaviour : Component
{
    private const string AnimatorParamBoolPose = "move";
    private const string AnimatorParamBoolStop = "stop";
    private const string AnimatorStateDeparture = "Departure";
    private const string AnimatorStateComeBack = "ComeBack";
    private const string AnimatorStateIdle = "Idle";
    private const float turnSeconds = 0.5f;

    /// <summary>How wide it is seen at the middle of its turn.</summary>
    private const float narrow = 0.3f;

    [Authored("The middle of what is seen.")]
    private SceneObject pivotCenter = null!;

    [Authored]
    private MapShipDrawer drawer = null!;

    [Authored("Its looks when it is whole, from before and behind.")]
    private List<SceneObject> normal = [];

    [Authored("The same when it is worn.", Optional = true)]
    private List<SceneObject> broken = [];

    [Authored("The same when it is a wreck.", Optional = true)]
    private List<SceneObject> veryBroken = [];

    [Authored("Rocks it, as seen from before.")]
    private Animator frontAnimator = null!;

    [Authored("Rocks it, as seen from behind.")]
    private Animator backAnimator = null!;

    [Authored("Sails it out and in; asleep otherwise.")]
    private Animator rootAnimator = null!;

    [Authored("How far around its middle it can be touched.")]
    private float colliderRadius = 0.5f;

    private Routine? turning;
    private TradeShipModel? bound;
    private int shownDurability;

    public SceneObject PivotCenter => pivotCenter;

    public float ColliderRadius => colliderRadius;

    public bool IsComingBack { get; private set; }

    /// <summary>A place at the upper right of what is seen, from where the ship itself lies. Small ships have it lower.</summary>
    public Vector2 BesideMasthead
    {
        get
        {
            var (look, scale) = (normal[0].GetComponent<SpriteRenderer>()!.Sprite?.Bounds ?? default, Object.LocalScale.Y);
            return scale * new Vector2(look.Width * 0.3f, look.Top + frontAnimator.Object.LocalPosition.Y);
        }
    }

    public int UIDepth
    {
        get => drawer.UIDepth;
        set => drawer.UIDepth = value;
    }

    public void InitializeField() => Initialize(false, false);

    public void InitializeUI(bool isWorldMap) => Initialize(true, isWorldMap);

    public void SwitchAnimator(bool isFront)
    {
        frontAnimator.Object.SetActive(isFront);
        backAnimator.Object.SetActive(!isFront);
    }

    public void SwitchNormal() => Switch(normal);

    public void SwitchBroken() => Switch(broken);

    public void SwitchVeryBroken() => Switch(veryBroken);

    public void UpdateIcon(TradeShipModel ship)
    {
        shownDurability = ship.CurrentDurability;
        Switch(((float)shownDurability / ship.MaxDurability) switch { < 0.4f => veryBroken, < 0.8f => broken, _ => normal });
    }

    /// <summary>From now on it looks as worn as the ship is.</summary>
    public void BindModel(TradeShipModel ship) => UpdateIcon(bound = ship);

    public void UnbindModel() => bound = null;

    /// <summary>Its middle comes to lie on its place, instead of its waterline.</summary>
    public void AdjustPivotCenterToOrigin()
    {
        frontAnimator.Object.LocalPosition = backAnimator.Object.LocalPosition -= pivotCenter.LocalPosition;
        pivotCenter.LocalPosition = Vector3.Zero;
    }

    /// <param name="isFront">A ship at rest turns to the front, but on the chart it keeps its heading.</param>
    public void PlayIdleAnimation(bool isFront = true)
    {
        SwitchAnimator(isFront);
        Pose(AnimatorParamBoolPose, false);
    }

    public void PlayMoveAnimation() => Pose(AnimatorParamBoolPose, true);

    public void PlayStopAnimation() => Pose(AnimatorParamBoolStop, true);

    public void PlayDepartureAnimation(bool immediate) => ExecuteRootAnimation(true, immediate, null);

    /// <param name="onExit">It lies at the quay.</param>
    public void PlayComeBackAnimation(bool immediate, Action? onExit) => ExecuteRootAnimation(false, immediate, onExit);

    protected override void OnUpdate()
    {
        if (bound is not null && bound.CurrentDurability != shownDurability)
        {
            UpdateIcon(bound);
        }
    }

    private void Initialize(bool onScreen, bool isWorldMap)
    {
        drawer.Initialize(onScreen, isWorldMap);
        SwitchNormal();
        SwitchAnimator(true);
    }

    /// <summary>Ships of others have only one look.</summary>
    private void Switch(List<SceneObject> looks)
    {
        looks = looks.Count > 0 ? looks : normal;
        foreach (var look in normal.Concat(broken).Concat(veryBroken))
        {
            look.SetActive(looks.Contains(look));
        }
    }

    private void Pose(string flag, bool value)
    {
        frontAnimator.SetBool(flag, value);
        backAnimator.SetBool(flag, value);
    }

    private void ExecuteRootAnimation(bool departure, bool immediate, Action? onExit)
    {
        if (!Object.IsActive)
        {
            return;
        }

        void Rest()
        {
            if (IsComingBack)
            {
                turning = StartRoutine(TurnAbout());
            }
            else
            {
                PlayIdleAnimation();
            }

            IsComingBack = false;
            onExit?.Invoke();
        }

        turning?.Stop();
        (frontAnimator.Object.LocalScale, backAnimator.Object.LocalScale) = (Vector3.One, Vector3.One);
        IsComingBack = !departure && !immediate;
        rootAnimator.Enabled = true;
        rootAnimator.Play(departure ? AnimatorStateDeparture : immediate ? AnimatorStateIdle : AnimatorStateComeBack, 0, immediate ? 1 : 0);
        rootAnimator.Evaluate(0);
        rootAnimator.GetBehaviour<TradeShipRootIdle>()!.onEnter = IsComingBack ? (_, _, _) => Rest() : null;
        if (immediate)
        {
            Rest();
        }
        else
        {
            SwitchAnimator(isFront: departure);
            PlayMoveAnimation();
        }
    }

    /// <summary>It came with its bow to the quay, and lies there ready to sail.</summary>
    private IEnumerator TurnAbout()
    {
        yield return Swing(backAnimator.Object, 1, narrow);
        PlayIdleAnimation();
        yield return Swing(frontAnimator.Object, narrow, 1);
    }

    private static IEnumerator Swing(SceneObject look, float from, float to)
    {
        for (var passed = 0f; passed < turnSeconds / 2; passed += FrameClock.Delta)
        {
            look.LocalScale = new Vector3(float.Lerp(from, to, passed / (turnSeconds / 2)), 1, 1);
            yield return null;
        }

        look.LocalScale = Vector3.One;
    }
}

/// <summary>A ship that has sailed stays where its departure has ended.</summary>
public class TradeShipRootDeparture : StateBehaviour
{
    protected override void OnStateUpdate(Animator animator, AnimatorStateInfo state, int layer) => animator.Enabled = state.NormalizedTime < 1;
}

/// <summary>A ship has come to rest at the quay.</summary>
public class TradeShipRootIdle : StateBehaviour
{
    public Action<Animator, AnimatorStateInfo, int>? onEnter;

    protected override void OnStateEnter(Animator animator, AnimatorStateInfo state, int layer)
    {
        animator.Enabled = false;
        onEnter?.Invoke(animator, state, layer);
    }
}
