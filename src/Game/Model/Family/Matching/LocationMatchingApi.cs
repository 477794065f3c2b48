using System.Globalization;
using Marrowby;
using R3;

namespace Api;

/// <summary>People who play nearby.</summary>
public sealed class LocationMatchingApi : ServerApi
{
    private const string path = "/api/location_matchings";

    /// <summary>Keeps the player's search going, and finds players who would take an avatar in.</summary>
    public static Promise<List<LocationMatchingUserModel>> FindUpdateAsSender(GeoLocation location) => FindUpdate(FormOf(location, "sender"));

    /// <summary>Keeps the player's search going, and finds players who would give an avatar away.</summary>
    public static Promise<List<LocationMatchingUserModel>> FindUpdateAsReceiver(int roomId, GeoLocation location)
    {
        var form = FormOf(location, "receiver");
        form.Add("room_id", roomId);
        return FindUpdate(form);
    }

    /// <summary>Ends the search.</summary>
    public static Promise<Unit> Delete() => Delete(path + "/delete").AsUnit();

    /// <summary>Those of the other family who could marry.</summary>
    public static Promise<List<AvatarModel>> AvatarSelections(LocationMatchingUserModel match) =>
        Get<List<AvatarModel>>(path + "/avatar_selections", new HTTPForm { { "user_id", match.UserId } });

    public static Promise<bool> IsFirstMarriage(int fromUserId, int toUserId) =>
        Get<Dictionary<string, bool>>(path + "/is_first_marriage", new HTTPForm { { "from_user_id", fromUserId }, { "to_user_id", toUserId } })
            .SelectWithCatch(static answer => answer["is_first_marriage"]);

    /// <summary>The families that were met and married into.</summary>
    public static Promise<Data.Pager<Data.FriendUser>> MarriageHistory(int page, int per) =>
        Get<Data.Pager<Data.FriendUser>>(path + "/first_marriage_histories", new HTTPForm { { "page", page }, { "per", per } });

    public static Promise<TicketAmount> TicketAmount() => Get<TicketAmount>(path + "/ticket_amount");

    /// <summary>Whether players can be brought together now.</summary>
    public static Promise<SocketServerStatus> SocketServerStatus() => Get<SocketServerStatus>(path + "/socket_server_status");

    private static HTTPForm FormOf(GeoLocation location, string role) => new()
    {
        { "latitude", location.latitude.ToString("G7", CultureInfo.InvariantCulture) },
        { "longitude", location.longitude.ToString("G7", CultureInfo.InvariantCulture) },
        { "role", role },
    };

    private static Promise<List<LocationMatchingUserModel>> FindUpdate(HTTPForm form) =>
        Post<List<Data.LocationMatchingUser>>(path + "/find_update", form).SelectWithCatch(static rows => rows.ConvertAll(static row => new LocationMatchingUserModel(row)));
}

/// <summary>How many tickets weddings with families nearby have brought, and how many they can.</summary>
public struct TicketAmount
{
    public int current;
    public int limit;
}
