/*
 * Draws a straight fence by projecting points along one tile axis and laying rails and uprights
 * between them. Sprite wraps a single tile of Draw in a fixed frame, while Draw itself takes other
 * lengths. Draw picks one of two styles by Pickets, and both leave the strokes of a rail to Rail.
 * Inside this record the plain name Sprite means the method, which is why the type is reached as
 * Town.Sprite.
 */
namespace Marrowby.ContentBuilder.Town;

/// <summary>Fences run along tile edges from 0, 0: rails on posts, or pickets.</summary>
public sealed record Fence(Ramp Wood)
{
    public bool Pickets { get; init; }

    /// <summary>One tile of fence; anchored at the tile corner it starts from.</summary>
    public Sprite Sprite(bool alongX) => Town.Sprite.Plain(new(-90, -50, 90, 60), art => Draw(art, alongX));

    /// <param name="alongX">To the lower right, else to the lower left.</param>
    public void Draw(Art art, bool alongX, float tiles = 1)
    {
        SKPoint At(float t, float z) => alongX ? Iso.At(t, 0, z) : Iso.At(0, t, z);
        // A fence to the lower left shows its other side, so its wood is shaded.
        var ramp = alongX ? Wood : Wood.Shaded(0.4f);
        if (Pickets)
        {
            Rail(art, ramp, At(0, 9), At(tiles, 9), 3);
            Rail(art, ramp, At(0, 19), At(tiles, 19), 3);
            // Seven gaps to a tile need eight pickets, hence the loop up to and including count. A
            // length of 1.5 gives 10 gaps of 0.15 tiles.
            var count = (int)(tiles * 7);
            for (var i = 0; i <= count; i++)
            {
                var p = At(tiles * i / count, 0);
                art.Solid(Shape.Poly(0.8f, p.X - 3, p.Y, p.X + 3, p.Y, p.X + 3, p.Y - 23, p.X, p.Y - 28, p.X - 3, p.Y - 23), ramp, 0.5f, 0.8f);
            }

            return;
        }

        // Posts stand half a tile apart: one tile has them at 0, 0.5 and 1. Rails follow their
        // post and the next post covers their ends; the last post starts no rail.
        for (var i = 0; i <= tiles * 2; i++)
        {
            var p = At(i / 2f, 0);
            art.Solid(Shape.Poly(1.5f, p.X - 3.6f, p.Y + 1, p.X + 3.6f, p.Y + 1, p.X + 3.4f, p.Y - 24, p.X, p.Y - 27, p.X - 3.4f, p.Y - 24), ramp, 0.7f, 0.8f);
            if (i < tiles * 2)
            {
                foreach (var z in new[] { 9f, 18f })
                {
                    Rail(art, ramp, At(i / 2f, z + art.Dice.Wobble(1)), At(i / 2f + 0.5f, z + art.Dice.Wobble(1)), 4.4f);
                }
            }
        }
    }

    static void Rail(Art art, Ramp ramp, SKPoint from, SKPoint to, float width)
    {
        var line = Shape.Lines(false, from, to);
        art.Line(line, ramp[-0.8f], width + 1);
        art.Line(line, ramp[0], width - 0.6f);
        // The highlight lies above the middle of the rail. For a width of 3 the strokes are 4, 2.4
        // and 0.84 wide, which leaves a dark edge of 0.8 on both sides.
        art.Line(line.Moved(0, -width * 0.24f), ramp[0.5f], width * 0.28f);
    }
}
