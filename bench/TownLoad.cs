using System.Diagnostics;
using System.Drawing;
using System.Numerics;
using Marrowby.Engine;
using Marrowby.Server;
using Quorrel;

namespace Marrowby.Bench;

/// <summary>
/// The established household's town as its player sees it, 1280 x 720, without the help of a graphics card: while it is looked
/// at, dragged about and shown from far off. Frames must take less than 33 ms each, and still ones must allocate nothing. Run it
/// from the solution's folder after "./play" has built the content.
/// </summary>
internal static class TownLoad
{
    private const int frames = 300;

    public static void Run()
    {
        var folder = Directory.CreateTempSubdirectory("marrowby-bench-").FullName;
        GameServer? server = null;
        try
        {
            using var host = new HeadlessHost(new HostOptions { Size = new Size(1280, 720), FrameRate = 30 });
            DataPath.Use(folder);
            AppConfig.ResetEnvironment();
            GameStart.Read("out/content/resources");
            GameStart.Run(() => Task.Run(async () =>
            {
                server = await GameServer.StartAsync(new ServerOptions { DataFolder = folder, Time = host.Time });
                Deployment.Current.UseLocalServer(server.Address, server.SharedSecret);
            }));
            var player = new Driver(host);
            player.Tap("startButton");
            player.WaitUntil(IsInTown, "The town", 120);
            host.RunFor(5);

            var camera = IngameCamera.Instance;
            var start = camera.Object.Position;
            Measure("looked at", host, static _ => { });
            Invite(60);
            host.RunFor(20);
            Measure("with 60 visitors", host, static _ => { });
            // The ground further away still comes during the first tour.
            Measure("explored", host, Drag);
            Measure("dragged about", host, Drag);
            camera.ToNormalCamera(NormalCamera.Mode.Fixed, start, 0, true);
            Measure("from far off", host, static _ => { });

            void Drag(int frame) => camera.Object.Position = start + new Vector3(8 * (frame % 150), 2 * (frame % 150), 0);
        }
        finally
        {
            Task.Run(async () => await (server?.DisposeAsync() ?? default)).Wait();
            Directory.Delete(folder, recursive: true);
        }
    }

    /// <summary>Lets people stroll before the camera, each in other clothes.</summary>
    private static void Invite(int count)
    {
        var (family, costumes) = (Game.User.Avatars, Game.Mst.Costumes);
        var area = new VisitedCoordinates(new Vector2(925, 440), 340, 340);
        for (var i = 0; i < count; i++)
        {
            var guest = family[i % family.Count].Clone();
            guest.id = 5000 + i;
            var suitable = costumes.FindAll(costume => costume.Gender == guest.gender);
            guest.costume = new AvatarModel.Costume { Mst = suitable[i % suitable.Count], Color = suitable[i % suitable.Count].Colors[0] };
            var control = AvatarManager.Avatars.GenerateControl(guest);
            control.StrollArea = area;
            control.SetVisitedNeighbor(area.At(i % 10 * 34, i / 10 * 56));
        }
    }

    /// <summary>The first visit of a day begins with windows that greet the player; they are closed.</summary>
    private static bool IsInTown()
    {
        if (IngameController.Instance?.Loaded != true || !UIManager.Exist)
        {
            return false;
        }

        if (UIManager.Instance is { IsLocked: false } screens && screens.RootNavigationController.TopUI is { IsAnimating: false } top and (CalendarWindow or CalendarCutinWindow or AnnouncementWindow))
        {
            top.Close(false);
        }

        return IngameController.IsNormalState;
    }

    /// <summary>The driver draws behind the program's back, so single frames tell nothing; neither does the clock on a busy machine.</summary>
    private static void Measure(string what, HeadlessHost host, Action<int> before)
    {
        for (var i = 0; i < 30; i++)
        {
            before(i);
            host.Step();
        }

        var redrawn = 0f;
        using var process = Process.GetCurrentProcess();
        var (allocated, used, clock) = (GC.GetAllocatedBytesForCurrentThread(), process.TotalProcessorTime, Stopwatch.StartNew());
        for (var i = 0; i < frames; i++)
        {
            before(i);
            host.Step();
            redrawn += DrawReport.Redrawn;
        }

        allocated = GC.GetAllocatedBytesForCurrentThread() - allocated;
        process.Refresh();
        Console.WriteLine($"{what,-16} {clock.Elapsed.TotalMilliseconds / frames,6:0.0} ms a frame, {(process.TotalProcessorTime - used).TotalMilliseconds / frames,6:0.0} ms of all processors, {allocated / frames,6} bytes, {DrawReport.Items} things in {DrawReport.Batches} batches, {redrawn / frames:0%} of the window drawn");
    }
}
