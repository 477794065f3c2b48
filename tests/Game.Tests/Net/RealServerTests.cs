/*
 * Runs the client against the game's own server, opened by TownTest, instead of prepared answers.
 * The tests walk through loading a town, losing the token and the server midway, and meeting in a
 * room. Each begins with OpenTown, which points the client at the new server, and signs in either
 * by hand or through the client's own renewal.
 */
using Api;
using SocketIO;

namespace Marrowby.Tests;

/// <summary>The client's road to the very server that the game brings along.</summary>
public sealed class RealServerTests : TownTest
{
    [Fact]
    public void TheGameLoadsFromClockToTown()
    {
        OpenTown();
        var version = Result(GameApi.CheckVersionEndpoint(false));
        Assert.Equal("release", version.endpoint);

        var env = Result(GameApi.Environment());
        // The game takes over the server's clock, so that the later comparison of lastAdoptedAt
        // with GameTime.Now holds two times of the same clock.
        GameTime.BaseTime = GameTime.Parse(env.serverTime).DateTimeOffset;
        // The token that NetTest set was not issued by this server, so a real one replaces it
        // before the tables are loaded.
        ServerApi.SetAccessToken(Result(GameApi.Authenticate()));
        ServerApi.ForceConcurrent = true;

        // Both tables are asked for before either is waited for, so that the two requests can be
        // under way together.
        var mst = ServerApi.Get<Data.Mst>("/api/master_data.mpac");
        var opr = ServerApi.Get<Data.Opr>("/api/operation_data");
        Assert.NotEmpty(Result(mst).items);
        Assert.True(Result(opr).garapon.setting.requiredGaraponPoint > 0);

        var home = Result(ServerApi.Post<Snapshot>("/api/user/modernize"));
        Assert.Single(home.avatars, avatar => avatar.isHead);
        Assert.All(home.avatars, avatar => Assert.Equal(12, avatar.trait.Count));
        Assert.True(home.user.timer.lastAdoptedAt <= GameTime.Now && home.user.garapon.garaponGacha.received);
        Assert.NotEmpty(home.facilities);
        Assert.Equal(1, home.tradeShip.tradeShipStatus.currentMstCityId);
        // From here on requests queue again, one after the other.
        ServerApi.ForceConcurrent = false;

        Result(PollingApi.Index(GameTime.Now));
        Result(LogClientApi.Create("Loading", "Fern & Söhne"));
        Result(GameApi.Ping());
        Assert.Empty(Errors);
        Assert.Empty(Exceptions);
    }

    [Fact]
    public void APlayerStaysTheSameThroughLostTokensAndRestarts()
    {
        OpenTown();
        // This token ran out in 2020 and the server never issued it. The next request must still
        // succeed, which takes a new sign-in on the way.
        ServerApi.SetAccessToken(new ApiSession("long gone", "2020-01-01T00:00:00+00:00"));
        var before = Result(ServerApi.Post<Snapshot>("/api/user/modernize")).user.userCode;

        // Stops the server but leaves its save folder, which is deleted only in Dispose, so the
        // next OpenTown finds the same player.
        CloseTown();
        var lost = ServerApi.Patch("/api/user", new HTTPForm { { "nickname", "Fern" } });
        RunUntil(() => Timeouts.Count == 1);
        // The waiting request goes back to the address it was made for, so the server has to
        // return on the same port. The default of 0 would let the system pick another.
        OpenTown(new Uri(ApiConfig.BaseUrl).Port);
        // The request stays pending after its timeout until a retry is scheduled. The same promise
        // is then fulfilled, and the nickname read below proves that the write arrived.
        Timeouts[0].ScheduleRetry(TimeSpan.FromSeconds(3));
        Result(lost);

        var user = Result(ServerApi.Post<Snapshot>("/api/user/modernize")).user;
        Assert.Equal((before, "Fern"), (user.userCode, user.nickname));
        Assert.Empty(Errors);
    }

    [Fact]
    public void PlayersMeetInARoom()
    {
        OpenTown();
        // The host enters before the guest, and each call replaces the shared access token. The
        // token is handed to the connection at once, so the later sign-in doesn't change it.
        var (host, guest) = (Enter(1), Enter(2));
        var room = Result(host.Create()).Id;
        Result(guest.Join(room));
        Assert.True(host.IsHost && guest.IsGuest);

        var locked = Result(host.Lock([1, 2]));
        Assert.Equal([1, 2], locked.userIds);
        // Only 1 and 2 were in the room when it was locked, so a third player is refused with the
        // exception for a locked room.
        Assert.IsType<RoomIsLockedSailsIOException>(Failure(Enter(3).Join(room, new SocketEvent(3))));
        Result(guest.Leave());

        // Without these files the game signs in as a new device, and so as another player.
        SocketEventHandler Enter(int userId)
        {
            File.Delete(Path.Combine(DataPath.InternalFilesPath, "quorrel.dat"));
            // The twin has to go as well, because the device's name can be recovered from it.
            File.Delete(Path.Combine(DataPath.InternalFilesPath, "quorrel.dat.twin"));
            ServerApi.SetAccessToken(Result(GameApi.Authenticate()));
            return new SocketEventHandler(Result(new SailsIO(new Uri(SocketConfig.BaseUrl), new() { ["userId"] = $"{userId}" }, ServerApi.AccessToken).Connect()), userId);
        }
    }

    private sealed class Snapshot
    {
        public required Data.User user;
        public required AvatarCollection avatars;
        public required FacilityCollection facilities;
        public required List<Data.CostumeItem> costumes;
        public required List<ProposalModel> proposals;
        public required Data.TradeShip tradeShip;
    }
}
