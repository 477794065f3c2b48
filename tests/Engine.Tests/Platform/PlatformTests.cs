/*
 * Tests what the engine keeps or exchanges outside the scene: terminal output, preferences,
 * notifications, purchases, links and pooled objects, with random numbers besides. Restarts are
 * played by opening the same file again, and waiting by advancing Time or running Frames. Each
 * test gets a temporary folder of its own, which Dispose deletes.
 */
namespace Marrowby.Tests;

public class PlatformTests : EngineTest
{
    private readonly string folder = Directory.CreateTempSubdirectory("marrowby-platform").FullName;

    public override void Dispose()
    {
        base.Dispose();
        Directory.Delete(folder, true);
    }

    /// <summary>The game goes on when the terminal from which it was started is closed.</summary>
    [Fact]
    public void TheLogOutlivesItsTerminal()
    {
        var terminal = new ClosingTerminal();
        var log = new TerminalWriter(terminal);
        log.WriteLine("heard");
        terminal.IsClosed = true;
        log.WriteLine("unheard");
        Assert.Equal("heard" + log.NewLine, terminal.ToString());
    }

    /// <summary>
    /// Collects text until IsClosed is set, then fails each buffer write. TerminalWriter has to
    /// swallow that failure, and the text is lost.
    /// </summary>
    private sealed class ClosingTerminal : StringWriter
    {
        public bool IsClosed;

        public override void Write(char[] buffer, int index, int count)
        {
            if (IsClosed)
            {
                throw new IOException("Input/output error");
            }

            base.Write(buffer, index, count);
        }
    }

    [Fact]
    public void PreferencesSurviveRestartsAndDamage()
    {
        var path = Path.Combine(folder, "preferences.json");
        Preferences.Open(path);
        Preferences.SetInt("Vantello/rank", 7);
        // A whole number in a float preference must still come back through GetFloat.
        Preferences.SetFloat("Vantello/volume", 1);
        Preferences.SetString("name", "マロウビー");
        Preferences.Save();
        // Changed only in memory: the next Open reads the file again and finds the saved 7.
        Preferences.SetInt("Vantello/rank", 8);

        // A kill here loses only what was not saved.
        Preferences.Open(path);
        Assert.Equal((7, 1f, "マロウビー"), (Preferences.GetInt("Vantello/rank"), Preferences.GetFloat("Vantello/volume"), Preferences.GetString("name")));
        // A string asked for as a number gives the caller's default.
        Assert.Equal(-1, Preferences.GetInt("name", -1));
        Preferences.Delete("name");
        Preferences.Save();
        Preferences.Open(path);
        Assert.False(Preferences.Has("name"));

        File.WriteAllText(path, "{ broken");
        Preferences.Open(path);
        // A damaged file counts as empty, so the default 3 comes back. The file is kept under
        // another name and nothing is logged as a failure.
        Assert.Equal(3, Preferences.GetInt("Vantello/rank", 3));
        Assert.True(File.Exists(path + ".damaged"));
        Assert.Empty(Failures);
    }

    [Fact]
    public void NotificationsComeInTimeAndOnlyToThoseWhoLookAway()
    {
        var shown = new List<string>();
        var notifications = new DesktopNotifications((_, text) => shown.Add(text));
        notifications.Schedule(60, 1, "Marrowby", "first");
        // The same id replaces the earlier notification, so "first" never comes at 60 seconds.
        notifications.Schedule(90, 1, "Marrowby", "second");
        notifications.Schedule(90, 2, "Marrowby", "never");
        notifications.Schedule(30, 3, "Marrowby", "seen in the game");
        notifications.Cancel(2);
        Time.Advance(TimeSpan.FromSeconds(40));
        // At 40 seconds the one due at 30 has passed unseen, since the focus was still on the
        // game.
        notifications.SetFocus(false);
        Time.Advance(TimeSpan.FromSeconds(40));
        // Now at 80 seconds, ten before "second" is due; the next step leads to 120.
        Assert.Empty(shown);
        Time.Advance(TimeSpan.FromSeconds(40));
        Assert.Equal(["second"], shown);

        // The game may see a moment earlier that the time has come, and cancels what it has to tell no more.
        notifications.Schedule(10, 4, "Marrowby", "done");
        Time.Advance(TimeSpan.FromSeconds(9.5));
        // Half a second before its time a cancel no longer stops it, while the earlier one, long
        // before its time, did.
        notifications.Cancel(4);
        Time.Advance(TimeSpan.FromSeconds(5));
        Assert.Equal(["second", "done"], shown);

        // What is ready together is told of once, but what comes later is told of again.
        notifications.Schedule(10, 5, "Marrowby", "bread");
        // Due two seconds after the one with the same text, so the two are told of as one. The
        // third comes much later and is told of by itself.
        notifications.Schedule(12, 6, "Marrowby", "bread");
        notifications.Schedule(300, 7, "Marrowby", "bread");
        Time.Advance(TimeSpan.FromSeconds(100));
        Assert.Equal(["second", "done", "bread"], shown);
        Time.Advance(TimeSpan.FromSeconds(300));
        Assert.Equal(["second", "done", "bread", "bread"], shown);
    }

