/*
 * Compares the engine's frame with the same rectangles sent straight to rlgl. Build makes the
 * scene for all three benchmarks; Frame and Update move the figures and step the host, and only
 * Frame draws. For Raw, Record works out the same scene again into a Recorder, whose Fill turns it
 * into textures and corners that Raw submits. The scene's sizes and places are therefore shared by
 * Build and Record and must change in both together.
 */
using System.Drawing;
using System.Numerics;
using System.Runtime.InteropServices;
using BenchmarkDotNet.Attributes;
using Marrowby.Engine;
using Raylib_cs;
using SDL;
using Camera = Marrowby.Engine.Camera;
using Color = Marrowby.Engine.Color;
using Font = Marrowby.Engine.Font;
using Material = Marrowby.Engine.Material;
using Rectangle = System.Drawing.Rectangle;
using Rlgl = Raylib_cs.Rlgl;

namespace Marrowby.Bench;

/// <summary>
/// A town: 800 sprites on the field, 60 figures of 25 parts that walk, 300 widgets. To stay within 1.3 times the same
/// rectangles drawn straight through the graphics library, to take under 3 ms without drawing, and to allocate nothing.
/// </summary>
[MemoryDiagnoser]
public unsafe class TownFrameBench
{
    private const int Width = 1280, Height = 720;

    private static HeadlessHost host = null!;
    /// <summary>
    /// Build appends to this list and Fill to the next one; neither is ever emptied, so a setup is
    /// meant to run once in a process.
    /// </summary>
    private static readonly List<SceneObject> figures = [];
    private static readonly List<(uint Texture, Vertex[] Corners)> raw = [];
    private static int frame;

    [GlobalSetup(Target = nameof(Frame))]
    public void SetupFrame()
    {
        Build(draws: true);
        LoadLibrary();
    }

    /// <summary>
    /// Nothing is drawn here and rlgl's functions are not loaded, which is why Update must not call
    /// Finish.
    /// </summary>
    [GlobalSetup(Target = nameof(Update))]
    public void SetupUpdate() => Build(draws: false);

    [GlobalSetup(Target = nameof(Raw))]
    public void SetupRaw()
    {
        Build(draws: true);
        LoadLibrary();
        // GlInit already calls the graphics library, so the functions must be loaded before it.
        Rlgl.GlInit(Width, Height);
        var recorder = new Recorder();
        Record(recorder);
        recorder.Fill(raw);
    }

    /// <summary>
    /// No window of Raylib's own is opened, so rlgl has to be given its functions: it gets the
    /// address of SDL's lookup and asks that for each one by name.
    /// </summary>
    private static void LoadLibrary() => Rlgl.LoadExtensions((void*)NativeLibrary.GetExport(NativeLibrary.Load("SDL3", typeof(SDL3).Assembly, null), "SDL_GL_GetProcAddress"));

    [GlobalCleanup]
    public void Cleanup() => host.Dispose();

    /// <summary>Draws the bare rectangles of the town's frame, to show how much of the time the graphics library takes.</summary>
    [Benchmark(Baseline = true)]
    public void Raw()
    {
        Rlgl.Viewport(0, 0, Width, Height);
        Rlgl.ClearScreenBuffers();
        Rlgl.MatrixMode(MatrixMode.Projection);
        Rlgl.LoadIdentity();
        // One unit is one pixel with the origin at the lower left, the same view that Build's
        // camera gives.
        Rlgl.Ortho(0, Width, 0, Height, -1, 1);
        Rlgl.MatrixMode(MatrixMode.ModelView);
        Rlgl.LoadIdentity();
        Rlgl.DisableBackfaceCulling();
        Rlgl.SetBlendMode(BlendMode.AlphaPremultiply);
        foreach (var (texture, corners) in raw)
        {
            Rlgl.SetTexture(texture);
            Rlgl.Begin(DrawMode.Quads);
            for (var i = 0; i < corners.Length; i++)
            {
                // Asks for room at the first corner of each rectangle only. When the batch is full
                // it is drawn at this point; in the middle of a rectangle that would tear its four
                // corners apart.
                if (i % 4 == 0)
                {
                    Rlgl.CheckRenderBatchLimit(4);
                }

                ref readonly var corner = ref corners[i];
                // Red is in the lowest byte: 0x80FF4020 gives red 0x20, green 0x40, blue 0xFF and
                // alpha 0x80.
                Rlgl.Color4ub((byte)corner.Color, (byte)(corner.Color >> 8), (byte)(corner.Color >> 16), (byte)(corner.Color >> 24));
                Rlgl.TexCoord2f(corner.Texture.X, corner.Texture.Y);
                Rlgl.Vertex2f(corner.Position.X, corner.Position.Y);
            }

            Rlgl.End();
        }

        // Sends what is still waiting in the batch; without it Finish would wait for an incomplete
        // frame.
        Rlgl.DrawRenderBatchActive();
        Finish();
    }

    [Benchmark]
    public void Frame()
    {
        Walk();
        host.Step();
        Finish();
    }

