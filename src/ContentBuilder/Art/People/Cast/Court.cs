/*
 * Describes the seven nobles as plain data: a Person with sex, age, body, face, hair and costume,
 * which CastBook turns into a role with an atlas and a clip. What a figure leaves out, such as the
 * Princess's brows, stays at the default of Person. The order inside a Costume matters, since
 * Costume.Cut goes through the garments from first to last: the bear of Prince2 comes after his
 * cape and so lies on it, and the Knight's belt holds down his tabard. Some colours return as
 * literals in Followers, so recolouring the Queen's #2F7F6A leaves her footmen's coats as they
 * were.
 */
using static Marrowby.ContentBuilder.People.Stuff;

namespace Marrowby.ContentBuilder.People;

/// <summary>The nobles who visit with a parade.</summary>
public static class Court
{
    /// <summary>
    /// These have to stay above the figures. Static fields are initialised from top to bottom, so a
    /// King built earlier would take both colours while they are still unset. Purple dresses only
    /// the King, in trousers, shirt and skirt; Royal colours his cape and crown and also the sash
    /// of Prince2, so a change made for one shows on the other. It doesn't reach the King's
    /// heralds, whose tabards and berets in Followers write out the same #C23B4B.
    /// </summary>
    private static readonly Material Purple = "#7A4FA3", Royal = "#C23B4B";

    /// <summary>A hundred years old and awake now and then. The slippers stay on.</summary>
    public static readonly Person King = new(true, 100)
    {
        Holds = "Sceptre",
        HoldsFar = "Teddy",
        Stature = new(1, 1.1f, 0.94f, 0.5f, Stoop: 2),
        Build = Build.Stout,
        Head = new(Cheeks: 4, Jaw: 4, Nose: Nose.Potato) { Wrinkles = true },
        Eyes = new(34, 36, 0.4f, 0.42f),
        Brows = new(11, 5, 5, 4),
        Beard = Beard.Endless,
        Mouth = Mouth.Small,
        FrontHair = FrontHair.Bald,
        BackHair = BackHair.Bald,
        HairColor = "#F1ECF6",
        Costume = new(new Trousers(Purple), new Shoes(Pink, ShoeCut.Rabbit), new Shirt(Purple, Sleeve.Wide) { Cuff = Gold },
            new Skirt(Purple, 62) { Flare = 0.9f, Border = Gold }, new Cape(Royal, Gold, 58) { Fur = true, CoversArms = false },
            new Hat(HatCut.StateCrown, Gold, Royal)),
    };

    /// <summary>She reigns, and she cooks. The ladle is not for show.</summary>
    public static readonly Person Queen = new(false, 38)
    {
        Holds = "Ladle",
        Head = new(Nose: Nose.Pointed),
        FaceColor = "#8A5A3C",
        Eyes = new(42, 50, 0.3f, 0.2f) { Lashes = 3, OuterCorner = 3 },
        Brows = new(7, 8, -5, 4),
        EyeColor = "#4F8C5A",
        Mouth = Mouth.Lips,
        MouthColor = "#C22F3F",
        FrontHair = FancyFront.Peak,
        BackHair = FancyBack.Heart,
        HairColor = "#B5402F",
        Costume = new(new Shoes(Gold), new Shirt("#2F7F6A", Sleeve.Puffed) { Cuff = Gold }, new Bodice("#2F7F6A", Gold),
            new Skirt("#2F7F6A", 124) { Flare = 1.28f, Panel = "#FFF1D6", Border = Gold, Print = new(PrintKind.Sprigs, Gold, 30) },
            new Gloves(White, 0.6f), new FanCollar(White, Gold), new Hat(HatCut.Tiara, Gold, Red)),
    };

    /// <summary>Of all her suitors she likes the frog best.</summary>
    public static readonly Person Princess = new(false, 18)
    {
        Holds = "Frog",
        Eyes = new(48, 60) { Lashes = 2 },
        EyeColor = "#5FA8D0",
        Mouth = Mouth.Smile,
        FrontHair = FancyFront.Ringlets,
        BackHair = FancyBack.Ringlets,
        HairColor = "#F6CF6B",
        Costume = new(new Shoes(White), new Shirt(Pink, Sleeve.Puffed) { Cuff = White }, new Bodice("#E86F92", White),
            new Skirt(Pink, 120) { Flare = 1.1f, Frills = 2, Frill = White }, new Neckwear(NeckCut.Pearls, White),
            new Hat(HatCut.Hennin, "#E86F92", White) { Behind = HatCut.HenninVeil }),
    };

