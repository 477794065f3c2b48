using Model;

namespace Marrowby.ContentBuilder;

/// <summary>What the colours of the tables mean for the channels in which people are painted.</summary>
public static class Dyes
{
    /// <summary>Cloth, trimmings and the bright detail, by the number of the costume colour.</summary>
    private static readonly (Ramp Main, Ramp Trim, Ramp Accent)[] Costumes =
    [
        ("#4F7FC0", "#FFF1D6", "#F7C948"), ("#D9583F", "#FFF1D6", "#F7C948"), ("#6FB04A", "#FFF1D6", "#E8884A"), ("#F7C948", "#FFF1D6", "#D9583F"),
        ("#8A63B8", "#FFF1D6", "#F6A6B8"), ("#F6A6B8", "#FFFFFF", "#8A63B8"), ("#5FA8A0", "#FFF1D6", "#E8884A"), ("#C4552D", "#FFF1D6", "#6FB04A"),
        ("#7A4A2B", "#FFF1D6", "#5FA8A0"), ("#FFF1D6", "#E8C48A", "#D9583F"), ("#3D2F45", "#CFC7D6", "#F7C948"), ("#E8884A", "#FFF1D6", "#4F7FC0"),
        ("#CFC7D6", "#FFFFFF", "#4F7FC0"),
    ];

    public static Dye Costume(int number)
    {
        var (main, trim, accent) = Costumes[number - 1];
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
