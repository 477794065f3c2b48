/*
 * Connects the client's room classes over a real WebSocket to a TrialRoomServer, while the rest of
 * the game uses the server of NetTest. Connect points the local environment at the room server and
 * Open creates a room on top of it. Tests then publish raw messages or drop the connection and
 * wait for the handler to react. Messages arrive without a pending promise, so these waits use
 * WaitFor, while requests with a promise use Result or Failure.
 */
using System.Diagnostics;
using R3;
using SocketIO;

namespace Marrowby.Tests;

public sealed class RoomTests : NetTest
{
    /// <summary>
    /// Field initializers run before the constructor of NetTest, so this server is up before the
    /// deployment exists. Its address is therefore entered only in Connect. The default answer
    /// describes room 7 with user 5.
    /// </summary>
    private readonly TrialRoomServer rooms = new(_ => (200, new { id = 7, userIds = new[] { 5 }, senderId = 5, from = 0 }));

    public override void Dispose()
    {
        rooms.Dispose();
        base.Dispose();
    }

    [Fact]
    public void MembersHearEachOtherByTheClassesOfTheirMessages()
    {
        var room = Open();
        var heard = new List<SocketEvent>();
        room.MessageAsObservable().Subscribe(heard.Add);
        // UserIds is still empty, though the answer to the creation lists user 5. The message
        // about joining, published below, fills it.
        Assert.True(room is { Id: 7, IsHost: true, IsConnected: true, UserIds: [] });
        Assert.Contains("userId=5", rooms.Query);
        Assert.Contains("__sails_io_sdk_version=0.13.6", rooms.Query);

        room.Broadcast(new AvatarSelectedSocketEvent(5, 42));
        // The first request created the room, the second is the broadcast.
        WaitFor(() => rooms.Requests.Count == 2);
        var sent = rooms.Requests.Last();
        Assert.Equal("/socket/rooms/7/broadcast", (string?)sent["url"]);
        Assert.StartsWith("{\"$type\":\"AvatarSelectedSocketEvent, Marrowby\"", sent["data"]!.ToString(Newtonsoft.Json.Formatting.None));

        // The assembly in $type does not exist, yet the message is taken as a
        // JoinedRoomSocketEvent, so the name of the class decides.
        rooms.Publish("{\"verb\":\"messaged\",\"id\":7,\"data\":{\"$type\":\"SocketIO.JoinedRoomSocketEvent, Elsewhere\",\"id\":7,\"userIds\":[5,6],\"senderId\":6}}");
        // Neither an event without a name nor a text that breaks off may reach the subscribers or
        // be logged as an exception. Of the five texts, three are heard.
        rooms.Say("42[7]");
        rooms.Say("42[\"room");
        rooms.Publish("{\"verb\":\"messaged\",\"id\":7,\"data\":" + sent["data"] + "}");
        // A type that is no socket event is not created. The message is heard as a plain
        // SocketEvent instead.
        rooms.Publish("{\"verb\":\"messaged\",\"id\":7,\"data\":{\"$type\":\"System.Diagnostics.Process, System\",\"senderId\":6}}");
        WaitFor(() => heard.Count == 3);
        Assert.Equal([5, 6], room.UserIds);
        Assert.Equal(42, Assert.IsType<AvatarSelectedSocketEvent>(heard[1]).avatarId);
        Assert.IsType<SocketEvent>(heard[2]);

        // With from at 1, the message takes its sender, 6, out of the list, and 5 remains.
        rooms.Publish("{\"verb\":\"messaged\",\"id\":7,\"data\":{\"senderId\":6,\"from\":1}}");
        WaitFor(() => room.UserIds is [5]);
        Assert.Empty(Exceptions);
    }

    [Theory]
    [InlineData(404, typeof(RoomNotFoundSailsIOException))]
    [InlineData(420, typeof(RoomIsFullSailsIOException))]
    [InlineData(423, typeof(RoomIsLockedSailsIOException))]
    [InlineData(500, typeof(SailsIOException))]
    public void ARefusedGuestLearnsWhy(int status, Type failure)
    {
        rooms.Answer = _ => (status, "No.");
        var handler = new SocketEventHandler(Connect(), 5);

        var refused = Failure(handler.Join(9));
        // IsType wants the exact class, so status 500 has to give SailsIOException itself and not
        // one of the more specific ones.
        Assert.IsType(failure, refused);
        Assert.Equal("No.", refused.Message);
        Assert.False(handler.IsConnected);
    }

    [Fact]
    public void ALostConnectionEndsTheRoom()
    {
        var room = Open();
        rooms.Drop();
        WaitFor(() => !room.IsConnected);

        // A broadcast after the loss must neither throw nor arrive: the one request counted is the
        // creation of the room.
        room.Broadcast(new AvatarProposedSocketEvent(5));
        Assert.Single(rooms.Requests);
    }

    private SailsIO Connect()
    {
        // The copy changes only Rooms, so the API address and secret set by NetTest stay. It has
        // to be in place before the instance is created.
        Deployment.Current.Servers[AppEnvironment.Option.Local] =
            Deployment.Current.Servers[AppEnvironment.Option.Local] with { Rooms = rooms.Address };
        return Result(NetworkManager.CreateSailsInstance(5).Connect());
    }

    private SocketEventHandler Open()
    {
        var room = new SocketEventHandler(Connect(), 5);
        return Result(room.Create());
    }

    /// <summary>Waits in real time, because no request is under way for a publication, so that simulated time would run past it.</summary>
    private void WaitFor(Func<bool> condition)
    {
        // Steps the host about once a millisecond, because what the socket receives takes effect
        // only as the game goes on. It gives up after 120 real seconds.
        for (var begin = Stopwatch.GetTimestamp(); !condition(); Thread.Sleep(1))
        {
            Assert.True(Stopwatch.GetElapsedTime(begin).TotalSeconds < 120, "It never happened.");
            Host.Step();
        }
    }
}
