using static Marrowby.ContentBuilder.People.Stuff;

namespace Marrowby.ContentBuilder.People;

/// <summary>Who trades, sails, teaches and prays in and around the town.</summary>
public static class Townsfolk
{
    /// <summary>Carries his shop on his back and knows the price of everything but the pan.</summary>
    public static readonly Person Merchant = new(true, 48)
    {
        Build = Build.Stout,
        Head = new(Cheeks: 4, Jaw: 7, Nose: Nose.Potato),
        FaceColor = "#F7C8A0",
        Eyes = new(38, 44, 0.1f, 0.14f),
        Brows = new(11, 5, 3, 3),
        EyeColor = "#6FB04A",
        Mouth = Mouth.Grin,
        Beard = Beard.Whiskers,
        FrontHair = FrontHair.Swept,
        BackHair = BackHair.Short,
        HairColor = "#C4783A",
        Costume = new(new Trousers("#8A6A5A"), new Shoes("#7E5138", ShoeCut.Boot), new Shirt("#F6E3B8", Sleeve.Rolled),
            new Waistcoat("#D98A3A", Gold), new Belt("#7E5138", Gold), new Backpack("#8A5A3C", Green),
            new Neckwear(NeckCut.Kerchief, Green), new Hat(HatCut.Round, "#8A3F4F", "#F7C948")),
    };

    /// <summary>Her fish is fresh, her answers are fresher.</summary>
    public static readonly Person MarketWoman = new(false, 52)
    {
        Build = Build.Stout,
        Head = new(Cheeks: 5, Jaw: 5, Nose: Nose.Potato),
        FaceColor = "#F7C0A0",
        Eyes = new(38, 44) { Lashes = 1 },
        EyeColor = "#4F7FC0",
        Mouth = Mouth.Laugh,
        FrontHair = FrontHair.Waves,
        BackHair = BackHair.Short,
        HairColor = "#A86A3C",
        Costume = new(new Shoes("#D9A063", ShoeCut.Clog), new Shirt("#6FA8C0", Sleeve.Rolled) { Print = new(PrintKind.Dots, White) },
            new Skirt(Red, 96) { Apron = White, Print = new(PrintKind.Checks, "#F6A6B8", 30) }, new Neckwear(NeckCut.Kerchief, Gold),
            new Hat(HatCut.Scarf, Green, White)),
    };

    /// <summary>The gull came aboard with the cap.</summary>
    public static readonly Person SeaCaptain = new(true, 58)
    {
        Build = Build.Stout,
        Head = new(Jaw: 6, Nose: Nose.Potato) { Wrinkles = true },
        FaceColor = "#B5713F",
        Eyes = new(34, 38, 0.14f, 0.22f),
        Brows = new(14, 2, -2),
        Mouth = Mouth.Smirk,
        Beard = Beard.Full,
        FrontHair = FrontHair.Swept,
        BackHair = BackHair.Short,
        HairColor = "#F1ECF6",
        Costume = new(new Trousers(White), new Shoes("#3D2F45", ShoeCut.Boot),
            new Shirt(White) { Print = new(PrintKind.Rings, Blue, 20) }, new Coat("#33508A", "#33508A", Gold), new Epaulettes(Gold),
            new Hat(HatCut.Peaked, "#33508A", White), new Gull()),
    };

    /// <summary>Feared on nine seas, afraid of the dark on one eye.</summary>
    public static readonly Person Pirate = new(false, 34)
    {
        Eyes = new(46, 54, 0.14f, 0.1f) { Lashes = 2, OuterCorner = 4 },
        Brows = new(10, 4, -7),
        FaceColor = "#E8B088",
        EyeColor = "#6FB04A",
        Mouth = Mouth.Smirk,
        MouthColor = "#B5402F",
        FrontHair = FrontHair.Curtain,
        BackHair = FancyBack.Waves,
        HairColor = "#3D2F45",
        Costume = new(new Trousers("#5A4A5E", 0.7f), new Shoes("#7E5138", ShoeCut.Boot),
            new Shirt(White) { Print = new(PrintKind.Rings, Red, 24) }, new Coat("#8A2F3B", Gold, Gold), new Belt("#7E5138", Gold),
            new Glasses("#3D2F45", GlassCut.Patch), new Hat(HatCut.Tricorn, "#4A3550", Gold)),
    };

    /// <summary>Forgives everybody everything, himself the second helping.</summary>
    public static readonly Person Priest = new(true, 63)
    {
        Build = Build.Stout,
        Head = new(Cheeks: 7, Jaw: 9, Nose: Nose.Button) { Wrinkles = true },
        FaceColor = "#FFCFAE",
        Eyes = new(34, 36, 0.16f, 0.24f),
        Brows = new(9, 6, 5, 3),
        EyeColor = "#7A4A2B",
        Mouth = Mouth.Smile,
        FrontHair = FancyFront.Comb,
        BackHair = FancyBack.Comb,
        HairColor = "#CFC7D6",
        Costume = new(new Trousers("#4E4668"), new Shoes("#3D2F45"), new Shirt("#4E4668") { Cuff = White },
            new Skirt("#4E4668", 114) { Flare = 0.84f }, new Belt("#8A63B8", Gold) { IsSash = true }, new Neckwear(NeckCut.Bands, White),
            new Hat(HatCut.Round, "#4E4668", "#8A63B8")),
    };

    /// <summary>Hears a whisper through two walls.</summary>
    public static readonly Person Schoolmistress = new(false, 46)
    {
        Build = Build.Female with { Waist = 36 },
        Head = new(Cheeks: -3, Nose: Nose.Long),
        Eyes = new(38, 44, 0.18f, 0.14f) { Lashes = 1 },
        Brows = new(7, 6, -6, 3),
        EyeColor = "#4F8C5A",
        Mouth = Mouth.Small,
        FrontHair = FancyFront.Peak,
        BackHair = BackHair.Bun,
        HairColor = "#8A6A5A",
        Costume = new(new Trousers("#6E4668"), new Shoes("#3D2F45"), new Shirt("#8A5A7A") { Cuff = White },
            new Skirt("#6E4668", 112) { Flare = 0.92f, Border = "#8A5A7A" }, new Neckwear(NeckCut.Ruffle, White),
            new Glasses(Gold, GlassCut.HalfMoon)),
    };

    /// <summary>The train may be late. His flag is not.</summary>
    public static readonly Person Stationmaster = new(true, 50)
    {
        Head = new(Jaw: 4, Nose: Nose.Potato),
        Eyes = new(38, 46),
        Brows = new(11, 4, 0, 3),
        EyeColor = "#7A4A2B",
        Mouth = Mouth.Smile,
        Beard = Beard.Whiskers,
        FrontHair = FrontHair.Swept,
        BackHair = BackHair.Short,
        HairColor = "#C4783A",
        Costume = new(new Trousers("#4E5A94"), new Shoes("#3D2F45"), new Shirt(White), new Coat("#B5402F", "#4E5A94", Gold),
            new Neckwear(NeckCut.Bow, "#4E5A94"), new Hat(HatCut.Peaked, "#B5402F", "#4E5A94")),
    };
}
