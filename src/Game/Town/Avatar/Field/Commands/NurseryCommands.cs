using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

public partial class AvatarControl
{
    /// <summary>Strolls about in the nursery. A child that was praised stands and beams for longer.</summary>
    private sealed class ComStateNursery(AvatarControl avatar) : ComStateStroll(avatar)
    {
        private const float happyTime = 5;

        private readonly List<Vector2> goals = [];

        protected override float WaitTime => avatar.actStatus == ActionStatus.Happy ? happyTime : base.WaitTime;

        protected override bool IsHeld => avatar.actStatus == ActionStatus.Sleep || avatar.Object.GetComponent<INurseryChild>() is { IsOpenUI: true };

        /// <summary>A point to which no other child goes.</summary>
        protected override Vector2 SelectMoveTarget()
        {
            if (Com.targetTileObject.Alive() is not { } nursery || nursery.Object.GetComponent<FreeWalkArea>() is not { } area)
            {
                return avatar.Position;
            }

            goals.Clear();
            foreach (var other in nursery.AvatarControls)
            {
                goals.Add(other.moveControl.Target);
            }

            return nursery.Object.ToWorld(area.GetRandomTargetPos(goals, nursery.Object));
        }
    }

    /// <summary>The maid walks to the nursery, and on to her place there.</summary>
    private sealed class ComStateMaidWalk(AvatarControl avatar) : ComStatePathBase(avatar)
    {
        public override void Reset()
        {
            var path = SearchPathToComTarget();
            if (Com.targetTileObject.Alive()?.ServantPlace is { } place)
            {
                path.Add(place);
            }

            Begin(path, skipFirst: true);
        }

        protected override void OnEndPoint()
        {
            avatar.OnArrivedTarget();
            avatar.SetComStatus(ComStatus.Invalid);
        }
    }

    /// <summary>A couple that wants a child goes up to the church, the husband on one side of the door and the wife on the other.</summary>
    private sealed class ComStateGotoPraingBaby(AvatarControl avatar) : ComStatePathBase(avatar)
    {
        private static readonly Vector2 aside = new(22, 0);

        public override void Reset()
        {
            var door = Flat(FarmRoot.FixedObjects.FrontOfChurch);
            Begin(new Path2D([avatar.ModelData.IsMale ? door - aside : door + aside], false));
        }

        protected override void OnEndPoint() => avatar.SetComStatus(ComStatus.WaitPraingBaby);
    }

    /// <summary>They pray there for a while.</summary>
    private sealed class ComStateWaitPraingBaby(AvatarControl avatar) : ComStateBase(avatar)
    {
        private const float waitSeconds = 30;

        public override void Reset() => avatar.SetDirection(isFront: true, isLeft: !avatar.ModelData.IsMale);

        public override void ComUpdate()
        {
            if (Com.timer >= waitSeconds)
            {
                Com.SetTarget(FacilityManager.Instance.MyHouse, null, 0);
                avatar.SetComStatus(ComStatus.ReturnPraingBaby);
            }
        }
    }

    /// <summary>They go home; the head of the family stays outside.</summary>
    private sealed class ComStateReturnPraingBaby(AvatarControl avatar) : ComStatePathBase(avatar)
    {
        public override void Reset() => Begin(SearchPathToComTarget(), skipFirst: true);

        protected override void OnEndPoint()
        {
            if (avatar.ModelData.IsHead)
            {
                // First, because the callback may send the avatar on.
                avatar.SetComStatus(ComStatus.Invalid);
                avatar.OnArrivedToHome();
                return;
            }

            avatar.WalkOn();
            avatar.onArrivedToHome = static control => AvatarManager.Avatars.DestroyControl(control);
        }
    }
}
