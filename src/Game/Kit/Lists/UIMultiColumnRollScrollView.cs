using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>A recycling list with several entries a line.</summary>
public class UIMultiColumnRollScrollView : RecyclingScrollView
{
    private static readonly NumberedNames boxNames = new("itemBox{0:000}");
    private static readonly NumberedNames cellNames = new("item{0:000}");

    [Authored("Holds the lines and nothing else. It says how many entries stand in a line, and how far apart.")]
    private SceneObject grid = null!;

    [Authored("Lines that may leave the view before the first of them goes to the other end.")]
    private int circulateObjectCount = 2;

    private readonly List<SceneObject> objects = [];
    private readonly Dictionary<SceneObject, List<SceneObject>> cellsOfLines = [];
    private SceneObject template = null!;
    private int originGridMaxParLine;
    private int displayItemCount;

    public enum ScrollDirection
    {
        None = 0,

        /// <summary>Towards the end of the list.</summary>
        Normal = 1,
        Reverse = 2,
    }

    /// <summary>Fills the cells of a line that has got another place; takes the number of the first entry in it.</summary>
    public Action<int, List<SceneObject>>? onUpdateItem { get; set; }

    /// <summary>The cells that are in use.</summary>
    public List<SceneObject> Objects => objects.FindAll(static cell => cell.IsActiveSelf);

    /// <summary>Number of lines that all entries take.</summary>
    public int MaxRoll => (itemCountMax + MaxPerRoll - 1) / MaxPerRoll;

    /// <summary>Entries in a line.</summary>
    public int MaxPerRoll => Math.Max(1, originGridMaxParLine);

    protected override int LineCount => MaxRoll;

    protected override int LinesBefore => circulateObjectCount;

    protected override NumberedNames LineNames => boxNames;

    /// <summary>Makes the cells, some lines more than the view holds, and gives them all. Their owner fills them.</summary>
    public List<SceneObject> Initialize(int itemCountMax, SceneObject template, int displayItemCount)
    {
        (this.itemCountMax, this.template) = (itemCountMax, template);
        this.displayItemCount = Math.Min(itemCountMax, displayItemCount);
        if (grid.GetComponent<Grid>() is { } measure)
        {
            originGridMaxParLine = measure.Columns;
            ReadGrid(measure);
            measure.DestroyNow();
        }

        ForgetSetup();
        GenerateContents(displayItemCount);
        LayLines();
        ShowEntries();
        FirstSetup();
        return objects;
    }

    /// <summary>Makes the cells and fills each of them now and whenever it shows another entry. The callback gets the entry's number and the cell's component.</summary>
    public List<SceneObject> Initialize<T>(int itemCountMax, SceneObject template, int displayItemCount, Action<int, T> onInitialize)
        where T : class
    {
        Initialize(itemCountMax, template, displayItemCount);
        onUpdateItem = (first, cells) =>
        {
            for (var i = 0; i < cells.Count; i++)
            {
                cells[i].SetActive(first + i < this.itemCountMax);
                if (cells[i].IsActiveSelf)
                {
                    onInitialize(first + i, cells[i].GetComponent<T>()!);
                }
            }
        };
        RefleshCurrentShowIndex();
        return objects;
    }

    /// <summary>
    /// Back to the start with another number of entries. The cells keep what they show until they are moved or
    /// <see cref="RefleshCurrentShowIndex"/> is called.
    /// </summary>
    public void ResetView(int itemCountMax)
    {
        this.itemCountMax = itemCountMax;
        displayItemCount = Math.Min(itemCountMax, objects.Count);
        ResetView();
    }

    /// <summary>The next time that the list is seen it is set up anew.</summary>
    public void ResetVariables() => ForgetSetup();

    /// <summary>Scrolls to an entry unless it is among those shown.</summary>
    public void ShowIndexItem(int index)
    {
        var line = index / MaxPerRoll;
        var first = RollCount * MaxPerRoll;
        if (line == RollCount || (first <= index && index <= first + displayItemCount))
        {
            return;
        }

        var amount = (float)line / (MaxRoll - 1);
        SetDragAmount(IsVertical ? 0 : amount, IsVertical ? amount : 0, updateBars: false);
    }

    /// <summary>Fills all cells anew where they are.</summary>
    public void RefleshCurrentShowIndex()
    {
        for (var i = 0; i < lines.Count; i++)
        {
            UpdateLine(RollCount + i, lines[i]);
        }
    }

    protected override void UpdateLine(int line, SceneObject node) => onUpdateItem?.Invoke(line * MaxPerRoll, cellsOfLines[node]);

    protected override void ShowEntries()
    {
        for (var i = 0; i < objects.Count; i++)
        {
            objects[i].SetActive(i < itemCountMax);
        }
    }

    /// <summary>Its cells show what there are entries for.</summary>
    protected override SceneObject AddLine()
    {
        var first = (RollCount + lines.Count) * MaxPerRoll;
        AddCells(MaxPerRoll);
        displayItemCount = Math.Min(itemCountMax, objects.Count);
        for (var i = 0; i < MaxPerRoll; i++)
        {
            cellsOfLines[lines[^1]][i].SetActive(first + i < itemCountMax);
        }

        return lines[^1];
    }

    private void GenerateContents(int count)
    {
        Util.DeleteAllChildren(grid);
        lines.Clear();
        objects.Clear();
        cellsOfLines.Clear();
        for (; count > 0; count -= MaxPerRoll)
        {
            AddCells(Math.Min(count, MaxPerRoll));
        }
    }

    private void AddCells(int count)
    {
        var line = new SceneObject(boxNames[lines.Count], grid);
        lines.Add(line);
        cellsOfLines.Add(line, []);
        for (var place = 0; place < count; place++)
        {
            var cell = MakeCell(line, template);
            cell.Name = cellNames[objects.Count];

            // The line stands in the middle of the view, whole or not.
            var shift = place - (MaxPerRoll - 1) / 2f;
            cell.LocalPosition = IsVertical ? new Vector3(shift * cellWidth, 0, 0) : new Vector3(0, -shift * cellHeight, 0);
            cellsOfLines[line].Add(cell);
            objects.Add(cell);
        }
    }
}
