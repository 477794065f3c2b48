namespace Marrowby.ContentBuilder.Sound;

/// <summary>A written note. Times count eighth notes from the start of its passage.</summary>
/// <param name="Strength">From 0 (barely heard) to 1 (as loud as it goes).</param>
/// <param name="Slurred">Bound to the note before it, without a new stroke or breath.</param>
/// <param name="Place">Its place in a chord, from the bottom; a strumming player reaches it that much later.</param>
public readonly record struct Note(double Start, double Length, int Pitch, double Strength, bool Short = false, bool Slurred = false, int Place = 0)
{
    public double End => Start + Length;
}

/// <summary>Some bars of one player's music.</summary>
public sealed record Passage(double Length, IReadOnlyList<Note> Notes)
{
    public static readonly Passage Empty = new(0, []);

    public Passage Then(Passage next) =>
        new(Length + next.Length, [.. Notes, .. next.Notes.Select(note => note with { Start = note.Start + Length })]);

    public Passage Up(int semitones) => this with { Notes = [.. Notes.Select(note => note with { Pitch = note.Pitch + semitones })] };
}

/// <summary>How many beats a bar has, and how many eighth notes a beat has.</summary>
public readonly record struct Meter(int Beats, int EighthsPerBeat)
{
    /// <summary>Notes without bars, as effects have them.</summary>
    public static readonly Meter Free = default;

    public int Bar => Beats * EighthsPerBeat;

    public static Meter Read(string text)
    {
        string[] parts = text.Split('/');
        int upper = int.Parse(parts[0]), lower = int.Parse(parts[1]);
        return lower == 8 && upper % 3 == 0 ? new Meter(upper / 3, 3) : new Meter(upper, 8 / lower);
    }
}
