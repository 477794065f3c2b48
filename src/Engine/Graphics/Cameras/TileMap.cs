using System.Drawing;

namespace Marrowby.Engine;

/// <summary>A rectangle of the picture in which pieces are drawn: those above one and up to another, in their order.</summary>
internal readonly record struct DrawnArea(Rectangle Place, int Above = -1, int UpTo = int.MaxValue);

/// <summary>A picture's size in small squares.</summary>
internal readonly record struct TileGrid(Size Size)
{
    /// <summary>Pixels.</summary>
    private const int Side = 8;

    public int Columns => (Size.Width + Side - 1) / Side;
    public int Rows => (Size.Height + Side - 1) / Side;

    /// <summary>The tiles that a place touches, which must lie within the picture: pixels from the lower left corner.</summary>
    public Rectangle Around(in Box place)
    {
        int left = (int)place.Left / Side, bottom = (int)place.Bottom / Side;
        return Rectangle.FromLTRB(left, bottom, Math.Min(Columns, (int)place.Right / Side + 1), Math.Min(Rows, (int)place.Top / Side + 1));
    }

    public Rectangle ToPixels(Rectangle tiles) =>
        Rectangle.Intersect(new Rectangle(tiles.X * Side, tiles.Y * Side, tiles.Width * Side, tiles.Height * Side), new Rectangle(Point.Empty, Size));
}

/// <summary>Marks places of a picture in small squares, and joins them into rectangles.</summary>
internal sealed class TileMap
{
    /// <summary>What it costs to draw one more rectangle, in tiles.</summary>
    private const int TilesOfAnArea = 16;

    private readonly List<Rectangle> found = [];
    private TileGrid grid;
    private int columns;

    public bool[] Tiles { get; private set; } = [];

    /// <summary>How much is marked, from 0 to 1.</summary>
    public float Share => Tiles.Length == 0 ? 0 : (float)Tiles.AsSpan().Count(true) / Tiles.Length;

    /// <summary>Begins with a picture of this size and no marks.</summary>
    public void Start(TileGrid grid)
    {
        if (grid != this.grid)
        {
            this.grid = grid;
            columns = grid.Columns;
            Tiles = new bool[columns * grid.Rows];
        }

        Array.Clear(Tiles);
    }

    public void Mark(in Box place)
    {
        var tiles = grid.Around(place);
        for (var row = tiles.Top; row < tiles.Bottom; row++)
        {
            Tiles.AsSpan(row * columns + tiles.Left, tiles.Width).Fill(true);
        }
    }

    /// <summary>
    /// Fills the list with rectangles that hold all marks; no two overlap. With levels, all tiles of a rectangle have one level, and the
    /// rectangles hold nothing but marks. Otherwise they may hold some more, which are marked then.
    /// </summary>
    public void Collect(List<DrawnArea> areas, int[]? levels = null)
    {
        found.Clear();
        areas.Clear();
        for (var row = 0; row < grid.Rows; row++)
        {
            for (var column = 0; column < columns; column++)
            {
                if (Tiles[row * columns + column])
                {
                    found.Add(Grow(column, row, levels));
                }
            }
        }

        Join(levels);
        foreach (var tiles in found)
        {
            areas.Add(new DrawnArea(grid.ToPixels(tiles), levels is null ? -1 : LevelOf(tiles, levels)));
            for (var row = tiles.Top; row < tiles.Bottom; row++)
            {
                Tiles.AsSpan(row * columns + tiles.Left, tiles.Width).Fill(true);
            }
        }
    }

    /// <summary>The largest rectangle of marks to the right, and from there upwards. Takes its marks away.</summary>
    private Rectangle Grow(int column, int row, int[]? levels)
    {
        var width = 1;
        while (column + width < columns && Tiles[row * columns + column + width] && HasLevel(row * columns + column, row * columns + column + width, 1, levels))
        {
            width++;
        }

        var height = 0;
        do
        {
            Tiles.AsSpan((row + height) * columns + column, width).Clear();
            height++;
        }
        while (row + height < grid.Rows && !Tiles.AsSpan((row + height) * columns + column, width).Contains(false)
            && HasLevel(row * columns + column, (row + height) * columns + column, width, levels));
        return new Rectangle(column, row, width, height);
    }

    private static bool HasLevel(int tile, int first, int count, int[]? levels) =>
        levels is null || !levels.AsSpan(first, count).ContainsAnyExcept(levels[tile]);

    /// <summary>Makes one of two that lie close together.</summary>
    private void Join(int[]? levels)
    {
        for (var i = 0; i < found.Count; i++)
        {
            for (var j = i + 1; j < found.Count; j++)
            {
                var both = Rectangle.Union(found[i], found[j]);
                var more = Count(both) - Count(found[i]) - Count(found[j]);
                // Where nothing is added, no third one can be touched.
                if (levels is null ? more > TilesOfAnArea || more > 0 && IsTouched(both, i, j) : more > 0 || LevelOf(found[i], levels) != LevelOf(found[j], levels))
                {
                    continue;
                }

                found[i] = both;
                found[j] = found[^1];
                found.RemoveAt(found.Count - 1);
                j = i;
            }
        }
    }

    /// <summary>All tiles of a found rectangle have one.</summary>
    private int LevelOf(Rectangle tiles, int[] levels) => levels[tiles.Top * columns + tiles.Left];

    private bool IsTouched(Rectangle place, int i, int j)
    {
        for (var other = 0; other < found.Count; other++)
        {
            if (other != i && other != j && found[other].IntersectsWith(place))
            {
                return true;
            }
        }

        return false;
    }

    private static int Count(Rectangle tiles) => tiles.Width * tiles.Height;
}
