using System.Numerics;
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>
/// The colours of a costume, in a bubble beside the thing that was tapped. It follows that thing, and closes when it is moved
/// away.
/// </summary>
public class CostumeColorPicker : BaseUI
{
    private const int mostColors = 10;
    private const float farAway = 20;

    /// <summary>Keeps the bubble within the frame of the page that it belongs to.</summary>
    private const float pageWidth = 970;

    private readonly List<CostumeColorPickerItem> items = [];

    [Authored("The costume's name.")]
    private Label nameLabel = null!;

    [Authored("It never reaches beyond the window.")]
    private Widget bubble = null!;

    [Authored("A colour.")]
    private Prefab pickerItemPrefab = null!;

    [Authored("Holds them.")]
    private Grid grid = null!;

    [Authored("Where the bubble is above the thing.")]
    private SceneObject topPosition = null!;

    [Authored("Where it is below.")]
    private SceneObject bottomPosition = null!;

    [Authored("Where a mannequin is at the right.")]
    private SceneObject mannequinPanelRightPos = null!;

    [Authored("Where it is at the left.")]
    private SceneObject mannequinPanelLeftPos = null!;

    private SceneObject? targetX;
    private SceneObject? targetY;
    private Vector3? startPosition;
    private MannequinPanel? mannequinPanel;
    private MstCostumeColor? currentCostumeColor;
    private Pivot pivot;

    public enum Pivot
    {
        /// <summary>Above the thing.</summary>
        Top = 0,
        Bottom = 1,
    }

    /// <summary>Added to its place, away from the thing.</summary>
    public Vector2 offset { get; set; }

    public Action<MstCostume, MstCostumeColor>? OnColorSelected { get; set; }

    /// <summary>The thing was moved away; without it the bubble closes then.</summary>
    public Action<CostumeColorPicker>? OnPickerMoved { get; set; }

    public int Count => items.Count;

    /// <summary>The colours of a costume beside a cell, not yet open. A tap puts one on the mannequin, and a second takes it off.</summary>
    public static CostumeColorPicker FittingRoom(CostumeItemModel costume, SceneObject cell, Vector2 offset)
    {
        var picker = UIManager.Instance.GenerateUI<CostumeColorPicker>();
        picker.Initialize(costume, cell);
        picker.offset = offset;
        picker.OnColorSelected = picker.OnSelectCostumeColor;
        return picker;
    }

    public void Initialize(CostumeItemModel costume, SceneObject target, Option? option = null) => Initialize(costume, target, target, option);

    public void Initialize(CostumeItemModel costume, SceneObject targetX, SceneObject targetY, Option? option = null) =>
        Initialize(costume.ItemTuples.ConvertAll(static tuple => new PickerCostume(tuple)), targetX, targetY, option);

    /// <summary>Needs at least one. No more than ten are shown.</summary>
    public void Initialize(List<PickerCostume> costumes, SceneObject targetX, SceneObject targetY, Option? option = null)
    {
        (this.targetX, this.targetY) = (targetX, targetY);
        var (invalidateEmpty, selectable) = option ?? Option.Selectable(false);
        foreach (var costume in costumes.Take(mostColors))
        {
            var item = pickerItemPrefab.InstantiateTo<CostumeColorPickerItem>(grid.Object);
            item.Object.Name = $"{costume.Color.Id:0000}_{item.Object.Name}";
            item.Initialize(costume.itemTuple, invalidateEmpty);
            if (costume.requireAmount is { } need)
            {
                item.SetRequireAmountLabel(need);
            }

            item.onClick = OnSelect;
            item.SetEnableTaped(selectable);
            items.Add(item);
        }

        nameLabel.Text = costumes[0].Costume.Name;
        ResetSelectColor();
        ChangePivot(Pivot.Top);
    }

    /// <summary>The place of the first that fits, or -1.</summary>
    public int IndexOf(Predicate<CostumeItemTuple> match) => items.FindIndex(item => match(item.ItemTuple));

    /// <summary>Chooses as the player would.</summary>
    public void SelectAt(int index)
    {
        if (index >= 0 && index < items.Count)
        {
            items[index].OnTap();
        }
    }

    public void ResetSelectColor() => items.ForEach(static item => item.Selection = false);

