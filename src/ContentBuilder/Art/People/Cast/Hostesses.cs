/*
 * Describes the two hostesses, who have faces and hair of their own but get their clothes from one
 * method. Maron and Caron each call Booth with three colours while the class is initialised, and
 * CastBook then makes a normal role and a jumbo of each. A change of cut therefore belongs in
 * Booth and reaches both sisters, a change of colour in the call of one.
 */
using static Marrowby.ContentBuilder.People.Stuff;

namespace Marrowby.ContentBuilder.People;

/// <summary>The sisters at the draw machine. They share a wardrobe, a birthday and not one opinion.</summary>
public static class Hostesses
{
    /// <summary>Shakes the machine first and thinks later.</summary>
    public static readonly Person Maron = new(false, 17)
    {
        Head = new(Nose: Nose.Snub) { Freckles = true },
        Eyes = new(50, 60) { Lashes = 1 },
        EyeColor = "#E08A2E",
        Mouth = Mouth.Grin,
        FrontHair = FrontHair.Fringe,
        BackHair = FancyBack.Buns,
        HairColor = "#9A5230",
        Costume = Booth("#E8813A", "#7A3E2A", "#F7C948"),
    };

    /// <summary>Knows the odds by heart.</summary>
    public static readonly Person Caron = new(false, 17)
    {
        Eyes = new(48, 56, 0.24f, 0.16f) { Lashes = 2, OuterCorner = 3 },
        Brows = new(6, 3, -3),
        EyeColor = "#3F9E9A",
        Mouth = Mouth.Smirk,
        FrontHair = FrontHair.Page,
        BackHair = BackHair.Bob,
        HairColor = "#5E7FB8",
        Costume = Booth("#3F9E9A", "#33508A", "#F29AB0"),
    };

    /// <summary>
    /// Main goes to cuffs and skirt and, through its Base, into the stockings; dark to boots,
    /// bodice and hat; bright to sash, bow and trimmings. For Caron that makes a #3F9E9A skirt
    /// under a #F29AB0 sash. The sash has to follow bodice and skirt, since later garments lie on
    /// top and it covers the place where they meet.
    /// </summary>
    private static Costume Booth(Material main, Material dark, Material bright) => new(
        new Stockings(White, main.Base), new Shoes(dark, ShoeCut.Boot), new Shirt(White, Sleeve.Puffed) { Cuff = main },
        new Bodice(dark, bright),
        new Skirt(main, 56) { Flare = 1.16f, Frills = 1, Frill = White, Print = new(PrintKind.Stripes, White, 26) },
        new Belt(bright, Gold) { IsSash = true },
        new Neckwear(NeckCut.Bow, bright), new Hat(HatCut.DollHat, dark, bright));
}
