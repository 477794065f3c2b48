using System.Drawing;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>All parts of a look in one texture, and where each of them lies in it.</summary>
public sealed class PackedParts(Texture texture, Dictionary<string, PackedParts.Rect> rects) : IDisposable
{
    public Texture Texture { get; } = texture;

    public IReadOnlyDictionary<string, Rect> Rects => rects;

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
