/*
 * Lists the features, hair and costumes that a person can be given, and turns each entry into a
 * bundle with a pattern of its own. Bundles joins adults of both genders, beards for 'm' and a few
 * fixed pieces for babies. Both genders share the heads, eyes, brows, mouths and hair, but each
 * has its own costumes. A place in a list becomes the number in the bundle, and Thumbnails builds
 * its paths from the same places, so moving an entry changes what an existing number shows in
 * both.
 */
namespace Marrowby.ContentBuilder.People;

/// <summary>
/// All features that a person can have. The place in its list, counted from 1, is the resource number of a feature, so new
/// ones go to the end.
/// </summary>
public static class Catalogue
{
    public static readonly IReadOnlyList<Head> Heads =
    [
        new(), new(Nose: Nose.Snub) { Freckles = true }, new(Jaw: 4, Nose: Nose.Long), new(Jaw: 8, Chin: 3, Nose: Nose.Pointed),
        new(Cheeks: 5, Jaw: 4, Nose: Nose.Snub), new(Nose: Nose.Potato), new() { Wrinkles = true },
    ];

    public static readonly IReadOnlyList<Eyes> Eyes =
    [
        new(), new(42, 52), new(38, 46), new(48, 42, 0.1f, 0.02f) { OuterCorner = 7 }, new(38, 44, 0.15f, 0.2f), new(36, 40, 0.2f, 0.2f),
        new(46, 50, 0.3f, 0.16f) { OuterCorner = 5 }, new() { Look = EyeLook.Shut }, new() { Look = EyeLook.Button },
    ];

    public static readonly IReadOnlyList<Brows> Brows =
    [
        new(), new(5, 2), new(11), new(12, 1), new(6, 7), new(9, 2, 4), new(7, 8, -3, 3), new() { IsBushy = true },
        new() { IsMissing = true },
    ];

    /// <summary>
    /// Shares the word "hair" with BackHairs and HairSets, which start at 101 and 201. It can hold
    /// at most 100 entries, because the 101st would get the number of the first back hair; the same
    /// limit holds for BackHairs before the sets begin.
    /// </summary>
    public static readonly IReadOnlyList<Hairdo> FrontHairs =
    [
        FrontHair.Swept, FrontHair.Fringe, FrontHair.Page, FrontHair.Curtain, FrontHair.Tousled, FrontHair.Combed, FrontHair.Curls,
        FrontHair.Waves, FrontHair.Braids, FrontHair.Bald, FancyFront.Bowl, FancyFront.Ringlets, FancyFront.Veiled, FancyFront.Pompadour,
        FancyFront.Spikes, FancyFront.Peak, FancyFront.Powdered, FancyFront.Comb, Dummy.FrontWoman, Dummy.FrontMan,
        MenHair.Fringe, MenHair.Page, MenHair.Curtain, MenHair.Waves, MenHair.Cowlick, MenHair.Shorn,
        WomenHair.Swept, WomenHair.Fluffy, WomenHair.Combed, WomenHair.Curls, WomenHair.Waves, WomenHair.Sleek,
    ];

    public static readonly IReadOnlyList<BackHair> BackHairs =
    [
        BackHair.Short, BackHair.Bob, BackHair.Long, BackHair.Ponytail, BackHair.Bun, BackHair.Tousled, BackHair.Braids, BackHair.Bald,
        FancyBack.TwinTails, FancyBack.Buns, FancyBack.LowBun, FancyBack.Queue, FancyBack.Ringlets, FancyBack.Heart, FancyBack.Tower,
        FancyBack.Cloud, FancyBack.Waves, FancyBack.Windswept, Dummy.Back,
        MenHair.Collar, MenHair.Mane, MenHair.Topknot, MenHair.Plait, MenHair.ShornBack, WomenHair.Short, WomenHair.Flyaway, WomenHair.Knot,
    ];

    /// <summary>Front and back that are only worn together. Counted from 201 among the hair.</summary>
    public static readonly IReadOnlyList<(Hairdo Front, BackHair Back)> HairSets =
    [
        (FancyFront.Ringlets, FancyBack.Ringlets), (FancyFront.Pompadour, FancyBack.Queue), (FancyFront.Veiled, FancyBack.Waves),
        (FancyFront.Spikes, FancyBack.TwinTails), (FancyFront.Spikes, BackHair.Tousled), (FancyFront.Bowl, FancyBack.Buns),
        (FancyFront.Bowl, BackHair.Short), (MenHair.Veiled, MenHair.Collar), (MenHair.Bowl, MenHair.BowlBack),
    ];

