/*
 * Describes how each field crop looks as data: a form of growth plus two colour ramps, looked up
 * in All by keyword. Crops share forms and differ by colour, so five of them are a Bush and four a
 * Root. The keys are the same words ItemCatalog uses for the icons, so a renamed crop has to be
 * renamed in both.
 */
namespace Marrowby.ContentBuilder.Town;

/// <summary>Every crop of the fields by the keyword of its item.</summary>
public static class CropBook
{
    /// <summary>
    /// Both must stay above All, whose entries read them during static initialisation. The second
    /// is the common leaf colour moved a fifth of the way to gold and lightened.
    /// </summary>
    static readonly Ramp leaf = Palette.Leaf, light = Palette.Leaf.Toward(Palette.Gold, 0.2f).Tint(0.1f);

    /// <summary>
    /// The first ramp colours the leaves, the second what the crop bears; basil passes the same
    /// green for both. Hanging is set for four of the five bushes, while tomato keeps the value
    /// Crop itself provides. A key written twice wouldn't fail here: the later entry silently
    /// replaces the earlier one.
    /// </summary>
    public static readonly IReadOnlyDictionary<string, Crop> All = new Dictionary<string, Crop>
    {
        ["wheat"] = new(Growth.Grain, leaf, Palette.Straw),
        ["corn"] = new(Growth.Cob, leaf, Palette.Gold),
        ["soybean"] = new(Growth.Bush, light, Palette.Leaf.Toward(Palette.Gold, 0.55f).Tint(0.15f)) { Hanging = 1.9f },
        ["sugar_cane"] = new(Growth.Cane, leaf, Palette.Leaf.Toward(Palette.Gold, 0.5f)),
        ["carrot"] = new(Growth.Root, leaf, Palette.Orange),
        ["tomato"] = new(Growth.Bush, leaf, Palette.Red),
        ["rice"] = new(Growth.Grain, light, Palette.Gold.Toward(Palette.Leaf, 0.5f).Tint(0.25f)),
        ["garlic"] = new(Growth.Root, leaf.Toward(Palette.Sky, 0.15f), Palette.White),
        ["potato"] = new(Growth.Herb, leaf.Tint(-0.1f), Palette.White),
        ["red_pepper"] = new(Growth.Bush, leaf, Palette.Red.Toward(Palette.Warning, 0.4f)) { Hanging = 2.2f },
        ["strawberry"] = new(Growth.Bush, light, Palette.Warning) { Hanging = 1.25f },
        ["saffron"] = new(Growth.Flower, light, Palette.Plum.Toward(Palette.Blossom, 0.2f).Tint(0.1f)),
        ["cabbage"] = new(Growth.Head, leaf, Palette.Leaf.Toward(Palette.Cream, 0.5f)),
        ["pumpkin"] = new(Growth.Melon, leaf, Palette.Orange),
        ["basil"] = new(Growth.Herb, Palette.Green.Tint(-0.05f), Palette.Green.Tint(-0.05f)),
        ["coriander"] = new(Growth.Herb, light, Palette.Blossom),
        ["turmeric"] = new(Growth.Root, light, Palette.Straw.Toward(Palette.Orange, 0.45f)),
        ["pineapple"] = new(Growth.Crown, leaf.Toward(Palette.Sky, 0.12f), Palette.Gold.Toward(Palette.Orange, 0.35f)),
        ["eggplant"] = new(Growth.Bush, leaf.Toward(Palette.Plum, 0.12f), Palette.Plum.Tint(-0.35f)) { Hanging = 1.8f },
    };
}
