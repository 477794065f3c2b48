using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

public partial class AvatarControl
{
    /// <summary>
    /// A member of the parade's cheering row. Members walk on a lane half a tile beside their places, and keep a distance from
    /// the member that walks before them.
    /// </summary>
    private abstract class ComStateParadeBase(AvatarControl avatar) : ComStatePathBase(avatar)
    {
        protected const int maxNumber = 34;
        protected const float moveSpeedScale = 2;

        /// <summary>An avatar so near to a place stands on it.</summary>
        private const float pointExistDist = 5;

        private const float epsilon = 1;
        private const float distInterval = 50;

        /// <summary>A member within this angle ahead is in the way.</summary>
        private static readonly float angleMoveDir = MathF.Cos(5 * MathF.PI / 180);

        protected static FarmParadeGuide Guide => FarmRoot.ParadeGuide;

        /// <summary>The number of the place at a point; -1 when there is none.</summary>
        protected static int SearchNumber(Vector2 point)
        {
            for (var i = 0; i < maxNumber; i++)
            {
                if (Vector2.Distance(Guide.GetMembersPoint(i), point) <= pointExistDist)
                {
                    return i;
                }
            }

            return -1;
        }

        public override void ComUpdate()
        {
            var isOnLane = !IsArrived && pathTracer.CurrentIndex == 1;
            if (!isOnLane || !ExistFrontAvatar())
            {
                base.ComUpdate();
            }
        }

        /// <summary>Onto the lane, along it, and onto the place. Below 0 it begins where the avatar stands, and ends before the row.</summary>
        protected Path2D CreateMovePath(int fromNumber, int toNumber)
        {
            var lane = Flat(Tiles.AxisV) * (Tiles.TileLength * 0.5f);
            var target = Guide.GetMembersPoint(Math.Max(toNumber, -1));
            return new Path2D([fromNumber >= 0 ? Guide.GetMembersPoint(fromNumber) + lane : StepOntoLane(lane, target + lane), target + lane, target], false);
        }

        protected void StandReady()
        {
            avatar.SetColliderActive(true);
            avatar.ParadeStatusNoisy();
        }

        private Vector2 StepOntoLane(Vector2 lane, Vector2 beside)
        {
            var (here, origin) = (avatar.Position, Guide.MembersOrigin + lane);
            var along = Guide.MembersDirection;
            var nearest = origin + along * (Vector2.Dot(here - origin, along) / along.LengthSquared());
            return Vector2.Distance(nearest, here) > epsilon ? nearest
                : Vector2.Distance(beside, here) > epsilon ? here - along * epsilon
                : (here + beside) / 2;
        }

        /// <summary>Only members count: the head of the family may stand on the lane for hours.</summary>
        private bool ExistFrontAvatar()
        {
            var way = pathTracer.Point - avatar.Position;
            if (way.Length() < epsilon)
            {
                return false;
            }

            foreach (var other in AvatarManager.Avatars.Controllers)
            {
                var between = other.Position - avatar.Position;
                if (other != avatar && other.ComState is ComStateParadeBase && between.Length() is > 0 and < distInterval
                    && Vector2.Dot(way, between) > angleMoveDir * way.Length() * between.Length())
                {
                    return true;
                }
            }

            return false;
        }
    }

    /// <summary>Walks to its place, and gets ready there.</summary>
    private class ComStateParadeAssign(AvatarControl avatar) : ComStateParadeBase(avatar)
    {
        public override void Reset()
        {
            var (from, to) = (SearchNumber(avatar.Position), SearchNumber(Com.targetPos));
            if (from >= 0 && from == to)
            {
                StandReady();
                return;
            }

            Begin(CreateMovePath(from, to));
        }

        protected override void OnEndPoint() => StandReady();
    }

    /// <summary>Chatters during the wait, now in one way and now in the other.</summary>
    private sealed class ComStateParadeNoisy(AvatarControl avatar) : ComStateBase(avatar)
    {
        private int currentWorking, remainLoop, prevCountLoop;

        private static int SamplingWorking() => Dice.Range(0, 2);

        private static int SamplingLoop(int working) => working == 0 ? Dice.Range(2, 6) : Dice.Range(1, 4);

        public override void Reset()
        {
            currentWorking = SamplingWorking();
            remainLoop = SamplingLoop(currentWorking);
            prevCountLoop = 0;
            avatar.SetDirection(isFront: false, isLeft: true);
        }

        public override void ComUpdate()
        {
            var count = avatar.animControl.CountOfPlayLoop;
            if (count != prevCountLoop && --remainLoop <= 0)
            {
                Reset();
            }

            prevCountLoop = count;
            Com.SetInput(currentWorking == 1 ? ComInput.Working | ComInput.Down : ComInput.Working);
        }
    }

    /// <summary>Cheers, and runs ahead along the row before the parade leaves the avatar behind at the edge of the screen.</summary>
    private sealed class ComStateParadeCheer(AvatarControl avatar) : ComStateParadeBase(avatar)
    {
        private const int minMoveNumber = 15;
        private const float edgeOfScreen = 0.95f;

        private int membersCount, moveAmount, currentNumber, maxMoveCount, currentMoveCount;
        private bool isRunning;

        protected override float SpeedScale => moveSpeedScale;

        public override void Reset()
        {
            membersCount = TerritoryPath.Parade?.MembersCount ?? 0;
            moveAmount = Math.Max(membersCount, minMoveNumber);
            currentNumber = SearchNumber(avatar.Position);
            maxMoveCount = (maxNumber - 1) / moveAmount;
            currentMoveCount = 0;
        }

        public override void ComUpdate()
        {
            if (isRunning)
            {
                base.ComUpdate();
            }
            else if (avatar.actStatus != ActionStatus.Happy && IngameCamera.Instance.Camera.WorldToViewport(avatar.Object.Position).X > edgeOfScreen)
            {
                RunAhead();
            }
        }

        protected override void OnEndPoint()
        {
            isRunning = false;
            avatar.SetDirection(isFront: false, isLeft: true);
            avatar.SetColliderActive(true);
        }

        private void RunAhead()
        {
            currentMoveCount++;
            var to = currentNumber + (currentMoveCount < maxMoveCount ? moveAmount : membersCount);
            if (to >= maxNumber || to == currentNumber)
            {
                return;
            }

            Begin(CreateMovePath(currentNumber, to));
            (currentNumber, isRunning) = (to, true);
            avatar.SetColliderActive(false);
            avatar.onRunAhead?.Invoke();
        }
    }

    /// <summary>Runs back to its place.</summary>
    private sealed class ComStateParadeCheerReset(AvatarControl avatar) : ComStateParadeAssign(avatar)
    {
        protected override float SpeedScale => moveSpeedScale;
    }

    /// <summary>Leaves the row.</summary>
    private sealed class ComStateParadeUnassign(AvatarControl avatar) : ComStateParadeBase(avatar)
    {
        public override void Reset() => Begin(CreateMovePath(-1, -1));

        protected override void OnEndPoint() => avatar.OnArrivedTarget();
    }
}
