/*
 * Starts the built game as a separate process on a virtual screen, clicks and drags as a player
 * would, and judges the result by pixels. The constructor sets up the data folder, screen and
 * process; the one test then walks from the title through the gift and other windows into the
 * town, pans it and ends the game. Progress is recognized by the colour at fixed points, so a
 * change of layout, palette or window size means new coordinates here. Error output is gathered in
 * said and quoted when a wait fails.
 */
using System.Diagnostics;
using System.Runtime.InteropServices;
using System.Text;
using SkiaSharp;

namespace Marrowby.Tests;

/// <summary>Plays the first minute in a real window, and keeps what a player would have seen in out/test/window.</summary>
public sealed class FirstMinuteTests : IDisposable
{
    /// <summary>
    /// This point lies on the green button of the title and also on that of the gift, so one probe
    /// serves both.
    /// </summary>
    private static readonly SKPointI startButton = new(520, 640);

    private readonly string data = Directory.CreateTempSubdirectory("marrowby").FullName;
    private readonly VirtualScreen screen = new();
    private readonly StringBuilder said = new();
    private readonly string pictures;
    private readonly Process game;

    public FirstMinuteTests()
    {
        var root = new DirectoryInfo(AppContext.BaseDirectory);
        // Climbs from the test's output folder to the one with the solution file, which must be
        // among its ancestors.
        while (!File.Exists(Path.Combine(root.FullName, "MarrowbyFolk.slnx")))
        {
            root = root.Parent!;
        }

        pictures = Directory.CreateDirectory(Path.Combine(root.FullName, "out", "test", "window")).FullName;
        // The empty data folder makes it a first start, and a window as large as the screen lets
        // screen coordinates serve as window coordinates.
        var start = new ProcessStartInfo("dotnet", [NewestProgram(root.FullName), "--data", data, "--sample-household", "--size", $"{VirtualScreen.Width}x{VirtualScreen.Height}"])
        {
            WorkingDirectory = root.FullName,
            RedirectStandardError = true,
            Environment = { ["DISPLAY"] = screen.Display, ["SDL_VIDEO_DRIVER"] = "x11" },
        };
        game = Process.Start(start)!;
        // The handler is attached before reading begins so that no line is lost. Reading all the
        // time also keeps the game from blocking on a full pipe.
        game.ErrorDataReceived += (_, line) => said.AppendLine(line.Data);
        game.BeginErrorReadLine();
    }

    public void Dispose()
    {
        // The game has to be gone before its screen is taken away and its data folder deleted,
        // also when an assert failed halfway.
        if (!game.HasExited)
        {
            game.Kill();
            game.WaitForExit();
        }

        screen.Dispose();
        Directory.Delete(data, recursive: true);
    }

    [Fact]
    public void ATownIsReachedPannedAndLeft()
    {
        WaitUntil(static picture => IsNear(picture, startButton, new SKColor(118, 184, 63)), "the button that starts the game");
        Thread.Sleep(500);
        Keep("1-title");

        screen.Click(640, 615);
        // The title's button must be seen to vanish first. The gift has the same colour at the
        // same point, so the next wait would otherwise be met at once by the title.
        WaitUntil(static picture => !IsNear(picture, startButton, new SKColor(118, 184, 63)), "the way into the town");
        Keep("2-loading");
        WaitUntil(static picture => IsNear(picture, startButton, new SKColor(118, 184, 63)), "today's gift");
        Thread.Sleep(1000);
        Keep("3-gift");
        screen.Click(640, 638);
        WaitUntil(ShowsWindow, "the calendar behind the gift");
        CloseWindows();
        using var town = Keep("4-town");
        // A blank or plainly filled screen has few distinct colours, while a drawn town has many.
        Assert.True(Colours(town) > 500, "The town is empty.");

        screen.Drag(640, 420, 400, 300);
        Thread.Sleep(1500);
        using var panned = Keep("5-panned");
        // More than three tenths of the pixels have to change, which small animations alone are
        // not expected to reach.
        Assert.True(Difference(town, panned) > 0.3, "The town doesn't move under the mouse.");

        // Signal 15 asks the process to end by itself, unlike Kill, which gives it no chance to
        // clean up. The exit code and the saved preferences checked below depend on that.
        Assert.Equal(0, Signal(game.Id, terminate));
        Assert.True(game.WaitForExit(TimeSpan.FromSeconds(20)), "The game doesn't end.");
        Assert.Equal(0, game.ExitCode);
        Assert.DoesNotContain("Exception", said.ToString());
        Assert.Contains("Checked Announcement Date", File.ReadAllText(Path.Combine(data, "data", "preferences.json")));
    }

