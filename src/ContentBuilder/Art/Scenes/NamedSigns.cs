/*
 * Keeps a table from sign names to drawing actions, and Draw looks a name up and hands its action
 * to Icon.Draw. Several entries share a helper: Face crops a figure to a portrait, Store fits a
 * building into the square, and Point makes a coin with a sign inside. Centred shrinks a normal
 * icon to fit such a coin. Nothing is painted until an action runs.
 */
using Marrowby.ContentBuilder.People;
using Marrowby.ContentBuilder.Town;
using Picture = Marrowby.ContentBuilder.Town.Picture;
using Ramp = Marrowby.ContentBuilder.Town.Ramp;

namespace Marrowby.ContentBuilder.Scenes;

/// <summary>Signs that screens choose while they run, by names of their own: the faces of the court, the stores, what a dialog is about.</summary>
public static class NamedSigns
{
    /// <summary>
    /// Names must match exactly, including case. A name entered twice raises no error; the later
    /// entry replaces the earlier one.
    /// </summary>
    public static readonly IReadOnlyDictionary<string, Action<Art>> All = new Dictionary<string, Action<Art>>
    {
        ["FaceIconKing"] = art => Face(art, Court.King, Palette.Plum, 26),
        ["FaceIconQueen"] = art => Face(art, Court.Queen, Palette.Leaf),
        ["FaceIconPrince"] = art => Face(art, Court.Prince, Palette.Sky, 18),
        ["FaceIconSecondPrince"] = art => Face(art, Court.Prince2, Palette.Orange, 12),
        ["FaceIconPrincess"] = art => Face(art, Court.Princess, Palette.Blossom),
        ["FaceIconMinister"] = art => Face(art, Court.Minister, Palette.Straw),
        ["FaceIconKnight"] = art => Face(art, Court.Knight, Palette.Glass),
        ["BarnIcon"] = art => Store(art, "Barn"),
        ["SiloIcon"] = art => Store(art, "Silo"),
        ["ApparelIcon"] = art => Store(art, "CostumeCabin"),
        ["PresentIcon_Costume"] = Icon.Dress,
        ["PresentIcon_Item"] = Icon.Basket,
        ["Point/balloon"] = art => Point(art, Palette.Sky, () =>
        {
            // The balloon comes from the harbour drawings and not from Icon, so it has its own
            // place and scale here instead of going through Centred.
            using (art.At(48, 70, 0.3f))
            {
                Harbour.Balloon(art, Palette.Red, Palette.Cream);
            }
        }),
        ["Point/business"] = art => Point(art, Palette.Green, () => Centred(art, Icon.Report)),
        ["Point/parade"] = art => Point(art, Palette.Red, () => Centred(art, Icon.Crown)),
        ["Point/cheer"] = art => Point(art, Palette.Orange, () => Centred(art, Icon.Speech)),
        ["Point/cheer-bonus"] = art => Point(art, Palette.Gold, () => Centred(art, Icon.Star)),
        ["Point/friend"] = art => Point(art, Palette.Blossom, () => Centred(art, Icon.Love)),
        ["Point/gifted"] = art => Point(art, Palette.Blue, () => Centred(art, Icon.Feather)),
        ["AttentionIcon"] = Attention,
        ["DustBoxIcon"] = Attention,
        ["FriendDemandAcceptIcon"] = Handshake,
        ["LuckyBag"] = art => Icon.LuckyBag(art, Palette.Red),
        ["Icon/scales"] = Scales,
    };

    /// <summary>In a round frame, out of which hats and crowns may look; the short are lifted up.</summary>
    static void Face(Art art, Person person, Ramp ground, float up = 0)
    {
        art.Solid(Shape.Circle(48, 52, 43), ground.Tint(0.45f), 0.4f);
        // The clip joins the circle with a box from -20 to 52. Shoulders are cut round below,
        // while a hat may stand out above the frame.
        using (art.In(Shape.Circle(48, 52, 41).Plus(Shape.Box(0, -20, 96, 52))))
        {
            // The feet are at 158 less the lift, far below the frame, so the upper body is what
            // shows. The king's 26 brings them to 132.
            Storybook.Figure(art, person, 51, 158 - up, 126, Everyday.Idle.At(0), false);
        }

        // The rim covers the lower half, from y = 58 around and back, so that it does not cross a
        // hat.
        art.Line(Shape.Curve(7, 58, 14, 76, 30, 90, 48, 94, 66, 90, 82, 76, 89, 58), Palette.Gold[-0.4f], 6);
        art.Line(Shape.Curve(7, 57, 14, 75, 30, 89, 48, 93, 66, 89, 82, 75, 89, 57), Palette.Gold[0.3f], 3);
    }