    /// <summary>Thirteen, and already used to getting the larger half.</summary>
    public static readonly Person Prince = new(true, 13)
    {
        Holds = "Lollipop",
        HoldsFar = "HobbyHorse",
        Build = Build.Stout,
        Stature = new(0.94f, 1.14f, 0.94f, 0.74f),
        Head = new(Cheeks: 7, Jaw: 9, Nose: Nose.Snub) { Freckles = true },
        Eyes = new(40, 46, 0.16f, 0.1f),
        Brows = new(8, 3, -4),
        Mouth = Mouth.Pout,
        FrontHair = FancyFront.Bowl,
        BackHair = BackHair.Bob,
        HairColor = "#F6CF6B",
        Costume = new(new Stockings(White), new Breeches("#5FA8D0", Gold), new Shoes("#5FA8D0", ShoeCut.Buckled),
            new Shirt("#5FA8D0", Sleeve.Puffed) { Cuff = Gold, Hem = -22 }, new Ruff(White),
            new Hat(HatCut.Crown, Gold, Red)),
    };

    /// <summary>First in everything. From behind one sees whom he really talks to.</summary>
    public static readonly Person Prince2 = new(true, 13)
    {
        Holds = "Book",
        Stature = new(0.94f, 1.06f, 0.94f, 0.94f),
        Build = Build.Lean,
        Head = new(Nose: Nose.Pointed),
        FaceColor = "#8A5A3C",
        Eyes = new(40, 48, 0.3f, 0.14f) { OuterCorner = 5 },
        Brows = new(7, 3, -7),
        EyeColor = "#7C6BD0",
        Mouth = Mouth.Flat,
        FrontHair = FancyFront.Veiled,
        BackHair = FancyBack.Queue,
        HairColor = "#6E7A9E",
        Costume = new(new Trousers(White), new Shoes("#3D2F45", ShoeCut.Boot), new Shirt("#3E4C8A") { Cuff = Gold, Hem = 8 },
            new Epaulettes(Gold), new Belt(White, Gold), new Sash(SashCut.Order, Royal, Gold), new Cape("#3E4C8A", Gold, 30),
            new BackBear(), new Hat(HatCut.Tiara, Gold, "#5FA8D0")),
    };

    /// <summary>He has read the small print. He wrote it.</summary>
    public static readonly Person Minister = new(true, 60)
    {
        Holds = "Scroll",
        Stature = new(1, 0.96f, 1, 1.04f),
        Build = Build.Lean,
        Head = new(Cheeks: -6, Jaw: -5, Chin: 8, Nose: Nose.Long) { Wrinkles = true },
        Eyes = new(32, 34, 0.3f, 0.2f),
        Brows = new(9, 2, -8, 2),
        EyeColor = "#7A4A2B",
        Beard = Beard.Pointed,
        Mouth = Mouth.Flat,
        FrontHair = FancyFront.Peak,
        BackHair = BackHair.Short,
        HairColor = "#8C86A6",
        Costume = new(new Trousers("#5A4A7A"), new Shoes("#3D2F45"), new Shirt("#5A4A7A", Sleeve.Wide) { Cuff = "#B08A6A" },
            new Skirt("#5A4A7A", 118) { Flare = 0.82f, Panel = "#8A2F4B", Border = "#B08A6A" },
            new Belt("#8A2F4B", Gold) { IsSash = true }, new Neckwear(NeckCut.Collar, "#B08A6A"), new Pendant(Gold, Gold),
            new Glasses(Gold, GlassCut.HalfMoon), new Hat(HatCut.Chancellor, "#5A4A7A", Gold)),
    };

    /// <summary>Brave, loyal, and allergic to his own plume.</summary>
    public static readonly Person Knight = new(true, 45)
    {
        Holds = "Spear",
        Build = Build.Stout,
        Head = new(Jaw: 6, Nose: Nose.Potato),
        FaceColor = "#F7C8A0",
        Eyes = new(38, 46),
        Brows = new(13, 4),
        Beard = Beard.Walrus,
        HairColor = "#C4783A",
        Mouth = Mouth.Grin,
        BackHair = BackHair.Short,
        FrontHair = FrontHair.Swept,
        Costume = new(new Armour(Steel, Iron, Gold), new Gloves(Steel), new Tabard(Blue, Gold, (x, y) => Star(x, y, 22, 8, 0.55f)),
            new Belt("#7E5138", Gold), new Helmet(Steel, Gold), new Plume(Red)),
    };
}
