using SkiaSharp;

namespace Marrowby.Engine;

/// <summary>PNG and JPEG to pixels and back. Works on any thread.</summary>
internal static unsafe class PictureCodec
{
    /// <summary>No picture of ours comes near; a damaged header must not ask for all the memory there is.</summary>
    private const int LargestSide = 8192;

    /// <summary>Throws <see cref="InvalidDataException"/> for anything that is not a whole picture.</summary>
    public static Pixels Decode(ReadOnlySpan<byte> file, out bool isOpaque)
    {
        using var data = SKData.CreateCopy(file);
        using var codec = Open(data, out var width, out var height, out isOpaque);
        var pixels = new Pixels(width, height);
        var result = codec.GetPixels(Info(width, height, isOpaque), (nint)pixels.Memory);
        if (result is SKCodecResult.Success)
        {
            return pixels;
        }

        pixels.Dispose();
        throw new InvalidDataException($"The picture is damaged ({result}).");
    }

    /// <summary>Looks at the first bytes only. Throws <see cref="InvalidDataException"/> for anything that is no picture.</summary>
    public static (int Width, int Height) SizeOf(ReadOnlySpan<byte> file, out bool isOpaque)
    {
        using var data = SKData.CreateCopy(file);
        using var codec = Open(data, out var width, out var height, out isOpaque);
        return (width, height);
    }

    private static SKCodec Open(SKData data, out int width, out int height, out bool isOpaque)
    {
        var codec = SKCodec.Create(data) ?? throw new InvalidDataException("This is no PNG or JPEG picture.");
        (width, height, isOpaque) = (codec.Info.Width, codec.Info.Height, codec.Info.AlphaType is SKAlphaType.Opaque);
        if (width is >= 1 and <= LargestSide && height is >= 1 and <= LargestSide)
        {
            return codec;
        }

        codec.Dispose();
        throw new InvalidDataException($"A picture of {width} x {height} pixels is too large.");
    }

    public static byte[] EncodePng(Pixels pixels, bool isOpaque)
    {
        using var map = new SKPixmap(Info(pixels.Width, pixels.Height, isOpaque), (nint)pixels.Memory);
        using var data = map.Encode(new SKPngEncoderOptions(SKPngEncoderFilterFlags.Sub | SKPngEncoderFilterFlags.Up, 4))
            ?? throw new InvalidOperationException("The picture could not be encoded.");
        GC.KeepAlive(pixels); // The map holds only their address.
        return data.ToArray();
    }

    private static SKImageInfo Info(int width, int height, bool isOpaque) =>
        new(width, height, SKColorType.Rgba8888, isOpaque ? SKAlphaType.Opaque : SKAlphaType.Premul);
}
