using System.Numerics;

namespace Marrowby;

public partial class AvatarControl
{
    /// <summary>People never vanish altogether: their size tells where they look.</summary>
    private const float minDoorScale = 0.01f;

    /// <summary>A shorter way through a door shows nothing.</summary>
    private const float shortestDoorWay = 0.5f;

    /// <summary>The size changes, and the direction stays.</summary>
    private void SetDoorScale(float size) =>
        Scale = new Vector2(MathF.CopySign(size, Object.LocalScale.X), MathF.CopySign(size, Object.LocalScale.Y));

    /// <summary>Gets smaller and fades on the last steps into a door, and stays so inside.</summary>
    private abstract class ActionStateEnterBase(AvatarControl avatar)
        : ActionStateBase(avatar, AnimationRequest.walkTag, isMoveAction: true, ActionStatus.Invalid, ActionGroup.EnterFacility)
    {
        /// <summary>The share of the way at the end of which the avatar can't be seen any more.</summary>
        private const float vanishRate = 0.5f;

        private float startScale;

        public override void ChangeAction() => startScale = MathF.Abs(avatar.Object.LocalScale.X);

        public override void StateUpdate()
        {
            if (avatar.ComState is not ComStateEnterBase { IsOnInnermostSegment: true, CurrentPathDistance: >= shortestDoorWay and var way })
            {
                avatar.SetDoorScale(startScale);
                return;
            }

            var left = Vector2.Distance(avatar.Position, avatar.MoveState.Target);
            avatar.SetDoorScale(startScale * MathF.Max(Math.Clamp(left / way, 0, 1), minDoorScale));
            avatar.Alpha = Math.Clamp((left - way * vanishRate) / (way - way * vanishRate), 0, 1);
        }
    }

    /// <summary>Grows out of a door on the first steps.</summary>
    private abstract class ActionStateLeaveBase(AvatarControl avatar)
        : ActionStateBase(avatar, AnimationRequest.walkTag, isMoveAction: true, ActionStatus.Invalid, ActionGroup.LeaveFacility)
    {
        public override void ChangeAction()
        {
            avatar.SetDoorScale(minDoorScale);
            avatar.Alpha = 1;
        }

        public override void StateUpdate()
        {
            if (avatar.ComState is not ComStateLeaveBase { CurrentPathIndex: 1, CurrentPathDistance: >= shortestDoorWay and var way })
            {
                avatar.SetDoorScale(1);
                return;
            }

            var left = Vector2.Distance(avatar.Position, avatar.MoveState.Target);
            avatar.SetDoorScale(MathF.Max(Math.Clamp(1 - left / way, 0, 1), minDoorScale));
        }

        public override void LeaveAction() => avatar.SetDoorScale(1);
    }

    private sealed class ActionStateEnterFacility(AvatarControl avatar) : ActionStateEnterBase(avatar);

    private sealed class ActionStateLeaveFacility(AvatarControl avatar) : ActionStateLeaveBase(avatar);

    /// <summary>Stands out of sight, as in the house before coming out.</summary>
    private sealed class ActionStateInvisible(AvatarControl avatar) : ActionStateBase(avatar, AnimationRequest.idleTag, isMoveAction: false, ActionStatus.Invalid)
    {
        public override void ChangeAction() => avatar.Alpha = 0;

        public override void LeaveAction() => avatar.Alpha = 1;
    }
}
