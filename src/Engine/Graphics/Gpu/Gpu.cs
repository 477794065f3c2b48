using System.Collections.Concurrent;
using System.Drawing;
using System.Numerics;
using System.Runtime.InteropServices;

namespace Marrowby.Engine;

/// <summary>What one drawing into one picture needs to know.</summary>
internal struct Pass
{
    /// <summary>None: the window.</summary>
    public RenderTarget? Target;
    public int Width, Height;

    /// <summary>From the world to -1..1, y upwards.</summary>
    public Matrix3x2 View;
    public bool Clears;

    /// <summary>What is drawn takes the place of what was there, instead of lying over it.</summary>
    public bool Replaces;
    public Color Background;
}

/// <summary>Corners from one place to another that share everything the driver has to switch.</summary>
internal struct Batch
{
    public Material Material;
    public Texture Texture;
    public ClipRegion Clip;
    public int FirstIndex, IndexCount;

    /// <summary>Something in it is drawn so small that the texture's smaller versions are needed.</summary>
    public bool IsShrunk;
}

/// <summary>
/// Draws batches through OpenGL. One stands for each graphics context; used on the main thread only, but for
/// <see cref="FreeLater"/>.
/// </summary>
internal sealed unsafe class Gpu : IDisposable
{
    /// <summary>Seconds after the last new shader at which the driver may put its compiler away.</summary>
    private const double CompilerPatience = 15;

    /// <summary>
    /// A driver that draws on the processor notes 64 KB for each call with another texture or area, until it paints them all. After
    /// so many calls it is told to begin; a whole frame would take 30 MB.
    /// </summary>
    private const int MostWaiting = 64;

    private readonly ConcurrentQueue<uint> freed = new();
    private readonly Dictionary<(Shader, bool), ShaderProgram> programs = [];
    private readonly uint array, vertices, indices, plainSampler;
    private readonly GpuTexture?[] bound = new GpuTexture?[8];
    private readonly CallPlan plan = new();
    private ShaderProgram? program;
    private bool marks, isPlain;
    private int waiting;
    private nint painting;
    private double compilerNeededUntil;

    public Gpu()
    {
        var renderer = Gl.Text(Gl.Renderer);
        IsSoftware = renderer.Contains("llvmpipe") || renderer.Contains("softpipe") || renderer.Contains("SwiftShader") || renderer.Contains("Basic Render");
        MemorySize = FindMemorySize();
        uint id;
        Gl.GenVertexArrays(1, &id);
        array = id;
        Gl.BindVertexArray(array);
        vertices = NewBuffer(Gl.ArrayBuffer);
        Attribute(0, 2, Gl.Float, false, Vertex.Size, 0);
        Attribute(1, 2, Gl.Float, false, Vertex.Size, 8);
        Attribute(2, 4, Gl.UnsignedByte, true, Vertex.Size, 16);
        indices = NewBuffer(Gl.ElementArrayBuffer);
        Window = new WindowPicture(this);
        WarmUp = new WarmUp(this);
        Gl.GenSamplers(1, &id);
        plainSampler = id;
        foreach (var (name, value) in (ReadOnlySpan<(int, int)>)[(Gl.WrapS, Gl.ClampToEdge), (Gl.WrapT, Gl.ClampToEdge), (Gl.MinFilter, Gl.Linear), (Gl.MagFilter, Gl.Linear)])
        {
            Gl.SamplerParameteri(plainSampler, name, value);
        }
        // A driver that can't even do this should say so before a window stands empty.
        Program(Shader.Default, false);
        Current = this;
        PrefersBlueFirst = IsSoftware;
        PrefersBlueFirst = IsSoftware && DrawsRightColors();

        static uint NewBuffer(int kind)
        {
            uint buffer;
            Gl.GenBuffers(1, &buffer);
            Gl.BindBuffer(kind, buffer);
            return buffer;
        }

        static void Attribute(uint place, int count, int type, bool normalised, int stride, int offset)
        {
            Gl.VertexAttribPointer(place, count, type, (byte)(normalised ? 1 : 0), stride, offset);
            Gl.EnableVertexAttribArray(place);
        }
    }

    /// <summary>The one of the present host; null when it doesn't draw.</summary>
    public static Gpu? Current { get; private set; }

    public WindowPicture Window { get; }
    public WarmUp WarmUp { get; }

    /// <summary>The processor draws, for want of a graphics card.</summary>
    public bool IsSoftware { get; }

    /// <summary>Megabytes on the graphics card at the start; 0 where its driver doesn't tell.</summary>
    public int MemorySize { get; }

    /// <summary>
    /// Pictures keep their colours in the order of windows, for which a driver that draws by the processor has a way more than twice
    /// as quick.
    /// </summary>
    public bool PrefersBlueFirst { get; }

