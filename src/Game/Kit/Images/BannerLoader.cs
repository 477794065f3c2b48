using Marrowby.Engine;

namespace Marrowby;

/// <summary>Shows a picture from the web. Nothing is seen until it is there.</summary>
public class BannerLoader : Component
{
    [Authored("Shows the picture.")]
    private Picture texture = null!;

    private Texture? texture2d;
    private ImageRequest? request;

    public Action? onLoadFinish { get; set; }

    /// <summary>Lets go of the picture before. One that can't be had leaves its place empty.</summary>
    public void LoadImage(string imageUrl, bool enableLoadingIcon)
    {
        UnloadTexture();
        request?.Dispose();
        Util.DeleteAllChildren(texture.Object);
        if (enableLoadingIcon)
        {
            LoadingIcon.InstantiateTo(texture.Object);
        }

        request = new ImageRequest(new Uri(imageUrl), Show, _ => Util.DeleteAllChildren(texture.Object));
        request.Send();
    }

    /// <summary>For a banner that is there only sometimes, and comes without a sign of waiting.</summary>
    public void ShowOrHide(string? imageUrl)
    {
        Object.SetActive(imageUrl is not null);
        if (imageUrl is not null)
        {
            LoadImage(imageUrl, enableLoadingIcon: false);
        }
    }

    public void SetTexture(Texture tex)
    {
        texture2d = tex;
        texture.Texture = tex;
        texture.Enabled = true;
    }

    public void UnloadTexture()
    {
        texture.Enabled = false;
        if (texture2d is not null)
        {
            texture.Texture = null;
            texture2d.Destroy();
            texture2d = null;
        }
    }

    protected override void OnDestroyed()
    {
        request?.Dispose();
        if (texture.IsAlive())
        {
            UnloadTexture();
        }
        else
        {
            texture2d?.Destroy();
        }
    }

    private void Show(Texture loaded)
    {
        Util.DeleteAllChildren(texture.Object);
        SetTexture(loaded);
        onLoadFinish?.Invoke();
    }
}
