/*
 * Defines formal dress as static Costume objects, each composed from a list of garments. The Shirt
 * supplies trunk and sleeves in all of them, and a Waistcoat, Bodice or Tailcoat is listed after
 * it where one is worn. Parts meant to vary use Main, Trim and Accent, while leather, gold, white
 * and pearl are fixed colours.
 */
namespace Marrowby.ContentBuilder.People;

/// <summary>For school, weddings, court and crowning.</summary>
public static class Feasts
{
    /// <summary>
    /// Both lines of materials must precede the costumes, because static initialisers run from top
    /// to bottom and a costume reads these values while it is being built.
    /// </summary>
    private static readonly Material Main = Material.Cloth, Trim = Material.Trim, Accent = Material.Accent;
    private static readonly Material Leather = "#8A4A3B", DarkLeather = "#4A3550", Gold = "#F7C948", White = "#FDFBF6", Pearl = "#FFF6EA";

    /// <summary>
    /// The stockings take a single ink, Accent.Base, as their second argument, not the whole
    /// material.
    /// </summary>
    public static readonly Costume SchoolSuit = new(
        new Stockings(White, Accent.Base), new Trousers(Main, 0.5f), new Shoes(DarkLeather), new Shirt(Main) { Cuff = Accent, Hem = 8 },
        new Belt(Leather, Gold), new Sash(SashCut.Strap, Leather, Gold),
        new Neckwear(NeckCut.Collar, White), new Hat(HatCut.Cap, Main, Accent));

    /// <summary>
    /// Cuff colours the band that closes the puffed sleeves; without it the band would be white
    /// like the shirt.
    /// </summary>
    public static readonly Costume SchoolDress = new(
        new Stockings(White), new Shoes(DarkLeather, ShoeCut.Buckled), new Shirt(White, Sleeve.Puffed) { Cuff = Accent },
        new Bodice(Main, Main), new Skirt(Main, 56) { Border = Accent }, new Sash(SashCut.Strap, Leather, Gold),
        new Neckwear(NeckCut.Bow, Accent), new Hat(HatCut.Beret, Main, Accent));

    /// <summary>
    /// The wide sleeves swell to 52 on the lower arm, then close into a Trim cuff of 36.
    /// </summary>
    public static readonly Costume Graduate = new(
        new Trousers(Accent), new Shoes(DarkLeather), new Shirt(Main, Sleeve.Wide) { Cuff = Trim },
        new Skirt(Main, 104) { Flare = 0.88f, Panel = Trim, Border = Accent }, new Neckwear(NeckCut.Bands, White),
        new Hat(HatCut.Mortarboard, DarkLeather, Gold));

    /// <summary>
    /// Shirt and Tailcoat both cut Sleeve.Long, so their sleeves share one outline. The coat's
    /// second material, Trim, serves for lapels and cuffs alike.
    /// </summary>
    public static readonly Costume Groom = new(
        new Trousers(Trim), new Shoes(DarkLeather, ShoeCut.Buckled), new Shirt(White), new Waistcoat(Accent, Gold),
        new Tailcoat(Main, Trim, Gold), new Neckwear(NeckCut.Bow, White), new Hat(HatCut.TopHat, Main, Accent));

    public static readonly Costume Bride = new(
        new Shoes(Pearl), new Shirt(Pearl, Sleeve.Puffed) { Cuff = Accent }, new Bodice(Pearl, Accent),
        new Skirt(Pearl, 122) { Flare = 1.22f, Frills = 3, Frill = White }, new Gloves(White, 0.6f),
        new Neckwear(NeckCut.Pearls, White), new Hat(HatCut.BridalWreath, Main, Accent) { Behind = HatCut.Veil });

    /// <summary>
    /// The shirt ends at -16, above the waistcoat's own hem of 6, and so has four front buttons,
    /// from -128 to -50.
    /// </summary>
    public static readonly Costume Nobleman = new(
        new Stockings(White), new Breeches(Main, Accent), new Shoes(DarkLeather, ShoeCut.Buckled),
        new Shirt(Main, Sleeve.Puffed) { Cuff = Accent, Hem = -16 }, new Waistcoat(Main, Gold),
        new Cape(Accent, Gold, 34), new Ruff(White), new Hat(HatCut.Plumed, Main, Trim));

    public static readonly Costume Noblewoman = new(
        new Shoes(Accent), new Shirt(Main, Sleeve.Puffed) { Cuff = Gold }, new Bodice(Main, Gold),
        new Skirt(Main, 122) { Flare = 1.24f, Panel = Accent, Frills = 1, Frill = Trim }, new Gloves(Trim, 0.55f),
        new Ruff(White), new Hat(HatCut.Plumed, Main, Trim));

    public static readonly Costume Emperor = new(
        new Trousers(White), new Shoes(Gold), new Shirt(Main, Sleeve.Wide) { Cuff = Gold },
        new Skirt(Main, 84) { Flare = 0.86f, Border = Gold, Panel = Accent }, new Sash(SashCut.Order, Accent, Gold),
        new Cape(Accent, Gold, 96) { Fur = true }, new Hat(HatCut.StateCrown, Gold, Main));

    /// <summary>
    /// The sprigs belong to the skirt. The shirt has a Print of its own, left null here, so its
    /// trunk and sleeves stay plain.
    /// </summary>
    public static readonly Costume Empress = new(
        new Shoes(Gold), new Shirt(Main, Sleeve.Puffed) { Cuff = Gold }, new Bodice(Main, Gold),
        new Skirt(Main, 124) { Flare = 1.26f, Panel = Trim, Border = Gold, Print = new(PrintKind.Sprigs, Gold, 30) },
        new Cape(Accent, Gold, 100) { Fur = true }, new Hat(HatCut.Crown, Gold, Accent));
}
