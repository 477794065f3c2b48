namespace Marrowby.ContentBuilder.Sound;

/// <summary>One note as its player means it. Strength runs from 0 (barely heard) to 1 (as loud as it goes).</summary>
public readonly record struct Tone(double Frequency, double Seconds, double Strength, Chance Chance)
{
    public double Loudness => Math.Pow(Strength, 1.5);
}

/// <summary>A region that the instrument's body makes louder or softer.</summary>
public readonly record struct Resonance(double Frequency, double Decibels, double Sharpness);

public abstract class Instrument
{
    public IReadOnlyList<Resonance> Body { get; init; } = [];

    /// <summary>Lowest and highest MIDI note that sound natural.</summary>
    public (int Low, int High) Range { get; init; } = (0, 127);

    /// <summary>Drums: the written note chooses a stroke and is never transposed.</summary>
    public bool Unpitched { get; init; }

    /// <summary>Seconds by which a player starts early, so that a slow note is heard on the beat.</summary>
    public virtual double Lead => 0;

    /// <summary>The bare sound of one note, from its onset to the end of its ringing.</summary>
    public abstract float[] Play(Tone tone);

    public void ApplyBody(Stereo sound) =>
        Filter.ApplyAll([.. Body.Select(part => Filter.Bell(part.Frequency, part.Decibels, part.Sharpness))], sound);

    protected static double Cents(double cents) => Math.Pow(2, cents / 1200);
}
