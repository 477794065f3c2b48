/*
 * Puts one prefix before the cache's remarks and passes them on to Debug while isShowLog is true.
 */
using Marrowby;

namespace AssetBundler;

/// <summary>Remarks of the game's own bundle cache.</summary>
public static class CustomCachingLog
{
    /// <summary>
    /// LogFormat makes this part of its format string, so a brace in here would be read as a
    /// placeholder.
    /// </summary>
    private const string prefix = "[caching] ";

    public static bool isShowLog = true;

    public static void Log(string message)
    {
        if (isShowLog)
        {
            Debug.Log(prefix + message);
        }
    }

    public static void LogFormat(string format, params object?[] args)
    {
        if (isShowLog)
        {
            Debug.LogFormat(prefix + format, args);
        }
    }
}
