/*
 * Pins down where rows, columns, anchors, grids and the root put their widgets, using exact
 * numbers. Most checks go through Place, which turns a widget's bounds into root coordinates, with
 * the origin in the middle and y pointing up. Containers are read right after a change, while
 * anchored widgets and window changes are given a frame first. Grids differ from both: they
 * arrange their cells only when Reposition is called or RepositionLater has been followed by a
 * frame.
 */
using System.Numerics;

namespace Marrowby.Tests;

public class LayoutTests : WidgetTest
{
    /// <summary>Left, bottom, width and height in the space of the interface.</summary>
    private (float, float, float, float) Place(Widget widget)
    {
        // The widget must have bounds, or the forced value throws. Rounding to one decimal lets
        // thirds such as 93.333 be compared exactly.
        var box = Widget.BoundsOf(widget.Object, Root.Object)!.Value;
        return (MathF.Round(box.Left, 1), MathF.Round(box.Bottom, 1), MathF.Round(box.Width, 1), MathF.Round(box.Height, 1));
    }

    [Fact]
    public void RowsShareTheirLength()
    {
        // Padding leaves 360 x 60 inside, from -180 to 180. After the fixed 60 and two gaps of 10,
        // 280 remain, which the Grow values 1 and 2 split into 93.3 and 186.7.
        var row = Add<Row>(set: r => (r.Size, r.Padding, r.Gap) = (new Vector2(400, 100), new Edges(20), 10));
        var fixedOne = AddBox(row.Object, 60, 40);
        var one = AddBox(row.Object, 0, 0, w => (w.Grow, w.Align) = (1, Align.Stretch));
        var two = AddBox(row.Object, 0, 30, w => (w.Grow, w.Align) = (2, Align.End));
        Assert.Equal((-180, -20, 60, 40), Place(fixedOne));
        // Stretch fills the inner height of 60, whereas End in the next check puts a box of height
        // 30 on the lower inner edge at -30.
        Assert.Equal((-110, -30, 93.3f, 60), Place(one));
        Assert.Equal((-6.7f, -30, 186.7f, 30), Place(two));

        // A hidden child leaves no gap behind.
        one.Object.SetActive(false);
        // With one child and one gap gone, the last box gets 360 - 60 - 10 = 290.
        Assert.Equal((-110, -30, 290, 30), Place(two));
        one.Object.SetActive(true);
        Assert.Equal((-110, -30, 93.3f, 60), Place(one));
    }

    [Fact]
    public void ContainersAreAsLargeAsTheirContent()
    {
        // The first and third edge count for the width, 10 + 30 = 40, and the second and fourth
        // for the height, 20 + 40 = 60.
        var outer = Add<Column>(set: c => (c.Padding, c.Gap) = (new Edges(10, 20, 30, 40), 5));
        var row = Add<Row>(outer.Object, set: r => r.Gap = 8);
        AddBox(row.Object, 50, 20);
        var second = AddBox(row.Object, 70, 30);
        var below = AddBox(outer.Object, 0, 10);
        // The row is 50 + 8 + 70 = 128 wide and 30 high. The column adds a gap of 5 and the lower
        // box of 10, which makes 45 before padding.
        Assert.Equal(new Vector2(128 + 40, 45 + 60), outer.Size);
        Assert.Equal(128, below.Width);

        second.Width = 100;
        Assert.Equal(new Vector2(158 + 40, 105), outer.Size);
        Assert.Equal(158, below.Width);

        // Moved to another parent, it counts there and no longer here.
        second.Object.SetParent(Root.Object, keepWorldPlacement: false);
        // Only the 50 x 20 box is left in the row, so its gap vanishes too, and the height is 20 +
        // 5 + 10 + 60 = 95.
        Assert.Equal(new Vector2(50 + 40, 95), outer.Size);
    }

