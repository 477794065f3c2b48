/*
 * Fetches the stall of the player whose id is sent as owner_user_id, and wraps the raw answer in a
 * NeighberKioskProductModel for the caller.
 */
using Marrowby;

namespace Api;

/// <summary>Stalls at which players sell to each other.</summary>
public sealed class KioskApi : ServerApi
{
    private const string path = "/api/kiosks";

    public static Promise<NeighberKioskProductModel> NeighberKioskProducts(int userId) =>
        Get<Data.NeighberKioskProducts>(path + "/neighbor_kiosk_products", new HTTPForm { { "owner_user_id", userId } })
            .Select(static data => new NeighberKioskProductModel(data));
}
