namespace Marrowby.Server;

/// <summary>How looks are handed down.</summary>
internal static class Heredity
{
    public const int FrontHair = 3;
    public const int BackHair = 4;

    /// <summary>
    /// Each feature comes from one parent or the other. Front and back hair belong together, so they have the same source.
    /// </summary>
    public static List<int> Mix(IReadOnlyList<int> one, IReadOnlyList<int> other, Func<int, bool> isFromFirst)
    {
        var looks = new List<int>(one.Count);
        for (var i = 0; i < one.Count; i++)
        {
            looks.Add(i == BackHair ? 0 : isFromFirst(i) ? one[i] : other[i]);
        }

        looks[BackHair] = looks[FrontHair] == one[FrontHair] ? one[BackHair] : other[BackHair];
        return looks;
    }
}
