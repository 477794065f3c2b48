/*
 * Fills the window with one row for each lineup entry the caller passes in. Each row looks its
 * costume up by id and builds its texts from localized patterns. The percentage arrives as
 * finished text and is not computed here.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>The chance of each costume of a bag.</summary>
public class LuckyBagLineupPercentageWindow : WindowUI
{
    [Authored]
    private Prefab itemPrefab = null!;

    [Authored]
    private Grid grid = null!;

    [Authored]
    private Label lineupNameLabel = null!;

    public void Initialize(List<LuckyBagLineupModel> lineups, int currentLuckyBagIndex)
    {
        // With no sale, or an index past its bags, the title is left empty instead of failing.
        lineupNameLabel.Text = EvtLuckyBagSale.Current?.luckyBags.ElementAtOrDefault(currentLuckyBagIndex)?.name ?? "";
        Util.DeleteAllChildren(grid.Object);
        lineups.ForEach(lineup => itemPrefab.InstantiateTo<LuckyBagLineupPercentageListItem>(grid.Object).Initialize(lineup.MstCostumeId, lineup.Percentage));
        grid.Reposition();
    }
}

/// <summary>A line of that table.</summary>
public class LuckyBagLineupPercentageListItem : Component
{
    [Authored]
    private Label costumeNameLabel = null!;

    [Authored]
    private Label percentageLabel = null!;

    public void Initialize(int mstCostumeId, string percentage)
    {
        var costume = Game.Mst.Costumes.FetchById(mstCostumeId);
        // Any gender but Female reads as "Male". The word completes the localization key on the
        // next line, so it is not itself shown.
        var gender = costume.Gender == AvatarModel.Gender.Female ? "Female" : "Male";
        costumeNameLabel.Text = string.Format(Localization.Get($"LuckyBagLineupPercentageWindow.Gender.{gender}"), costume.Name);
        percentageLabel.Text = string.Format(Localization.Get("LuckyBagLineupPercentageWindow.Text"), percentage);
    }
}
