using System.Diagnostics;
using Marrowby.Engine;
using Marrowby.Server;
using Marrowby.Tests;
using Quorrel;
using SkiaSharp;

namespace Marrowby.Bench;

/// <summary>
/// The built program as a player starts it, in a window of 1280 x 720 without a graphics card, beside what it should take. With
/// the established household, twice, because the second start finds everything in its place; then with a new player's empty town.
/// On a busy machine the processor's time tells more than the clock. Run it from the solution's folder after "./play" has built
/// the game.
/// </summary>
internal static class ProgramLoad
{
    private static readonly SKPointI startButton = new(520, 640), sky = new(900, 150), shop = new(68, 672);
    private static readonly SKColor green = new(118, 184, 63), paleBlue = new(211, 229, 224);

    /// <summary>So long after the town is there, pictures that only the way there needed are gone.</summary>
    private static readonly TimeSpan rest = TimeSpan.FromSeconds(35), look = TimeSpan.FromSeconds(20);

    private static readonly SKPointI menu = new(1228, 650);

    /// <summary>Shop, friends, missions, and two houses of the town; the family tree, which is a scene of its own.</summary>
    private static readonly SKPointI[] windows = [new(68, 640), menu, new(1048, 650), new(1136, 650), new(110, 480), new(1100, 300)], tree = [menu, new(958, 650)];

    public static void Run()
    {
        foreach (var first in new[] { FirstHousehold.Sample, FirstHousehold.New })
        {
            var folder = Directory.CreateTempSubdirectory("marrowby-bench-").FullName;
            try
            {
                if (first == FirstHousehold.New)
                {
                    Settle(folder);
                }

                Play($"{first} household", folder, first);
                Play($"{first} once more", folder, first);
            }
            finally
            {
                Directory.Delete(folder, recursive: true);
            }
        }
    }

    private static void Play(string what, string folder, FirstHousehold first)
    {
        using var screen = new VirtualScreen();
        var clock = Stopwatch.StartNew();
        using var game = Process.Start(new ProcessStartInfo("out/game/marrowby", [first == FirstHousehold.Sample ? "--sample-household" : "--new-household", "--data", folder, "--size", "1280x720"]) { Environment = { ["DISPLAY"] = screen.Display, ["SDL_VIDEO_DRIVER"] = "x11", ["SDL_AUDIODRIVER"] = "dummy" } })!;
        try
        {
            Console.WriteLine($"\n{what}");
            WaitFor(screen, static picture => picture.GetPixel(10, 10) is { Red: > 0, Blue: > 0 });
            Tell("first picture", $"{clock.Elapsed.TotalSeconds:0.0} s, {Work(game).TotalSeconds:0.0} s of all processors", "");
            using var watcher = new ProgramWatcher(game.Id);
            WaitFor(screen, static picture => IsNear(picture, startButton, green));
            Thread.Sleep(500);
            var before = Work(game);
            clock.Restart();
            screen.Click(640, 615);
            WaitFor(screen, static picture => IsNear(picture, sky, paleBlue));
            WaitFor(screen, static picture => !IsNear(picture, sky, paleBlue));
            Tell("from the tap on the title to the town", $"{clock.Elapsed.TotalSeconds:0.0} s, {(Work(game) - before).TotalSeconds:0.0} s of all processors", "1.5 s, 3 s");
            Tell("most memory while loading", $"{Memory(game, "VmHWM")} MB", "420 MB");
            Tell("methods compiled while running", $"{watcher.MethodsCompiled}", "5500");
            CloseWindows(screen);
            Thread.Sleep(rest);
            Keep(screen, what);
            WaitFor(screen, static picture => IsNear(picture, shop, green));
            watcher.Begin();
            before = Work(game);
            Thread.Sleep(look);
            Tell("town at rest", $"{(Work(game) - before) / look:0%} of a processor", "20%");
            Tell("drawn anew by a frame", $"{watcher.Redrawn:0%} of the window, {watcher.Frames / look.TotalSeconds:0} frames a second", "");
            Tell("thrown away by a frame", $"{watcher.BytesOfFrame} bytes", "0");
            Tell("longest frame", $"{watcher.LongestFrame:0} ms", "33 ms");
            Tell("memory at rest", $"{Memory(game, "VmRSS")} MB", "400 MB");
            ForgetMostMemory(game);
            Visit(screen, watcher, $"{what}, windows", windows);
            Tell("longest frame while windows open", Frames(watcher), "33 ms");
            Visit(screen, watcher, $"{what}, family tree", tree);
            Tell("the same behind the loading screen", Frames(watcher), "");
            Tell("most memory with windows open", $"{Memory(game, "VmHWM")} MB", "460 MB");
        }
        finally
        {
            game.Kill();
            game.WaitForExit();
        }
    }

    private static void Tell(string what, string seen, string wanted) => Console.WriteLine($"  {what,-40} {seen,-40} {(wanted.Length > 0 ? $"at most {wanted}" : "")}");

    private static string Frames(ProgramWatcher watcher) =>
        $"{watcher.LongestFrame:0} ms, {watcher.LongFrames} of {watcher.Frames} over 33 ms";

    /// <summary>Opens and closes one screen after the other. To take a picture holds the window up, and doesn't count.</summary>
    private static void Visit(VirtualScreen screen, ProgramWatcher watcher, string what, SKPointI[] tour)
    {
        watcher.Begin();
        for (var i = 0; i < tour.Length; i++)
        {
            screen.Click(tour[i].X, tour[i].Y);
            Thread.Sleep(3500);
            watcher.IsPaused = true;
            Keep(screen, $"{what} {i + 1}");
            Thread.Sleep(500);
            watcher.IsPaused = false;
            if (tour[i] != menu)
            {
                screen.Press("Escape");
                Thread.Sleep(1500);
            }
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

    /// <summary>Megabytes, as the system counts them: with the program files, which are nearly half of it. Only Linux tells.</summary>
    private static long Memory(Process game, string name) =>
        long.Parse(File.ReadLines($"/proc/{game.Id}/status").First(line => line.StartsWith(name, StringComparison.Ordinal)).Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries)[1]) >> 10;

    private static void ForgetMostMemory(Process game) => File.WriteAllText($"/proc/{game.Id}/clear_refs", "5");
}
