using System.ComponentModel;
using System.Diagnostics;

namespace Marrowby.Engine;

/// <summary>Messages that the system shows while the player looks elsewhere.</summary>
public interface INotifications
{
    /// <summary>Shows a message after some seconds. One with the same number that still waits is replaced.</summary>
    void Schedule(long seconds, int id, string title, string text);

    /// <summary>
    /// Takes a message back. One that is due just now is shown all the same, because the game cancels it when it sees by itself that the time
    /// has come.
    /// </summary>
    void Cancel(int id);
    void CancelAll();
    void ClearShown();

    /// <summary>The game has the player's eyes, so nothing needs to be shown.</summary>
    bool HasFocus { get; }

    void SetFocus(bool hasFocus);
}

/// <summary>
/// Shows messages through the desktop as long as the program runs, minimised or not. It looks at the clock again and again, because
/// a timer stands still while the computer sleeps.
/// </summary>
public sealed class DesktopNotifications(Action<string, string>? show = null) : INotifications
{
    private static readonly TimeSpan LongestWait = TimeSpan.FromMinutes(1);

    /// <summary>The game's countdowns end on whole seconds, the messages in between.</summary>
    private static readonly TimeSpan Due = TimeSpan.FromSeconds(2);

    /// <summary>Several messages with one text are shown once when they are due so soon one after the other.</summary>
    private static readonly TimeSpan Burst = TimeSpan.FromMinutes(1);

    private readonly Dictionary<int, Message> waiting = [];

    /// <summary>When each text was due last.</summary>
    private readonly Dictionary<string, DateTimeOffset> told = [];

    private readonly Lock @lock = new();
    private volatile bool hasFocus = true;

    public bool HasFocus => hasFocus;

    public void Schedule(long seconds, int id, string title, string text)
    {
        var time = FrameClock.Provider;
        lock (@lock)
        {
            Remove(id);
            var message = new Message(title, text, time.GetUtcNow().AddSeconds(Math.Clamp(seconds, 0, int.MaxValue)));
            waiting[id] = message;
            message.Timer = time.CreateTimer(_ => Look(id, message), null, Timeout.InfiniteTimeSpan, Timeout.InfiniteTimeSpan);
            message.Wait();
        }
    }

    public void Cancel(int id)
    {
        Message? message;
        lock (@lock)
        {
            message = Remove(id);
        }

        if (message?.Left < Due)
        {
            Tell(message);
        }
    }

    public void CancelAll()
    {
        lock (@lock)
        {
            foreach (var message in waiting.Values)
            {
                message.Timer?.Dispose();
            }

            waiting.Clear();
        }
    }

    /// <summary>Desktops clear their messages themselves.</summary>
    public void ClearShown() { }

    public void SetFocus(bool hasFocus)
    {
        this.hasFocus = hasFocus;
        lock (@lock)
        {
            told.Clear();
        }
    }

    /// <summary>Shows the message if its time has come.</summary>
    private void Look(int id, Message message)
    {
        lock (@lock)
        {
            if (waiting.GetValueOrDefault(id) != message)
            {
                return;
            }

            if (message.Left > TimeSpan.Zero)
            {
                message.Wait();
                return;
            }

            Remove(id);
        }

        Tell(message);
    }

    private Message? Remove(int id)
    {
        if (waiting.Remove(id, out var message))
        {
            message.Timer?.Dispose();
        }

        return message;
    }

    private void Tell(Message message)
    {
        if (!hasFocus && !IsEcho(message.Text))
        {
            (show ?? Show)(message.Title, message.Text);
        }
    }

    private bool IsEcho(string text)
    {
        lock (@lock)
        {
            var now = FrameClock.Provider.GetUtcNow();
            var isEcho = told.TryGetValue(text, out var last) && now - last < Burst;
            told[text] = now;
            return isEcho;
        }
    }

    private static void Show(string title, string text)
    {
        // Texts go as arguments of their own, so nothing in them is taken for a command.
        ProcessStartInfo? start =
            OperatingSystem.IsLinux() ? new("notify-send", ["--", title, text])
            : OperatingSystem.IsMacOS() ? new("osascript", ["-e", "on run argv", "-e", "display notification (item 2 of argv) with title (item 1 of argv)", "-e", "end run", title, text])
            : null;
        if (start is null)
        {
            Host.Current?.CallAttention();
            return;
        }

        try { Process.Start(start)?.Dispose(); }
        catch (Win32Exception) { Host.Current?.CallAttention(); }
    }

    private sealed class Message(string title, string text, DateTimeOffset at)
    {
        public string Title => title;

        public string Text => text;

        public ITimer? Timer { get; set; }

        public TimeSpan Left => at - FrameClock.Provider.GetUtcNow();

        public void Wait()
        {
            var left = Left;
            Timer!.Change(left < TimeSpan.Zero ? TimeSpan.Zero : left > LongestWait ? LongestWait : left, Timeout.InfiniteTimeSpan);
        }
    }
}
