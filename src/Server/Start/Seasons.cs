using Model;

namespace Marrowby.Server;

/// <summary>How the year shows in the town.</summary>
internal static class Seasons
{
    private const int Winter = 12;

    public static OprEnums.LandscapeType Landscape(Call call) =>
        call.Now.DateTimeOffset.ToLocalTime().Month == Winter ? OprEnums.LandscapeType.Snow : OprEnums.LandscapeType.None;
}
