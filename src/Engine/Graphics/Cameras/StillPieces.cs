using System.Drawing;

namespace Marrowby.Engine;

/// <summary>
/// Chooses what the lowest camera's picture keeps for long: all that stands still and has nothing moving behind it. That is drawn
/// once into a picture of its own, over which the rest moves, so that a snowflake doesn't cost the whole town behind it.
/// </summary>
internal sealed class StillPieces
{
    /// <summary>Seconds after which a piece counts as still, and for which it is left alone when something has moved behind it.</summary>
    private const double Patience = 0.5, Unrest = 10;

    private readonly TileMap stale = new(), moving = new();
    private readonly List<Rectangle> areas = [];
    private Size size;

    /// <summary>Whether there are any.</summary>
    public bool Any { get; private set; }

    /// <summary>Where their picture has to be drawn anew. The caller must draw it there, because the next call doesn't tell again.</summary>
    public ReadOnlySpan<Rectangle> TakeAreas()
    {
        stale.Collect(areas);
        return System.Runtime.InteropServices.CollectionsMarshal.AsSpan(areas);
    }

    /// <summary>Their picture is lost. Those that stand still are chosen anew.</summary>
    public void Forget(Size size)
    {
        this.size = size;
        stale.Start(size);
        stale.MarkAll();
    }

    /// <summary>A piece isn't what or where it was.</summary>
    public void Lose(in SeenPiece piece)
    {
        if (piece.IsStill)
        {
            stale.Mark(piece.Place);
        }
    }

    /// <summary>Goes through the pieces from the lowest to the highest.</summary>
    public void Choose(Span<SeenPiece> pieces)
    {
        Any = false;
        moving.Start(size);
        foreach (ref var piece in pieces)
        {
            var isStill = piece.IsStill || FrameClock.Time - piece.Since >= Patience && FrameClock.Time >= piece.RestlessUntil;
            if (isStill && moving.Touches(piece.Place))
            {
                isStill = false;
                piece.RestlessUntil = FrameClock.Time + Unrest;
            }
            if (isStill != piece.IsStill)
            {
                piece.IsStill = isStill;
                stale.Mark(piece.Place);
            }
            if (!isStill)
            {
                moving.Mark(piece.Place);
            }
            Any |= isStill;
        }
    }
}
