/*
 * Composes costumes that mostly carry something extra, such as wings, a tail, a propeller or
 * streamers, which are listed as garments like the rest. The two winged costumes also set Motion
 * to Hover, in an initialiser that runs after the garments are passed in. The others do not set
 * Motion here.
 */
namespace Marrowby.ContentBuilder.People;

/// <summary>Costumes with a life of their own: something on them beats, spins, swishes or flies.</summary>
public static class Moving
{
    /// <summary>
    /// Keep the materials above the costumes, which read them during static initialisation.
    /// </summary>
    private static readonly Material Main = Material.Cloth, Trim = Material.Trim, Accent = Material.Accent;
    private static readonly Material Leather = "#8A4A3B", Gold = "#F7C948", White = "#FDFBF6", Dark = "#4A3550";

    public static readonly Costume Butterfly = new(
        new Stockings(Trim), new Shoes(Accent), new Wings(Main, Accent), new Bodice(Accent, Trim),
        new Skirt(Main, 50) { Flare = 1.1f, Frills = 1 }, new Butterflies(Main, Accent),
        new Hat(HatCut.Wreath, Accent, Trim))
    { Motion = Figures.Costumes.Hover };

    /// <summary>
    /// Dark rings are painted on trunk and sleeves, but the cuffs stay plain Main, because Sleeves
    /// lays them over the print.
    /// </summary>
    public static readonly Costume Bee = new(
        new Stockings(Dark), new Shoes(Dark), new Wings(White, White, Round: true),
        new Shirt(Main, Sleeve.Puffed) { Print = new(PrintKind.Rings, Dark, 34) }, new Breeches(Main, Dark),
        new Ruff(White), new Hat(HatCut.Feelers, Dark, Main))
    { Motion = Figures.Costumes.Hover };

    public static readonly Costume Cat = new(
        new Tail(Main, Trim), new Trousers(Main), new Shoes(Trim), new Shirt(Main) { Cuff = Trim, Hem = 4 }, new Gloves(Trim),
        new Neckwear(NeckCut.Bow, Accent), new Hat(HatCut.CatEars, Main, Accent));

    /// <summary>
    /// The same trousers stand before and after the shirt; keep the two entries equal, or their
    /// cloth and braces will differ.
    /// </summary>
    public static readonly Costume Tinkerer = new(
        new Stockings(Trim, Accent.Base), new Trousers(Main, 0.5f) { Braces = true }, new Shoes(Leather, ShoeCut.Boot),
        new Shirt(Trim, Sleeve.Rolled) { Print = new(PrintKind.Stripes, Accent), Hem = -24 },
        new Trousers(Main, 0.5f) { Braces = true }, new Neckwear(NeckCut.Bow, Accent), new Propeller(Accent),
        new Hat(HatCut.Cap, Main, Accent));

    public static readonly Costume Winter = new(
        new Trousers(Accent), new Shoes(Leather, ShoeCut.Boot), new Shirt(Trim), new Coat(Main, Trim, Gold), new Gloves(Accent),
        new Streamers(Accent), new Neckwear(NeckCut.Scarf, Accent),
        new Hat(HatCut.Nightcap, Accent, White));

    /// <summary>
    /// The tabard receives a function, not a finished shape; given an x and y, it yields a heart
    /// with size argument 20.
    /// </summary>
    public static readonly Costume Guardsman = new(
        new Armour("#AFC0D2", "#7D8AA3", Gold), new Gloves("#AFC0D2"), new Tabard(Main, Gold, (x, y) => Stuff.Heart(x, y, 20)),
        new Belt(Leather, Gold), new Helmet("#AFC0D2", Gold), new Plume(Accent));
}
