using Marrowby.Engine;

namespace Marrowby;

/// <summary>Base of what tints a field object for a while.</summary>
public abstract class FarmEffectBase : Component
{
    private const string ignoreName = "None";

    /// <summary>All sprites of the object, also those that don't show now. Parts named "None" or "None_..." keep their colours.</summary>
    protected List<SpriteRenderer> CollectColorSprites()
    {
        var sprites = Object.GetComponentsInChildren<SpriteRenderer>(includeInactive: true);
        sprites.RemoveAll(static sprite => IsIgnoreColor(sprite));
        return sprites;
    }

    protected static void SetColor(SpriteRenderer renderer, float r, float g, float b)
    {
        if (renderer.IsAlive())
        {
            renderer.Color = new Color(r, g, b, renderer.Color.A);
        }
    }

    private static bool IsIgnoreColor(SpriteRenderer sprite) =>
        sprite.Object.Name == ignoreName || sprite.Object.Name.StartsWith(ignoreName + "_", StringComparison.Ordinal);
}
