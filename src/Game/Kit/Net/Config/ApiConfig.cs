using System.Runtime.InteropServices;

namespace Marrowby;

/// <summary>Where the game server is, looked up at every use.</summary>
public static class ApiConfig
{
    public static string BaseUrl => Deployment.Find(static server => server.Api);

    public static string SharedSecret => Deployment.Find(static server => server.SharedSecret);

    public static string UserAgent => $"{BundleInfo.Identifier} ({RuntimeInformation.OSDescription})";
}