    /// <summary>Each maker has a question of his own, in kilobytes; the other's leaves the answer as it is.</summary>
    private static int FindMemorySize()
    {
        var answer = stackalloc int[4];
        foreach (var question in (ReadOnlySpan<int>)[Gl.DedicatedMemory, Gl.FreeTextureMemory])
        {
            answer[0] = 0;
            Gl.GetIntegerv(question, answer);
            if (answer[0] > 0)
            {
                return answer[0] >> 10;
            }
        }

        return 0;
    }

    /// <summary>Tries the plainest sprite. The quick ways of some drivers are wrong for shaders that are nearly as plain.</summary>
    private bool DrawsRightColors()
    {
        var target = new RenderTarget(4, 4, "Test");
        var texture = new Texture(1, 1);
        texture.SetPixels(new Rectangle(0, 0, 1, 1), [200, 100, 50, 255]);
        var painter = new Painter();
        painter.Begin(Matrix3x2.Identity);
        painter.Use(Material.Default, texture).AddQuad(Matrix3x2.Identity, new Box(-1, -1, 1, 1), new Vector4(0, 0, 1, 1), new Color(0.2f, 0.6f, 1).Packed);
        painter.End();
        Draw(new Pass { Target = target, Width = 4, Height = 4, View = Matrix3x2.Identity }, painter, [new DrawnArea(new Rectangle(0, 0, 4, 4))]);
        using var seen = new Pixels(4, 4);
        FrameReader.Read(seen, new Rectangle(0, 0, 4, 4));
        texture.Destroy();
        target.Destroy();
        return seen.Row(1)[4..8] is [>= 38 and <= 42, >= 58 and <= 62, >= 48 and <= 52, 255];
    }

    /// <summary>Frees what was let go of since the last frame.</summary>
    public void BeginFrame()
    {
        waiting = 0;
        while (freed.TryDequeue(out var id))
        {
            for (var i = 0; i < bound.Length; i++)
            {
                if (bound[i]?.Id == id)
                {
                    bound[i] = null;
                }
            }

            Gl.DeleteTextures(1, &id);
        }

        PicturePages.Tidy(this);
        if (FrameClock.Time > compilerNeededUntil && Gl.ReleaseShaderCompiler is not null)
        {
            compilerNeededUntil = double.MaxValue;
            Gl.ReleaseShaderCompiler();
        }
    }

    /// <summary>Any thread.</summary>
    public void FreeLater(uint texture) => freed.Enqueue(texture);

    public void BindTexture(int unit, GpuTexture texture)
    {
        Gl.ActiveTexture(Gl.Texture0 + unit);
        if (bound[unit] == texture)
        {
            return;
        }

        bound[unit] = texture;
        Gl.BindTexture(Gl.Texture2D, texture.Id);
    }

    /// <summary>For reading.</summary>
    public void BindWindow(Size size) => Gl.BindFramebuffer(Gl.Framebuffer, Window.Picture(size).FrameBuffer(this));

    /// <summary>Draws what lies within the areas, which are pixels from the lower left corner and don't overlap.</summary>
    public void Draw(in Pass pass, Painter painter, ReadOnlySpan<DrawnArea> areas)
    {
        Begin(pass, (pass.Target ?? Window.Picture(new Size(pass.Width, pass.Height))).FrameBuffer(this));
        Fill(pass, painter, areas);
    }

    /// <summary>Where the places of the pieces are known, the lowest of them is the background, and nothing is cleared.</summary>
    private void Fill(in Pass pass, Painter painter, ReadOnlySpan<DrawnArea> areas)
    {
        if (painter.HasPlaces)
        {
            plan.Make(painter, areas, new Size(pass.Width, pass.Height));
        }

        fixed (Vertex* data = painter.Vertices)
        {
            Fill(Gl.ArrayBuffer, vertices, data, painter.Vertices.Length * Vertex.Size);
        }

        fixed (uint* data = painter.HasPlaces ? plan.Indices : painter.Indices)
        {
            Fill(Gl.ElementArrayBuffer, indices, data, (painter.HasPlaces ? plan.Indices : painter.Indices).Length * sizeof(uint));
        }

        ShaderProgram.NewPass();
        if (!painter.HasPlaces)
        {
            Clear(pass);
            foreach (ref readonly var batch in painter.Batches)
            {
                Draw(pass, batch, batch.FirstIndex, batch.IndexCount, batch.IsShrunk);
            }

            return;
        }

        Gl.Enable(Gl.ScissorTest);
        foreach (ref readonly var call in CollectionsMarshal.AsSpan(plan.Calls))
        {
            Limit(call.Area == CallPlan.Everywhere ? new Rectangle(0, 0, pass.Width, pass.Height) : areas[call.Area].Place, pass.Height);
            Draw(pass, painter.Batches[call.Batch], call.FirstIndex, call.IndexCount, call.IsShrunk);
        }

        Gl.Disable(Gl.ScissorTest);
    }

