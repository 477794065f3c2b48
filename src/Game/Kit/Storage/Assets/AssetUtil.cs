using Marrowby.Engine;

namespace Marrowby;

/// <summary>Frees assets and turns them into what is wanted.</summary>
public static class AssetUtil
{
    /// <summary>A table frees all that it lists.</summary>
    public static void Unload(object? asset)
    {
        if (asset is IDisposable table)
        {
            table.Dispose();
        }
        else
        {
            UnloadWhenPossible(asset);
        }
    }

    /// <summary>Frees one asset at once; a sprite frees its texture. Templates stay.</summary>
    public static void UnloadWhenPossible(object? asset) => Resources.Unload(asset);

    /// <summary>The asset as a T; a texture can also be had as a sprite that shows all of it. None if it is no T.</summary>
    public static T? Convert<T>(object? asset)
        where T : class => typeof(T) == typeof(Sprite) && asset is Texture texture ? ToSprite(texture) as T : asset as T;

    public static Sprite ToSprite(Texture texture) => new(texture);
}
