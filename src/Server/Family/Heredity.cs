namespace Marrowby.Server;

/// <summary>How looks are handed down.</summary>
internal static class Heredity
{
    public const int FrontHair = 3;
    public const int BackHair = 4;
    private const int LeftEyeColor = 8, RightEyeColor = 9;

    /// <summary>
    /// Each feature comes from one parent or the other. Front and back hair belong together, and so do the colours of both eyes,
    /// so they have the same source.
    /// </summary>
    public static List<int> Mix(IReadOnlyList<int> one, IReadOnlyList<int> other, Func<int, bool> isFromFirst)
    {
        var looks = new List<int>(one.Count);
        IReadOnlyList<int> source = one;
        for (var i = 0; i < one.Count; i++)
        {
            if (i is not (BackHair or RightEyeColor))
            {
                source = isFromFirst(i) ? one : other;
            }

            looks.Add(source[i]);
        }

        return looks;
    }
}
