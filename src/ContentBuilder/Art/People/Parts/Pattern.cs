namespace Marrowby.ContentBuilder.People;

/// <summary>A picture that has to be printed: its key, the slot it belongs to, and how it is drawn.</summary>
public sealed record Picture(string Key, string Slot, Action<Brush> Draw, bool IsFlipped = false);

/// <summary>
/// Collects what is to be drawn into which piece. Several drawings for one piece are painted over each other, so a waistcoat
/// can be cut after the shirt below it. A piece with a drawing that follows the hand, or that keeps its side when the figure
/// is mirrored, gives further pictures.
/// </summary>
public sealed class Pattern
{
    private readonly Dictionary<string, Layers> pieces = [];

    private sealed class Layers
    {
        public required string Slot { get; init; }
        public List<Action<Brush, Hand, float>> Drawings { get; } = [];
        public bool FollowsHand { get; set; }
        public bool KeepsSide { get; set; }
    }

    public void Add(string word, View view, Action<Brush> draw) => Add(PartKey.Of(word, view), draw);

    public void Add(string word, View view, char position, Action<Brush> draw) =>
        Add(PartKey.Of(word, view, position), draw);

    public void Add(string key, Action<Brush> draw) => LayersOf(key).Drawings.Add((b, _, _) => draw(b));

    /// <summary>Another picture for the slot of a part, such as shut eyes.</summary>
    public void AddShape(string word, string shape, View view, char? position, Action<Brush> draw)
    {
        string slot = PartKey.Of(word, view, position);
        LayersOf(PartKey.Shaped(slot, shape), slot).Drawings.Add((b, _, _) => draw(b));
    }

    /// <summary>Something on an arm that covers the hand, such as its skin or a glove.</summary>
    public void AddHand(string word, View view, char side, Action<Brush, Hand> draw)
    {
        var layers = LayersOf(PartKey.Of(word, view, side));
        layers.Drawings.Add((b, hand, _) => draw(b, hand));
        layers.FollowsHand = true;
    }

    /// <summary>
    /// Something that stays on one side of the person, such as a sash or a medal. The number is 1, and -1 in the mirrored
    /// picture: multiply the x of what must not change sides.
    /// </summary>
    public void AddSided(string word, View view, char? position, Action<Brush, float> draw)
    {
        var layers = LayersOf(PartKey.Of(word, view, position));
        layers.Drawings.Add((b, _, side) => draw(b, side));
        layers.KeepsSide = true;
    }

    /// <summary>A moving piece: its frames, each shown for some milliseconds. The number runs from 0 to 1 over the loop.</summary>
    public void AddFrames(string word, View view, char? position, int frames, int milliseconds, Action<Brush, float> draw)
    {
        string key = PartKey.Moving(word, view, position);
        for (int i = 0; i < frames; i++)
        {
            float time = (float)i / frames;
            LayersOf($"{key}_{i}_{milliseconds}", key).Drawings.Add((b, _, _) => draw(b, time));
        }
    }

    /// <summary>Once all of a figure is cut: leaves the hair that goes with its hat.</summary>
    public void Fit() => Headgear.Fit(pieces);

    public IEnumerable<Picture> Pictures()
    {
        foreach (var (key, layers) in pieces)
        {
            foreach (var hand in layers.FollowsHand ? Enum.GetValues<Hand>() : [Hand.Relaxed])
            {
                string name = PartKey.Shaped(key, hand);
                yield return new(name, layers.Slot, b => layers.Drawings.ForEach(draw => draw(b, hand, 1)));
                if (layers.KeepsSide)
                {
                    yield return new(name + "_flip", layers.Slot, b => layers.Drawings.ForEach(draw => draw(b, hand, -1)), IsFlipped: true);
                }
            }
        }
    }

    private Layers LayersOf(string key, string? slot = null)
    {
        if (!pieces.TryGetValue(key, out var layers))
        {
            pieces[key] = layers = new() { Slot = slot ?? key };
        }

        return layers;
    }
}

/// <summary>What is painted for a trait: its owner m, f or b (baby), the part word and the number of the trait.</summary>
public sealed record PartBundle(char Owner, string Word, string Trait, Pattern Pattern);
