/*
 * Checks how bundles of assets are read, found in folders, fetched over HTTP and kept in the
 * cache. Pack builds small bundles in memory, which tests open directly, write to a temporary
 * folder or serve from a listener on this machine. Loads and requests finish only while the host
 * runs, so tests drive it with RunUntil, mostly through Wait or Fetch, before they read results.
 * Errors from the log gather in a list, which tells a quiet null from a reported one.
 */
using System.IO.Compression;
using System.Net.Sockets;
using System.Text;

namespace Marrowby.Tests;

public sealed class AssetTests : IDisposable
{
    private readonly HeadlessHost host = new(new HostOptions { Draws = false });
    private readonly List<string> errors = [];
    private readonly string folder = Directory.CreateTempSubdirectory("marrowby-assets").FullName;

    public AssetTests()
    {
        Log.Output = null;
        // The log is shared by the whole process, so Dispose must take this handler off again, or
        // later messages would still reach this instance.
        Log.Written += Keep;
    }

    private void Keep(LogEntry entry)
    {
        // Warnings don't count, so a test that expects no errors still passes when something only
        // warns.
        if (entry.Kind is not (LogKind.Plain or LogKind.Warning))
        {
            errors.Add(entry.Text);
        }
    }

    public void Dispose()
    {
        Log.Written -= Keep;
        host.Dispose();
        Directory.Delete(folder, true);
    }

    /// <summary>A bundle of texts; an empty text leaves the file out.</summary>
    private static byte[] Pack(params (string Name, string Text)[] texts)
    {
        using var data = new MemoryStream();
        // The archive writes its directory when it is closed, so this block must end before the
        // bytes are taken. The last argument keeps the memory stream open beyond that.
        using (var zip = new ZipArchive(data, ZipArchiveMode.Create, true))
        {
            void Write(string file, string text)
            {
                // An archive being created allows one open entry at a time; this stream closes
                // before the next Write begins.
                using var stream = zip.CreateEntry(file).Open();
                stream.Write(Encoding.UTF8.GetBytes(text));
            }

            // The index lists every text, even an empty one whose file is left out below. That
            // makes an asset that is promised but missing.
            Write("index.json", $$"""{"assets":[{{string.Join(',', texts.Select(t => $$"""{"name":"{{t.Name}}","type":"Text","file":"{{t.Name}}.txt"}"""))}}]}""");
            foreach (var (name, text) in texts)
            {
                if (text.Length > 0)
                {
                    Write(name + ".txt", text);
                }
            }
        }

        return data.ToArray();
    }

    private T? Wait<T>(Task<T> task)
    {
        // The host has to run for the task to finish. Asking for Result first would block the
        // thread that should do the work.
        Assert.True(host.RunUntil(() => task.IsCompleted));
        return task.Result;
    }

    [Fact]
    public void AssetsAreSharedAndOutliveTheirBundle()
    {
        var bundle = Bundle.Open("test", Pack(("Texts/Hello", "こんにちは"), ("Texts/Gone", "")));
        // Names match whatever their case, and both loads must give the same object, even though
        // the second is asked for before the first is done.
        var first = bundle.Load<TextAsset>("texts/hello");
        var second = bundle.Load<TextAsset>("Texts/Hello");
        Assert.False(first.IsCompleted);
        var text = Wait(first);
        Assert.Equal("こんにちは", text!.Text);
        Assert.Same(Wait(first), Wait(second));
        Assert.True(bundle.Load<TextAsset>("Texts/Hello").IsCompleted);
        // A wrong type or an unknown name gives null quietly. Only a listed asset whose file is
        // missing, as Texts/Gone is below, is reported as an error.
        Assert.Null(Wait(bundle.Load<BundleManifest>("Texts/Hello")));
        Assert.Null(Wait(bundle.Load<TextAsset>("Texts/Nothing")));
        Assert.Empty(errors);
        Assert.Null(Wait(bundle.Load<TextAsset>("Texts/Gone")));
        Assert.Contains("'Texts/Gone' in 'test'", Assert.Single(errors));
        bundle.Dispose();
        Assert.Equal("こんにちは", text!.Text);
    }

