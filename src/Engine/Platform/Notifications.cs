using System.ComponentModel;
using System.Diagnostics;

namespace Marrowby.Engine;

/// <summary>Messages that the system shows while the player looks elsewhere.</summary>
public interface INotifications
{
    /// <summary>Shows a message after some seconds. One with the same number that still waits is replaced.</summary>
    void Schedule(long seconds, int id, string title, string text);
    void Cancel(int id);
    void CancelAll();
    void ClearShown();

    /// <summary>While the game has the player's eyes, nothing needs to be shown.</summary>
    void SetFocus(bool hasFocus);
}

/// <summary>
/// Shows messages through the desktop as long as the program runs, minimised or not. It looks at the clock again and again, because
/// a timer stands still while the computer sleeps.
/// </summary>
public sealed class DesktopNotifications(Action<string, string>? show = null) : INotifications
{
    private static readonly TimeSpan LongestWait = TimeSpan.FromMinutes(1);

    private readonly Dictionary<int, ITimer> waiting = [];
    private readonly Lock @lock = new();
    private volatile bool hasFocus = true;

    public void Schedule(long seconds, int id, string title, string text)
    {
        var time = FrameClock.Provider;
        var at = time.GetUtcNow().AddSeconds(Math.Clamp(seconds, 0, int.MaxValue));
        lock (@lock)
        {
            Cancel(id);
            ITimer? timer = null;
            timer = time.CreateTimer(_ =>
            {
                lock (@lock)
                {
                    if (waiting.GetValueOrDefault(id) != timer)
                    {
                        return;
                    }
                    if (Left() > TimeSpan.Zero)
                    {
                        timer!.Change(Left(), Timeout.InfiniteTimeSpan);
                        return;
                    }
                    waiting.Remove(id);
                }
                if (!hasFocus)
                {
                    (show ?? Show)(title, text);
                }
            }, null, Timeout.InfiniteTimeSpan, Timeout.InfiniteTimeSpan);
            waiting[id] = timer;
            timer.Change(Left(), Timeout.InfiniteTimeSpan);
        }

        TimeSpan Left()
        {
            var left = at - time.GetUtcNow();
            return left < TimeSpan.Zero ? TimeSpan.Zero : left > LongestWait ? LongestWait : left;
        }
    }

    public void Cancel(int id)
    {
        lock (@lock)
        {
            if (waiting.Remove(id, out var timer))
            {
                timer.Dispose();
            }
        }
    }

    public void CancelAll()
    {
        lock (@lock)
        {
            foreach (var timer in waiting.Values)
            {
                timer.Dispose();
            }
            waiting.Clear();
        }
    }

    /// <summary>Desktops clear their messages themselves.</summary>
    public void ClearShown() { }

    public void SetFocus(bool hasFocus) => this.hasFocus = hasFocus;

    private static void Show(string title, string text)
    {
        // Texts go as arguments of their own, so nothing in them is taken for a command.
        ProcessStartInfo? start =
            OperatingSystem.IsLinux() ? new("notify-send", ["--", title, text])
            : OperatingSystem.IsMacOS() ? new("osascript", ["-e", "on run argv", "-e", "display notification (item 2 of argv) with title (item 1 of argv)", "-e", "end run", title, text])
            : null;
        if (start is null)
        {
            MainThread.Post(static () => Host.Current?.CallAttention());
            return;
        }
        try { Process.Start(start)?.Dispose(); }
        catch (Win32Exception) { MainThread.Post(static () => Host.Current?.CallAttention()); }
    }
}