    /// <summary>The calendar, the news and whatever else greets the player, until nothing more comes for a while.</summary>
    private void CloseWindows()
    {
        var watch = Stopwatch.StartNew();
        // Windows may come one after another, so a single look without one proves little. Seven in
        // a row, half a second apart, make about 3.5 seconds of quiet; a window sets the count
        // back to 0. After five minutes the loop gives up without failing.
        for (var quiet = 0; quiet < 7 && watch.Elapsed < TimeSpan.FromMinutes(5); Thread.Sleep(500))
        {
            using var picture = screen.Look();
            quiet++;
            if (ShowsWindow(picture))
            {
                screen.Click(1188, 60);
                quiet = 0;
            }
        }
    }

    /// <summary>By the lower right corner of a window, beside its scroll bar.</summary>
    private static bool ShowsWindow(SKBitmap picture) => IsNear(picture, new SKPointI(1165, 645), new SKColor(255, 246, 224));

    private const int terminate = 15;

    [DllImport("libc", EntryPoint = "kill")]
    private static extern int Signal(int process, int signal);

    /// <summary>
    /// Takes whichever build was written last, from either folder, and passes over a folder that
    /// doesn't exist. The test doesn't build the game, so one of them must already hold it.
    /// </summary>
    private static string NewestProgram(string root) => new[] { "out/game", "src/Desktop/bin" }
        .Select(folder => Path.Combine(root, folder)).Where(Directory.Exists)
        .SelectMany(static folder => Directory.GetFiles(folder, "marrowby.dll", SearchOption.AllDirectories))
        .MaxBy(File.GetLastWriteTimeUtc)!;

    private SKBitmap Keep(string name)
    {
        var picture = screen.Look();
        // This local name hides the field with the data folder; here it is the encoded picture.
        using var data = picture.Encode(SKEncodedImageFormat.Png, 100);
        using var file = File.Create(Path.Combine(pictures, name + ".png"));
        data.SaveTo(file);
        return picture;
    }

    /// <summary>
    /// Looks about every 50 milliseconds for up to five minutes. A game that has already ended
    /// fails the test at once instead of using up that time, and on a timeout the last screen is
    /// kept as missing.png.
    /// </summary>
    private void WaitUntil(Func<SKBitmap, bool> shows, string what)
    {
        for (var watch = Stopwatch.StartNew(); watch.Elapsed < TimeSpan.FromMinutes(5); Thread.Sleep(50))
        {
            using var picture = screen.Look();
            if (shows(picture))
            {
                return;
            }

            Assert.False(game.HasExited, $"The game ended before {what} came: {said}");
        }

        Keep("missing");
        Assert.Fail($"There is no sign of {what}. {said}");
    }

    private static bool IsNear(SKBitmap picture, SKPointI point, SKColor colour)
    {
        const int tolerance = 24;
        var there = picture.GetPixel(point.X, point.Y);
        // Each channel may differ by up to 23, so a red of 118 accepts 95 to 141. This allows for
        // slight differences in drawing.
        return Math.Abs(there.Red - colour.Red) < tolerance && Math.Abs(there.Green - colour.Green) < tolerance && Math.Abs(there.Blue - colour.Blue) < tolerance;
    }

    private static int Colours(SKBitmap picture) => picture.Pixels.Distinct().Count();

    /// <summary>
    /// Pixels are paired by position, so both pictures need the same size; the result is the share
    /// that differs, from 0 to 1.
    /// </summary>
    private static double Difference(SKBitmap one, SKBitmap other) => one.Pixels.Zip(other.Pixels).Count(static pair => pair.First != pair.Second) / (double)one.Pixels.Length;
}