    /// <summary>
    /// Numbered apart from the women's list, so one number means different clothes for each gender.
    /// Feasts.Graduate is 13th in both and is cut twice, once with each build.
    /// </summary>
    public static readonly IReadOnlyList<Costume> MenCostumes =
    [
        Wardrobe.Gardener, Wardrobe.Schoolboy, Wardrobe.Gentleman, Wardrobe.OldClerk, Wardrobe.Smith, Wardrobe.Baker, Trades.Sailor,
        Callings.Postman, Callings.Musician, Callings.Scholar, Feasts.Nobleman, Feasts.Emperor, Feasts.Graduate,
        Trades.Rags, Trades.Farmer, Trades.Tailor, Trades.Ranger, Feasts.SchoolSuit, Feasts.Groom,
        Moving.Tinkerer, Moving.Winter, Moving.Guardsman, Moving.Bee,
    ];

    public static readonly IReadOnlyList<Costume> WomenCostumes =
    [
        Wardrobe.TownDress, Wardrobe.Pinafore, Wardrobe.Festive, Wardrobe.FarmWife, Wardrobe.Shawl, Wardrobe.RedCape, Wardrobe.Princess,
        Trades.SailorDress, Callings.Florist, Callings.Librarian, Feasts.Noblewoman, Feasts.Empress, Feasts.Graduate,
        Trades.RaggedSkirt, Trades.BakerWoman, Trades.Seamstress, Feasts.SchoolDress, Feasts.Bride,
        Moving.Butterfly, Moving.Cat, Moving.Winter,
    ];

    /// <summary>
    /// The spreads run at once, so each call cuts every pattern anew and returns a finished list.
    /// The 0 and 2 are the lashes that the shared eyes get for men and for women.
    /// </summary>
    public static IEnumerable<PartBundle> Bundles() =>
        [.. Adults('m', Build.Male, 0, MenCostumes), .. Adults('f', Build.Female, 2, WomenCostumes), .. Beards(), .. Babies()];

    /// <summary>
    /// The eyes are copied with the lashes of the gender, so the shared entries in the list stay as
    /// they are. Mouths are numbered by their place among the sorted enum values, not by a list
    /// here.
    /// </summary>
    private static IEnumerable<PartBundle> Adults(char gender, Build build, int lashes, IReadOnlyList<Costume> costumes) =>
    [
        New(gender, "base", "0", pattern => BareBody.Cut(pattern, build)),
        .. Heads.Select((head, i) => New(gender, "head", Number(i), head.Cut)),
        .. Eyes.Select((eyes, i) => New(gender, "eye", Number(i), (eyes with { Lashes = lashes }).Cut)),
        .. Brows.Select((brows, i) => New(gender, "eyebrow", Number(i), brows.Cut)),
        .. Enum.GetValues<Mouth>().Select((mouth, i) => New(gender, "mouth", Number(i), pattern => Mouths.Cut(pattern, mouth))),
        .. FrontHairs.Select((hair, i) => New(gender, "hair", Number(i), hair.CutFront)),
        .. BackHairs.Select((hair, i) => New(gender, "hair", Number(i + 100), hair.Cut)),
        .. HairSets.Select((set, i) => New(gender, "hair", Number(i + 200), pattern =>
        {
            // Front and back go into one pattern, so a single number from 201 on brings both and
            // neither can be chosen alone.
            set.Front.CutFront(pattern);
            set.Back.Cut(pattern);
        })),
        .. costumes.Select((costume, i) => New(gender, "costume", Number(i), pattern => costume.Cut(pattern, build))),
    ];

    /// <summary>
    /// GetValues sorts by value, so the slice drops the lowest beard and the next one becomes 001.
    /// The class needs its namespace in front, because the name Beards alone means this method
    /// here.
    /// </summary>
    private static IEnumerable<PartBundle> Beards() =>
        Enum.GetValues<Beard>()[1..].Select((beard, i) => New('m', "beard", Number(i), pattern => People.Beards.Cut(pattern, beard)));

    /// <summary>
    /// The number 000 lies below everything that Number gives, which starts at 001. Babies get only
    /// these three bundles, with no base, head, eyes or brows of their own.
    /// </summary>
    private static IEnumerable<PartBundle> Babies() =>
    [
        New('b', "hair", "000", FrontHair.Curl.CutFront),
        New('b', "mouth", "000", pattern => Mouths.Cut(pattern, Mouth.Coo)),
        New('b', "costume", "000", pattern => Wardrobe.Swaddled.Cut(pattern, Build.Female)),
    ];

    /// <summary>
    /// Turns a place counted from 0 into three digits counted from 1: 0 gives "001", and the first
    /// back hair, 0 + 100, gives "101".
    /// </summary>
    private static string Number(int index) => $"{index + 1:000}";

    /// <summary>
    /// Runs the cut before it returns, so the bundle already holds a filled pattern and an error in
    /// a cut shows up while the bundles are being built.
    /// </summary>
    private static PartBundle New(char owner, string word, string trait, Action<Pattern> cut)
    {
        var pattern = new Pattern();
        cut(pattern);
        return new(owner, word, trait, pattern);
    }
}
