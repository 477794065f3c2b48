/*
 * Keeps count of beginners' missions, which stand as details on boards, and pays for them. Deeds
 * come in from the client through the routes, or from the server by category, and both ways end in
 * the Count that takes a board and a detail. Reward pays a detail once it has been counted in
 * full, and the last reward of a board brings the board's pattern as well. Progress lies in the
 * user's PanelMissions, matched by detail id, while the boards themselves are read from the
 * world's content.
 */
using Data;

namespace Marrowby.Server;

/// <summary>Small tasks for beginners. The client reports each deed; rewards are ours to give.</summary>
internal static class PanelMissions
{
    public const string Login = "Login", Graduation = "GotoSchool";

    public static void Map(Routes routes)
    {
        routes.Get("/api/panel_missions", call => call.Home.User.PanelMissions);
        routes.Post("/api/panel_missions", Count);
        routes.Patch("/api/panel_missions", Count);
        routes.Patch("/api/panel_missions/receive_reward", Reward);
    }

    /// <summary>The patterns that beginners can still earn here. Nobody needs a second copy, so nothing else gives them meanwhile.</summary>
    public static IEnumerable<int> Promised(Call call) => call.Master.RankOf(call.Home.User).level > call.World.Content.PanelMission.LimitRank
        ? []
        : call.World.Content.PanelMission.PanelMissionBoards.Where(board => !IsFinished(call, board)).Select(static board => board.MstCostumePatternId);

    /// <summary>Counts a deed of which no client tells: the day's login, or what has ended while the game was closed.</summary>
    public static void Count(Call call, string category)
    {
        // Only the first detail of that category counts, on the first board that has one. Where no
        // board has it, nothing happens.
        foreach (var board in call.World.Content.PanelMission.PanelMissionBoards)
        {
            if (board.PanelMissionDetails.Find(detail => detail.Category == category) is { } detail)
            {
                Count(call, board, detail);
                return;
            }
        }
    }

    private static object? Count(Call call)
    {
        var (board, detail) = Find(call);
        // Otherwise a client could count the day's login as often as it liked.
        if (detail.Category == Login)
        {
            throw new Refusal("logins are counted here");
        }

        Count(call, board, detail);
        return null;
    }

    /// <summary>Counts one deed, up to what the mission asks for.</summary>
    private static void Count(Call call, PanelBoard board, PanelDetail detail)
    {
        var missions = call.Home.User.PanelMissions;
        var mission = missions.Find(mission => mission.oprPanelMissionDetailId == detail.Id);
        if (mission is null)
        {
            // The new entry is both listed and kept at hand, so the counting below changes the one
            // in the list.
            missions.Add(mission = new PanelMission
            {
                oprPanelMissionId = call.World.Content.PanelMission.Id,
                oprPanelMissionBoardId = board.Id,
                oprPanelMissionDetailId = detail.Id,
            });
        }

        // With a MaxCount of 3, a count of 2 becomes 3 and then stays there, so further reports do
        // no harm.
        mission.clearedCount = Math.Min(mission.clearedCount + 1, detail.MaxCount);
    }

    private static object? Reward(Call call)
    {
        var (board, detail) = Find(call);
        var missions = call.Home.User.PanelMissions;
        var mission = missions.Find(mission => mission.oprPanelMissionDetailId == detail.Id);
        // The pattern fails for a mission that has no entry yet as well as for one already paid.
        if (mission is not { rewardReceived: false } || mission.clearedCount < detail.MaxCount)
        {
            throw new Refusal($"panel {detail.Id} has no reward to give");
        }

        // Must be set before IsFinished is asked below, or the last reward of a board wouldn't
        // finish it.
        mission.rewardReceived = true;
        // A mission pays in one kind: money is given only where no crystals are set.
        if (detail.Crystal > 0)
        {
            call.Give(MasterData.CrystalItem, detail.Crystal);
        }
        else
        {
            call.Earn(detail.Money);
        }

        // Each detail is paid once, so a board is found finished here just once, with its last
        // reward.
        if (IsFinished(call, board))
        {
            GivePattern(call, board.MstCostumePatternId);
        }

        return null;
    }

    /// <summary>
    /// A mission counts when its reward has been taken, not when its deeds are done. Promised
    /// therefore still names the pattern of a board with rewards left to take.
    /// </summary>
    private static bool IsFinished(Call call, PanelBoard board) => board.PanelMissionDetails.TrueForAll(
        detail => call.Home.User.PanelMissions.Exists(done => done.oprPanelMissionDetailId == detail.Id && done.rewardReceived));

    /// <summary>A finished board gives a pattern of clothes and the cloth for it.</summary>
    private static void GivePattern(Call call, int pattern)
    {
        call.Give(pattern, 1);
        var costume = Array.Find(call.Master.Mst.costumes, row => row.costumePatternId == pattern);
        var recipe = Array.Find(call.Master.Mst.itemRecipes, row => row.productType == "Mst::Costume" && row.productId == costume.id);
        // Where the recipe has no ingredients, the pattern comes alone.
        foreach (var ingredient in recipe.ingredients ?? [])
        {
            call.Give(ingredient.mstItemId, ingredient.amount);
        }
    }

    /// <summary>
    /// Looks the detail up by the id in the request and returns its board too, which Count needs
    /// for a new entry and Reward for the pattern.
    /// </summary>
    private static (PanelBoard Board, PanelDetail Detail) Find(Call call)
    {
        var id = call.Form.Int("opr_panel_mission_detail_id");
        foreach (var board in call.World.Content.PanelMission.PanelMissionBoards)
        {
            if (board.PanelMissionDetails.Find(detail => detail.Id == id) is { } detail)
            {
                return (board, detail);
            }
        }

        throw new Refusal($"there is no panel {id}");
    }
}
