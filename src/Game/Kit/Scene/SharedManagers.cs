namespace Marrowby;

/// <summary>The registries and managers that everything else asks for, made once when the program starts.</summary>
public static class SharedManagers
{
    // In this order, because the later ones look into the former.
    public static readonly string[] Names =
    [
        "SharedPrefab", "SharedMaterial", "SharedDB", "AssetBundleLoader", "UIManager", "BgmManager", "SoundManager", "TutorialManager", "AssetManager", "AtlasManager", "AvatarIconManager",
        "IconLauncher", "ScreenCapturer", "StopWatchController", "IntervalLogger", "LocalNotificationManager", "PushNotification", "LocationManager",
    ];

    public static void Create()
    {
        foreach (var name in Names)
        {
            ShippedContent.Templates.Create(name);
        }
    }
}
