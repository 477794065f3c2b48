using System.Drawing;

namespace Marrowby.Engine;

/// <summary>
/// What the cameras draw for the window. It is a picture of the engine's own, because the driver may throw the window's away
/// each time it is shown.
/// </summary>
internal sealed unsafe class WindowPicture(Gpu gpu)
{
    private RenderTarget? still;
    private GpuTexture? picture;
    private uint frameBuffer;

    /// <summary>How the next picture differs from this one.</summary>
    public PictureChanges Changes { get; } = new();

    /// <summary>Whether anything was drawn since it was last shown.</summary>
    public bool IsNew { get; set; }

    /// <summary>The picture of all that stands still.</summary>
    public RenderTarget StillPicture(Size size)
    {
        if (still is not null && still.Width == size.Width && still.Height == size.Height)
        {
            return still;
        }
        still?.Destroy();
        return still = new RenderTarget(size.Width, size.Height, "Still");
    }

    /// <summary>Ready to be drawn into or read.</summary>
    public uint FrameBuffer(Size size)
    {
        if (picture is not null && picture.Width == size.Width && picture.Height == size.Height)
        {
            return this.frameBuffer;
        }
        picture?.Dispose();
        picture = new GpuTexture(gpu, size.Width, size.Height);
        uint frameBuffer = this.frameBuffer;
        if (frameBuffer == 0)
        {
            Gl.GenFramebuffers(1, &frameBuffer);
        }
        Gl.BindFramebuffer(Gl.Framebuffer, frameBuffer);
        Gl.FramebufferTexture2D(Gl.Framebuffer, Gl.ColorAttachment0, Gl.Texture2D, picture.Id, 0);
        return this.frameBuffer = frameBuffer;
    }

    /// <summary>Copies it into the window, which then has to be shown.</summary>
    public void CopyToWindow()
    {
        IsNew = false;
        if (picture is null)
        {
            return;
        }
        Gl.Disable(Gl.ScissorTest);
        Gl.BindFramebuffer(Gl.ReadFramebuffer, frameBuffer);
        Gl.BindFramebuffer(Gl.DrawFramebuffer, 0);
        Gl.BlitFramebuffer(0, 0, picture.Width, picture.Height, 0, picture.Height, picture.Width, 0, Gl.ColorBufferBit, Gl.Nearest);
    }
}
