using System.Drawing;

namespace Marrowby.Engine;

/// <summary>
/// What the cameras draw for the window. It is a picture of the engine's own, because the driver may throw the window's away
/// each time it is shown.
/// </summary>
internal sealed unsafe class WindowPicture(Gpu gpu)
{
    private RenderTarget? picture, still;

    /// <summary>How the next picture differs from this one.</summary>
    public PictureChanges Changes { get; } = new();

    /// <summary>Whether anything was drawn since it was last shown, or the window has lost it.</summary>
    public bool IsNew { get => field && picture is not null; set; }

    public RenderTarget Picture(Size size) => OfSize(ref picture, size, "Window");

    /// <summary>The picture of all that stands still.</summary>
    public RenderTarget StillPicture(Size size) => OfSize(ref still, size, "Still");

    private static RenderTarget OfSize(ref RenderTarget? target, Size size, string name)
    {
        if (target is null || target.Width != size.Width || target.Height != size.Height)
        {
            target?.Destroy();
            target = new RenderTarget(size.Width, size.Height, name);
        }

        return target;
    }

    /// <summary>Copies it into the window, which then has to be shown.</summary>
    public void CopyToWindow()
    {
        IsNew = false;
        Gl.Disable(Gl.ScissorTest);
        Gl.BindFramebuffer(Gl.ReadFramebuffer, picture!.FrameBuffer(gpu));
        Gl.BindFramebuffer(Gl.DrawFramebuffer, 0);
        Gl.BlitFramebuffer(0, 0, picture.Width, picture.Height, 0, picture.Height, picture.Width, 0, Gl.ColorBufferBit, Gl.Nearest);
    }
}
