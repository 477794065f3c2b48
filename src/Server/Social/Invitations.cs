namespace Marrowby.Server;

/// <summary>A player's own code, sent to somebody as a link, makes friends of both.</summary>
internal static class Invitations
{
    public static void Map(Routes routes)
    {
        routes.Post("/api/invitation/receive_reward", _ => null);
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
            return null;
        });
    }
}
