/*
 * Turns orders for the ship into PATCH requests under one base path, and the request for upgrade
 * items into a POST. Where the answer is a whole ship, the order goes through Change; CityRepair
 * gets only a status, and TutorialDone and UpgradeItemVend pass on no data at all. No state is
 * kept here, so the caller has to hand the answer to the ship's model.
 */
using Marrowby;
using Model;
using R3;

namespace Api;

/// <summary>The ship as a whole.</summary>
public sealed class TradeShipApi : ServerApi
{
    private const string basePath = "/api/trade_ship";

    public static Promise<Data.TradeShip> ChargeFuel(int coalAmount, int refinedCoalAmount, int crystalAmount, bool useContainer)
    {
        // The amounts are sent even when they are zero; the flag tells whether the coal comes out
        // of the ship's containers.
        var form = new HTTPForm { { "coal_amount", coalAmount }, { "refined_coal_amount", refinedCoalAmount }, { "crystal_amount", crystalAmount } };
        form.AddFlag("use_container", useContainer);
        return Change("/charge_fuel", form);
    }

    public static Promise<Data.TradeShip> VoyageComplete() => Change("/voyage_complete");

    public static Promise<Data.TradeShip> SelectDestination(MstCity city) => Change("/select_destination", new HTTPForm { { "mst_city_id", city.Id } });

    public static Promise<Data.TradeShip> EditMoney(int money) => Change("/edit_money", new HTTPForm { { "money", money } });

    /// <summary>
    /// Goods and avatars go in one request, so a single answer shows the ship without both.
    /// </summary>
    public static Promise<Data.TradeShip> RemoveContainers(List<int> removeProductContainerIds, List<int> removeAvatarContainerIds) => Change(
        "/remove_containers",
        new HTTPForm().WithEach("remove_product_container_ids[]", removeProductContainerIds).WithEach("remove_avatar_container_ids[]", removeAvatarContainerIds));

    public static Promise<Data.TradeShip> ChangeName(string name) => Change("/change_name", new HTTPForm { { "name", name } });

    public static Promise<Unit> TutorialDone() => Patch(basePath + "/tutorial_done").AsUnit();

    /// <summary>
    /// The category travels as its number, so renumbering the enum would change what is asked of
    /// the server.
    /// </summary>
    public static Promise<Data.TradeShip> Upgrade(UpgradeCategory category) => Change("/upgrade", new HTTPForm { { "category", (int)category } });

    public static Promise<Data.TradeShip> UpgradeWithCrystal(UpgradeCategory category) => Change("/upgrade_with_crystal", new HTTPForm { { "category", (int)category } });

    public static Promise<Unit> UpgradeItemVend(int mstItemId, int requireAmount) =>
        Post(basePath + "/upgrade_item_vend", new HTTPForm { { "mst_item_id", mstItemId }, { "amount", requireAmount } }).AsUnit();

    public static Promise<Data.TradeShip> RepairComplete() => Change("/repair_complete");

    public static Promise<Data.TradeShip> RepairCompleteWithCrystal() => Change("/repair_complete_with_crystal");

    public static Promise<Data.TradeShip> Retire() => Change("/retire");

    public static Promise<Data.TradeShip> RetireCompleteWithCrystal() => Change("/retire_complete_with_crystal");

    /// <summary>
    /// Calls Patch itself, because Change would read the answer as a whole ship.
    /// </summary>
    public static Promise<Data.TradeShipStatus> CityRepair(bool withCrystal)
    {
        var form = new HTTPForm();
        form.AddFlag("with_crystal", withCrystal);
        return Patch<Data.TradeShipStatus>(basePath + "/city_repair", form);
    }

    /// <summary>
    /// The suffix has to bring its own slash, as it is joined to the base path unchanged.
    /// </summary>
    private static Promise<Data.TradeShip> Change(string suffix, HTTPForm? form = null) => Patch<Data.TradeShip>(basePath + suffix, form);
}
