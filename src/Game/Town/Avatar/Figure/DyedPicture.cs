using System.Buffers;
using System.Drawing;
using Marrowby.Engine;
using Marrowby.Figures;

namespace Marrowby;

/// <summary>
/// One piece of a person as a sum of plates, each dyed in the colour of its channel. The plates are only read when the piece is
/// wanted, so that hundreds of pieces don't lie in memory at once.
/// </summary>
/// <param name="first">All plates have its size.</param>
internal sealed class DyedPicture(Sprite first, Dye dye)
{
    /// <summary>The shared pool would keep megabytes for minutes after the last person.</summary>
    private static readonly Passing<ArrayPool<float>> sums = new(static () => ArrayPool<float>.Create());

    private readonly List<(Channel Channel, Sprite Sprite)> plates = [];

    public int Width { get; } = (int)first.Area.Width;

    public int Height { get; } = (int)first.Area.Height;

    public float PixelsPerUnit => first.PixelsPerUnit;

    /// <summary>What the plates are read from.</summary>
    public IEnumerable<Texture> Sources => plates.Select(static plate => plate.Sprite.Texture);

    /// <summary>Red, green, blue and alpha of each pixel.</summary>
    public int Length => Width * Height * 4;

    public void Add(Channel channel, Sprite sprite)
    {
        var area = Rectangle.Round(sprite.Area);
        if (area.Width * area.Height * 4 == Length)
        {
            plates.Add((channel, sprite));
        }
    }

    /// <param name="pixels">Gets the finished picture, colours multiplied by alpha.</param>
    public void Paint(Span<byte> pixels)
    {
        var pool = sums.Value;
        var sum = pool.Rent(Length);
        sum.AsSpan(0, Length).Clear();
        foreach (var (channel, sprite) in plates)
        {
            sprite.Texture.GetPixels(Rectangle.Round(sprite.Area), pixels);
            dye.Add(channel, pixels, sum);
        }

        for (var i = 0; i < pixels.Length; i++)
        {
            pixels[i] = (byte)Math.Clamp(sum[i] + 0.5f, 0, 255);
        }

        pool.Return(sum);
    }
}
