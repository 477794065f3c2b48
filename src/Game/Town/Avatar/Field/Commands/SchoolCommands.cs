/*
 * Leads avatars along the ways that belong to a facility, and a teacher between the entrance of
 * the town and the nursery. On Reset a school state takes the local path of its target or
 * departure and tries to join it where it passes close by. Failing that, it compares tiles to
 * choose an approach over the field, or falls back on the usual searched path. Begin starts the
 * chosen walk, and OnEndPoint decides what follows it. The teacher walks on searched paths, and
 * comes out of the nursery through ComStateLeaveFacility.
 */
using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

public partial class AvatarControl
{
    /// <summary>An avatar nearer than that to a way joins it at once.</summary>
    private const float joinDistance = 60;

    /// <summary>
    /// Follows a way that belongs to a facility, from any point. Where there is none, or none that helps, the avatar walks to its
    /// target as usual.
    /// </summary>
    private abstract class ComStateSchoolBase(AvatarControl avatar) : ComStatePathBase(avatar)
    {
        /// <summary>The way there.</summary>
        protected void SetGotoPath(Path2D? gotoPath, TileObject? target)
        {
            if (!VerifyPath(gotoPath) || target is null)
            {
                SetUsualPath();
            }
            else if (!JoinPath(gotoPath, target.Object))
            {
                var (first, second, here) = TilesOf(gotoPath, target);
                // Beyond the first tile in u the avatar cuts into the first segment instead of
                // going back to its start. With first (10,4), second (16,4) and here.u 14, the aim
                // lies halfway between (14,4) and (16,4), at (15,4). From u 16 on the clamp gives
                // 16, and the aim is the second tile itself.
                var aim = here.u > first.u ? Between(new GridUV(ClampU(here, first, second), first.v), second) : first;
                BeginFrom(aim, gotoPath, target);
            }
        }

        /// <summary>The way back.</summary>
        protected void SetReturnPath(Path2D? returnPath, TileObject? target)
        {
            if (!VerifyPath(returnPath) || target is null)
            {
                SetUsualPath();
                return;
            }

            if (JoinPath(returnPath, target.Object))
            {
                return;
            }

            var (first, second, here) = TilesOf(returnPath, target);
            if (here.u > first.u)
            {
                // The whole way is walked from its first point, with no search over the field
                // before it.
                Begin(ToWorld(returnPath, target, 0));
            }
            else if (here.v < second.v)
            {
                SetUsualPath();
            }
            else
            {
                // Here u is at most first.u. With first (16,8), second (10,8) and here (12,9), u
                // stays 12 and the aim is halfway between (12,8) and (10,8), at (11,8).
                BeginFrom(Between(new GridUV(ClampU(here, first, second), second.v), second), returnPath, target);
            }
        }

        /// <summary>Joins a path that leads past the avatar. False when none of it is near.</summary>
        protected bool JoinPath(Path2D path, SceneObject guide)
        {
            // The path's points count from the guide's place, so the avatar's position is brought
            // there before distances are measured.
            var here = Flat(guide.ToLocal(avatar.Object.Position));
            if (AnalyzePosRelation(path, here) is var i and >= 0)
            {
                // Segment i ends at point i + 1, so the walk enters at the nearest spot on it and
                // drops the points up to i.
                var walk = new Path2D([Segment(path, i).GetNearestPoint(here)], false);
                walk.AddRange(path.SubPath(i + 1));
                Begin(walk, guide);
                return true;
            }

            return false;
        }

        protected void SetUsualPath() => Begin(SearchPathToComTarget(), skipFirst: true);

        /// <summary>The first segment of the path that leads past a point; -1 when none does.</summary>
        private static int AnalyzePosRelation(Path2D path, Vector2 pos)
        {
            for (var i = 0; i < path.Count - 1; i++)
            {
                // The first segment in reach wins, not the nearest: at distances of 50 and 10 the
                // earlier one is taken, so the walk leaves out less of the way.
                if (Vector2.Distance(Segment(path, i).GetNearestPoint(pos), pos) < joinDistance)
                {
                    return i;
                }
            }

            return -1;
        }

