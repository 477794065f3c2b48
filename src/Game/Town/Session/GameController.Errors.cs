using AssetBundler;
using Marrowby.Engine;

namespace Marrowby;

// Whatever is written to the log as an error has to reach the player: nothing may fail in silence.
public partial class GameController
{
    private const string damagedArchive = "Unable to open archive file: mem:/CAB";

    /// <summary>Lines that sound worse than they are.</summary>
    private static readonly string[] harmless = ["Stale touch detected", "FMOD::", "Failed to decompress data for the AssetBundle 'Memory'."];

    /// <summary>On any thread.</summary>
    public static void OnLogCallback(string message, string trace, LogKind type)
    {
        if (type is not (LogKind.Error or LogKind.Exception) || Array.Exists(harmless, message.Contains))
        {
            return;
        }

        if (message.Contains("Failed to initialize cache for the AssetBundle 'Memory'.", StringComparison.Ordinal))
        {
            AssetRequestBase.ReportGlobalError(new IOException(message));
            return;
        }

        if (message.Contains(damagedArchive, StringComparison.Ordinal))
        {
            message += $" : Caching.ready={BundleCache.IsReady}";
        }

        ClientErrorHandler.Execute(message, trace);
    }

    private static void OnLogCallback(LogEntry entry) => OnLogCallback(entry.Text, entry.Trace, entry.Kind);
}
