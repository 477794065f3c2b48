using System.Drawing;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>All parts of a look in one texture, and where each of them lies in it.</summary>
public sealed class PackedParts(Texture texture, Dictionary<string, PackedParts.Place> places) : IDisposable
{
    public Texture Texture { get; } = texture;

    public IReadOnlyDictionary<string, Place> Places => places;

    /// <summary>The parts as sprites of their own.</summary>
    public Dictionary<string, Sprite> ToSprites()
    {
        var sprites = new Dictionary<string, Sprite>(places.Count);
        foreach (var (key, place) in places)
        {
            sprites[key] = new Sprite(Texture, new RectangleF(place.x, place.y, place.width, place.height), pixelsPerUnit: place.pixelsPerUnit, name: key);
        }

        return sprites;
    }

    public void Dispose() => Texture.Destroy();

    /// <summary>In pixels from the upper left corner.</summary>
    public readonly record struct Place(float x, float y, float width, float height, float pixelsPerUnit);
}
