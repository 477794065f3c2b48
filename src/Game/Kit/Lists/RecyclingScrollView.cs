using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>
/// A list of any length that shows its entries through a few lines. A line that has left the view goes to the other end and
/// gets new entries; nothing else moves. The list says how long all lines would be, so scroll bars and springs work as
/// usual.
/// </summary>
public abstract class RecyclingScrollView : ScrollView
{
    private const float notSetUp = -999999;

    [Authored("Width and height of what is seen of an entry; 0: the grid's cell.")]
    protected Vector2 contentSize;

    [Authored("Writes remarks into the log.")]
    private bool log;

    private float startOffset = notSetUp;
    private Box contentBounds;

    /// <summary>The lines that exist, in the order in which they are seen. The first one shows line <see cref="RollCount"/>.</summary>
    protected readonly List<SceneObject> lines = [];

    protected float cellWidth;
    protected float cellHeight;

    /// <summary>Number of entries.</summary>
    protected int itemCountMax;

    public int RollCount { get; private set; }

    public bool IsVertical => Movement == ScrollMovement.Vertical;

    public bool IsHorizontal => Movement == ScrollMovement.Horizontal;

    /// <summary>From one line to the next.</summary>
    public float CellSize => IsVertical ? cellHeight : cellWidth;

    public override Box Bounds => lines.Count > 0 ? contentBounds : base.Bounds;

    /// <summary>Number of lines that all entries take.</summary>
    protected abstract int LineCount { get; }

    /// <summary>Lines that may leave the view before the first of them goes to the other end.</summary>
    protected abstract int LinesBefore { get; }

    protected abstract NumberedNames LineNames { get; }

    /// <summary>
    /// Lets the caller fill the list anew, and goes back to where it was scrolled to, so that the player who works through a long
    /// list needn't look for the place again.
    /// </summary>
    public void KeepPlace(Action fill)
    {
        var place = startOffset == notSetUp ? Vector2.Zero : DragAmount;
        fill();
        if (place != Vector2.Zero && startOffset != notSetUp)
        {
            SetDragAmount(place.X, place.Y);
        }
    }

    /// <summary>A line has got another place: its entries are others now.</summary>
    protected abstract void UpdateLine(int line, SceneObject node);

    /// <summary>Takes over the measures of the grid that a template put there. It would lay the cells out again and again.</summary>
    protected void ReadGrid(Grid grid)
    {
        (cellWidth, cellHeight) = (grid.CellWidth, grid.CellHeight);
        grid.Object.LocalPosition = Vector3.Zero;
        if (contentSize == Vector2.Zero)
        {
            contentSize = grid.Cell;
        }
    }

    protected SceneObject MakeCell(SceneObject parent, SceneObject template)
    {
        var cell = Util.InstantiateTo(parent, template);
        if (cell.GetComponent<Widget>() is { } widget)
        {
            widget.Size = contentSize;
        }

        return cell;
    }

    /// <summary>The list stands where it was made, with its first entries in view. Runs once the list is seen and has any.</summary>
    protected void FirstSetup()
    {
        if (startOffset != notSetUp || !IsActiveAndEnabled || itemCountMax == 0)
        {
            return;
        }

        CalculateBounds();
        ResetPosition();
        startOffset = Offset;
        LayLines();
        ShowEntries();
        DebugLog("-----startOffset:" + startOffset + "------");
    }

    /// <summary>The next time that the list is seen it is set up anew.</summary>
    protected void ForgetSetup()
    {
        startOffset = notSetUp;
        RollCount = 0;
    }

    /// <summary>Back to the start, with another number of entries.</summary>
    protected void ResetView()
    {
        CalculateBounds();
        ResetPosition();
        ShowEntries();
        FirstSetup();
    }

    /// <summary>Hides what there are no entries for.</summary>
    protected abstract void ShowEntries();

