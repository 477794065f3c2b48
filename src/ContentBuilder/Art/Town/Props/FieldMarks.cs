/*
 * Lists pictures as pairs of a path and a function that draws them, so going through All paints
 * nothing until a caller runs Make. Most entries come from the marks table: Bubble paints the
 * paper and then calls the entry's icon inside it. The private icon methods here draw in the same
 * square as those of Icon, with their middle near x 48, so Bubble can scale either kind alike. The
 * glow and the two states of the praise board are added after the marks.
 */
namespace Marrowby.ContentBuilder.Town;

/// <summary>
/// What hangs over a building to call the player: a bubble whose tip is at 0, 0. And the board beside the nursery, which tells
/// visitors whether its children may be praised.
/// </summary>
public static class FieldMarks
{
    /// <summary>
    /// Height of the bubble's middle above its tip, and the bubble's radius. Its lower edge is thus
    /// at -7, and the tail bridges the rest.
    /// </summary>
    const float high = 30, round = 23;

    /// <summary>
    /// The name becomes the last part of the picture's path, so renaming an entry moves its
    /// picture. Paper colours the bubble, and the icon is painted over it.
    /// </summary>
    static readonly (string Name, Ramp Paper, Action<Art> Icon)[] marks =
    [
        ("new", Palette.Gold, Bang), ("ready", Palette.Green, Tick), ("letter", Palette.Cream, Icon.Letter), ("coin", Palette.Cream, Icon.Coin), ("basket", Palette.Cream, Icon.Basket),
        ("offer", Palette.Blossom, OfferedHeart), ("agony", Palette.Sky, Pondering), ("friend", Palette.Cream, Couple), ("retry", Palette.Blossom, Icon.Ring), ("reject", Palette.Cream, BrokenHeart),
        ("report", Palette.Cream, art => Icon.Diploma(art, 1)), ("trophy", Palette.Cream, Icon.GoldTrophy), ("heart", Palette.Cream, Icon.Love), ("star", Palette.Cream, Icon.Star),
        ("gift", Palette.Cream, Icon.RedGift), ("crown", Palette.Cream, Icon.Crown), ("scissors", Palette.Cream, Icon.Scissors), ("clock", Palette.Cream, Icon.Hourglass),
    ];

    public static IEnumerable<(string Path, Func<Picture> Make)> All()
    {
        foreach (var (name, paper, icon) in marks)
        {
            // The function keeps the name, paper and icon of its own round, because foreach makes
            // new variables each time; running it later still draws the right mark.
            yield return ($"Field/Mark/{name}", () => Picture.Draw(new(-40, -70, 40, 12), art => Bubble(art, paper, icon), 2));
        }

        // The glow is centred on 0, 0 rather than standing on it. Its alpha falls from 0.9 over
        // 0.4 to 0, so it has no visible edge at radius 66.
        yield return ("Field/Mark/glow", () => Picture.Draw(new(-70, -70, 70, 70), art => art.Glow(Shape.Circle(0, 0, 66), default, 66, Palette.Gold[0.9f].Alpha(0.9f), Palette.Gold[0.5f].Alpha(0.4f), Palette.Gold.Base.Alpha(0)), 0));
        foreach (var (name, open) in new[] { ("open", true), ("closed", false) })
        {
            yield return ($"Field/Praise/{name}", () => Picture.Draw(new(-50, -90, 50, 20), art => PraiseBoard(art, open), 2));
        }
    }

    static void Bubble(Art art, Ramp paper, Action<Art> icon)
    {
        // The tail begins at about -13, well inside the circle, so that joining the two shapes
        // gives one outline without a seam.
        var bubble = Shape.Circle(0, -high, round).Plus(Shape.Smooth(-9, -high + 17, 0, -high + 16, 9, -high + 17, 3, -5, 0, 0, -3, -5));
        art.Solid(bubble, paper, 0.35f);
        const float size = 36 / Icon.Size;
        // Scales the icon to 36 units and centres it on the bubble: its corner comes to -18, -48.
        // The square's corners lie about 2.5 units outside the circle, so an icon should leave
        // them empty.
        using (art.At(-Icon.Size * size / 2, -high - Icon.Size * size / 2, size))
        {
            icon(art);
        }
    }

    static void Bang(Art art)
    {
        art.Solid(Shape.Smooth(36, 8, 60, 8, 55, 60, 41, 60), Palette.White, 0.5f);
        art.Solid(Shape.Circle(48, 78, 10), Palette.White, 0.5f);
    }

