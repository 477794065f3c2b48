/*
 * Turns each operation on a train's requests into one server call under a shared path and hands
 * back the promise of its answer. Nothing is kept here: BusinessRequestModel and
 * BusinessTrainModel put the answers into their own records. Assign and OBAssign meet in Seat and
 * differ in the last part of the path alone. Calls that end in AsUnit pass on no content, so the
 * caller has to change its own record once they succeed.
 */
using Data;
using Marrowby;
using R3;

namespace Api;

/// <summary>The requests on a train.</summary>
public sealed class BusinessRequestApi : ServerApi
{
    private const string path = "/api/business_requests";

    public static Promise<List<BusinessRequest>> Index(int userId) => Get<List<BusinessRequest>>(path, new HTTPForm { { "user_id", userId } });

    public static Promise<BusinessRequest> Assign(int requestId, int avatarId, int displayNumber) => Seat("assign", requestId, avatarId, displayNumber);

    public static Promise<List<AvatarModel>> OBAvatars() => Get<List<AvatarModel>>(path + "/ob_avatars");

    public static Promise<BusinessRequest> OBAssign(int requestId, int avatarId, int displayNumber) => Seat("ob_assign", requestId, avatarId, displayNumber);

    public static Promise<Unit> Unassign(int requestId, int displayNumber) =>
        Patch($"{path}/{requestId}/unassign", new HTTPForm { { "display_number", displayNumber } }).AsUnit();

    public static Promise<List<BusinessMember>> Members(int requestId) => Get<List<BusinessMember>>($"{path}/{requestId}/members");

    public static Promise<BusinessRequest> Redraw(int requestId) => Patch<BusinessRequest>($"{path}/{requestId}/redraw");

    public static Promise<Unit> ForceEnable(int requestId, int needCrystal) =>
        Patch($"{path}/{requestId}/force_enable", new HTTPForm { { "need_crystal", needCrystal } }).AsUnit();

    /// <summary>The end tells the server for which wait the player has agreed to pay.</summary>
    public static Promise<Unit> Finish(int requestId, GameTime? endAt) =>
        Patch($"{path}/{requestId}/finish", endAt is { } end ? new HTTPForm { { "end_at", end.ToString("R") } } : null).AsUnit();

    /// <summary>Requests of others with which the player may help.</summary>
    public static Promise<List<BusinessRequest>> Assistables(bool refresh) =>
        Get<List<BusinessRequest>>(path + "/assistables", BusinessApi.With([], "refresh", refresh));

    /// <summary>
    /// The action becomes the last part of the path: Seat("ob_assign", 7, 3, 2) patches request 7
    /// at its "ob_assign" with avatar_id 3 and display_number 2.
    /// </summary>
    private static Promise<BusinessRequest> Seat(string action, int requestId, int avatarId, int displayNumber) =>
        Patch<BusinessRequest>($"{path}/{requestId}/{action}", new HTTPForm { { "avatar_id", avatarId }, { "display_number", displayNumber } });
}
