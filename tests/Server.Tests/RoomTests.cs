/*
 * Lets players meet in a room over web sockets and checks who hears what, who is turned away and
 * what a broken line means to the others. A Line wraps one socket and speaks the Socket.IO text
 * protocol: Open does the handshake, Ask sends a numbered request and waits for its answer, and
 * Hear takes the next room message. Messages that arrive while Ask waits go into a queue, from
 * which Hear serves them first. A test must therefore hear messages in the order in which they
 * came, even those it does not look at.
 */
using System.Net.WebSockets;
using System.Text;
using Newtonsoft.Json.Linq;

namespace Marrowby.Tests;

/// <summary>Players who meet in a room, each over a line of the socket protocol.</summary>
public class RoomTests
{
    [Theory]
    [InlineData(3)]
    [InlineData(4)]
    public async Task PlayersMeetAndTalk(int revision)
    {
        await using var town = await Town.Open();
        // The players are made in this order because the lines below claim the user ids 1, 2 and 3
        // for them.
        Client[] players = [await town.Player(), await town.Player(), await town.Player()];
        using var host = await Line.Open(town, players[0], 1, revision);
        using var guest = await Line.Open(town, players[1], 2, revision);
        using var late = await Line.Open(town, players[2], 3, revision);
        var room = await host.Ask("post", "/socket/rooms", new JObject { ["userId"] = 1 });
        var id = (int)room["body"]!["id"]!;
        Assert.Equal(404, (int)(await guest.Ask("put", $"/socket/rooms/{id + 1}", []))["statusCode"]!);

        await guest.Ask("put", $"/socket/rooms/{id}", new JObject { ["$type"] = "SocketIO.JoinedRoomSocketEvent, Game", ["senderId"] = 2 });
        var joined = await host.Hear();
        // Json.NET reads type metadata by default only when $type comes first in the object, so
        // its place matters and not just its presence.
        Assert.Equal("$type", ((JObject)joined["data"]!).Properties().First().Name);
        Assert.Equal([1, 2], joined["data"]!["userIds"]!.Select(user => (int)user));
        // The guest hears of its own joining too. The message is taken off here, or the guest's
        // next Hear would return it in place of the lock.
        await guest.Hear();

        // A message reaches the others as it was sent, and not the sender.
        await guest.Ask("post", $"/socket/rooms/{id}/broadcast", new JObject { ["$type"] = "AvatarSelectedSocketEvent, Game", ["avatarId"] = 7, ["senderId"] = 2, ["from"] = 0 });
        // Compared as text, so that a changed order of the fields would fail as well.
        Assert.Equal("""{"$type":"AvatarSelectedSocketEvent, Game","avatarId":7,"senderId":2,"from":0}""", (await host.Hear())["data"]!.ToString(Newtonsoft.Json.Formatting.None));

        Assert.Equal(404, (int)(await guest.Ask("post", $"/socket/rooms/{id}/lock", new JObject { ["userIds"] = new JArray(2) }))["statusCode"]!);
        await host.Ask("post", $"/socket/rooms/{id}/lock", new JObject { ["senderId"] = 1, ["userIds"] = new JArray(1, 2) });
        // This also proves that the guest did not get its own broadcast back: that would come
        // first here, and it has no userIds.
        Assert.Equal([1, 2], (await guest.Hear())["data"]!["userIds"]!.Select(user => (int)user));
        // Clears the host's own copy of the lock message, so that the next one it hears is about
        // the guest leaving.
        await host.Hear();
        Assert.Equal(423, (int)(await late.Ask("put", $"/socket/rooms/{id}", []))["statusCode"]!);

        // A line that breaks counts as leaving.
        guest.Dispose();
        var left = await host.Hear();
        Assert.Equal((2, 1), ((int)left["data"]!["senderId"]!, (int)left["data"]!["from"]!));
    }

    /// <summary>The server lets players speak for their own family only, and refuses lines that a web page opens.</summary>
    [Fact]
    public async Task NobodySpeaksInTheNameOfAnother()
    {
        await using var town = await Town.Open();
        using var player = await town.Player();
        using var stranger = town.Device();
        await Assert.ThrowsAsync<WebSocketException>(() => Line.Open(town, player, 2, 4));
        await Assert.ThrowsAsync<WebSocketException>(() => Line.Open(town, stranger, 1, 4));
        await Assert.ThrowsAsync<WebSocketException>(() => Line.Open(town, player, 1, 4, origin: "http://elsewhere.example"));
        // The same player and id get in without the foreign origin, so the refusals above come
        // from what was altered in each.
        using var line = await Line.Open(town, player, 1, 4);
    }

    internal sealed class Line : IDisposable
    {
        private readonly ClientWebSocket socket = new();
        private readonly Queue<JObject> heard = [];
        private int asked;

        public static async Task<Line> Open(Town town, Client player, int userId, int revision, string? origin = null)
        {
            var line = new Line();
            line.socket.Options.SetRequestHeader("Authorization", $"Token token=\"{player.Token}\"");
            if (origin is not null)
            {
                line.socket.Options.SetRequestHeader("Origin", origin);
            }

            // Only the scheme changes, as http becomes ws. A refused handshake surfaces here as a
            // WebSocketException.
            await line.socket.ConnectAsync(new Uri($"{town.Server.Address.Replace("http", "ws")}/socket.io/?EIO={revision}&transport=websocket&userId={userId}"), default);
            Assert.StartsWith("0{", await line.Read());
            // In revision 4 the client has to ask for the connection with 40 before the server
            // confirms it. In revision 3 the server sends its 40 unasked.
            if (revision == 4)
            {
                await line.Write("40");
            }

            Assert.StartsWith("40", await line.Read());
            return line;
        }

        public async Task<JObject> Ask(string verb, string url, JObject data)
        {
            var number = ++asked;
            // The first request reads 421["post",{...}], where 42 marks an event and 1 is the
            // number that the answer repeats, as in 431[{...}].
            await Write($"42{number}{new JArray(verb, new JObject { ["method"] = verb, ["url"] = url, ["data"] = data }).ToString(Newtonsoft.Json.Formatting.None)}");
            while (true)
            {
                var packet = await Read();
                // The bracket belongs to the prefix, or request 1 would also take the answer to
                // request 12, which begins with 4312[.
                if (packet.StartsWith($"43{number}["))
                {
                    return (JObject)JArray.Parse(packet[packet.IndexOf('[')..])[0];
                }

                // Anything else is taken for a room message, 42["room",{...}]. It is kept for
                // Hear, since the server may send one before the answer.
                heard.Enqueue((JObject)JArray.Parse(packet[2..])[1]);
            }
        }

        public async Task<JObject> Hear()
        {
            if (heard.TryDequeue(out var message))
            {
                return message;
            }

            var packet = await Read();
            Assert.StartsWith("42[\"room\",", packet);
            return (JObject)JArray.Parse(packet[2..])[1];
        }

        /// <summary>
        /// Abort drops the connection without a closing handshake, so to the server it looks like a
        /// line that broke.
        /// </summary>
        public void Dispose() => socket.Abort();

        private async Task Write(string text) => await socket.SendAsync(Encoding.UTF8.GetBytes(text), WebSocketMessageType.Text, true, default);

        private async Task<string> Read()
        {
            // A packet that never comes ends the test with a cancellation after ten seconds and
            // does not hang it.
            using var patience = new CancellationTokenSource(TimeSpan.FromSeconds(10));
            var buffer = new byte[16384];
            var part = await socket.ReceiveAsync(buffer, patience.Token);
            return Encoding.UTF8.GetString(buffer, 0, part.Count);
        }
    }
}
