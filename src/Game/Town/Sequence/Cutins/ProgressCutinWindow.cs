using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>
/// What the two ladders of the player's progress have in common: a row of what a rise opens and gives. The gifts are given here
/// in the client's books only; the server has given them when it took the points.
/// </summary>
public abstract class ProgressCutinWindow : CutinWindowBase
{
    private const int iconsInSight = 6;

    private readonly List<(int MstItemId, int Amount)> rewards = [];

    [Authored("The row of icons.")]
    protected Grid grid = null!;

    [Authored("Brings icons that have no room into sight.")]
    protected ScrollView scrollView = null!;

    [Authored("One of the icons.")]
    private Prefab UnlockFacilityPrefab = null!;

    /// <summary>The window has gone, and all that follows the rise has been shown.</summary>
    public Action? onFinish;

    public void CreateUnlockIcon(string path, int amount, bool isNew) =>
        UnlockFacilityPrefab.InstantiateTo<UnlockIcon>(grid.Object).Initialize(path, amount, isNew);

    public static void ObtainItem(int mstItemId, int amount)
    {
        var hud = IngameController.IngamePanel?.Normal.Status;
        switch (mstItemId)
        {
            case MstItem.COIN_ID:
                Game.User.Money += amount;
                hud?.UpdateMoneyLabel();
                break;
            case MstItem.CRYSTAL_ID:
                Game.User.Crystal += amount;
                hud?.UpdateCrystalLabel();
                break;
            default:
                Game.User.Items.ObtainItem(mstItemId, amount);
                break;
        }
    }

    /// <summary>Notes a reward. Amounts of one item from several steps are summed up, and shown and given once.</summary>
    protected void AddReward(int mstItemId, int amount) => Add(rewards, mstItemId, amount);

    protected static void Add<T>(List<(T Key, int Amount)> totals, T key, int amount)
    {
        var index = totals.FindIndex(total => EqualityComparer<T>.Default.Equals(total.Key, key));
        if (index < 0)
        {
            totals.Add((key, amount));
        }
        else
        {
            totals[index] = (key, totals[index].Amount + amount);
        }
    }

    /// <summary>Shows and gives the rewards, behind everything that the rise opens.</summary>
    protected void ObtainRewards()
    {
        foreach (var (mstItemId, amount) in rewards)
        {
            var item = Game.User.Items.FindByMstID(mstItemId);
            var isMoney = mstItemId is MstItem.COIN_ID or MstItem.CRYSTAL_ID;
            CreateUnlockIcon(item.Mst!.ImagePath, amount, !isMoney && item.IsUngained);
            ObtainItem(mstItemId, amount);
        }

        rewards.Clear();
        Arrange(grid, scrollView);
    }

    /// <summary>Few icons stand in the middle of their row, more begin at its left.</summary>
    public static void Arrange(Grid grid, ScrollView scrollView)
    {
        grid.Reposition();
        scrollView.ContentPivot = grid.Object.ChildCount > iconsInSight ? Pivot.Left : Pivot.Center;
        scrollView.ResetPosition();
    }
}
