using System.Numerics;

namespace Marrowby.Engine;

/// <summary>How a panel comes to its render queues.</summary>
public enum QueueMode
{
    /// <summary>Right above what lies below it.</summary>
    Automatic,
    /// <summary>From a given queue on; what follows goes above it.</summary>
    StartAt,
}

/// <summary>
/// Draws the widgets below it, and cuts off what lies outside its clip region if it has one. Panels lie above each other
/// by depth, and taps are given out in the same order. Only a panel in which something changed is built anew.
/// </summary>
[LateRank(LateRanks.Panels)]
public sealed partial class Panel : Component, IParentAware
{
    [Authored("Order among the panels; higher ones lie above.")] private int depth;
    [Authored("Fades everything in the panel.")] private float alpha = 1;
    [Authored("Cuts off what lies outside the clip region.")] private bool clips;
    [Authored("Centre x and y, width and height of the clip region; all 0: the widget on the same object, or the one above.")] private Vector4 clip;
    [Authored("Width of the soft edge at the sides, and above and below.")] private Vector2 softness;
    [Authored("Is seen also where the panels above it are cut off.")] private bool overhangs;
    [Authored("How the panel comes to its render queues.")] private QueueMode queues;
    [Authored("First render queue when it is given.")] private int startingQueue = DefaultQueue;

    public const int DefaultQueue = 3000;

    // Copies of a scrolled list stand where it stood.
    [Authored] private Vector2 clipOffset;

    /// <summary>All living panels whose object is active, in no special order.</summary>
    public static IReadOnlyList<Panel> All => Panels.All;

    public int Depth
    {
        get => depth;
        set
        {
            if (depth == value)
            {
                return;
            }

            depth = value;
            Panels.IsOrderStale = true;
        }
    }

    public float Alpha
    {
        get => alpha;
        set => alpha = Math.Clamp(value, 0, 1);
    }

    /// <summary>Its own alpha and that of all panels above it.</summary>
    public float FinalAlpha => ParentPanel is { } up ? alpha * up.FinalAlpha : alpha;

    public QueueMode Queues
    {
        get => queues;
        set => queues = value;
    }

    /// <summary>The first render queue: the one given, or the one that the last frame gave it.</summary>
    public int StartingQueue
    {
        get => startingQueue;
        set => startingQueue = value;
    }

    /// <summary>Size of the window in units of the interface.</summary>
    public static Vector2 WindowSize => WidgetRoot.Current.Alive()?.Size ?? new Vector2(1138, 640);

    // ---- Clipping

    public bool Clips
    {
        get => clips || clip.Z > 0 || clip.W > 0;
        set => clips = value;
    }

    /// <summary>Centre x and y, width and height, in the panel's own space and without the offset.</summary>
    public Vector4 Clip
    {
        get => clip.Z > 0 || clip.W > 0 ? clip : Object.GetComponent<Widget>() is { } own ? Region(own.LocalBox) : RegionAbove();
        set
        {
            clip = value;
            clips = true;
        }
    }

    /// <summary>Moves the clip region over the content; scroll views move the panel the other way at the same time.</summary>
    public Vector2 ClipOffset
    {
        get => clipOffset;
        set => clipOffset = value;
    }

    public Vector2 Softness
    {
        get => softness;
        set => softness = value;
    }

    /// <summary>Centre and half size of what can be seen, in the panel's own space, with the offset.</summary>
    public Vector4 ClipRange
    {
        get
        {
            var region = Clip;
            return new Vector4(region.X + clipOffset.X, region.Y + clipOffset.Y, region.Z / 2, region.W / 2);
        }
    }

    /// <summary>What can be seen, in the panel's own space.</summary>
    public Box ClipBox
    {
        get
        {
            var range = ClipRange;
            return new Box(range.X - range.Z, range.Y - range.W, range.X + range.Z, range.Y + range.W);
        }
    }

    /// <summary>What can be seen of the panel in the world: its own clip region within those of the panels above.</summary>
    public ClipRegion WorldClip
    {
        get
        {
            Box? seen = null;
            var soft = Vector2.Zero;
            for (var panel = this; panel is not null; panel = panel.overhangs ? null : panel.ParentPanel)
            {
                if (!panel.Clips)
                {
                    continue;
                }

                var box = panel.ClipBox;
                var a = panel.Object.ToWorld(new Vector2(box.Left, box.Bottom));
                var b = panel.Object.ToWorld(new Vector2(box.Right, box.Top));
                box = new Box(MathF.Min(a.X, b.X), MathF.Min(a.Y, b.Y), MathF.Max(a.X, b.X), MathF.Max(a.Y, b.Y));
                if (seen is null)
                {
                    soft = panel.softness * MathF.Abs(panel.Object.Scale.X);
                }

                seen = seen?.Cut(box) ?? box;
            }

            return seen is { } region ? ClipRegion.To(region, soft) : ClipRegion.None;
        }
    }

    /// <summary>The widget above frames the view; the panel moves under it, so its own shift is taken out.</summary>
    private Vector4 RegionAbove()
    {
        if (Object.Parent?.GetComponentInParent<Widget>() is not { } frame)
        {
            return default;
        }

        var box = frame.LocalBox;
        var a = Object.ToLocal(frame.Object.ToWorld(new Vector3(box.Left, box.Bottom, 0)));
        var b = Object.ToLocal(frame.Object.ToWorld(new Vector3(box.Right, box.Top, 0)));
        return Region(new Box(a.X - clipOffset.X, a.Y - clipOffset.Y, b.X - clipOffset.X, b.Y - clipOffset.Y));
    }

    private static Vector4 Region(in Box box) => new(box.Center, box.Width, box.Height);

    /// <summary>Whether a point of the world is cut off, by this panel or one above it.</summary>
    public bool IsCutOff(Vector2 point)
    {
        for (var panel = this; panel is not null; panel = panel.ParentPanel)
        {
            if (!panel.Clips)
            {
                continue;
            }

            var local = panel.Object.ToLocal(new Vector3(point, 0));
            if (!panel.ClipBox.Contains(new Vector2(local.X, local.Y)))
            {
                return true;
            }
        }

        return false;
    }

    // ---- Tree

    private Panel? parentPanel;
    private bool isParentKnown;

    /// <summary>The nearest panel above this one.</summary>
    public Panel? ParentPanel
    {
        get
        {
            if (isParentKnown && (parentPanel is null || !parentPanel.IsDestroyed))
            {
                return parentPanel;
            }

            parentPanel = Object.Parent?.GetComponentInParent<Panel>();
            isParentKnown = true;
            return parentPanel;
        }
    }

    void IParentAware.OnParentChanged() => isParentKnown = false;

    protected internal override void OnEnabled()
    {
        Widget.JoinInterface(Object);
        Panels.Add(this);
        Come();
        MarkOrder();
        // What was drawn by the panel above is this one's now.
        ParentPanel?.MarkOrder();
    }

    protected internal override void OnDisabled()
    {
        Panels.Remove(this);
        Leave();
        ParentPanel?.MarkOrder();
    }

    /// <summary>The first panel of a frame runs the others too, so that queues follow each other.</summary>
    protected internal override void OnLateUpdate() => Panels.RunOnce();
}
