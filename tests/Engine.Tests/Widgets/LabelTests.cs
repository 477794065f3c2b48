/*
 * Checks how labels measure their text and how rows and columns react to it. Sizes are read
 * straight after a text or width is set, with no frame run in the test itself, so measuring and
 * layout must be up to date whenever a size is asked for. AddLabel sets the text first and then
 * applies further settings.
 */
namespace Marrowby.Tests;

public class LabelTests : WidgetTest
{
    private Label AddLabel(string text, SceneObject? parent = null, Action<Label>? set = null) => Add<Label>(parent, set: l =>
    {
        l.Text = text;
        set?.Invoke(l);
    });

    [Fact]
    public void TextsAreMeasuredAtOnce()
    {
        var label = AddLabel("12");
        var two = label.Width;
        Assert.InRange(two, 10, 40);
        label.Text = "1212";
        // Four digits in the same pattern must be twice as wide as two; the tolerance absorbs
        // rounding.
        Assert.Equal(two * 2, label.Width, 0.5f);
        // Colours take no room.
        label.Text = "[FF0000]12[-]12";
        Assert.Equal(two * 2, label.Width, 0.5f);

        label.Text = "とても ながい ぶんしょう です から なんぎょう にも なります。";
        // With no width set the text stays on one line, which gives the unit for the comparison
        // below.
        var line = label.Height;
        label.Width = 100;
        Assert.True(label.Height >= line * 3);
        Assert.Equal(100, label.Width);
        // Without a width of its own it grows with the text again.
        label.Width = 0;
        Assert.Equal(line, label.Height);
    }

    [Fact]
    public void ContainersMakeRoomForTexts()
    {
        var bubble = Add<Column>(set: c => (c.Width, c.Padding) = (200, new Edges(10)));
        var label = AddLabel("みじかい", bubble.Object);
        var low = bubble.Height;
        label.Text = "もっと もっと もっと もっと ながい ことば が はいります";
        Assert.True(bubble.Height >= low * 1.5f);
        // The column is 200 wide with a padding of 10 on each side, so 180 remain for the label,
        // and its height is the column's less 20.
        Assert.Equal((180, bubble.Height - 20), (label.Width, label.Height));

        // In a row that is too short, texts give way and nothing else.
        var row = Add<Row>(set: r => (r.Width, r.Gap) = (150, 10));
        var icon = AddBox(row.Object, 40, 40);
        var name = AddLabel("これは ながすぎる なまえ です", row.Object, l => (l.Wraps, l.Fit) = (false, TextFit.Shorten));
        // Of 150 units the icon keeps 40 and the gap takes 10, which leaves 100 for the name. It
        // may not wrap, so it is shortened.
        Assert.Equal((40, 100), (icon.Width, name.Width));
        Assert.True(name.IsCut);
    }

    [Fact]
    public void AnEmptyTextClosesItsGap()
    {
        var row = Add<Row>(set: r => r.Gap = 10);
        AddBox(row.Object, 40, 40);
        var label = AddLabel("", row.Object);
        AddBox(row.Object, 40, 40);
        // The empty label takes neither width nor a gap: 40 + 10 + 40 = 90. Once it has text there
        // are two gaps, so the row measures 100 plus the label.
        Assert.Equal(90, row.Width);
        label.Text = "12";
        Assert.Equal(100 + label.Width, row.Width, 0.1f);
    }
}
