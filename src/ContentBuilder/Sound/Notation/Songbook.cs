using System.Globalization;

namespace Marrowby.ContentBuilder.Sound;

/// <summary>The tunes and patterns that the lines of a score can name, and how such a line is read.</summary>
public sealed class Songbook
{
    private const string Rest = "rest";

    private readonly Dictionary<string, (string Notes, Key Key)> tunes = [];
    private readonly Dictionary<string, string> chords = [];
    private readonly Dictionary<string, string> patterns = [];

    public Meter Meter { get; set; } = new(4, 2);

    /// <summary>The key of whatever is read next.</summary>
    public Key Key { get; set; } = new("C");

    /// <summary>The first bar of each tune; second voices and ornamented forms don't count.</summary>
    public IEnumerable<Passage> Openings => tunes.Where(static tune => !tune.Key.Contains('.'))
        .Select(tune => ReadNotes(tune.Value.Notes.Trim().TrimStart('|').Split('|')[0], tune.Value.Key, Dynamics.Usual));

    public void AddTune(string name, string notes) => tunes[name] = (notes, Key);

    public void AddChords(string name, string names) => chords[name] = names;

    public void AddPattern(string name, string notes) => patterns[name] = notes.Trim().Trim('|');

    public Harmony ReadChords(string line)
    {
        if (line.StartsWith('|'))
        {
            return Harmony.Read(line, Meter);
        }

        var (names, up) = SplitShift(line);
        return names.Aggregate(Harmony.Empty, (all, name) => all.Then(Harmony.Read(chords[name], Meter))).Up(up);
    }

    /// <summary>
    /// A line names tunes and patterns, then may go on in notes between bar lines:
    /// <c>at 5 mp ask oompah*3 | z4 .f.f.a2 | up 7</c>.
    /// </summary>
    /// <param name="start">Where the line begins within its section, in eighths.</param>
    /// <param name="voicing">The chords as this player plays them, or null for a drum.</param>
    public Passage ReadPart(string line, double start, double sectionLength, Voicing? voicing)
    {
        int notesFrom = line.IndexOf('|'), notesTo = line.LastIndexOf('|') + 1;
        var (words, up) = SplitShift(notesFrom < 0 ? line : line[..notesFrom] + line[notesTo..]);
        double strength = Dynamics.Usual;
        var part = Passage.Empty;
        for (int i = 0; i < words.Length; i++)
        {
            string[] split = words[i].Split('*');
            string name = split[0];
            int times = split.Length > 1 ? int.Parse(split[1]) : 0;
            if (name == "at")
            {
                part = part with { Length = ((int.Parse(words[++i]) - 1) * Meter.Bar) - start };
            }
            else if (Dynamics.TryRead(name, out double named))
            {
                strength = named;
            }
            else if (tunes.TryGetValue(name, out var tune))
            {
                Passage once = ReadNotes(tune.Notes, tune.Key, strength);
                part = Enumerable.Repeat(once, Math.Max(1, times)).Aggregate(part, (all, next) => all.Then(next));
            }
            else if (name == Rest || patterns.ContainsKey(name))
            {
                part = part.Then(ReadPattern(name, times, start + part.Length, sectionLength, strength, voicing));
            }
            else
            {
                throw new FormatException($"no tune or pattern '{name}'");
            }
        }

        string notes = notesFrom < 0 ? "" : line[notesFrom..notesTo];
        return part.Then(ReadNotes(notes, voicing is null ? Key.OfDrums : Key, strength)).Up(up);
    }

    private Passage ReadNotes(string notes, Key key, double strength) =>
        new NoteReader(notes, Meter, (letter, accidental, _) => key.Pitch(letter, accidental)).Read(strength);

    /// <summary>Repeats a pattern as often as asked, or until the section is full.</summary>
    private Passage ReadPattern(string name, int times, double from, double sectionLength, double strength, Voicing? voicing)
    {
        string pattern = name == Rest ? "z" + Meter.Bar.ToString(CultureInfo.InvariantCulture) : patterns[name];
        int bars = pattern.Split('|').Length;
        int repeats = times > 0 ? times : (int)Math.Ceiling((sectionLength - from) / bars / Meter.Bar);
        string text = string.Join("|", Enumerable.Repeat(pattern, repeats));
        if (voicing is null)
        {
            return ReadNotes(text, Key.OfDrums, strength);
        }

        Passage part = new NoteReader(text, Meter, (letter, _, time) => voicing.Pitch(letter, from + time)).Read(strength);
        var inSection = new Passage(from, []).Then(part).Notes.SelectMany(voicing.Follow);
        return part with { Notes = [.. inSection.Select(note => note with { Start = note.Start - from })] };
    }

    private static (string[] Words, int Up) SplitShift(string line)
    {
        string[] words = line.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        return words is [.. var names, "up" or "down", var steps]
            ? (names, words[^2] == "up" ? int.Parse(steps) : -int.Parse(steps))
            : (words, 0);
    }
}
