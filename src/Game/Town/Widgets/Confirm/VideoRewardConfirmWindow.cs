/*
 * Builds a question whose picture and contents follow the kind of mushroom in the user's video
 * reward. The factory goes through the overridden UpdateView, so the kind is read anew whenever
 * the texts are set.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>Asks whether the player wants to watch a video for what the mushroom holds.</summary>
public class VideoRewardConfirmWindow : ConfirmWindow
{
    [Authored(Optional = true)]
    private Picture? crystalMushroomIcon;

    [Authored(Optional = true)]
    private Picture? normalMushroomIcon;

    [Authored("Shown with a crystal mushroom.", Optional = true)]
    private SceneObject? crystalMushroomContents;

    [Authored("Shown with any other mushroom.", Optional = true)]
    private SceneObject? normalMushroomContents;

    public static VideoRewardConfirmWindow GenerateYesNo(string message, string? okString = null, string? cancelString = null)
    {
        var window = Instanciate<VideoRewardConfirmWindow>();
        window.UpdateView(message, okString, cancelString);
        return window;
    }

    public override void UpdateView(string message, string? okString = null, string? cancelString = null)
    {
        // Without a video reward this is false, so the normal mushroom is shown. Exactly one of
        // the two calls below gets true.
        var isCrystal = Game.User.VideoReward?.IsCrystalMushroomType ?? false;
        Show(crystalMushroomIcon, crystalMushroomContents, "Icons/Item/VideoMushroom_00", isCrystal);
        Show(normalMushroomIcon, normalMushroomContents, "Icons/Item/VideoMushroom_01", !isCrystal);
        base.UpdateView(message, okString, cancelString);
    }

    private static void Show(Picture? icon, SceneObject? contents, string path, bool isShown)
    {
        // Icon and contents are optional and checked apart, so a layout may have one without the
        // other. The sprite is loaded for the hidden icon too.
        if (icon.IsAlive())
        {
            icon.Object.SetActive(isShown);
            new SpriteLoader(icon, SpriteLoader.LoadingType.None).Load(path);
        }

        if (contents.IsAlive())
        {
            contents.SetActive(isShown);
        }
    }
}