    [Fact]
    public void BundlesInFoldersBelowAreOpenedWhenTheyAreWanted()
    {
        Directory.CreateDirectory(Path.Combine(folder, "Figures"));
        File.WriteAllBytes(Path.Combine(folder, "common.bundle"), Pack(("Texts/Hello", "hello")));
        File.WriteAllBytes(Path.Combine(folder, "Figures", "Butler.bundle"), Pack(("Figures/Butler", "a table"), ("Figures/Butler/Hat", "a hat")));
        // Three bytes that are no bundle. Adding the folder must not report them; the error comes
        // only when Figures/Maid is asked for.
        File.WriteAllBytes(Path.Combine(folder, "Figures", "Maid.bundle"), [1, 2, 3]);
        Resources.Add(folder);
        Assert.Equal("hello", Resources.Load<TextAsset>("Texts/Hello")!.Text);
        // The bundle is found from the beginning of the asset's name: figures/butler/hat lies in
        // Figures/Butler.bundle.
        Assert.Equal("a hat", Resources.Load<TextAsset>("figures/butler/hat")!.Text);
        Assert.Equal("a table", Resources.Load<TextAsset>("Figures/Butler")!.Text);
        Assert.Null(Resources.Load<TextAsset>("Figures/Cook"));
        Assert.Empty(errors);
        Assert.Null(Resources.Load<TextAsset>("Figures/Maid"));
        Assert.Contains("'Figures/Maid'", Assert.Single(errors));
    }

    [Fact]
    public void BundlesThatCameLaterAreTakenUpByASecondLook()
    {
        File.WriteAllBytes(Path.Combine(folder, "common.bundle"), Pack(("Texts/Hello", "hello")));
        Resources.Add(folder);
        Assert.Null(Resources.Load<TextAsset>("Texts/Bye"));
        File.WriteAllBytes(Path.Combine(folder, "town.bundle"), Pack(("Texts/Bye", "bye")));
        // Adding the same folder again finds the new bundle and keeps the old one.
        Resources.Add(folder);
        Assert.Equal("bye", Resources.Load<TextAsset>("Texts/Bye")!.Text);
        Assert.Equal(["bye", "hello"], Resources.LoadAll<TextAsset>("Texts").Select(text => text.Text));
    }

    [Fact]
    public void DamagedBundlesAreRefused()
    {
        var whole = Pack(("a", "text"), ("b", new string('x', 5000)));
        // The cut takes away the end of the archive, where its directory stands.
        Assert.Throws<BundleException>(() => Bundle.Open("short", whole[..(whole.Length / 2)]));
        Assert.Throws<BundleException>(() => Bundle.Open("picture", [0x89, 0x50, 0x4e, 0x47]));
        // Whatever single part is broken, it ends in a refusal or in a missing asset.
        var random = new Random(1);
        // The fixed seed repeats the same damage in each run, and each round begins from a whole
        // copy, so damage doesn't add up.
        for (var round = 0; round < 300; round++)
        {
            var damaged = (byte[])whole.Clone();
            for (var i = 0; i < 4; i++)
            {
                damaged[random.Next(damaged.Length)] = (byte)random.Next(256);
            }

            try
            {
                using var bundle = Bundle.Open("damaged", damaged);
                foreach (var entry in bundle.Entries)
                {
                    // Opening alone may not touch damaged contents, so each entry is loaded too.
                    // An exception other than BundleException fails the test.
                    bundle.LoadNow(entry);
                }
            }
            catch (BundleException) { }
        }
    }

