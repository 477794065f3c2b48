using System.Buffers;
using System.Drawing;
using System.IO.Hashing;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>All parts of a look in one texture, and where each of them lies in it.</summary>
public sealed class PackedParts(Texture texture, Dictionary<string, PackedParts.Rect> rects) : IDisposable
{
    public Texture Texture { get; } = texture;

    public IReadOnlyDictionary<string, Rect> Rects => rects;

    /// <summary>Paints the pictures one after the other. Those that look alike, as both legs often do, share a place.</summary>
    /// <param name="largestSide">Of the texture, in pixels. What doesn't fit is made smaller.</param>
    internal static PackedParts Pack(IReadOnlyDictionary<string, DyedPicture> pictures, string name, int largestSide)
    {
        var (pieces, known, numbers) = (new List<Texture>(), new Dictionary<(UInt128 Look, int Width), int>(), new List<int>(pictures.Count));
        foreach (var picture in pictures.Values)
        {
            var pixels = ArrayPool<byte>.Shared.Rent(picture.Length);
            var painted = pixels.AsSpan(0, picture.Length);
            picture.Paint(painted);
            var look = (XxHash128.HashToUInt128(painted), picture.Width);
            if (!known.TryGetValue(look, out var number))
            {
                known.Add(look, number = pieces.Count);
                var piece = new Texture(picture.Width, picture.Height);
                piece.SetPixels(new Rectangle(0, 0, picture.Width, picture.Height), painted);
                pieces.Add(piece);
            }

            numbers.Add(number);
            ArrayPool<byte>.Shared.Return(pixels);
        }

        var atlas = new Texture(1, 1, name: name) { HasMipmaps = true };
        var table = new Dictionary<string, Rect>(pictures.Count);
        if (pieces.Count == 0)
        {
            return new PackedParts(atlas, table);
        }

        var places = atlas.Pack(pieces, padding: 2, largestSide);
        var i = 0;
        foreach (var (key, picture) in pictures)
        {
            var place = places[numbers[i++]];
            var (width, height) = (place.Width * atlas.Width, place.Height * atlas.Height);

            // Wings that move have so many pictures that all are made smaller; they are still as large as they were on the figure.
            var scale = Math.Max(width, height) / Math.Max(picture.Width, picture.Height);
            table[key] = new Rect(place.X * atlas.Width, place.Y * atlas.Height, width, height, picture.PixelsPerUnit * scale);
        }

        pieces.ForEach(static piece => piece.Destroy());
        return new PackedParts(atlas, table);
    }

    /// <summary>The parts as sprites of their own.</summary>
    public Dictionary<string, Sprite> ToSprites()
    {
        var sprites = new Dictionary<string, Sprite>(rects.Count);
        foreach (var (key, rect) in rects)
        {
            sprites[key] = new Sprite(Texture, new RectangleF(rect.x, rect.y, rect.width, rect.height), pixelsPerUnit: rect.pixelsPerUnit, name: key);
        }

        return sprites;
    }

    public void Dispose() => Texture.Destroy();

    /// <summary>In pixels from the upper left corner.</summary>
    public readonly record struct Rect(float x, float y, float width, float height, float pixelsPerUnit);
}
