using System.Drawing;
using System.IO.Hashing;
using System.Numerics;
using System.Runtime.InteropServices;

namespace Marrowby.Engine;

/// <summary>
/// Finds out in which places a picture differs from the one before. Whatever came, went, or changed places with something else
/// marks the place under it.
/// </summary>
internal sealed class PictureChanges
{
    /// <summary>Letters are moved to whole pixels after they were measured.</summary>
    private const float Margin = 1;

    /// <summary>Share of the picture from which on it is quicker to draw all of it.</summary>
    private const float Most = 0.7f;

    private readonly TileMap changed = new();
    private readonly List<Rectangle> areas = [];
    private List<SeenPiece> last = [], next = [];
    private Dictionary<ulong, int> lastByLook = [], nextByLook = [];
    private int[] places = [], ends = [], before = [];
    private bool[] isKept = [];
    private int lowestCount;
    private Size size;
    private bool isForgotten = true;

    /// <summary>What has to be drawn anew, in pixels from the lower left corner; no two overlap.</summary>
    public ReadOnlySpan<Rectangle> Areas => CollectionsMarshal.AsSpan(areas);

    /// <summary>What the lowest camera sees and needn't draw anew.</summary>
    public StillPieces Still { get; } = new();

    /// <summary>The picture must be drawn as a whole the next time.</summary>
    public void Forget() => isForgotten = true;

    /// <summary>Begins a comparison. All painters of the picture follow, from the lowest to the highest, and then <see cref="Find"/>.</summary>
    public void Begin(Size size)
    {
        if (size != this.size)
        {
            this.size = size;
            isForgotten = true;
            last.Clear();
            next.Clear();
            Still.Forget(size);
        }
        (last, next) = (next, last);
        (lastByLook, nextByLook) = (nextByLook, lastByLook);
        next.Clear();
        nextByLook.Clear();
        lowestCount = -1;
    }

    /// <summary>Adds what one camera sees. The cleared background counts as well.</summary>
    public void Add(Painter painter, in Pass pass)
    {
        var (toPixels, window) = (painter.ToPixels, new Box(0, 0, size.Width, size.Height));
        var (view, batch, look) = (LookOf(toPixels), -1, 0L);
        if (pass.Clears)
        {
            Add(LookOf(pass.Background), window, -1);
        }
        var limits = window;
        var pieces = painter.Pieces;
        for (var i = 0; i < pieces.Length; i++)
        {
            ref var piece = ref pieces[i];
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
                Add(XxHash3.HashToUInt64(MemoryMarshal.AsBytes(corners), look), piece.Place, i);
            }
        }
        if (lowestCount < 0)
        {
            lowestCount = next.Count;
        }
    }

    private void Add(ulong look, in Box place, int number)
    {
        // Twins are told apart by their order, which is the same each time.
        while (!nextByLook.TryAdd(look, next.Count))
        {
            look = look * 0x9E3779B97F4A7C15 + 1;
        }
        next.Add(new SeenPiece { Look = look, Place = place, Number = number, Since = FrameClock.Time });
    }

    private static ulong LookOf<T>(in T value) where T : unmanaged => XxHash3.HashToUInt64(MemoryMarshal.AsBytes(new ReadOnlySpan<T>(in value)));

    private static long LookOf(in Batch batch)
    {
        var (material, textures) = (batch.Material, batch.Texture.See() * 31L + batch.Material.SeeTextures());
        double time = material.Shader.Moves ? Wind.Time : 0;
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

    /// <summary>Ends the comparison, fills <see cref="Areas"/>, and tells the pieces of the lowest painter whether they stand still.</summary>
    public void Find(Painter lowest)
    {
        changed.Start(size);
        Compare();
        var pieces = CollectionsMarshal.AsSpan(next)[..lowestCount];
        Still.Choose(pieces);
        foreach (ref readonly var piece in pieces)
        {
            if (piece.Number >= 0)
            {
                lowest.Pieces[piece.Number].IsStill = piece.IsStill;
            }
        }
        if (isForgotten || changed.Share > Most)
        {
            isForgotten = false;
            areas.Clear();
            areas.Add(new Rectangle(Point.Empty, size));
            return;
        }
        changed.Collect(areas);
    }

    private void Compare()
    {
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
        var pieces = CollectionsMarshal.AsSpan(next);
        for (var i = 0; i < pieces.Length; i++)
        {
            ref var piece = ref pieces[i];
            if (!lastByLook.TryGetValue(piece.Look, out var place))
            {
                places[i] = -1;
                changed.Mark(piece.Place);
                continue;
            }
            places[i] = place;
            isKept[place] = true;
            isInOrder &= place > highest;
            highest = Math.Max(highest, place);
            var known = last[place];
            (piece.Since, piece.IsStill, piece.RestlessUntil) = (known.Since, known.IsStill, known.RestlessUntil);
        }
        for (var i = 0; i < last.Count; i++)
        {
            if (!isKept[i])
            {
                changed.Mark(last[i].Place);
                Still.Lose(last[i]);
            }
        }
        if (!isInOrder)
        {
            MarkSwapped(pieces);
        }
    }

    /// <summary>
    /// Finds the longest row of pieces that still lie above each other as before. Of any two that have changed places, at least
    /// one isn't in it, and that one is marked.
    /// </summary>
    private void MarkSwapped(Span<SeenPiece> pieces)
    {
        var length = 0;
        for (var i = 0; i < pieces.Length; i++)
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
        for (var i = pieces.Length - 1; i >= 0; i--)
        {
            if (i == kept)
            {
                kept = before[i];
                continue;
            }
            if (places[i] < 0)
            {
                continue;
            }
            changed.Mark(pieces[i].Place);
            Still.Lose(pieces[i]);
            (pieces[i].Since, pieces[i].IsStill) = (FrameClock.Time, false);
        }
    }
}
