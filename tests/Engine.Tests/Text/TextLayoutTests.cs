using System.Numerics;

namespace Marrowby.Tests;

public class TextLayoutTests
{
    private static readonly TextFormat Format = new(Font.Usual, 20);

    /// <summary>Width of one character that the system's font may lack: all of them are equally wide then.</summary>
    private static readonly float Wide = Measure("国").X;

    private static TextLayout Lay(string text, in TextFormat format)
    {
        var layout = new TextLayout();
        layout.Set(text, format);
        return layout;
    }

    private static Vector2 Measure(string text) => Lay(text, Format).Size;

    /// <summary>The text of each line, found by where a cursor put at its beginning stands.</summary>
    private static string Lines(string text, in TextFormat format)
    {
        var layout = Lay(text, format);
        var starts = Enumerable.Range(0, layout.LineCount).Select(i => layout.IndexAt(new Vector2(-1, -(i + 0.5f) * layout.Size.Y / layout.LineCount))).Append(text.Length).ToArray();
        return string.Join('|', Enumerable.Range(0, layout.LineCount).Select(i => text[starts[i]..starts[i + 1]].Trim()));
    }

    [Fact]
    public void MarksTakeNoRoomAndNothingElseIsAMark()
    {
        Assert.Equal(Measure("price 12 coins"), Measure("price [ff0000]12[-] coins"));
        Assert.Equal(Measure("price 12 coins"), Measure("[FF0000]price [00ff00]12[-] coins"));
        Assert.NotEqual(Measure("[abc]"), Measure(""));
        Assert.True(Measure("[red] [12345] a[").X > Measure("a").X * 5);
        var tags = Format with { Markup = TextMarkup.Tags };
        Assert.Equal(Measure("a12b"), Lay("a<color=#ff0000>12</color>b", tags).Size);
        Assert.Equal(Measure("aa").X * 2, Lay("<size=40>aa</size>", tags).Size.X, 3);
        Assert.Equal(Lay("a < b > c", tags).Size, Measure("a < b > c"));
        Assert.True(Lay("[ff0000]", Format with { Markup = TextMarkup.None }).Size.X > 0);
    }

    [Theory]
    // Japanese that parts its phrases breaks between them ...
    [InlineData("りんごの木を かたづけますか", 8, "りんごの木を|かたづけますか")]
    [InlineData("もどります。せいちょうが はやい", 9, "もどります。|せいちょうが|はやい")]
    [InlineData("ほら かっこいいよね", 9, "ほら|かっこいいよね")]
    // ... so that lines are about equally long, and end where readers like to rest if that is near ...
    [InlineData("ごきげんが なおるまで なにも うけとりません", 20, "ごきげんが なおるまで|なにも うけとりません")]
    [InlineData("くさを かりました。こんな ものが ありましたよ。", 18, "くさを かりました。|こんな ものが ありましたよ。")]
    [InlineData("しごとちゅうの ひとは のれません", 12, "しごとちゅうの ひとは|のれません")]
    // ... but not when the next phrase needs more than a line and this one would stay nearly empty.
    [InlineData("この とてもながいことば", 8, "この とてもなが|いことば")]
    // No letter is left alone on the last line.
    [InlineData("家宝。たまごは、産みません。", 12, "家宝。たまごは、|産みません。")]
    [InlineData("這座小鎮的風真的很溫柔", 10, "這座小鎮的風真的|很溫柔")]
    // Chinese breaks between any two characters, but keeps its marks where they belong.
    [InlineData("這座小鎮的風很溫柔", 4, "這座小鎮|的風很溫|柔")]
    [InlineData("這座小鎮，的風", 4, "這座小|鎮，的風")]
    [InlineData("快點來幫忙摘蘋果吧，大家都在等。", 15, "快點來幫忙摘蘋果吧，|大家都在等。")]
    // It also shares its phrases out, and leaves no word alone before the last mark.
    [InlineData("每多一隻，就多一顆蛋。", 9, "每多一隻，|就多一顆蛋。")]
    [InlineData("看來是膩了。要不要泡杯好茶，轉換心情呢？", 16, "看來是膩了。|要不要泡杯好茶，轉換心情呢？")]
    [InlineData("奶油和起司都從這裡來。", 9, "奶油和起司都從|這裡來。")]
    [InlineData("他說「你好」", 3, "他說|「你|好」")]
    // Words stay whole if they can, foreign ones in Japanese too.
    [InlineData("あいことばは「カエル」。", 9, "あいことばは|「カエル」。")]
    [InlineData("はバターポップコーン", 6, "はバターポッ|プコーン")]
    [InlineData("ポップコーン屋台", 7, "ポップコーン|屋台")]
    [InlineData("あいう Marrowby", 7, "あいう|Marrowby")]
    [InlineData("Wwwwwwwwwwwwwwwwwww", 3, null)]
    [InlineData("a\nb\n", 9, "a|b|")]
    public void LinesBreakWhereReadersExpectIt(string text, int room, string? lines)
    {
        var format = Format with { Width = Wide * room + 1 };
        Assert.True(Lay(text, format).Size.X <= format.Width + 0.1f);
        if (lines is not null)
        {
            Assert.Equal(lines, Lines(text, format));
        }
    }

    [Fact]
    public void TextsWithoutRoomSpillAreCutShortenedOrShrunk()
    {
        const string text = "国国国国国国国国国国";
        var room = Format with { Width = Wide * 8.5f, Wraps = false };
        Assert.Equal(Wide * 10, Lay(text, room).Size.X, 1);
        Assert.Equal(Wide * 8, Lay(text, room with { Fit = TextFit.Cut }).Size.X, 1);
        var shortened = Lay(text, room with { Fit = TextFit.Shorten });
        Assert.True(shortened.IsCut);
        Assert.InRange(shortened.Size.X, Wide * 6, room.Width);
        var shrunk = Lay(text, room with { Fit = TextFit.Shrink });
        Assert.False(shrunk.IsCut);
        Assert.InRange(shrunk.Scale, 0.8f, 0.86f);
        Assert.True(Lay(text + text, room with { Fit = TextFit.Shrink }) is { IsCut: true, Scale: 0.8f });

        var box = Format with { Width = Wide * 3.5f, Height = 61, Fit = TextFit.Shorten };
        Assert.True(Lay(text, box) is { LineCount: 2, IsCut: true });
        Assert.Equal(0, Lay("", Format).Size.X);
        Assert.Equal(30, Lay("", Format).Size.Y);
    }

    [Fact]
    public void CursorsFindTheirCharacters()
    {
        const string text = "ab[ff0000]国😀[-]\nc";
        var layout = Lay(text, Format);
        foreach (var index in new[] { 0, 1, 10, 11, 16, 17, 18 })
        {
            var place = layout.CursorAt(index);
            Assert.Equal(index is 16 ? 16 : index, layout.IndexAt(place + new Vector2(0.1f, -1)));
        }

        Assert.Equal(-30, layout.CursorAt(17).Y);
        Assert.Equal(text.Length, layout.IndexAt(new Vector2(999, -999)));
    }
}
