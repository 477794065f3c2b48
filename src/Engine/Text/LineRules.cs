namespace Marrowby.Engine;

/// <summary>Where lines may end. Japanese and Chinese break between any two characters, but for some marks; other scripts between words.</summary>
internal static class LineRules
{
    /// <summary>Marks that never begin a line.</summary>
    private const string NeverFirst =
        "、。，．・：；？！ー―‥…゛゜ヽヾゝゞ々〜～％）」』】〉》〕］｝〟’”ぁぃぅぇぉっゃゅょゎゕゖァィゥェォッャュョヮヵヶ︰﹐﹑﹒﹔﹕﹖﹗｡､･｣ｰﾞﾟ,.:;?!)]}%";

    /// <summary>Marks that never end a line.</summary>
    private const string NeverLast = "（「『【〈《〔［｛〝‘“｢([{$¥￥＄#＃";

    private static readonly HashSet<int> First = [.. NeverFirst.EnumerateRunes().Select(static r => r.Value)];
    private static readonly HashSet<int> Last = [.. NeverLast.EnumerateRunes().Select(static r => r.Value)];

    public static bool IsSpace(int character) => character is ' ' or '\t' or '\u3000';

    /// <summary>A phrase ends here: texts that part their phrases by spaces like to break after it.</summary>
    public static bool EndsPhrase(int character) => IsSpace(character) || character is '、' or '，' or '。' or '！' or '？';

    public static bool CanBreakBetween(int before, int after)
    {
        if (IsSpace(before))
        {
            return !IsSpace(after);
        }

        if (IsSpace(after) || Joins(after))
        {
            return false;
        }

        if (before == '-')
        {
            return !IsWord(after);
        }

        if (!IsWide(before) && !IsWide(after))
        {
            return false;
        }

        return !First.Contains(after) && !Last.Contains(before);
    }

    /// <summary>Both belong to one foreign word: Japanese writes these in letters of their own.</summary>
    public static bool IsWithinWord(int before, int after) => IsKatakana(before) && IsKatakana(after);

    private static bool IsKatakana(int character) => character is >= 0x30A1 and <= 0x30FA or 'ー';

    /// <summary>Takes no room of its own and belongs to the character before it.</summary>
    public static bool Joins(int character) =>
        character is 0x200D or >= 0x300 and <= 0x36F or >= 0xFE00 and <= 0xFE0F or 0x3099 or 0x309A or >= 0x1F3FB and <= 0x1F3FF or >= 0xE0100 and <= 0xE01EF;

    private static bool IsWord(int character) => character < 0x2000 && !IsSpace(character);

    /// <summary>A character of a script that is written without spaces.</summary>
    public static bool IsWide(int character) => character is >= 0x1100 and <= 0x11FF or >= 0x2E80 and <= 0xA4CF or >= 0xAC00 and <= 0xD7FF
        or >= 0xF900 and <= 0xFAFF or >= 0xFE30 and <= 0xFE4F or >= 0xFF00 and <= 0xFFEF or >= 0x1F000 and <= 0x3FFFF;
}
