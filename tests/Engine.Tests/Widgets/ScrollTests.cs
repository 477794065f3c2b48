/*
 * Covers scrolling by finger, wheel, bar, forwarder and code, and snapping to pages. The
 * constructor builds a view of 300 over a list of 1000, and xUnit creates a new instance for each
 * test, so tests start from the same scene and a click count of zero. Top serves as the measure of
 * the scroll position: 150 at the start and 850 at the end, 700 further. Tests that need another
 * view place it beside the first one, or at the same spot if they send it no input.
 */
using System.Numerics;

namespace Marrowby.Tests;

public class ScrollTests : WidgetTest
{
    private readonly ScrollView view;
    private readonly List<Widget> rows = [];
    private int clicks;

    /// <summary>A view of 200 x 300 over ten rows of 100.</summary>
    public ScrollTests()
    {
        var frame = AddBox(null, 200, 300);
        view = Add<ScrollView>(frame.Object);
        view.Panel.Depth = 1;
        view.Panel.Clips = true;
        var column = Add<Column>(view.Object, set: c => c.Width = 200);
        for (var i = 0; i < 10; i++)
        {
            rows.Add(AddBox(column.Object, 200, 100));
            // All rows share one counter, enough to tell whether a gesture was taken as a click.
            rows[i].Object.AddComponent<Button>().Click.Add(() => clicks++);
        }

        Frames(2);
    }

    /// <summary>
    /// The upper edge of the first row in root units. It grows as the list moves on, because the
    /// content travels upwards.
    /// </summary>
    private float Top => Widget.BoundsOf(rows[0].Object, Root.Object)!.Value.Top;

    /// <summary>
    /// Moves in equal steps from one height to the other at x = 0. The last step already reaches
    /// the end, so the release adds no movement of its own.
    /// </summary>
    private void Drag(float from, float to, int steps = 8)
    {
        Send(Press(new(0, from)));
        for (var i = 1; i <= steps; i++)
        {
            Send(Move(new(0, from + (to - from) * i / steps)));
        }

        Send(Release(new(0, to)));
    }

    [Fact]
    public void ARowComesIntoTheMiddleAsFarAsTheOthersAllow()
    {
        // Row 5 has its centre 550 below the top of the list, so Top must be 550 to bring it to
        // zero. Rows 0 and 9 would need 50 and 950, which the ends limit to 150 and 850.
        foreach (var (row, top) in new[] { (5, 550), (0, 150), (9, 850) })
        {
            view.CenterOn(rows[row].BoxIn(view.Object).Center);
            Assert.Equal(top, Top, 0.1f);
        }
    }

    [Fact]
    public void PositionAndClipOffsetMoveAgainstEachOther()
    {
        Assert.Equal(150, Top, 0.1f);
        // The sum of clip offset and position must stay constant: the object carries the content
        // along, and the offset moves the clip back by the same amount.
        var start = view.Panel.ClipOffset.Y + view.Object.LocalPosition.Y;
        foreach (var amount in new[] { 0.5f, 1, 0 })
        {
            view.SetDragAmount(0, amount);
            Assert.Equal(150 + 700 * amount, Top, 0.1f);
            Assert.Equal(amount, view.DragAmount.Y, 0.001f);
            Assert.Equal(start, view.Panel.ClipOffset.Y + view.Object.LocalPosition.Y, 0.01f);
        }
        // Zero and zero is the start, for those who set both by hand.
        view.MoveBy(new(0, 50));
        (view.Object.LocalPosition, view.Panel.ClipOffset) = (Vector3.Zero, Vector2.Zero);
        Assert.Equal(150, Top, 0.1f);
        view.MoveBy(new(0, 50));
        Assert.Equal(start, view.Panel.ClipOffset.Y + view.Object.LocalPosition.Y, 0.01f);
        // The frame itself stays where it is on the screen.
        var clip = view.Panel.WorldClip.Range * 320;
        // World units are 320 times as large as interface units, so this compares in interface
        // units: centre at zero, half sizes 100 and 150.
        Assert.Equal((0, 0, 100, 150), (MathF.Round(clip.X), MathF.Round(clip.Y), MathF.Round(clip.Z), MathF.Round(clip.W)));
    }