    [Fact]
    public void ManifestsNameAllDependenciesOnce()
    {
        var hash = new string('a', 32);
        string Entry(string name, string needs) => $$"""{"name":"{{name}}","hash":"{{hash}}","size":1,"dependencies":[{{needs}}]}""";
        // Here a needs b and c, while b needs c and a. The circle must end, c must come once, and
        // a must not appear among its own dependencies.
        var manifest = BundleManifest.Parse(Encoding.UTF8.GetBytes($$"""{"bundles":[{{Entry("a", "\"b\",\"c\"")}},{{Entry("b", "\"c\",\"a\"")}},{{Entry("c", "")}}]}"""));
        Assert.Equal(["b", "c"], manifest.DependenciesOf("A"));
        Assert.Equal(hash, manifest.HashOf("b").ToString());
        Assert.Throws<FormatException>(() => BundleManifest.Parse("{}"u8.ToArray()));
    }

    [Fact]
    public void FilesOfThisMachineComePastAnyProxy()
    {
        using var listener = LocalListener.Start(out var server);
        _ = Task.Run(async () => (await listener.GetContextAsync()).Response.Close("text"u8.ToArray(), willBlock: true));
        var usual = HttpClient.DefaultProxy;
        // The proxy setting holds for the whole process, hence the finally. A request sent by way
        // of it would not reach the listener.
        HttpClient.DefaultProxy = new System.Net.WebProxy("http://127.0.0.1:9");
        try
        {
            var request = WebRequest.Get(server + "/a");
            Assert.True(host.RunUntil(() => request.IsDone));
            Assert.Equal("text", request.Text);
        }
        finally
        {
            HttpClient.DefaultProxy = usual;
        }
    }

    /// <summary>Nobody answers the first requests, as when the line is down for a moment; a refusal isn't asked about again.</summary>
    [Theory]
    [InlineData(30, 200)]
    [InlineData(30, 404)]
    [InlineData(int.MaxValue, 200)]
    public void AskAgainWhenTheLineBreaks(int broken, int status)
    {
        using var listener = new TcpListener(System.Net.IPAddress.Loopback, 0);
        listener.Start();
        var asked = 0;
        _ = Task.Run(async () =>
        {
            while (true)
            {
                using var line = await listener.AcceptTcpClientAsync();
                using var request = new StreamReader(line.GetStream());
                await request.ReadLineAsync();
                // Up to the given number, connections are closed without an answer: with 30, the
                // 31st request is the first to get one. Counting comes before answering, so the
                // count is complete when the request is done.
                if (asked++ >= broken)
                {
                    await line.GetStream().WriteAsync(Encoding.ASCII.GetBytes($"HTTP/1.1 {status} Well\r\nContent-Length: 4\r\nConnection: close\r\n\r\ntext"));
                }
            }
        });
        var picture = WebRequest.Get($"http://{listener.LocalEndpoint}/a");
        Assert.True(host.RunUntil(() => picture.IsDone, 120));
        // Success needs status 200 and an answer that was reached. Otherwise there must be an
        // error and no text; if Error is null, the stand-by words make the comparison fail.
        Assert.Equal(status == 200 && broken < asked ? (null, "text") : (picture.Error ?? "A word of what is wrong", ""), (picture.Error, picture.Text));
        // With 30 broken lines at most 31 requests are allowed, so a 404 isn't followed by
        // another. When nobody ever answers, it must try at least 11 times and give up by 101.
        Assert.InRange(asked, Math.Min(broken, 11), Math.Min(broken, 100) + 1);
    }

