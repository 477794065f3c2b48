namespace Marrowby.Engine;

/// <summary>
/// Sprites by their names. A missing name is asked of the atlas's source, once for each name. A name that doesn't exist is no
/// error: it shows nothing.
/// </summary>
public sealed class SpriteAtlas : EngineObject
{
    private readonly Dictionary<string, Sprite?> sprites = [];

    public SpriteAtlas(string name = "", Func<string, Sprite?>? source = null)
    {
        Name = name;
        Source = source;
    }

    /// <summary>Where pictures look that have no atlas of their own.</summary>
    public static SpriteAtlas Common { get; set; } = new("Common");

    /// <summary>Finds sprites that were never added.</summary>
    public Func<string, Sprite?>? Source { get; set; }

    public void Add(Sprite sprite) => sprites[sprite.Name] = sprite;

    public Sprite? Find(string name)
    {
        if (name.Length == 0)
        {
            return null;
        }

        if (sprites.TryGetValue(name, out var sprite) && (sprite is null || sprite.CanBeDrawn))
        {
            return sprite;
        }

        return sprites[name] = Source?.Invoke(name);
    }

    public void Destroy() => MarkDestroyed();
}
