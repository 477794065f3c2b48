using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

public partial class AvatarControl
{
    /// <summary>Walks to the target, and does there what suits the place.</summary>
    private class ComStateGotoWalk(AvatarControl avatar) : ComStatePathBase(avatar)
    {
        protected override bool MayCrossBorder => !avatar.IsCommandable;

        /// <summary>A new player is to see who comes to work, without a long wait.</summary>
        protected override float SpeedScale => TutorialManager.InTutorial && avatar.IsComingToWork ? 2 : 1;

        public override void Reset()
        {
            var path = SearchPathToComTarget();
            if (Com.targetTileObject is PlowFieldFacility)
            {
                StopAtEdge(path);
            }

            Begin(path, skipFirst: true);
        }

        protected override void OnEndPoint()
        {
            avatar.Arrive();
            avatar.OnArrivedTarget();
        }

        /// <summary>Crops are never trampled: the way ends at the corner that the avatar comes to first.</summary>
        private static void StopAtEdge(Path2D path)
        {
            var last = path[^1];
            var tile = Tiles.WorldToUV(new Vector3(last, 0));
            var way = path.Count < 2 ? -Vector2.UnitY : last - path[^2];
            path[^1] = Flat(way.Y < 0 ? Tiles.TileTop(tile) : way.Y > 0 ? Tiles.TileBottom(tile) : way.X < 0 ? Tiles.TileRight(tile) : Tiles.TileLeft(tile));
        }
    }

    private sealed class ComStateGotoRun(AvatarControl avatar) : ComStateGotoWalk(avatar)
    {
        protected override float SpeedScale => 2;
    }

    /// <summary>Walks back to the house, or to where the head of the family waits.</summary>
    private sealed class ComStateReturnWalk(AvatarControl avatar) : ComStatePathBase(avatar)
    {
        /// <summary>A way that rises less leads along a row.</summary>
        private const float level = 3;

        protected override bool MayCrossBorder => !avatar.IsCommandable;

        public override void Reset()
        {
            if (Com.isSentOn)
            {
                avatar.WalkOn();
                return;
            }

            var path = SearchPathToComTarget();
            var isAroundCrops = Com.fromTileObject is PlowFieldFacility && StartAtEdge(path);
            Begin(path, skipFirst: !isAroundCrops);
        }

        /// <summary>The player may have carried the house elsewhere meanwhile.</summary>
        protected override void OnEndPoint()
        {
            if (Com.targetTileObject.Alive() is { } target && target.GetEntranceTile(avatar) != avatar.GetGridPoint())
            {
                Reset();
            }
            else
            {
                avatar.Arrive();
            }
        }

        /// <summary>Leaves the field by the corner that lies on the way instead of across the crops. False when none does.</summary>
        private bool StartAtEdge(Path2D path)
        {
            if (path.Count < 2)
            {
                return false;
            }

            Vector2 start = path[0], next = path[1], way = next - start, here = avatar.Position;
            var tile = Tiles.WorldToUV(new Vector3(start, 0));
            var isUpright = MathF.Abs(way.Y) > level;
            var isAhead = isUpright ? way.Y > 0 ? start.Y > here.Y : start.Y < here.Y
                : way.X < 0 ? start.X < here.X : start.X > here.X;
            if (!isAhead)
            {
                return false;
            }

            path[0] = Flat(isUpright ? next.X > here.X ? Tiles.TileLeft(tile) : Tiles.TileRight(tile)
                : next.Y > here.Y ? Tiles.TileBottom(tile) : Tiles.TileTop(tile));
            return true;
        }
    }

    /// <summary>
    /// The player's taps send it about, and may send it to the entrance as to any other tile. A guest who is just coming in isn't yet.
    /// </summary>
    private bool IsCommandable => FarmRoot.Instance.CommandableAvatar == this;

    /// <summary>Does what suits the place. An avatar with nothing to do there turns its face to the player.</summary>
    private void Arrive()
    {
        SetComStatus(GetComStatusFromTarget());
        if (comStatus == ComStatus.Invalid)
        {
            SetDirection(isFront: true, IsLeft);
        }
    }
}
