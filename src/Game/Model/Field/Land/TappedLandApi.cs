using Marrowby;

namespace Api;

/// <summary>Blocks of land that the player has opened.</summary>
public sealed class TappedLandApi : ServerApi
{
    private const string path = "/api/lands";

    public static Promise<List<Data.TappedLand>> Index() => Get<List<Data.TappedLand>>(path);

    /// <summary>Opens a block with materials.</summary>
    public static Promise<Data.TappedLand> Create(int landId) => Post<Data.TappedLand>(path, FormOf(landId));

    /// <summary>Opens a block; crystals stand for what is missing.</summary>
    public static Promise<Data.TappedLand> CreateByCrystal(int landId) => Post<Data.TappedLand>(path + "/create_by_crystal", FormOf(landId));

    private static HTTPForm FormOf(int landId) => new() { { "land_id", landId } };
}
