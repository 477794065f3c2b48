using System.Drawing;
using System.IO.Hashing;
using System.Numerics;
using System.Runtime.InteropServices;

namespace Marrowby.Engine;

/// <summary>
/// Finds out in which places a picture differs from the one before. Each piece is known by a number that stands for all that
/// it looks like. Whatever came, went, or changed places with something else marks the tiles under it.
/// </summary>
internal sealed class PictureChanges
{
    /// <summary>Pixels.</summary>
    private const int TileSide = 8;

    /// <summary>Letters are moved to whole pixels after they were measured.</summary>
    private const float Margin = 1;

    /// <summary>What it costs to draw one more area, in pixels.</summary>
    private const int PixelsOfAnArea = 1000;

    /// <summary>Share of the picture from which on it is quicker to draw all of it.</summary>
    private const float Most = 0.7f;

    private readonly record struct Seen(ulong Look, Box Place);

    private readonly List<Rectangle> areas = [];
    private List<Seen> last = [], next = [];
    private Dictionary<ulong, int> lastByLook = [], nextByLook = [];
    private int[] places = [], ends = [], before = [];
    private bool[] isKept = [], tiles = [];
    private int columns, rows;
    private Size size;
    private bool isForgotten = true;

    /// <summary>What has to be drawn anew, in pixels from the lower left corner; no two overlap.</summary>
    public ReadOnlySpan<Rectangle> Areas => CollectionsMarshal.AsSpan(areas);

    /// <summary>The picture must be drawn as a whole the next time.</summary>
    public void Forget() => isForgotten = true;

    /// <summary>Begins a comparison. All painters of the picture follow, from the lowest to the highest, and then <see cref="Find"/>.</summary>
    public void Begin(Size size)
    {
        isForgotten |= size != this.size;
        this.size = size;
        (last, next) = (next, last);
        (lastByLook, nextByLook) = (nextByLook, lastByLook);
        next.Clear();
        nextByLook.Clear();
    }

    /// <summary>Adds what one camera sees. The cleared background counts as well.</summary>
    public void Add(Painter painter, in Pass pass)
    {
        var (toPixels, window) = (painter.ToPixels, new Box(0, 0, size.Width, size.Height));
        var (view, batch, look) = (LookOf(toPixels), -1, 0L);
        if (pass.Clears)
        {
            Add(LookOf(pass.Background), window);
        }
        var limits = window;
        foreach (ref var piece in painter.Pieces)
        {
            if (piece.Batch != batch)
            {
                batch = piece.Batch;
                ref readonly var shared = ref painter.Batches[batch];
                look = (long)view ^ LookOf(shared);
                limits = shared.Clip.IsNone ? window : shared.Clip.Bounds.Moved(toPixels).Cut(window);
            }
            var corners = painter.Vertices.Slice(piece.FirstVertex, piece.VertexCount);
            piece.Place = Around(corners, toPixels).Cut(limits);
            if (piece.Place is { Width: > 0, Height: > 0 })
            {
                Add(XxHash3.HashToUInt64(MemoryMarshal.AsBytes(corners), look), piece.Place);
            }
        }
    }

    private void Add(ulong look, in Box place)
    {
        // Twins are told apart by their order, which is the same each time.
        while (!nextByLook.TryAdd(look, next.Count))
        {
            look = look * 0x9E3779B97F4A7C15 + 1;
        }
        next.Add(new Seen(look, place));
    }

    private static ulong LookOf<T>(in T value) where T : unmanaged => XxHash3.HashToUInt64(MemoryMarshal.AsBytes(new ReadOnlySpan<T>(in value)));

    private static long LookOf(in Batch batch)
    {
        var (material, textures) = (batch.Material, batch.Texture.See() * 31L + batch.Material.SeeTextures());
        var time = material.Shader.Moves ? Wind.Time : 0;
        return (long)LookOf((batch.Clip, material.Signature, textures, time));
    }

    private static Box Around(ReadOnlySpan<Vertex> corners, in Matrix3x2 toPixels)
    {
        Vector2 low = corners[0].Position, high = low;
        foreach (ref readonly var corner in corners)
        {
            low = Vector2.Min(low, corner.Position);
            high = Vector2.Max(high, corner.Position);
        }
        var box = new Box(low.X, low.Y, high.X, high.Y).Moved(toPixels);
        return new Box(box.Left - Margin, box.Bottom - Margin, box.Right + Margin, box.Top + Margin);
    }

