/*
 * Defines the body's actions that need no code of their own: each hands ActionStateBase an
 * animation tag, whether the avatar moves, the action that follows and its groups. The hooks for
 * entering, updating and leaving stay empty, so behaviour differs only through these values.
 */
namespace Marrowby;

// The actions that are nothing but a movement.
public partial class AvatarControl
{
    private sealed class ActionStateWait(AvatarControl avatar)
        : ActionStateBase(avatar, AnimationRequest.idleTag, isMoveAction: false, ActionStatus.Invalid, ActionGroup.CanTap);

    /// <summary>
    /// The walk tag also makes the base class play the movement at WalkTempo instead of 1.
    /// </summary>
    private sealed class ActionStateWalk(AvatarControl avatar)
        : ActionStateBase(avatar, AnimationRequest.walkTag, isMoveAction: true, ActionStatus.Invalid, ActionGroup.CanTap);

    /// <summary>
    /// The three ways of working differ only in their animation; code that asks for the Working
    /// group treats them alike.
    /// </summary>
    private sealed class ActionStateWorking(AvatarControl avatar)
        : ActionStateBase(avatar, AnimationRequest.workingTag, isMoveAction: false, ActionStatus.Invalid, ActionGroup.Working, ActionGroup.CanTap);

    private sealed class ActionStateWorking2(AvatarControl avatar)
        : ActionStateBase(avatar, AnimationRequest.working2Tag, isMoveAction: false, ActionStatus.Invalid, ActionGroup.Working, ActionGroup.CanTap);

    private sealed class ActionStateWorking3(AvatarControl avatar)
        : ActionStateBase(avatar, AnimationRequest.working3Tag, isMoveAction: false, ActionStatus.Invalid, ActionGroup.Working, ActionGroup.CanTap);

    /// <summary>
    /// Belongs to Unique but not to CanTap, so a group check for taps fails while it lasts.
    /// </summary>
    private sealed class ActionStateHappy(AvatarControl avatar)
        : ActionStateBase(avatar, AnimationRequest.happyTag, isMoveAction: false, ActionStatus.Invalid, ActionGroup.Unique);

    private sealed class ActionStateSleep(AvatarControl avatar)
        : ActionStateBase(avatar, AnimationRequest.sleepTag, isMoveAction: false, ActionStatus.Invalid, ActionGroup.Unique);

    /// <summary>The only one that ends by itself.</summary>
    private sealed class ActionStateTotter(AvatarControl avatar)
        : ActionStateBase(avatar, AnimationRequest.totterTag, isMoveAction: false, ActionStatus.Wait, ActionGroup.Working);

    /// <summary>
    /// Without groups, IsGroup is false whatever is asked. Invalid as the follower means that the
    /// avatar stays tired until another action is set.
    /// </summary>
    private sealed class ActionStateTired(AvatarControl avatar)
        : ActionStateBase(avatar, AnimationRequest.tiredTag, isMoveAction: false, ActionStatus.Invalid);
}
