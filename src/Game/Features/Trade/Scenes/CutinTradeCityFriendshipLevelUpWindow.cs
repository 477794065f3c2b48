/*
 * Shows the old and new friendship level of a city, with an icon for each thing opened between the
 * two. Initialize takes the activations for the new level, keeps those above the old level that
 * IsNews lets through, and fills the grid with them.
 */
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>A new level of friendship with a city, and all that the levels up to it open there.</summary>
public class CutinTradeCityFriendshipLevelUpWindow : CutinWindowBase
{
    [Authored]
    private TradeCityPlate city = null!;

    [Authored]
    private Label oldLvLabel = null!;

    [Authored]
    private Label newLvLabel = null!;

    [Authored]
    private Grid grid = null!;

    [Authored]
    private ScrollView scroll = null!;

    [Authored]
    private Prefab UnlockFacilityPrefab = null!;

    public void Initialize(MstCity mstCity, int oldLv, int newLv)
    {
        ReceiveSettings(CutinType.LevelUp);
        city.Show(mstCity);
        (oldLvLabel.Text, newLvLabel.Text) = (oldLv.ToString(), newLv.ToString());
        // The old level itself is left out: a rise from 2 to 4 drops a row that requires 2 and
        // keeps one that requires 3.
        foreach (var opened in MstCityFriendshipActivation.GetActivateCityFriendshipActivations(mstCity.Id, newLv).Where(row => row.RequiredLevel > oldLv && IsNews(row)))
        {
            UnlockFacilityPrefab.InstantiateTo<TradeCityFriendshipUnlockIcon>(grid.Object).Initialize(opened, newLv);
        }

        // Comes after the loop, so that the icons are in the grid when it is arranged.
        ProgressCutinWindow.Arrange(grid, scroll);
    }

    protected override void OnAppear()
    {
        SoundManager.Instance.PlaySoundImmediate("se_trade_friendship_lvup");
        base.OnAppear();
    }

    /// <summary>Ways back are not.</summary>
    private static bool IsNews(MstCityFriendshipActivation row) =>
        !string.IsNullOrEmpty(row.AssetPath) && (!row.IsOceanRoute || row.MstOceanRoute is { IsAvailable: true, Reverse: false });
}
