/*
 * Lists the trends of an event with a row for each, and sums up their points and rates below one
 * another's format. Push opens the view and hands it the trends; Initialize builds the rows, then
 * sets the two totals, which EvtKingTrend works out from the same list.
 */
using System.Globalization;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>The decorations that earn more during an event, and what the player's own ones bring.</summary>
public class KingTrendView : NavigationUI
{
    /// <summary>
    /// Padded to three digits, so that names sorted as text keep the list's order: item009 comes
    /// before item010.
    /// </summary>
    private static readonly NumberedNames names = new("item{0:000}");

    [Authored("A row.")]
    private Prefab itemPrefab = null!;

    [Authored]
    private ScrollView scrollView = null!;

    [Authored("Holds the rows.")]
    private Container grid = null!;

    [Authored("Holds the two totals.")]
    private Container bonusGrid = null!;

    [Authored]
    private Label pointLabel = null!;

    [Authored]
    private Label percentageLabel = null!;

    /// <summary>Opens it over a screen of an event's window.</summary>
    public static KingTrendView Push(BaseUI below, List<EvtKingTrend> trends)
    {
        var view = below.PushBeside<KingTrendView>();
        view.Initialize(trends);
        return view;
    }

    public static string PointText(int point) => string.Format(CultureInfo.InvariantCulture, Localization.Get("KingTrendView.Point"), point);

    /// <summary>
    /// The percent sign multiplies by 100, and at most two decimals are kept: 0.125 becomes +12.5%,
    /// 0.1 becomes +10%.
    /// </summary>
    public static string RateText(float rate) => rate.ToString("+0.##%", CultureInfo.InvariantCulture);

    public void Initialize(List<EvtKingTrend> trends)
    {
        GenerateItems(trends);
        // A total is only in sight when at least one trend is of its kind.
        pointLabel.Object.SetActive(trends.Exists(static trend => trend.IsPointType));
        pointLabel.Text = PointText(EvtKingTrend.TotalPoint(trends));
        percentageLabel.Object.SetActive(trends.Exists(static trend => trend.IsRateType));
        percentageLabel.Text = RateText(EvtKingTrend.TotalRate(trends));
        // Comes after both labels were switched on or off, since that decides what there is to lay
        // out.
        bonusGrid.Reposition();
    }

    private void GenerateItems(List<EvtKingTrend> trends)
    {
        // Rows of an earlier call go first, so Initialize can be repeated with another list.
        Util.DeleteAllChildren(grid.Object);
        for (var i = 0; i < trends.Count; i++)
        {
            var item = itemPrefab.InstantiateTo<KingTrendListItem>(grid.Object);
            item.Object.Name = names[i];
            item.Initialize(trends[i]);
        }

        grid.Reposition();
        scrollView.ResetPosition();
    }
}