    /// <summary>
    /// The name must be a key of FacilityBook.Ranked, and is looked up when the sign is drawn.
    /// </summary>
    static void Store(Art art, string name)
    {
        var picture = Showcase.Of(FacilityBook.Ranked[name](4).Draw());
        var bounds = picture.Bounds;
        // The longer side becomes 90. A picture of 144 by 100 gets the scale 0.625, and the next
        // line moves its middle to 48, 48, which leaves 3 at the left.
        float size = 90 / Math.Max(bounds.Width, bounds.Height);
        picture.Place(art.Canvas, new(48 - (bounds.Left + bounds.Width / 2) * size, 48 - (bounds.Top + bounds.Height / 2) * size), size);
    }

    /// <summary>What events count: a coin of their own colour.</summary>
    static void Point(Art art, Ramp ramp, Action sign)
    {
        // The darker disc lies 4 right and 4 down, and shows as the thickness of the coin.
        art.Solid(Shape.Circle(50, 51, 41), ramp.Tint(-0.4f), 0.5f);
        art.Solid(Shape.Circle(46, 47, 41), ramp);
        art.Fill(Shape.Circle(46, 47, 32), Palette.Cream[0.3f]);
        art.Line(Shape.Circle(46, 47, 32), ramp[-0.6f], 2.4f);
        // The clip is 1 smaller than the ring, so a large sign keeps off its line. The sign must
        // draw on this same art for the clip to hold.
        using (art.In(Shape.Circle(46, 47, 31)))
        {
            sign();
        }
    }

    static void Centred(Art art, Action<Art> icon)
    {
        const float size = 0.54f;
        // Half the shrunken icon is taken from 46, 47, the middle of the coin, to find its upper
        // left corner.
        using (art.At(46 - Icon.Size / 2 * size, 47 - Icon.Size / 2 * size, size))
        {
            icon(art);
        }
    }

    static void Attention(Art art)
    {
        art.Solid(Shape.Poly(9, 48, 6, 92, 86, 4, 86), Palette.Gold);
        art.Solid(Shape.Smooth(41, 32, 55, 32, 52, 62, 44, 62), Palette.Frame, 0.5f, 0.8f);
        art.Solid(Shape.Circle(48, 73, 6), Palette.Frame, 0.5f, 0.8f);
    }

    /// <summary>What goods are worth in a barter.</summary>
    static void Scales(Art art)
    {
        var chain = Palette.Gold[-0.8f];
        // Chains come first: the pans then cover their lower ends, and the beam, from 19 to 30,
        // covers their tops at 26.
        foreach (var x in new[] { 20f, 76f })
        {
            art.Line(Shape.Lines(false, new(x - 15, 58), new(x, 26), new(x + 15, 58)), chain, 4);
            art.Solid(Shape.Smooth(x - 20, 57, x + 20, 57, x + 13, 71, x, 76, x - 13, 71), Palette.Gold);
        }

        art.Solid(Shape.Box(43, 14, 53, 84, 4), Palette.Gold);
        art.Solid(Shape.Box(10, 19, 86, 30, 5), Palette.Gold);
        art.Solid(Shape.Circle(48, 15, 9), Palette.Red);
        art.Solid(Shape.Smooth(24, 92, 30, 80, 66, 80, 72, 92), Palette.Gold);
    }

    /// <summary>Two hands, one from each side.</summary>
    static void Handshake(Art art)
    {
        var skin = Palette.Path.Toward(Palette.Blossom, 0.35f);
        // Each sleeve turns about the middle of its own box, here 13, 55.
        art.Solid(Shape.Turn(Shape.Box(0, 42, 26, 68, 5), 14, 13, 55), Palette.Sky);
        art.Solid(Shape.Turn(Shape.Box(70, 42, 96, 68, 5), -14, 83, 55), Palette.Red);
        // The right hand is painted first and a little darker, so that the left one, with the
        // finger lines, seems to hold it.
        art.Solid(Shape.Smooth(72, 46, 56, 38, 38, 42, 32, 54, 42, 60, 54, 56, 70, 68), skin.Tint(-0.1f));
        art.Solid(Shape.Smooth(24, 46, 42, 38, 54, 44, 70, 60, 68, 70, 58, 74, 46, 76, 34, 72, 22, 64), skin);
        foreach (var (x, y) in new[] { (62f, 64f), (54f, 69f), (45f, 71f) })
        {
            art.Line(Shape.Curve(x, y, x - 5, y - 7, x - 10, y - 10), skin[-0.8f], 2.2f);
        }

        using (art.At(36, 2, 0.26f))
        {
            Icon.Love(art);
        }
    }

    /// <summary>
    /// An unknown name throws KeyNotFoundException.
    /// </summary>
    public static Picture Draw(string name) => Icon.Draw(All[name]);
}
