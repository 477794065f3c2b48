/*
 * Fills a grid with one cell per costume and keeps at most one of them selected. Taps on cells,
 * presses on the ground, the opening of details and a move of the picker all end in
 * SetCurrentItem, which closes the old colour picker, sets the cursors and opens a picker for the
 * new choice. Show starts over with another list.
 */
using System.Numerics;
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>Costumes of which one can be chosen; its colours then unfold beside it.</summary>
public class CostumeList : Component
{
    private readonly List<ChangeClothesItem> viewItems = [];

    [Authored("A costume.")]
    private Prefab viewItemPrefab = null!;

    [Authored("Holds them.")]
    private Grid grid = null!;

    [Authored("Moves the list.")]
    private ScrollView scrollView = null!;

    [Authored("Shown where there are none.", Optional = true)]
    private SceneObject? emptyLabel;

    private CostumeColorPicker? picker;
    private ChangeClothesItem? currentSelectItem;

    /// <summary>A colour was chosen. Without it the colours are only shown.</summary>
    public Action<MstCostume, MstCostumeColor>? OnColorSelected { get; set; }

    public void Show(List<CostumeItemModel> costumes)
    {
        // Has to come before the cells are deleted, since it still goes through viewItems to
        // switch off their cursors.
        ClearSelection();
        Util.DeleteAllChildren(grid.Object);
        viewItems.Clear();
        foreach (var costume in costumes)
        {
            InitializeViewItem(viewItemPrefab.InstantiateTo<ChangeClothesItem>(grid.Object), costume);
        }

        emptyLabel?.SetActive(costumes.Count == 0);
        grid.Reposition();
        scrollView.ResetPosition();
    }

    public void ClearSelection() => SetCurrentItem(null);

    /// <summary>A press on the ground around the cells folds the colours away.</summary>
    protected override void OnStarted()
    {
        foreach (var ground in (SceneObject[])[Object, scrollView.Object.Parent!])
        {
            ground.AddComponent<ApparelPressDetector>().onPressed = OnPressOther;
        }
    }

    protected override void OnDestroyed() => picker.Alive()?.Object.Destroy();

    private void InitializeViewItem(ChangeClothesItem item, CostumeItemModel costume)
    {
        // Padded to four digits: 42 becomes "0042", so that names up to 9999 compare as text in
        // the order of their numbers.
        item.Object.Name = $"{costume.MstCostume.Id:0000}";
        item.Initialize(costume);
        item.OnTapCallback = OnTapItem;
        item.OnDetailOpen = ClearSelection;
        viewItems.Add(item);
    }

    private void OnPressOther(ApparelPressDetector detector, bool isPressed) => ClearSelection();

    /// <summary>
    /// A tap on the selected cell passes null and so folds its colours; one on another cell moves
    /// the selection straight there.
    /// </summary>
    private void OnTapItem(ChangeClothesItem item) => SetCurrentItem(item == currentSelectItem ? null : item);

    private void SetCurrentItem(ChangeClothesItem? item)
    {
        currentSelectItem = item;
        // The field keeps its picker after closing, so that one may be destroyed by now; Alive()
        // then gives null.
        picker.Alive()?.Close();
        viewItems.ForEach(one => one.SetActiveSelectCursor(one == item));
        if (item is null)
        {
            return;
        }

        picker = UIManager.Instance.GenerateUI<CostumeColorPicker>();
        // OnColorSelected is read at opening: a handler set later counts only from the next picker
        // on.
        picker.Initialize(
            item.CostumeItem, Object, item.Object, OnColorSelected is null ? CostumeColorPicker.Option.NonSelectable(true) : CostumeColorPicker.Option.Selectable(true));
        picker.offset = new Vector2(0, 60);
        picker.OnColorSelected = OnColorSelected;
        picker.OnPickerMoved = _ => ClearSelection();
        picker.Open();
    }
}
