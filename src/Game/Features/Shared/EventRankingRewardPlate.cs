/*
 * Fills one row of a ranking's reward list with up to two reward cells, a medal and the text of
 * its range of places. The first call of UpdateElement makes the cells; later calls refill or hide
 * them, so a row can be used again for another range. The cells are returned for the list to
 * listen to.
 */
using System.Globalization;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>A range of places with what it brings.</summary>
public class EventRankingRewardPlate : Component
{
    /// <summary>There is no room for more.</summary>
    private const int elementMaxCount = 2;

    private readonly List<EventRewardElement> elements = [];

    [Authored("A reward.")]
    private Prefab itemPrefab = null!;

    [Authored("Holds the rewards.")]
    private Container grid = null!;

    [Authored("Gold, silver and bronze for the first three places, a plain one for all others.")]
    private Picture medalSprite = null!;

    [Authored]
    private Label rankLabel = null!;

    /// <summary>Gives all its cells, hidden ones too.</summary>
    public IReadOnlyList<EventRewardElement> UpdateElement(IReadOnlyList<IEvtRewardRanking> rewards)
    {
        for (var i = 0; i < elementMaxCount; i++)
        {
            if (i == elements.Count)
            {
                elements.Add(itemPrefab.InstantiateTo<EventRewardElement>(grid.Object));
            }

            elements[i].Object.SetActive(i < rewards.Count);
            if (i < rewards.Count)
            {
                elements[i].SetReward(rewards[i].Due());
            }
        }

        grid.Reposition();
        // The rewards of a plate share one range, so the first speaks for them; there must be at
        // least one.
        SetText(rewards[0]);
        return elements;
    }

    private void SetText(IEvtRewardRanking reward)
    {
        var (upper, lower) = (reward.RankingUpper, reward.RankingLower);
        // A missing upper place, or one below 1, is passed as int.MaxValue, behind every real
        // place.
        medalSprite.SpriteName = RankingModel.MedalSpriteName(upper > 0 ? upper.Value : int.MaxValue);
        // Places 1 to 1 take the text for a single place, 4 to 10 that for a range.
        var key = upper == lower ? "GiftedRewardRanking.SpecificRanking" : "GiftedRewardRanking.BetweenRanking";
        rankLabel.Text = string.Format(CultureInfo.InvariantCulture, Localization.Get(key), upper, lower);
    }
}
