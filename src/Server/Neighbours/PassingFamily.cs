using System.Text.Json.Nodes;

namespace Marrowby.Server;

/// <summary>
/// A computer-run family that meets a player in a room. It says what another player's client would, a moment after it has heard
/// something, and goes on its way when the player leaves or falls silent, or when it has no single person left.
/// </summary>
internal sealed class PassingFamily(RoomMember member, int playerId, RoomServer rooms, Road road, World world, TimeProvider time, Action<string> log)
{
    private static readonly TimeSpan Moment = TimeSpan.FromSeconds(0.8), Thought = TimeSpan.FromSeconds(3), Patience = TimeSpan.FromMinutes(10);

    private int roomId;
    private bool isHost;
    private int? ownAvatarId;
    private int playersAvatarId;

    /// <summary>Comes into the player's room, or without one opens its own and tells its number.</summary>
    public int? Enter(int? playersRoom)
    {
        (isHost, roomId) = (playersRoom is null, playersRoom ?? 0);
        if (isHost)
        {
            Ask("post", "", []);
        }
        else
        {
            Ask("put", $"/{roomId}", Message("SocketIO.JoinedRoomSocketEvent"));
        }

        roomId = member.Room?.Id ?? 0;
        _ = Task.Run(Converse);
        return isHost ? roomId : null;
    }

    private async Task Converse()
    {
        try
        {
            while (member.Room is not null && await Hear() is { } message)
            {
                await Answer(RoomServer.KindOf(message), message);
            }
        }
        catch (Exception fault)
        {
            // The player is told that the others have left, whatever has gone wrong.
            if (fault is not (OperationCanceledException or Refusal))
            {
                log($"Household {member.UserId} breaks off a meeting: {fault}");
            }
        }
        finally
        {
            rooms.Leave(member);
        }
    }

    /// <summary>Null when the room is no more.</summary>
    private async Task<JsonObject?> Hear()
    {
        using var patience = new CancellationTokenSource(Patience, time);
        var packet = await member.Packets.ReadAsync(patience.Token);
        return JsonNode.Parse(packet[packet.IndexOf('[')..])![1]!["data"] as JsonObject;
    }

    private async Task Answer(string kind, JsonObject message)
    {
        if ((int?)message["senderId"] != playerId)
        {
            return;
        }

        switch (kind)
        {
            case "JoinedRoomSocketEvent" when isHost:
                await Task.Delay(Moment, time);
                Ask("post", $"/{roomId}/lock", Message("SocketIO.LockedRoomSocketEvent", "userIds", new JsonArray(member.UserId, playerId)));
                break;
            case "AvatarListReceivedSocketEvent" when Decide(call => People(call).Any()):
                Say(Message(kind));
                break;
            case "AvatarSelectedSocketEvent":
                playersAvatarId = (int)message["avatarId"]!;
                ownAvatarId = Decide(Choose);
                await Task.Delay(Moment, time);
                Say(Message(kind, "avatarId", ownAvatarId));
                break;
            case "AvatarConfirmedSocketEvent":
                await Task.Delay(Moment, time);

                // The player may have taken the choice back meanwhile.
                if (member.Packets.Count == 0)
                {
                    Say(Message(kind, "avatarId", ownAvatarId));
                }

                break;
            case "AvatarProposedSocketEvent":
                await Task.Delay(Moment, time);
                Say(Message(kind));
                if (isHost && member.Packets.Count == 0)
                {
                    await Propose();
                }

                break;
            case "AvatarProposedResultSocketEvent" or "AvatarProposedRetrySocketEvent":
                await LeaveIfNobodyIsLeft();
                break;
            case "AvatarListReceivedSocketEvent" or "LeftRoomSocketEvent" or "":
                rooms.Leave(member);
                break;
        }
    }

    private IEnumerable<Party> People(Call call) => Singles.Of(call, world.Neighbours.At(member.UserId, call.Now));

    /// <summary>Who likes the player's choice best.</summary>
    private int? Choose(Call call) => Party.Find(call, playersAvatarId) is { } other
        ? People(call).OrderBy(own => own.Avatar.Gender == other.Avatar.Gender).ThenByDescending(own => own.AffinityFor(call, other)).FirstOrDefault()?.Avatar.Id
        : null;

    /// <summary>Who hosts asks the server, and tells the other. It brings no ring but a plain one.</summary>
    private async Task Propose()
    {
        var proposal = Decide(call => NearbyWeddings.Propose(call, Own(call), Players(call)));
        Say(Message("AvatarProposedResultSocketEvent", "proposal", Json.ToNode(proposal)));
        if (proposal.compatibility < 0)
        {
            await Task.Delay(Thought, time);
            if (member.Packets.Count == 0)
            {
                Say(Message("AvatarProposedRetrySocketEvent", "result", Decide(call => NearbyWeddings.Retry(call, Own(call), Players(call), proposal, isPaid: false))));
            }
        }

        await LeaveIfNobodyIsLeft();

        Party Own(Call call) => People(call).FirstOrDefault(own => own.Avatar.Id == ownAvatarId) ?? throw new Refusal("nobody is chosen");

        Party Players(Call call) => Party.Of(call, call.Home, call.Home.Avatars.Get(playersAvatarId));
    }

    /// <summary>During the wedding, so that the player doesn't begin to choose anew with a family that goes.</summary>
    private async Task LeaveIfNobodyIsLeft()
    {
        await Task.Delay(Moment, time);
        if (!Decide(call => People(call).Any()))
        {
            rooms.Leave(member);
        }
    }

    private T Decide<T>(Func<Call, T> work) => road.Run(() => work(new Call(world, world.Household(playerId), new Form(), new Dictionary<string, object?>())));

    private JsonObject Message(string kind, string? name = null, JsonNode? value = null)
    {
        var message = new JsonObject { ["$type"] = kind + ", Marrowby", ["senderId"] = member.UserId, ["from"] = 0 };
        if (name is not null && value is not null)
        {
            message[name] = value;
        }

        return message;
    }

    private void Say(JsonObject message) => Ask("post", $"/{roomId}/broadcast", message);

    private void Ask(string method, string path, JsonObject data) =>
        rooms.Handle(member, new JsonArray(method, new JsonObject { ["method"] = method, ["url"] = "/socket/rooms" + path, ["data"] = data }).ToJsonString());
}