    /// <summary>Puts all lines to their places without telling anybody, the first one to the first entries.</summary>
    protected void LayLines()
    {
        RollCount = 0;
        for (var i = 0; i < lines.Count; i++)
        {
            Place(lines[i], i);
            lines[i].SetAsLastSibling();
        }
    }

    /// <summary>The room that all lines would take. The middle of the first one is the list's own place.</summary>
    private void CalculateBounds()
    {
        var half = contentSize / 2;
        var rest = Math.Max(0, LineCount - 1);
        contentBounds = IsVertical
            ? new Box(-half.X, -half.Y - rest * cellHeight, half.X, half.Y)
            : new Box(-half.X, -half.Y, half.X + rest * cellWidth, half.Y);
        InvalidateBounds();
        DebugLog("Size " + contentBounds);
    }

    protected void DebugLog(string text)
    {
        if (log)
        {
            Debug.Log(text);
        }
    }

    protected override void OnEnabled() => FirstSetup();

    protected override void OnLateUpdate()
    {
        base.OnLateUpdate();
        if (startOffset != notSetUp && lines.Count > 0)
        {
            FillView();
            Circulate();
        }
    }

    /// <summary>Makes one more line, after those that exist. Its place and entries are still to come.</summary>
    protected abstract SceneObject AddLine();

    /// <summary>The window may be larger than its lines were counted for, or become so.</summary>
    private void FillView()
    {
        var view = Panel.ClipBox;
        var needed = Math.Min(LineCount, (int)MathF.Ceiling((IsVertical ? view.Height : view.Width) / CellSize) + LinesBefore + 1);
        while (lines.Count < needed)
        {
            var line = RollCount + lines.Count;
            var node = AddLine();
            Place(node, line);
            UpdateLine(line, node);
        }
    }

    /// <summary>The edge at which the view begins. It stays true when the window, and the view with it, gets another size.</summary>
    private float Offset => IsVertical ? -Panel.ClipBox.Top : Panel.ClipBox.Left;

    private void Circulate()
    {
        var passed = (Offset - startOffset) / CellSize;
        var target = RollCount;
        if (passed > LinesBefore + RollCount)
        {
            target = (int)MathF.Ceiling(passed - LinesBefore);
        }
        else if (passed < LinesBefore + RollCount - 1)
        {
            target = (int)MathF.Floor(passed - LinesBefore + 1);
        }

        target = Math.Clamp(target, 0, Math.Max(0, LineCount - lines.Count));
        if (Math.Abs(target - RollCount) >= lines.Count)
        {
            Jump(target);
        }

        while (RollCount < target)
        {
            CirculateTopItem();
        }

        while (RollCount > target)
        {
            CirculateBottomItem();
        }
    }

    private void CirculateTopItem()
    {
        DebugLog("-----Circulate Top Item-------");
        var node = lines[0];
        lines.RemoveAt(0);
        lines.Add(node);
        node.SetAsLastSibling();
        var line = lines.Count + RollCount++;
        Place(node, line);
        UpdateLine(line, node);
    }

    private void CirculateBottomItem()
    {
        DebugLog("-----Circulate Bottom Item-------");
        var node = lines[^1];
        lines.RemoveAt(lines.Count - 1);
        lines.Insert(0, node);
        node.SetAsFirstSibling();
        Place(node, --RollCount);
        UpdateLine(RollCount, node);
    }

    /// <summary>Nothing of what was seen is seen any more: the scroll bar was drawn far away.</summary>
    private void Jump(int target)
    {
        RollCount = target;
        for (var i = 0; i < lines.Count; i++)
        {
            Place(lines[i], target + i);
            UpdateLine(target + i, lines[i]);
        }
    }

    private void Place(SceneObject node, int line)
    {
        node.Name = LineNames[line];
        node.LocalPosition = IsVertical ? new Vector3(0, -cellHeight * line, 0) : new Vector3(cellWidth * line, 0, 0);
    }
}
