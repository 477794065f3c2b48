/*
 * Describes the butler and the maid as plain data. CastBook reads both, gives them the idle sets
 * Serving and Dusting, and makes a jumbo of the butler only. Their costumes are listed from the
 * skin outward, and that order decides what covers what: the butler's waistcoat comes before his
 * tailcoat, the maid's skirt before her apron.
 */
using static Marrowby.ContentBuilder.People.Stuff;

namespace Marrowby.ContentBuilder.People;

/// <summary>Who keeps the family's house.</summary>
public static class Household
{
    /// <summary>
    /// Must stay above the two figures, because static fields are initialised in the order in which
    /// they are written and the costumes read these colours at once. Linen is shared: it is the
    /// butler's shirt and gloves as well as the maid's stockings, cuffs, frills and apron, so a new
    /// shade changes both. Black is used by the butler alone and is really a dark violet grey.
    /// </summary>
    private static readonly Material Black = "#4A4264", Linen = "#FDFBF6";

    /// <summary>Ninety-nine years old. Nobody has ever seen his eyes, or a drop spilled.</summary>
    public static readonly Person Butler = new(true, 99)
    {
        Stature = new(1, 1.06f, 0.96f, 0.78f, Stoop: 7),
        Build = Build.Lean,
        Head = new(Jaw: 2, Nose: Nose.Potato) { Wrinkles = true },
        Eyes = new(34, 30) { Look = EyeLook.Smiling },
        Brows = new() { IsBushy = true },
        Mouth = Mouth.Small,
        Beard = Beard.Walrus,
        FrontHair = FancyFront.Comb,
        BackHair = FancyBack.Comb,
        HairColor = "#E9E4F0",
        Costume = new(new Trousers("#8C86A6"), new Shoes("#3D2F45"), new Shirt(Linen), new Waistcoat("#F3D27A", Gold),
            new Tailcoat(Black, Black, Gold), new Gloves(Linen), new Neckwear(NeckCut.Bow, Black)),
    };

    /// <summary>She means well. The vases know.</summary>
    public static readonly Person Maid = new(false, 18)
    {
        Head = new(Nose: Nose.Snub) { Plaster = true },
        Eyes = new(48, 58) { Lashes = 1 },
        EyeColor = "#6FB04A",
        Mouth = Mouth.Grin,
        FrontHair = FrontHair.Fringe,
        BackHair = FancyBack.TwinTails,
        HairColor = "#C4683A",
        Costume = new(new Stockings(Linen), new Shoes("#3D2F45", ShoeCut.Buckled), new Shirt("#4E5A94", Sleeve.Puffed) { Cuff = Linen },
            new Skirt("#4E5A94", 76) { Frills = 1, Frill = Linen, Apron = Linen }, new Apron(Linen, 44) { IsFrilled = true },
            new Neckwear(NeckCut.Bow, Red), new Hat(HatCut.Frill, Linen, "#4E5A94")),
    };
}