    /// <summary>Everything but the driver's part: movement, layout, sorting, shapes.</summary>
    [Benchmark]
    public void Update()
    {
        Walk();
        host.Step();
    }

    /// <summary>Reading a pixel waits until all is drawn.</summary>
    private static void Finish() => Raylib.MemFree(Rlgl.ReadScreenPixels(1, 1));

    private static void Walk()
    {
        // Every figure moves one unit to the right each frame and jumps back after forty, so all
        // of them change their place in each frame but never leave the picture.
        frame++;
        for (var i = 0; i < figures.Count; i++)
        {
            figures[i].LocalPosition = Place(i) + new Vector3(frame % 40, 0, 0);
        }
    }

    /// <summary>
    /// Twelve figures to a row: figure 13 stands at (140, 190).
    /// </summary>
    private static Vector3 Place(int figure) => new(40 + figure % 12 * 100, 60 + figure / 12 * 130, 0);

    private static readonly Sprite[] field = new Sprite[6], looks = new Sprite[60];
    private static Sprite picture = null!;

    private static void Build(bool draws)
    {
        Log.Output = null;
        host = new HeadlessHost(new HostOptions { Size = new Size(Width, Height), Draws = draws, FrameRate = 30 });
        var camera = new SceneObject("camera") { Position = new Vector3(Width / 2f, Height / 2f, 0) }.AddComponent<Camera>();
        (camera.OrthographicSize, camera.LayerMask) = (Height / 2f, 1);
        // The fixed seed gives each benchmark the same pictures.
        var dice = new Random(5);
        for (var i = 0; i < field.Length; i++)
        {
            field[i] = new Sprite(Noise(dice, 1024), new RectangleF(0, 0, 64, 64));
        }

        for (var i = 0; i < looks.Length; i++)
        {
            looks[i] = new Sprite(Noise(dice, 256), new RectangleF(0, 0, 24, 24));
        }

        picture = new Sprite(Noise(dice, 1024), new RectangleF(0, 0, 80, 30));

        // Every twentieth thing takes its sprite from the six in turn, the others use the first:
        // thing 40 gets field[2], thing 41 field[0]. These exceptions break up the runs of one
        // texture. Forty things share a sorting order, 0 to 19 in all.
        for (var i = 0; i < 800; i++)
        {
            var renderer = new SceneObject("thing") { Position = FieldPlace(i) }.AddComponent<SpriteRenderer>();
            (renderer.Sprite, renderer.SortingOrder) = (field[i % 20 == 0 ? i / 20 % 6 : 0], i / 40);
        }

        // Orders from 100 up put the figures above the field. Each figure has an order and a
        // texture of its own, so its 25 parts stay together.
        for (var i = 0; i < 60; i++)
        {
            var figure = new SceneObject("figure") { Position = Place(i) };
            for (var part = 0; part < 25; part++)
            {
                var renderer = new SceneObject("part", figure) { LocalPosition = PartPlace(part) }.AddComponent<SpriteRenderer>();
                (renderer.Sprite, renderer.SortingOrder) = (looks[i], 100 + i);
            }

            figures.Add(figure);
        }

        BuildWidgets();
        // A few frames in advance take the cost of first use out of the measurement and leave
        // settled numbers for the report.
        for (var i = 0; i < 5; i++)
        {
            host.Step();
        }

        // BenchmarkDotNet takes lines that begin with two slashes for remarks, not for results.
        Console.WriteLine($"// {DrawReport.Items} things in {DrawReport.Batches} batches");
    }

    /// <summary>
    /// Thing 45 lies at (385, 36): 45 * 37 = 1665, less 1280, in the second row.
    /// </summary>
    private static Vector3 FieldPlace(int i) => new(i * 37 % Width, i / 40 * 36, 0);
    /// <summary>
    /// Parts overlap, so each has its own depth; part 7 is at (16, 14, -7).
    /// </summary>
    private static Vector3 PartPlace(int i) => new(i % 5 * 8, i / 5 * 14, -i);
    /// <summary>
    /// Counted from the middle of the screen with y upwards: widget 12 is at (-350, 250).
    /// </summary>
    private static Vector2 WidgetPlace(int i) => new(-560 + i % 10 * 105, 290 - i / 10 * 40);
    private static string Words(int i) => "Marrow " + i;

    private static void BuildWidgets()
    {
        // The second camera shows only the UI layer and clears nothing, so the town stays visible
        // beneath the widgets.
        var eye = new SceneObject("ui camera").AddComponent<Camera>();
        (eye.OrthographicSize, eye.Clear, eye.LayerMask, eye.Depth) = (1, CameraClear.Nothing, 1 << Layers.UI, 1);
        var root = new SceneObject("root") { Layer = Layers.UI };
        root.AddComponent<WidgetRoot>();
        var panel = new SceneObject("panel", root) { Layer = Layers.UI };
        panel.ResetPlacement();
        panel.AddComponent<Panel>();
        for (var i = 0; i < 150; i++)
        {
            // Picture and label share a place, which makes 300 widgets out of 150 turns.
            var back = Put<Picture>(panel, i);
            (back.Sprite, back.Width, back.Height) = (picture, 80, 30);
            Put<Label>(panel, i).Text = Words(i);
        }
    }

