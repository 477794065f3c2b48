using System.Collections;
using System.Numerics;
using Marrowby.Engine;
using R3;

namespace Marrowby;

/// <summary>
/// A figure on the field that only does what a scene tells: stands at a point, walks or runs to one, and moves in ways of its own.
/// </summary>
public class NpcAvatarControl : FieldAvatarBase
{
    public const float WalkUniformLinearSpeed = 90;
    public const float RunUniformLinearSpeed = 180;

    private AvatarAnimationControl animControl = null!;

    /// <summary>Called for a tap, told whether the town is the player's own.</summary>
    public Action<bool, NpcAvatarControl>? extraTapTrigger;

    /// <summary>The scene's last request.</summary>
    public AnimationRequest AnimRequest { get; private set; } = AnimationRequest.Idle();

    public DummyAvatarModel? NpcModel => ModelData as DummyAvatarModel;

    public virtual void Initialize(DummyAvatarModel model, AvatarAnimation animations)
    {
        Initialize(model);
        animControl.ChangeAnimatorController(animations);
    }

    /// <summary>Stands at a point at once.</summary>
    public void PutToTarget(Vector3 target)
    {
        Position = new Vector2(target.X, target.Y);
        ChangeAnimation(AnimationRequest.Npc.Idle(1, 0));
    }

    /// <summary>One walk at a time.</summary>
    public void WalkToTarget(Vector3 target, Action? onArrived = null) => StartRoutine(MoveToTargetRoutine(target, WalkUniformLinearSpeed, onArrived));

    public void RunToTarget(Vector3 target, Action? onArrived = null) => StartRoutine(MoveToTargetRoutine(target, RunUniformLinearSpeed, onArrived));

    /// <summary>Begins a movement at once. The subscriber hears when it was shown to its end.</summary>
    public virtual Observable<Unit> ChangeAnimation(AnimationRequest request)
    {
        AnimRequest = request;
        animControl.Play(request);
        return Observable.EveryUpdate().Skip(1).TakeWhile(_ => this.IsAlive()).Where(_ => animControl.CountOfPlayLoop > 0).Take(1);
    }

    public void ValidateTap() => SetColliderActive(true);

    public void InvalidateTap() => SetColliderActive(false);

    public override void OnTap(bool isHome) => extraTapTrigger?.Invoke(isHome, this);

    protected override void OnCreated()
    {
        base.OnCreated();
        animControl = Object.NeedComponent<AvatarAnimationControl>();
    }

    private IEnumerator MoveToTargetRoutine(Vector3 target, float speed, Action? onArrived)
    {
        var mover = new Move2DUniformLinear(Object, speed, Move2DBase.Mode.World);
        mover.SetTarget(new Vector2(target.X, target.Y));
        ChangeAnimation(AnimationRequest.Npc.Walk(WalkTempo * speed / WalkUniformLinearSpeed, 0));
        while (!mover.IsArrivedTarget)
        {
            mover.Update();
            SetDirection(mover.Velocity.Y <= 0, mover.Velocity.X <= 0);
            yield return null;
        }

        ChangeAnimation(AnimationRequest.Npc.Idle(1, 0));
        onArrived?.Invoke();
    }
}
