using Data;

namespace Marrowby.Server;

/// <summary>The player's own record.</summary>
internal static class UserRequests
{
    public static void Map(Routes routes)
    {
        routes.Post("/api/user/modernize", Snapshot);
    }

    /// <summary>Everything about the player in one answer.</summary>
    private static object Snapshot(Call call)
    {
        var home = call.Home;
        return new
        {
            user = home.User,
            avatars = home.Avatars,
            facilities = home.Facilities,
            storedFacilities = home.StoredFacilities,
            items = home.Items.Amounts.Select(item => new ItemAmount(item.Key, item.Key, item.Value)),
            costumes = home.Wardrobe.Costumes.Select(costume => new CostumeItem
            {
                mstCostumeId = costume.Key,
                colors = [.. costume.Value.Select(color => new CostumeItemColor { mstCostumeColorId = color.Key, amount = color.Value })],
            }),
            talismans = Array.Empty<object>(),
            proposals = Array.Empty<object>(),
        };
    }
}
