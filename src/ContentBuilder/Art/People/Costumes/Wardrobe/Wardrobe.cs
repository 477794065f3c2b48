/*
 * Holds a set of static costumes, each built once from a list of garments that know how to cut
 * themselves. Apart from the baby's bundle, each costume has shoes and a Shirt, and the Shirt
 * brings the sleeves. Optional details, such as a cuff, print, apron or border, are set in
 * initialisers; what is left out falls back to the garment's own default. A new costume needs just
 * another field below the materials.
 */
namespace Marrowby.ContentBuilder.People;

/// <summary>
/// The costumes. Main, Trim and Accent take the colours of the costume colour that is worn; all other colours are fixed.
/// </summary>
public static class Wardrobe
{
    /// <summary>
    /// The materials are initialised before the costumes because they stand above them; moved
    /// below, they would still be unset when a costume reads them.
    /// </summary>
    private static readonly Material Main = Material.Cloth, Trim = Material.Trim, Accent = Material.Accent;
    private static readonly Material Leather = "#8A4A3B", DarkLeather = "#4A3550", Gold = "#F7C948", Straw = "#F7D27A", Red = "#D9583F";

    /// <summary>
    /// One garment is the whole costume: Swaddle draws sack, ribbons and bow itself and cuts no
    /// sleeves, so no shirt is listed.
    /// </summary>
    public static readonly Costume Swaddled = new(new Swaddle(Main, Trim));

    /// <summary>
    /// Here the trousers follow the shirt and are listed once. The ring print leaves out its third
    /// argument, so that takes its default.
    /// </summary>
    public static readonly Costume Schoolboy = new(
        new Stockings(Trim, Accent.Base),
        new Shoes(Leather),
        new Shirt(Trim, Sleeve.Rolled) { Print = new(PrintKind.Rings, Accent) },
        new Trousers(Main, 0.5f) { Braces = true, Patch = Gold },
        new Neckwear(NeckCut.Kerchief, Gold));

    public static readonly Costume Gardener = new(
        new Trousers(Accent, 0.7f),
        new Shoes(Leather, ShoeCut.Boot),
        new Shirt(Trim, Sleeve.Rolled),
        new Waistcoat(Main, Gold),
        new Neckwear(NeckCut.Kerchief, Red),
        new Hat(HatCut.Straw, Straw, Red));

    /// <summary>
    /// The trousers have a fixed colour, so a change of the worn colours reaches the coat,
    /// waistcoat, shirt and stockings, but not them.
    /// </summary>
    public static readonly Costume Gentleman = new(
        new Stockings(Trim),
        new Trousers("#5A4A7A", 0.55f),
        new Shoes(DarkLeather, ShoeCut.Buckled),
        new Shirt(Trim),
        new Waistcoat(Accent, Trim),
        new Coat(Main, Main, Gold),
        new Neckwear(NeckCut.Ruffle, Trim));

    /// <summary>
    /// Accent is used for the trouser patch and the bow, so the two change colour together.
    /// </summary>
    public static readonly Costume OldClerk = new(
        new Trousers("#8A6A8A") { Patch = Accent },
        new Shoes("#7A4A2B"),
        new Shirt(Trim),
        new Waistcoat(Main, Gold),
        new Neckwear(NeckCut.Bow, Accent));

    /// <summary>
    /// Trim is not used here: Main reaches the shirt and Accent the kerchief, while trousers, shoes
    /// and apron keep fixed colours.
    /// </summary>
    public static readonly Costume Smith = new(
        new Trousers("#5A4A5E"),
        new Shoes(DarkLeather, ShoeCut.Boot),
        new Shirt(Main, Sleeve.Rolled),
        new Apron("#A8683F"),
        new Neckwear(NeckCut.Kerchief, Accent));

    /// <summary>
    /// Shirt, apron and hat are all Trim, so the stripes in Main are what sets the shirt apart from
    /// the apron.
    /// </summary>
    public static readonly Costume Baker = new(
        new Trousers(Main),
        new Shoes(Leather),
        new Shirt(Trim, Sleeve.Rolled) { Print = new(PrintKind.Stripes, Main) },
        new Apron(Trim),
        new Neckwear(NeckCut.Kerchief, Accent),
        new Hat(HatCut.Cook, Trim, Trim));

    public static readonly Costume Pinafore = new(
        new Stockings(Trim),
        new Shoes(Red, ShoeCut.Buckled),
        new Shirt(Main, Sleeve.Puffed) { Cuff = Trim },
        new Skirt(Main, 54) { Apron = Trim, Border = Accent, Print = new(PrintKind.Dots, Trim) },
        new Neckwear(NeckCut.Collar, Trim));

    /// <summary>
    /// No Cuff is given, so the puffed sleeves end in bands of the shirt's Trim.
    /// </summary>
    public static readonly Costume Festive = new(
        new Stockings(Trim),
        new Shoes("#7A4A2B"),
        new Shirt(Trim, Sleeve.Puffed),
        new Bodice(Accent, Trim),
        new Skirt(Main, 84) { Apron = Trim, Border = Accent },
        new Hat(HatCut.Wreath, "#F6A6B8", Trim));

    public static readonly Costume TownDress = new(
        new Shoes(DarkLeather),
        new Shirt(Main) { Cuff = Trim },
        new Skirt(Main, 108) { Apron = Trim, Border = Accent, Print = new(PrintKind.Sprigs, Accent, 28) },
        new Neckwear(NeckCut.Collar, Trim));

    /// <summary>
    /// The field shares its name with a garment type. After new, C# looks up types alone, so new
    /// Shawl(Accent) makes the garment and does not refer to this field.
    /// </summary>
    public static readonly Costume Shawl = new(
        new Shoes(DarkLeather),
        new Shirt(Trim, Sleeve.Wide),
        new Skirt(Main, 110) { Border = Trim, Print = new(PrintKind.Stripes, Trim, 26) },
        new Shawl(Accent),
        new Hat(HatCut.MobCap, Trim, Accent),
        new Glasses(Gold));

    public static readonly Costume FarmWife = new(
        new Shoes(Leather, ShoeCut.Boot),
        new Shirt(Trim, Sleeve.Rolled),
        new Bodice(Main, Trim),
        new Skirt(Accent, 78) { Apron = Trim, Print = new(PrintKind.Checks, Trim, 30) },
        new Hat(HatCut.Scarf, Main, Trim));

    /// <summary>
    /// Cape and Hood take the same two materials; change them together, or the hood will no longer
    /// match the cape.
    /// </summary>
    public static readonly Costume RedCape = new(
        new Stockings(Trim),
        new Shoes(Leather, ShoeCut.Boot),
        new Shirt(Trim),
        new Skirt(Accent, 78) { Border = Trim },
        new Cape(Main, Trim), new Hood(Main, Trim));

    /// <summary>
    /// Cuffs, skirt border and crown are fixed gold and red, so they stay the same while the dress
    /// follows Main and the bodice Accent.
    /// </summary>
    public static readonly Costume Princess = new(
        new Shoes(Accent),
        new Shirt(Main, Sleeve.Puffed) { Cuff = Gold },
        new Bodice(Accent, Trim),
        new Skirt(Main, 122) { Border = Gold, Print = new(PrintKind.Dots, Trim, 30) },
        new Hat(HatCut.Crown, Gold, Red));
}
