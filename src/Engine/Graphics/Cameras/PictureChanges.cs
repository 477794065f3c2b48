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

    /// <summary>Share up to which the picture changes in a few places only.</summary>
    private const float Little = 0.15f;

    /// <summary>So many more calls to the driver cost as much as drawing all of a window above the town.</summary>
    private const int MostParts = 60;

    /// <summary>Where the town moves in so many places, it is quicker drawn as a whole than put together from the kept picture and what moves.</summary>
    private const int MostPatches = 250;

    private readonly TileMap changed = new();
    private readonly List<DrawnArea> areas = [], lowestAreas = [];
    private readonly List<Rectangle> areaPlaces = [];

    /// <summary>Where pieces above the lowest camera's lie that have to be drawn once for each area they touch, such as turning rays.</summary>
    private readonly List<Box> uncut = [];
    private List<SeenPiece> last = [], next = [];
    private Dictionary<ulong, int> lastByLook = [], nextByLook = [];

    /// <summary>For each piece, which of the last frame's it is, or -1.</summary>
    private int[] places = [];

    /// <summary>For each piece of the last frame, which it is now, or -1.</summary>
    private int[] newPlaces = [];
    private int[] ends = [], before = [];
    private int lowestCount, lastLowestCount;
    private ulong lowestView;
    private Size size, keptSize;
    private bool isForgotten = true;

    /// <summary>What has to be drawn anew; no two overlap.</summary>
    public ReadOnlySpan<DrawnArea> Areas => CollectionsMarshal.AsSpan(areas);

    /// <summary>Where those areas lie, in pixels from the lower left corner.</summary>
    public ReadOnlySpan<Rectangle> Places => CollectionsMarshal.AsSpan(areaPlaces);

    /// <summary>The same places for the lowest camera, with the pieces that don't come from the kept picture.</summary>
    public ReadOnlySpan<DrawnArea> LowestAreas => CollectionsMarshal.AsSpan(lowestAreas);

    /// <summary>Where the kept picture must be drawn anew first.</summary>
    public ReadOnlySpan<DrawnArea> StillAreas => still.Take(changed.Tiles);

    /// <summary>Whether the kept picture shows anything in the areas.</summary>
    public bool HasStill { get; private set; }

    private readonly StillLayers still = new();

    /// <summary>The picture must be drawn as a whole the next time.</summary>
    public void Forget() => isForgotten = true;

    /// <summary>And so must the kept picture.</summary>
    public void ForgetAll() => (isForgotten, keptSize) = (true, default);

    /// <summary>Begins a comparison. All painters of the picture follow, from the lowest to the highest, and then <see cref="Find"/>.</summary>
    public void Begin(Size size)
    {
        (last, next) = (next, last);
        (lastByLook, nextByLook) = (nextByLook, lastByLook);
        if (size != this.size)
        {
            // What lay in a larger picture may lie outside of this one.
            last.Clear();
            lastByLook.Clear();
            this.size = size;
            isForgotten = true;
        }

        next.Clear();
        nextByLook.Clear();
        lastLowestCount = lowestCount;
        lowestCount = -1;
        uncut.Clear();
    }

    /// <summary>Adds what one camera sees. The cleared background counts as well.</summary>
    public void Add(Painter painter)
    {
        var (toPixels, window) = (painter.ToPixels, new Box(0, 0, size.Width, size.Height));
        var (view, batch, look) = (LookOf(toPixels), -1, 0L);
        var limits = window;
        painter.HasPlaces = true;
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
            piece.Order = next.Count;
            if (piece.Place is { Width: > 0, Height: > 0 })
            {
                Add(XxHash3.HashToUInt64(MemoryMarshal.AsBytes(corners), look), piece.Place);
                if (lowestCount >= 0 && !painter.CanCut(piece))
                {
                    uncut.Add(piece.Place);
                }
            }
        }

        if (lowestCount < 0)
        {
            lowestCount = next.Count;
            FollowCamera(view);
        }
    }

    /// <summary>What was kept is of no use when the lowest camera has moved.</summary>
    private void FollowCamera(ulong view)
    {
        if (view != lowestView || size != keptSize)
        {
            (lowestView, keptSize) = (view, size);
            still.Forget(new TileGrid(size));
            lastLowestCount = 0;
        }
    }

    private void Add(ulong look, in Box place)
    {
        // Twins are told apart by their order, which is the same each time.
        while (!nextByLook.TryAdd(look, next.Count))
        {
            look = look * 0x9E3779B97F4A7C15 + 1;
        }

        next.Add(new SeenPiece { Look = look, Place = place, Since = FrameClock.Time });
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

    /// <summary>Ends the comparison and finds the areas.</summary>
    public void Find()
    {
        FindAreas();
        areaPlaces.Clear();
        foreach (var area in areas)
        {
            areaPlaces.Add(area.Place);
        }
    }

    private void FindAreas()
    {
        changed.Start(new TileGrid(size));
        Compare();
        HasStill = false;
        if (isForgotten || changed.Share > Most && !still.Any)
        {
            isForgotten = false;
            DrawAll();
            return;
        }

        changed.Collect(areas);
        if (HasManyParts())
        {
            changed.Mark(Around(areas));
            changed.Collect(areas);
        }

        HasStill = still.Any;
        if (HasStill)
        {
            if (changed.Share < Little)
            {
                still.LeaveOutFew(changed.Tiles);
            }

            changed.Collect(lowestAreas, still.Levels);
            if (changed.Share > Most && lowestAreas.Count > MostPatches)
            {
                HasStill = false;
                DrawAll();
            }
        }
    }

    private void DrawAll()
    {
        areas.Clear();
        areas.Add(new DrawnArea(new Rectangle(Point.Empty, size)));
    }

    private bool HasManyParts()
    {
        var more = 0;
        foreach (var place in uncut)
        {
            var parts = 0;
            foreach (var area in areas)
            {
                parts += place.Overlaps(area.Place.ToBox()) ? 1 : 0;
            }

            more += Math.Max(0, parts - 1);
        }

        return more > MostParts;
    }

    private static Box Around(List<DrawnArea> areas)
    {
        var all = areas[0].Place;
        foreach (var area in areas)
        {
            all = Rectangle.Union(all, area.Place);
        }

        return all.ToBox();
    }

    private void Compare()
    {
        if (newPlaces.Length < last.Count)
        {
            newPlaces = new int[last.Count * 2];
        }

        Array.Fill(newPlaces, -1);
        if (places.Length < next.Count)
        {
            (places, ends, before) = (new int[next.Count * 2], new int[next.Count * 2], new int[next.Count * 2]);
        }

        var (highest, isInOrder) = (-1, true);
        var pieces = CollectionsMarshal.AsSpan(next);
        for (var i = 0; i < pieces.Length; i++)
        {
            places[i] = lastByLook.GetValueOrDefault(pieces[i].Look, -1);
            isInOrder &= places[i] < 0 || places[i] > highest;
            highest = Math.Max(highest, places[i]);
        }

        if (!isInOrder)
        {
            DropSwapped(pieces.Length);
        }

        for (var i = 0; i < pieces.Length; i++)
        {
            if (places[i] >= 0)
            {
                newPlaces[places[i]] = i;
                pieces[i].Since = last[places[i]].Since;
            }
        }

        MarkOld();
        MarkNew(pieces);
    }

    private void MarkOld()
    {
        var below = -1;
        for (var i = 0; i < last.Count; i++)
        {
            if (newPlaces[i] >= 0)
            {
                below = newPlaces[i];
                continue;
            }

            changed.Mark(last[i].Place);
            if (i < lastLowestCount)
            {
                still.Lose(i, last[i].Place);
            }

            newPlaces[i] = below;
        }

        still.Renumber(newPlaces.AsSpan(0, lastLowestCount));
    }

    private void MarkNew(Span<SeenPiece> pieces)
    {
        for (var i = 0; i < pieces.Length; i++)
        {
            if (places[i] >= 0)
            {
                continue;
            }

            changed.Mark(pieces[i].Place);
            if (i < lowestCount && lastLowestCount > 0)
            {
                still.Add(i, pieces[i].Place);
            }
        }

        still.Look(pieces[..lowestCount]);
    }

    /// <summary>
    /// Finds the longest row of pieces that still lie above each other as before. Of any two that have changed places, at least one isn't
    /// in it, and that one counts as new.
    /// </summary>
    private void DropSwapped(int count)
    {
        var length = 0;
        for (var i = 0; i < count; i++)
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
        for (var i = count - 1; i >= 0; i--)
        {
            if (i == kept)
            {
                kept = before[i];
            }
            else
            {
                places[i] = -1;
            }
        }
    }
}
