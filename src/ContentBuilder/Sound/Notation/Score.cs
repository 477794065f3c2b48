namespace Marrowby.ContentBuilder.Sound;

/// <summary>One line of the band: an instrument, how many play it, and where they stand.</summary>
public sealed record Player(string Name, string Instrument)
{
    public int Copies { get; init; } = 1;

    /// <summary>Measured loudness in decibels against a melody at 0.</summary>
    public double Volume { get; init; }

    /// <summary>From -1 (left) to 1 (right).</summary>
    public double Place { get; init; }

    /// <summary>Decibels of extra echo: further back in the room.</summary>
    public double Far { get; init; }

    /// <summary>The MIDI note around which chord voices are laid.</summary>
    public int Around { get; init; } = 64;

    /// <summary>Milliseconds between the notes of a chord.</summary>
    public double Strum { get; init; }
}

/// <summary>A piece, ready to be played.</summary>
public sealed record Score(string Name)
{
    public Meter Meter { get; init; } = new(4, 2);

    /// <summary>Beats in a minute.</summary>
    public double Tempo { get; init; } = 110;

    /// <summary>Share of the beat that its first half takes: 0.5 is even, 0.6 lilts.</summary>
    public double Swing { get; init; } = 0.5;

    /// <summary>Share by which the last bar of a section lasts longer; the bar before it gets half of that.</summary>
    public double Breath { get; init; }

    public string Room { get; init; } = "square";
    public bool Loops { get; init; } = true;

    /// <summary>
    /// Whether players hear the piece for some minutes at a time only, so that its tune may come round more often than a town's.
    /// </summary>
    public bool IsVisit { get; init; }
    public IReadOnlyList<Player> Players { get; init; } = [];
    public IReadOnlyList<Section> Sections { get; init; } = [];

    /// <summary>The first bars of all tunes that the piece knows.</summary>
    public IReadOnlyList<Passage> Openings { get; init; } = [];

    /// <summary>How many bars of the piece sing the opening that is heard most often, in whatever octave and by whichever player.</summary>
    public int MostOpenings()
    {
        var shapes = Openings.Select(ShapeOf).ToHashSet();
        return Players.SelectMany(player => BarsOf(PartOf(player))).Select(bar => (bar.Number, Shape: ShapeOf(bar.Bar), Key: bar.Bar.Notes[0].Pitch % 12)).Where(bar => shapes.Contains(bar.Shape))
            .GroupBy(static bar => (bar.Shape, bar.Key), static bar => bar.Number).Select(static bars => bars.Distinct().Count()).DefaultIfEmpty().Max();
    }

    private IEnumerable<(int Number, Passage Bar)> BarsOf(Passage part) => part.Notes.GroupBy(note => (int)(note.Start / Meter.Bar))
        .Select(bar => (bar.Key, new Passage(Meter.Bar, [.. bar.Select(note => note with { Start = note.Start - (bar.Key * Meter.Bar) })])));

    /// <summary>
    /// Where the notes of a bar stand, and how far each lies from the first, as text to compare bars by. Ornaments don't change
    /// it.
    /// </summary>
    private static string ShapeOf(Passage bar)
    {
        var notes = bar.Notes.Where(static note => note.Length >= 0.5).ToList();
        return string.Join(' ', notes.Select(note => $"{Math.Round(note.Start)}:{note.Pitch - notes[0].Pitch}"));
    }

    public Passage PartOf(Player player) => Sections.Aggregate(Passage.Empty, (part, section) =>
        part.Then(section.Parts.GetValueOrDefault(player.Name, Passage.Empty) with { Length = section.Harmony.Length }));
}

public sealed record Section(string Name, Harmony Harmony, IReadOnlyDictionary<string, Passage> Parts);
