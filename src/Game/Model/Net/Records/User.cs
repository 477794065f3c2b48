#nullable disable // What an answer leaves out stays null.

using Marrowby;

namespace Data;

/// <summary>The player, as the town load tells.</summary>
public class User
{
    public int id;

    /// <summary>The family name shown for the player.</summary>
    public string nickname;

    /// <summary>The player's public user code; the offer wall receives it as the user's id.</summary>
    public string userCode;

    /// <summary>Whether push notices are on; carried, not read by the client.</summary>
    public bool pushNotificationEnabled;

    /// <summary>The step of the first-run tutorial that the player has reached.</summary>
    public TutorialStates tutorialState;

    public bool agreedToTerms;

    /// <summary>Currencies, experience, level and town rank; its mstRankId selects the player's rank row.</summary>
    public UserStatus status;

    /// <summary>The player's timers, among them the time of the last adoption.</summary>
    public UserTimer timer;

    /// <summary>The town's social counters: friends, bookmarks, visitors, received friend requests, unread letters.</summary>
    public Popularity popularity;

    /// <summary>The one-time tutorials already seen.</summary>
    public List<SupplementalTutorialModel> supplementalTutorials;

    /// <summary>The player's scenario entries, wrapped as ScenarioModel.</summary>
    public List<Scenario> scenarios;

    /// <summary>The operation roulettes open to the player, by id.</summary>
    public List<UserRoulette> roulettes;

    public AchievementTrackerCollection achievementTrackers;

    /// <summary>Ranking counters kept for the player (friend ranking count, forecast finish time, new-ranking mark).</summary>
    public UserSettings settings;

    /// <summary>Secondary status values.</summary>
    public UserSubStatus subStatus = new();

    /// <summary>First-purchase crystal sales already used.</summary>
    public List<UserFirstCrystalSale> firstCrystalSales = [];

    public Model.TimeSale timeSale;
    public Model.AssortmentSale assortmentSale;

    /// <summary>Today's video reward; absent when none.</summary>
    public VideoReward videoReward;

    public UserLoginBonus loginBonus;

    /// <summary>The player's notice settings.</summary>
    public Notification notification;

    public List<PanelMission> panelMissions;
    public Garapon garapon;

    /// <summary>The social-login links of the account.</summary>
    public SocialLinks socialLinks;
}
