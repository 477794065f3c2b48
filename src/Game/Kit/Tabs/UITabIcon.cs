/*
 * Passes the sprite name through to the Picture on the same object, which is looked up at first
 * use and kept.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>The picture on a tab.</summary>
public class UITabIcon : Component
{
    private Picture? sprite;

    public string SpriteName
    {
        get => Sprite.SpriteName;
        set => Sprite.SpriteName = value;
    }

    private Picture Sprite => sprite ??= Object.GetComponent<Picture>()!;
}
