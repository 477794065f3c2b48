namespace Marrowby.Engine;

/// <summary>
/// A widget that gives its children their places, and shows a picture behind them if it has one. Children that are
/// inactive or anchored, and nodes without a widget, are left alone.
/// </summary>
public abstract class Container : Picture
{
    [Authored("Room between the sides and the children: \"24\", \"12 24\" (vertical, horizontal) or \"top right bottom left\".")] private Edges padding;
    [Authored("Distance between two children.")] private float gap;

    [Authored("How children without a wish of their own stand across: in a row from top to bottom, elsewhere from left to right.")] private Align items;

    /// <summary>The children that have a place in here, in order; refreshed with every layout.</summary>
    private protected readonly List<Widget> Flow = [];

    public Edges Padding
    {
        get => padding;
        set
        {
            if (padding == value)
            {
                return;
            }

            padding = value;
            MarkLayout();
        }
    }

    public float Gap
    {
        get => gap;
        set
        {
            if (gap == value)
            {
                return;
            }

            gap = value;
            MarkLayout();
        }
    }

    public Align Items
    {
        get => items;
        set
        {
            if (items == value)
            {
                return;
            }

            items = value;
            MarkLayout();
        }
    }

    /// <summary>Places the children now instead of at the end of the frame.</summary>
    public virtual void Reposition()
    {
        MarkLayout();
        Layouts.Settle(this);
    }

    /// <summary>How a child stands that has no wish of its own, when the container has none either.</summary>
    private protected virtual Align UsualAlign(Widget child) => Align.Stretch;

    /// <summary>Whether children are placed automatically whenever something changes.</summary>
    internal virtual bool Arranges => true;

    protected internal override bool CanStretch => true;

    private protected void CollectFlow()
    {
        Flow.Clear();
        for (var i = 0; i < Object.ChildCount; i++)
        {
            var child = Object.GetChild(i);
            if (!child.IsActiveSelf || child.GetComponent<Widget>() is not { IsAnchored: false } widget)
            {
                continue;
            }

            widget.Host = this;
            if (HasPlace(widget))
            {
                Flow.Add(widget);
                continue;
            }

            widget.GiveWidth(0);
            widget.GiveHeight(0);
        }
    }

    /// <summary>Whether a child counts; one without a place leaves no gap either.</summary>
    private protected virtual bool HasPlace(Widget child) => true;

    /// <summary>How a child stands across. Pictures of a natural size are centred where others are stretched.</summary>
    private protected Align AlignOf(Widget child)
    {
        var align = child.Align is not Align.Inherit ? child.Align : items is not Align.Inherit ? items : UsualAlign(child);
        return align is Align.Stretch && !child.CanStretch ? Align.Center : align;
    }

    private protected float WidestChild()
    {
        float widest = 0;
        foreach (var child in Flow)
        {
            widest = MathF.Max(widest, child.NeededWidth);
        }

        return widest;
    }

    private protected float HighestChild()
    {
        float highest = 0;
        foreach (var child in Flow)
        {
            highest = MathF.Max(highest, child.NeededHeight);
        }

        return highest;
    }

    /// <summary>The width of a child in a room of that width.</summary>
    private protected static float WidthIn(Widget child, float room, Align align)
    {
        if (child.FixedWidth > 0)
        {
            return child.FixedWidth;
        }

        if (align is Align.Stretch)
        {
            return room;
        }

        var needed = child.NeededWidth;
        return child.CanShrink ? MathF.Min(needed, room) : needed;
    }

    private protected static float HeightIn(Widget child, float room, Align align) =>
        child.FixedHeight > 0 ? child.FixedHeight : align is Align.Stretch ? room : child.NeededHeight;

    private protected static float Shift(Align align, float free) => align switch
    {
        Align.Center => free / 2,
        Align.End => free,
        _ => 0,
    };
}
