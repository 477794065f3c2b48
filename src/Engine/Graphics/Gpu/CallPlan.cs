using System.Drawing;
using System.Runtime.InteropServices;

namespace Marrowby.Engine;

/// <summary>One call to the driver: triangles that share all that it has to switch.</summary>
internal struct Call
{
    /// <summary>A batch that has the texture and values of all of them.</summary>
    public int Batch;

    /// <summary>The area that limits them, or <see cref="CallPlan.Everywhere"/>.</summary>
    public int Area;
    public int FirstIndex, IndexCount;

    /// <inheritdoc cref="Piece.IsShrunk"/>
    public bool IsShrunk;
}

/// <summary>
/// Puts the pieces of a picture into as few calls as possible, because each costs the driver as much as many pixels. A piece goes along
/// with an earlier one of its kind when nothing was drawn over its place since then.
/// </summary>
internal sealed class CallPlan
{
    /// <summary>In place of an area's number: what was cut to fit needs no limits.</summary>
    public const int Everywhere = -1;

    /// <summary>Pixels. Smaller ones would find more pieces that don't touch, but take longer to look at.</summary>
    private const int TileSide = 32;

    private readonly Dictionary<(int Texture, ulong Material, ClipRegion Clip), int> kinds = [];
    private readonly List<Call> calls = [];
    private readonly List<(int Piece, int FirstVertex, int Call)> chosen = [];
    private int[] kindOfBatch = [], lastCalls = [], topCalls = [];

    /// <summary>For each small square of the picture the pieces that are drawn there, as in <see cref="DrawnArea"/>.</summary>
    private (int Above, int UpTo)[] limits = [];
    private TileGrid grid;
    private uint[] indices = new uint[4096];
    private int indexCount, columns;

    public List<Call> Calls => calls;
    public ReadOnlySpan<uint> Indices => indices.AsSpan(0, indexCount);

    /// <summary>Plans what lies within the areas, which are pixels from the lower left corner and don't overlap.</summary>
    public void Make(Painter painter, ReadOnlySpan<DrawnArea> areas, Size size)
    {
        calls.Clear();
        chosen.Clear();
        FindKinds(painter.Batches);
        columns = size.Width / TileSide + 1;
        Forget(ref topCalls, columns * (size.Height / TileSide + 1));
        FindLimits(areas, size);
        for (var i = 0; i < painter.Pieces.Length; i++)
        {
            var piece = painter.Pieces[i];
            if (piece.Place is not { Width: > 0, Height: > 0 } || !IsDrawn(piece, out var isWhole))
            {
                continue;
            }

            if (isWhole)
            {
                chosen.Add((i, piece.FirstVertex, FindCall(piece, piece.Place, Everywhere)));
                continue;
            }

            for (var area = 0; area < areas.Length; area++)
            {
                Choose(painter, piece, i, areas[area], area);
            }
        }

        CollectIndices(painter);
    }

    private void FindLimits(ReadOnlySpan<DrawnArea> areas, Size size)
    {
        grid = new TileGrid(size);
        var count = grid.Columns * grid.Rows;
        if (limits.Length < count)
        {
            limits = new (int, int)[count];
        }

        limits.AsSpan(0, count).Fill((int.MaxValue, int.MaxValue));
        foreach (var area in areas)
        {
            var tiles = grid.Around(area.Place.ToBox());
            for (var row = tiles.Top; row < tiles.Bottom; row++)
            {
                limits.AsSpan(row * grid.Columns + tiles.Left, tiles.Width).Fill((area.Above, area.UpTo));
            }
        }
    }

    /// <summary>Whether any of it is drawn, and whether all of it, so that it needs no limits though it may lie in many areas.</summary>
    private bool IsDrawn(in Piece piece, out bool isWhole)
    {
        var tiles = grid.Around(piece.Place);
        var (any, all) = (false, true);
        for (var row = tiles.Top; row < tiles.Bottom && (all || !any); row++)
        {
            foreach (var (above, upTo) in limits.AsSpan(row * grid.Columns + tiles.Left, tiles.Width))
            {
                var isDrawn = piece.Order > above && piece.Order <= upTo;
                any |= isDrawn;
                all &= isDrawn;
            }
        }

        isWhole = all;
        return any;
    }

