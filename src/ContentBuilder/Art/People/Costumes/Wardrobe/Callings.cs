/*
 * Composes costumes from garments, each a static Costume that is built once when the type is
 * initialised. The lists run from legs and shoes over the shirt and outer layers to the hat. The
 * shirt brings its own sleeves, so cuffs and sleeve shape are chosen there.
 */
namespace Marrowby.ContentBuilder.People;

/// <summary>Clothes of those whom the whole town knows: who brings letters, music, books and flowers.</summary>
public static class Callings
{
    private static readonly Material Main = Material.Cloth, Trim = Material.Trim, Accent = Material.Accent;
    /// <summary>
    /// Strings convert to Material here. These fields must stay above the costumes: static fields
    /// are initialised in textual order, and a costume placed before them would take their default
    /// values.
    /// </summary>
    private static readonly Material Leather = "#8A4A3B", DarkLeather = "#4A3550", Gold = "#F7C948", Straw = "#F7D27A", White = "#FDFBF6",
        Red = "#D9583F";

    /// <summary>
    /// Hem 12 makes the shirt longer than the default 2, but the button row still ends at -24, as
    /// the next step, 2, is not below 0.
    /// </summary>
    public static readonly Costume Postman = new(
        new Trousers(Main), new Shoes(DarkLeather), new Shirt(Main) { Cuff = Accent, Hem = 12 }, new Belt(Leather, Gold),
        new Letters(White, Red), new Sash(SashCut.Strap, Leather, Gold),
        new Neckwear(NeckCut.Collar, Trim), new Hat(HatCut.Peaked, Main, Accent));

    public static readonly Costume Musician = new(
        new Trousers(White), new Shoes(DarkLeather, ShoeCut.Boot), new Shirt(Main) { Cuff = Gold, Hem = 10 }, new Frogging(Gold),
        new Belt(White, Gold), new Epaulettes(Gold), new Neckwear(NeckCut.Collar, Accent), new Hat(HatCut.Shako, Main, Accent));

    /// <summary>
    /// The shirt sets no Cuff, so Sleeves.Cut falls back to its cloth, Trim.
    /// </summary>
    public static readonly Costume Scholar = new(
        new Trousers(Accent), new Shoes(DarkLeather, ShoeCut.Buckled), new Shirt(Trim), new Waistcoat(Accent, Gold),
        new Coat(Main, Trim, Gold), new Neckwear(NeckCut.Bow, Accent), new Glasses(Gold), new Hat(HatCut.Beret, Main, Accent));

    /// <summary>
    /// The apron colour is written twice, for the skirt and for the Apron garment; change both
    /// together to keep them matching.
    /// </summary>
    public static readonly Costume Florist = new(
        new Stockings(Trim), new Shoes(Leather, ShoeCut.Boot), new Shirt(Trim, Sleeve.Puffed) { Print = new(PrintKind.Stripes, Main, 22) },
        new Skirt(Main, 86) { Border = Trim, Apron = "#8FBF63" }, new Apron("#8FBF63", 30),
        new Posy("#F29AB0", Red), new Neckwear(NeckCut.Kerchief, Accent), new Hat(HatCut.FlowerStraw, Straw, Accent));

    public static readonly Costume Librarian = new(
        new Shoes(DarkLeather, ShoeCut.Buckled), new Shirt(Trim) { Cuff = Main },
        new Skirt(Main, 118) { Flare = 0.94f, Border = Accent, Print = new(PrintKind.Checks, Accent, 34) }, new Waistcoat(Main, Gold),
        new Neckwear(NeckCut.Ruffle, Trim), new Pendant(Gold, Accent), new Glasses(Gold, GlassCut.HalfMoon),
        new Hat(HatCut.Ribbon, Accent, Gold));
}