    static void Tick(Art art)
    {
        var tick = Shape.Lines(false, new(16, 50), new(40, 74), new(82, 24));
        // The wide green stroke shows 4 units on either side of the white one and sets it off from
        // the green paper.
        art.Line(tick, Palette.Green[-1], 24);
        art.Line(tick, SKColors.White, 16);
    }

    static void OfferedHeart(Art art)
    {
        Icon.Love(art);
        // The ring goes over the lower right of the heart, so the heart must be painted first.
        using (art.At(40, 44, 0.58f))
        {
            Icon.Ring(art);
        }
    }

    /// <summary>Somebody can't make up their mind.</summary>
    static void Pondering(Art art)
    {
        foreach (var x in new[] { 18f, 48f, 78f })
        {
            art.Solid(Shape.Circle(x, 52, 11), Palette.White, 0.5f);
        }
    }

    static void Couple(Art art)
    {
        foreach (var (x, coat, hair) in new[] { (28f, Palette.Sky, Palette.Wood), (68f, Palette.Red, Palette.Straw) })
        {
            art.Solid(Shape.Smooth(x - 22, 88, x - 18, 58, x, 50, x + 18, 58, x + 22, 88), coat);
            // The hair is a full disc, and the face laid over its lower part leaves only a fringe.
            art.Solid(Shape.Circle(x, 34, 19), hair);
            art.Solid(Shape.Ellipse(x, 40, 15, 14), Palette.Path.Toward(Palette.Blossom, 0.3f), 0.4f);
        }

        // At this scale the heart's middle comes to about x 48, midway between the two heads at 28
        // and 68.
        using (art.At(36, 0, 0.26f))
        {
            Icon.Love(art);
        }
    }

    static void BrokenHeart(Art art)
    {
        Icon.Love(art);
        var crack = Shape.Lines(false, new(48, 18), new(40, 36), new(56, 48), new(42, 62), new(50, 86));
        art.Line(crack, Palette.Red[-1.1f], 11);
        // Nearly the colour of the paper behind this mark, so the heart seems split right through;
        // the darker stroke below leaves an edge of 2.5 on both sides.
        art.Line(crack, Palette.Cream[0.2f], 6);
    }

    static void PraiseBoard(Art art, bool open)
    {
        foreach (var x in new[] { -19f, 19f })
        {
            art.Line(Shape.Lines(false, new(x, 0), new(x, -52)), Palette.Wood[-0.9f], 8);
            art.Line(Shape.Lines(false, new(x - 0.6f, 0), new(x - 0.6f, -52)), Palette.Wood[0.2f], 5);
        }

        art.Solid(Shape.Box(-32, -64, 32, -18, 6), Palette.Wood.Tint(0.1f), 0.6f);
        art.Solid(Shape.Box(-27, -59, 27, -23, 4), open ? Palette.Cream : Palette.Sky.Toward(Palette.White, 0.5f), 0.3f);
        art.Solid(Shape.Poly(3, -38, -62, 0, -80, 38, -62, 34, -56, 0, -71, -34, -56), Palette.Blossom, 0.8f);
        if (open)
        {
            // A medal like a flower.
            for (var i = 0; i < 8; i++)
            {
                // Eight petals, 45 degrees apart, around the middle of the paper at -41. They
                // reach from 7 to 19 units out, and the disc of radius 11 painted next hides their
                // inner ends.
                art.Solid(Shape.Circle(13 * MathF.Cos(i * MathF.PI / 4), -41 + 13 * MathF.Sin(i * MathF.PI / 4), 6), Palette.Gold, 0.5f, 0.6f);
            }

            art.Fill(Shape.Circle(0, -41, 11), Palette.Cream[0.4f]);
            art.Solid(Icon.Heart(0, -41, 8), Palette.Warning, 0.7f, 0.7f);
        }
        else
        {
            // Cutting a second circle, moved to the upper right, out of the first leaves a
            // crescent; with two stars on pale blue it means closed.
            art.Solid(Shape.Circle(-3, -41, 12).Minus(Shape.Circle(4, -46, 11)), Palette.Gold, 0.7f, 0.7f);
            art.Fill(Shape.Star(11, -50, 5, 1.8f, 4, 0.4f), SKColors.White);
            art.Fill(Shape.Star(15, -36, 3.6f, 1.3f, 4, 0.4f), SKColors.White);
        }

        // Grass and flower come last, to cover the feet of the posts.
        art.Fill(Shape.Ellipse(-24, 0, 9, 4), Palette.Grass[-0.2f]);
        Foliage.Flower(art, 25, -3, 7, Palette.Blossom, 5);
    }
}