    private void Begin(in Pass pass, uint frameBuffer)
    {
        Gl.BindFramebuffer(Gl.Framebuffer, frameBuffer);
        Gl.Viewport(0, 0, pass.Width, pass.Height);
        Gl.BindVertexArray(array);
        // Others may have drawn in between, straight through the driver.
        program = null;
        Array.Clear(bound);
        Gl.Disable(Gl.CullFace);
        Gl.Disable(Gl.DepthTest);
        Gl.Disable(Gl.ScissorTest);
        if (pass.Replaces)
        {
            Gl.Disable(Gl.Blend);
        }
        else
        {
            Gl.Enable(Gl.Blend);
        }

        (marks, isPlain) = (true, true);
        SetMarking(false);
        SetPlain(false);
    }

    private static void Limit(Rectangle area, int height) => Gl.Scissor(area.X, height - area.Bottom, area.Width, area.Height);

    private static void Clear(in Pass pass)
    {
        if (!pass.Clears)
        {
            return;
        }

        var color = pass.Background;
        Gl.ClearColor(color.R * color.A, color.G * color.A, color.B * color.A, color.A);
        Gl.Clear(Gl.ColorBufferBit);
    }

    private static void Fill(int kind, uint buffer, void* data, int length)
    {
        Gl.BindBuffer(kind, buffer);
        Gl.BufferData(kind, length, data, Gl.StreamDraw);
    }

    private void Draw(in Pass pass, in Batch batch, int firstIndex, int indexCount, bool isShrunk)
    {
        if (batch.Texture.OnGpu(this) is not { } texture)
        {
            return;
        }

        var shader = batch.Material.Shader;
        var program = Program(shader, !batch.Clip.IsNone);
        if (this.program != program)
        {
            this.program = program;
            Gl.UseProgram(program.Id);
        }

        program.Apply(this, pass, batch);
        BindTexture(0, texture);
        SetPlain(IsSoftware && !isShrunk);
        SetMarking(shader.Marks);
        Gl.DrawElements(Gl.Triangles, indexCount, Gl.UnsignedInt, (nint)firstIndex * sizeof(uint));
        if (IsSoftware && ++waiting == MostWaiting)
        {
            Paint();
        }
    }

    /// <summary>Has the driver paint what it has noted, while we go on. What it was told before must be finished first.</summary>
    private void Paint()
    {
        waiting = 0;
        var begun = Gl.FenceSync(Gl.WorkDone, 0);
        Gl.Flush();
        if (painting != 0)
        {
            Gl.ClientWaitSync(painting, 0, ulong.MaxValue);
            Gl.DeleteSync(painting);
        }

        painting = begun;
    }

    public ShaderProgram Program(Shader shader, bool clips)
    {
        shader = shader.Painted;
        if (programs.TryGetValue((shader, clips), out var program))
        {
            return program;
        }

        program = ShaderProgram.Build(shader, clips);
        this.program = null;
        compilerNeededUntil = FrameClock.Time + CompilerPatience;
        programs.Add((shader, clips), program);
        return program;
    }

    /// <summary>
    /// A finished picture is solid everywhere, so its alpha is free to carry marks: marking shapes lower it where they
    /// are solid, and whatever is drawn over them brings it back.
    /// </summary>
    private void SetMarking(bool marks)
    {
        if (this.marks == marks)
        {
            return;
        }

        this.marks = marks;
        Gl.BlendFuncSeparate(Gl.One, Gl.OneMinusSrcAlpha, marks ? 0 : Gl.One, Gl.OneMinusSrcAlpha);
    }

    /// <summary>Where the largest version of a texture is the right one, not to look for it saves a processor that draws by itself a third of the time.</summary>
    private void SetPlain(bool isPlain)
    {
        if (this.isPlain == isPlain)
        {
            return;
        }

        this.isPlain = isPlain;
        Gl.BindSampler(0, isPlain ? plainSampler : 0);
    }

    public void Dispose()
    {
        if (Current == this)
        {
            Current = null;
        }

        foreach (var program in programs.Values)
        {
            Gl.DeleteProgram(program.Id);
        }

        BeginFrame();
        fixed (uint* id = &plainSampler)
        {
            Gl.DeleteSamplers(1, id);
        }

        fixed (uint* id = &array)
        {
            Gl.DeleteVertexArrays(1, id);
        }

        foreach (var buffer in (ReadOnlySpan<uint>)[vertices, indices])
        {
            Gl.DeleteBuffers(1, &buffer);
        }
    }
}
