#nullable disable // What an answer leaves out stays null.

namespace Marrowby;

/// <summary>Beginners' missions, board by board.</summary>
public class OprPanelMission : BaseModel
{
    public GameTime startAt;
    public GameTime endAt;

    /// <summary>The highest rank that still takes part.</summary>
    public int limitRank;

    public OprPanelMissionBoard[] panelMissionBoards;

    /// <summary>
    /// The missions of the first board on which a reward is still to be had; null when all boards are done. Needs the player's
    /// own list.
    /// </summary>
    public OprPanelMissionDetail[] GetCurrentPanelMissionDetails() => Array.Find(
        panelMissionBoards ?? [],
        static board => Array.Exists(board.panelMissionDetails, static detail => ProgressOf(detail) is not { RewardReceived: true }))?.panelMissionDetails;

    /// <summary>The player has done it as often as it asks for.</summary>
    public bool IsMissionCompleted(PanelMissionModel userPanelMission)
    {
        if (userPanelMission is null)
        {
            return false;
        }

        var board = Array.Find(panelMissionBoards ?? [], board => board.id == userPanelMission.OprPanelMissionBoardId);
        var detail = Array.Find(board?.panelMissionDetails ?? [], detail => detail.id == userPanelMission.OprPanelMissionDetailId);
        return detail is not null && userPanelMission.ClearedCount >= detail.maxCount;
    }

    private static PanelMissionModel ProgressOf(OprPanelMissionDetail detail) =>
        Game.User.panelMissions?.Find(mission => mission.OprPanelMissionDetailId == detail.id);
}

/// <summary>A board of missions with its costume pattern.</summary>
public class OprPanelMissionBoard : BaseModel
{
    public int oprPanelMissionId;
    public int mstCostumePatternId;
    public OprPanelMissionDetail[] panelMissionDetails;
}

/// <summary>One mission.</summary>
public class OprPanelMissionDetail : BaseModel
{
    public string title;
    public int money;
    public int crystal;
    public int maxCount;
    public PanelMissionCategory category;
    public string buttonLabel;
}

public enum PanelMissionCategory
{
    Login = 0,
    CompleteKingOrder = 1,
    ShowChangeCode = 2,
    OpenOfficialSite = 3,
    CompleteOrderBoard = 4,
    VisitOtherFarm = 5,
    ClarifyMyAvatars = 6,
    MarriageInChurch = 7,
    ConstructApparel = 8,
    MakeFriend = 9,
    ChangeCostume = 10,
    ManipulateDNA = 11,
    UseShoppingCart = 12,
    OpenTwitter = 13,
    BuyCostumePattern = 14,
    MarriageInBringFriend = 15,
    PutProductInKiosk = 16,
    GotoSchool = 17,
}
