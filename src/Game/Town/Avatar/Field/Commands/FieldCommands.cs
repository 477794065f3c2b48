using System.Numerics;
using Marrowby.Engine;
using Model;

namespace Marrowby;

public partial class AvatarControl
{
    /// <summary>Walks round the crops along the edges of the tiles, and works now and then at one beside the way.</summary>
    private sealed class ComStatePlowField(AvatarControl avatar) : ComStateStroll(avatar)
    {
        /// <summary>Those who work don't stand nearer to each other.</summary>
        private const float closest = 16;

        /// <summary>How far the crops to the left and right are looked for.</summary>
        private const float armLength = 5;

        /// <summary>An avatar so near to a field still stands in it.</summary>
        private const float edge = 1.5f;

        private static readonly Vector2[] around = [Vector2.Zero, new(-edge, 0), new(edge, 0), new(0, -edge), new(0, edge)];

        private readonly List<Vector2> targets = [];

        /// <summary>The side of its tile's middle on which an avatar stands.</summary>
        private enum Direction
        {
            Bottom = 0,
            Top = 1,
            Left = 2,
            Right = 3,
        }

        protected override void OnArrived()
        {
            if (CanStop() && Dice.Range(0, 100) < 50)
            {
                avatar.SetDirection(avatar.IsFront, SearchPlowFieldForAction() < 0);
                Com.SetInput(ComInput.Working);
            }
            else
            {
                WalkOn();
            }
        }

        private static bool IsPlowField(GridUV uv) => FarmRoot.Territory.GetAttribute(uv)?.Facility?.MstData is { Category: FacilityCategory.Field };

        private static Vector2 Corner(GridUV uv, Direction side) => Flat(side switch
        {
            Direction.Bottom => Tiles.TileBottom(uv),
            Direction.Top => Tiles.TileTop(uv),
            Direction.Left => Tiles.TileLeft(uv),
            _ => Tiles.TileRight(uv),
        });

        /// <summary>A neighbouring corner of the tile, or the same corner of a field beside it.</summary>
        protected override Vector2 SelectMoveTarget()
        {
            if (CheckAvatarInPlowField() is not { } uv)
            {
                Debug.LogWarning("Not Avatar in plowfield");
                return avatar.Facility is { } field ? Flat(field.Position) : avatar.Position;
            }

            var side = CheckDirectionFromTileCenter(uv);
            var isUpright = side is Direction.Bottom or Direction.Top;
            targets.Clear();
            targets.Add(Corner(uv, isUpright ? Direction.Right : Direction.Top));
            targets.Add(Corner(uv, isUpright ? Direction.Left : Direction.Bottom));
            AddBeside(new GridUV(uv.u + (side is Direction.Bottom or Direction.Left ? 1 : -1), uv.v), side);
            AddBeside(new GridUV(uv.u, uv.v + (side is Direction.Bottom or Direction.Right ? 1 : -1)), side);
            return targets[Dice.Range(0, targets.Count)];
        }

        private void AddBeside(GridUV beside, Direction side)
        {
            if (Tiles.IsValidUV(beside) && IsPlowField(beside))
            {
                targets.Add(Corner(beside, side));
            }
        }

        private GridUV? CheckAvatarInPlowField()
        {
            foreach (var way in around)
            {
                var uv = Tiles.WorldToUV(new Vector3(avatar.Position + way, 0));
                if (IsPlowField(uv))
                {
                    return uv;
                }
            }

            return null;
        }

        private Direction CheckDirectionFromTileCenter(GridUV uv)
        {
            var way = avatar.Position - Flat(Tiles.TileCenter(uv));
            return MathF.Abs(way.X) > MathF.Abs(way.Y)
                ? way.X > 0 ? Direction.Right : Direction.Left
                : way.Y > 0 ? Direction.Top : Direction.Bottom;
        }

        private bool CanStop()
        {
            foreach (var other in AvatarManager.Avatars.Controllers)
            {
                if (other != avatar && other.IsActionGroup(ActionGroup.Working) && Vector2.Distance(other.Position, avatar.Position) <= closest)
                {
                    return false;
                }
            }

            return SearchPlowFieldForAction() != 0;
        }

        /// <summary>-1 for crops to the left, 1 for crops to the right, 0 for none. The side to which the avatar looks comes first.</summary>
        private int SearchPlowFieldForAction()
        {
            var ahead = avatar.IsLeft ? -1 : 1;
            return IsCrop(ahead) ? ahead : IsCrop(-ahead) ? -ahead : 0;
        }

        private bool IsCrop(int side) => GetTerritoryAttribute(avatar.Position + new Vector2(side * armLength, 0))?.Facility is PlowFieldFacility;
    }
}
