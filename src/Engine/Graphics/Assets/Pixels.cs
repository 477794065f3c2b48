using System.Drawing;
using System.Runtime.InteropServices;

namespace Marrowby.Engine;

/// <summary>
/// Picture memory outside the garbage collector's heap, so that a decoded atlas is gone as soon as it has been handed to
/// the graphics driver. The collector isn't told of it: most pixels live for a moment only, and each load would set off a
/// dozen collections. It knows the textures' size in the driver. Rows run from the top; four bytes a pixel hold colours
/// already multiplied by alpha, one byte holds coverage only.
/// </summary>
internal sealed unsafe class Pixels : IDisposable
{
    private byte* memory;

    public Pixels(int width, int height, int depth = 4)
    {
        (Width, Height, Depth) = (width, height, depth);
        memory = (byte*)NativeMemory.AllocZeroed((nuint)Length);
    }

    public int Width { get; }
    public int Height { get; }

    /// <summary>Bytes a pixel.</summary>
    public int Depth { get; }
    public int Stride => Width * Depth;
    public long Length => Math.Max(1, (long)Width * Height * Depth);

    public byte* Memory => memory is not null ? memory : throw new ObjectDisposedException(nameof(Pixels));

    public Span<byte> Row(int y) => new(Memory + (long)y * Stride, Stride);
    public Span<byte> All => new(Memory, checked((int)Length));

    /// <summary>Copies a rectangle; what would lie outside either picture is left out.</summary>
    public void Copy(Pixels from, Rectangle area, int x, int y)
    {
        var source = Rectangle.Intersect(area, new Rectangle(0, 0, from.Width, from.Height));
        (x, y) = (x + source.X - area.X, y + source.Y - area.Y);
        var target = Rectangle.Intersect(new Rectangle(x, y, source.Width, source.Height), new Rectangle(0, 0, Width, Height));
        source.Offset(target.X - x, target.Y - y);
        for (var row = 0; row < target.Height; row++)
        {
            from.Row(source.Y + row).Slice(source.X * Depth, target.Width * Depth).CopyTo(Row(target.Y + row)[(target.X * Depth)..]);
        }
    }

    /// <summary>
    /// Returns the picture at half the size, each pixel the mean of four. Edges need no care, because colours are multiplied
    /// by alpha.
    /// </summary>
    public Pixels Halve()
    {
        var half = new Pixels(Math.Max(1, Width / 2), Math.Max(1, Height / 2), Depth);
        for (var y = 0; y < half.Height; y++)
        {
            var upper = MemoryMarshal.Cast<byte, uint>(Row(Math.Min(y * 2, Height - 1)));
            var lower = MemoryMarshal.Cast<byte, uint>(Row(Math.Min(y * 2 + 1, Height - 1)));
            var row = MemoryMarshal.Cast<byte, uint>(half.Row(y));
            for (var x = 0; x < row.Length; x++)
            {
                int left = Math.Min(x * 2, Width - 1), right = Math.Min(x * 2 + 1, Width - 1);
                uint a = upper[left], b = upper[right], c = lower[left], d = lower[right];
                if ((a | b | c | d) == 0)
                {
                    continue;
                }

                const uint mask = 0x00FF00FF, rounding = 0x00020002;
                var even = ((a & mask) + (b & mask) + (c & mask) + (d & mask) + rounding) >> 2 & mask;
                var odd = ((a >> 8 & mask) + (b >> 8 & mask) + (c >> 8 & mask) + (d >> 8 & mask) + rounding) >> 2 & mask;
                row[x] = even | odd << 8;
            }
        }

        return half;
    }

    public void Dispose()
    {
        Free();
        GC.SuppressFinalize(this);
    }

    ~Pixels() => Free();

    private void Free()
    {
        if (memory is null)
        {
            return;
        }

        NativeMemory.Free(memory);
        memory = null;
    }
}
