/*
 * Holds plain mutable fields without logic; until assigned, the count is 0 and the flag false.
 */
#nullable disable // What an answer leaves out stays null.

namespace Marrowby;

/// <summary>What the ranking screens remember.</summary>
public class UserSettings
{
    public int friendRankingsTotalCount;
    public GameTime forecastRankingFinishTime;
    public bool existNewRanking;
}
