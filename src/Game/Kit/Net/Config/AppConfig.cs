namespace Marrowby;

/// <summary>What is fixed when the game is built, and the server environment.</summary>
public static class AppConfig
{
    public const string PlayerPrefsKeyPrefix = "Vantello/marrowbyfolk/";

#if EDITION_ZH_TW
    public const bool IsJapanese = false;
#else
    public const bool IsJapanese = true;
#endif

    /// <summary>Of the edition.</summary>
    public const Localizer.Language Language = IsJapanese ? Localizer.Language.Japanese : Localizer.Language.TraditionalChinese;

    public static string Version { get; } = BundleInfo.Version;

    public static AppEnvironment Environment { get; private set; } = new();

    public static bool IsAndroid => OperatingSystem.IsAndroid();

    public static bool IsIOS => OperatingSystem.IsIOS();

    /// <summary>Reads the choice of environment again, after the folders or the settings have changed.</summary>
    public static void ResetEnvironment() => Environment = new AppEnvironment();
}