    private static T Put<T>(SceneObject panel, int index) where T : Widget, new()
    {
        var node = new SceneObject("widget", panel) { Layer = Layers.UI };
        node.ResetPlacement();
        node.LocalPosition = new Vector3(WidgetPlace(index), 0);
        return node.AddComponent<T>();
    }

    /// <summary>What the scene shows, as plain rectangles.</summary>
    private static void Record(Recorder to)
    {
        // Follows Build's order, field, figures, pictures, texts, because later rectangles cover
        // earlier ones. The steps of Walk are left out, so the figures stand still here.
        for (var i = 0; i < 800; i++)
        {
            Add(field[i % 20 == 0 ? i / 20 % 6 : 0], FieldPlace(i));
        }

        for (var i = 0; i < 60; i++)
        {
            for (var part = 0; part < 25; part++)
            {
                Add(looks[i], Place(i) + PartPlace(part));
            }
        }

        // Widgets are measured in a height of 640, so the scale is 1.125: widget 12 comes to
        // (246.25, 641.25) in pixels.
        var scale = Height / 640f;
        var middle = new Vector2(Width / 2f, Height / 2f);
        for (var i = 0; i < 150; i++)
        {
            to.Use(null, picture.Texture).Add(picture, Matrix3x2.CreateScale(scale) * Matrix3x2.CreateTranslation(middle + WidgetPlace(i) * scale), new Box(-40, -15, 40, 15), SpriteFit.Stretched, uint.MaxValue);
        }

        var layout = new TextLayout();
        for (var i = 0; i < 150; i++)
        {
            layout.Set(Words(i), new TextFormat(Font.Usual, 17));
            // From the label's middle half the width to the left and half the height up: a text of
            // 100 by 20 begins at (-50, 10) from it.
            var corner = WidgetPlace(i) + new Vector2(-layout.Size.X, layout.Size.Y) / 2;
            layout.Draw(to, Matrix3x2.CreateTranslation(corner) * Matrix3x2.CreateScale(scale) * Matrix3x2.CreateTranslation(middle), scale, new TextLook(Color.White));
        }

        void Add(Sprite sprite, Vector3 at) => to.Use(null, sprite.Texture).Add(sprite, Matrix3x2.CreateTranslation(at.X, at.Y), uint.MaxValue);
    }

    private static Texture Noise(Random dice, int side)
    {
        var texture = new Texture(side, side);
        var pixels = new byte[side * side * 4];
        dice.NextBytes(pixels);
        // Random alpha would make the noise translucent; every fourth byte is set so that all
        // pixels are opaque.
        for (var i = 3; i < pixels.Length; i += 4)
        {
            pixels[i] = 255;
        }

        texture.SetPixels(new Rectangle(0, 0, side, side), pixels);
        return texture;
    }

    /// <summary>
    /// Stands in for the engine's drawing target and keeps the shapes instead of drawing them.
    /// </summary>
    private sealed class Recorder : IShapes
    {
        private readonly List<(Texture Texture, Geometry Geometry)> runs = [];

        public Geometry Use(Material? material, Texture texture)
        {
            // Only a change from the last texture begins a new run: A, A, B, A gives three.
            // Joining both runs of A would change what covers what. The material is ignored.
            if (runs.Count == 0 || runs[^1].Texture != texture)
            {
                runs.Add((texture, new Geometry()));
            }

            return runs[^1].Geometry;
        }

        public void Fill(List<(uint, Vertex[])> quads)
        {
            var copies = new Dictionary<Texture, uint>();
            foreach (var (texture, geometry) in runs)
            {
                // A texture that occurs in several runs is uploaded once.
                if (!copies.TryGetValue(texture, out var id))
                {
                    copies.Add(texture, id = Copy(texture));
                }

                quads.Add((id, geometry.Vertices.ToArray()));
            }
        }

        private static uint Copy(Texture texture)
        {
            var pixels = texture.GetPixels(new Rectangle(0, 0, texture.Width, texture.Height));
            if (texture.Format is TextureFormat.Mask8)
            {
                // A mask has one byte per pixel. Repeating it fills all four channels, so 128
                // becomes white at half strength in the premultiplied form that Raw's blending
                // expects.
                pixels = pixels.SelectMany(p => Enumerable.Repeat(p, 4)).ToArray();
            }

            fixed (byte* data = pixels)
            {
                var id = Rlgl.LoadTexture(data, texture.Width, texture.Height, PixelFormat.UncompressedR8G8B8A8, 1);
                Rlgl.TextureParameters(id, 0x2800, 0x2601);
                Rlgl.TextureParameters(id, 0x2801, 0x2601);
                return id;
            }
        }
    }
}
