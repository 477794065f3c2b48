namespace Marrowby;

public partial class AvatarControl
{
    /// <summary>One thing that a body does, and the movement that shows it.</summary>
    /// <param name="isMoveAction">The avatar gets on while it does so.</param>
    /// <param name="connectStatus">What follows when the movement has ended; Invalid: nothing does.</param>
    private abstract class ActionStateBase(AvatarControl avatar, string animation, bool isMoveAction, ActionStatus connectStatus, params ActionGroup[] groups)
    {
        protected readonly AvatarControl avatar = avatar;

        public bool IsMoveAction { get; } = isMoveAction;

        public AnimationRequest AnimRequest { get; } = new(animation, animation == AnimationRequest.walkTag ? WalkTempo : 1);

        public ActionStatus ConnectStatus { get; } = connectStatus;

        public bool IsGroup(ActionGroup group) => Array.IndexOf(groups, group) >= 0;

        public virtual void ChangeAction()
        {
        }

        /// <summary>The last step of the avatar's frame.</summary>
        public virtual void StateUpdate()
        {
        }

        public virtual void LeaveAction()
        {
        }
    }
}
