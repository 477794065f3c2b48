/*
 * Describes nine fixed people, from a baby to grandparents, as plain data and gathers them in one
 * list. Whatever a person does not set comes from the defaults in Person, so a change there also
 * changes the figures here. Build and stature are not set for any of them and follow from the
 * gender and the age in the constructor.
 */
namespace Marrowby.ContentBuilder.People;

/// <summary>A family of three generations for the sample sheets.</summary>
public static class Family
{
    /// <summary>
    /// Wears the same hair curl, mouth and costume that Catalogue bundles for babies. The head
    /// equals the fifth in the catalogue, but the eyes are larger than any listed there.
    /// </summary>
    public static readonly Person Baby = new(false, 1)
    {
        Head = new(Cheeks: 5, Jaw: 4, Nose: Nose.Snub),
        Eyes = new(50, 60) { LashWidth = 6 },
        Brows = new(5, 2),
        Mouth = Mouth.Coo,
        FrontHair = FrontHair.Curl,
        BackHair = BackHair.Baby,
        HairColor = "#F1C65A",
        Costume = Wardrobe.Swaddled,
        CostumeColor = new("#F6A6B8", "#FFF1D6", "#8A63B8"),
    };

    /// <summary>
    /// Front and back hair are both Tousled and belong together: the back style leaves whatever
    /// stands up on the head to the front one.
    /// </summary>
    public static readonly Person Boy = new(true, 7)
    {
        Head = new(Nose: Nose.Snub) { Freckles = true },
        Mouth = Mouth.Teeth,
        FrontHair = FrontHair.Tousled,
        BackHair = BackHair.Tousled,
        HairColor = "#F1C65A",
        Costume = Wardrobe.Schoolboy,
        CostumeColor = new("#4F7FC0", "#FFF1D6", "#D9583F"),
    };

    public static readonly Person Girl = new(false, 9)
    {
        Head = new() { Freckles = true },
        Eyes = new() { Lashes = 1 },
        EyeColor = "#6FB04A",
        Mouth = Mouth.Grin,
        FrontHair = FrontHair.Braids,
        BackHair = BackHair.Braids,
        HairColor = "#C4552D",
        Costume = Wardrobe.Pinafore,
        CostumeColor = new("#6FB04A", "#FFF1D6", "#F7C948"),
    };

    public static readonly Person YoungWoman = new(false, 19)
    {
        Eyes = new() { Lashes = 2 },
        EyeColor = "#8A63B8",
        FrontHair = FrontHair.Curtain,
        BackHair = BackHair.Long,
        HairColor = "#F1C65A",
        Costume = Wardrobe.Festive,
        CostumeColor = new("#D9583F", "#FFF1D6", "#4F7FC0"),
    };

    /// <summary>
    /// Sets neither back hair nor hair colour, so he gets BackHair.Short and the default colour of
    /// Person.
    /// </summary>
    public static readonly Person YoungMan = new(true, 21)
    {
        Eyes = new(42, 52),
        EyeColor = "#6FB04A",
        Mouth = Mouth.Grin,
        FrontHair = FrontHair.Swept,
        Costume = Wardrobe.Gardener,
        CostumeColor = new("#6FB04A", "#FFF1D6", "#7A4A2B"),
    };

    /// <summary>
    /// Head, eyes, brows and costume equal the third entries of their catalogue lists, so each of
    /// them matches number 003. The beard is cut only because he is male; Person.Cut passes over it
    /// for women.
    /// </summary>
    public static readonly Person Father = new(true, 42)
    {
        Head = new(Jaw: 4, Nose: Nose.Long),
        FaceColor = "#F2B58A",
        Eyes = new(38, 46),
        EyeColor = "#7A4A2B",
        Brows = new(11),
        Mouth = Mouth.Smirk,
        Beard = Beard.Moustache,
        FrontHair = FrontHair.Combed,
        HairColor = "#3D2F45",
        Costume = Wardrobe.Gentleman,
        CostumeColor = new("#4F7FC0", "#FFF1D6", "#F7C948"),
    };

    public static readonly Person Mother = new(false, 38)
    {
        Eyes = new(42, 52) { Lashes = 2 },
        Mouth = Mouth.Lips,
        FrontHair = FrontHair.Waves,
        BackHair = BackHair.Bun,
        Costume = Wardrobe.TownDress,
        CostumeColor = new("#8A63B8", "#FFF1D6", "#F6A6B8"),
    };

    /// <summary>
    /// Her back hair is the default BackHair.Short, although the front hair is the same as
    /// Mother's, who wears a bun.
    /// </summary>
    public static readonly Person Grandmother = new(false, 68)
    {
        Head = new() { Wrinkles = true },
        Eyes = new(38, 44, 0.15f, 0.2f) { Lashes = 1 },
        EyeColor = "#8A63B8",
        Mouth = Mouth.Small,
        FrontHair = FrontHair.Waves,
        HairColor = "#CFC7D6",
        Costume = Wardrobe.Shawl,
        CostumeColor = new("#5FA8A0", "#FFF1D6", "#F6A6B8"),
    };

    /// <summary>
    /// Combines the potato nose with wrinkles, which the catalogue offers only on two separate
    /// heads. Bald is a hairdo of its own and not the same as null, which would add no front hair
    /// at all.
    /// </summary>
    public static readonly Person Grandfather = new(true, 73)
    {
        Head = new(Nose: Nose.Potato) { Wrinkles = true },
        Eyes = new(36, 40, 0.2f, 0.2f),
        Brows = new(12),
        Beard = Beard.Full,
        FrontHair = FrontHair.Bald,
        BackHair = BackHair.Bald,
        HairColor = "#CFC7D6",
        Costume = Wardrobe.OldClerk,
        CostumeColor = new("#C4552D", "#FFF1D6", "#6FB04A"),
    };

    /// <summary>
    /// Must stay below the people: static fields are set in the order of the text, so anyone
    /// declared after this line would be null in the list.
    /// </summary>
    public static readonly IReadOnlyList<Person> All =
        [Baby, Boy, Girl, YoungWoman, YoungMan, Father, Mother, Grandmother, Grandfather];
}
