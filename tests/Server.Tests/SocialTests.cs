using Newtonsoft.Json.Linq;

namespace Marrowby.Tests;

/// <summary>Players of one server among each other.</summary>
public sealed class SocialTests
{
    [Fact]
    public async Task WhoeverInvitesIsThankedOnceForEachGuest()
    {
        await using var town = await Town.Open();
        var (host, guest) = (await town.Player(), await town.Player());
        town.Pass(TimeSpan.FromDays(6));
        (host, guest) = (await host.SignIn(), await guest.SignIn());
        Assert.NotNull((await host.Get("/api/event_data"))!["invitation"]);

        var letters = await Letters(host);
        var named = (await guest.Get("/api/invitation/check_invitees", ("invitation_code", "000000001")))!["user"]!;
        await guest.Post("/api/invitation/accepttion", ("invite_user_id", (int)named["id"]!));
        await guest.Post("/api/invitation/accepttion", ("invite_user_id", (int)named["id"]!));
        await host.Post("/api/invitation/receive_reward");
        await host.Post("/api/invitation/receive_reward");
        Assert.Equal(letters + 1, await Letters(host));
        Assert.True((int)(await host.Get("/api/letters"))![0]!["crystal"]! > 0);
    }

    [Fact]
    public async Task PlayersMeetInTheRankingAndEndTheirTiesWithoutAnError()
    {
        await using var town = await Town.Open();
        var (first, second) = (await town.Player(), await town.Player());
        await first.Post("/api/user/modernize");
        await second.Post("/api/friend_requests", ("to_user_id", 1), ("category", 0));
        var offer = (await first.Get("/api/friend_requests/received", ("page", 1)))!.SelectTokens("$..direction").Count();
        Assert.True(offer > 0);

        var sent = (int)(await second.Get("/api/friend_requests/sent", ("page", 1)))!.SelectToken("$..[?(@.direction == 0)].id")!;
        await second.Delete($"/api/friend_requests/{sent}/cancel");
        Assert.NotEmpty((await second.Refused(409, "DELETE", $"/api/friend_requests/{sent}/cancel"))!);

        var places = new List<int>();
        for (var page = 1; (await first.Get("/api/rankings", ("page", page), ("category", "level"), ("genre", "global")))! is JArray { Count: > 0 } rows; page++)
        {
            places.AddRange(rows.Select(static row => (int)row["userId"]!));
        }

        Assert.Contains(1, places);
        Assert.Contains(2, places);
    }

    private static async Task<int> Letters(Client player) => ((JArray)(await player.Get("/api/letters"))!).Count;
}
