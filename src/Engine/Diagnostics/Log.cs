using System.Diagnostics;

namespace Marrowby.Engine;

public enum LogKind { Plain, Warning, Error, Exception, Assertion }

public readonly record struct LogEntry(LogKind Kind, string Text, string Trace, Exception? Exception);

/// <summary>
/// The engine's log. Errors and exceptions have consequences (the game stops what it does and tells the player), so the
/// engine's own remarks are never errors. A listener that fails does not set off another round.
/// </summary>
public static class Log
{
    [ThreadStatic] private static bool isTelling;

    /// <summary>Every line, on the thread that wrote it.</summary>
    public static event Action<LogEntry>? Written;

    /// <summary>Lines written on the main thread only.</summary>
    public static event Action<LogEntry>? WrittenOnMainThread;

    /// <summary>Where lines go besides the listeners; none in tests that look for themselves.</summary>
    public static TextWriter? Output { get; set; } = Console.Error;

    public static void Info(string text) => Write(LogKind.Plain, text, null, null);
    public static void Warning(string text, EngineObject? about = null) => Write(LogKind.Warning, text, about, null);
    public static void Error(string text, EngineObject? about = null) => Write(LogKind.Error, text, about, null);
    public static void Exception(Exception e, EngineObject? about = null) => Write(LogKind.Exception, $"{e.GetType().Name}: {e.Message}", about, e);

    public static void Assert(bool holds, string text)
    {
        if (!holds)
        {
            Write(LogKind.Assertion, text, null, null);
        }
    }

    private static void Write(LogKind kind, string text, EngineObject? about, Exception? exception)
    {
        if (about is not null)
        {
            text = $"{text} ({about.Name})";
        }

        var trace = exception?.ToString() ?? (kind is LogKind.Plain or LogKind.Warning ? "" : new StackTrace(2, true).ToString());
        Output?.WriteLine(kind is LogKind.Plain ? text : exception is null ? $"{kind}: {text}" : $"{kind}: {text}\n{trace}");
        if (isTelling)
        {
            return;
        }

        isTelling = true;
        try
        {
            var entry = new LogEntry(kind, text, trace, exception);
            Written?.Invoke(entry);
            if (MainThread.IsCurrent)
            {
                WrittenOnMainThread?.Invoke(entry);
            }
        }
        catch (Exception e) { Output?.WriteLine($"A log listener failed: {e}"); }
        finally { isTelling = false; }
    }
}
