/*
 * Sends requests about the family's part in friends' parades: lists by page, joining, changing
 * members and taking the rewards. Create and CreateWithOb name the friend's parade, because there
 * is no participation yet; the later steps carry the participation's id in the path.
 * ParadeParticipationSummaryModel chooses between the two by IsNew, and must, since a new
 * participation reads its id as 0.
 */
using Marrowby;

namespace Api;

/// <summary>The family in the parades of friends.</summary>
public sealed class ParadeParticipationApi : ServerApi
{
    private const string basePath = "/api/parade_participations";

    public static Promise<Data.Pager<Data.ParadeParticipationSummary>> Participables(int page) =>
        Get<Data.Pager<Data.ParadeParticipationSummary>>(basePath + "/participables", new() { { "page", page } });

    public static Promise<Data.Pager<Data.ParadeParticipationSummary>> Index(int page) =>
        Get<Data.Pager<Data.ParadeParticipationSummary>>(basePath, new() { { "page", page } });

    /// <summary>
    /// Nobody can leave before anyone has joined, so the list of those who go is empty and adds
    /// nothing to the form.
    /// </summary>
    public static Promise<Data.ParadeParticipation> Create(FriendParadeModel friendParade, IEnumerable<int> addAvatarIds) =>
        Post<Data.ParadeParticipation>(basePath, ParadeApi.WithMembers(new() { { "parade_id", friendParade.Id } }, addAvatarIds, []));

    public static Promise<Data.ParadeParticipationAssignOb> CreateWithOb(FriendParadeModel friendParade) =>
        Post<Data.ParadeParticipationAssignOb>(basePath + "/create_with_ob", new() { { "parade_id", friendParade.Id } });

    /// <summary>
    /// The form starts empty because the path already says which participation is meant.
    /// </summary>
    public static Promise<Data.ParadeParticipation> AssignMembers(ParadeParticipationModel participation, IEnumerable<int> addAvatarIds, IEnumerable<int> removeMemberIds) =>
        Patch<Data.ParadeParticipation>($"{basePath}/{participation.Id}/assign_members", ParadeApi.WithMembers([], addAvatarIds, removeMemberIds));

    public static Promise<Data.ParadeParticipationAssignOb> AssignOb(ParadeParticipationModel participation) =>
        Patch<Data.ParadeParticipationAssignOb>($"{basePath}/{participation.Id}/assign_ob");

    public static Promise<Data.ParadeParticipationResult> ReceiveRewards(ParadeParticipationModel participation) =>
        Patch<Data.ParadeParticipationResult>($"{basePath}/{participation.Id}/receive_rewards");
}
