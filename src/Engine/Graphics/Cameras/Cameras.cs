/*
 * Keeps the enabled cameras and draws them in the loop's Draw phase, those with a target of their
 * own before those of the window. Draw fills the shared painter with what a camera sees and
 * submits the whole picture, by way of an extra picture if there is a filter. When no window
 * camera has a filter, DrawChanges fills one painter for each of them, compares the result with
 * the last frame and draws only the areas that differ. Both ways go through Fill and Gather, which
 * share the entries array, so its contents count only until Fill or Prepare clears them.
 */
using System.Drawing;
using System.Numerics;
using System.Runtime.InteropServices;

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

    /// <summary>What one of the window's cameras sees in this frame.</summary>
    private sealed class View
    {
        /// <summary>
        /// Not the shared painter, because all views are filled and compared before the first of
        /// them is drawn.
        /// </summary>
        public readonly Painter Painter = new();
        public Pass Pass;
    }

    private static readonly List<Camera> Live = [], Sorted = [];
    private static readonly List<View> Views = [];
    /// <summary>
    /// Holds one picture at a time: what was filled in must be drawn before the next Begin.
    /// </summary>
    private static readonly Painter Painter = new();
    private static Entry[] entries = new Entry[256];
    private static RenderTarget? unfiltered;
    /// <summary>
    /// True from the start of the frame until the first pass for the window. PassOf then clears the
    /// window even for a camera that wants to keep what is there.
    /// </summary>
    private static bool isScreenFresh;

    static Cameras() => EngineLoop.Add(FramePhase.Draw, DrawAll);

    public static IReadOnlyList<Camera> All => Live;

    /// <summary>The window's pixels; tests without a host get the usual size.</summary>
    public static Size ScreenSize => Host.Current?.PixelSize ?? new Size(1138, 640);

    public static void Add(Camera camera) => Live.Add(camera);
    public static void Remove(Camera camera) => Live.Remove(camera);

    private static void DrawAll()
    {
        if (Gpu.Current is { } gpu)
        {
            gpu.BeginFrame();
            gpu.WarmUp.Continue();
        }

        DrawReport.BeginFrame();
        isScreenFresh = true;
        Sorted.Clear();
        foreach (var camera in Live)
        {
            // Few cameras, and nearly always in order already. Pictures are drawn first: the window may show them.
            var place = Sorted.Count;
            // Only a camera that is strictly before its neighbour moves forward, so equal depths
            // keep the order of Live: depths 0, 1, 0 give first, third, second.
            while (place > 0 && IsBefore(camera, Sorted[place - 1]))
            {
                place--;
            }

            Sorted.Insert(place, camera);
        }

        // Cameras with targets are sorted to the front, so from this index on all belong to the
        // window.
        var ofWindow = Sorted.FindIndex(static camera => camera.Target is null);
        var cameras = CollectionsMarshal.AsSpan(Sorted);
        if (ofWindow < 0)
        {
            DrawEach(cameras);
            return;
        }

        DrawEach(cameras[..ofWindow]);
        // Pictures in targets are already drawn at this point; only the window is left out.
        if (Host.Current is { IsPictureDue: false })
        {
            return;
        }

        cameras = cameras[ofWindow..];
        // One filter is enough to have all window cameras drawn whole, since filtered pictures go
        // through Submit and not through the comparison.
        if (HasFilter(cameras))
        {
            DrawEach(cameras);
        }
        else
        {
            DrawChanges(cameras);
        }
    }

    /// <summary>
    /// Between cameras of the same kind the lower depth goes first; otherwise the one with a target
    /// does, whatever its depth.
    /// </summary>
    private static bool IsBefore(Camera a, Camera b) =>
        a.Target is null == b.Target is null ? a.Depth < b.Depth : a.Target is not null;

    private static bool HasFilter(ReadOnlySpan<Camera> cameras)
    {
        foreach (var camera in cameras)
        {
            if (camera.Filter is not null)
            {
                return true;
            }
        }

        return false;
    }

    private static void DrawEach(ReadOnlySpan<Camera> cameras)
    {
        foreach (var camera in cameras)
        {
            // Caught for each camera, so that one that fails doesn't keep the rest from drawing.
            try { Draw(camera, camera.Target); }
            catch (Exception e) { Log.Exception(e, camera); }
        }
    }

    /// <summary>Draws the window's picture anew where it differs from the one before.</summary>
    private static void DrawChanges(ReadOnlySpan<Camera> cameras)
    {
        var size = ScreenSize;
        // Without a window to draw to, the painters are still filled, but nothing is compared or
        // drawn.
        var gpu = IsWindowDrawn ? Gpu.Current : null;
        var changes = gpu?.Window.Changes;
        changes?.Begin(size);
        for (var i = 0; i < cameras.Length; i++)
        {
            if (i == Views.Count)
            {
                Views.Add(new View());
            }

            var view = Views[i];
            view.Pass = PassOf(cameras[i], null, size);
            // Must follow PassOf, so that only the lowest camera clears on account of a fresh
            // window.
            isScreenFresh = false;
            // To clear many small areas, the driver would take as long as for many sprites.
            Color? background = view.Pass.Clears ? view.Pass.Background : null;
            // The background goes in as a quad instead, which also makes it a piece of the
            // comparison: a new colour is found like any other change.
            view.Pass.Clears = false;
            try { Fill(view.Painter, cameras[i], size, background); }
            catch (Exception e) { Log.Exception(e, cameras[i]); }

            changes?.Add(view.Painter);
        }

        for (var i = cameras.Length; i < Views.Count; i++)
        {
            // What a camera saw before it went would keep its textures in memory.
            Views[i].Painter.Begin(Matrix3x2.Identity);
        }

        if (changes is null)
        {
            return;
        }

        changes.Find();
        foreach (var area in changes.Places)
        {
            // Share of the window: 569 x 320 of 1138 x 640 adds 0.25. The cast keeps the division
            // from being one of whole numbers.
            DrawReport.AddRedrawn((float)area.Width * area.Height / (size.Width * size.Height));
        }

        if (changes.Areas.IsEmpty)
        {
            return;
        }

        gpu!.Window.IsNew = true;
        // Only the lowest camera has a kept picture, so the others are drawn over it in full
        // within the areas. Views[0] exists, because DrawAll comes here with at least one window
        // camera.
        DrawLowest(gpu, Views[0], changes);
        for (var i = 1; i < cameras.Length; i++)
        {
            gpu.Draw(Views[i].Pass, Views[i].Painter, changes.Areas);
        }
    }

    /// <summary>What stands still comes from a picture of its own, which is brought up to date first.</summary>
    private static void DrawLowest(Gpu gpu, View view, PictureChanges changes)
    {
        if (!changes.HasStill)
        {
            gpu.Draw(view.Pass, view.Painter, changes.Areas);
            return;
        }

        var still = gpu.Window.StillPicture(ScreenSize);
        var stale = changes.StillAreas;
        if (!stale.IsEmpty)
        {
            // A copy of the pass with another target; view.Pass itself still points at the window
            // for the last step.
            gpu.Draw(view.Pass with { Target = still }, view.Painter, stale);
        }

        Painter.Begin(Matrix3x2.CreateScale(still.Width / 2f, still.Height / 2f));
        Painter.AddSamePlaces(SamePlace, still.Texture, changes.Places);
        Painter.End();
        // Copies the kept picture into the changed places only. It has to come before the pieces
        // of LowestAreas, which lie on top of it.
        gpu.Draw(view.Pass with { View = Matrix3x2.Identity, Replaces = true }, Painter, [new DrawnArea(new Rectangle(0, 0, still.Width, still.Height))]);
        gpu.Draw(view.Pass, view.Painter, changes.LowestAreas);
    }

    /// <summary>
    /// A missing host counts as watched, so only a host that says otherwise stops the drawing.
    /// </summary>
    private static bool IsWindowDrawn => Gpu.Current is not null && Host.Current is not { IsWatched: false };

    /// <summary>
    /// The size comes from the camera and not from the target given here, so the two must belong
    /// together. Camera.Render(RenderTarget) swaps the camera's own target for this reason.
    /// </summary>
    public static void Draw(Camera camera, RenderTarget? target)
    {
        var size = camera.PixelSize;
        if (camera.Filter is null)
        {
            Draw(camera, target, size);
            return;
        }

        // Shared by all cameras with filters and made anew whenever the size differs from the one
        // used before.
        if (unfiltered is null || unfiltered.Width != size.Width || unfiltered.Height != size.Height)
        {
            unfiltered?.Destroy();
            unfiltered = new RenderTarget(size.Width, size.Height, "Unfiltered");
        }

        Draw(camera, unfiltered, size);
        // The filter runs after the camera's picture is finished; if it gives no material, the
        // picture is copied unchanged.
        var material = camera.Filter(unfiltered.Texture);
        Painter.Begin(Matrix3x2.Identity);
        Painter.Use(material ?? ScreenCopy, unfiltered.Texture).AddQuad(Matrix3x2.Identity, new Box(-1, -1, 1, 1), new Vector4(0, 0, 1, 1), uint.MaxValue);
        Painter.End();
        Submit(new Pass { Target = target, Width = size.Width, Height = size.Height, View = Matrix3x2.Identity, Clears = true, Background = Color.Black });
    }

    private static Material SamePlace => field ??= new Material(Shader.Find("Filters/SamePlace")!);

    private static Material ScreenCopy => field ??= new Material(Shader.Find("Filters/Copy")!);

    private static void Draw(Camera camera, RenderTarget? target, Size size)
    {
        Fill(Painter, camera, size);
        Submit(PassOf(camera, target, size));
    }

    private static Pass PassOf(Camera camera, RenderTarget? target, Size size) => new()
    {
        Target = target,
        Width = size.Width,
        Height = size.Height,
        View = camera.View,
        Clears = camera.Clear is CameraClear.Background || target is null && isScreenFresh,
        Background = camera.Background,
    };

    /// <summary>Lets everything that the camera sees draw itself, over a background if there is one.</summary>
    private static void Fill(Painter painter, Camera camera, Size size, Color? background = null)
    {
        var half = new Vector2(size.Width / 2f, size.Height / 2f);
        // The view ends in -1..1, and this stretches it to pixels from the lower left: at a width
        // of 1138, -1 becomes 0 and 0 becomes 569.
        painter.Begin(camera.View * new Matrix3x2(half.X, 0, 0, half.Y, half.X, half.Y));
        if (background is { } color)
        {
            painter.Use(null, Texture.White).AddQuad(Matrix3x2.Identity, camera.WorldBounds, default, (color with { A = 1 }).Packed);
        }

        var count = Gather(camera.Look());
        for (var i = 0; i < count; i++)
        {
            var item = entries[i].Item;
            try { item.Draw(painter); }
            catch (Exception e)
            {
                // Taken out, so that a broken item is logged once and not in every frame. The loop
                // runs over entries, which this doesn't change.
                Drawables.Remove(item);
                Log.Exception(e, item as EngineObject);
            }
        }

        painter.End();
        // Otherwise the array would keep items alive after they are gone.
        Array.Clear(entries, 0, count);
        DrawReport.Add(count, painter.BatchCount - (background is null ? 0 : 1));
    }

    /// <inheritdoc cref="Camera.LookAhead"/>
    public static void Prepare(Camera camera)
    {
        // Asking each item whether it is seen is all that happens here. The sight is built by
        // hand, because Camera.Look would also note the camera's movement.
        var count = Gather(new Sight(camera.LayerMask, camera.WorldBounds, moves: false)); // may need a larger array
        Array.Clear(entries, 0, count);
    }

    /// <summary>Draws the whole picture.</summary>
    private static void Submit(in Pass pass)
    {
        if (pass.Target is null)
        {
            isScreenFresh = false;
            if (!IsWindowDrawn)
            {
                return;
            }

            // This picture bypassed the comparison, so the next one compared must be drawn whole.
            Gpu.Current!.Window.Changes.Forget();
            Gpu.Current.Window.IsNew = true;
            DrawReport.AddRedrawn(1);
        }

        Gpu.Current?.Draw(pass, Painter, [new DrawnArea(new Rectangle(0, 0, pass.Width, pass.Height))]);
        pass.Target?.Texture.MarkDrawnInto();
    }

    /// <summary>Everything the camera sees, in the drawing order.</summary>
    private static int Gather(in Sight sight)
    {
        var all = Drawables.All;
        if (entries.Length < all.Length)
        {
            // Nothing is copied over, since each gathering starts from the first entry.
            entries = new Entry[all.Length * 2];
        }

        var count = 0;
        foreach (var item in all)
        {
            // The count rises only for seen items, so the next item overwrites the order left by
            // an unseen one.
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
