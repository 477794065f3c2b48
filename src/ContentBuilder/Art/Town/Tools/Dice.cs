namespace Marrowby.ContentBuilder.Town;

/// <summary>Seeded chance: the same seed gives the same picture on every machine.</summary>
public sealed class Dice(int seed)
{
    uint state = (uint)seed * 2654435761u + 0x9E3779B9u;

    /// <summary>Dice that will fall as these would from now on.</summary>
    public Dice Copy() => new(0) { state = state };

    public float Next()
    {
        state ^= state << 13;
        state ^= state >> 17;
        state ^= state << 5;
        return (state >> 8) / 16777216f;
    }

    public float Between(float low, float high) => low + (high - low) * Next();

    /// <summary>A wobble around zero, mostly small.</summary>
    public float Wobble(float size) => (Next() + Next() - 1) * size;

    public bool Chance(float odds) => Next() < odds;

    public T Pick<T>(params ReadOnlySpan<T> choices) => choices[Math.Min(choices.Length - 1, (int)(Next() * choices.Length))];
}
