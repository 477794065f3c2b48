using Marrowby;
using R3;

namespace Api;

/// <summary>Avatars who look for treasures in the mountain, the sea and the mine.</summary>
public sealed class FacilityExplorerApi : ServerApi
{
    private const string path = "/api/facilities/{0}/explorers";

    /// <summary>They set out at once. Tools that are missing are paid in crystals, if the player agrees.</summary>
    public static Promise<List<FacilityModel.Explorer>> Create(FacilityModel facility, List<FacilityModel.Explorer> explorers, bool useCrystal)
    {
        var form = new HTTPForm();
        form.AddFlag("use_crystal", useCrystal, "true");
        foreach (var explorer in explorers)
        {
            form.Add("explorers[][avatar_id]", explorer.avatarId);
            form.AddFlag("explorers[][use_tool]", explorer.useTool, "true");
        }

        return Post<List<FacilityModel.Explorer>>(PathOf(facility), form);
    }

    /// <summary>Ends the journey at once, for crystals.</summary>
    public static Promise<Unit> ForceReturn(FacilityModel facility) => Patch(MakePath(PathOf(facility), "force_return")).AsUnit();

    public static Promise<Unit> Complete(FacilityModel facility) => Patch(MakePath(PathOf(facility), "complete")).AsUnit();

    /// <param name="type">"obtain" for what the explorer looked for, "drop" for an additional find.</param>
    public static Promise<Unit> Collect(FacilityModel.Explorer explorer, string type) =>
        Patch(string.Format(path + "/{1}/collect", explorer.facilityId, explorer.id), new HTTPForm { { "target", type } }).AsUnit();

    private static string PathOf(FacilityModel facility) => string.Format(path, facility.Id);
}
