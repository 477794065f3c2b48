using System.Drawing;
using System.Numerics;
using System.Runtime.InteropServices;

namespace Marrowby.Engine;

/// <summary>
/// What the cameras draw for the window. It is a picture of the engine's own, because the driver may throw the window's away
/// each time it is shown.
/// </summary>
internal sealed unsafe class WindowPicture(Gpu gpu)
{
    private readonly Painter painter = new();
    private readonly List<Rectangle> news = [];
    private RenderTarget? picture, still;

    /// <summary>How the next picture differs from this one.</summary>
    public PictureChanges Changes { get; } = new();

    /// <summary>Whether anything was drawn since it was last shown.</summary>
    public bool IsNew => news.Count > 0;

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

    /// <summary>Something was drawn there: pixels from the lower left corner.</summary>
    public void MarkNew(Rectangle area) => news.Add(area);

    /// <summary>The window has lost what it showed.</summary>
    public void MarkAllNew()
    {
        if (picture is not null)
        {
            news.Clear();
            news.Add(new Rectangle(0, 0, picture.Width, picture.Height));
        }
    }

    /// <summary>Copies what is new into the window, which then has to be shown.</summary>
    /// <param name="keepsOld">The window still has what was copied before. Otherwise it gets everything.</param>
    public void CopyToWindow(bool keepsOld)
    {
        if (!keepsOld)
        {
            CopyAll();
        }
        else
        {
            // In one drawing: the driver would end all of its work before each single copy.
            painter.Begin(Matrix3x2.CreateScale(picture!.Width / 2f, picture.Height / 2f));
            painter.AddSamePlaces(Cameras.SamePlace, picture.Texture, CollectionsMarshal.AsSpan(news));
            painter.End();
            gpu.DrawWindow(new Pass { Width = picture.Width, Height = picture.Height, View = Matrix3x2.CreateScale(1, -1), Replaces = true }, painter);
        }

        news.Clear();
    }

    private void CopyAll()
    {
        Gl.Disable(Gl.ScissorTest);
        Gl.BindFramebuffer(Gl.ReadFramebuffer, picture!.FrameBuffer(gpu));
        Gl.BindFramebuffer(Gl.DrawFramebuffer, 0);
        Gl.BlitFramebuffer(0, 0, picture.Width, picture.Height, 0, picture.Height, picture.Width, 0, Gl.ColorBufferBit, Gl.Nearest);
    }
}
