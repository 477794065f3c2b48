using Marrowby.Engine;

namespace Marrowby;

/// <summary>A recycling list with one entry a line. The caller fills the first cells, and the others when <see cref="onUpdateItem"/> asks for it.</summary>
public class UIRollScrollView : RecyclingScrollView
{
    private static readonly NumberedNames cellNames = new("item{0:000}");

    [Authored("Holds the cells and nothing else. Its grid says how far they stand apart.")]
    private SceneObject itemsPos = null!;

    private SceneObject cell = null!;

    /// <summary>Fills a cell that has got another place; takes the entry's number.</summary>
    public Action<int, SceneObject>? onUpdateItem { get; set; }

    /// <summary>The cells that are in use, in their order.</summary>
    public List<SceneObject> Objects => lines.FindAll(static cell => cell.IsActiveSelf);

    protected override int LineCount => itemCountMax;

    protected override int LinesBefore => 2;

    protected override NumberedNames LineNames => cellNames;

    /// <summary>
    /// Makes the cells; there should be three more than the view holds. Set <see cref="onUpdateItem"/> after this, and fill
    /// the cells that it gives.
    /// </summary>
    public List<SceneObject> Initialize(int itemCountMax, SceneObject template, int objectCount)
    {
        (this.itemCountMax, cell) = (itemCountMax, template);
        if (itemsPos.GetComponent<Grid>() is { } grid)
        {
            ReadGrid(grid);
            grid.DestroyNow();
        }

        Util.DeleteAllChildren(itemsPos);
        lines.Clear();
        ForgetSetup();
        for (var i = 0; i < objectCount; i++)
        {
            AddLine();
        }

        LayLines();
        ShowEntries();
        FirstSetup();
        return Objects;
    }

    /// <summary>Back to the start with another number of entries; the cells keep what they show until they are moved.</summary>
    public void ResetView(int itemCountMax)
    {
        this.itemCountMax = itemCountMax;
        ResetView();
    }

    /// <summary>Back to the start with other entries.</summary>
    public void Reload(int itemCountMax)
    {
        LayLines();
        ResetView(itemCountMax);
        UpdateCurrentItems();
    }

    /// <summary>Fills all cells anew where they are.</summary>
    public void UpdateCurrentItems()
    {
        for (var i = 0; i < lines.Count; i++)
        {
            UpdateLine(i + RollCount, lines[i]);
        }
    }

    protected override void UpdateLine(int line, SceneObject node)
    {
        if (line < itemCountMax)
        {
            onUpdateItem?.Invoke(line, node);
        }
    }

    protected override SceneObject AddLine()
    {
        lines.Add(MakeCell(itemsPos, cell));
        return lines[^1];
    }

    protected override void ShowEntries()
    {
        for (var i = 0; i < lines.Count; i++)
        {
            lines[i].SetActive(i < itemCountMax);
        }
    }
}
