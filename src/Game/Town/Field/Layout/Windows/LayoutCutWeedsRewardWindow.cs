/*
 * Shows and then hands over the finds collected while weeds were cleared. Initialize moves the
 * drops out of the field's shared list, adds them up by kind and builds the grid. Closing leads to
 * WillDisappear, where GainItems sends the rank points and totals to the HUD and empties the
 * window's own tally. Initialize must therefore run before the window goes, or there is nothing to
 * hand over.
 */
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>What lay beneath the weeds that made room for a layout. The server has given it already; it flies to the HUD when the window goes.</summary>
public class LayoutCutWeedsRewardWindow : WindowUI
{
    [Authored("Where the butler stands.")]
    private UIAvatarView avatarView = null!;

    [Authored]
    private Grid grid = null!;

    [Authored("One find.")]
    private Prefab itemPrefab = null!;

    private readonly OrderedDictionary<MstObstacleDrop, int> dropDictionary = [];
    private int removeWeedsAmount;

    /// <summary>Takes the finds from the field.</summary>
    public void Initialize(int removeWeedsAmount)
    {
        this.removeWeedsAmount = removeWeedsAmount;
        foreach (var drop in FarmRoot.Obstacle.WeedDrops)
        {
            // Equal drops share one entry that grows with each weed: two drops of 50 money give 0
            // + 50, then 50 + 50 = 100. An item counts as 1 each time. A drop with neither
            // currency nor item adds 0, and UpdateView leaves it out.
            dropDictionary[drop] = dropDictionary.GetValueOrDefault(drop) + (drop.Crystal ?? drop.Money ?? (drop.MstItemId is null ? 0 : 1));
        }

        // The list belongs to the field, so it is emptied here; otherwise the next window would
        // count the same finds again.
        FarmRoot.Obstacle.WeedDrops.Clear();
        LoadAvatarView();
        UpdateView();
    }

    public void OnCloseAreaClicked() => Close();

    protected override void WillDisappear()
    {
        base.WillDisappear();
        GainItems();
    }

    private void LoadAvatarView() => avatarView.Load(DummyAvatarModelFactory.Create(DummyType.Butler, 1)!);

    private void UpdateView()
    {
        Util.DeleteAllChildren(grid.Object);
        // The null drop marks the cell for rank points, which comes first, even when the amount is
        // 0.
        GenerateItem(removeWeedsAmount, null);
        foreach (var (drop, amount) in dropDictionary)
        {
            if (amount > 0)
            {
                GenerateItem(amount, drop);
            }
        }

        grid.Reposition();
    }

    private void GenerateItem(int amount, MstObstacleDrop? drop)
    {
        // Four digits keep the names in the order of creation when sorted as text: 0002 comes
        // before 0010.
        var name = $"{grid.Object.ChildCount:D4}_DropItemIcon";
        var item = itemPrefab.InstantiateTo<LayoutCutWeedsRewardItem>(grid.Object);
        item.Object.Name = name;
        item.Initialize(drop is null, amount, drop);
    }

    private void GainItems()
    {
        var place = Object.LocalPosition;
        IngameController.AddRankPoint(removeWeedsAmount, place, IconLauncher.Type.Homing, isSupportActive: true);
        foreach (var (drop, amount) in dropDictionary)
        {
            if (drop.Crystal is not null)
            {
                IngameController.ObtainCrystalWithHomingIcon(amount, place);
            }

            if (drop.Money is not null)
            {
                IngameController.ObtainMoneyWithHomingIcon(amount, place);
            }

            if (drop.MstItem is { } item)
            {
                IngameController.ObtainItemWithHomingIcon(item, amount, place);
            }
        }

        // With the tally emptied, a second run would add zero points and find no drops to give.
        removeWeedsAmount = 0;
        dropDictionary.Clear();
    }
}
