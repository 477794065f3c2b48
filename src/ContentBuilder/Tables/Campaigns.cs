/*
 * Checks the event and offer documents and reports what it finds to Faults, going on after each
 * finding so that one run shows them all. Picture paths are checked in every document, while the
 * calendar, the star conditions and the reward ladders are read from the events alone. CheckLadder
 * takes the rewards of one category in document order and compares each with its predecessor.
 */
using Marrowby.ContentBuilder.Scenes;
using Newtonsoft.Json.Linq;

namespace Marrowby.ContentBuilder;

/// <summary>Proves the documents of events and offers: every banner is painted, every event has its days, every ladder of rewards rises.</summary>
public static class Campaigns
{
    /// <summary>
    /// The fields that can hold a reward's threshold. The first one with an integer counts, so the
    /// order matters where a reward has several.
    /// </summary>
    private static readonly string[] Steps = ["point", "totalPoint", "nobleFinishedCount", "startCount", "shippingCount", "rankingUpper"];

    /// <summary>Jobs of the train are drawn with one to so many stars.</summary>
    private const int MostStars = 3;

    public static void Check(ServerDocument events, IEnumerable<ServerDocument> offers, Faults faults)
    {
        foreach (var document in offers.Append(events))
        {
            foreach (var text in ((JContainer)document.Content).DescendantsAndSelf().OfType<JValue>().Where(v => v.Type == JTokenType.String && ((string)v!).StartsWith("assets/")))
            {
                if (!Banners.Names.Any(name => (string)text! == $"{BannerPictures.Folder}{name}.png"))
                {
                    faults.Add(document.PlaceOf(text), $"there is no picture {text}");
                }
            }
        }

        int cycle = (int)events.Content["cycleDays"]!;
        foreach (var period in events.Content["calendar"]!)
        {
            // A sum equal to the cycle still fits: with 28 days, 20 + 5 + 3 passes and 21 + 5 + 3
            // does not.
            if ((int)period["firstDay"]! + (int)period["days"]! + (int)period["displayDays"]! > cycle)
            {
                faults.Add(events.PlaceOf(period), $"{period["event"]} lasts beyond the {cycle} days of the calendar");
            }
        }

        foreach (var condition in events.Content.SelectTokens("$..conditions[*]").Where(condition => (int)condition["star"]! > MostStars))
        {
            faults.Add(events.PlaceOf(condition), $"no job has {condition["star"]} stars, so this condition never applies");
        }

        foreach (var rewards in events.Content.SelectTokens("$..rewards"))
        {
            // Each category climbs by itself, so rewards of different categories may be
            // interleaved.
            foreach (var ladder in rewards.GroupBy(reward => (string)reward["category"]!))
            {
                CheckLadder(events, [.. ladder], faults);
            }
        }
    }

    private static void CheckLadder(ServerDocument events, JToken[] ladder, Faults faults)
    {
        // Starting from zero means that the first threshold must be at least 1. A reward with no
        // integer threshold counts as 0 and is reported too.
        int last = 0;
        bool wasDecoration = false;
        foreach (var reward in ladder)
        {
            int step = Steps.Select(name => reward[name]).Where(value => value is { Type: JTokenType.Integer }).Select(value => (int)value!).FirstOrDefault();
            bool isDecoration = reward["mstDecorationFacilityId"] is { Type: JTokenType.Integer };

            // Places may win something else beside a decoration. One letter brings both.
            bool isSecondPrize = step == last && reward["rankingUpper"] is { Type: JTokenType.Integer } && isDecoration != wasDecoration;
            // Two rewards for rank 10 pass if one is a decoration and the other is not; two
            // decorations in a row for rank 10 are reported.
            if (step <= last && !isSecondPrize)
            {
                faults.Add(events.PlaceOf(reward), $"this reward of the kind {reward["category"]} does not rise above the one before");
            }

            (last, wasDecoration) = (step, isDecoration);
        }
    }
}
