/*
 * Parses chord names into pitch classes, 0 for C to 11 for B, and lines of chords into a timed
 * list that can be joined, transposed and asked which chord sounds at a time. Harmony.Read hands
 * each name to Chord.Read, which relies on Key for the letters. Then and Up return new records and
 * leave the old ones as they were.
 */
using System.Text.RegularExpressions;

namespace Marrowby.ContentBuilder.Sound;

/// <summary>A chord as songbooks write it: G, Em, D7, Cmaj7, Asus4, Bdim, D/F#.</summary>
public sealed partial record Chord(string Name, int[] Tones, int Bass)
{
    /// <summary>
    /// Semitones above the root for each suffix; no suffix means a major chord.
    /// </summary>
    private static readonly Dictionary<string, int[]> Kinds = new()
    {
        [""] = [0, 4, 7],
        ["m"] = [0, 3, 7],
        ["7"] = [0, 4, 7, 10],
        ["m7"] = [0, 3, 7, 10],
        ["maj7"] = [0, 4, 7, 11],
        ["6"] = [0, 4, 7, 9],
        ["m6"] = [0, 3, 7, 9],
        ["sus4"] = [0, 5, 7],
        ["sus2"] = [0, 2, 7],
        ["7sus4"] = [0, 5, 7, 10],
        ["add9"] = [0, 2, 4, 7],
        ["dim"] = [0, 3, 6],
        ["dim7"] = [0, 3, 6, 9],
        ["m7b5"] = [0, 3, 6, 10],
        ["5"] = [0, 7],
    };

    /// <summary>
    /// A chord such as G5 has two tones, so 2 % 2 falls back to its root.
    /// </summary>
    public int Fifth => Tones[2 % Tones.Length];

    public static Chord Read(string name)
    {
        Match match = Pattern().Match(name);
        if (!match.Success || !Kinds.TryGetValue(match.Groups[2].Value, out int[]? steps))
        {
            throw new FormatException($"'{name}' is no chord; kinds are {string.Join(" ", Kinds.Keys)}");
        }

        int root = Key.PitchClass(match.Groups[1].Value);
        // D/F# gives tones 2, 6 and 9 with bass 6.
        int bass = match.Groups[3].Success ? Key.PitchClass(match.Groups[3].Value) : root;
        return new Chord(name, [.. steps.Select(step => (root + step) % 12)], bass);
    }

    /// <summary>
    /// Adding 120 keeps the remainder from going negative on the way down: tone 2 down 5 gives 117
    /// % 12 = 9. Name stays as written.
    /// </summary>
    public Chord Up(int semitones) =>
        this with { Tones = [.. Tones.Select(tone => (tone + semitones + 120) % 12)], Bass = (Bass + semitones + 120) % 12 };

    [GeneratedRegex("^([A-G][#b]?)([a-z0-9]*)(?:/([A-G][#b]?))?$")]
    private static partial Regex Pattern();
}

/// <summary>The chords under some bars, each with its start in eighth notes.</summary>
public sealed record Harmony(double Length, IReadOnlyList<(double Start, Chord Chord)> Chords)
{
    public static readonly Harmony Empty = new(0, []);

    /// <summary>Reads bars such as <c>| G | C G | Am . . D7 |</c>: chords share a bar evenly, a dot holds the one before.</summary>
    public static Harmony Read(string text, Meter meter)
    {
        var chords = new List<(double, Chord)>();
        double start = 0;
        foreach (string bar in text.Split('|', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries))
        {
            string[] names = bar.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            for (int i = 0; i < names.Length; i++)
            {
                if (names[i] != ".")
                {
                    // In a bar of 8 eighths, the D7 of "Am . . D7" starts 8 * 3 / 4 = 6 after the
                    // bar line.
                    chords.Add((start + ((double)meter.Bar * i / names.Length), Chord.Read(names[i])));
                }
            }

            start += meter.Bar;
        }

        return new Harmony(start, chords);
    }

    public Harmony Then(Harmony next) => new(Length + next.Length, [.. Chords, .. next.Chords.Select(c => (c.Start + Length, c.Chord))]);

    public Harmony Up(int semitones) => this with { Chords = [.. Chords.Select(c => (c.Start, c.Chord.Up(semitones)))] };

    /// <summary>
    /// Relies on the chords standing in order of time. Before the first chord the default pair
    /// yields null.
    /// </summary>
    public Chord? At(double time) => Chords.LastOrDefault(c => c.Start <= time + 0.01).Chord;
}
