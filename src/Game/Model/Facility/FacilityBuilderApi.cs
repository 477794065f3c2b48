using Marrowby;
using R3;

namespace Api;

/// <summary>The avatars at a building site.</summary>
public sealed class FacilityBuilderApi : ServerApi
{
    private const string path = "/api/facilities/{0}/builders";

    /// <summary>They start at once.</summary>
    public static Promise<Unit> CreateBuilders(FacilityModel facility, List<AvatarModel> avatars)
    {
        var form = new HTTPForm();
        foreach (var avatar in avatars)
        {
            form.Add("avatar_ids[]", avatar.id!.Value);
        }

        return Post(PathOf(facility), form).AsUnit();
    }

    /// <summary>Ends the work at once, for crystals.</summary>
    public static Promise<Unit> Reduce(FacilityModel facility) => Post(MakePath(PathOf(facility), "reduce")).AsUnit();

    /// <summary>Lets the builders go when the work is done.</summary>
    public static Promise<Unit> Complete(FacilityModel facility) => Patch(MakePath(PathOf(facility), "complete")).AsUnit();

    private static string PathOf(FacilityModel facility) => string.Format(path, facility.Id);
}
