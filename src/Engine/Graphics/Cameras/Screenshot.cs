using System.Drawing;

namespace Marrowby.Engine;

/// <summary>The window's picture.</summary>
public static class Screenshot
{
    /// <summary>
    /// What the cameras drew in this frame, as a solid, readable texture. Works from the end of the frame until the next
    /// one draws; black without graphics.
    /// </summary>
    public static Texture Take()
    {
        var size = Cameras.ScreenSize;
        var texture = new Texture(size.Width, size.Height, TextureFormat.Rgb24, "Screenshot");
        if (Gpu.Current is null)
        {
            return texture;
        }

        var pixels = texture.DemandReadable();
        Gpu.Current.BindWindow(size);
        FrameReader.Read(pixels, new Rectangle(0, 0, size.Width, size.Height));
        FrameReader.MakeSolid(pixels);
        texture.MarkChanged(new Rectangle(0, 0, size.Width, size.Height));
        return texture;
    }
}
