/*
 * Wraps one record of what lies under an obstacle: an item, money or crystals, each of which may
 * be absent.
 */
using Marrowby;

namespace Model;

/// <summary>What is found beneath an obstacle.</summary>
public sealed class MstObstacleDrop(Data.MstObstacleDrop data) : IIdentifiedModel
{
    public int Id => data.id;

    public int? MstItemId => data.mstItemId;

    public int? Money => data.money;

    public int? Crystal => data.crystal;

    /// <summary>
    /// Without an item id the lookup is made with 0.
    /// </summary>
    public MstItem? MstItem => Model.MstItem.FindById(MstItemId ?? 0);

    public static MstObstacleDrop? FindByID(int id) => Game.Mst.ObstacleDrops.FindById(id);
}