    [Fact]
    public void DragsGlideOnAndComeBackFromTheEnds()
    {
        Drag(-100, 100);
        var released = Top;
        // The finger went 200 up from a Top of 150, so about 350 is expected, with some room for
        // how the drag starts. No row may have been clicked.
        Assert.InRange(released, 300, 390);
        Assert.Equal(0, clicks);
        Frames(10);
        Assert.True(Top > released + 50);
        Frames(90);
        Assert.True(view.IsAtRest);

        // Pulled over its upper end, it returns.
        view.ResetPosition();
        Drag(100, -100);
        // Following the finger fully would bring Top to -50. The range demands that the list gives
        // way by at least 10 but holds back beyond its end.
        Assert.InRange(Top, 20, 140);
        Frames(60);
        Assert.Equal(150, Top, 0.5f);

        // A tap on a row is still a tap.
        Tap(default);
        Assert.Equal(1, clicks);
    }

    [Fact]
    public void GapsAndForwardersScrollToo()
    {
        // Nothing but the frame lies under the finger.
        foreach (var row in rows)
        {
            // With the rows deaf, only the box added to the view's parent can receive the finger,
            // and the drag must still reach the view.
            row.GetComponent<TouchBox>()!.Enabled = false;
        }

        view.Object.Parent!.AddComponent<TouchBox>();
        Frames();
        Drag(-50, 50);
        Assert.InRange(Top, 200, 280);
        view.ResetPosition();
        Send(new InputEvent(InputKind.Wheel) { Position = Pixel(default), Wheel = new(0, -1) });
        Frames(30);
        // One notch of the wheel moves the list 90 units, spread over several frames, hence the
        // wait.
        Assert.Equal(150 + 90, Top, 1f);

        // A forwarder decides where drags of its object go; switched off, nowhere.
        view.ResetPosition();
        var beside = AddBox(null, 100, 100);
        beside.Object.LocalPosition = new Vector3(300, 0, 0);
        beside.Object.AddComponent<TouchBox>();
        var forwarder = beside.Object.AddComponent<DragForwarder>();
        forwarder.Target = view.Object;
        Frames();
        Send(Press(new(300, 0)), Move(new(300, 20)), Move(new(300, 70)));
        // The press is at x = 300, outside the view, and all 70 units of the finger's way count,
        // including the first 20.
        Assert.Equal(220, Top, 1f);
        Send(Release(new(300, 70)));
        view.ResetPosition();
        forwarder.Enabled = false;
        Frames();
        Send(Press(new(300, 0)), Move(new(300, 20)), Move(new(300, 70)));
        Assert.Equal(150, Top, 1f);
    }

    [Fact]
    public void WheelAndBarMoveTheList()
    {
        var track = AddBox(null, 20, 300);
        track.Object.LocalPosition = new Vector3(150, 0, 0);
        var thumb = Add<Widget>(track.Object, "thumb", w => w.Width = 20);
        var bar = track.Object.AddComponent<ScrollBar>();
        bar.Thumb = thumb;
        view.VerticalBar = bar;
        view.UpdateBars();
        // The view shows 300 of 1000 units, so the thumb takes that share of the 300 track: 90.
        Assert.Equal(90, thumb.Height, 0.1f);
        foreach (var place in new[] { 0, 150 })
        {
            // The wheel turns once over the list and once over the bar. Both must move the list,
            // which makes 180 of the 700 units.
            Send(new InputEvent(InputKind.Wheel) { Position = Pixel(new(place, 0)), Wheel = new(0, -1) });
            Frames(30);
        }

        Assert.Equal(150 + 180, Top, 1f);
        Assert.Equal(180 / 700f, bar.Value, 0.01f);

        bar.Value = 1;
        Assert.Equal(850, Top, 0.1f);
        // At value 1 the thumb lies at the bottom, from -150 to -60, so the press at -100 grabs
        // it. The last move goes past the track's upper end, and the value stops at 0.
        Send(Press(new(150, -100)), Move(new(150, -50)), Move(new(150, 200)));
        Frames();
        Assert.Equal(150, Top, 0.1f);
    }

