using Marrowby.ContentBuilder.People;
using static Marrowby.ContentBuilder.People.Stuff;

namespace Marrowby.ContentBuilder;

/// <summary>Those who stand in for the butler while they are guests of the town.</summary>
public static class GuestFigures
{
    private static readonly Material Fur = "#F2B56B", Cream = "#FFF1D6", Honey = "#F7C948", Dark = "#4A3550";

    /// <summary>Came for one nap on the butler's desk, and was given the work that lay there.</summary>
    private static readonly Person Mopsel = new(true, 9)
    {
        Build = Build.Stout,
        Head = new(Cheeks: 8, Jaw: 6, Nose: Nose.Button),
        Eyes = new(46, 54),
        EyeColor = "#6FB04A",
        Mouth = Mouth.Grin,
        BackHair = BackHair.Bald,
        HairColor = "#C4783A",
        Costume = new(new Tail(Fur, Cream), new Trousers(Fur), new Shoes(Cream), new Shirt(Fur) { Cuff = Cream, Hem = 4 },
            new Waistcoat(Red, Gold), new Gloves(Cream), new Neckwear(NeckCut.Bow, Green), new Hood(Fur, Cream), new Hat(HatCut.CatEars, Fur, "#F6A6B8")),
    };

    /// <summary>Carries letters from flower to flower, and reads none but the open ones.</summary>
    private static readonly Person Quillet = new(false, 9)
    {
        Head = new(Cheeks: 5, Nose: Nose.Snub),
        Eyes = new(48, 58) { Lashes = 1 },
        EyeColor = "#7A4A2B",
        Mouth = Mouth.Laugh,
        BackHair = BackHair.Bald,
        HairColor = "#F1D9A0",
        Costume = new(new Stockings(Dark), new Shoes(Dark), new Wings(White, White, Round: true),
            new Shirt(Honey, Sleeve.Puffed) { Print = new(PrintKind.Rings, Dark, 34) }, new Breeches(Honey, Dark), new Letters(White, Red),
            new Gloves(White), new Hood(Honey, White), new Hat(HatCut.Feelers, Dark, Red)),
    };

    public static Recipe Recipe() => new("guest figures", Sources.Features + Sources.People + Sources.Bundles, () =>
        FigurePictures.Tables("AvatarAtlasHolder/MopselAtlas", Mopsel.Cut(), Mopsel.Dye()).Concat(FigurePictures.Tables("AvatarAtlasHolder/QuilletAtlas", Quillet.Cut(), Quillet.Dye())));
}
