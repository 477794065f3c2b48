/*
 * Carries a visit of marriage candidates through its requests: list the visits, make one visible,
 * fetch its candidates, then propose to one or send them away. NpcSpouseScheduleModel makes these
 * calls and keeps the local state, such as IsCompleted, which nothing here changes. Schedules pass
 * through ToModels, while candidates and the answer to a proposal are read straight into avatar
 * models.
 */
using Marrowby;
using R3;

namespace Api;

/// <summary>Friends who bring people to marry.</summary>
public sealed class NpcSpouseScheduleApi : ServerApi
{
    private const string path = "/api/npc_spouse_schedules";

    public static Promise<List<NpcSpouseScheduleModel>> Index() => Get<List<Data.NpcSpouseSchedule>>(path).Select(ToModels);

    /// <summary>The friend comes. Resolves with the avatar's next visit, if there is to be one.</summary>
    public static Promise<NpcSpouseScheduleModel?> VisibleAndGetNext(NpcSpouseScheduleModel schedule) =>
        Post<List<Data.NpcSpouseSchedule>>($"{path}/{schedule.Id}/visible", []).Select(static next => ToModels(next).FirstOrDefault());

    /// <summary>
    /// Has to come before Propose, which sends back the hashCode that arrives with a candidate.
    /// </summary>
    public static Promise<List<NpcAvatarModel>> Candidates(NpcSpouseScheduleModel schedule) =>
        Get<List<NpcAvatarModel>>($"{path}/{schedule.Id}/candidates");

    /// <param name="way">"propose", "propose_with_crystal" or "propose_with_ring".</param>
    public static Promise<AvatarModel> Propose(string way, NpcSpouseScheduleModel schedule, NpcAvatarModel candidate) =>
        Post<AvatarModel>($"{path}/{schedule.Id}/{way}", new HTTPForm { { "hash_code", candidate.hashCode } });

    public static Promise<Unit> Ignore(NpcSpouseScheduleModel schedule) => Post<object>($"{path}/{schedule.Id}/reject_candidates", []).AsUnit();

    private static List<NpcSpouseScheduleModel> ToModels(List<Data.NpcSpouseSchedule> schedules) => schedules.ConvertAll(static data => new NpcSpouseScheduleModel(data));
}