    /// <summary>Down and right are onwards. Two fingers on a touchpad never go quite straight.</summary>
    [Theory]
    [InlineData(0, -1, -90)]
    [InlineData(1, 0, -90)]
    [InlineData(1, 0.2f, -90)]
    [InlineData(-0.3f, -1, -90)]
    public void WheelAndTouchpadMoveAListThatGoesSideways(float right, float up, float expected)
    {
        // This frame stands 300 to the left, clear of the constructor's view, so the wheel reaches
        // the sideways list.
        var frame = AddBox(null, 200, 300, w => w.Object.LocalPosition = new Vector3(-300, 0, 0));
        var view = Add<ScrollView>(frame.Object, set: v => v.Movement = ScrollMovement.Horizontal);
        var row = Add<Row>(view.Object, set: r => r.Height = 300);
        for (var i = 0; i < 10; i++)
        {
            AddBox(row.Object, 100, 300).Object.AddComponent<TouchBox>();
        }

        Frames(2);
        var start = view.Object.LocalPosition.X;
        Send(new InputEvent(InputKind.Wheel) { Position = Pixel(new(-300, 0)), Wheel = new(right, up) });
        Frames(30);
        Assert.Equal(expected, view.Object.LocalPosition.X - start, 1f);
    }

    [Fact]
    public void ListsSayTheirOwnBounds()
    {
        var frame = AddBox(null, 200, 300);
        var view = Add<LongList>(frame.Object);
        Frames(2);
        Assert.Equal(0, view.DragAmount.Y);
        view.SetDragAmount(0, 1);
        // The list has no children at all. Its length of 5000 comes from the overridden Bounds,
        // and the frame shows 300 of it.
        Assert.Equal(5000 - 300, view.Object.LocalPosition.Y - view.Start, 0.1f);
    }

    private sealed class LongList : ScrollView
    {
        public float Start;
        public override Box Bounds => new(-100, -5000, 100, 0);
        protected override void OnStarted()
        {
            // The position is read after the base has started, so that anything it does to the
            // position is part of Start.
            base.OnStarted();
            Start = Object.LocalPosition.Y;
        }
    }

    [Fact]
    public void PagesSnapToTheMiddle()
    {
        var frame = AddBox(null, 300, 100);
        // Placed below the constructor's view, which ends at -150, so the presses at y = -250
        // reach the pages.
        frame.Object.LocalPosition = new Vector3(0, -250, 0);
        var view = Add<ScrollView>(frame.Object, set: v => v.Movement = ScrollMovement.Horizontal);
        view.Panel.Clips = true;
        view.Panel.Depth = 1;
        var grid = Add<Grid>(view.Object, set: g => g.Cell = new Vector2(300, 100));
        var pages = Enumerable.Range(0, 4).Select(_ => AddBox(grid.Object, 300, 100)).ToArray();
        foreach (var page in pages)
        {
            page.Object.AddComponent<TouchBox>();
        }

        grid.Reposition();
        Frames(2);
        var snap = grid.Object.AddComponent<SnapToChild>();
        var centered = new List<SceneObject>();
        var finished = 0;
        // Both callbacks are set before the next frames run, so the first centring, on page 0, is
        // heard and counts as the first Finished.
        snap.ChildCentered = centered.Add;
        snap.Finished = () => finished++;
        Frames(40);
        Assert.Equal(pages[0].Object, snap.Centered);

        // A flick brings the next page, a slow drag the nearest one.
        Send(Press(new(50, -250)), Move(new(20, -250)));
        // The finger goes only 70 of a page's 300 units, so the nearest page would still be the
        // first. Its speed is what brings the second.
        Send(Move(new(-20, -250)));
        Send(Release(new(-20, -250)));
        Assert.Equal(pages[1].Object, snap.Centered);
        Frames(60);
        Assert.Equal(2, finished);
        Assert.Equal(0, Widget.BoundsOf(pages[1].Object, Root.Object)!.Value.Center.X, 0.5f);
        snap.CenterOn(pages[3].Object);
        Frames(60);
        // The jump to the last page passes the third without reporting it.
        Assert.Equal([pages[0].Object, pages[1].Object, pages[3].Object], centered);
        Assert.Equal(0, Widget.BoundsOf(pages[3].Object, Root.Object)!.Value.Center.X, 0.5f);
    }
}
