using Marrowby;

namespace Api;

public sealed class LoginBonusApi : ServerApi
{
    private const string path = "/api/login_bonus";

    /// <summary>Takes today's gift of a calendar.</summary>
    public static Promise<LoginBonusHistory> Receive(int id) =>
        Post<LoginBonusHistory>(path + "/receive", new HTTPForm { { "opr_login_bonus_id", id } });

    /// <summary>Takes the next gift of the login event.</summary>
    public static Promise<LoginBonusModel> Walk(int id) => Post<LoginBonusModel>(path + "/walk", new HTTPForm { { "login_bonus_id", id } });

    public static Promise<List<LoginBonusModel>> Index() => Get<List<LoginBonusModel>>(path);
}
