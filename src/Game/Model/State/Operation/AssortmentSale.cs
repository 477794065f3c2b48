/*
 * Works out from a flag, a period and the game clock whether the sale runs and how long it has
 * left.
 */
#nullable disable // What an answer leaves out stays null.

using Marrowby;

namespace Model;

/// <summary>The player's sale of bundles.</summary>
public class AssortmentSale
{
    public GameTime startAt;
    public GameTime endAt;
    public bool active;
    public List<string> purchasedProductIds;

    public bool IsActive => active && Period.IsNow(startAt, endAt);

    /// <summary>Seconds; below 0 after the end.</summary>
    public int RemainTime => GameTimeHelper.SubtractSeconds(endAt, GameTime.Now);

    /// <summary>
    /// A sale that ended 5 seconds ago counts as 0.
    /// </summary>
    public string RemainingTimeToString() => GameTimeHelper.GetHHMMSSTimeText(Math.Max(RemainTime, 0));
}
