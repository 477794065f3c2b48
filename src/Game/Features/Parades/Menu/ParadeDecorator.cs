namespace Marrowby;

public static class ParadeDecorator
{
    /// <summary>"2/3": parades held, of those that the ranking of times asks for. Too few are red.</summary>
    public static string TotalCount(EvtParade evt, ParadeSummaryModel summary, string baseColorCode) =>
        $"[{(summary.TotalCount < evt.minimumAverageRankingCount ? "C30000" : baseColorCode)}]{summary.TotalCount}[-][{baseColorCode}]/{evt.minimumAverageRankingCount}[-]";

    /// <summary>The same for the player, in the colour of ink.</summary>
    public static string OwnTotalCount() => TotalCount(EvtParade.Current, Game.User.ParadeBundle.Summary, "5A3420");
}
