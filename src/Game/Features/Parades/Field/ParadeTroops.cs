/*
 * Marches a noble and two lines of followers along the road by moving their common root.
 * Initialize makes the figures and has to come first; then MoveToFirstCheckPoint walks them to the
 * waiting line, or PutToFirstCheckPoint sets them there at once, and MoveToSecondCheckPoint leads
 * them away. Both marches are routines that step a mover each frame, fade each figure by its own
 * place on the way, and report through callbacks. Head and tail of the troops are found from the
 * root's position with frontOffset and backOffset.
 */
using System.Collections;
using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>A noble with the train on the road. They come to the first line, wait there, and leave across the second.</summary>
public class ParadeTroops : FieldObject
{
    private const float walkSpeed = 90;
    private const float hurrySpeed = 135;

    /// <summary>The stretch at both ends of their way on which they appear and vanish.</summary>
    private const float fadeDistance = 60;

    [Authored]
    private ParadeTroopsControlGenerator boss = null!;

    [Authored]
    private ParadeTroopsLine mobsLeft = null!;

    [Authored]
    private ParadeTroopsLine mobsRight = null!;

    [Authored("How far ahead of their place they begin.")]
    private float frontOffset;

    [Authored("How far the last of them is behind the middle; negative.")]
    private float backOffset;

    [Authored("Units a second while they come.")]
    private float speedToFirstPoint = walkSpeed;

    [Authored("Units a second while they are cheered.")]
    private float speedToSecondPoint = walkSpeed;

    private bool playSound;

    public override string RootName => FarmRoot.paradesRootName;

    /// <summary>The boss first.</summary>
    public List<ParadeTroopsControlGenerator> Members => field ??= [boss, .. Mobs];

    /// <summary>
    /// Collected anew on each call, the left line before the right, whereas Members keeps the list
    /// it built first.
    /// </summary>
    public List<ParadeTroopsControlGenerator> Mobs => [.. mobsLeft.Members, .. mobsRight.Members];

    /// <summary>
    /// Turns true in March, and false when Come has reached the first line.
    /// </summary>
    public bool IsMoving { get; private set; }

    public Vector2 Position
    {
        get => Object.Position.AsVector2();
        set => Object.Position = new Vector3(value, Object.Position.Z);
    }

    /// <summary>
    /// With Position at 100 along the way, a frontOffset of 80 puts the head at 180, and a
    /// backOffset of -50 puts the tail at 50.
    /// </summary>
    public Vector2 FrontPoint => Position + Ahead * frontOffset;

    public Vector2 BackPoint => Position + Ahead * backOffset;

    /// <summary>Their place when the last of them is at the end of the way.</summary>
    public Vector2 MoveTarget => Guide.TroopsEndPos - Ahead * backOffset;

    private static FarmParadeGuide Guide => FarmRoot.ParadeGuide;

    /// <summary>
    /// Offsets and fading are true distances only while this direction has length one.
    /// </summary>
    private static Vector2 Ahead => Guide.MembersDirection;

    public static bool IsArrivedFirstCheckPoint(Vector2 point) => IsBeyond(point, Guide.FirstCheckStart, Guide.FirstCheckEnd);

    public static bool IsArrivedSecondCheckPoint(Vector2 point) => IsBeyond(point, Guide.SecondCheckStart, Guide.SecondCheckEnd);

    /// <summary>Makes the figures. A tap on a follower means the boss.</summary>
    public void Initialize(bool noBoss)
    {
        // Without a boss the slot stays in Members but holds no figure, which is why the code
        // below allows for a missing control.
        var leader = noBoss ? null : boss.Generate();
        foreach (var mob in Mobs)
        {
            mob.Generate().extraTapTrigger = leader is null ? null : (isHome, _) => leader.OnTap(isHome);
        }

        Fade();
    }

    public ParadeAvatarControl? GetBossControl() => boss.GetControl();

    public T? GetBossControl<T>()
        where T : ParadeAvatarControl => boss.GetControl<T>();

    public ParadeCar? GetBossCar() => boss.GetCar();

    /// <summary>The boss stays on the field when the others go.</summary>
    public void DetachBoss()
    {
        // The slot forgets the figure and the figure leaves this object's children; without both
        // steps it would be destroyed along with the troops. A boss must have been generated.
        // Afterwards GetBossControl gives null, so fetch the figure before this call.
        boss.Detach()!.Object.SetParent(Object.Parent);
        foreach (var mob in Mobs)
        {
            // These triggers still point to the boss, who no longer belongs to the troops.
            mob.GetControl()?.extraTapTrigger = null;
        }
    }

    public void ChangeBossAnimation(AnimationRequest request) => GetBossControl()?.ChangeAnimation(request);

    public void PutToFirstCheckPoint()
    {
        // FrontPoint solved for Position: with RestorePoint at 300 and a frontOffset of 80 the
        // root goes to 220, so that the head stands at 300.
        Position = Guide.RestorePoint - Ahead * frontOffset;
        Fade();
        PlayStopAnimations();
    }

    public void MoveToFirstCheckPoint(Action? onArrived) => StartRoutine(Come(onArrived));

    public void MoveToSecondCheckPoint(Action? onPassedFrontPoint, Action? onPassedBackPoint, Action? onOutOfScreen, bool cheering) =>
        StartRoutine(Leave(onPassedFrontPoint, onPassedBackPoint, onOutOfScreen, cheering));

    protected override void OnDestroyed()
    {
        // Troops destroyed on their way in don't get to the end of Come, so the loop has to be
        // ended here.
        if (playSound)
        {
            StopEnterSound();
        }

        base.OnDestroyed();
    }

