using R3;

namespace Marrowby;

/// <summary>The player's progress on a panel mission.</summary>
public class PanelMissionModel(Data.PanelMission data) : BaseModel
{
    public int OprPanelMissionId => data.oprPanelMissionId;

    public int OprPanelMissionBoardId => data.oprPanelMissionBoardId;

    public int OprPanelMissionDetailId => data.oprPanelMissionDetailId;

    public bool RewardReceived
    {
        get => data.rewardReceived;
        set => data.rewardReceived = value;
    }

    public int ClearedCount
    {
        get => data.clearedCount;
        set => data.clearedCount = value;
    }

    public static Promise<List<PanelMissionModel>> Index() =>
        Api.PanelMissionApi.Index().Select(static missions => missions.ConvertAll(static mission => new PanelMissionModel(mission)));

    /// <summary>The first deed of a mission. Kept only when the player's list is there; otherwise it comes with the list.</summary>
    public static Promise<Unit> Create(int oprPanelMissionDetailId) => Api.PanelMissionApi.Create(oprPanelMissionDetailId).Select(done =>
    {
        // Of several deeds at once, each is sent as the first.
        if (Game.User.panelMissions?.Find(mission => mission.OprPanelMissionDetailId == oprPanelMissionDetailId) is { } known)
        {
            CountUpClearedCount(known);
            return done;
        }

        var campaign = Game.Opr.PanelMission;
        Game.User.panelMissions?.Add(new PanelMissionModel(new Data.PanelMission
        {
            oprPanelMissionId = campaign.Id,
            oprPanelMissionBoardId = campaign.FindBoard(oprPanelMissionDetailId)?.Id ?? 0,
            oprPanelMissionDetailId = oprPanelMissionDetailId,
            clearedCount = 1,
        }));
        return done;
    });

    /// <summary>One more deed, counted when the server has agreed.</summary>
    public static Promise<Unit> Update(int oprPanelMissionDetailId, PanelMissionModel model) => Api.PanelMissionApi.Update(oprPanelMissionDetailId).Select(done =>
    {
        CountUpClearedCount(model);
        return done;
    });

    /// <summary>Marks the reward as received when the server has given it. The screen puts it into the client's books.</summary>
    public static Promise<Unit> ReceiveReward(int oprPanelMissionDetailId, PanelMissionModel model) => Api.PanelMissionApi.ReceiveReward(oprPanelMissionDetailId).Select(done =>
    {
        UpdateReceiveReward(model);
        return done;
    });

    /// <summary>Counts as the server does: never more than the mission asks for.</summary>
    public static void CountUpClearedCount(PanelMissionModel model) =>
        model.ClearedCount = Math.Min(model.ClearedCount + 1, Game.Opr.PanelMission.FindDetail(model.OprPanelMissionDetailId)?.maxCount ?? int.MaxValue);

    public static void UpdateReceiveReward(PanelMissionModel model) => model.RewardReceived = true;
}