    [Fact]
    public void AnchorsFollowWhatTheyAreTiedTo()
    {
        var card = AddBox(null, 200, 100);
        // A negative inset reaches outwards: the card ends at 100 and 50, so the badge's right and
        // top edges lie at 105 and 55, and its size puts its corner at 85, 35.
        var badge = AddBox(card.Object, 20, 20, w => (w.RightAnchor, w.TopAnchor) = (AnchorSide.Inset(-5), AnchorSide.Inset(-5)));
        var cover = AddBox(card.Object, 0, 0, w => w.AnchorTo(null, 10));
        // Half of the card's width is x = 0 and its right edge less 10 is 90, so the two anchors
        // decide the width and the given 0 doesn't matter.
        var half = AddBox(card.Object, 0, 10, w => (w.LeftAnchor, w.RightAnchor) = (AnchorSide.Parse("50%"), AnchorSide.Parse("100%-10")));
        // This box isn't a child of the card. Its left edge is tied to the card's right edge plus
        // 7, so 107, and it must follow when the card grows or moves.
        var friend = AddBox(null, 30, 30, w => w.LeftAnchor = new AnchorSide(1, 7, card.Object));
        Assert.Equal((85, 35, 20, 20), Place(badge));
        Assert.Equal((-90, -40, 180, 80), Place(cover));
        Assert.Equal((0, -5, 90, 10), Place(half));
        Assert.Equal((107, -15, 30, 30), Place(friend));

        card.Width = 300;
        Frames();
        Assert.Equal((135, 35, 20, 20), Place(badge));
        Assert.Equal((-140, -40, 280, 80), Place(cover));
        Assert.Equal((157, -15, 30, 30), Place(friend));
        card.Object.LocalPosition = new Vector3(50, 0, 0);
        Frames();
        Assert.Equal((207, -15, 30, 30), Place(friend));
    }

    [Fact]
    public void GridsGoInStepsFromTheirFirstCell()
    {
        var grid = Add<Grid>(set: g => (g.Cell, g.Columns, g.Gap, g.OrdersByName) = (new Vector2(100, 50), 3, 10, true));
        var cells = new[] { "d", "b", "a", "c" }.Select(name => Add<Widget>(grid.Object, name, w => w.Size = new Vector2(80, 40))).ToArray();
        grid.Reposition();
        // Ordered by name the cells are a, b, c, d, while the array keeps the order of creation.
        // So "d" comes first here, alone in the second row, 50 + 10 below the first.
        Assert.Equal([new Vector3(0, -60, 0), new(110, 0, 0), new(0, 0, 0), new(220, 0, 0)], cells.Select(c => c.Object.LocalPosition));
        Assert.Equal(new Vector2(320, 110), grid.Size);
        // The grid's origin is the centre of its first cell, so its box begins half a cell to the
        // left, at -50, and reaches from 25 down to -85.
        Assert.Equal((-50, -85, 320, 110), Place(grid));

        // Code may move cells in between; they stay until the next call.
        cells[0].Object.LocalPosition = new Vector3(0, -600, 0);
        cells[1].Object.SetActive(false);
        Frames(2);
        Assert.Equal(new Vector3(0, -600, 0), cells[0].Object.LocalPosition);
        var told = 0;
        grid.Repositioned = () => told++;
        grid.RepositionLater();
        Frames();
        // With "b" hidden, "d" moves up to the third place of the first row, at 2 * 110 = 220.
        Assert.Equal((1, new Vector3(220, 0, 0)), (told, cells[0].Object.LocalPosition));

        // Without a size of their own, cells share that of the grid.
        var board = Add<Grid>(Add<Stack>().Object, set: g => (g.Size, g.Padding, g.Gap, g.Columns) = (new Vector2(330, 220), new Edges(10), 5, 2));
        var sheets = Enumerable.Range(0, 4).Select(_ => Add<Stack>(board.Object)).ToArray();
        board.Reposition();
        // Padding leaves 310 x 200; less one gap of 5 each way and halved, a cell is 152.5 x 97.5.
        Assert.Equal((-155, 2.5f, 152.5f, 97.5f), Place(sheets[0]));
        Assert.Equal((2.5f, -100, 152.5f, 97.5f), Place(sheets[3]));

        grid.CellPivot = Pivot.Center;
        grid.Reposition();
        // Three cells are visible in one row, so centring puts the first, "a", one step of 110 to
        // the left.
        Assert.Equal(new Vector3(-110, 0, 0), cells[2].Object.LocalPosition);
    }

    [Fact]
    public void TheInterfaceFillsAnyWindow()
    {
        Assert.Equal(new Vector2(1100, 640), Root.Size);
        // The root is 640 units high by default and spans 2 world units, hence the scale.
        Assert.Equal(2 / 640f, Root.Object.LocalScale.X);
        var corner = AddBox(null, 10, 10, w => (w.LeftAnchor, w.BottomAnchor) = (AnchorSide.Inset(12), AnchorSide.Inset(12)));
        Assert.Equal((-538, -308, 10, 10), Place(corner));
        Window = new(1600, 800);
        Frames();
        Assert.Equal(new Vector2(1280, 640), Root.Size);
        // Too narrow: everything shrinks until 1032 units fit.
        Window = new(516, 600);
        Frames();
        // At a height of 640 this window would be only about 550 units wide. The width is held at
        // 1032 instead, two units per pixel, which makes the height 1200.
        Assert.Equal(new Vector2(1032, 1200), Root.Size);
        Assert.Equal((-504, -588, 10, 10), Place(corner));
    }
}