        private static Segment2D Segment(Path2D path, int index) => new(path[index], path[index + 1]);

        /// <summary>
        /// The way may run either up or down in u, and Math.Clamp throws when its lower bound
        /// exceeds the upper.
        /// </summary>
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
            // The aim stands in for point 0, so the rest starts at 1, in world coordinates because
            // this walk begins without a guide.
            walk.AddRange(ToWorld(path, guide, 1));
            Begin(walk, skipFirst: true);
        }
    }

    /// <summary>Over the yard of the school, and in at its door.</summary>
    private class ComStateGotoSchool(AvatarControl avatar) : ComStateSchoolBase(avatar)
    {
        public override void Reset() => SetGotoPath((Com.targetTileObject as IJourneyPaths)?.GotoLocalPath, Com.targetTileObject);

        protected override void OnEndPoint()
        {
            // The status comes first, so that one set during OnArrivedTarget isn't overwritten.
            avatar.SetComStatus(ComStatus.EnterFacility);
            avatar.OnArrivedTarget();
        }
    }

    private class ComStateReturnSchool(AvatarControl avatar) : ComStateSchoolBase(avatar)
    {
        public override bool IsWayOut => true;

        /// <summary>
        /// A departure that is gone or has no such paths gives null here, which ends in the usual
        /// path to the command's target.
        /// </summary>
        public override void Reset() => SetReturnPath((Com.fromTileObject as IJourneyPaths)?.ReturnLocalPath, Com.fromTileObject);

        protected override void OnEndPoint() => avatar.SetComStatus(ComStatus.ReturnWalk);
    }

    /// <summary>The way to the university.</summary>
    private sealed class ComStateGotoUniversity(AvatarControl avatar) : ComStateGotoSchool(avatar);

    private sealed class ComStateReturnUniversity(AvatarControl avatar) : ComStateReturnSchool(avatar);

    /// <summary>A teacher between the entrance of the town and the nursery.</summary>
    private abstract class ComStateTutor(AvatarControl avatar) : ComStatePathBase(avatar)
    {
        public override void Reset() => Begin(SearchTargetPath(), skipFirst: true);

        protected abstract Path2D SearchTargetPath();

        protected override void OnEndPoint() => avatar.OnArrivedTarget();
    }

    private sealed class ComStateGotoTutor(AvatarControl avatar) : ComStateTutor(avatar)
    {
        protected override Path2D SearchTargetPath() => FacilityManager.Instance.Nursery is { } nursery ? SearchPathToTileObject(nursery) : SearchPathToComTarget();

        protected override void OnEndPoint()
        {
            base.OnEndPoint();
            if (FacilityManager.Instance.Nursery is { } nursery)
            {
                // Comes after the arrival is reported, so this walk is the last order given.
                // Without a nursery the avatar gets none here.
                avatar.WalkToTarget(nursery);
            }
        }
    }

    /// <summary>The teacher comes out of the nursery.</summary>
    private sealed class ComStateLeaveTutor(AvatarControl avatar) : ComStateLeaveFacility(avatar)
    {
        /// <summary>
        /// With no nursery IsWayOut is false, and the base goes to ArrivedEndPoint once the delay
        /// is over, without a walk.
        /// </summary>
        protected override TileObject? Departure => FacilityManager.Instance.Nursery;

        protected override void ArrivedEndPoint() => avatar.SetComStatus(ComStatus.ReturnTutor);
    }

    private sealed class ComStateReturnTutor(AvatarControl avatar) : ComStateTutor(avatar)
    {
        protected override Path2D SearchTargetPath() => SearchPathToTarget(FarmRoot.FixedObjects.FarmEntranceUV);
    }
}
