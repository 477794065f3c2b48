using R3;

namespace Marrowby;

/// <summary>Codes of the account, for the setting screens.</summary>
public static class SettingModel
{
    /// <summary>Fetches the code with which another device takes the account over.</summary>
    public static Promise<Unit> LinkingCode() => Api.SettingApi.LinkingCode();

    /// <summary>The code that friends enter.</summary>
    public static Promise<string> InvitationCode() => Api.SettingApi.InvitationCode();
}
