using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

public partial class AvatarControl
{
    /// <summary>Goes about between the points at which the target is worked at, and works for a while at each.</summary>
    private abstract class ComStateWorkingBase(AvatarControl avatar) : ComStateBase(avatar)
    {
        private const float waitTime = 3;

        /// <summary>An avatar that stands so near to a point has arrived.</summary>
        private const float samePlace = 0.001f;

        /// <summary>The points that the avatar may take, from the first one to before the last one.</summary>
        protected int vertexRangeMin, vertexRangeMax;

        private readonly PathTracer pathTracer = new();
        private readonly Path2D path = new();
        private Path2D workPath = new();
        private int targetIndex;
        private float timer;

        /// <summary>None when there is nothing to work at.</summary>
        protected IWorkplace? Workplace => Com.targetTileObject.Alive() as IWorkplace;

        public override void Reset()
        {
            CacheWorkPath();
            (vertexRangeMin, vertexRangeMax, timer) = (0, workPath.Count, 0);
            ChooseRange();
            SelectMovePath();
        }

        public override void ComUpdate()
        {
            if (!Com.targetTileObject.IsAlive())
            {
                avatar.SetComStatus(ComStatus.Invalid);
                return;
            }

            if (vertexRangeMin >= vertexRangeMax)
            {
                return;
            }

            if (avatar.isMoving)
            {
                if (!IsArrived)
                {
                    Com.SetInput(ComInput.Walk);
                    return;
                }

                if (pathTracer.IsEndPoint)
                {
                    Work(Workplace!.GetVertexProperty(targetIndex));
                    return;
                }

                pathTracer.Next();
            }
            else if (timer > 0)
            {
                timer -= FrameClock.Delta;
                return;
            }
            else
            {
                SelectMovePath();
            }

            Com.SetInput(ComInput.Walk);
            MoveTo(pathTracer.Point);
        }

        /// <summary>Leaves some of the points to others.</summary>
        protected virtual void ChooseRange()
        {
        }

        private void CacheWorkPath()
        {
            workPath = new Path2D();
            for (var i = 0; i < (Workplace?.GetVertexPropertyCount() ?? 0); i++)
            {
                workPath.Add(Workplace!.GetVertexProperty(i).vertex);
            }
        }

        private void Work(VertexProperty point)
        {
            avatar.Face(point);
            Com.SetInput(ComInput.Working | (
                point.ContainsOption(VertexProperty.Option.UpOnly) ? ComInput.Up
                : point.ContainsOption(VertexProperty.Option.DownOnly) || Dice.Range(0, 2) == 0 ? ComInput.Down
                : ComInput.Up));
            timer = waitTime;
        }

        /// <summary>From the nearest point along all those between to one chosen by chance.</summary>
        private void SelectMovePath()
        {
            if (vertexRangeMin >= vertexRangeMax)
            {
                return;
            }

            path.Clear();
            if (vertexRangeMax - vertexRangeMin == 1)
            {
                path.Add(workPath[targetIndex = vertexRangeMin]);
            }
            else
            {
                var here = LocalPosition(Com.targetTileObject!);
                var nearest = workPath.FindNearestIndex(here);
                targetIndex = ChoosePoint(nearest, here);
                if (targetIndex == nearest)
                {
                    path.Add(workPath[nearest]);
                }
                else
                {
                    var step = Math.Sign(targetIndex - nearest);
                    var canSkip = Vector2.Dot(workPath[nearest] - here, workPath[nearest + step] - workPath[nearest]) >= 0;
                    for (var i = canSkip ? nearest + step : nearest; i != targetIndex + step; i += step)
                    {
                        path.Add(workPath[i]);
                    }
                }
            }

            pathTracer.SetPath(Com.targetTileObject!.Object, path);
        }

        private int ChoosePoint(int nearest, Vector2 here)
        {
            var (chosen, count) = (vertexRangeMin, 0);
            for (var i = vertexRangeMin; i < vertexRangeMax; i++)
            {
                if (i != nearest && Vector2.Distance(workPath[i], here) >= samePlace
                    && !Workplace!.GetVertexProperty(i).ContainsOption(VertexProperty.Option.WorkSkip) && Dice.Range(0, ++count) == 0)
                {
                    chosen = i;
                }
            }

            return chosen;
        }
    }

    private sealed class ComStateStockFarm(AvatarControl avatar) : ComStateWorkingBase(avatar);

    private sealed class ComStateManufacturer(AvatarControl avatar) : ComStateWorkingBase(avatar);

    private sealed class ComStateApparel(AvatarControl avatar) : ComStateWorkingBase(avatar);

    /// <summary>Goes into the mill, as far as the way leads, and works there.</summary>
    private sealed class ComStateFeedMill(AvatarControl avatar) : ComStateBase(avatar)
    {
        private readonly PathTracer pathTracer = new();

        public override void Reset()
        {
            var mill = Com.targetTileObject!;
            var here = LocalPosition(mill);
            var walk = new Path2D();
            if (mill.GetEntranceLocalPath(avatar) is var path && VerifyPath(path))
            {
                var nearest = path.FindNearestIndex(here);
                if (nearest > 0 && Vector2.Dot(path[nearest] - here, path[nearest - 1] - here) <= 0)
                {
                    nearest--;
                }

                walk = path.SubPath(0, nearest);
            }

            walk.Add(here);
            walk.Reverse();
            pathTracer.SetPath(mill.Object, walk);
            MoveTo(pathTracer.Point);
        }

        public override void ComUpdate()
        {
            if (Follow(pathTracer, ComInput.Walk))
            {
                avatar.SetDirection(isFront: false, isLeft: Com.targetTileObject is not FacilityBase { IsFront: false });
                Com.SetInput(ComInput.Working);
            }
        }
    }

    /// <summary>Looks where a point tells; what it doesn't tell stays as it is.</summary>
    private void Face(VertexProperty point) => SetDirection(
        point.vertical switch { VertexProperty.Vertical.Up => false, VertexProperty.Vertical.Down => true, _ => IsFront },
        point.horizon switch { VertexProperty.Horizon.Left => true, VertexProperty.Horizon.Right => false, _ => IsLeft });
}
