using Marrowby.Engine;

namespace Marrowby;

// The sign that a marriage link waits for the player. It is shown in every scene.
public partial class GameController
{
    private static bool wantsURLProposeIcon;
    private static SceneObject? urlProposeIcon;

    public static void ShowURLProposeIcon()
    {
        wantsURLProposeIcon = true;
        RestoreURLProposeIcon();
    }

    public static void HideURLProposeIcon()
    {
        wantsURLProposeIcon = false;
        urlProposeIcon.Alive()?.Destroy();
    }

    /// <summary>The sign goes with the interface of its scene, so each new scene puts it up again.</summary>
    internal static void RestoreURLProposeIcon()
    {
        if (wantsURLProposeIcon && !urlProposeIcon.IsAlive() && Exist && WidgetRoot.Camera is { } camera)
        {
            urlProposeIcon = Util.InstantiateTo(camera.Object, ShippedContent.Templates.Find("URLProposeButton")!);
        }
    }
}
