/*
 * Wraps one progress record from the server. The properties read and write that record itself, so
 * a changed ClearedCount or RewardReceived lives in the wrapped data, and Index makes one wrapper
 * for each record in the answer.
 */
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
}