    /// <summary>Ends the comparison and fills <see cref="Areas"/>.</summary>
    public void Find()
    {
        areas.Clear();
        if (!isForgotten)
        {
            Compare();
        }
        if (isForgotten || !Collect())
        {
            areas.Clear();
            areas.Add(new Rectangle(Point.Empty, size));
        }
        isForgotten = false;
    }

    private void Compare()
    {
        (columns, rows) = ((size.Width + TileSide - 1) / TileSide, (size.Height + TileSide - 1) / TileSide);
        if (tiles.Length != columns * rows)
        {
            tiles = new bool[columns * rows];
        }
        Array.Clear(tiles);
        if (isKept.Length < last.Count)
        {
            isKept = new bool[last.Count * 2];
        }
        Array.Clear(isKept);
        if (places.Length < next.Count)
        {
            (places, ends, before) = (new int[next.Count * 2], new int[next.Count * 2], new int[next.Count * 2]);
        }
        var (highest, isInOrder) = (-1, true);
        for (var i = 0; i < next.Count; i++)
        {
            if (!lastByLook.TryGetValue(next[i].Look, out var place))
            {
                places[i] = -1;
                Mark(next[i].Place);
                continue;
            }
            places[i] = place;
            isKept[place] = true;
            isInOrder &= place > highest;
            highest = Math.Max(highest, place);
        }
        for (var i = 0; i < last.Count; i++)
        {
            if (!isKept[i])
            {
                Mark(last[i].Place);
            }
        }
        if (!isInOrder)
        {
            MarkSwapped();
        }
    }

    /// <summary>
    /// Finds the longest row of pieces that still lie above each other as before. Of any two that have changed places, at least
    /// one isn't in it, and that one is marked.
    /// </summary>
    private void MarkSwapped()
    {
        var length = 0;
        for (var i = 0; i < next.Count; i++)
        {
            if (places[i] < 0)
            {
                continue;
            }
            var (low, high) = (0, length);
            while (low < high)
            {
                var middle = (low + high) / 2;
                if (places[ends[middle]] < places[i])
                {
                    low = middle + 1;
                }
                else
                {
                    high = middle;
                }
            }
            before[i] = low == 0 ? -1 : ends[low - 1];
            ends[low] = i;
            length = Math.Max(length, low + 1);
        }
        var kept = length == 0 ? -1 : ends[length - 1];
        for (var i = next.Count - 1; i >= 0; i--)
        {
            if (i == kept)
            {
                kept = before[i];
            }
            else if (places[i] >= 0)
            {
                Mark(next[i].Place);
            }
        }
    }

    private void Mark(in Box place)
    {
        int left = (int)place.Left / TileSide, right = Math.Min(columns - 1, (int)place.Right / TileSide);
        int bottom = (int)place.Bottom / TileSide, top = Math.Min(rows - 1, (int)place.Top / TileSide);
        for (var row = bottom; row <= top; row++)
        {
            tiles.AsSpan(row * columns + left, right - left + 1).Fill(true);
        }
    }

    /// <summary>Joins marked tiles into rectangles; false when they are so many that the whole is quicker.</summary>
    private bool Collect()
    {
        if (tiles.AsSpan().Count(true) > tiles.Length * Most)
        {
            return false;
        }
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
                areas.Add(Rectangle.Intersect(new Rectangle(column * TileSide, row * TileSide, width * TileSide, height * TileSide), new Rectangle(Point.Empty, size)));
            }
        }
        Join();
        return true;
    }

    /// <summary>Makes one of two that lie close together.</summary>
    private void Join()
    {
        for (var i = 0; i < areas.Count; i++)
        {
            for (var j = i + 1; j < areas.Count; j++)
            {
                var both = Rectangle.Union(areas[i], areas[j]);
                if (Pixels(both) - Pixels(areas[i]) - Pixels(areas[j]) > PixelsOfAnArea || IsTouched(both, i, j))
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

    private bool IsTouched(Rectangle place, int i, int j)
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
