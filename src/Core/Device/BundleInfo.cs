using System.Security.Cryptography;
using System.Text;
using Quorrel;

namespace Marrowby;

/// <summary>Who this program is, on this device.</summary>
public static class BundleInfo
{
    private static string? udid;

    /// <summary>Tells one installation from another without telling anything about it.</summary>
    public static string Udid => udid ??= _GetBundleUdid();

    public static string Identifier { get; } = _GetBundleIdentifier();

    public static string Version { get; } = _GetBundleVersion();

    public static string _GetBundleUdid() =>
        Convert.ToHexStringLower(SHA256.HashData(Encoding.ASCII.GetBytes(InstallKey.FindOrMake())))[..32];

    public static string _GetBundleIdentifier() => "com.vantello.marrowbyfolk";

    public static string _GetBundleVersion() => typeof(BundleInfo).Assembly.GetName().Version?.ToString(3) ?? "1.0.0";
}
