/*
 * Measures two searches on the same grid, which is filled anew for each kind of field. One works
 * on tile objects that compare by their coordinates, the other on plain numbers through a struct
 * that serves as its map. Both go from (0, 0) to (199, 199), may step diagonally, and throw if
 * there is no way, so a broken field can't pass as a fast one.
 */
using System.Numerics;
using BenchmarkDotNet.Attributes;
using Quorrel;

namespace Marrowby.Bench;

/// <summary>
/// A way across a field of 200 x 200 tiles, from corner to corner. To stay under 2 ms on a field like the town's; behind
/// the walls every one of the 40,000 tiles is looked at, the worst that can happen.
/// </summary>
[MemoryDiagnoser]
public class PathSearchBench
{
    private const int Size = 200;
    /// <summary>
    /// Static, because the nested tile and map types read it without a reference to the benchmark.
    /// </summary>
    private static bool[,] blocked = new bool[Size, Size];
    /// <summary>
    /// Kept between runs, with room for all 40,000 places, so building it isn't measured.
    /// </summary>
    private readonly NumberedSearch numbered = new(Size * Size);
    private readonly List<(int Place, int Name)> way = [];

    /// <summary>Houses: every fourth tile of every fourth row starts a block of 2 x 2. Walls: rows with one gap.</summary>
    [Params("Open", "Houses", "Walls")]
    public string Field { get; set; } = "Open";

    [GlobalSetup]
    public void Setup()
    {
        blocked = new bool[Size, Size];
        for (var x = 0; x < Size; x++)
        {
            for (var y = 0; y < Size; y++)
            {
                // Houses leave columns and rows 0 and 3 of every four free, so lanes run between
                // them. Walls stand at y = 10, 30, 50 and so on, with the gap at x = 199, then 0,
                // then 199: the way must cross the whole width between two walls.
                blocked[x, y] = Field switch
                {
                    "Houses" => x % 4 is 1 or 2 && y % 4 is 1 or 2,
                    "Walls" => y % 20 == 10 && x != (y % 40 == 10 ? Size - 1 : 0),
                    _ => false,
                };
            }
        }
    }

    [Benchmark]
    public int Search()
    {
        var path = PathFinding.SearchPath<Tile, PathFinding.Node>(new Tile(0, 0), new Tile(Size - 1, Size - 1));
        return path.Count > 0 ? path.Count : throw new InvalidOperationException("No way.");
    }

    /// <summary>The search by which people walk through the town.</summary>
    [Benchmark]
    public int SearchNumbered()
    {
        var map = new Tiles();
        return numbered.Find(ref map, 0, 0, Size * Size - 1, way) ? way.Count : throw new InvalidOperationException("No way.");
    }

    private struct Tiles : NumberedSearch.IMap
    {
        /// <summary>
        /// A tile has at most eight neighbours, the 3 x 3 block without its middle; Joins never
        /// writes more, and its span must hold that many.
        /// </summary>
        public readonly int MostJoins => 8;

        public readonly int Joins(int place, int name, Span<(int Place, int Name)> joins)
        {
            // A place is x * 200 + y, so 403 is the tile (2, 3). Joins must number its results the
            // same way.
            var (x, y) = Math.DivRem(place, Size);
            var count = 0;
            // The bounds are cut at the edge of the field: the corner (0, 0) looks only at 0 and 1
            // both ways and finds three neighbours at most.
            for (var u = Math.Max(0, x - 1); u <= Math.Min(Size - 1, x + 1); u++)
            {
                for (var v = Math.Max(0, y - 1); v <= Math.Min(Size - 1, y + 1); v++)
                {
                    if ((u != x || v != y) && !blocked[u, v])
                    {
                        joins[count++] = (u * Size + v, 0);
                    }
                }
            }

            return count;
        }

        public readonly int Cost(int place, int name) => 1;

        /// <summary>
        /// Steps along x plus steps along y to the last tile: 398 from place 0, and 0 from place
        /// 39,999. The target is built in, so this map fits only searches that end there.
        /// </summary>
        public readonly int Estimate(int place, int name) => 2 * (Size - 1) - place / Size - place % Size;
    }

    private sealed class Tile(int x, int y) : PathFinding.Location
    {
        private readonly int x = x;
        private readonly int y = y;

        public Vector2 Position => new(x, y);

        public List<PathFinding.Location> GetJoinLocation(PathFinding.Location targetLoc)
        {
            var joins = new List<PathFinding.Location>(8);
            for (var u = Math.Max(0, x - 1); u <= Math.Min(Size - 1, x + 1); u++)
            {
                for (var v = Math.Max(0, y - 1); v <= Math.Min(Size - 1, y + 1); v++)
                {
                    if ((u != x || v != y) && !blocked[u, v])
                    {
                        // The same tile is made again by each of its neighbours, so only Equals
                        // and GetHashCode can tell that it has been met before.
                        joins.Add(new Tile(u, v));
                    }
                }
            }

            return joins;
        }

        public float CulculateHeuristic(PathFinding.Location targetLoc)
        {
            var target = (Tile)targetLoc;
            return Math.Abs(target.x - x) + Math.Abs(target.y - y);
        }

        public bool Equals(PathFinding.Location loc) => loc is Tile other && other.x == x && other.y == y;

        /// <summary>
        /// Unique for each tile of the field, as y stays below 200. It must use the same two values
        /// as Equals.
        /// </summary>
        public override int GetHashCode() => x * Size + y;
    }
}
