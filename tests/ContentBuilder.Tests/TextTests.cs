/*
 * Compares the Japanese and the Chinese texts key by key. Each test gives Keys a condition for a
 * wrong text and expects no key to meet it, so a failure lists the keys to correct. For the names
 * of things, spaces are taken out of the Japanese text before the search, while the Chinese one is
 * searched as it stands.
 */
using System.Text.RegularExpressions;
using Marrowby.ContentBuilder;

namespace Marrowby.Tests;

/// <summary>What the two editions say, compared text by text.</summary>
public sealed partial class TextTests
{
    private static readonly TextTable ja = Read("ja"), zh = Read("zh-tw");

    /// <summary>
    /// The values are sorted first, as the two languages may order them differently: "{0} of {1}"
    /// fits "{1}: {0}". How often each occurs does count.
    /// </summary>
    [Fact]
    public void BothEditionsFillInTheSameValues() =>
        Assert.Equal([], Keys(static key => !Values(ja.Find(key)!).SequenceEqual(Values(zh.Find(key)!))));

    [Fact]
    public void NoJapaneseIsLeftInTheChineseEdition() =>
        Assert.Equal([], Keys(static key => Kana().IsMatch(zh.Find(key)!)));

    /// <summary>A thing has one name, or else the player looks for two.</summary>
    [Theory]
    [InlineData("気球びん", "熱氣球快遞")]
    [InlineData("型紙スロット", "紙型拉霸機")]
    [InlineData("チケットの輪", "票券轉盤")]
    [InlineData("ガラポン", "搖獎")]
    [InlineData("バザー", "義賣會")]
    [InlineData("型紙", "紙型")]
    [InlineData("露店", "攤子")]
    [InlineData("荷車", "推車")]
    [InlineData("納屋", "倉庫")]
    [InlineData("サイロ", "筒倉")]
    [InlineData("衣装小屋", "服裝小屋")]
    [InlineData("保育園", "托兒所")]
    [InlineData("注文ボード", "訂單板")]
    [InlineData("もようがえ", "佈置")]
    [InlineData("家系図", "族譜")]
    [InlineData("引きつぎコード", "移轉代碼")]
    [InlineData("ユーザーコード", "玩家代碼")]
    [InlineData("フレンド", "好友")]
    [InlineData("しおり", "收藏")]
    [InlineData("お妃", "王后")]
    [InlineData("ランク", "階級")]
    [InlineData("話術", "口才")]
    [InlineData("コンテナ", "艙")]
    [InlineData("わが家の港", "自家港口")]
    [InlineData("なかよし度", "友好度")]
    public void AThingHasOneNameInAllChineseTexts(string japanese, string chinese) =>
        Assert.Equal([], Keys(key => ja.Find(key)!.Replace(" ", "").Contains(japanese) && !zh.Find(key)!.Contains(chinese)));

    /// <summary>
    /// Goes through the keys of the Japanese table. The conditions use the Chinese text without a
    /// check for null, so a key that it lacks ends in an exception.
    /// </summary>
    private static string[] Keys(Func<string, bool> isWrong) => [.. ja.Keys.Where(isWrong)];

    private static TextTable Read(string edition) => new(Path.Combine(TableTests.Repository, "content", "texts", edition + ".csv"), edition, new());

    private static IEnumerable<string> Values(string text) => Placeholder().Matches(text).Select(static found => found.Value).Order();

    /// <summary>
    /// Finds numbered values together with their format, such as {0:N0}, six capital hex digits in
    /// square brackets, and [-].
    /// </summary>
    [GeneratedRegex(@"\{\d[^}]*\}|\[[0-9A-F]{6}\]|\[-\]")]
    private static partial Regex Placeholder();

    /// <summary>
    /// Hiragana and katakana. The range ends before the middle dot (30FB) and the long vowel mark
    /// (30FC), so these two are allowed in Chinese texts.
    /// </summary>
    [GeneratedRegex(@"[\u3041-\u30FA]")]
    private static partial Regex Kana();
}
