using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

public partial class AvatarControl
{
    /// <summary>Walks to one point after the other, and stands a while at each.</summary>
    private abstract class ComStateStroll(AvatarControl avatar) : ComStateBase(avatar)
    {
        private float timer;

        /// <summary>Seconds to stand.</summary>
        protected virtual float WaitTime => 1;

        /// <summary>Whether the avatar has to stay where it is.</summary>
        protected virtual bool IsHeld => false;

        public override void Reset() => timer = WaitTime;

        public override void ComUpdate()
        {
            if (avatar.isMoving)
            {
                if (!IsArrived)
                {
                    Com.SetInput(ComInput.Walk);
                }
                else
                {
                    OnArrived();
                }

                return;
            }

            if (IsHeld)
            {
                return;
            }

            if (timer <= 0)
            {
                Reset();
                return;
            }

            timer -= FrameClock.Delta;
            if (timer <= 0)
            {
                WalkOn();
            }
        }

        /// <summary>The avatar has come to its point. Usually it just stands there.</summary>
        protected virtual void OnArrived()
        {
        }

        protected void WalkOn()
        {
            Com.SetInput(ComInput.Walk);
            MoveTo(SelectMoveTarget());
        }

        protected abstract Vector2 SelectMoveTarget();
    }

    /// <summary>Strolls about in the part of the town that was given to the visitor.</summary>
    private class ComStateVisitedNeighbor(AvatarControl avatar) : ComStateStroll(avatar)
    {
        /// <summary>How far the visitor keeps from the border.</summary>
        private const float threshold = 30;

        /// <summary>Seconds for which the butler stands still, so that the player has time to tap.</summary>
        private const float service = 10;

        protected override float WaitTime => avatar.ModelData.IsButler ? service : base.WaitTime;

        protected override Vector2 SelectMoveTarget() => avatar.StrollArea is { } area
            ? area.At(Dice.Range(threshold, area.SizeU - threshold), Dice.Range(threshold, area.SizeV - threshold))
            : avatar.Position;
    }

    private sealed class ComStateVisitedShopper(AvatarControl avatar) : ComStateVisitedNeighbor(avatar);

    /// <summary>A new member of the family walks up to the church, bows, and goes home.</summary>
    private sealed class ComStateJoinFarm(AvatarControl avatar) : ComStatePathBase(avatar)
    {
        private const float waitSeconds = 0.5f;

        private bool isArrived;
        private float timer;

        public override void Reset()
        {
            isArrived = false;
            Begin(new Path2D(avatar.Position, Com.targetPos), skipFirst: true);
        }

        public override void ComUpdate()
        {
            if (!isArrived)
            {
                base.ComUpdate();
            }
            else if (timer > 0)
            {
                ComUpdateWait();
            }
            else
            {
                ComUpdateBow();
            }
        }

        /// <summary>An avatar that is sent to work on its way has got the movements for that already.</summary>
        public override void LeaveCom(ComStatus nextSta)
        {
            base.LeaveCom(nextSta);
            if (avatar.OverrideAnimationName == bowSet)
            {
                avatar.ResetAnimator();
            }
        }

        protected override void OnEndPoint()
        {
            avatar.SetDirection(isFront: true, isLeft: true);
            (timer, isArrived) = (waitSeconds, true);
        }

        private void ComUpdateWait()
        {
            timer -= FrameClock.Delta;
            if (timer <= 0)
            {
                Com.SetInput(ComInput.Working);
            }
        }

        private void ComUpdateBow()
        {
            if (avatar.animControl.CountOfPlayLoop > 0)
            {
                avatar.OnArrivedTarget();
                avatar.ReturnToStartPoint(null, immediate: false, 0);
            }
        }
    }
}
