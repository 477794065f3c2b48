#nullable disable // What an answer leaves out stays null.

using Marrowby;

namespace Data;

/// <summary>Today's reward for watching a video.</summary>
public class VideoReward
{
    /// <summary>The offer's id, used in the complete and receive calls.</summary>
    public int id;

    public int userId;

    /// <summary>The video was watched to the end.</summary>
    public bool completed;

    /// <summary>The reward was taken.</summary>
    public bool received;

    public int? crystal;
    public int? mstItemId;
    public int? itemAmount;

    /// <summary>Which reward mushroom is shown: Crystal shows the crystal mushroom, Random the normal one.</summary>
    public MushroomType mushroomType;

    /// <summary>
    /// The number of this offer today; the offer is the day's last when it is at least
    /// Data.GameConfig.videoRewardDailyMax.
    /// </summary>
    public int dailyNumber;
}

/// <summary>A scene waiting to be played.</summary>
public class Scenario
{
    /// <summary>Which scenario.</summary>
    public ScenarioCategory category;
}

/// <summary>Progress on one panel mission.</summary>
public class PanelMission
{
    public int oprPanelMissionId;

    /// <summary>The board it belongs to.</summary>
    public int oprPanelMissionBoardId;

    public int oprPanelMissionDetailId;
    public bool rewardReceived;

    /// <summary>How often the mission has been cleared.</summary>
    public int clearedCount;
}
