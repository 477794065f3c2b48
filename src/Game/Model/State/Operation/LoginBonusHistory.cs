/*
 * Records one received gift; OprLoginBonusReward looks for its own id in oprLoginBonusRewardId.
 */
#nullable disable // What an answer leaves out stays null.

namespace Marrowby;

/// <summary>A login gift received.</summary>
public class LoginBonusHistory
{
    public int userId;
    public int oprLoginBonusRewardId;
    public int oprLoginBonusId;
    public bool isSpecial;
    public GameTime createdAt;
}
