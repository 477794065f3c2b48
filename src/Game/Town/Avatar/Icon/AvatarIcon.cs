using Marrowby.Engine;

namespace Marrowby;

/// <summary>An avatar's face as a picture, perhaps still on its way. After the last release the picture is freed.</summary>
public sealed class AvatarIcon
{
    public const int Width = 92, Height = 112;

    private Texture? texture;
    private int refCount;

    /// <summary>Called when the picture is there.</summary>
    public Action? OnReady { get; set; }

    public bool IsReady => texture is not null;

    public bool IsReferenced => refCount > 0;

    public Texture? Texture
    {
        get => texture;
        set
        {
            ReleaseTexture();
            texture = value;
            OnReady?.Invoke();
        }
    }

    public void Retain() => refCount++;

    public void Release()
    {
        if (--refCount <= 0)
        {
            ReleaseTexture();
        }
    }

    private void ReleaseTexture()
    {
        texture?.Destroy();
        texture = null;
    }
}