    /// <summary>A mannequin wears the costume, on the side that has more room.</summary>
    public void OpenMannequinPanel(MstCostume mstCostume, MstCostumeColor mstCostumeColor)
    {
        if (mannequinPanel.IsAlive())
        {
            mannequinPanel.LoadAvatar(mstCostume, mstCostumeColor);
            return;
        }

        mannequinPanel = UIManager.Instance.GenerateUI<MannequinPanel>();
        AddChild(mannequinPanel, true);
        mannequinPanel.Initialize(mstCostume, mstCostumeColor);
        mannequinPanel.Open();
        var isLeft = UIManager.WorldToScreenPoint(Object.Position).X <= UIManager.Instance.Camera.PixelWidth / 2;
        mannequinPanel.Object.LocalPosition = (isLeft ? mannequinPanelRightPos : mannequinPanelLeftPos).LocalPosition;
    }

    public void CloseMannequinPanel() => mannequinPanel.Alive()?.Close();

    protected override void WillAppear()
    {
        base.WillAppear();
        BaseDepth = UIManager.NextUnusedPanelDepth();
        Place();
    }

    protected override void WillDisappear()
    {
        base.WillDisappear();
        CloseMannequinPanel();

        // It goes where it stands, even if the cells are laid out anew meanwhile.
        targetX = targetY = null;
    }

    protected override void OnLateUpdate()
    {
        Place();
        startPosition ??= Object.LocalPosition;
        if (IsAnimating || Vector3.Distance(startPosition.Value, Object.LocalPosition) <= farAway)
        {
            return;
        }

        startPosition = Object.LocalPosition;
        if (OnPickerMoved is not null)
        {
            OnPickerMoved(this);
        }
        else
        {
            Close();
        }
    }

    private void OnSelect(CostumeColorPickerItem chosen)
    {
        var tuple = chosen.ItemTuple;
        nameLabel.Text = tuple.Costume.Name;
        items.ForEach(item => item.Selection = item.ItemTuple.Tuple == tuple.Tuple);
        OnColorSelected?.Invoke(tuple.Costume, tuple.Color);
    }

    private void OnSelectCostumeColor(MstCostume mstCostume, MstCostumeColor mstCostumeColor)
    {
        currentCostumeColor = mstCostumeColor == currentCostumeColor ? null : mstCostumeColor;
        if (currentCostumeColor is null)
        {
            CloseMannequinPanel();
            ResetSelectColor();
        }
        else
        {
            OpenMannequinPanel(mstCostume, mstCostumeColor);
        }
    }

    /// <summary>It stands on the side of the thing that has more room.</summary>
    private void SwitchPivot(SceneObject target) =>
        ChangePivot(UIManager.WorldToScreenPoint(target.Position).Y < UIManager.Instance.Camera.PixelHeight / 2 ? Pivot.Top : Pivot.Bottom);

    private void ChangePivot(Pivot pivot)
    {
        this.pivot = pivot;
        MainPanel!.Object.LocalPosition = (pivot == Pivot.Top ? topPosition : bottomPosition).LocalPosition;
    }

    private void Place()
    {
        if (!targetX.IsAlive() || !targetY.IsAlive() || Object.Parent is not { } parent)
        {
            return;
        }

        SwitchPivot(targetY);
        var place = parent.ToLocal(new Vector3(targetX.Position.X, targetY.Position.Y, 0));
        var width = UIManager.Instance.Camera.PixelWidth / WidgetRoot.PixelsPerUnit;
        var margin = (bubble.Size.X / 2) + MathF.Max(0, (width - pageWidth) / 2);
        var x = UIManager.WorldToScreenPoint(targetX.Position).X / WidgetRoot.PixelsPerUnit;
        var room = width - x;
        MainPanel!.Object.LocalPosition += new Vector3(MathF.Max(0, margin - x) - MathF.Max(0, margin - room), 0, 0);
        Object.LocalPosition = place + new Vector3(offset.X, pivot == Pivot.Top ? offset.Y : -offset.Y, 0);
    }

    /// <summary>A costume in a colour, and how many of it are needed for something.</summary>
    public readonly record struct PickerCostume(CostumeItemTuple itemTuple, int? requireAmount = null)
    {
        public MstCostume Costume => itemTuple.Costume;

        public MstCostumeColor Color => itemTuple.Color;

        public int Amount => itemTuple.Amount;
    }

    /// <summary>What can be done with the colours.</summary>
    public readonly record struct Option(bool invalidateEmpty, bool selectable)
    {
        public static Option Selectable(bool invalidateEmpty) => new(invalidateEmpty, true);

        public static Option NonSelectable(bool invalidateEmpty) => new(invalidateEmpty, false);
    }
}
