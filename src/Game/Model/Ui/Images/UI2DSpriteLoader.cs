/*
 * Loads a sprite by path into the Picture on the same object and hides that picture until the load
 * reports back. Picture and loader are fetched on first use, so the properties work before anyone
 * calls Initialize.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>Shows a sprite by its path.</summary>
public class UI2DSpriteLoader : Component
{
    private Picture? sprite;
    private SpriteLoader? loader;

    [Authored("What is shown meanwhile.")]
    private SpriteLoader.LoadingType loadingType;

    [Authored("Keeps the size that the template gave it, whatever it shows.")]
    private bool fixedSize;

    public bool IsLoading { get; private set; }

    public Picture UISprite
    {
        get
        {
            Initialize();
            return sprite!;
        }
    }

    public Sprite? Sprite => UISprite.Sprite;

    public SpriteLoader Loader
    {
        get
        {
            Initialize();
            return loader!;
        }
    }

    public int Depth
    {
        get => UISprite.Depth;
        set => UISprite.Depth = value;
    }

    public void Initialize()
    {
        sprite ??= Object.GetComponent<Picture>()!;
        loader ??= new SpriteLoader(sprite, loadingType);
    }

    /// <summary>A sprite that can't be had is never shown.</summary>
    public void Load(string path)
    {
        UISprite.Enabled = false;
        IsLoading = true;
        Loader.Load(path).Done(loaded =>
        {
            // The load may finish after the picture is gone; then nothing is touched and IsLoading
            // stays true.
            if (!sprite.IsAlive())
            {
                return;
            }

            sprite.Enabled = true;
            IsLoading = false;
            if (!fixedSize && loaded is not null)
            {
                // Fractions are cut off: 64.9 by 32.5 becomes 64 by 32.
                sprite.Size = new((int)loaded.Size.X, (int)loaded.Size.Y);
            }
        });
    }
}
