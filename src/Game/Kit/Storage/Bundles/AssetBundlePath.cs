using System.Runtime.InteropServices;

namespace AssetBundler;

/// <summary>Where bundles lie on the content host.</summary>
public static class AssetBundlePath
{
    public const string Root = "assetbundles/";

    public const string AssetExtention = "vbundle";

    private static readonly OSPlatform[] platforms =
        [OSPlatform.Windows, OSPlatform.OSX, OSPlatform.Linux, OSPlatform.Create("ANDROID"), OSPlatform.Create("IOS")];

    public static string Base { get; } = Root + GetPlatformName(Array.Find(platforms, RuntimeInformation.IsOSPlatform));

    /// <summary>The bundle that lists all others.</summary>
    public static string Manifest => $"{Base}/{Base[Root.Length..]}";

    /// <summary>The folder of a platform's bundles; null for one that has none.</summary>
    public static string? GetPlatformName(OSPlatform platform) =>
        Array.IndexOf(platforms, platform) >= 0 ? platform.ToString().ToLowerInvariant() : null;

    /// <summary>The name with the extension of bundles in place of its own, if it has one.</summary>
    public static string Normalize(string assetBundleName) => Path.ChangeExtension(assetBundleName, AssetExtention);
}
