using System.Text.Json;
using System.Text.Json.Nodes;

namespace Marrowby.Server;

/// <summary>
/// Rooms where players near each other meet. Requests look like those of the web, one event each; what members tell each
/// other is passed on as it came, since they know its kind by its first member.
/// </summary>
internal sealed class RoomServer
{
    private const int Ok = 200;
    private const int BadRequest = 400;
    private const int NoRoom = 404;
    private const int Full = 420;
    private const int Locked = 423;

    private readonly Lock gate = new();
    private readonly Dictionary<int, Room> rooms = [];
    private int lastId;
    private int lines;

    /// <summary>How many players have come to the rooms.</summary>
    public int Lines => Volatile.Read(ref lines);

    /// <summary>The name of a message's class, without its family name. Empty for what the server itself says.</summary>
    public static string KindOf(JsonObject message) => ((string?)message["$type"] ?? "").Split(',')[0].Split('.')[^1];

    public void CountLine(int change) => Interlocked.Add(ref lines, change);

    /// <summary>The two are in a locked room.</summary>
    /// <param name="confirmedAvatarId">Asks besides whether the other player has confirmed this avatar for a wedding there.</param>
    public bool AreTogether(int userId, int otherId, int? confirmedAvatarId = null)
    {
        lock (gate)
        {
            return userId != otherId && rooms.Values.Any(room => room.IsLocked && room.UserIds.Contains(userId)
                && room.Members.Exists(other => other.UserId == otherId && (confirmedAvatarId is null || other.ConfirmedAvatarId == confirmedAvatarId)));
        }
    }

    /// <summary>Does what the event asks and returns the answer to it.</summary>
    public string Handle(RoomMember member, string arguments)
    {
        try
        {
            var request = JsonNode.Parse(arguments)?[1] ?? throw new JsonException();
            var path = ((string?)request["url"] ?? "").Split('/', StringSplitOptions.RemoveEmptyEntries);
            var data = request["data"] as JsonObject ?? [];
            lock (gate)
            {
                return (((string?)request["method"])?.ToLowerInvariant(), path) switch
                {
                    ("post", ["socket", "rooms"]) => Create(member),
                    ("put", ["socket", "rooms", var id]) => Join(member, Find(id), data),
                    ("post", ["socket", "rooms", var id, "lock"]) => Close(member, Find(id), data),
                    ("post", ["socket", "rooms", var id, "leave"]) => Leave(member, Find(id), data),
                    ("post", ["socket", "rooms", var id, "broadcast" or "emit"]) => Tell(member, Find(id), data),
                    _ => Answer(NoRoom, null),
                };
            }
        }
        catch (Exception fault) when (fault is JsonException or InvalidOperationException or ArgumentException or FormatException)
        {
            return Answer(BadRequest, "the request cannot be read");
        }
    }

    /// <summary>The line is gone; the others learn it as if the member had said goodbye.</summary>
    public void Leave(RoomMember member)
    {
        lock (gate)
        {
            if (member.Room is { } room)
            {
                Leave(member, room, new JsonObject { ["senderId"] = member.UserId, ["from"] = 1 });
            }
        }
    }

    private static string Answer(int status, JsonNode? body) =>
        new JsonObject { ["body"] = body, ["headers"] = new JsonObject(), ["statusCode"] = status }.ToJsonString(Json.NodeOptions);

    private static JsonObject Describe(Room room, RoomMember sender) => new()
    {
        ["id"] = room.Id,
        ["userIds"] = new JsonArray([.. room.UserIds.Select(id => JsonValue.Create(id))]),
        ["senderId"] = sender.UserId,
        ["from"] = 0,
    };

    private static void Publish(Room room, string verb, JsonObject? data, RoomMember? except = null)
    {
        var message = new JsonObject { ["verb"] = verb, ["id"] = room.Id };
        if (data is not null)
        {
            message["data"] = data.DeepClone();
        }

        var packet = $"42[\"room\",{message.ToJsonString(Json.NodeOptions)}]";
        foreach (var member in room.Members)
        {
            if (member != except)
            {
                member.Send(packet);
            }
        }
    }

    private string Create(RoomMember member)
    {
        Leave(member);
        var room = rooms[++lastId] = new Room(lastId, member);
        member.Room = room;
        return Answer(Ok, Describe(room, member));
    }

    private string Join(RoomMember member, Room? room, JsonObject message)
    {
        if (room is null)
        {
            return Answer(NoRoom, "there is no such room");
        }

        if (room.IsLocked && member.Room != room)
        {
            return Answer(Locked, "the room is locked");
        }

        if (member.Room != room)
        {
            if (room.Members.Count >= Room.Places)
            {
                return Answer(Full, "the room is full");
            }

            Leave(member);
            room.Members.Add(member);
            member.Room = room;
        }

        message["id"] = room.Id;
        message["userIds"] = new JsonArray([.. room.UserIds.Select(id => JsonValue.Create(id))]);
        Publish(room, "messaged", message);
        return Answer(Ok, Describe(room, member));
    }

    /// <summary>Keeps those whom the host names and are still there. All hear of it: the others learn that they lost. Guests can't put anybody out.</summary>
    private string Close(RoomMember member, Room? room, JsonObject message)
    {
        if (room is null || room.Members[0] != member)
        {
            return Answer(NoRoom, "there is no such room");
        }

        var wanted = (message["userIds"] as JsonArray)?.Select(id => (int)id!).ToHashSet() ?? [.. room.UserIds];
        var kept = room.Members.FindAll(other => wanted.Contains(other.UserId));
        message["userIds"] = new JsonArray([.. kept.Select(other => JsonValue.Create(other.UserId))]);
        room.IsLocked = true;
        Publish(room, "messaged", message);
        foreach (var other in room.Members.Except(kept).ToList())
        {
            room.Members.Remove(other);
            other.Room = null;
        }

        var answer = Describe(room, member);
        answer.Remove("id");
        return Answer(Ok, answer);
    }

    private string Leave(RoomMember member, Room? room, JsonObject message)
    {
        if (room is null || member.Room != room)
        {
            return Answer(Ok, null);
        }

        var wasHost = room.Members[0] == member;
        room.Members.Remove(member);
        member.Room = null;
        Publish(room, "messaged", message);
        if (room.Members.Count == 0 || (wasHost && !room.IsLocked))
        {
            // Only the host can close the circle, so the room ends.
            Publish(room, "destroyed", null);
            room.Members.ForEach(other => other.Room = null);
            rooms.Remove(room.Id);
        }

        return Answer(Ok, null);
    }

    private static string Tell(RoomMember member, Room? room, JsonObject message)
    {
        if (room is null || member.Room != room)
        {
            return Answer(NoRoom, "there is no such room");
        }

        switch (KindOf(message))
        {
            case "AvatarConfirmedSocketEvent":
                member.ConfirmedAvatarId = (int?)message["avatarId"];
                break;
            case "AvatarDisconfirmedSocketEvent":
                room.Members.ForEach(static other => other.ConfirmedAvatarId = null);
                break;
        }

        Publish(room, "messaged", message, except: member);
        return Answer(Ok, null);
    }

    private Room? Find(string id) => int.TryParse(id, out var number) ? rooms.GetValueOrDefault(number) : null;
}
