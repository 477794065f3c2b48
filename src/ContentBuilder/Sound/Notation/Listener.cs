/*
 * Checks the pitched parts of each section and yields a line of text for each breach: notes beyond
 * the instrument's range, long notes foreign to the chord, and long notes that clash. Complaints
 * gathers the parts, passes them to OutOfReach, Foreign and Rubbing, and turns the times they
 * report into section and bar. It runs lazily, so the checks happen as the caller reads the
 * results.
 */
namespace Marrowby.ContentBuilder.Sound;

/// <summary>Reads a score as a critical ear would hear it, and names the places that will sound wrong.</summary>
public sealed class Listener(Score score)
{
    /// <summary>Length in eighth notes from which a wrong note is noticed.</summary>
    private const double Noticed = 1.5;

    private static readonly string[] Names = ["C", "C#", "D", "D#", "E", "F", "F#", "G", "G#", "A", "A#", "B"];

    public IEnumerable<string> Complaints() => score.Sections.SelectMany(section =>
    {
        var parts = score.Players
            .Where(player => section.Parts.ContainsKey(player.Name) && !Orchestra.Named(player.Instrument).Unpitched)
            .Select(player => (Player: player, section.Parts[player.Name].Notes))
            .ToArray();
        // Times count from the start of the section, so with 8 eighths to a bar a note at 9 is
        // reported in bar 2.
        return parts.SelectMany(part => OutOfReach(part.Player, part.Notes).Concat(Foreign(part.Player, part.Notes, section.Harmony)))
            .Concat(Rubbing([.. parts.SelectMany(part => part.Notes.Select(note => (part.Player, note)))]))
            .Select(complaint => $"{section.Name}, bar {1 + (int)(complaint.Time / score.Meter.Bar)}: {complaint.Text}");
    });

    private static IEnumerable<(double Time, string Text)> OutOfReach(Player player, IReadOnlyList<Note> notes)
    {
        var (low, high) = Orchestra.Named(player.Instrument).Range;
        return notes.Where(note => note.Pitch < low || note.Pitch > high)
            .Select(note => (note.Start, $"{Name(note)} is out of reach of the {player.Instrument}"));
    }

    private static IEnumerable<(double Time, string Text)> Foreign(Player player, IReadOnlyList<Note> notes, Harmony harmony)
    {
        for (int i = 0; i < notes.Count; i++)
        {
            Note note = notes[i];
            Chord chord = harmony.At(note.Start)!;
            bool belongs = chord.Tones.Contains(note.Pitch % 12) || chord.Bass == note.Pitch % 12;
            // The next note in the list excuses this one if it lies at most two semitones away; a
            // repeat of the same pitch counts too.
            bool movesOn = i + 1 < notes.Count && Math.Abs(notes[i + 1].Pitch - note.Pitch) <= 2;
            if (!belongs && !movesOn && note.Length >= Noticed)
            {
                yield return (note.Start, $"{player.Name} {Name(note)} is foreign to {chord.Name} and does not move on by step");
            }
        }
    }

    /// <summary>Finds long notes that sound together a semitone, or an octave and a semitone, apart.</summary>
    private static IEnumerable<(double Time, string Text)> Rubbing((Player Player, Note Note)[] notes)
    {
        for (int i = 0; i < notes.Length; i++)
        {
            for (int j = i + 1; j < notes.Length; j++)
            {
                Note a = notes[i].Note, b = notes[j].Note;
                // The overlap runs from the later start to the earlier end and is negative when
                // the notes do not meet. Notes from 0 to 4 and from 2 to 3 share 1 eighth, too
                // little to be noticed.
                double start = Math.Max(a.Start, b.Start);
                if (Math.Min(a.End, b.End) - start >= Noticed && Math.Abs(a.Pitch - b.Pitch) is 1 or 13)
                {
                    yield return (start, $"{notes[i].Player.Name} {Name(a)} rubs against {notes[j].Player.Name} {Name(b)}");
                }
            }
        }
    }

    /// <summary>
    /// Pitch 61 gives C#4: 61 % 12 = 1 and 61 / 12 - 1 = 4.
    /// </summary>
    private static string Name(Note note) => $"{Names[note.Pitch % 12]}{(note.Pitch / 12) - 1}";
}
