namespace Marrowby.Figures;

/// <summary>The four tones with which every surface is painted.</summary>
public enum Tone { Line, Shade, Base, Light }

/// <summary>One colour in its four tones. Shade and line turn towards violet-blue, light towards the sun.</summary>
public readonly record struct Ramp(Rgb Line, Rgb Shade, Rgb Base, Rgb Light)
{
    private const float Violet = 295, Sun = 95;

    public Rgb this[Tone tone] => tone switch
    {
        Tone.Line => Line,
        Tone.Shade => Shade,
        Tone.Base => Base,
        _ => Light,
    };

    public static implicit operator Ramp(string hex) => From(hex);

    public static Ramp From(Rgb colour) => new(
        colour.Shift(l => 0.11f + l * 0.45f, c => 0.035f + c * 0.55f, Violet, 30),
        colour.Shift(l => l * 0.87f, c => MathF.Min(0.14f, 0.02f + c * 0.85f), Violet, 18),
        colour,
        colour.Shift(l => l + (1 - l) * 0.25f, c => c, Sun, 8));
}
