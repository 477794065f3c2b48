namespace Marrowby.Engine;

/// <summary>
/// All panels in their order. Once a frame, layouts are settled, changed panels are built anew, and render queues are
/// handed out from the lowest panel to the highest.
/// </summary>
internal static class Panels
{
    public static readonly List<Panel> All = [];
    public static bool IsOrderStale;

    /// <summary>Those that are no longer among all, but still drawn.</summary>
    public static readonly List<Panel> Leaving = [];
    private static readonly List<Panel> Sorted = [];
    private static readonly Comparison<Panel> ByDepth = static (a, b) => a.Depth != b.Depth ? a.Depth.CompareTo(b.Depth) : a.Sequence.CompareTo(b.Sequence);
    private static (float, int) letters;
    private static long lastFrame = -1, sequence;

    public static void Add(Panel panel)
    {
        panel.Sequence = ++sequence;
        All.Add(panel);
        IsOrderStale = true;
    }

    public static void Remove(Panel panel)
    {
        All.Remove(panel);
        IsOrderStale = true;
    }

    public static void RunOnce()
    {
        if (lastFrame == FrameClock.Count)
        {
            return;
        }

        lastFrame = FrameClock.Count;
        Layouts.RunFrame();
        if (IsOrderStale)
        {
            Sort();
        }
        // Letters are made for the pixels that they cover, and may all have lost their places.
        var letters = (WidgetRoot.PixelsPerUnit, GlyphCache.Version);
        if (letters != Panels.letters)
        {
            Panels.letters = letters;
            foreach (var panel in Sorted)
            {
                panel.RedrawAll();
            }
        }

        // A panel that starts at a given queue lifts the running value, but never lowers it for those above.
        var running = Panel.DefaultQueue;
        foreach (var panel in Sorted)
        {
            try { panel.Rebuild(); }
            catch (Exception e) { Log.Exception(e, panel); }

            if (panel.Queues is QueueMode.Automatic)
            {
                panel.StartingQueue = running;
            }

            panel.AssignQueues();
            running = Math.Max(running, panel.StartingQueue + panel.QueueCount);
        }

        Leaving.RemoveAll(static panel => panel.EndLeaving());
        Lifecycle.EachGoing(Hide);
    }

    /// <summary>What goes at the end of this frame would be drawn once more, over what has come in its place.</summary>
    private static void Hide(SceneObject going)
    {
        var panels = going.GetComponentsInChildren<Panel>();
        if (panels.Count > 0 && !panels[0].IsBeingReplaced())
        {
            panels.ForEach(static panel => panel.HideBatches());
        }
    }

    private static void Sort()
    {
        IsOrderStale = false;
        Sorted.Clear();
        Sorted.AddRange(All);
        Sorted.Sort(ByDepth);
        for (var i = 0; i < Sorted.Count; i++)
        {
            Sorted[i].Order = i;
        }
    }

    public static void Clear()
    {
        Layouts.Clear();
        All.Clear();
        Leaving.Clear();
        Sorted.Clear();
        IsOrderStale = false;
        lastFrame = -1;
    }
}
