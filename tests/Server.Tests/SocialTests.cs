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

    private static async Task<int> Letters(Client player) => ((JArray)(await player.Get("/api/letters"))!).Count;
}
