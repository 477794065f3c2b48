/*
 * Reads and writes panel mission progress on one path, told apart by verb: GET lists it, POST
 * sends a mission's first deed and PATCH a further one. PanelMissionModel changes its local counts
 * only once these promises succeed.
 */
using Marrowby;
using R3;

namespace Api;

/// <summary>The player's progress on panel missions.</summary>
public sealed class PanelMissionApi : ServerApi
{
    private const string path = "/api/panel_missions";

    public static Promise<List<Data.PanelMission>> Index() => Get<List<Data.PanelMission>>(path);

    public static Promise<Unit> Create(int oprPanelMissionDetailId) => Post(path, About(oprPanelMissionDetailId)).AsUnit();

    public static Promise<Unit> Update(int oprPanelMissionDetailId) => Patch(path, About(oprPanelMissionDetailId)).AsUnit();

    public static Promise<Unit> ReceiveReward(int oprPanelMissionDetailId) => Patch(path + "/receive_reward", About(oprPanelMissionDetailId)).AsUnit();

    private static HTTPForm About(int id) => new() { { "opr_panel_mission_detail_id", id } };
}
