namespace Marrowby.ContentBuilder.Sound;

/// <summary>
/// Turns the chords of a section into playable notes: a, b, c, d are four voices from low to high,
/// R the bass note and F its fifth. Each chord is laid as close as possible to the one before.
/// </summary>
public sealed class Voicing
{
    private const int LowestBass = 38;
    private readonly List<(double Start, int[] Voices, int Root, int Fifth)> chords = [];

    public Voicing(Harmony harmony, int around)
    {
        int[]? before = null;
        foreach ((double start, Chord chord) in harmony.Chords)
        {
            before = Closest(chord, before, around);
            int root = LowestBass + ((chord.Bass - LowestBass + 120) % 12);
            int fifth = root - ((chord.Bass - chord.Fifth + 12) % 12);
            chords.Add((start, before, root, fifth < LowestBass ? fifth + 12 : fifth));
        }
    }

    public int Pitch(char letter, double time)
    {
        var (_, voices, root, fifth) = chords.FindLast(c => c.Start <= time + 0.01);
        return letter switch
        {
            >= 'a' and <= 'd' => voices[letter - 'a'],
            'R' => root,
            'F' => fifth,
            _ => throw new FormatException($"'{letter}' in a pattern; use a b c d for chord voices, R and F for the bass"),
        };
    }

    /// <summary>Lets a note that is held while the chord changes move on with its voice, unless the new chord has it too.</summary>
    public IEnumerable<Note> Follow(Note note)
    {
        int chord = chords.FindLastIndex(c => c.Start <= note.Start + 0.01) + 1;
        for (; chord < chords.Count && chords[chord].Start < note.End - 0.4; chord++)
        {
            int[] from = Slots(chord - 1), to = Slots(chord);
            if (to.All(pitch => (note.Pitch - pitch) % 12 != 0))
            {
                int voice = Array.FindIndex(from, pitch => (note.Pitch - pitch) % 12 == 0);
                double change = chords[chord].Start;
                yield return note with { Length = change - note.Start };
                note = note with { Start = change, Length = note.End - change, Pitch = note.Pitch + to[voice] - from[voice], Slurred = true };
            }
        }

        yield return note;
    }

    private int[] Slots(int chord) => [.. chords[chord].Voices, chords[chord].Root, chords[chord].Fifth];

    private static int[] Closest(Chord chord, int[]? before, int around)
    {
        var ladder = Enumerable.Range(around - 19, 38).Where(pitch => chord.Tones.Contains(pitch % 12)).ToArray();
        return Enumerable.Range(0, ladder.Length - 3)
            .Select(i => ladder[i..(i + 4)])
            .MinBy(voices => (3 * Math.Abs(voices.Average() - around)) + (before is null ? 0 : voices.Zip(before, (a, b) => Math.Abs(a - b)).Sum()))!;
    }
}
