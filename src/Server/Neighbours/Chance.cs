namespace Marrowby.Server;

/// <summary>Chance that always falls the same way: what a neighbour was yesterday it must still be today, though nothing is kept of it.</summary>
internal readonly struct Chance(long seed)
{
    /// <summary>A number from 0 to below <paramref name="limit"/> for one question about the seed.</summary>
    public int Next(int question, int limit) => unchecked((int)(Mix((ulong)seed * 0x9E3779B97F4A7C15 ^ Mix((ulong)question + 1)) % (ulong)limit));

    private static ulong Mix(ulong x)
    {
        unchecked
        {
            x = (x ^ (x >> 30)) * 0xBF58476D1CE4E5B9;
            x = (x ^ (x >> 27)) * 0x94D049BB133111EB;
            return x ^ (x >> 31);
        }
    }
}
