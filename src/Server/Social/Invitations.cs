using System.Globalization;
using System.Security.Cryptography;
using Data;

namespace Marrowby.Server;

/// <summary>
/// Makes friends of two players when one accepts the other's invitation link. While the event runs, the host gets crystals for
/// the first guests. An invitation is more than the public number of a town: nobody becomes a friend whom the host hasn't given the code.
/// </summary>
internal static class Invitations
{
    public const string Event = "invitation";

    private const int Crystals = 10;

    /// <summary>So many guests bring crystals. Nobody gets rich by inviting players who are made up.</summary>
    private const int MostPaid = 10;

    private const int SecretLetters = 12;

    public static void Map(Routes routes)
    {
        routes.Post("/api/invitation/receive_reward", static call =>
        {
            Pay(call);
            return null;
        });
        routes.Get("/api/setting/invitation_code", static call => new { invitationCode = CodeOf(call.Home) });
        routes.Get("/api/invitation/check_invitees", static call =>
        {
            var code = call.Form.Required("invitation_code");
            var host = HostOf(call, code) is { } id ? Acquaintance.Of(call, id) : null;
            if (host is null || Friends.AreFriends(call, host.Id))
            {
                throw Conflict(call, host is null ? "Server.InvitationUnknown" : "Server.InvitationFriends");
            }

            call.Home.Books.Invitation = code;
            return new { user = new { id = host.Id, nickname = host.Nickname, tutorial_state = 0 } };
        });
        routes.Post("/api/invitation/accepttion", static call =>
        {
            // The host may have thought better of it since the player opened the link.
            if (call.Home.InTutorial || call.Home.Books.Invitation is not { } code || HostOf(call, code) is not { } id || id != call.Form.Int("invite_user_id"))
            {
                throw Conflict(call, "Server.InvitationUnknown");
            }

            call.Home.Books.Invitation = null;
            Friends.Befriend(call, id);
            Note(call, id);
            return null;
        });
    }

    /// <summary>The town's public number, by which the server finds the host, and letters that nobody can guess.</summary>
    private static string CodeOf(Household home) =>
        home.User.UserCode + (home.Books.InvitationLetters ??= RandomNumberGenerator.GetString("ABCDEFGHJKLMNPQRSTUVWXYZ23456789", SecretLetters));

    /// <summary>
    /// Who has given out an invitation; null when nobody has, or has parted from the player since. Computer-run families are glad of anybody
    /// who knows their number.
    /// </summary>
    private static int? HostOf(Call call, string code)
    {
        var digits = Settlers.UserCode(0).Length;
        if (code.Length < digits || !int.TryParse(code[..digits], NumberStyles.None, CultureInfo.InvariantCulture, out var id) || id == call.Home.Id)
        {
            return null;
        }

        return Neighbourhood.IsNeighbour(id)
            ? code.Length == digits ? id : null
            : call.World.Find(id) is { Books: { InvitationLetters: not null } books } host && Signature.Same(CodeOf(host), code) && !books.PartedFrom.Contains(call.Home.Id) ? id : null;
    }

    private static Refusal Conflict(Call call, string key) => Refusal.Conflict(call.World.Content.Texts[key]);

    /// <summary>Each guest counts once for each host.</summary>
    private static void Note(Call call, int hostId)
    {
        if (call.World.Events.Running(Event, call.Now) is not null && call.World.Find(hostId) is { } host && host.Books.Guests.Count < MostPaid && !host.Books.Guests.Contains(call.Home.Id))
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
