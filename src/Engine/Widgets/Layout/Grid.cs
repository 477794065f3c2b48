using System.Numerics;

namespace Marrowby.Engine;

public enum GridArrangement
{
    /// <summary>Line by line, from left to right.</summary>
    Horizontal,
    /// <summary>Column by column, from top to bottom.</summary>
    Vertical,
    /// <summary>Each child goes to the cell nearest to it.</summary>
    CellSnap,
}

/// <summary>
/// Puts children into cells of one size. The first cell's middle is the grid's own place, the others follow in whole steps
/// to the right and down; with another pivot the whole block is shifted. Children are placed when the grid wakes and when
/// <see cref="Reposition"/> is called, not on their own: code may move them in between.
/// </summary>
public class Grid : Container
{
    [Authored("Width and height of a cell; 0: an equal part of the grid, or as large as the largest child where that decides the grid's size.")] private Vector2 cell;
    [Authored("Cells in a line (columns), or in a column when the arrangement is vertical; 0: all.")] private int columns;
    [Authored("Distance between two lines, if it isn't the gap.")] private float lineGap = -1;
    [Authored("The way cells are filled.")] private GridArrangement arrangement;
    [Authored("Which point of the block of cells the grid's place is.")] private Pivot cellPivot = Pivot.TopLeft;
    [Authored("Sorts children by name first.")] private bool byName;
    [Authored("Gives hidden children a cell, too.")] private bool keepsHidden;
    [Authored("Children glide into their cells.")] private bool glides;

    private static readonly Comparison<SceneObject> Names = static (a, b) => string.CompareOrdinal(a.Name, b.Name);
    private readonly List<SceneObject> placed = [];
    private Vector2 step, cellSize;
    private int across = 1, down = 1;
    private bool isPending = true, wasPlaced;

    /// <summary>Called after every layout.</summary>
    public Action? Repositioned { get; set; }

    public GridArrangement Arrangement { get => arrangement; set => SetOption(ref arrangement, value); }
    public Pivot CellPivot { get => cellPivot; set => SetOption(ref cellPivot, value); }
    public Vector2 Cell { get => cell; set => SetOption(ref cell, value); }

    /// <summary>Cells in a line; 0 for any number.</summary>
    public int Columns { get => columns; set => SetOption(ref columns, value); }

    public bool OrdersByName { get => byName; set => SetOption(ref byName, value); }
    public bool KeepsHidden { get => keepsHidden; set => SetOption(ref keepsHidden, value); }
    public bool Glides { get => glides; set => glides = value; }

    /// <summary>From one cell to the next on the right, gap included.</summary>
    public float CellWidth
    {
        get => cell.X > 0 ? cell.X + Gap : StepNow.X;
        set => Cell = cell with { X = value - Gap };
    }

    /// <summary>From one cell to the next below, gap included.</summary>
    public float CellHeight
    {
        get => cell.Y > 0 ? cell.Y + LineGap : StepNow.Y;
        set => Cell = cell with { Y = value - LineGap };
    }

    public float LineGap
    {
        get => lineGap < 0 ? Gap : lineGap;
        set => SetOption(ref lineGap, value);
    }

    private Vector2 StepNow
    {
        get
        {
            _ = Size;
            return step;
        }
    }

    private void SetOption<T>(ref T option, T value)
    {
        option = value;
        RepositionLater();
    }

    // ---- Placing

    /// <summary>Places the children now.</summary>
    public override void Reposition()
    {
        isPending = true;
        MarkLayout();
        Layouts.Settle(this);
        if (isPending)
        {
            Place();
        }
    }

    /// <summary>Places the children with the next layout, at the end of this frame at the latest.</summary>
    public void RepositionLater()
    {
        isPending = true;
        MarkLayout();
    }

    /// <summary>The children that get a cell, in their order.</summary>
    public List<SceneObject> ChildList
    {
        get
        {
            var found = new List<SceneObject>();
            Collect(found);
            return found;
        }
    }

    private void Collect(List<SceneObject> found)
    {
        found.Clear();
        for (var i = 0; i < Object.ChildCount; i++)
        {
            var child = Object.GetChild(i);
            if ((keepsHidden || child.IsActiveSelf) && child.GetComponent<Widget>() is not { IsAnchored: true })
            {
                found.Add(child);
            }
        }

        if (byName)
        {
            found.Sort(Names);
        }
    }

    /// <summary>Gives each listed child its place.</summary>
    protected virtual void ResetPosition(List<SceneObject> children)
    {
        var shift = CellShift;
        int x = 0, y = 0;
        foreach (var child in children)
        {
            var place = arrangement switch
            {
                GridArrangement.CellSnap => new Vector2(Snap(child.LocalPosition.X, this.step.X), Snap(child.LocalPosition.Y, this.step.Y)),
                GridArrangement.Vertical => new Vector2(this.step.X * y, -this.step.Y * x) - shift,
                _ => new Vector2(this.step.X * x, -this.step.Y * y) - shift,
            };
            SetPosition(child, new Vector3(place, child.LocalPosition.Z));
            if (++x < columns || columns <= 0)
            {
                continue;
            }

            x = 0;
            y++;
        }

        static float Snap(float value, float step) => step > 0 ? MathF.Round(value / step) * step : value;
    }

