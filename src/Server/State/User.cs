namespace Marrowby.Server;

/// <summary>The player at the head of a household: purse, progress and settings, as saved and as sent.</summary>
public sealed class User
{
    public int Id { get; set; }

    public string Nickname { get; set; } = "";

    /// <summary>Known to other players, and names the client's local files.</summary>
    public string UserCode { get; set; } = "";

    public bool PushNotificationEnabled { get; set; }

    public TutorialState TutorialState { get; set; }

    public bool AgreedToTerms { get; set; }

    public UserStatus Status { get; set; } = new();

    public UserTimer Timer { get; set; } = new();

    public UserSubStatus SubStatus { get; set; } = new();

    public Popularity Popularity { get; set; } = new();

    public List<SupplementalTutorial> SupplementalTutorials { get; set; } = [];

    public List<AchievementTracker> AchievementTrackers { get; set; } = [];

    public LoginBonus LoginBonus { get; set; } = new();

    public Dictionary<string, object> Notification { get; set; } = [];

    public GaraponState Garapon { get; set; } = new();
}

/// <summary>Steps of the first-run tutorial. The client counts on by itself but starts every load from the server's value.</summary>
public enum TutorialState
{
    Prologue = 0,
    AvatarCreate = 100,
    Seed1 = 200,
    Seed2 = 300,
    Seed3 = 400,
    Seed4 = 500,
    Collect1 = 600,
    Collect2 = 700,
    Collect3 = 800,
    Collect4 = 900,
    BuyChicken = 1000,
    FeedChicken = 1100,
    CollectEgg = 1200,
    BuyBakery = 1300,
    BuildBakery = 1400,
    ActivateBakery = 1500,
    CookBread = 1600,
    CollectBread = 1700,
    CompleteOrder = 1800,
    ReceiveOrder = 1900,
    BuyFeedMill = 2000,
    BuildFeedMill = 2100,
    Marriage = 2200,
    Proposal = 2300,
    Church = 2400,
    Done = 999999,
}

public sealed class UserStatus
{
    public int MstRankId { get; set; } = 1;

    public int RankPoint { get; set; }

    public int Level { get; set; } = 1;

    public int ExpPoint { get; set; }

    public int Money { get; set; }

    public int Crystal { get; set; }
}

public sealed class UserTimer
{
    public GameTime LastAdoptedAt { get; set; }

    public GameTime? HouseExpandUntil { get; set; }
}

public sealed class UserSubStatus
{
    public int UniversityTopCount { get; set; }

    public int LayoutCapacity { get; set; } = 1;

    public bool Praisable { get; set; }

    public bool ExistTutor { get; set; }

    public bool ExistChild { get; set; }

    public bool AppearSocialMission { get; set; }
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

/// <summary>The drum of prizes. "Received" without a prize keeps its screen from showing one.</summary>
public sealed class GaraponState
{
    public int CurrentPoint { get; set; }

    public int PlayCount { get; set; }

    public GaraponReceipt GaraponGacha { get; set; } = new();

    public GaraponReceipt GaraponRecycle { get; set; } = new();
}

public sealed class GaraponReceipt
{
    public bool Received { get; set; } = true;
}
