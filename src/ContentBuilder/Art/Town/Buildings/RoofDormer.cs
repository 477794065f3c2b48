/*
 * Sets a small Block with its own roof on the front slope, using the main roof's curve to find
 * where the two surfaces meet, and clips away what would lie inside the tiles.
 */
namespace Marrowby.ContentBuilder.Town;

internal sealed partial class RoofShape
{
    /// <summary>A small house front standing on the slope: a block of its own, clipped where it sinks into the tiles.</summary>
    void Dormer(Art art, float part)
    {
        const float width = 0.66f, wall = 30, peak = 30, overhang = 0.09f;
        float a = a0 + (a1 - a0) * part, front = b1 - 0.22f, floor = Over(front) - 3;
        // Where the main slope reaches a height above the dormer's floor.
        float Meets(float height)
        {
            var b = front;
            // Walks up the slope in steps of 0.02 and gives up at the ridge, so a roof too low for
            // the dormer still ends the loop.
            while (b > middle && Over(b) < floor + height)
            {
                b -= 0.02f;
            }

            return b;
        }

        float near = a + width / 2, far = a - width / 2, back = Math.Max(middle, Meets(wall + peak) - 0.1f);
        Fixture[] window = [new Window(0.5f, 8) { Width = 17, Height = 22 }];
        // The ridge is turned across the main one. Emptying Dormers stops the small roof from
        // growing dormers of its own without end.
        var small = roof with { Height = peak, Gable = ridgeAlongX ? Side.Left : Side.Right, Chimney = null, Dormers = [], Overhang = overhang };
        var block = ridgeAlongX
            ? new Block(far, back, width, front - back, wall) { Plinth = 0, Roof = small, Left = window }
            : new Block(back, far, front - back, width, wall) { Plinth = 0, Roof = small, Right = window };

        SKPoint heel = P(far, front, floor), toe = P(near, front, floor), valley = P(near + overhang, Meets(wall), Over(Meets(wall)));
        var top = P(a, Meets(wall + peak), Over(Meets(wall + peak)) + 3);
        var aside = heel.X + (ridgeAlongX ? -120 : 120);
        art.Line(Shape.Lines(false, heel, toe, valley).Moved(2, 3), Palette.Shadow.Alpha(0.3f), 7, 1.6f);
        // The clip is tight only along the foot and the near valley; above and on the far side it
        // is left wide open.
        using (art.In(Shape.Lines(true, heel, toe, valley, top, new(top.X, top.Y - 90), new(aside, top.Y - 90), new(aside, heel.Y))))
        using (art.At(0, -floor))
        using (art.Edged(Hue.Shade(roof.Ramp.Deep, 0.6f), 1, 700))
        {
            block.Draw(art);
        }
    }
}
