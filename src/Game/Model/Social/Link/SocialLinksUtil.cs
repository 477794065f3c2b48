using Marrowby.Engine;

namespace Marrowby;

/// <summary>Remembers on this device whether the account is linked to a social login, for screens before the sign-in.</summary>
public static class SocialLinksUtil
{
    private const string key = "PlayerPrefs_SocialLink";

    public static bool IsLinked => Preferences.Has(key);

    public static void SaveLinkFlag() => Preferences.SetInt(key, 1);

    public static void DeleteLinkFlag() => Preferences.Delete(key);
}
