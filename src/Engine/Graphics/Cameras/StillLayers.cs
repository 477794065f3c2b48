using System.Runtime.InteropServices;

namespace Marrowby.Engine;

/// <summary>
/// Knows for each tile of the lowest camera's picture which of its pieces can be kept: all below the lowest one that moved there lately.
/// Those are drawn once into a picture of their own, over which the rest is drawn, so that a snowflake doesn't cost the whole town behind
/// it. Pieces are known by their place in the drawing order.
/// </summary>
internal sealed class StillLayers
{
    /// <summary>Seconds from one look at what stands still to the next. The first comes soon after the camera has come to rest.</summary>
    private const double FirstLook = 0.5, TimeBetweenLooks = 3;

    /// <summary>Tiles.</summary>
    private const int Few = 400;

    private readonly TileMap needed = new();
    private readonly List<DrawnArea> areas = [];
    private TileGrid grid;
    private int columns;
    private double nextLook;

    /// <summary>The highest piece that could be kept in each tile, by what has moved since the last look, and between the two before.</summary>
    private int[] limits = [], lastLimits = [];

    /// <summary>The highest piece that really lies in the kept picture of each tile.</summary>
    private int[] tops = [], nextTops = [];
    private bool[] isStale = [];

    /// <summary>In each tile, the kept picture shows all pieces up to this one; -1 for none.</summary>
    public int[] Levels { get; private set; } = [];

    /// <summary>Whether any tile keeps something.</summary>
    public bool Any { get; private set; }

    /// <summary>Begins anew: the camera has moved, or the window has another size.</summary>
    public void Forget(TileGrid grid)
    {
        if (grid != this.grid)
        {
            this.grid = grid;
            columns = grid.Columns;
            var count = columns * grid.Rows;
            (Levels, limits, lastLimits, tops, nextTops, isStale) = (new int[count], new int[count], new int[count], new int[count], new int[count], new bool[count]);
        }

        Array.Fill(Levels, -1);
        Array.Fill(tops, -1);
        Array.Fill(limits, int.MaxValue);
        Array.Fill(lastLimits, int.MaxValue);
        Array.Fill(isStale, true);
        Any = false;
        nextLook = FrameClock.Time + FirstLook;
    }

    /// <summary>A piece of the last frame isn't what or where it was.</summary>
    public void Lose(int piece, in Box place)
    {
        var tiles = grid.Around(place);
        for (var row = tiles.Top; Any && row < tiles.Bottom; row++)
        {
            for (var tile = row * columns + tiles.Left; tile < row * columns + tiles.Right; tile++)
            {
                isStale[tile] |= piece <= tops[tile];
            }
        }
    }

    /// <summary>Tells the new place in the order for each old one, or that of the nearest below that is still there.</summary>
    public void Renumber(ReadOnlySpan<int> places)
    {
        foreach (var pieces in (ReadOnlySpan<int[]>)[Levels, tops, limits, lastLimits])
        {
            foreach (ref var piece in pieces.AsSpan())
            {
                piece = piece < 0 ? -1 : piece < places.Length ? places[piece] : piece;
            }
        }
    }

    /// <summary>A piece has come or moved.</summary>
    public void Add(int piece, in Box place)
    {
        var tiles = grid.Around(place);
        for (var row = tiles.Top; row < tiles.Bottom; row++)
        {
            for (var tile = row * columns + tiles.Left; tile < row * columns + tiles.Right; tile++)
            {
                limits[tile] = Math.Min(limits[tile], piece - 1);
                Levels[tile] = Math.Min(Levels[tile], piece - 1);
                if (piece <= tops[tile])
                {
                    tops[tile] = piece - 1;
                    isStale[tile] = true;
                }
            }
        }
    }

    /// <summary>From time to time, chooses anew what is kept, because some things have come to rest.</summary>
    public void Look(ReadOnlySpan<SeenPiece> pieces)
    {
        if (FrameClock.Time < nextLook)
        {
            return;
        }

        var highest = pieces.Length - 1;
        while (highest >= 0 && !IsStill(pieces[highest]))
        {
            highest--;
        }

        for (var tile = 0; tile < Levels.Length; tile++)
        {
            Levels[tile] = Math.Min(highest, Math.Min(limits[tile], lastLimits[tile]));
        }

        Array.Fill(nextTops, -1);
        for (var i = 0; i <= highest; i++)
        {
            var tiles = grid.Around(pieces[i].Place);
            for (var row = tiles.Top; row < tiles.Bottom; row++)
            {
                for (var tile = row * columns + tiles.Left; tile < row * columns + tiles.Right; tile++)
                {
                    nextTops[tile] = i <= Levels[tile] ? i : nextTops[tile];
                }
            }
        }

        for (var tile = 0; tile < tops.Length; tile++)
        {
            isStale[tile] |= tops[tile] != nextTops[tile];
        }

        (tops, nextTops) = (nextTops, tops);
        (limits, lastLimits) = (lastLimits, limits);
        Array.Fill(limits, int.MaxValue);
        Any = highest >= 0;
        nextLook = FrameClock.Time + TimeBetweenLooks;
    }

    /// <summary>
    /// Where only a little of the kept picture is out of date, it isn't used until the next look: for the driver, to turn to another
    /// picture costs more than to draw these places whole.
    /// </summary>
    public void LeaveOutFew(ReadOnlySpan<bool> shown)
    {
        var count = 0;
        for (var tile = 0; tile < shown.Length; tile++)
        {
            count += MustRedraw(shown, tile) ? 1 : 0;
        }

        if (count is 0 or > Few)
        {
            return;
        }

        for (var tile = 0; tile < shown.Length; tile++)
        {
            Levels[tile] = MustRedraw(shown, tile) ? -1 : Levels[tile];
        }
    }

    private bool MustRedraw(ReadOnlySpan<bool> shown, int tile) => shown[tile] && isStale[tile] && Levels[tile] >= 0;

    private static bool IsStill(in SeenPiece piece) => FrameClock.Time - piece.Since >= FirstLook / 2;

    /// <summary>
    /// Where the kept picture must be drawn anew before it can be shown in the given tiles. The caller must do it, because the next call
    /// doesn't tell again.
    /// </summary>
    public ReadOnlySpan<DrawnArea> Take(bool[] shown)
    {
        needed.Start(grid);
        for (var tile = 0; tile < shown.Length; tile++)
        {
            if (MustRedraw(shown, tile))
            {
                (needed.Tiles[tile], isStale[tile]) = (true, false);
            }
        }

        needed.Collect(areas, Levels);
        foreach (ref var area in CollectionsMarshal.AsSpan(areas))
        {
            area = new DrawnArea(area.Place, UpTo: area.Above);
        }

        return CollectionsMarshal.AsSpan(areas);
    }
}
