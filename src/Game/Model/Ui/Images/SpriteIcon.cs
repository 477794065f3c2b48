using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>Shows a picture by its path, and can be toned down while it means nothing.</summary>
public class SpriteIcon : Component
{
    private static readonly Color dull = new(0.5f, 0.5f, 0.5f);

    [Authored("What it shows from the start, if anything.")]
    private string firstImagePath = "";

    private SpriteLoader? loader;
    private bool isCostume;

    public Picture Sprite => Object.GetComponent<Picture>()!;

    public SpriteLoader Loader => loader ??= new SpriteLoader(Sprite);

    /// <summary>The picture has been loaded and can be drawn. To be asked in each frame until then.</summary>
    public bool IsReady => Sprite.Sprite?.KeepReady() == true;

    public void Load(string imagePath)
    {
        isCostume = MstCostume.IsThumbnail(imagePath);
        Loader.Load(imagePath);
    }

    public void ToneDown() => Sprite.Color = isCostume ? UISpriteHelper.Faded : dull;

    public void ToneUp() => Sprite.Color = Color.White;

    protected override void OnStarted()
    {
        if (firstImagePath.Length > 0)
        {
            Load(firstImagePath);
        }
    }
}
