/*
 * Pairs each colour with the channel that may recolour it. Text with a hex colour turns into an
 * Ink or a Material of channel Own, and indexing a Material by tone gives a solid Ink of its
 * channel.
 */
namespace Marrowby.Figures;

/// <summary>One tone of one channel, or a fixed colour (channel Own).</summary>
public readonly record struct Ink(Channel Channel, Tone Tone, Rgb Colour, float Alpha = 1)
{
    public static implicit operator Ink(string hex) => new(Channel.Own, Tone.Base, hex);

    /// <summary>
    /// Multiplies instead of replacing, so thinning by 0.5 twice leaves 0.25.
    /// </summary>
    public Ink Thin(float alpha) => this with { Alpha = Alpha * alpha };
}

/// <summary>What a surface is made of: four inks of one channel.</summary>
public readonly record struct Material(Channel Channel, Ramp Ramp)
{
    public static readonly Material
        Skin = new(Channel.FaceColor, "#FFD9B8"),
        Hair = new(Channel.HairColor, "#7A4A2B"),
        LeftEye = new(Channel.LeftEyeColor, "#4F7FC0"),
        RightEye = new(Channel.RightEyeColor, "#4F7FC0"),
        Lips = new(Channel.MouthColor, "#D9583F"),
        Cloth = new(Channel.CostumeColor, "#4F7FC0"),
        Trim = new(Channel.CostumeTrim, "#FFF1D6"),
        Accent = new(Channel.CostumeAccent, "#F7C948");

    /// <summary>
    /// The one colour given becomes the Base, and Ramp works out the other three tones from it.
    /// </summary>
    public static implicit operator Material(string hex) => new(Channel.Own, hex);

    public Ink Line => this[Tone.Line];
    public Ink Shade => this[Tone.Shade];
    public Ink Base => this[Tone.Base];
    public Ink Light => this[Tone.Light];

    public Ink this[Tone tone] => new(Channel, tone, Ramp[tone]);
}
