using System.Buffers;
using System.Drawing;
using System.IO.Hashing;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>Collects the painted parts of a look and puts them into one texture. Those that look alike, as both legs often do, share a place.</summary>
internal sealed class PartsPacker
{
    private readonly List<Texture> pieces = [];
    private readonly Dictionary<(UInt128 Look, int Width), int> known = [];
    private readonly List<(string Key, DyedPicture Picture, int Piece)> parts = [];

    public void Add(string key, DyedPicture picture)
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

        parts.Add((key, picture, number));
        ArrayPool<byte>.Shared.Return(pixels);
    }

    /// <param name="largestSide">Of the texture, in pixels. What doesn't fit is made smaller.</param>
    public PackedParts Pack(string name, int largestSide)
    {
        var atlas = new Texture(1, 1, name: name) { HasMipmaps = true };
        var table = new Dictionary<string, PackedParts.Rect>(parts.Count);
        if (pieces.Count == 0)
        {
            return new PackedParts(atlas, table);
        }

        var places = atlas.Pack(pieces, padding: 2, largestSide);
        pieces.ForEach(static piece => piece.Destroy());
        foreach (var (key, picture, piece) in parts)
        {
            var place = places[piece];
            var (width, height) = (place.Width * atlas.Width, place.Height * atlas.Height);

            // Wings that move have so many pictures that all are made smaller; they are still as large as they were on the figure.
            var scale = Math.Max(width, height) / Math.Max(picture.Width, picture.Height);
            table[key] = new PackedParts.Rect(place.X * atlas.Width, place.Y * atlas.Height, width, height, picture.PixelsPerUnit * scale);
        }

        return new PackedParts(atlas, table);
    }
}
