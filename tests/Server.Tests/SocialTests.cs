/*
 * Plays two players of one server against each other and checks which requests make, end or refuse
 * a friendship between them. Each test opens its own town and signs in its players in a fixed
 * order, because the server numbers them 1, 2 and so on, and the tests address them by these
 * numbers. The helpers at the end turn a client into what the next request needs: its invitation
 * code, the id of its friendship or its number of letters. Refusals are expected as status 409,
 * and where the wording matters, by the returned message.
 */
using Newtonsoft.Json.Linq;

namespace Marrowby.Tests;

/// <summary>Players of one server among each other.</summary>
public sealed class SocialTests
{
    /// <summary>
    /// Holds only for the player who is signed in first in a town, so the host must be created
    /// before the guest.
    /// </summary>
    private const int Host = 1;

    [Fact]
    public async Task WhoeverInvitesIsThankedOnceForEachGuest()
    {
        await using var town = await Town.Open();
        var (host, guest) = (await town.Player(), await town.Player());
        // The clients sign in again after the six days, and the next check makes sure that an
        // invitation event is running by then.
        town.Pass(TimeSpan.FromDays(6));
        (host, guest) = (await host.SignIn(), await guest.SignIn());
        Assert.NotNull((await host.Get("/api/event_data"))!["invitation"]);

        // Counted before the guest accepts, so that the difference at the end comes from this one
        // guest.
        var letters = await Letters(host);
        await Accept(guest, await CodeOf(host));
        await guest.Refused(409, "POST", "/api/invitation/accepttion", ("invite_user_id", Host));
        await host.Post("/api/invitation/receive_reward");
        // Claimed twice on purpose: the second claim must be answered but add no letter, so the
        // count grows by one and not by two.
        await host.Post("/api/invitation/receive_reward");
        Assert.Equal(letters + 1, await Letters(host));
        Assert.True((int)(await host.Get("/api/letters"))![0]!["crystal"]! > 0);
    }

    /// <summary>The public number is no invitation, and whoever was removed stays away until the host wants otherwise.</summary>
    [Fact]
    public async Task NobodyBecomesAFriendUninvited()
    {
        await using var town = await Town.Open();
        var (host, guest) = (await town.Player(), await town.Player());
        var code = await CodeOf(host);
        // The guesses are the bare public number, that number padded, the code without its last
        // character and the code in lower case. A code has to match exactly.
        foreach (var guess in new[] { "000000001", "000000001AAAAAAAAAAAA", code[..^1], code.ToLowerInvariant() })
        {
            await guest.Refused(409, "GET", "/api/invitation/check_invitees", ("invitation_code", guess));
        }

        // The host's number is right, but this guest has not yet shown a valid code, so accepting
        // by number alone is refused.
        await guest.Refused(409, "POST", "/api/invitation/accepttion", ("invite_user_id", Host));
        await Accept(guest, code);

        // Removed by the host, the guest can neither use the link again nor one that it had opened before.
        await host.Delete($"/api/friends/{await TieOf(host)}");
        await guest.Refused(409, "GET", "/api/invitation/check_invitees", ("invitation_code", code));
        // An offer from the host himself lifts the ban. The guest was created second and is
        // therefore number 2.
        await host.Post("/api/friend_requests", ("to_user_id", 2), ("category", 0));
        var offer = (await guest.Get("/api/friend_requests/received", ("page", 1)))!["entries"]!.Single(static one => (int)one["user"]!["id"]! == Host)["id"];
        await guest.Post($"/api/friend_requests/{offer}/accept");

        // Who has left by himself may come back.
        await guest.Delete($"/api/friends/{await TieOf(guest)}");
        // The same code works again here, since this time the guest ended the friendship and not
        // the host.
        await Accept(guest, code);
    }

    /// <summary>An offer that the other has accepted meanwhile is a friendship, which a late withdrawal must not end.</summary>
    [Fact]
    public async Task AnAcceptedOfferCannotBeWithdrawnNorAcceptedAgain()
    {
        await using var town = await Town.Open();
        var (first, second) = (await town.Player(), await town.Player());
        await first.Post("/api/friend_requests", ("to_user_id", 2), ("category", 0));
        var sent = (int)(await first.Get("/api/friend_requests/sent", ("page", 1)))!["entries"]!.Single()["id"]!;
        // Two offers that cross count as an acceptance, so the players are friends from here on
        // without a call to accept.
        await second.Post("/api/friend_requests", ("to_user_id", 1), ("category", 0));
        const string areFriends = "もう 友だちです。";
        Assert.Equal(areFriends, await first.Refused(409, "DELETE", $"/api/friend_requests/{sent}/cancel"));
        Assert.Equal(areFriends, await second.Refused(409, "POST", $"/api/friend_requests/{await TieOf(second)}/accept"));
        // The friendship keeps the id of the first offer. That is why the late withdrawal above
        // could have hit it, and this also shows that it outlived both refused calls.
        Assert.Equal(sent, await TieOf(first));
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

        // Direction 0 marks the offer that this player sent. The filter is needed because offers
        // from others may stand in the same list.
        var sent = (int)(await second.Get("/api/friend_requests/sent", ("page", 1)))!.SelectToken("$..[?(@.direction == 0)].id")!;
        await second.Delete($"/api/friend_requests/{sent}/cancel");
        Assert.NotEmpty((await second.Refused(409, "DELETE", $"/api/friend_requests/{sent}/cancel"))!);
        // The id belonged to an offer that was withdrawn and never became a friendship, so nothing
        // can be read through it.
        Assert.NotEmpty((await second.Refused(409, "GET", $"/api/friends/{sent}/received_avatars", ("page", 1)))!);

        var (places, names) = (new List<int>(), new List<string>());
        // Reads page after page until one comes back empty, so the ranking has to end for this
        // loop to end.
        for (var page = 1; (await first.Get("/api/rankings", ("page", page), ("category", "level"), ("genre", "global")))! is JArray { Count: > 0 } rows; page++)
        {
            places.AddRange(rows.Select(static row => (int)row["userId"]!));
            // Numbers 1 and 2 are the two players here. Only the other families are compared by
            // name.
            names.AddRange(rows.Where(static row => (int)row["userId"]! > 2).Select(static row => (string)row["nickname"]!));
        }

        // A player takes two families of one name for the same.
        Assert.Equal(names.Count, names.Distinct().Count());
        Assert.Contains(1, places);
        Assert.Contains(2, places);
    }

    private static async Task<string> CodeOf(Client player) => (string)(await player.Get("/api/setting/invitation_code"))!["invitationCode"]!;

    private static async Task Accept(Client guest, string code)
    {
        // Looking up the code is more than a way to learn the host's id: without it the server
        // refuses the acceptance that follows.
        var named = (await guest.Get("/api/invitation/check_invitees", ("invitation_code", code)))!["user"]!;
        await guest.Post("/api/invitation/accepttion", ("invite_user_id", (int)named["id"]!));
    }

    /// <summary>The friendship with the only other player.</summary>
    private static async Task<int> TieOf(Client player) => (int)(await player.Get("/api/friends/real_users", ("page", 1)))!["entries"]!.Single(static one => (int)one["user"]!["id"]! < 1000)["id"]!;

    private static async Task<int> Letters(Client player) => ((JArray)(await player.Get("/api/letters"))!).Count;
}
