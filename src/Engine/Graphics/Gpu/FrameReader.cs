using System.Drawing;
using System.Runtime.InteropServices;

namespace Marrowby.Engine;

/// <summary>Copies what was drawn back into memory.</summary>
internal static unsafe class FrameReader
{
    /// <summary>Reads from the bound frame buffer.</summary>
    public static void Read(Pixels pixels, Rectangle area)
    {
        Gl.PixelStorei(Gl.PackAlignment, 1);
        if (area.Width == pixels.Width)
        {
            Gl.ReadPixels(area.X, area.Y, area.Width, area.Height, Gl.Rgba, Gl.UnsignedByte, pixels.Memory);
            return;
        }

        using var read = new Pixels(area.Width, area.Height);
        Gl.ReadPixels(area.X, area.Y, area.Width, area.Height, Gl.Rgba, Gl.UnsignedByte, read.Memory);
        for (var y = 0; y < area.Height; y++)
        {
            read.Row(y).CopyTo(pixels.Row(y));
        }
    }

    /// <summary>Drops alpha: what was drawn thinly stays as dark as it looked on black.</summary>
    public static void MakeSolid(Pixels pixels)
    {
        foreach (ref var pixel in MemoryMarshal.Cast<byte, uint>(pixels.All))
        {
            pixel |= 0xFF000000;
        }
    }
}
