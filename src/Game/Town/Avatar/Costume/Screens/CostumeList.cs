using System.Numerics;
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>Costumes of which one can be chosen; its colours then unfold beside it. A wardrobe of any size takes a few cells.</summary>
public class CostumeList : Component
{
    /// <summary>Lines of the list that exist: some more than it has room for.</summary>
    private const int lineCount = 7;

    [Authored("A costume.")]
    private Prefab viewItemPrefab = null!;

    [Authored("Costumes in a line.")]
    private int columns;

    [Authored("Holds them.")]
    private UIMultiColumnRollScrollView scrollView = null!;

    [Authored("Shown where there are none.", Optional = true)]
    private SceneObject? emptyLabel;

    private List<CostumeItemModel> costumeItems = [];
    private CostumeColorPicker? picker;
    private ChangeClothesItem? currentSelectItem;

    /// <summary>A colour was chosen. Without it the colours are only shown.</summary>
    public Action<MstCostume, MstCostumeColor>? OnColorSelected { get; set; }

    /// <summary>The list stays where it is scrolled to, unless the clothes are for the other gender.</summary>
    public void Show(List<CostumeItemModel> costumes)
    {
        ClearSelection();
        var isSameGender = costumes.FirstOrDefault()?.MstCostume.Gender == costumeItems.FirstOrDefault()?.MstCostume.Gender;
        costumeItems = costumes;
        emptyLabel?.SetActive(costumes.Count == 0);
        if (isSameGender)
        {
            scrollView.KeepPlace(Fill);
        }
        else
        {
            Fill();
        }
    }

    public void ClearSelection() => SetCurrentItem(null);

    private void Fill() => scrollView.Initialize<ChangeClothesItem>(costumeItems.Count, viewItemPrefab!, lineCount * columns, InitForItemAtIndex);

    /// <summary>A press on the ground around the cells, or on the page's, folds the colours away.</summary>
    protected override void OnStarted()
    {
        Object.NeedComponent<ApparelPressDetector>().onPressed = OnPressOther;
        ApparelPressDetector.Below(scrollView).onPressed = OnPressOther;
        Object.Parent!.GetComponentInParent<TouchBox>()!.Object.NeedComponent<ApparelPressDetector>().onPressed = OnPressOther;
    }

    protected override void OnDestroyed() => picker.Alive()?.Object.Destroy();

    /// <summary>A cell that has left the view comes back with another costume.</summary>
    private void InitForItemAtIndex(int index, ChangeClothesItem item)
    {
        if (item == currentSelectItem)
        {
            ClearSelection();
        }

        item.Initialize(costumeItems[index]);
        item.OnTapCallback = OnTapItem;
        item.OnDetailOpen = ClearSelection;
    }

    private void OnPressOther(ApparelPressDetector detector, bool isPressed) => ClearSelection();

    private void OnTapItem(ChangeClothesItem item) => SetCurrentItem(item == currentSelectItem ? null : item);

    private void SetCurrentItem(ChangeClothesItem? item)
    {
        picker.Alive()?.Close();
        picker = null;
        currentSelectItem.Alive()?.SetActiveSelectCursor(false);
        currentSelectItem = item;
        item?.SetActiveSelectCursor(true);
        if (item is null)
        {
            return;
        }

        picker = UIManager.Instance.GenerateUI<CostumeColorPicker>();
        picker.Initialize(
            item.CostumeItem, Object, item.Object, OnColorSelected is null ? CostumeColorPicker.Option.NonSelectable(true) : CostumeColorPicker.Option.Selectable(true));
        picker.offset = new Vector2(0, 60);
        picker.OnColorSelected = OnColorSelected;
        picker.OnPickerMoved = _ => ClearSelection();
        picker.Open();
        if (OnColorSelected is not null && picker.Count == 1)
        {
            // There is no other to choose from.
            picker.SelectAt(0);
        }
    }
}
