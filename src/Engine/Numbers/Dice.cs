namespace Marrowby.Engine;

/// <summary>Chance, from one generator for the whole program; a test can give it a seed. Main thread only.</summary>
public static class Dice
{
    private static Random random = new();

    public static void Seed(int seed) => random = new Random(seed);

    /// <summary>A whole number from the first up to, but not, the second; the first when there is none between.</summary>
    public static int Range(int from, int to) => from < to ? random.Next(from, to) : from;

    /// <summary>Any number between the two, both of them included.</summary>
    public static float Range(float from, float to) => from + (to - from) * Value;

    /// <summary>0 to 1, both included.</summary>
    public static float Value => random.Next(1 << 24) / (float)((1 << 24) - 1);
}