    [Fact]
    public void BundlesComeFromTheCacheOnceTheyWereFetched()
    {
        // The listener looks files up by the last part of the address without its ending.
        // Replacing an entry changes what the server sends next.
        var files = new Dictionary<string, byte[]> { ["common"] = Pack(("a", "text")), ["bad"] = [1, 2, 3] };
        using var listener = LocalListener.Start(out var server);
        var asked = 0;
        _ = Task.Run(async () =>
        {
            while (listener.IsListening)
            {
                var context = await listener.GetContextAsync();
                asked++;
                if (files.TryGetValue(Path.GetFileNameWithoutExtension(context.Request.RawUrl!), out var file))
                {
                    context.Response.OutputStream.Write(file);
                }
                else
                {
                    context.Response.StatusCode = 404;
                }

                context.Response.Close();
            }
        });
        BundleCache.Open(folder);
        Assert.True(host.RunUntil(() => BundleCache.IsReady));

        string Address(string name) => $"{server}/windows/{name}.vbundle";
        WebRequest Fetch(string name, Hash128 version)
        {
            var request = WebRequest.GetBundle(Address(name), version);
            Assert.True(host.RunUntil(() => request.IsDone));
            return request;
        }

        // A version is the hash of the bundle's bytes, so a download can be compared with what was
        // asked for.
        var first = Hash128.Of(files["common"]);
        Assert.Equal("text", Fetch("common", first).Bundle!.LoadNow<TextAsset>("a")!.Text);
        // The cache doesn't look at the host's name: the same path on another server finds the
        // same file.
        Assert.True(BundleCache.Has(Address("common").Replace("127.0.0.1", "elsewhere"), first));
        Assert.NotNull(Fetch("common", first).Bundle);
        Assert.Equal(1, asked);

        // One wrong bit on disk: fetched anew, once.
        var kept = BundleCache.Find(Address("common"), first)!;
        var damaged = File.ReadAllBytes(kept);
        // Changing one bit of the last byte keeps the length the same, so only the contents can
        // give the damage away.
        damaged[^1] ^= 1;
        File.WriteAllBytes(kept, damaged);
        Assert.Equal("text", Fetch("common", first).Bundle!.LoadNow<TextAsset>("a")!.Text);
        Assert.NotNull(Fetch("common", first).Bundle);
        Assert.Equal(2, asked);

        files["common"] = Pack(("a", "new text"));
        Assert.NotNull(Fetch("common", Hash128.Of(files["common"])).Bundle);
        // Keeping the new version removes the old one of the same address.
        Assert.False(BundleCache.Has(Address("common"), first));

        // What isn't the promised version is asked for twice, then given up, and never kept.
        asked = 0;
        Assert.Equal((null, null), (Fetch("common", first).Error, Fetch("common", first).Bundle));
        // The line above fetches twice, and each fetch asks twice: 2 x 2 = 4.
        Assert.Equal(4, asked);
        Assert.False(BundleCache.Has(Address("common"), first));

        Assert.Contains("404", Fetch("none", first).Error);
        // These bytes do match their version but are no bundle, so there is nothing to hand out
        // and nothing is kept.
        var bad = Fetch("bad", Hash128.Of(files["bad"]));
        Assert.Equal((null, null), (bad.Error, bad.Bundle));
        Assert.False(BundleCache.Has(Address("bad"), Hash128.Of(files["bad"])));

        // A disk that is nearly full is left to files that can't be fetched again.
        BundleCache.Remove(Address("common"), Hash128.Of(files["common"]));
        BundleCache.Reserve = long.MaxValue;
        // The bundle is still handed over when it can't be kept.
        Assert.NotNull(Fetch("common", Hash128.Of(files["common"])).Bundle);
        Assert.False(BundleCache.Has(Address("common"), Hash128.Of(files["common"])));
        // Without a reserve the bundle can be stored again, which gives the last step something to
        // delete.
        BundleCache.Reserve = 0;
        Assert.NotNull(Fetch("common", Hash128.Of(files["common"])).Bundle);

        // A bundle that hasn't been used for two months is deleted at the next start.
        host.Skip(TimeSpan.FromDays(61));
        BundleCache.Open(folder);
        Assert.True(host.RunUntil(() => BundleCache.IsReady));
        Assert.Empty(Directory.GetFiles(folder));
        listener.Stop();
    }
}
