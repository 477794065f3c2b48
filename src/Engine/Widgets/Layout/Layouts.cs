namespace Marrowby.Engine;

/// <summary>The widgets whose layout is out of date, and those tied to something that moves on its own.</summary>
internal static class Layouts
{
    private static readonly List<Widget> Queue = [], Followers = [];
    private static bool isRunning;

    public static bool HasPending => Queue.Count > 0 && !isRunning;

    public static void Add(Widget widget)
    {
        if (widget.IsLayoutQueued)
        {
            return;
        }

        widget.IsLayoutQueued = true;
        Queue.Add(widget);
    }

    /// <summary>Brings a widget up to date, whatever it depends on included.</summary>
    public static void Settle(Widget widget)
    {
        if (isRunning)
        {
            return;
        }

        Run();
        if (!widget.IsStale)
        {
            return;
        }
        // Never announced: a part of a stored template, or of an object that has not been awake yet.
        isRunning = true;
        try { widget.LayOutFromAbove(); }
        finally { isRunning = false; }
    }

    public static void Run()
    {
        if (isRunning || Queue.Count == 0)
        {
            return;
        }

        isRunning = true;
        try
        {
            for (var i = 0; i < Queue.Count; i++)
            {
                var widget = Queue[i];
                widget.IsLayoutQueued = false;
                if (widget.IsDestroyed)
                {
                    continue;
                }

                try { widget.LayOut(); }
                catch (Exception e) { Log.Exception(e, widget); }
            }
        }
        finally
        {
            Queue.Clear();
            isRunning = false;
        }
    }

    /// <summary>Keeps an eye on the target of a widget that is tied to something else than the widget above it.</summary>
    public static void Follow(Widget widget)
    {
        if (widget.IsFollower || !widget.HasForeignTarget)
        {
            return;
        }

        widget.IsFollower = true;
        Followers.Add(widget);
    }

    /// <summary>Once a frame, before the panels are rebuilt.</summary>
    public static void RunFrame()
    {
        for (var i = Followers.Count - 1; i >= 0; i--)
        {
            var widget = Followers[i];
            if (widget.IsDestroyed || !widget.HasForeignTarget)
            {
                widget.IsFollower = false;
                Followers[i] = Followers[^1];
                Followers.RemoveAt(Followers.Count - 1);
            }
            else if (widget.Object.IsActive && widget.HasTargetMoved())
            {
                widget.MarkLayout();
            }
        }

        Run();
    }

    public static void Clear()
    {
        Queue.Clear();
        Followers.Clear();
    }
}
