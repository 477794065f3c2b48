using System.Globalization;
using System.Text.Json.Nodes;
using Data;

namespace Marrowby.Server;

/// <summary>
/// Brings players together who search at the same time and place, one to give an avatar away and one to take it in. A player who
/// is alone meets a computer-run family. Searches last moments, so they are not saved.
/// </summary>
internal sealed class Meetings(RoomServer rooms, Func<RoomMember, int, PassingFamily> invite)
{
    private const string Path = "/api/location_matchings";

    /// <summary>About a kilometre.</summary>
    private const double NearDegrees = 0.01;

    /// <summary>A player who has found a partner stops asking, and has to be found by the other meanwhile.</summary>
    private static readonly TimeSpan SearchLasts = TimeSpan.FromMinutes(1);

    /// <summary>How long a search waits for a player: longer when another one has come to the rooms.</summary>
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(1), PatienceInCompany = TimeSpan.FromSeconds(15);

    private readonly Dictionary<int, Search> searches = [];

    /// <summary>Proposals at which the one who is asked hesitates, by the player who has made them.</summary>
    private readonly Dictionary<int, LocationMatchingProposal> hesitant = [];

    public void Map(Routes routes)
    {
        routes.Get(Path + "/socket_server_status", static _ => new { code = 0, name = "available" });
        routes.Post(Path + "/find_update", Find);
        routes.Delete(Path + "/delete", call => Forget(searches, call));
        routes.Get(Path + "/avatar_selections", ShowPeople);
        routes.Get(Path + "/is_first_marriage", static call => new Dictionary<string, bool>
        {
            ["is_first_marriage"] = !call.Home.Books.Courtships.MetFamilies.Contains(call.Form.Int(call.Form.Int("from_user_id") == call.Home.Id ? "to_user_id" : "from_user_id")),
        });
        routes.Get(Path + "/first_marriage_histories", static call =>
            call.Page(Enumerable.Reverse(call.Home.Books.Courtships.MetFamilies), id => Acquaintance.Of(call, id).AsFriend()));
        routes.Get(Path + "/ticket_amount", static call =>
            new { current = Math.Min(call.Home.Books.Courtships.MetFamilies.Count, NearbyWeddings.MostTickets), limit = NearbyWeddings.MostTickets });
        routes.Post(Path + "/proposals", Propose);
        routes.Patch(Path + "/proposals/retry", Retry);
        routes.Delete(Path + "/proposals/cancel", call => Forget(hesitant, call));
    }

    private static object? Forget<T>(Dictionary<int, T> byPlayer, Call call)
    {
        byPlayer.Remove(call.Home.Id);
        return null;
    }

    private static double Degrees(Call call, string name) =>
        double.TryParse(call.Form.Required(name), CultureInfo.InvariantCulture, out var degrees) && double.IsFinite(degrees) ? degrees : throw new Refusal($"{name} is no number");

    private static LocationMatchingUser Describe(Call call, int userId, int? roomId)
    {
        var (who, ties) = (Acquaintance.Of(call, userId), Friends.Relationship(call, userId));
        return new()
        {
            roomId = roomId,
            userId = userId,
            nickname = who.Nickname,
            level = who.Level,
            mstRankId = who.MstRankId,
            friendCategory = ties.isGameFriend ? FriendCategory.Game : ties.isRealFriend ? FriendCategory.Real : null,
        };
    }

    private List<LocationMatchingUser> Find(Call call)
    {
        var room = call.Form.Text("role") == "receiver" ? call.Form.Int("room_id") : (int?)null;
        var since = searches.TryGetValue(call.Home.Id, out var before) && before.RoomId == room && call.Now < before.At + SearchLasts ? before.Since : call.Now;
        var own = searches[call.Home.Id] = new Search(Degrees(call, "latitude"), Degrees(call, "longitude"), room, since, call.Now);
        var found = searches
            .Where(other => (other.Value.RoomId is null) != (room is null) && call.Now < other.Value.At + SearchLasts)
            .Where(other => double.Hypot(other.Value.Latitude - own.Latitude, other.Value.Longitude - own.Longitude) <= NearDegrees)
            .Select(other => Describe(call, other.Key, other.Value.RoomId)).ToList();
        return found.Count > 0 || call.Now < since + (rooms.Lines > 1 ? PatienceInCompany : Patience) ? found : InviteFamily(call, room);
    }

    /// <summary>Invites a family with a member who could marry one of the player's.</summary>
    private List<LocationMatchingUser> InviteFamily(Call call, int? room)
    {
        var singles = call.Home.Avatars.Select(avatar => Party.Of(call, call.Home, avatar))
            .Where(own => room is null ? own.CanLeave(call) : own.IsFree(call)).SelectMany(own => Singles.Suiting(call, own)).ToList();
        if (singles.Count == 0)
        {
            return [];
        }

        var family = singles[call.Dice.Next(singles.Count)].Avatar.UserId;
        var member = new RoomMember(family, static () => { });
        return [Describe(call, family, invite(member, call.Home.Id).Enter(room))];
    }

    /// <summary>Only a family with which the player is alone in a room shows its people.</summary>
    private List<JsonNode> ShowPeople(Call call)
    {
        var id = call.Form.Int("user_id");
        if (!rooms.AreTogether(call.Home.Id, id))
        {
            return [];
        }

        var people = Neighbourhood.IsNeighbour(id)
            ? Singles.Of(call, call.World.Neighbours.At(id, call.Now))
            : call.World.Household(id).Avatars.Select(avatar => Party.Of(call, call.World.Household(id), avatar)).Where(person => person.IsFree(call));
        return [.. Party.Write(call, id, people.Select(static person => person.Avatar))];
    }

    private object Propose(Call call)
    {
        var (from, to) = Pair(call);
        var proposal = NearbyWeddings.Propose(call, from, to);
        if (proposal.compatibility < 0)
        {
            hesitant[call.Home.Id] = proposal;
        }

        return proposal;
    }

    private Result Retry(Call call)
    {
        var (from, to) = Pair(call);
        if (!hesitant.Remove(call.Home.Id, out var proposal) || (proposal.fromAvatarId, proposal.toAvatarId) != (from.Avatar.Id, to.Avatar.Id))
        {
            throw Weddings.Objection(call, "Gone");
        }

        return new Result { result = NearbyWeddings.Retry(call, from, to, proposal, call.Form.Flag("use_crystal")) };
    }

    /// <summary>
    /// The asking player takes an avatar from another family. That family must have confirmed the avatar in the room.
    /// </summary>
    private (Party From, Party To) Pair(Call call)
    {
        Absence.Settle(call);
        var to = Party.Find(call, call.Form.Int("to_avatar_id"));
        var isAgreed = to is not null && rooms.AreTogether(call.Home.Id, to.Avatar.UserId, confirmedAvatarId: to.Avatar.Id);
        return isAgreed ? (Party.Of(call, call.Home, call.Home.Avatars.Get(call.Form.Int("from_avatar_id"))), to!) : throw Weddings.Objection(call, "Taken");
    }

    /// <param name="RoomId">Null for the player who gives an avatar away.</param>
    private sealed record Search(double Latitude, double Longitude, int? RoomId, GameTime Since, GameTime At);
}
