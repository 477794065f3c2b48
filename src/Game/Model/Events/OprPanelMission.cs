#nullable disable // What an answer leaves out stays null.

using R3;
using Vowline.StreamBridge;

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
        board => !IsReceived(board))?.panelMissionDetails;

    /// <summary>Rewards that can be collected now.</summary>
    public int CountWaitingRewards()
    {
        var current = GetCurrentPanelMissionDetails() ?? [];
        return Game.User.panelMissions?.Count(mission => !mission.RewardReceived
            && Array.Exists(current, detail => detail.id == mission.OprPanelMissionDetailId)
            && IsMissionCompleted(mission)) ?? 0;
    }

    /// <summary>All rewards of the board have been received.</summary>
    public bool IsReceived(OprPanelMissionBoard board) => Array.TrueForAll(board.panelMissionDetails, static detail => ProgressOf(detail) is { RewardReceived: true });

    /// <summary>A player of that rank can still earn the pattern here, so no ship brings it.</summary>
    public bool Promises(int mstCostumePatternId, int rankLevel) =>
        rankLevel <= limitRank && Array.Exists(panelMissionBoards ?? [], board => board.mstCostumePatternId == mstCostumePatternId && !IsReceived(board));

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

    public bool IsMissionCompleted(PanelMissionCategory category) =>
        Find(category) is { } detail && ProgressOf(detail) is { } progress && progress.ClearedCount >= detail.maxCount;

    public bool IsRewardReceived(PanelMissionCategory category) => Find(category) is { } detail && ProgressOf(detail) is { RewardReceived: true };

    /// <summary>Counts one more deed, if a mission asks for it and hasn't got enough.</summary>
    public Promise<Unit> UpdatePanelMission(PanelMissionCategory category)
    {
        if (Find(category) is not { } detail)
        {
            return UnitPromise.Resolved;
        }

        if (ProgressOf(detail) is not { } progress)
        {
            return PanelMissionModel.Create(detail.Id);
        }

        return progress.ClearedCount < detail.maxCount ? PanelMissionModel.Update(detail.Id, progress) : UnitPromise.Resolved;
    }

    public OprPanelMissionBoard FindBoard(int detailId) =>
        Array.Find(panelMissionBoards ?? [], board => Array.Exists(board.panelMissionDetails, detail => detail.id == detailId));

    public OprPanelMissionDetail FindDetail(int detailId) => Array.Find(FindBoard(detailId)?.panelMissionDetails ?? [], detail => detail.id == detailId);

    /// <summary>The mission that counts a kind of deed: the first one, so no two boards should ask for the same.</summary>
    private OprPanelMissionDetail Find(PanelMissionCategory category) => (panelMissionBoards ?? [])
        .SelectMany(static board => board.panelMissionDetails)
        .FirstOrDefault(detail => detail.category == category);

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
