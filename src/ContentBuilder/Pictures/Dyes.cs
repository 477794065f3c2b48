/*
 * Turns a costume's colour number or a trait's packed RGB value into a Dye, which gives a ramp to
 * each channel it colours.
 */
using Marrowby.ContentBuilder.People;
using Model;

namespace Marrowby.ContentBuilder;

/// <summary>What the colours of the tables mean for the channels in which people are painted.</summary>
public static class Dyes
{
    public static Dye Costume(int number)
    {
        // Numbers count from 1, so 1 takes the first entry and 0 fails.
        var (main, trim, accent) = CostumeColours.All[number - 1];
        return new(new Dictionary<Channel, Ramp> { [Channel.CostumeColor] = main, [Channel.CostumeTrim] = trim, [Channel.CostumeAccent] = accent });
    }

    public static Dye Trait(MstAvatarTraitEnums.Categories category, int rgb)
    {
        // Red is in the highest of three bytes: 0xD9583F gives 217, 88, 63. Both eyes share the
        // ramp, and brows and beard fall to the hair channel.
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
