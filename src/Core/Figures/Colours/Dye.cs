namespace Marrowby.Figures;

/// <summary>
/// The colours of one person in one costume. Recolouring is plain arithmetic on pixels and is done once, when the atlas of a
/// figure is put together.
/// </summary>
public sealed class Dye(IReadOnlyDictionary<Channel, Ramp> colours)
{
    /// <summary>For pictures that are painted in fixed colours.</summary>
    public static readonly Dye None = new(new Dictionary<Channel, Ramp>());

    /// <summary>Fixed paint needs no colour.</summary>
    public bool Knows(Channel channel) => channel == Channel.Own || colours.ContainsKey(channel);

    public override string ToString() => string.Join(' ', colours.Select(c => $"{c.Key} {c.Value.Base}"));

    /// <summary>
    /// Adds one plate to a picture; the sum of all plates of a piece is the finished picture. Both hold red, green, blue and
    /// alpha, colours multiplied by alpha.
    /// </summary>
    public void Add(Channel channel, ReadOnlySpan<byte> plate, Span<float> picture)
    {
        bool isPainted = channel == Channel.Own;
        var ramp = isPainted ? default : colours[channel];
        for (int i = 0; i < plate.Length; i += 4)
        {
            float shade = plate[i], middle = plate[i + 1], light = plate[i + 2], alpha = plate[i + 3];
            if (alpha == 0)
            {
                continue;
            }

            float line = alpha - shade - middle - light;
            picture[i] += isPainted ? shade : Blend(ramp.Line.R, ramp.Shade.R, ramp.Base.R, ramp.Light.R);
            picture[i + 1] += isPainted ? middle : Blend(ramp.Line.G, ramp.Shade.G, ramp.Base.G, ramp.Light.G);
            picture[i + 2] += isPainted ? light : Blend(ramp.Line.B, ramp.Shade.B, ramp.Base.B, ramp.Light.B);
            picture[i + 3] += alpha;

            float Blend(byte l, byte s, byte m, byte h) => (l * line + s * shade + m * middle + h * light) / 255;
        }
    }
}
