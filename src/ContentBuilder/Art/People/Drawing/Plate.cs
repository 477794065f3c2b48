namespace Marrowby.ContentBuilder.People;

/// <summary>
/// The paint of one channel of a part. In a plate of channel Own the pixels are colours. In all others red, green and
/// blue say how much of the tones Shade, Base and Light a pixel holds, and black stands for Line.
/// </summary>
public sealed record Plate(Channel Channel, SKBitmap Pixels)
{
    public static SKColor Code(Ink ink) => ink.Channel == Channel.Own
        ? new(ink.Colour.R, ink.Colour.G, ink.Colour.B)
        : ink.Tone switch
        {
            Tone.Shade => new(255, 0, 0),
            Tone.Base => new(0, 255, 0),
            Tone.Light => new(0, 0, 255),
            _ => new(0, 0, 0),
        };
}
