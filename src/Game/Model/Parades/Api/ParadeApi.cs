/*
 * Turns calls about the player's parade and its members into requests below a base path and hands
 * the answers to the models; it keeps no state. Line starts a form with the mandatory flag and
 * WithMembers adds who comes and goes, which ParadeParticipationApi uses too. Boredom is cured by
 * avatar id in ParadeApi, but by member id in ParadeMemberApi. ParadeBundleModel takes the first
 * way for a member who is still new.
 */
using Marrowby;
using R3;

namespace Api;

/// <summary>The player's own parade.</summary>
public sealed class ParadeApi : ServerApi
{
    private const string basePath = "/api/parade";

    public static Promise<Data.ParadeBundle> Bundle() => Get<Data.ParadeBundle>(basePath + "/bundle");

    public static Promise<Data.ParadeBundle> NeighborBundle(int userId) => Get<Data.ParadeBundle>(basePath + "/neighbor_bundle", new() { { "user_id", userId } });

    /// <summary>
    /// ParadeBundleModel passes its LastUpdatedAt and moves it on right after this call, so the
    /// time has to go into the request here and not later.
    /// </summary>
    public static Promise<Data.ParadeBundleDiff> Diff(GameTime lastRequestedAt) =>
        Get<Data.ParadeBundleDiff>(basePath + "/diff", new() { { "requested_at", lastRequestedAt.ToString("R") } });

    public static Promise<Data.Parade> Show() => Get<Data.Parade>(basePath);

    public static Promise<Data.Parade> Create() => Post<Data.Parade>(basePath);

    /// <summary>
    /// The two lists hold different ids: those who come are named by avatar, those who go by their
    /// member record.
    /// </summary>
    public static Promise<List<Data.ParadeMember>> AssignMembers(IEnumerable<int> addAvatarIds, IEnumerable<int> removeMemberIds, bool isMandatory) =>
        Patch<List<Data.ParadeMember>>(basePath + "/assign_members", WithMembers(Line(isMandatory), addAvatarIds, removeMemberIds));

    public static Promise<Data.ParadeAssignOb> AssignOb(bool isMandatory) => Patch<Data.ParadeAssignOb>(basePath + "/assign_ob", Line(isMandatory));

    public static Promise<Data.Parade> Start() => Patch<Data.Parade>(basePath + "/start");

    /// <summary>
    /// Resolves without data; AvatarParadeManneriModel then works out the new points itself.
    /// </summary>
    public static Promise<Unit> ReduceManneri(AvatarParadeManneriModel manneri) =>
        Patch(basePath + "/reduce_manneri", new() { { "avatar_id", manneri.AvatarId } }).AsUnit();

    public static Promise<Unit> ReduceManneriWithCrystal(AvatarParadeManneriModel manneri) =>
        Patch(basePath + "/reduce_manneri_with_crystal", new() { { "avatar_id", manneri.AvatarId } }).AsUnit();

    public static Promise<Data.Parade> ReduceReEnableTime(int second) => Patch<Data.Parade>(basePath + "/reduce_re_enable_time", new() { { "second", second } });

    public static Promise<Data.Parade> ReduceReEnableTimeWithCrystal(int second) =>
        Patch<Data.Parade>(basePath + "/reduce_re_enable_time_with_crystal", new() { { "second", second } });

    /// <summary>Writes into a form who comes and who goes.</summary>
    internal static HTTPForm WithMembers(HTTPForm form, IEnumerable<int> addAvatarIds, IEnumerable<int> removeMemberIds)
    {
        // Each id is added under the same key, so avatars 4 and 9 make two entries, and an empty
        // list makes none.
        foreach (var id in addAvatarIds)
        {
            form.Add("add_avatar_ids[]", id);
        }

        foreach (var id in removeMemberIds)
        {
            form.Add("remove_member_ids[]", id);
        }

        // Hands back the form it was given, so the call can stand as an argument after Line or a
        // form that already holds parade_id.
        return form;
    }

    private static HTTPForm Line(bool isMandatory)
    {
        var form = new HTTPForm();
        form.AddFlag("is_mandatory", isMandatory);
        return form;
    }
}

/// <summary>Requests about a member of the player's parade.</summary>
public sealed class ParadeMemberApi : ServerApi
{
    private const string basePath = "/api/parade/members";

    public static Promise<Unit> ReduceManneri(ParadeMemberModel member) => Patch($"{basePath}/{member.Id}/reduce_manneri").AsUnit();

    public static Promise<Unit> ReduceManneriWithCrystal(ParadeMemberModel member) => Patch($"{basePath}/{member.Id}/reduce_manneri_with_crystal").AsUnit();
}
