/*
 * Wraps the server's row for an opened block and turns the answers of TappedLandApi into models; a
 * newly opened block is only returned, so the caller must add it to any list it keeps.
 */
using Api;

namespace Marrowby;

/// <summary>A block of land that was opened.</summary>
public sealed class TappedLandModel(Data.TappedLand data)
{
    public int LandId => data.landId;

    public static Promise<List<TappedLandModel>> All() => TappedLandApi.Index().Select(static all => all.ConvertAll(land => new TappedLandModel(land)));

    public static Promise<TappedLandModel> Create(int landId) => TappedLandApi.Create(landId).Select(static land => new TappedLandModel(land));

    public static Promise<TappedLandModel> CreateByCrystal(int landId) => TappedLandApi.CreateByCrystal(landId).Select(static land => new TappedLandModel(land));
}
