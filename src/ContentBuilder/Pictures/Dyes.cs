using Marrowby.ContentBuilder.People;
using Model;

namespace Marrowby.ContentBuilder;

/// <summary>What the colours of the tables mean for the channels in which people are painted.</summary>
public static class Dyes
{
    /// <summary>Cloth, trimmings and the bright detail, by the number of the costume colour.</summary>
    private static readonly CostumeColor[] Costumes =
    [
        new("#4F7FC0", "#FFF1D6", "#F7C948"), new("#D9583F", "#FFF1D6", "#F7C948"), new("#6FB04A", "#FFF1D6", "#E8884A"), new("#F7C948", "#FFF1D6", "#D9583F"),
        new("#8A63B8", "#FFF1D6", "#F6A6B8"), new("#F6A6B8", "#FFFFFF", "#8A63B8"), new("#5FA8A0", "#FFF1D6", "#E8884A"), new("#C4552D", "#FFF1D6", "#6FB04A"),
        new("#7A4A2B", "#FFF1D6", "#5FA8A0"), new("#FFF1D6", "#E8C48A", "#D9583F"), new("#3D2F45", "#CFC7D6", "#F7C948"), new("#E8884A", "#FFF1D6", "#4F7FC0"),
        new("#CFC7D6", "#FFFFFF", "#4F7FC0"),
    ];

    public static CostumeColor Cloth(int number) => Costumes[number - 1];

    public static Dye Costume(int number)
    {
        var (main, trim, accent) = Cloth(number);
        return new(new Dictionary<Channel, Ramp> { [Channel.CostumeColor] = main, [Channel.CostumeTrim] = trim, [Channel.CostumeAccent] = accent });
    }

    public static Dye Trait(MstAvatarTraitEnums.Categories category, int rgb)
    {
        var ramp = Ramp.From(new((byte)(rgb >> 16), (byte)(rgb >> 8), (byte)rgb));
        Channel[] channels = category switch
        {
            MstAvatarTraitEnums.Categories.Face => [Channel.FaceColor],
            MstAvatarTraitEnums.Categories.Eye => [Channel.LeftEyeColor, Channel.RightEyeColor],
            MstAvatarTraitEnums.Categories.Mouth => [Channel.MouthColor],
            _ => [Channel.HairColor],
        };
        return new(channels.ToDictionary(channel => channel, _ => ramp));
    }
}
