using Marrowby;
using R3;

namespace Api;

/// <summary>Players who were invited by others.</summary>
public sealed class InvitationApi : ServerApi
{
    private const string path = "/api/invitation/";

    /// <summary>Asks for what the player has earned by inviting others.</summary>
    public static Promise<Unit> RecieveReward() => Post(path + "receive_reward").AsUnit();

    /// <summary>Who has invited the player.</summary>
    public static Promise<Data.InviteesUser> CheckInviteCode(string inviteCode) =>
        Get<Data.InviteesUser>(path + "check_invitees", new HTTPForm { { "invitation_code", inviteCode } });

    public static Promise<Unit> Accepttion(int inviteUserId) =>
        Post(path + "accepttion", new HTTPForm { { "invite_user_id", inviteUserId } }).AsUnit();
}
