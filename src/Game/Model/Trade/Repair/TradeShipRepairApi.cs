/*
 * Builds the two repair requests on one shared path: a POST starts a repair with its workers, a
 * PATCH adds more, and both send the avatar ids under the same form key.
 */
using Marrowby;

namespace Api;

public sealed class TradeShipRepairApi : ServerApi
{
    private const string basePath = "/api/trade_ship/repair";

    public static Promise<Data.TradeShipRepair> Create(List<int> addRepairAvatarIds) => Post<Data.TradeShipRepair>(basePath, Workers(addRepairAvatarIds));

    public static Promise<Data.TradeShipRepair> AddAvatar(List<int> addRepairAvatarIds) => Patch<Data.TradeShipRepair>(basePath + "/add_avatars", Workers(addRepairAvatarIds));

    private static HTTPForm Workers(List<int> ids) => new HTTPForm().WithEach("add_avatar_ids[]", ids);
}
