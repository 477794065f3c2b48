using Marrowby;

namespace Api;

/// <summary>The player's progress on panel missions.</summary>
public sealed class PanelMissionApi : ServerApi
{
    private const string path = "/api/panel_missions";

    public static Promise<List<Data.PanelMission>> Index() => Get<List<Data.PanelMission>>(path);
}
