namespace Marrowby.ContentBuilder.People;

/// <summary>
/// Figures that the game puts together from traits by itself: the sample head of a family, and the dummies in the dressing room.
/// </summary>
public static class Mannequins
{
    public static readonly Person Ostrel = new(true, 25)
    {
        Eyes = new(44, 54),
        EyeColor = "#4F7FC0",
        Mouth = Mouth.Smile,
        FrontHair = FrontHair.Waves,
        HairColor = "#A86A3C",
        Costume = Wardrobe.Gentleman,
        CostumeColor = new("#6FB04A", "#FFF1D6", "#F7C948"),
    };

    public static readonly Person Woman = New(false, Dummy.FrontWoman, Wardrobe.TownDress);

    public static readonly Person Man = New(true, Dummy.FrontMan, Wardrobe.Gardener);

    private static Person New(bool isMale, Hairdo hair, Costume costume) => new(isMale, 20)
    {
        FaceColor = "#F0DDBF",
        HairColor = "#C9A86A",
        Eyes = new() { Look = EyeLook.Button },
        Brows = new() { IsMissing = true },
        Mouth = Mouth.Smile,
        FrontHair = hair,
        BackHair = isMale ? Dummy.Back : FancyBack.Buns,
        Costume = costume,
        CostumeColor = new("#8FB4D0", "#FFF6EA", "#E0A0A8"),
    };
}
