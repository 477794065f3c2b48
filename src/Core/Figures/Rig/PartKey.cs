using System.Collections.Concurrent;

namespace Marrowby.Figures;

public enum View { Front, Back }

public static class Views
{
    public static readonly View[] Both = [View.Front, View.Back];
}

/// <summary>Makes the keys of the pictures a figure is put together from.</summary>
public static class PartKey
{
    /// <summary>The shape of a head that has wrinkles, as long as it belongs to a child.</summary>
    public const string Young = "young";

    private static readonly string[] HandShapes = [.. Enum.GetValues<Hand>().Select(hand => hand == Hand.Relaxed ? "" : hand.ToString().ToLowerInvariant())];

    /// <summary>Each figure asks for a dozen with every step.</summary>
    private static readonly ConcurrentDictionary<(string Key, string Shape), string> ShapedKeys = [];

    /// <summary>
    /// The key of a piece, such as "m_0_tops_000_00_L". L and R are the sides of the picture, not of the person: L is
    /// the arm further away from the viewer, R the nearer one, in both views.
    /// </summary>
    public static string Of(string word, View view, char? position = null) =>
        $"{(word is "body" or "arm" or "leg" or "head" or "item" or "shadow" ? 'b' : 'm')}_{(int)view}_{word}_000_00{Field(position)}";

    /// <summary>The key of a moving piece, such as "m_0_anime_bfloat_F". The frames add their number and milliseconds.</summary>
    public static string Moving(string word, View view, char? position = null) => $"m_{(int)view}_anime_{word}{Field(position)}";

    /// <summary>
    /// Pictures that take turns in one slot have part words of their own, as bundles know them: the near arm with a fist is
    /// "m_0_armfist_000_00_R", the sad brows are "m_0_eyebrowsad_000_00".
    /// </summary>
    public static string Shaped(string key, string shape) => shape == "" ? key : ShapedKeys.GetOrAdd((key, shape), static wanted =>
    {
        string[] field = wanted.Key.Split('_');
        return string.Join('_', ["m", field[1], field[2] + wanted.Shape, .. field[3..]]);
    });

    public static string Shaped(string key, Hand hand) => Shaped(key, HandShapes[(int)hand]);

    /// <summary>
    /// Whether the back view mirrors what a hand holds, so that it points ahead there, too. What trails would then vanish behind
    /// head and back.
    /// </summary>
    public static bool IsMirroredBehind(string thing) => thing is not ("item_Flag" or "item_Pennant" or "item_Kitbag");

    private static string Field(char? position) => position is null ? "" : $"_{position}";
}
