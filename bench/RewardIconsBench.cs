using System.Drawing;
using System.Numerics;
using System.Runtime.InteropServices;
using BenchmarkDotNet.Attributes;
using Marrowby.Engine;
using Raylib_cs;
using SDL;
using Rlgl = Raylib_cs.Rlgl;

namespace Marrowby.Bench;

/// <summary>
/// A hundred coins fly to the purse at once, new ones coming as others land. A frame must stay under 8 ms, drawing by the
/// processor included. Build the content first.
/// </summary>
[MemoryDiagnoser]
public unsafe class RewardIconsBench
{
    private const int Icons = 100;

    private readonly Queue<HomingIcon> flying = [];
    private HeadlessHost host = null!;

    [Params(true, false)]
    public bool Draws { get; set; }

    [GlobalSetup]
    public void Setup()
    {
        var folder = new DirectoryInfo(AppContext.BaseDirectory);
        while (!File.Exists(Path.Combine(folder.FullName, "MarrowbyFolk.slnx")))
        {
            folder = folder.Parent!;
        }

        host = new HeadlessHost(new HostOptions { Size = new Size(1280, 720), Draws = Draws, FrameRate = 60 });
        GameTemplates.Register();
        ShippedContent.Load(Path.Combine(folder.FullName, "out/content/resources"), "ja");
        SharedManagers.Create();
        ShippedContent.Templates.Create("UIRoot");
        if (Draws)
        {
            Rlgl.LoadExtensions((void*)NativeLibrary.GetExport(NativeLibrary.Load("SDL3", typeof(SDL3).Assembly, null), "SDL_GL_GetProcAddress"));
        }

        for (var i = 0; i < 200; i++)
        {
            Frame();
        }
    }

    [GlobalCleanup]
    public void Cleanup() => host.Dispose();

    [Benchmark]
    public void Frame()
    {
        while (flying.Count > 0 && flying.Peek().IsDestroyed)
        {
            flying.Dequeue();
        }

        for (var i = 0; i < 3 && flying.Count < Icons; i++)
        {
            flying.Enqueue(IconLauncher.Instance.CreateHomingMoneyIcon(new Vector3(flying.Count % 20 * 0.1f - 1, -0.8f, 0), 120));
        }

        host.Step();
        if (Draws)
        {
            // Reading a pixel waits until all is drawn.
            Raylib.MemFree(Rlgl.ReadScreenPixels(1, 1));
        }
    }
}
