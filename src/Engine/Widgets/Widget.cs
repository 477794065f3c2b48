using System.Numerics;

namespace Marrowby.Engine;

/// <summary>
/// A rectangle of the user interface, in units of which 640 are the window's height. On its own it is invisible: it
/// groups, gives room, or carries a touch area. Within its panel a widget is drawn above those of a smaller depth, and
/// among equals above its parent and its elder siblings. It fades with the widgets above it.
/// </summary>
[Element]
public partial class Widget : Component, IParentAware
{
    [Authored("Colour that everything drawn is multiplied with.")] private Color color = Color.White;
    [Authored("Order within the panel; equal ones follow the tree.")] private int depth;
    [Authored("Render queues left free above it, for figures and effects that stand in it.")] private int room;

    private Panel? panel;
    private bool isPanelKnown;

    /// <summary>Its own colour. The alpha counts for all widgets below, too.</summary>
    public Color Color
    {
        get => color;
        set
        {
            if (color == value)
            {
                return;
            }

            color = value;
            MarkShape();
        }
    }

    public float Alpha
    {
        get => color.A;
        set => Color = color with { A = value };
    }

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
            panel?.MarkOrder();
        }
    }

    public int Room
    {
        get => room;
        set
        {
            if (room == value)
            {
                return;
            }

            room = value;
            panel?.MarkOrder();
        }
    }

    /// <summary>The nearest panel above, which draws this widget; null while there is none.</summary>
    public Panel? Panel
    {
        get
        {
            if (isPanelKnown && (panel is null || !panel.IsDestroyed))
            {
                return panel;
            }

            panel = Object.GetComponentInParent<Panel>();
            isPanelKnown = true;
            return panel;
        }
    }

    /// <summary>The panel that draws it has the last word: it may be younger than the widget.</summary>
    internal void JoinPanel(Panel panel)
    {
        this.panel = panel;
        isPanelKnown = true;
    }

    /// <summary>The panel forgets it. One that is drawn by another panel meanwhile keeps its place there.</summary>
    internal void LeaveOrder(Panel panel)
    {
        if (this.panel == panel)
        {
            Order = -1;
        }
    }

    /// <summary>Place in the panel's drawing order, by which taps are given out too; -1 while it isn't drawn.</summary>
    internal int Order = -1;

    /// <summary>The render queue in which the widget was drawn last; 0 while it draws nothing.</summary>
    public int RenderQueue { get; internal set; }

    /// <summary>True once the panel has drawn it: what stands in the widget can then be placed above it.</summary>
    public bool HasRenderQueue => RenderQueue > 0 && IsActiveAndEnabled;

    // ---- Geometry

    /// <summary>What was drawn last, in the widget's own space. Filled anew only when the shape was marked.</summary>
    internal readonly WidgetShape Shape = new();
    internal bool IsShapeStale = true;
    internal int SeenPlacement = -1, BatchIndex = -1;
    private Vector2 contentShift;

    /// <summary>Draws all widgets below this one shifted, without moving them: what stands on a pressed button sinks with it.</summary>
    public Vector2 ContentShift
    {
        get => contentShift;
        set
        {
            if (contentShift == value)
            {
                return;
            }

            contentShift = value;
            panel?.MarkShapes();
        }
    }

    /// <summary>Fetches its pictures, in several frames if need be. True once it can be drawn without a wait.</summary>
    protected internal virtual bool GetReady() => true;

    /// <summary>Draws the widget into its shape. Called when something that shows has changed.</summary>
    protected internal virtual void Draw(WidgetShape shape) { }

    /// <summary>
    /// Pixels that one unit of this widget takes, for shapes that are made for a size. What the whole panel is scaled by
    /// doesn't count: it is a passing movement.
    /// </summary>
    protected float PixelDensity
    {
        get
        {
            var within = Panel is { } panel && panel.Object.Scale.X != 0 ? MathF.Abs(Object.Scale.X / panel.Object.Scale.X) : 1;
            return WidgetRoot.PixelsPerUnit * MathF.Max(within, 0.01f);
        }
    }

    /// <summary>Says that the widget looks different now; its panel draws it anew at the end of the frame.</summary>
    public void MarkShape()
    {
        IsShapeStale = true;
        panel?.MarkShapes();
    }

    // ---- Life

    /// <summary>Nothing of the interface needs to be told its layer.</summary>
    internal static void JoinInterface(SceneObject node)
    {
        if (node.Layer == 0)
        {
            node.Layer = Layers.UI;
        }
    }

    protected internal override void OnEnabled()
    {
        JoinInterface(Object);
        MarkLayout();
        Panel?.MarkOrder();
    }

    protected internal override void OnDisabled()
    {
        RenderQueue = 0;
        Order = -1;
        FlowParent?.MarkLayout();
        panel?.MarkOrder();
    }

    void IParentAware.OnParentChanged()
    {
        panel?.MarkOrder();
        isPanelKnown = false;
        Host?.MarkLayout();
        Host = null;
        if (!Object.IsActive)
        {
            return;
        }

        MarkLayout();
        Panel?.MarkOrder();
    }

    /// <summary>The container that placed it last.</summary>
    internal Container? Host;

    // ---- Bounds

    /// <summary>The rectangle around all active widgets of a node and below it, in the space of another node; null if there are none.</summary>
    public static Box? BoundsOf(SceneObject node, SceneObject? space = null, bool includeInactive = false)
    {
        Box? all = null;
        Layouts.Run();
        Enclose(node, space, includeInactive, ref all);
        return all;
    }

    private static void Enclose(SceneObject node, SceneObject? space, bool includeInactive, ref Box? all)
    {
        if (!includeInactive && !node.IsActiveSelf)
        {
            return;
        }

        if (node.GetComponent<Widget>() is { Enabled: true } widget)
        {
            Span<Vector3> corners = stackalloc Vector3[4];
            widget.GetWorldCorners(corners);
            foreach (var corner in corners)
            {
                var at = space?.ToLocal(corner) ?? corner;
                var point = new Box(at.X, at.Y, at.X, at.Y);
                all = all?.Join(point) ?? point;
            }
        }

        for (var i = 0; i < node.ChildCount; i++)
        {
            Enclose(node.GetChild(i), space, includeInactive, ref all);
        }
    }
}
