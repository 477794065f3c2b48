using System.Diagnostics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>
/// The game's own log. Only errors and exceptions reach the engine's log, where they stop the game and tell the player.
/// Remarks are left out of the program, with the work of writing them, unless it is built with VERBOSE.
/// </summary>
public static class Debug
{
    private const string verbose = "VERBOSE";

    [Conditional(verbose)]
    public static void Log(object? message, EngineObject? context = null) => Engine.Log.Info($"{message}");

    [Conditional(verbose)]
    public static void LogFormat(string format, params object?[] args) => Engine.Log.Info(string.Format(format, args));

    [Conditional(verbose)]
    public static void LogWarning(object? message, EngineObject? context = null) => Engine.Log.Warning($"{message}", context);

    [Conditional(verbose)]
    public static void LogWarningFormat(string format, params object?[] args) =>
        Engine.Log.Warning(string.Format(format, args));

    [Conditional(verbose)]
    public static void Assert(bool condition, string message = "") => Engine.Log.Assert(condition, message);

    public static void LogError(object? message, EngineObject? context = null) => Engine.Log.Error($"{message}", context);

    public static void LogException(Exception exception, EngineObject? context = null) =>
        Engine.Log.Exception(exception, context);
}