    private static void Forget(ref int[] numbers, int count)
    {
        if (numbers.Length < count)
        {
            numbers = new int[count * 2];
        }

        numbers.AsSpan(0, count).Fill(-1);
    }

    private void FindKinds(ReadOnlySpan<Batch> batches)
    {
        kinds.Clear();
        if (kindOfBatch.Length < batches.Length)
        {
            kindOfBatch = new int[batches.Length * 2];
        }

        for (var i = 0; i < batches.Length; i++)
        {
            ref readonly var batch = ref batches[i];
            var look = (batch.Texture.Serial, batch.Material.Signature, batch.Clip);
            if (!kinds.TryGetValue(look, out kindOfBatch[i]))
            {
                kinds.Add(look, kindOfBatch[i] = kinds.Count);
            }
        }

        Forget(ref lastCalls, kinds.Count * 2);
    }

    private void Choose(Painter painter, in Piece piece, int number, in DrawnArea area, int areaNumber)
    {
        var limits = new Box(area.Place.Left, area.Place.Top, area.Place.Right, area.Place.Bottom);
        if (piece.Order <= area.Above || piece.Order > area.UpTo || !piece.Place.Overlaps(limits))
        {
            return;
        }

        var firstVertex = piece.FirstVertex;
        var fits = piece.Place.IsWithin(limits) || painter.TryCut(piece, limits, out firstVertex);
        var call = FindCall(piece, piece.Place.Cut(limits), fits ? Everywhere : areaNumber);
        chosen.Add((number, fits ? firstVertex : piece.FirstVertex, call));
    }

    /// <summary>The last call of its kind, unless something was drawn over the place since then.</summary>
    private int FindCall(in Piece piece, in Box place, int area)
    {
        int left = (int)place.Left / TileSide, right = (int)place.Right / TileSide, bottom = (int)place.Bottom / TileSide, top = (int)place.Top / TileSide;
        var highest = -1;
        for (var row = bottom; row <= top; row++)
        {
            foreach (var call in topCalls.AsSpan(row * columns + left, right - left + 1))
            {
                highest = Math.Max(highest, call);
            }
        }

        ref var last = ref lastCalls[kindOfBatch[piece.Batch] * 2 + (area == Everywhere ? 0 : 1)];
        if (last < 0 || last < highest || calls[last].Area != area)
        {
            last = calls.Count;
            calls.Add(new Call { Batch = piece.Batch, Area = area });
        }

        CollectionsMarshal.AsSpan(calls)[last].IsShrunk |= piece.IsShrunk;
        for (var row = bottom; row <= top; row++)
        {
            topCalls.AsSpan(row * columns + left, right - left + 1).Fill(last);
        }

        return last;
    }

    /// <summary>Call by call, and within each in the order of the pieces.</summary>
    private void CollectIndices(Painter painter)
    {
        var calls = CollectionsMarshal.AsSpan(this.calls);
        foreach (var (piece, _, call) in chosen)
        {
            calls[call].IndexCount += painter.Pieces[piece].IndexCount;
        }

        indexCount = 0;
        foreach (ref var call in calls)
        {
            call.FirstIndex = indexCount;
            indexCount += call.IndexCount;
            call.IndexCount = 0;
        }

        if (indices.Length < indexCount)
        {
            indices = new uint[indexCount * 2];
        }

        foreach (var (number, firstVertex, call) in chosen)
        {
            ref readonly var piece = ref painter.Pieces[number];
            var to = indices.AsSpan(calls[call].FirstIndex + calls[call].IndexCount, piece.IndexCount);
            painter.Indices.Slice(piece.FirstIndex, piece.IndexCount).CopyTo(to);
            if (firstVertex != piece.FirstVertex)
            {
                foreach (ref var index in to)
                {
                    index += (uint)(firstVertex - piece.FirstVertex);
                }
            }

            calls[call].IndexCount += piece.IndexCount;
        }
    }
}
