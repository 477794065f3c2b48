using System.Numerics;
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>The patterns, those stamped that the player has. A tap shows a costume's colours, a long press what it is sewn from.</summary>
public class PatternLineupView : BaseUI
{
    private const int ColorPickerPosX = 0, ColorPickerPosY = 60;
    private const int cells = 36;

    /// <summary>How far the recipe lies above or below its pattern.</summary>
    private const float detailDistance = 150;

    [Authored]
    private Prefab itemPrefab = null!;

    [Authored]
    private Prefab detailUIPrefab = null!;

    [Authored]
    private SceneObject detailUIRoot = null!;

    [Authored]
    private UIMultiColumnRollScrollView scrollView = null!;

    private CostumeColorPicker? colorPicker;
    private PatternLineupListItem? currentListItem;

    public void Initialize(SlotMachineModel model)
    {
        var avilablePrizes = model.Evt?.Prizes.FindAll(static prize => prize.Pattern is not null) ?? [];
        scrollView.Initialize<PatternLineupListItem>(avilablePrizes.Count, itemPrefab.gameObject!, cells, (index, item) =>
        {
            item.Initialize(avilablePrizes[index].Pattern!, !model.RemainPrizeIds.Contains(avilablePrizes[index].id));
            (item.onTap, item.onLongPress, item.onPressUp) = (OnTapItem, OnLongPressItem, CloseCostumeDetailView);
        });
    }

    public void CloseColorPicker()
    {
        colorPicker.Alive()?.Close();
        colorPicker = null;
    }

    private void OnTapItem(PatternLineupListItem listItem)
    {
        var wasOpen = listItem == currentListItem && colorPicker.IsAlive();
        CloseColorPicker();
        if (!wasOpen)
        {
            OpenColorPicker(listItem);
        }
    }

    private void OpenColorPicker(PatternLineupListItem listItem)
    {
        if (MstCostume.FindByPatternID(listItem.MstItemId) is not { } costume)
        {
            return;
        }

        currentListItem = listItem;
        colorPicker = CostumeColorPicker.FittingRoom(Game.User.Costumes.FindByMstCostume(costume), listItem.Object, new Vector2(ColorPickerPosX, ColorPickerPosY));
        colorPicker.Open();
    }

    private void OnLongPressItem(PatternLineupListItem listItem)
    {
        CloseColorPicker();
        OpenCostumeDetailView(listItem);
    }

    private void OpenCostumeDetailView(PatternLineupListItem listItem)
    {
        CloseCostumeDetailView();
        if (MstCostume.FindByPatternID(listItem.MstItemId) is not { } costume || MstItemRecipe.FindByMstCostumeId(costume.Id) is not { } recipe)
        {
            return;
        }

        var detailUI = detailUIPrefab.InstantiateTo<ProduceDetailUI>(detailUIRoot);
        detailUI.Initialize(recipe, null);
        var isLow = Object.ToLocal(listItem.Object.Position).Y < 0;
        detailUI.Object.Position = listItem.Object.ToWorld(new Vector3(0, isLow ? detailDistance : -detailDistance, 0));
        if (!isLow)
        {
            detailUI.PointUp();
        }

        WindowEdge.KeepInside(detailUI);
    }

    private void CloseCostumeDetailView() => Util.DeleteAllChildren(detailUIRoot);
}
