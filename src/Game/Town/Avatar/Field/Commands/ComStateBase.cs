using System.Diagnostics.CodeAnalysis;
using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

public partial class AvatarControl
{
    /// <summary>
    /// A command. <see cref="Reset"/> plans the errand, perhaps by passing it on to another command; each frame
    /// <see cref="ComUpdate"/> wishes something of the body; <see cref="LeaveCom"/> tidies up.
    /// </summary>
    private abstract class ComStateBase(AvatarControl avatar)
    {
        protected readonly AvatarControl avatar = avatar;

        /// <summary>The avatar is where no way over the field begins. It gets out of there before it turns to something new.</summary>
        public virtual bool IsWayOut => false;

        protected ComControl Com => avatar.comControl;

        protected bool IsArrived => avatar.MoveState.IsArrivedTarget;

        public virtual void Reset()
        {
        }

        public virtual void ComUpdate()
        {
        }

        public virtual void LeaveCom(ComStatus nextSta)
        {
        }

        protected void MoveTo(Vector2 point, float speedScale = 1) => avatar.moveControl.SetTarget(point, speedScale);

        /// <summary>
        /// Gets on along a path that was begun with a movement to its first point. True at its end.
        /// </summary>
        protected bool Follow(PathTracer tracer, ComInput input, float speedScale = 1)
        {
            if (IsArrived)
            {
                if (tracer.IsEndPoint)
                {
                    return true;
                }

                tracer.Next();
                MoveTo(tracer.Point, speedScale);
            }

            Com.SetInput(input);
            return false;
        }

        /// <summary>The way in the world, never without a point: where none is found it leads straight ahead.</summary>
        protected Path2D SearchPathToComTarget() => Com.targetTileObject.IsAlive()
            ? SearchPathToTileObject(Com.targetTileObject)
            : SearchPathToTarget(Tiles.WorldToUV(new Vector3(Com.targetPos, 0)));

        protected Path2D SearchPathToTileObject(TileObject tileObj)
        {
            var path = TerritoryPath.SearchPath(tileObj, avatar);
            return path.Count > 0 ? path : DefaultPath(tileObj.GetEntranceTile(avatar));
        }

        /// <summary>A single point leads nowhere.</summary>
        protected static bool VerifyPath([NotNullWhen(true)] Path2D? path) => path is { Count: > 1 };

        protected Path2D SearchPathToTarget(GridUV target)
        {
            var path = TerritoryPath.SearchPath(avatar, target);
            return path.Count > 0 ? path : DefaultPath(target);
        }

        protected Path2D DefaultPath(GridUV target) => new(avatar.Position, Flat(Tiles.TileCenter(target)));

        protected Vector2 LocalPosition(TileObject within) => Flat(within.Object.ToLocal(avatar.Object.Position));
    }

    /// <summary>
    /// A command that is a walk along one path. Avatars come into the town and leave it between the trees at its entrance.
    /// </summary>
    private abstract class ComStatePathBase(AvatarControl avatar) : ComStateBase(avatar)
    {
        protected readonly PathTracer pathTracer = new();

        /// <summary>So far from the entrance people are in plain sight.</summary>
        private const float borderWidth = 64;

        private bool crossesBorder;

        protected virtual float SpeedScale => 1;

        /// <summary>Where the walk begins or ends at the entrance, it leads into the town or out of it.</summary>
        protected virtual bool MayCrossBorder => true;

        public override void ComUpdate()
        {
            FadeAtBorder();
            if (Follow(pathTracer, ComInput.Walk, SpeedScale))
            {
                OnEndPoint();
            }
        }

        public override void LeaveCom(ComStatus nextSta)
        {
            if (crossesBorder)
            {
                avatar.Alpha = 1;
            }
        }

        /// <summary>Called every frame while the avatar stands at the end.</summary>
        protected abstract void OnEndPoint();

        /// <param name="guide">The path counts from its place; from the world's without one.</param>
        /// <param name="skipFirst">The path begins where the avatar stands.</param>
        protected void Begin(Path2D path, SceneObject? guide = null, bool skipFirst = false)
        {
            pathTracer.SetPath(guide, path);
            if (skipFirst)
            {
                pathTracer.Next();
            }

            MoveTo(pathTracer.Point, SpeedScale);
            crossesBorder = MayCrossBorder && (DistanceToBorder(avatar.Position) < onPoint || DistanceToBorder(pathTracer.GetPoint(path.Count - 1)) < onPoint);
            FadeAtBorder();
        }

        private static float DistanceToBorder(Vector2 point) => Vector2.Distance(point, Flat(FarmRoot.FixedObjects.FarmEntrance));

        private void FadeAtBorder()
        {
            if (crossesBorder)
            {
                avatar.Alpha = Math.Clamp(DistanceToBorder(avatar.Position) / borderWidth, 0, 1);
            }
        }
    }

    private static TerritoryTiles Tiles => FarmRoot.Territory.Tiles;

    private static Vector2 Flat(Vector3 point) => new(point.X, point.Y);
}
