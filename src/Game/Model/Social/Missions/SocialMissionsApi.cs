using Marrowby;

namespace Api;

/// <summary>Small tasks outside the game. The server pays for each once.</summary>
public sealed class SocialMissionsApi : ServerApi
{
    private const string path = "/api/social_mission";

    public static Promise<Data.CompletedSocialMissionResponse> CompletedMission() =>
        Get<Data.CompletedSocialMissionResponse>(path + "/completed_missions");

    public static Promise<HTTPResponse> Complete(int mstMissionId) => Patch(path + "/complete", new HTTPForm { { "mst_mission_id", mstMissionId } });
}
