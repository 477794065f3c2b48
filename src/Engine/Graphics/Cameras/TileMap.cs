using System.Drawing;

namespace Marrowby.Engine;

/// <summary>Marks places of a picture in small squares, and joins them into rectangles.</summary>
internal sealed class TileMap
{
    /// <summary>Pixels.</summary>
    private const int Side = 8;

    /// <summary>What it costs to draw one more rectangle, in pixels.</summary>
    private const int PixelsOfAnArea = 1000;

    private bool[] tiles = [];
    private Size size;
    private int columns, rows;

    /// <summary>How much is marked, from 0 to 1.</summary>
    public float Share => tiles.Length == 0 ? 0 : (float)tiles.AsSpan().Count(true) / tiles.Length;

    /// <summary>Begins with a picture of this size and no marks.</summary>
    public void Start(Size size)
    {
        if (size != this.size)
        {
            this.size = size;
            (columns, rows) = ((size.Width + Side - 1) / Side, (size.Height + Side - 1) / Side);
            tiles = new bool[columns * rows];
        }
        Array.Clear(tiles);
    }

    public void MarkAll() => Array.Fill(tiles, true);

    /// <summary>The place must lie within the picture, in pixels.</summary>
    public void Mark(in Box place)
    {
        var (left, width, bottom, top) = Around(place);
        for (var row = bottom; row <= top; row++)
        {
            tiles.AsSpan(row * columns + left, width).Fill(true);
        }
    }

    /// <summary>Whether any of the place is marked.</summary>
    public bool Touches(in Box place)
    {
        var (left, width, bottom, top) = Around(place);
        for (var row = bottom; row <= top; row++)
        {
            if (tiles.AsSpan(row * columns + left, width).Contains(true))
            {
                return true;
            }
        }
        return false;
    }

    private (int Left, int Width, int Bottom, int Top) Around(in Box place)
    {
        var left = (int)place.Left / Side;
        return (left, Math.Min(columns - 1, (int)place.Right / Side) - left + 1, (int)place.Bottom / Side, Math.Min(rows - 1, (int)place.Top / Side));
    }

    /// <summary>Takes away all marks and fills the list with the rectangles that they made; no two overlap.</summary>
    public void Collect(List<Rectangle> areas)
    {
        areas.Clear();
        for (var row = 0; row < rows; row++)
        {
            for (var column = 0; column < columns; column++)
            {
                if (!tiles[row * columns + column])
                {
                    continue;
                }
                var width = tiles.AsSpan(row * columns + column, columns - column).IndexOf(false);
                if (width < 0)
                {
                    width = columns - column;
                }
                var height = 0;
                do
                {
                    tiles.AsSpan((row + height) * columns + column, width).Clear();
                    height++;
                }
                while (row + height < rows && !tiles.AsSpan((row + height) * columns + column, width).Contains(false));
                areas.Add(Rectangle.Intersect(new Rectangle(column * Side, row * Side, width * Side, height * Side), new Rectangle(Point.Empty, size)));
            }
        }
        Join(areas);
    }

    /// <summary>Makes one of two that lie close together.</summary>
    private static void Join(List<Rectangle> areas)
    {
        for (var i = 0; i < areas.Count; i++)
        {
            for (var j = i + 1; j < areas.Count; j++)
            {
                var both = Rectangle.Union(areas[i], areas[j]);
                if (Pixels(both) - Pixels(areas[i]) - Pixels(areas[j]) > PixelsOfAnArea || IsTouched(areas, both, i, j))
                {
                    continue;
                }
                areas[i] = both;
                areas[j] = areas[^1];
                areas.RemoveAt(areas.Count - 1);
                j = i;
            }
        }
    }

    private static bool IsTouched(List<Rectangle> areas, Rectangle place, int i, int j)
    {
        for (var other = 0; other < areas.Count; other++)
        {
            if (other != i && other != j && areas[other].IntersectsWith(place))
            {
                return true;
            }
        }
        return false;
    }

    private static int Pixels(Rectangle area) => area.Width * area.Height;
}