    /// <summary>From the first cell to the point that the pivot names.</summary>
    protected Vector2 CellShift
    {
        get
        {
            var part = cellPivot.Fraction();
            return new Vector2((across - 1) * step.X * part.X, -(down - 1) * step.Y * (1 - part.Y));
        }
    }

    /// <summary>Moves a child to its cell, at once or gliding.</summary>
    protected void SetPosition(SceneObject child, Vector3 place)
    {
        if (glides && wasPlaced && child.IsActive && Vector3.DistanceSquared(child.LocalPosition, place) >= 0.0001f)
        {
            SpringMove.Begin(child, place);
        }
        else
        {
            child.LocalPosition = place;
        }
    }

    private void Place()
    {
        Collect(placed);
        ResetPosition(placed);
        isPending = false;
        wasPlaced = true;
        Repositioned?.Invoke();
    }

    // ---- Layout

    internal override bool Arranges => false;

    /// <summary>Gives a child whose content changed its size anew; its place stays.</summary>
    internal void Fit(Widget child)
    {
        child.GiveWidth(WidthIn(child, cellSize.X, AlignOf(child)));
        child.GiveHeight(HeightIn(child, cellSize.Y, AlignOf(child)));
    }

    /// <summary>The grid's place is the middle of its first cell, or the point of the block that the pivot names.</summary>
    protected override Vector2 Origin
    {
        get
        {
            var size = SettledSize;
            if (size.X <= 0 || size.Y <= 0)
            {
                return new Vector2(0.5f);
            }

            var shift = CellShift;
            return new Vector2((Padding.Left + cellSize.X / 2 + shift.X) / size.X, 1 - (Padding.Top + cellSize.Y / 2 - shift.Y) / size.Y);
        }
    }

    private (int Across, int Down) Count()
    {
        Collect(placed);
        var count = Math.Max(1, placed.Count);
        var first = columns > 0 ? Math.Min(columns, count) : count;
        var second = columns > 0 ? (count + columns - 1) / columns : 1;
        return arrangement is GridArrangement.Vertical ? (second, first) : (first, second);
    }

    protected override float ContentWidth()
    {
        var across = Count().Across;
        var width = cell.X;
        if (width <= 0)
        {
            foreach (var child in placed)
            {
                if (child.GetComponent<Widget>() is { } widget)
                {
                    width = MathF.Max(width, widget.NeededWidth);
                }
            }
        }

        return Padding.Width + across * width + (across - 1) * Gap;
    }

    protected override void OnWidthSettled()
    {
        (across, down) = Count();
        // Cells without a width of their own share the grid's, also when the last line isn't full.
        var shares = arrangement is not GridArrangement.Vertical && columns > 0 && FixedOrGiven ? columns : across;
        var width = cell.X > 0 ? cell.X : MathF.Max(0, (SettledSize.X - Padding.Width - (shares - 1) * Gap) / shares);
        cellSize.X = width;
        step.X = width + Gap;
        foreach (var child in placed)
        {
            if (child.GetComponent<Widget>() is { } widget)
            {
                widget.GiveWidth(WidthIn(widget, width, AlignOf(widget)));
            }
        }
    }

    private bool FixedOrGiven => FixedWidth > 0 || IsAnchored || FlowParent is not null;

    protected override float ContentHeight()
    {
        var height = CellHeightNow();
        return Padding.Height + down * height + (down - 1) * LineGap;
    }

    private float CellHeightNow()
    {
        if (cell.Y > 0)
        {
            return cell.Y;
        }

        float height = 0;
        foreach (var child in placed)
        {
            if (child.GetComponent<Widget>() is { } widget)
            {
                height = MathF.Max(height, widget.NeededHeight);
            }
        }

        return height;
    }

    protected override void OnSizeSettled()
    {
        // Where the grid got its height from above, the lines share it; else this gives them what they asked for.
        cellSize.Y = cell.Y > 0 ? cell.Y : MathF.Max(0, (SettledSize.Y - Padding.Height - (down - 1) * LineGap) / down);
        step.Y = cellSize.Y + LineGap;
        foreach (var child in placed)
        {
            if (child.GetComponent<Widget>() is { } widget)
            {
                widget.GiveHeight(HeightIn(widget, cellSize.Y, AlignOf(widget)));
            }
        }

        if (isPending)
        {
            Place();
        }
    }

    protected internal override void OnEnabled()
    {
        base.OnEnabled();
        if (!wasPlaced)
        {
            RepositionLater();
        }
    }
}
