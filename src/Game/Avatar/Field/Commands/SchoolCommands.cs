using System.Numerics;
using Marrowby.Engine;
using Quorrel;

namespace Marrowby;

public partial class AvatarControl
{
    /// <summary>Whoever is nearer than that to a way joins it where he is.</summary>
    private const float joinDistance = 60;

    /// <summary>
    /// Follows a way that belongs to a facility, from wherever he stands. Where there is none, or none that helps, he walks to his
    /// target as usual.
    /// </summary>
    private abstract class ComStateSchoolBase(AvatarControl avatar) : ComStatePathBase(avatar)
    {
        /// <summary>The way out of the town.</summary>
        protected void BeginGoto(Path2D? path, TileObject? guide)
        {
            if (path is not { Count: >= 2 } || guide is null)
            {
                BeginUsual();
            }
            else if (!BeginNearby(path, guide.Object))
            {
                var (first, second, here) = TilesOf(path, guide);
                var aim = here.u > first.u ? Between(new GridUV(ClampU(here, first, second), first.v), second) : first;
                BeginFrom(aim, path, guide);
            }
        }

        /// <summary>The way back.</summary>
        protected void BeginReturn(Path2D? path, TileObject? guide)
        {
            if (path is not { Count: >= 2 } || guide is null)
            {
                BeginUsual();
                return;
            }

            if (BeginNearby(path, guide.Object))
            {
                return;
            }

            var (first, second, here) = TilesOf(path, guide);
            if (here.u > first.u)
            {
                Begin(ToWorld(path, guide, 0));
            }
            else if (here.v < second.v)
            {
                BeginUsual();
            }
            else
            {
                BeginFrom(Between(new GridUV(ClampU(here, first, second), second.v), second), path, guide);
            }
        }

        /// <summary>Joins a path that leads past him. False when none of it is near.</summary>
        protected bool BeginNearby(Path2D path, SceneObject guide)
        {
            var here = Flat(guide.ToLocal(avatar.Object.Position));
            for (var i = 0; i < path.Count - 1; i++)
            {
                var point = new Segment2D(path[i], path[i + 1]).GetNearestPoint(here);
                if (Vector2.Distance(point, here) < joinDistance)
                {
                    var walk = new Path2D([point], false);
                    walk.AddRange(path.SubPath(i + 1));
                    Begin(walk, guide);
                    return true;
                }
            }

            return false;
        }

        protected void BeginUsual() => Begin(SearchPathToComTarget(), skipFirst: true);

        private static int ClampU(GridUV here, GridUV first, GridUV second) => Math.Clamp(here.u, Math.Min(first.u, second.u), Math.Max(first.u, second.u));

        private static GridUV Between(GridUV a, GridUV b) => (a + b) / 2;

        private static Path2D ToWorld(Path2D path, TileObject guide, int start)
        {
            var points = new Path2D();
            for (var i = start; i < path.Count; i++)
            {
                points.Add(guide.Object.ToWorld(path[i]));
            }

            return points;
        }

        private (GridUV First, GridUV Second, GridUV Here) TilesOf(Path2D path, TileObject guide) => (
            Tiles.WorldToUV(new Vector3(guide.Object.ToWorld(path[0]), 0)),
            Tiles.WorldToUV(new Vector3(guide.Object.ToWorld(path[1]), 0)),
            avatar.GetGridPoint());

        /// <summary>Over the field to a tile between its first two points, then along the rest.</summary>
        private void BeginFrom(GridUV aim, Path2D path, TileObject guide)
        {
            var walk = SearchPathToTarget(aim);
            walk.AddRange(ToWorld(path, guide, 1));
            Begin(walk, skipFirst: true);
        }
    }

    /// <summary>Over the yard of the school or the university, and in at its door.</summary>
    private sealed class ComStateGotoSchool(AvatarControl avatar) : ComStateSchoolBase(avatar)
    {
        public override void Reset() => BeginGoto((Com.targetTileObject as IJourneyPaths)?.GotoLocalPath, Com.targetTileObject);

        protected override void OnEndPoint()
        {
            avatar.SetComStatus(ComStatus.EnterFacility);
            avatar.OnArrivedTarget();
        }
    }

    private sealed class ComStateReturnSchool(AvatarControl avatar) : ComStateSchoolBase(avatar)
    {
        public override void Reset() => BeginReturn((Com.fromTileObject as IJourneyPaths)?.ReturnLocalPath, Com.fromTileObject);

        protected override void OnEndPoint() => avatar.WalkOn();
    }
}
