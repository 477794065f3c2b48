using Data;

namespace Marrowby.Server;

/// <summary>The player at the head of a household: purse, progress and settings, as saved and as sent.</summary>
public sealed class User
{
    public int Id { get; set; }

    public string Nickname { get; set; } = "";

    /// <summary>Known to other players, and names the client's local files.</summary>
    public string UserCode { get; set; } = "";

    public bool PushNotificationEnabled { get; set; }

    public TutorialStates TutorialState { get; set; }

    public bool AgreedToTerms { get; set; }

    public UserStatus Status { get; set; } = new();

    public UserTimer Timer { get; set; } = new();

    public UserSubStatus SubStatus { get; set; } = new();

    public Popularity Popularity { get; set; } = new();

    public List<SupplementalTutorial> SupplementalTutorials { get; set; } = [];

    public List<AchievementTracker> AchievementTrackers { get; set; } = [];

    public SocialLinks SocialLinks { get; set; } = new();

    public UserSettings Settings { get; set; } = new();

    public LoginBonus LoginBonus { get; set; } = new();

    /// <summary>A new player begins with those that the content names.</summary>
    public Notification Notification { get; set; }

    /// <summary>The scenes that are played only once and have been.</summary>
    public List<Scenario> Scenarios { get; set; } = [];

    /// <summary>Roulettes whose sale has been used today.</summary>
    public List<UsedSale> Roulettes { get; set; } = [];

    // What is open to the player in the crystal shop and at the mushroom. Written anew at each load of the town.
    public List<UserFirstCrystalSale> FirstCrystalSales { get; set; } = [];

    public OwnSale? TimeSale { get; set; }

    public OwnSale? AssortmentSale { get; set; }

    public VideoReward? VideoReward { get; set; }

    public List<PanelMission> PanelMissions { get; set; } = [];

    /// <summary>The drum of prizes. "Received" without a prize keeps its screen from showing one.</summary>
    public Garapon Garapon { get; set; } = new()
    {
        garaponGacha = new GaraponGacha { received = true },
        garaponRecycle = new GaraponRecycle { received = true },
    };
}

public sealed class Popularity
{
    public int FriendCount { get; set; }

    public int BookmarkedCount { get; set; }

    public int VisitorCount { get; set; }

    public int ReceivedGameFriendRequestCount { get; set; }

    public int ReceivedRealFriendRequestCount { get; set; }

    public int UnreadLetterCount { get; set; }
}

/// <summary>What the board of rankings says from afar.</summary>
public sealed class UserSettings
{
    public int FriendRankingsTotalCount { get; set; }

    public GameTime ForecastRankingFinishTime { get; set; }

    public bool ExistNewRanking { get; set; }
}

public sealed class SupplementalTutorial
{
    public int Category { get; set; }
}

public sealed class AchievementTracker
{
    public int MstAchievementId { get; set; }

    /// <summary>The grade whose reward comes next.</summary>
    public int Grade { get; set; } = 1;

    public int Amount { get; set; }
}

public sealed class LoginBonus
{
    public bool NormalReceived { get; set; }

    public bool SpecialReceived { get; set; }

    public List<LoginBonusHistory> NormalLoginBonusHistories { get; set; } = [];

    public List<LoginBonusHistory> SpecialLoginBonusHistories { get; set; } = [];
}

public sealed class LoginBonusHistory
{
    public int UserId { get; set; }

    public int OprLoginBonusRewardId { get; set; }

    public int OprLoginBonusId { get; set; }

    public bool IsSpecial { get; set; }

    public GameTime CreatedAt { get; set; }
}