    /// <summary>
    /// The sign of the cross product tells the side of the endless line through start and end; a
    /// point on the line counts as beyond. From (0, 0) to (0, 10), the point (5, 0) gives 50 and
    /// isn't beyond, while (-5, 0) gives -50 and is. Swapping the ends swaps the sides.
    /// </summary>
    private static bool IsBeyond(Vector2 point, Vector2 start, Vector2 end) => (point.X - start.X) * (end.Y - start.Y) - (point.Y - start.Y) * (end.X - start.X) <= 0;

    /// <summary>Followers aren't in step.</summary>
    private AnimationRequest InStep(ParadeTroopsControlGenerator slot, AnimationRequest request) => slot == boss ? request : request with { startNormalizedTime = Dice.Value };

    private IEnumerator Come(Action? onArrived)
    {
        var mover = March(speedToFirstPoint, AnimationRequest.Parade.MoveIdle);
        PlayEnterSound();
        // The mover aims at the far end of the way; the march ends here only because it is no
        // longer stepped. Troops already past the line stop without a step.
        while (!IsArrivedFirstCheckPoint(FrontPoint))
        {
            Step(mover);
            yield return null;
        }

        PlayStopAnimations();
        StopEnterSound();
        // Cleared before the callback, which may already start the next march.
        IsMoving = false;
        onArrived?.Invoke();
    }

    private IEnumerator Leave(Action? onPassedFrontPoint, Action? onPassedBackPoint, Action? onOutOfScreen, bool cheering)
    {
        var mover = cheering ? March(speedToSecondPoint, AnimationRequest.Parade.MoveHappy) : March(hurrySpeed, AnimationRequest.Parade.MoveIdle);
        while (!mover.IsArrivedTarget)
        {
            Step(mover);
            // Checked after the step, so a line crossed in the very last step is still reported
            // before onOutOfScreen.
            ReportOnce(ref onPassedFrontPoint, FrontPoint);
            ReportOnce(ref onPassedBackPoint, BackPoint);
            yield return null;
        }

        PlayStopAnimations();
        onOutOfScreen?.Invoke();
    }

    private static void ReportOnce(ref Action? onPassed, Vector2 point)
    {
        if (onPassed is { } report && IsArrivedSecondCheckPoint(point))
        {
            // Emptied before the call, as the point stays beyond the line in the frames that
            // follow.
            onPassed = null;
            report();
        }
    }

    private Move2DUniformLinear March(float speed, Func<int, float, float, AnimationRequest> gait)
    {
        var mover = new Move2DUniformLinear(Object, speed, Move2DBase.Mode.World);
        // Lies past the end of the way by the length of the tail: with the end at 1000 and a
        // backOffset of -50 the root goes to 1050.
        mover.SetTarget(MoveTarget);
        foreach (var slot in Members)
        {
            // The pace handed to the gait follows the speed only up to walkSpeed: 45 gives 0.5,
            // while 135 would give 1.5 and is held at 1.
            PlayMoveAnimation(slot, InStep(slot, gait(0, Math.Min(speed / walkSpeed, 1), 0)));
        }

        IsMoving = true;
        return mover;
    }

    private void Step(Move2DUniformLinear mover)
    {
        mover.Update();
        Fade();
    }

    /// <summary>Those at either end of the way are just appearing or vanishing.</summary>
    private void Fade()
    {
        foreach (var slot in Members)
        {
            var place = slot.Object.Position.AsVector2();
            // The distance to the nearer end counts: 30 units from it give an opacity of 0.5, 60
            // or more give 1, and a place outside the way is negative and gives 0.
            var way = Math.Min(Vector2.Dot(place - Guide.TroopsStartPos, Ahead), Vector2.Dot(Guide.TroopsEndPos - place, Ahead));
            var alpha = Math.Clamp(way / fadeDistance, 0, 1);
            slot.GetControl()?.Alpha = alpha;
            slot.GetCar()?.Alpha = alpha;
        }
    }

    private void PlayStopAnimations()
    {
        foreach (var slot in Members)
        {
            PlayStopAnimation(slot, InStep(slot, AnimationRequest.Parade.Idle(0, 1, 0)));
        }

        // Has to follow the idle request above, as the routine ends as soon as the figure's
        // request isn't idle.
        GetBossControl()?.AttachRandomIdleChange();
    }

    /// <summary>Lets a figure stand, and be tapped. A rider keeps the face of the present mood.</summary>
    private static void PlayStopAnimation(ParadeTroopsControlGenerator slot, AnimationRequest request)
    {
        if (slot.GetCar() is { } car)
        {
            car.PlayAnimationStop();
            car.ValidateTap();
        }
        else if (slot.GetControl() is { } control)
        {
            control.ChangeAnimation(request);
            control.ValidateTap();
        }
    }

    private static void PlayMoveAnimation(ParadeTroopsControlGenerator slot, AnimationRequest request)
    {
        // The car goes first, as it also switches the rider's taps; a slot with neither car nor
        // figure is passed over.
        if (slot.GetCar() is { } car)
        {
            car.PlayAnimationMove();
            car.InvalidateTap();
        }
        else if (slot.GetControl() is { } control)
        {
            control.ChangeAnimation(request);
            control.InvalidateTap();
        }
    }

    private void PlayEnterSound()
    {
        playSound = true;
        // A car brings its own sound, and one without a sound name rolls in silently; the common
        // sound is only for a boss on foot or none.
        if (GetBossCar() is { } car)
        {
            car.PlayMoveSe();
        }
        else
        {
            SoundManager.Instance.PlaySoundLoop("se_troops_enter");
        }
    }

    private void StopEnterSound()
    {
        playSound = false;
        if (GetBossCar() is { } car)
        {
            car.StopMoveSe();
        }
        else if (SoundManager.Exist)
        {
            SoundManager.Instance.Stop(loopOnly: true);
        }
    }
}
