/*
 * Fetches codes from the server's settings: the linking pair goes into the static
 * ModelChangeData.LinkingData, the invitation code straight back to the caller.
 */
using Marrowby;
using R3;

namespace Api;

public sealed class SettingApi : ServerApi
{
    private const string basePath = "/api/setting";

    /// <summary>Keeps the codes for the transfer screen.</summary>
    public static Promise<Unit> LinkingCode() =>
        Get<Dictionary<string, string>>(basePath + "/linking_code").SelectWithCatch(static answer =>
        {
            // The answer's linkingCode is kept under the name changeCode; a missing key throws.
            ModelChangeData.LinkingData.changeCode = answer["linkingCode"];
            ModelChangeData.LinkingData.passCode = answer["passCode"];
            return Unit.Default;
        });

    public static Promise<string> InvitationCode() =>
        Get<Dictionary<string, string>>(basePath + "/invitation_code")
            .SelectWithCatch(static answer => answer["invitationCode"]);
}
