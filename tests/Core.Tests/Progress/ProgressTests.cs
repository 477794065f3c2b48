/*
 * Checks the progress counters that feed a loading bar: counted items, downloads with fractions,
 * and a whole made of several sources. Loaded is the share done, and Tag names what is still
 * missing. The smoothed bar advances by frames, so its test swaps in a fake frame provider and
 * moves the frames by hand.
 */
using R3;

namespace Marrowby.Tests;

public class ProgressTests
{
    [Fact]
    public void CountsAndDownloadsTellWhatIsMissing()
    {
        var count = new CompoundProgress(["a", "", "b"]);
        count.Increment("a");
        // The empty tag counts as one of the three items but isn't shown, so after a the next tag
        // is b.
        Assert.Equal((1 / 3f, "b"), (count.Loaded, count.Tag));
        count.SetDoneCount(4);
        Assert.False(count.IsDone);
        Assert.True(CompoundProgress.Empty is { IsDone: true, Loaded: 1, Tag: "" });

        var downloads = new DownloadProgresses(["x", "y"]);
        Assert.Equal(0, downloads.Loaded);
        downloads.Update("x", 1);
        Assert.Equal((0.5f, "y"), (downloads.Loaded, downloads.Tag));
        downloads.Update("y", 0.2f);
        // The share is the mean of 1 and 0.2. As soon as y reports anything it leaves the tag,
        // though it isn't finished.
        Assert.Equal((0.6f, ""), (downloads.Loaded, downloads.Tag));
        Assert.Throws<ArgumentException>(() => downloads.Add("x"));
        Assert.True(DownloadProgresses.Empty.IsDone);
    }

    [Fact]
    public void JoinedSourcesIndentTheirTags()
    {
        var whole = new ChunkedProgresses(2);
        var inner = whole.Add(new CompoundProgress(["x", "y"]), "A");
        Assert.Equal((0, "A\n  x\n  y"), (whole.Loaded, whole.Tag));
        inner.Increment(2);
        // The whole was told to expect two sources, so one finished source makes half, and it
        // can't be done before the second is added.
        Assert.Equal((0.5f, false), (whole.Loaded, whole.IsDone));
        whole.Add(CompoundProgress.Empty);
        Assert.Equal((true, ""), (whole.IsDone, whole.Tag));
    }

    [Fact]
    public void TheBarFollowsInSmallStepsAndWaitsWhenAhead()
    {
        var frames = new FakeFrameProvider();
        // This must come before the bar is made, so that the bar runs on the fake frames.
        ObservableSystem.DefaultFrameProvider = frames;
        using var bar = new SmoothChunkedProgresses(1000);
        var source = bar.Add(new CompoundProgress(1));
        source.SetDoneCount(485);
        frames.Advance(16);
        // Sixteen frames to 0.48 make 0.03 a frame. The source stands at 0.485, so the next five
        // frames add a mere 0.01.
        Assert.Equal(0.48f, bar.Loaded, 4);
        frames.Advance(5);
        Assert.Equal(0.49f, bar.Loaded, 4);

        source.SetDoneCount(1000);
        frames.Advance(16);
        // At the same pace 16 frames lead from 0.49 to about 0.97, so the bar is still running
        // although its source has finished.
        Assert.False(bar.IsDone);
        frames.Advance(2);
        Assert.True(bar.IsDone);
    }
}
