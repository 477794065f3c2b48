/*
 * Composes work clothes as static Costume objects from shared garments. Each costume has a Shirt,
 * whose sleeve kind, cuff, print and hem account for much of the difference between trades.
 * Aprons, belts, tools and hats are listed after it. Fixed colours cover leather, rope, straw and
 * metal, and the rest comes from Main, Trim and Accent.
 */
namespace Marrowby.ContentBuilder.People;

/// <summary>Work clothes. Each trade can be told by its hat, its apron or its tool.</summary>
public static class Trades
{
    /// <summary>
    /// Both lines of materials have to come first, since each costume below reads them as it is
    /// initialised.
    /// </summary>
    private static readonly Material Main = Material.Cloth, Trim = Material.Trim, Accent = Material.Accent;
    private static readonly Material Leather = "#8A4A3B", DarkLeather = "#4A3550", Gold = "#F7C948", Straw = "#F7D27A", White = "#FDFBF6",
        Rope = "#C9A86A";

    public static readonly Costume Rags = new(
        new Trousers(Accent, 0.66f) { IsTorn = true, Patch = Trim }, new Shoes(Rope, ShoeCut.Clog), new Shirt(Main, Sleeve.Rolled) { Hem = 10 },
        new Patches(Trim, Accent), new Belt(Rope, Rope, Width: 8) { IsSash = true });

    /// <summary>
    /// Rolled sleeves without a Cuff: the wider band of 47 at the sleeve's end takes the shirt's
    /// own Trim.
    /// </summary>
    public static readonly Costume RaggedSkirt = new(
        new Shoes(Rope, ShoeCut.Clog), new Shirt(Trim, Sleeve.Rolled), new Patches(Accent, Main),
        new Skirt(Main, 76) { IsTorn = true, Print = new(PrintKind.Checks, Accent, 34) },
        new Belt(Rope, Rope, Width: 8) { IsSash = true },
        new Shawl(Accent), new Hat(HatCut.Scarf, Trim, Accent));

    /// <summary>
    /// Hem -26 ends the button row at -50, since -24 is not below -38. The trousers are given twice
    /// with equal values, around the shirt, so a change to one belongs in the other as well.
    /// </summary>
    public static readonly Costume Farmer = new(
        new Trousers(Main) { Braces = true, Patch = Accent }, new Shoes(Rope, ShoeCut.Clog),
        new Shirt(Trim, Sleeve.Rolled) { Print = new(PrintKind.Checks, Accent, 26), Hem = -26 },
        new Trousers(Main) { Braces = true, Patch = Accent }, new Neckwear(NeckCut.Kerchief, Accent),
        new Hat(HatCut.Straw, Straw, Main));

    /// <summary>
    /// White is used for the skirt's Apron and for the Apron garment, so the two match; recolour
    /// both or neither.
    /// </summary>
    public static readonly Costume BakerWoman = new(
        new Shoes(Rope, ShoeCut.Clog), new Shirt(Trim, Sleeve.Puffed) { Print = new(PrintKind.Stripes, Main, 24) },
        new Skirt(Main, 88) { Apron = White, Border = Trim }, new Apron(White, 30),
        new Neckwear(NeckCut.Kerchief, Accent), new Hat(HatCut.Cook, White, White));

    /// <summary>
    /// The waistcoat cuts no sleeves, so the arms are the shirt's, in Trim with Accent cuffs.
    /// </summary>
    public static readonly Costume Tailor = new(
        new Trousers(Accent), new Shoes(DarkLeather, ShoeCut.Buckled), new Shirt(Trim) { Cuff = Accent }, new Waistcoat(Main, Gold),
        new TapeMeasure(Gold), new Glasses(Gold, GlassCut.HalfMoon));

    public static readonly Costume Seamstress = new(
        new Shoes(DarkLeather), new Shirt(Trim, Sleeve.Puffed) { Cuff = Main },
        new Skirt(Main, 100) { Apron = Trim, Print = new(PrintKind.Sprigs, Accent, 28) }, new TapeMeasure(Gold),
        new Hat(HatCut.Ribbon, Accent, Gold));

    /// <summary>
    /// The rings go on trunk and sleeves alike. With no Cuff set, the cuffs are plain Trim, laid
    /// over the rings.
    /// </summary>
    public static readonly Costume Sailor = new(
        new Trousers(Main), new Shoes(DarkLeather), new Shirt(Trim) { Print = new(PrintKind.Rings, Main, 20), Hem = 6 },
        new SailorCollar(Main), new Hat(HatCut.Sailor, Trim, Main));

    public static readonly Costume SailorDress = new(
        new Stockings(Trim), new Shoes(Accent, ShoeCut.Buckled), new Shirt(Trim, Sleeve.Puffed) { Cuff = Main },
        new Skirt(Main, 58) { Border = Trim }, new SailorCollar(Main),
        new Hat(HatCut.Sailor, Trim, Accent));

    /// <summary>
    /// The wide sleeves come from the shirt and keep its Trim, cuffs included, while the waistcoat
    /// adds Main to the trunk alone.
    /// </summary>
    public static readonly Costume Ranger = new(
        new Trousers(Accent), new Shoes(Leather, ShoeCut.Boot), new Shirt(Trim, Sleeve.Wide), new Waistcoat(Main, Gold),
        new Belt(Leather, Gold), new Sash(SashCut.Strap, Leather, Gold),
        new Cape(Main, Leather, 18), new Hat(HatCut.Plumed, Main, Accent));
}
