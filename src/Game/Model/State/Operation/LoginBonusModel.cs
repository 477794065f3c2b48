namespace Marrowby;

public enum LoginBonusType
{
    NormalLoginBonus = 0,
    SpecialLoginBonus = 1,
}

/// <summary>How far the player is in a login calendar.</summary>
public class LoginBonusModel : BaseModel
{
    public int currentDay;
    public LoginBonusType loginBonusType;
    public int? loginBonusId;
    public GameTime receivedAt;

    public bool IsSpecial => loginBonusType == LoginBonusType.SpecialLoginBonus;

    public bool IsUnreceivedToday => IsBeforeToday(receivedAt);

    public Reward ConvartModelToLoginBonusReward() => new()
    {
        currentDay = currentDay,
        loginBonusType = loginBonusType,
        loginBonusId = loginBonusId,
        receivedAt = receivedAt,
    };

    /// <summary>A day ends at midnight of the server's time.</summary>
    private static bool IsBeforeToday(GameTime receivedAt) => receivedAt < GameTimeHelper.BeginningOfDay(0);

    /// <summary>The record as a value.</summary>
    public struct Reward
    {
        public int currentDay;
        public LoginBonusType loginBonusType;
        public int? loginBonusId;
        public GameTime receivedAt;

        public readonly bool IsUnreceivedToday => IsBeforeToday(receivedAt);
    }
}
