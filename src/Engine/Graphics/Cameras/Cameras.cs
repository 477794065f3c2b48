using System.Drawing;
using System.Numerics;

namespace Marrowby.Engine;

/// <summary>Draws what the cameras see, at the end of each frame.</summary>
internal static class Cameras
{
    private struct Entry : IComparable<Entry>
    {
        public DrawOrder Order;
        public IDrawable Item;

        public readonly int CompareTo(Entry other) => Order.CompareTo(other.Order);
    }

    private static readonly List<Camera> Live = [], Sorted = [];
    private static readonly Painter Painter = new();
    private static Entry[] entries = new Entry[256];
    private static RenderTarget? unfiltered;
    private static bool isScreenFresh;

    static Cameras() => EngineLoop.Add(FramePhase.Draw, DrawAll);

    public static IReadOnlyList<Camera> All => Live;

    /// <summary>The window's pixels; tests without a host get the usual size.</summary>
    public static Size ScreenSize => Host.Current?.PixelSize ?? new Size(1138, 640);

    public static void Add(Camera camera) => Live.Add(camera);
    public static void Remove(Camera camera) => Live.Remove(camera);

    private static void DrawAll()
    {
        Gpu.Current?.BeginFrame();
        DrawReport.BeginFrame();
        isScreenFresh = true;
        Sorted.Clear();
        foreach (var camera in Live)
        {
            // Few cameras, and nearly always in order already. Pictures are drawn first: the window may show them.
            var place = Sorted.Count;
            while (place > 0 && IsBefore(camera, Sorted[place - 1]))
            {
                place--;
            }
            Sorted.Insert(place, camera);
        }
        foreach (var camera in Sorted)
        {
            try { Draw(camera, camera.Target); }
            catch (Exception e) { Log.Exception(e, camera); }
        }
    }

    private static bool IsBefore(Camera a, Camera b) =>
        a.Target is null == b.Target is null ? a.Depth < b.Depth : a.Target is not null;

    public static void Draw(Camera camera, RenderTarget? target)
    {
        var size = camera.PixelSize;
        if (camera.Filter is null)
        {
            Draw(camera, target, size);
            return;
        }
        if (unfiltered is null || unfiltered.Width != size.Width || unfiltered.Height != size.Height)
        {
            unfiltered?.Destroy();
            unfiltered = new RenderTarget(size.Width, size.Height, "Unfiltered");
        }
        Draw(camera, unfiltered, size);
        var material = camera.Filter(unfiltered.Texture);
        Painter.Begin(Matrix3x2.Identity);
        Painter.Use(material ?? ScreenCopy, unfiltered.Texture).AddQuad(Matrix3x2.Identity, new Box(-1, -1, 1, 1), new Vector4(0, 0, 1, 1), uint.MaxValue);
        Submit(new Pass { Target = target, Width = size.Width, Height = size.Height, View = Matrix3x2.Identity, Clears = true, Background = Color.Black });
    }

    private static Material ScreenCopy => field ??= new Material(Shader.Find("Filters/Copy")!);

    private static void Draw(Camera camera, RenderTarget? target, Size size)
    {
        var view = camera.View;
        var half = new Vector2(size.Width / 2f, size.Height / 2f);
        Painter.Begin(view * new Matrix3x2(half.X, 0, 0, half.Y, half.X, half.Y));
        var count = Gather(new Sight(camera.LayerMask, camera.WorldBounds));
        for (var i = 0; i < count; i++)
        {
            var item = entries[i].Item;
            try { item.Draw(Painter); }
            catch (Exception e)
            {
                Drawables.Remove(item);
                Log.Exception(e, item as EngineObject);
            }
        }
        Array.Clear(entries, 0, count);
        DrawReport.Add(count, Painter.BatchCount);
        Submit(new Pass
        {
            Target = target, Width = size.Width, Height = size.Height, View = view,
            Clears = camera.Clear is CameraClear.Background || target is null && isScreenFresh, Background = camera.Background,
        });
    }

    private static void Submit(in Pass pass)
    {
        if (Gpu.Current is { } gpu && (pass.Target is not null || Host.Current is not { IsWatched: false }))
        {
            gpu.Begin(pass);
            Painter.Submit(gpu, pass);
        }
        if (pass.Target is null)
        {
            isScreenFresh = false;
        }
    }

    /// <summary>Everything the camera sees, in the drawing order.</summary>
    private static int Gather(in Sight sight)
    {
        var all = Drawables.All;
        if (entries.Length < all.Length)
        {
            entries = new Entry[all.Length * 2];
        }
        var count = 0;
        foreach (var item in all)
        {
            ref var entry = ref entries[count];
            if (!item.IsSeen(sight, out entry.Order))
            {
                continue;
            }
            entry.Item = item;
            count++;
        }
        entries.AsSpan(0, count).Sort();
        return count;
    }
}
