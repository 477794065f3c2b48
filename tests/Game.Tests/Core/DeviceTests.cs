/*
 * Services that touch threads, files and the application's state are driven by frames of the
 * simulated host. Unpacking hands its result over at a later frame, cache cleaning compares file
 * times with the simulated clock, and stopwatches and timed waits hang on a StopWatchController
 * component. Skipping or stepping the host therefore stands in for real waiting, though the cache
 * files themselves are real ones in a temporary folder.
 */
using System.Diagnostics;
using System.Text;
using R3;

namespace Marrowby.Tests;

public class DeviceTests : CoreTest
{
    [Theory]
    [InlineData(0)]
    [InlineData(100_000)]
    public void PackedDataComesBack(int length)
    {
        var data = Encoding.ASCII.GetBytes(new string('m', length));
        var packed = new MemoryStream();
        GZipService.Compress(packed, data);
        byte[]? plain = null;
        GZipService.UngzipObserber(packed.ToArray()).Subscribe(bytes =>
        {
            Assert.True(MainThread.IsCurrent);
            plain = bytes;
        });
        // Nothing may arrive during the subscription itself; the bytes come with the next frame,
        // on the main thread.
        Assert.Null(plain);
        Host.Step();
        Assert.Equal(data, plain);

        var failed = false;
        // Three bytes that are no packed data. The error arrives as a failed result at the end of
        // the stream, not as an exception to the caller.
        GZipService.UngzipObserber([1, 2, 3]).Subscribe(_ => { }, result => failed = result.IsFailure);
        Host.Step();
        Assert.True(failed);

        // Data that was cut short is no whole one, wherever the cut lies.
        for (var left = 1; left < packed.ToArray().Length; left++)
        {
            Assert.Throws<InvalidDataException>(() => GZipService.Decompress(new MemoryStream(), packed.ToArray()[..left]));
        }
    }

    [Fact]
    public void OldCacheFilesGoButNotAgainForTwoDays()
    {
        var folder = Directory.CreateTempSubdirectory("marrowby").FullName;
        // The ages lie on both sides of a limit of 15 days: 15.1 goes and 14.9 stays. The text
        // file shows that other extensions are left alone at any age.
        Add("old.png", 15.1);
        Add("sub/old.png", 20);
        Add("young.png", 14.9);
        Add("old.txt", 99);
        var cleaner = new CacheCleaner(folder, "png");

        cleaner.TryCleanup();
        Assert.Equal(["old.txt", "young.png"], Files());
        Host.Skip(TimeSpan.FromDays(1));
        cleaner.TryCleanup();
        // A day later young.png is 15.9 days old and due, yet it stays because the last cleanup
        // was less than two days ago.
        Assert.Equal(2, Files().Length);
        Host.Skip(TimeSpan.FromDays(1));
        cleaner.TryCleanup();
        Assert.Equal(["old.txt"], Files());

        var clearing = cleaner.CacheAllClearAsync(new SceneObject().AddComponent<StopWatchController>());
        Host.Step();
        Assert.True(clearing.IsDone && !Directory.Exists(folder));

        // Paths are relative and sorted so that they compare the same on each run; searching
        // subfolders proves that sub/old.png went too.
        string[] Files() => Directory.GetFiles(folder, "*", SearchOption.AllDirectories).Select(path => Path.GetRelativePath(folder, path)).Order().ToArray();
        void Add(string name, double days)
        {
            var path = Path.Combine(folder, name);
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            File.WriteAllText(path, "");
            // The access time is set by hand and counted from the simulated start, because the
            // real file system would stamp the real date.
            File.SetLastAccessTimeUtc(path, Start.AddDays(-days).UtcDateTime);
        }
    }

    [Fact]
    public void StopwatchesPauseWithTheApplication()
    {
        var controller = new SceneObject().AddComponent<StopWatchController>();
        Stopwatch running = controller.Generate(), stopped = controller.Generate();
        running.Start();
        Host.Step();
        EngineLoop.SetPaused(true);
        Assert.False(running.IsRunning);
        EngineLoop.SetPaused(false);
        // Resuming restarts the one that was running before the pause and must not start the one
        // that never ran.
        Assert.True(running.IsRunning && !stopped.IsRunning);
    }

    [Fact]
    public void WaitingEndsWithTheConditionOrTheTime()
    {
        var runner = new SceneObject().AddComponent<StopWatchController>();
        var (isReady, timeouts) = (false, 0);
        var ready = new TimeoutWait(runner, () => isReady, 3, () => timeouts++);
        var never = new TimeoutWait(runner, () => false, 3, () => timeouts++);
        // At 2.8 seconds neither wait has reached its limit of 3. One ends by its condition at the
        // next frame; the other runs out within the following second and alone counts a timeout.
        Host.RunFor(2.8);
        isReady = true;
        Host.Step();
        Assert.Equal((true, false), (ready.IsDone, never.IsDone));
        Host.RunFor(1);
        Assert.Equal((true, 1), (never.IsDone, timeouts));
    }
}
