/*
 * Examines how panels sort widgets into batches, hand out render queues and avoid rebuilding.
 * AddPanel and AddPicture build small scenes from two sprites with separate textures, so pictures
 * can only share a batch when their sprite is the same. Queues and batches are settled during a
 * frame, which is why Frames comes before the numbers are read. The steady-state test compares
 * ContentVersion and allocated bytes before and after repeated frames.
 */
using System.Numerics;

namespace Marrowby.Tests;

public class PanelTests : WidgetTest
{
    /// <summary>
    /// The sprites are static and shared by the tests in this class, so a test must not destroy
    /// their textures.
    /// </summary>
    private static readonly Sprite First = new(new Texture(8, 8)), Second = new(new Texture(8, 8));

    private Picture AddPicture(SceneObject? parent, Sprite sprite, float x, int depth = 0) => Add<Picture>(parent, set: p =>
    {
        (p.Sprite, p.Size, p.Depth) = (sprite, new Vector2(50, 50), depth);
        p.Object.LocalPosition = new Vector3(x, 0, 0);
    });

    /// <summary>
    /// A starting queue of 0 leaves the panel's queue mode as it is; a positive one fixes the queue
    /// at which its batches start.
    /// </summary>
    private Panel AddPanel(int depth, int startingQueue = 0) => Add<Panel>(set: p =>
    {
        p.Depth = depth;
        if (startingQueue > 0)
        {
            (p.Queues, p.StartingQueue) = (QueueMode.StartAt, startingQueue);
        }
    });

    [Fact]
    public void QueuesRiseFromPanelToPanel()
    {
        var window = AddPanel(10, 3100);
        AddPicture(window.Object, First, 0);
        var top = AddPicture(window.Object, Second, 0);
        var low = AddPanel(1);
        var below = AddPicture(low.Object, First, 0);
        var icon = AddPanel(11);
        var above = AddPicture(icon.Object, First, 0);
        Frames();
        // The panels are created out of order, so only depth can explain the result: 3000 for the
        // lowest, the fixed 3100 for the window, and 3102 for the icon because the window's two
        // batches use 3100 and 3101.
        Assert.Equal((3000, 3100, 3102), (low.StartingQueue, window.StartingQueue, icon.StartingQueue));
        Assert.Equal((3000, 3101, 3102), (below.RenderQueue, top.RenderQueue, above.RenderQueue));
        above.Object.SetActive(false);
        Assert.False(above.HasRenderQueue);
    }

    [Fact]
    public void WidgetsJoinBatchesUnlessSomethingLiesBetween()
    {
        var panel = AddPanel(1);
        for (var i = 0; i < 10; i++)
        {
            // Cards are 50 wide and 60 apart, so none touches another. All ten backgrounds can go
            // into one batch and all ten pictures into a second.
            var card = AddPicture(panel.Object, First, i * 60 - 300);
            AddPicture(card.Object, Second, 0);
        }

        Frames();
        Assert.Equal(2, panel.BatchCount);

        // One that covers both kinds needs a batch above them, and what stands on it another.
        var cover = AddPicture(panel.Object, First, 0);
        // The cover lies on the card at x = 0. It can't join the first batch without slipping
        // under that card's picture, so it opens a third, and its own picture a fourth.
        AddPicture(cover.Object, Second, 0);
        Frames();
        Assert.Equal(4, panel.BatchCount);
        // Below everything, the cover fits into the first batch again and its picture into the
        // second.
        cover.Depth = -1;
        Frames();
        Assert.Equal(2, panel.BatchCount);
    }

    [Fact]
    public void FiguresFindRoomBetweenWidgets()
    {
        var panel = AddPanel(1, 3200);
        var back = AddPicture(panel.Object, First, 0);
        var stand = AddBox(panel.Object, 50, 50, w => w.Room = 3);
        var front = AddPicture(panel.Object, First, 0);
        var aside = AddPicture(panel.Object, First, 200);
        Frames();
        Assert.True(stand.HasRenderQueue);
        // The stand takes 3201 and its Room of 3 keeps 3202 to 3204 free for what is drawn there.
        // The picture at x = 200 overlaps nothing yet shares the front one's batch, and so its
        // queue.
        Assert.Equal((3200, 3201, 3205, 3205), (back.RenderQueue, stand.RenderQueue, front.RenderQueue, aside.RenderQueue));
    }

    /// <summary>A list of choices gets its panel only when it opens.</summary>
    [Fact]
    public void APanelKeepsTheOlderWidgetOfItsOwnObject()
    {
        var below = AddPanel(0, 3000);
        var picture = AddPicture(below.Object, First, 0);
        Frames();
        var panel = picture.Object.AddComponent<Panel>();
        Frames();
        // A new widget in the outer panel must not make that panel claim the picture back from the
        // panel on the picture's own object.
        AddPicture(below.Object, Second, 0);
        Frames();
        Assert.Same(panel, picture.Panel);
    }

    [Fact]
    public void SteadyFramesBuildAndAllocateNothing()
    {
        var view = Add<ScrollView>(AddBox(null, 600, 400).Object);
        (view.Panel.Depth, view.Panel.Clips) = (1, true);
        var grid = Add<Grid>(view.Object, set: g => (g.Columns, g.Cell) = (5, new Vector2(100, 60)));
        var labels = new List<Label>();
        for (var i = 0; i < 100; i++)
        {
            var cell = Add<Row>(grid.Object, set: r => (r.Sprite, r.Size) = (First, new Vector2(90, 50)));
            cell.Object.AddComponent<Button>();
            AddPicture(cell.Object, Second, 0);
            labels.Add(Add<Label>(cell.Object, set: l => l.Text = $"{i}"));
        }

        grid.Reposition();
        Frames(5);
        // The pointer is put over the grid before measuring, so that any hover effect has happened
        // by then.
        Send(Move(default));
        var version = view.Panel.ContentVersion;
        Assert.Equal(0, Allocated(() => Frames(30)));
        Assert.Equal(version, view.Panel.ContentVersion);

        // Scrolling moves the whole panel and builds nothing.
        Assert.Equal(0, Allocated(() =>
        {
            // Allocated runs this twice, so the view moves 180 units in all while the content
            // version stays put.
            for (var i = 0; i < 30; i++)
            {
                view.MoveBy(new Vector2(0, 3));
                Frames();
            }
        }));
        Assert.Equal(version, view.Panel.ContentVersion);

        // A counting label builds its own panel only.
        var others = Root.Object.GetComponent<Panel>()!.ContentVersion;
        // The strings are made beforehand and each is shown once before measuring, so neither
        // their creation nor first-time work for a new text is counted.
        var texts = Enumerable.Range(0, 10).Select(i => $"{i}{i}").ToArray();
        foreach (var text in texts)
        {
            Count(text);
        }

        Assert.Equal(0, Allocated(() =>
        {
            foreach (var text in texts)
            {
                Count(text);
            }
        }));
        Assert.Equal(others, Root.Object.GetComponent<Panel>()!.ContentVersion);

        void Count(string text)
        {
            labels[3].Text = text;
            Frames();
        }
    }

    private static long Allocated(Action run)
    {
        // The first run takes the one-time costs, such as lazily filled caches, and only the
        // second is measured. The counter covers this thread alone, so tests running in parallel
        // don't disturb it, but work handed to other threads goes unseen.
        run();
        var before = GC.GetAllocatedBytesForCurrentThread();
        run();
        return GC.GetAllocatedBytesForCurrentThread() - before;
    }
}
