using Marrowby.Engine;

namespace Marrowby;

public static class ParadeDecorator
{
    /// <summary>"2/3": parades held, of those that the ranking of times asks for. Too few are red.</summary>
    public static string TotalCount(EvtParade evt, ParadeSummaryModel summary, string baseColorCode) =>
        $"[{(summary.TotalCount < evt.minimumAverageRankingCount ? "C14444" : baseColorCode)}]{summary.TotalCount}[-][{baseColorCode}]/{evt.minimumAverageRankingCount}[-]";

    /// <summary>"0:05:00", and "1日 3:05:00" from a whole day on.</summary>
    public static string Time(int seconds)
    {
        var time = TimeSpan.FromSeconds(seconds);
        return (time.Days < 1 ? "" : string.Format(Localization.Get("GameTime.Day"), time.Days) + " ") + $"{time:h\\:mm\\:ss}";
    }

    /// <summary>The player's own <see cref="TotalCount"/>, in the colour of ink.</summary>
    public static string OwnTotalCount() => TotalCount(EvtParade.Current, Game.User.ParadeBundle.Summary, "5A3420");
}
