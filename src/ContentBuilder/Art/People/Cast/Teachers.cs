using static Marrowby.ContentBuilder.People.Stuff;

namespace Marrowby.ContentBuilder.People;

/// <summary>The four tutors.</summary>
public static class Teachers
{
    /// <summary>He lifts everything: weights, spirits, once a cow.</summary>
    public static readonly Person PhysicalTeacher = new(true, 35)
    {
        Build = Build.Strong,
        Stature = new(1, 0.94f, 1.1f, 0.92f),
        Head = new(Jaw: 10, Chin: 4, Nose: Nose.Potato),
        FaceColor = "#F2B58A",
        Eyes = new(36, 42),
        Brows = new(13, 2, -3),
        EyeColor = "#7A4A2B",
        Mouth = Mouth.Grin,
        Beard = Beard.Handlebar,
        FrontHair = FrontHair.Combed,
        HairColor = "#3D2F45",
        Costume = new(new Shoes("#8A4A3B", ShoeCut.Boot), new Trousers(Red, 0.34f), new Singlet(White, Red), new Belt("#7E5138", Gold),
            new Gloves("#8A4A3B", 0.8f), new Pendant(Blue, Steel)),
    };

    /// <summary>Teaches dancing, letters of love and how to enter a room.</summary>
    public static readonly Person CharmTeacher = new(false, 29)
    {
        Head = new() { BeautySpot = true },
        Eyes = new(48, 54, 0.3f, 0.16f) { Lashes = 3, OuterCorner = 5 },
        Brows = new(6, 8, -2, 3),
        EyeColor = "#8A63B8",
        Mouth = Mouth.Lips,
        MouthColor = "#D4304F",
        FrontHair = FancyFront.Veiled,
        BackHair = FancyBack.Tower,
        HairColor = "#5A3350",
        Costume = new(new Shoes(Red), new Shirt("#C2346A", Sleeve.None), new Bodice("#8A2F6B", Gold),
            new Skirt("#C2346A", 118) { Flare = 1.04f, Frills = 2, Frill = "#F6A6B8", Panel = "#8A2F6B" }, new Gloves("#8A2F6B", 0.5f),
            new Boa("#F6A6B8")),
    };

    /// <summary>Twenty-four, three doctorates, no comb.</summary>
    public static readonly Person BrainTeacher = new(false, 24)
    {
        Head = new(Nose: Nose.Snub) { Freckles = true },
        FaceColor = "#8A5A3C",
        Eyes = new(40, 46),
        Brows = new(7, 2, 5),
        EyeColor = "#5FA8A0",
        Mouth = Mouth.Small,
        FrontHair = FrontHair.Tousled,
        BackHair = BackHair.Bun,
        HairColor = "#3D2F45",
        Costume = new(new Trousers("#3F5E8C"), new Shoes("#7A4A2B"), new Shirt("#3F5E8C", Sleeve.Wide) { Cuff = White },
            new Skirt("#3F5E8C", 112) { Flare = 0.86f, Panel = "#E8E2F0", Border = Gold }, new Belt("#7E5138", Gold),
            new Neckwear(NeckCut.Bands, White), new Glasses("#7A4A2B", GlassCut.Thick),
            new Hat(HatCut.Mortarboard, "#3F5E8C", Gold)),
    };

    /// <summary>Passed every course there is. Barely.</summary>
    public static readonly Person AlmightyTeacher = new(true, 30)
    {
        Head = new(Nose: Nose.Pointed),
        Eyes = new(42, 50, 0.2f, 0.14f),
        Brows = new(8, 5, -2, 3),
        EyeColor = "#6FB04A",
        Mouth = Mouth.Smirk,
        Beard = Beard.Goatee,
        FrontHair = FancyFront.Pompadour,
        BackHair = FancyBack.Queue,
        HairColor = "#F1C65A",
        Costume = new(new Stockings(White), new Breeches(Violet, Gold), new Shoes("#7A4A2B", ShoeCut.Buckled),
            new Shirt(White, Sleeve.Wide), new Waistcoat(Violet, Gold), new Sash(SashCut.Badges, "#3F7E8C", Gold),
            new Neckwear(NeckCut.Ruffle, White)),
    };
}
