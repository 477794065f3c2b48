namespace Marrowby.ContentBuilder.Sound;

/// <summary>Repeatable randomness: the same name and number always give the same sequence.</summary>
public sealed class Chance
{
    private ulong state;

    public Chance(string name, int number = 0)
    {
        state = 14695981039346656037;
        foreach (char letter in name)
        {
            state = (state ^ letter) * 1099511628211;
        }

        // The factor isn't the step of Unit, because then the next number would give this sequence again, one draw later.
        state += (ulong)number * 0xD1342543DE82EF95;
    }

    /// <summary>The next number from 0 to 1, evenly spread.</summary>
    public double Unit()
    {
        state += 0x9E3779B97F4A7C15;
        ulong mixed = state;
        mixed = (mixed ^ (mixed >> 30)) * 0xBF58476D1CE4E5B9;
        mixed = (mixed ^ (mixed >> 27)) * 0x94D049BB133111EB;
        return ((mixed ^ (mixed >> 31)) >> 11) * (1.0 / (1UL << 53));
    }

    /// <summary>The next number from -1 to 1, evenly spread: white noise.</summary>
    public double Noise() => (2 * Unit()) - 1;

    /// <summary>The next number from -1 to 1, mostly near 0: human inaccuracy.</summary>
    public double Slip() => (Noise() + Noise() + Noise()) / 3;
}
