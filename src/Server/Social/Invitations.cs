using Data;

namespace Marrowby.Server;

/// <summary>
/// Makes friends of two players when one accepts the other's invitation link. While the event runs, the host gets crystals for
/// each guest.
/// </summary>
internal static class Invitations
{
    public const string Event = "invitation";

    private const int Crystals = 10;

    public static void Map(Routes routes)
    {
        routes.Post("/api/invitation/receive_reward", static call =>
        {
            Pay(call);
            return null;
        });
        routes.Get("/api/invitation/check_invitees", call =>
        {
            var host = int.TryParse(call.Form.Required("invitation_code"), out var id) && id != call.Home.Id ? Acquaintance.Find(call, id) : null;
            return host is null || Friends.AreFriends(call, id)
                ? throw Refusal.Conflict(call.World.Content.Texts[host is null ? "Server.InvitationUnknown" : "Server.InvitationFriends"])
                : new { user = new { id, nickname = host.Nickname, tutorial_state = 0 } };
        });
        routes.Post("/api/invitation/accepttion", call =>
        {
            var id = call.Form.Int("invite_user_id");
            _ = Acquaintance.Of(call, id);
            if (id == call.Home.Id)
            {
                throw new Refusal("nobody is his own friend");
            }

            Friends.Befriend(call, id);
            Note(call, id);
            return null;
        });
    }

    /// <summary>Each guest counts once for each host.</summary>
    private static void Note(Call call, int hostId)
    {
        if (call.World.Events.Running(Event, call.Now) is not null && call.World.Find(hostId) is { } host && !host.Books.Guests.Contains(call.Home.Id))
        {
            host.Books.Guests.Add(call.Home.Id);
            host.Books.UnpaidGuests.Add(call.Home.User.Nickname);
        }
    }

    /// <summary>
    /// Sends the crystals for new guests by letter, because the client doesn't read the answer when it asks for them. Comes before each
    /// snapshot as well, so that the mailbox shows the letters at once.
    /// </summary>
    public static void Pay(Call call)
    {
        var texts = call.World.Content.Texts;
        foreach (var guest in call.Home.Books.UnpaidGuests)
        {
            Letters.Send(call, new Letter
            {
                title = texts["Server.Letter.Invitation.Title"],
                message = string.Format(texts["Server.Letter.Invitation.Text"], guest),
                crystal = Crystals,
            });
        }

        call.Home.Books.UnpaidGuests.Clear();
    }
}
