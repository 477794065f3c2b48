/*
 * Gives scenes seen from the side their common parts: buildings, trees, clouds and the fading of
 * distant colours. House and Tree work out a sprite and its place, then pass both to Thing, which
 * paints it and tints it with the air colour. Far does the same fading for single colours, so that
 * ground and things match at equal haze.
 */
using Marrowby.ContentBuilder.Town;

namespace Marrowby.ContentBuilder.Scenes;

/// <summary>Houses, trees and clouds of a picture seen from the side.</summary>
/// <param name="air">The colour that distant things fade into.</param>
public abstract class Scenery(SKColor air)
{
    protected SKColor Air => air;

    protected SKColor Far(SKColor colour, float haze) => Hue.Mix(colour, air, haze);

    /// <summary>A building whose front corner stands at x, y.</summary>
    protected void House(Art art, Building building, float x, float y, float scale, float haze, bool flip = false)
    {
        // The sprite's origin is moved back by its front corner. With a corner at 20, 60 and scale
        // 0.5, x = 100 puts the origin at 90, or at 110 when flipped.
        var foot = Iso.At(building.Width, building.Depth);
        Thing(art, building.Draw(), x - (flip ? -1 : 1) * foot.X * scale, y - foot.Y * scale, scale, haze, flip);
    }

    /// <summary>
    /// Takes a Conifer or a Tree; another type fails in the cast. A Tree's sprite is made with its
    /// x, so moving it also changes that number.
    /// </summary>
    protected void Tree(Art art, object tree, float x, float y, float scale, float haze) =>
        Thing(art, tree is Conifer c ? c.Sprite(3) : ((Tree)tree).Sprite((int)x), x, y, scale, haze);

    /// <summary>Things further away lose colour to the air.</summary>
    protected void Thing(Art art, Sprite sprite, float x, float y, float scale, float haze, bool flip = false)
    {
        // SrcATop tints what is painted and leaves the empty parts clear.
        using var filter = SKColorFilter.CreateBlendMode(air.Alpha(haze), SKBlendMode.SrcATop);
        using var paint = new SKPaint { ColorFilter = filter };
        // The layer gathers shadow, body and resting parts, so that they fade together when
        // Restore applies the paint.
        art.Canvas.SaveLayer(paint);
        sprite.Floor?.Place(art.Canvas, new(x, y), scale, flip);
        (flip ? sprite.FlippedShadow : sprite.Shadow)?.Place(art.Canvas, new(x, y), scale, flip);
        sprite.Body.Place(art.Canvas, new(x, y), scale, flip);
        foreach (var motion in sprite.Motions.Where(m => !m.Working))
        {
            motion.Frames[0].Place(art.Canvas, new(x, y), scale, flip);
        }

        art.Canvas.Restore();
    }

    protected static void Cloud(Art art, float x, float y, float size)
    {
        using var here = art.At(x, y, size);
        var puffs = new SKPath();
        foreach (var (px, py, rx, ry) in new[] { (-66f, -16f, 46f, 24f), (-22f, -34f, 44f, 34f), (30f, -42f, 50f, 42f), (78f, -18f, 48f, 26f), (4f, -10f, 96f, 20f) })
        {
            // Joining the puffs first gives one outline, so the half-clear halo does not double
            // where they overlap.
            puffs = puffs.Plus(Shape.Ellipse(px, py, rx, ry));
        }

        art.Fill(puffs, SKColors.White.Alpha(0.5f), 5);
        art.Fill(puffs, new(0, -84), new(0, 12), SKColors.White, SKColors.White, Hue.Mix(Palette.Foam, Palette.Sky[0.5f], 0.3f));
    }
}
