using System.Numerics;

namespace Marrowby.Engine;

/// <summary>
/// What a clip does to one value: of a node (position, rotation, scale, active) or of a component on it. The path leads
/// from the animated object; an empty one is the object itself. "+x" adds to what the value was before, "*scale"
/// multiplies it: then the same clip serves objects at different places.
/// </summary>
public sealed class AnimationTrack
{
    private readonly float[] times;
    private readonly Ease[] eases;
    private readonly Vector4[] numbers;

    /// <summary>A track of numbers: one to four, or a colour.</summary>
    public AnimationTrack(string path, string property, int size, params ReadOnlySpan<(float Time, Vector4 Value, Ease Ease)> keys)
    {
        (Path, Property, Size) = (path, property.TrimStart('+', '*'), size);
        (Adds, Multiplies) = (property.StartsWith('+'), property.StartsWith('*'));
        times = new float[keys.Length];
        numbers = new Vector4[keys.Length];
        eases = new Ease[keys.Length];
        for (var i = 0; i < keys.Length; i++)
        {
            (times[i], numbers[i], eases[i]) = keys[i];
        }
    }

    /// <summary>A track of things that change at once: sprites, texts.</summary>
    public AnimationTrack(string path, string property, params ReadOnlySpan<(float Time, object? Value)> keys)
    {
        (Path, Property) = (path, property);
        times = new float[keys.Length];
        eases = new Ease[keys.Length];
        numbers = [];
        Things = new object?[keys.Length];
        for (var i = 0; i < keys.Length; i++)
        {
            (times[i], Things[i]) = keys[i];
        }
    }

    public string Path { get; }
    public string Property { get; }

    /// <summary>The numbers change what was there instead of replacing it.</summary>
    internal bool Adds { get; }
    internal bool Multiplies { get; }

    /// <summary>How many numbers were given; 0 for a track of things.</summary>
    public int Size { get; }

    /// <summary>The things of the keys. Those given by name are exchanged for the assets when the clip is first used.</summary>
    internal object?[]? Things { get; }

    internal float LastTime => times[^1];

    internal Vector4 NumberAt(float time)
    {
        var (key, part) = Curve.Find(times, eases, time);
        return part == 0 ? numbers[key] : numbers[key] + (numbers[key + 1] - numbers[key]) * part;
    }

    internal object? ThingAt(float time) => Things![Curve.Find(times, eases, time).Key];
}

/// <summary>Calls an operation of the animated object when the clip passes a time.</summary>
public sealed record ClipEvent(float Time, string Operation, string? Text = null);

/// <summary>Values over time, shared by all who play it.</summary>
public sealed class AnimationClip(string name, float length, bool loops, AnimationTrack[] tracks, ClipEvent[]? events = null)
{
    /// <summary>Override sets find clips by their names.</summary>
    public string Name { get; } = name;

    /// <summary>Seconds.</summary>
    public float Length { get; } = length;
    public bool Loops { get; } = loops;
    public IReadOnlyList<AnimationTrack> Tracks => tracks;
    public IReadOnlyList<ClipEvent> Events { get; } = events ?? [];

    public override string ToString() => Name;
}
