namespace Marrowby.ContentBuilder.Sound;

/// <summary>The loudness marks of a passage: pp p mp mf f ff, and a growing or fading stretch between two of them.</summary>
public sealed class Dynamics
{
    private static readonly Dictionary<string, double> Strengths = new()
    {
        ["pp"] = 0.3,
        ["p"] = 0.42,
        ["mp"] = 0.54,
        ["mf"] = 0.66,
        ["f"] = 0.8,
        ["ff"] = 0.95,
    };

    private readonly List<(double Time, double Strength, bool Leads)> marks = [];

    public Dynamics(double atFirst) => marks.Add((0, atFirst, false));

    public static double Usual => Strengths["mf"];

    public static bool TryRead(string name, out double strength) => Strengths.TryGetValue(name, out strength);

    /// <summary>Adds one of the names, or &lt; for a stretch that leads to the next mark.</summary>
    public void Add(string name, double time)
    {
        if (name == "<")
        {
            marks.Add((time, At(time), true));
        }
        else if (TryRead(name, out double strength))
        {
            marks.Add((time, strength, false));
        }
        else
        {
            throw new FormatException($"'!{name}!' is none of !{string.Join("! !", Strengths.Keys)}! !<!");
        }
    }

    public double At(double time)
    {
        int i = marks.FindLastIndex(mark => mark.Time <= time + 0.001);
        var (start, strength, leads) = marks[i];
        return leads && i + 1 < marks.Count
            ? strength + ((marks[i + 1].Strength - strength) * (time - start) / (marks[i + 1].Time - start))
            : strength;
    }
}
