using System.Diagnostics;
using Marrowby.Engine;
using Marrowby.Server;
using Marrowby.Tests;
using Quorrel;
using SkiaSharp;

namespace Marrowby.Bench;

/// <summary>
/// The built program as a player starts it, in a window of 1280 x 720 without a graphics card: how long it takes to the title
/// and from there into the town, and what memory it holds there. First with the empty town, to stay under 250 MB, then with
/// the established household's. Each twice: the second start finds everything in its place. On a busy machine the processor's
/// time tells more than the clock. Run it from the solution's folder after "./play" has built the game.
/// </summary>
internal static class ProgramLoad
{
    private static readonly SKPointI startButton = new(520, 640), house = new(972, 638);
    private static readonly SKColor green = new(118, 184, 63), orange = new(242, 145, 61);

    /// <summary>So long after the town is there, pictures that only the way there needed are gone.</summary>
    private static readonly TimeSpan rest = TimeSpan.FromSeconds(35);

    public static void Run()
    {
        foreach (var first in new[] { FirstHousehold.New, FirstHousehold.Sample })
        {
            var folder = Directory.CreateTempSubdirectory("marrowby-bench-").FullName;
            try
            {
                if (first == FirstHousehold.New)
                {
                    Settle(folder);
                }

                Play($"{first} household", folder);
                Play($"{first} once more", folder);
            }
            finally
            {
                Directory.Delete(folder, recursive: true);
            }
        }
    }

    private static void Play(string what, string folder)
    {
        using var screen = new VirtualScreen();
        var clock = Stopwatch.StartNew();
        using var game = Process.Start(new ProcessStartInfo("out/game/marrowby", ["--data", folder, "--size", "1280x720"]) { Environment = { ["DISPLAY"] = screen.Display, ["SDL_AUDIODRIVER"] = "dummy" } })!;
        try
        {
            WaitFor(screen, static picture => picture.GetPixel(10, 10) is { Red: > 0, Blue: > 0 });
            var (picture, pictureWork) = (clock.Elapsed, Work(game));
            WaitFor(screen, static picture => IsNear(picture, startButton, green));
            Thread.Sleep(500);
            var before = Work(game);
            clock.Restart();
            screen.Click(640, 615);
            WaitFor(screen, static picture => IsNear(picture, house, orange));
            WaitFor(screen, static picture => !IsNear(picture, house, orange));
            var (town, townWork) = (clock.Elapsed, Work(game) - before);
            CloseWindows(screen);
            Thread.Sleep(rest);
            Keep(screen, what);
            Console.WriteLine($"{what,-20} first picture {picture.TotalSeconds:0.0} s ({pictureWork.TotalSeconds:0.0} s of all processors), town {town.TotalSeconds:0.0} s ({townWork.TotalSeconds:0.0} s), {Resident(game) >> 20} MB");
        }
        finally
        {
            game.Kill();
            game.WaitForExit();
        }
    }

    /// <summary>What greets the player on a new day: takes the gift and closes the calendar.</summary>
    private static void CloseWindows(VirtualScreen screen)
    {
        for (var i = 0; i < 3; i++)
        {
            Thread.Sleep(3000);
            screen.Click(640, 638);
            Thread.Sleep(3000);
            screen.Click(1188, 60);
        }
    }

    /// <summary>So that it can be seen what was measured.</summary>
    private static void Keep(VirtualScreen screen, string what)
    {
        Directory.CreateDirectory("out/bench");
        using var picture = screen.Look();
        using var data = picture.Encode(SKEncodedImageFormat.Png, 100);
        using var file = File.Create($"out/bench/{what}.png");
        data.SaveTo(file);
    }

    /// <summary>Brings a new player past the story into the empty town, without a window.</summary>
    private static void Settle(string folder)
    {
        GameServer? server = null;
        using var host = new HeadlessHost(new HostOptions { Draws = false });
        DataPath.Use(folder);
        AppConfig.ResetEnvironment();
        GameStart.Read("out/content/resources");
        GameStart.Run(() => Task.Run(async () =>
        {
            server = await GameServer.StartAsync(new ServerOptions { DataFolder = Path.Combine(folder, "server"), FirstHousehold = FirstHousehold.New });
            Deployment.Current.UseLocalServer(server.Address, server.SharedSecret);
        }));
        var player = new Driver(host);
        player.Tap("startButton");
        player.WaitUntil(static () => Scenes.Current.Name == "Policy", "The terms", 60);
        var skipping = Api.DebugApi.SkipTutorial();
        player.WaitUntil(() => !skipping.IsPending, "The end of the story", 60);
        player.Tap("okButton");
        player.WaitUntil(static () => Game.User.AgreedToTerms, "The way on", 60);
        Task.Run(async () => await server!.DisposeAsync()).Wait();
    }

    private static void WaitFor(VirtualScreen screen, Func<SKBitmap, bool> shows)
    {
        for (var clock = Stopwatch.StartNew(); clock.Elapsed < TimeSpan.FromMinutes(3); Thread.Sleep(20))
        {
            using var picture = screen.Look();
            if (shows(picture))
            {
                return;
            }
        }

        throw new TimeoutException("The game doesn't get on.");
    }

    private static bool IsNear(SKBitmap picture, SKPointI point, SKColor colour)
    {
        const int tolerance = 24;
        var there = picture.GetPixel(point.X, point.Y);
        return Math.Abs(there.Red - colour.Red) < tolerance && Math.Abs(there.Green - colour.Green) < tolerance && Math.Abs(there.Blue - colour.Blue) < tolerance;
    }

    private static TimeSpan Work(Process game)
    {
        game.Refresh();
        return game.TotalProcessorTime;
    }

    private static long Resident(Process game)
    {
        game.Refresh();
        return game.WorkingSet64;
    }
}
