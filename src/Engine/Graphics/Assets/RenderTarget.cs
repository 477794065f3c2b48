using System.Drawing;

namespace Marrowby.Engine;

/// <summary>A picture that cameras draw into. Its texture stands upright like any other.</summary>
public sealed unsafe class RenderTarget : EngineObject
{
    private GpuTexture? picture;
    private uint frameBuffer;

    public RenderTarget(int width, int height, string name = "")
    {
        if (width < 1 || height < 1)
        {
            throw new ArgumentOutOfRangeException(nameof(width), $"A render target can't be {width} x {height}.");
        }

        (Width, Height, Name) = (width, height, name);
        Texture = new Texture(name, width, height);
    }

    public int Width { get; }
    public int Height { get; }

    /// <summary>What was drawn, to be shown by sprites, widgets or materials.</summary>
    public Texture Texture { get; }

    /// <summary>
    /// Copies the picture, or the upper left part that fits, into a readable texture, which takes its format's alpha: a
    /// texture without alpha gets a solid picture. Without graphics it becomes clear.
    /// </summary>
    public void ReadTo(Texture texture)
    {
        DemandAlive();
        var pixels = texture.DemandReadable();
        var area = new Rectangle(0, 0, Math.Min(Width, pixels.Width), Math.Min(Height, pixels.Height));
        if (Gpu.Current is { } gpu)
        {
            Gl.BindFramebuffer(Gl.Framebuffer, FrameBuffer(gpu));
            FrameReader.Read(pixels, area);
        }
        else
        {
            pixels.All.Clear();
        }

        if (texture.Format is TextureFormat.Rgb24)
        {
            FrameReader.MakeSolid(pixels);
        }

        texture.MarkChanged(area);
    }

    internal uint FrameBuffer(Gpu gpu)
    {
        if (picture?.Owner == gpu)
        {
            return this.frameBuffer;
        }

        picture = new GpuTexture(gpu, Width, Height);
        Texture.Show(picture);
        uint frameBuffer;
        Gl.GenFramebuffers(1, &frameBuffer);
        Gl.BindFramebuffer(Gl.Framebuffer, frameBuffer);
        Gl.FramebufferTexture2D(Gl.Framebuffer, Gl.ColorAttachment0, Gl.Texture2D, picture.Id, 0);
        if (Gl.CheckFramebufferStatus(Gl.Framebuffer) != Gl.FramebufferComplete)
        {
            throw new InvalidOperationException($"The graphics driver can't draw into a picture of {Width} x {Height} pixels.");
        }

        return this.frameBuffer = frameBuffer;
    }

    public void Destroy()
    {
        if (IsDestroyed)
        {
            return;
        }

        MarkDestroyed();
        Texture.Destroy();
        if (picture is null || picture.Owner != Gpu.Current)
        {
            return;
        }

        fixed (uint* id = &frameBuffer)
        {
            Gl.DeleteFramebuffers(1, id);
        }
    }
}
