/*
 * Checks that figures drawn by `FigureFrame` stay within `FigureFrame.Room`. The test builds blank
 * sprites as large as the largest piece found for each slot, dresses figures of many statures in
 * them and plays each clip, seen from both sides. `ReachOf` lets each frame draw into a fresh
 * `Corners` and measures how far its vertices lie from the origin. Only the furthest reach is
 * kept, with a text that tells which drawing it came from.
 */
using System.Drawing;
using System.Numerics;
using Marrowby.ContentBuilder.People;
using Marrowby.Figures;
using Clip = Marrowby.Figures.Clip;
using Geometry = Marrowby.Engine.Geometry;
using Material = Marrowby.Engine.Material;
using Picture = Marrowby.ContentBuilder.People.Picture;

namespace Marrowby.Tests;

/// <summary>
/// A drawing keeps the places of its corners in little room. Whoever reaches out of it would be squashed at its edge: tall hats
/// first, then the heads below them.
/// </summary>
public sealed class FigureRoomTests : NetTest
{
    private const float DrawingsPerSecond = 6;

    [Fact]
    public void NobodyReachesOutOfTheRoomOfADrawing()
    {
        var fixedCast = CastBook.All.Concat(CastBook.Jumbos).Select(role => role.Person).ToList();
        var pictures = Catalogue.Bundles().SelectMany(static part => part.Pattern.Pictures()).Concat(fixedCast.SelectMany(static person => person.Cut().Pictures())).ToList();
        // Held things keep their own sizes here. Only the worn pieces are widened to the largest
        // of their slot.
        var things = new BindAsset([.. PropBox.Pictures.Pictures().Select(static picture => SpriteOf(picture.Key, SizeOf(picture)))]);

        // One figure that wears the largest piece of everything. A hood hides the hair, so there is another one without.
        var largest = pictures.GroupBy(static picture => picture.Slot).ToDictionary(static slot => slot.Key, static slot => slot.Select(SizeOf).Aggregate(Vector2.Max));
        // The fixed cast brings its own statures; `Distinct` keeps equal ones from being drawn
        // twice.
        Stature[] statures = [.. new[] { 0, 3, 9, 14, 20, 70 }.Select(Stature.Of).Concat(fixedCast.Select(static person => person.Stature)).Distinct()];
        Clip?[] motions = [null, .. Catalogue.MenCostumes.Concat(Catalogue.WomenCostumes).Select(static costume => costume.Motion).OfType<Clip>().Distinct()];
        var (furthest, who) = (0f, "");
        foreach (var hasHood in new[] { false, true })
        {
            // Without a hood, slots whose key contains `_hood_` are left out. The dictionary goes
            // by the sprite's name, which for `_anime_` keys is longer than the slot's key.
            var sprites = largest.Where(slot => hasHood || !slot.Key.Contains("_hood_")).Select(static slot => SpriteOf(slot.Key, slot.Value)).ToDictionary(static sprite => sprite.Name);
            // Motions are tried at one stature only, so the two lists add up instead of
            // multiplying.
            foreach (var (stature, motion) in statures.Select(static stature => (stature, (Clip?)null)).Concat(motions.Select(static motion => (Stature.Of(20), motion))))
            {
                var looks = new FigureLooks(sprites, things, stature) { Motion = motion };
                foreach (var clip in Animations.All)
                {
                    // The end of the clip counts too: one second at 6 drawings gives the seven
                    // times 0, 1/6 and so on up to 1.
                    for (var i = 0; i <= clip.Seconds * DrawingsPerSecond; i++)
                    {
                        foreach (var view in Views.Both)
                        {
                            var reach = ReachOf(new FigureFrame(looks, clip, i / DrawingsPerSecond, view, isMirrored: false, hasShadow: true));
                            (furthest, who) = reach > furthest ? (reach, $"{clip.Set} {clip.Name} at {i / DrawingsPerSecond:0.0} s, {view}, {stature}") : (furthest, who);
                        }
                    }
                }
            }
        }

        Assert.True(furthest < FigureFrame.Room, $"{furthest} units: {who}");
        // If nothing were drawn, the reach would stay 0 and pass the check above, so a least reach
        // is asked for as well.
        Assert.True(furthest > FigureFrame.Room / 4, "Nothing was measured.");
    }

    private static Vector2 SizeOf(Picture picture) => Piece.SizeOf(picture, Slots.MiddleOf(picture.Slot), 1);

    /// <summary>
    /// The size lies in the rectangle alone, so one blank texture of a single pixel serves for each
    /// sprite.
    /// </summary>
    private static Sprite SpriteOf(string key, Vector2 size) =>
        new(Blank.Value, new RectangleF(0, 0, size.X, size.Y), name: key.Contains("_anime_") ? key + "_0_100" : key);

    private static readonly Lazy<Texture> Blank = new(static () => new Texture(1, 1));

    /// <summary>
    /// Takes the larger of the two distances along the axes, not the diagonal: a corner at (-3, 2)
    /// reaches 3.
    /// </summary>
    private static float ReachOf(FigureFrame frame)
    {
        var corners = new Corners();
        frame.Draw(corners, Matrix3x2.Identity, uint.MaxValue);
        var reach = 0f;
        foreach (var corner in corners.Geometry.Vertices)
        {
            reach = Math.Max(reach, Math.Max(Math.Abs(corner.Position.X), Math.Abs(corner.Position.Y)));
        }

        return reach;
    }

    private sealed class Corners : IShapes
    {
        public Geometry Geometry { get; } = new();

        /// <summary>
        /// Material and texture are ignored, so that the corners of a whole figure gather in one
        /// geometry.
        /// </summary>
        public Geometry Use(Material? material, Texture texture) => Geometry;
    }
}