    [Fact]
    public void PurchasesWaitUntilTheyAreDelivered()
    {
        var file = Path.Combine(folder, "purchases.json");
        byte[] key = [1, 2, 3];
        // A new store on the same file and key stands for a restart. Only ids that begin with
        // "crystals" have a product.
        LocalStore Open() => new(file, key, static id => id.StartsWith("crystals") ? new(id, "Crystals", "", "¥120", "JPY") : null);
        var store = Open();
        StorePurchase? bought = null;
        var errors = new List<string>();
        store.PurchaseSucceeded += p => bought = p;
        store.PurchaseFailed += (error, _) => errors.Add(error);
        store.Purchase("crystals10");
        // The answer comes with a frame, not from within the call.
        Assert.Null(bought);
        Frames();
        Assert.Equal("crystals10", bought!.ProductId);
        Assert.Equal(LocalStore.Sign(bought.Receipt, key), bought.Signature);
        store.Purchase("crystals10");
        store.Purchase("sword");
        Frames();
        // The crystals are bought but not yet consumed, so they can't be bought again, and the
        // sword has no product.
        Assert.Equal(2, errors.Count);

        store = Open();
        IReadOnlyList<StorePurchase>? open = null;
        // Two ids are asked for but only one has a product; with any other count the list would
        // stay null and the test fail.
        store.InventorySucceeded += (purchases, products) => open = products.Count == 1 ? purchases : null;
        store.QueryInventory(["crystals10", "sword"]);
        Frames();
        Assert.Equal(bought, Assert.Single(open!));
        // Consuming tells the store that the purchase was delivered; until then each query returns
        // it, even after a restart.
        store.Consume("crystals10");
        store.QueryInventory(["crystals10"]);
        Frames();
        Assert.Empty(open!);
    }

    [Theory]
    [InlineData("https://example.org/news", true)]
    [InlineData("file:///etc/passwd", false)]
    [InlineData("javascript:alert(1)", false)]
    [InlineData("--help", false)]
    [InlineData("", false)]
    public void OnlyPagesGoToTheBrowser(string address, bool opens) => Assert.Equal(opens, new SystemBrowser().Open(address));

    [Fact]
    public void ASecondStartHandsItsLinkOver()
    {
        // A fresh name, so that no other process listens under it.
        var name = "marrowby-test-" + Guid.NewGuid();
        // Nobody listens yet, so the link isn't handed over but kept in Last. The argument before
        // it is passed over.
        Assert.False(AppLinks.HandOver(name, "marrowby", ["--full", "marrowby://marriage/abc"]));
        Assert.Equal("marrowby://marriage/abc", AppLinks.Last);
        using (AppLinks.Listen(name))
        {
            string? heard = null;
            AppLinks.Opened += Hear;
            // The listener may need a moment to be ready, so this tries again for up to five
            // seconds.
            Assert.True(SpinWait.SpinUntil(() => AppLinks.HandOver(name, "marrowby", ["marrowby://invitation/xyz"]), 5000));
            SpinWait.SpinUntil(() =>
            {
                // Frames must run during the wait, as the link arrives from elsewhere and is told
                // of in the game's loop.
                Frames();
                return heard is not null;
            }, 5000);
            // The event is static and would otherwise keep this handler after the test.
            AppLinks.Opened -= Hear;
            Assert.Equal("marrowby://invitation/xyz", heard);
            void Hear(string link) => heard = link;
        }
    }

    [Fact]
    public void PooledObjectsOutliveScenesOnceTheyAreBack()
    {
        var template = SceneObject.NewTemplate("leaf");
        var pool = new ObjectPool("leaves");
        pool.Add("leaf", template);
        var first = pool.Take("leaf");
        var second = pool.Take("leaf", first);
        Assert.True(first.IsActive && pool.IsTaken(second));
        pool.ReturnAll();
        // It is back already, and a second return is refused.
        Assert.False(pool.Return(first));
        Scenes.Load("next");
        Frames();
        Assert.True(first.IsAlive() && !first.IsActive);
        var again = pool.Take("leaf");
        // Either may be handed out; the pool promises no order.
        Assert.True(again == first || again == second);
        Assert.True(again.IsActive);
        Assert.Single(pool.Taken);
    }

    [Fact]
    public void ChanceKeepsWithinItsEnds()
    {
        Dice.Seed(1);
        var seen = Enumerable.Range(0, 1000).Select(_ => Dice.Range(2, 5)).Distinct().Order();
        // For whole numbers the upper end is left out, yet an empty range such as 7 to 7 gives its
        // lower end.
        Assert.Equal([2, 3, 4], seen);
        Assert.Equal(7, Dice.Range(7, 7));
        Assert.All(Enumerable.Range(0, 100), _ => Assert.InRange(Dice.Range(-1f, 1f), -1, 1));
    }
}
