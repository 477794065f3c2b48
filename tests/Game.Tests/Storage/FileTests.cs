/*
 * Tests how the game reads and writes files: the dispatcher that queues jobs, tar archives,
 * enciphered saves and the notice of a full disk. Jobs given to the dispatcher return at once and
 * end while the host runs, so their outcome is awaited with Result, Failure or RunUntil. The save
 * service and the streams act within the call. Each test works in a temporary folder of its own.
 */
using System.Formats.Tar;
using PennyrootIO;
using R3;

namespace Marrowby.Tests;

public sealed class FileTests : NetTest
{
    private readonly string folder = Directory.CreateTempSubdirectory("marrowby").FullName;

    /// <summary>
    /// Asked for at each use rather than kept, so that it is the current dispatcher after a Reset
    /// too.
    /// </summary>
    private static IODispatcher Files => IODispatcher.Instance;

    public override void Dispose()
    {
        // Waiting jobs are dropped first, so that none of them touches the folder while it is
        // deleted.
        IODispatcher.Reset();
        Directory.Delete(folder, recursive: true);
        base.Dispose();
    }

    [Fact]
    public void JobsRunOneAfterAnotherInTheirOrder()
    {
        var order = new List<string>();
        var missing = Files.ReadByteData(At("none")).Fail(e => order.Add(e.Message.Split('\n')[0]));
        Files.WriteLine(At("a"), "おはよう").Done(_ =>
        {
            order.Add("written");
            // Queued from a callback, this read comes after both deletes, which were already
            // waiting. It therefore finds no file, though it was asked for right after the write.
            Files.ReadAllLines(At("a")).Fail(_ => order.Add("gone"));
        });
        var lines = Files.ReadAllLines(At("a"));
        lines.Done(_ => order.Add("read"));
        Files.Delete(At("a")).Done(_ => order.Add("deleted"));
        Files.Delete(At("a"));
        RunUntil(() => order.Count == 5);

        Assert.Equal(["おはよう"], Result(lines));
        Assert.Equal(["Marrowby.IOReadByteSchedule Fail.", "written", "read", "deleted", "gone"], order);
        Assert.True(missing.IsRejected);

        // A callback that fails doesn't stop the queue.
        Files.WriteLine(At("b"), "x").Done(_ => throw new InvalidOperationException("callback"));
        Result(Files.Delete(folder));
        Assert.False(Directory.Exists(folder));
        Assert.Single(Exceptions);
        // The next jobs need the folder, and so does Dispose, which would throw if it were
        // missing.
        Directory.CreateDirectory(folder);

        var given = Files.WriteLine(At("c"), "x");
        var up = Files.ReadAllLines(At("c"));
        // A reset ends waiting jobs without success or failure: their results are disposed. New
        // jobs are taken as before.
        IODispatcher.Reset();
        Host.RunFor(1);
        Assert.True(given.IsDisposed && up.IsDisposed);
        Result(Files.WriteLine(At("d"), "x"));
    }

    [Fact]
    public void ArchivesAreWhatOtherProgramsReadAndWrite()
    {
        TarInfo[] entries = [new("texture.png", [.. Enumerable.Range(0, 1000).Select(i => (byte)i)]), new("rects.json", "{ }"u8.ToArray()), new("none", [])];
        var write = Files.WriteTarFile(At("a.tar"), entries);
        // The archive must hold what was given at the time of the call, so a later change of the
        // array has no effect: the second entry read back is still rects.json.
        entries[1] = new("changed", []);
        Result(write);
        // Three headers of 512 bytes, data padded to 1024, 512 and 0, and two empty blocks make
        // 4096 bytes. Tar fills this up to a record of 10240.
        Assert.Equal(10240, new FileInfo(At("a.tar")).Length);
        var read = Result(Files.ReadTarFile(At("a.tar")));
        Assert.Equal(["texture.png", "rects.json", "none"], read.Select(e => e.nameTag));
        Assert.Equal([1000, 3, 0], read.Select(e => e.data.Length));
        Assert.Equal(entries[0].data, read[0].data);

        Directory.CreateDirectory(At("tree/below"));
        File.WriteAllText(At("tree/below/x"), "x");
        TarFile.CreateFromDirectory(At("tree"), At("b.tar"), includeBaseDirectory: false);
        // The folder itself is an entry too, with an ending slash and no data.
        Assert.Equal([("below/", 0), ("below/x", 1)], Result(Files.ReadTarFile(At("b.tar"))).Select(e => (e.nameTag, e.data.Length)));

        // 700 bytes are the first header and 188 of its 1000 bytes of data. The read has to fail
        // rather than return a short file.
        File.WriteAllBytes(At("a.tar"), File.ReadAllBytes(At("a.tar"))[..700]);
        Failure(Files.ReadTarFile(At("a.tar")));
    }

    [Fact]
    public void EncipheredFilesSurviveFailedWritesAndMakeRoomWhenDamaged()
    {
        JsonSaveService.WriteFile(At("layout"), "/LocalData_7", new Dictionary<string, string> { ["名"] = "ファーン" });
        Assert.DoesNotContain("{", File.ReadAllText(At("layout/LocalData_7")));
        // The getter of Unwritable throws in the middle of serialising, and the file written
        // before must come through whole.
        Assert.Throws<Newtonsoft.Json.JsonSerializationException>(() => JsonSaveService.WriteFile(At("layout"), "/LocalData_7", new Unwritable()));
        Assert.Equal("ファーン", JsonSaveService.ReadFile<Dictionary<string, string>>(At("layout"), "/LocalData_7")["名"]);

        File.WriteAllText(At("layout/LocalData_7"), "{\"plain\":1}");
        // Plain text can't be deciphered. The first read fails and moves the file to .damaged, so
        // the second finds none and a new one can be written.
        Assert.Throws<FormatException>(() => JsonSaveService.ReadFile<Dictionary<string, int>>(At("layout"), "/LocalData_7"));
        Assert.Throws<FileNotFoundException>(() => JsonSaveService.ReadFile<Dictionary<string, int>>(At("layout"), "/LocalData_7"));
        Assert.True(File.Exists(At("layout/LocalData_7.damaged")));
    }

    [Fact]
    public void ThePlayerHearsOnceOfAFullDisk()
    {
        // This device, which refuses each write as if the disk were full, exists on Linux.
        // Elsewhere the test ends here without checking anything.
        if (!File.Exists("/dev/full"))
        {
            return;
        }

        var told = new List<string>();
        FullDiskNotice.Initialize(told.Add);
        // With a buffer size of 0 the write fails in Write itself; a buffer would put the failure
        // off until the stream is flushed or closed.
        using var full = new FileStream("/dev/full", FileMode.Open, FileAccess.Write, FileShare.ReadWrite, 0);
        var failure = Assert.Throws<IOException>(() => full.Write(new byte[100]));
        Assert.True(FullDisk.IsCauseOf(failure));
        Assert.False(FullDisk.IsCauseOf(new FileNotFoundException()));
        FullDisk.Report();
        FullDisk.Report();
        Host.RunFor(1);
        Assert.Single(told);
    }

    private string At(string name) => Path.Combine(folder, name);

    private sealed class Unwritable
    {
        public int Value => throw new InvalidOperationException();
    }
}
