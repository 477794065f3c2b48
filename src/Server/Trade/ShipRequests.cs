/*
 * Handles what the player does with a ship in port: naming it, choosing its course, filling the
 * tank, moving money, raising its parts and buying material for them. Map also registers the
 * routes for repairs, loading, voyages and cities. Handlers wrapped in Answered change the ship
 * through the Call and then reply with its whole state; an exception on the way skips that reply.
 * The Shipboard helpers that fetch the ship also check where it lies, and throw if it is in the
 * wrong place.
 */
using Data;

namespace Marrowby.Server;

/// <summary>The ship in port: its name, its course, fuel and money for the way, and better parts.</summary>
internal static class ShipRequests
{
    private const string Path = "/api/trade_ship";

    public static void Map(Routes routes)
    {
        routes.Patch(Path + "/change_name", Answered(call => call.TradingShip().Status.name = ShipName(call)));
        routes.Patch(Path + "/select_destination", Answered(SelectDestination));
        routes.Patch(Path + "/charge_fuel", Answered(ChargeFuel));
        routes.Patch(Path + "/edit_money", Answered(EditMoney));
        // Both upgrade routes share one method and differ in the delegate that obtains the
        // material.
        routes.Patch(Path + "/upgrade", Answered(call => Upgrade(call, call.Take)));
        routes.Patch(Path + "/upgrade_with_crystal", Answered(call => Upgrade(call, call.TakeOrBuy)));
        routes.Post(Path + "/upgrade_item_vend", SellMaterial);
        routes.Patch(Path + "/tutorial_done", call =>
        {
            call.TradingShip().Status.tutorialState = true;
            return null;
        });
        ShipRepairs.Map(routes);
        ShipLoading.Map(routes);
        VoyageRequests.Map(routes);
        CityOrders.Map(routes);
        CityParties.Map(routes);
        CityMarket.Map(routes);
    }

    /// <summary>A change that is answered with the whole ship.</summary>
    public static Handler Answered(Action<Call> change) => call =>
    {
        change(call);
        return call.Ship().ToWire();
    };

    private static string ShipName(Call call)
    {
        try
        {
            return Names.Check(call.Form.Required("name"));
        }
        catch (Refusal refusal) when (refusal.Status == Refusal.Conflicting)
        {
            // Replaces the text of a Conflicting refusal with the ship's own; the filter lets
            // other refusals through unchanged.
            throw call.ShipConflict("BadName");
        }
    }

    private static void SelectDestination(Call call)
    {
        var (ship, goal) = (call.ShipInPort(), call.Form.Int("mst_city_id"));
        // OpenRoutes covers all ports, so the start has to match as well as the goal. If no route
        // fits, the throw comes before the assignment and the old course stays.
        var isOpen = call.OpenRoutes().Any(route => route.fromMstCityId == ship.Status.currentMstCityId && route.toMstCityId == goal);
        ship.Status.destinationMstCityId = isOpen ? goal : throw call.ShipConflict("NoRoute");
    }

    private static void ChargeFuel(Call call)
    {
        var fromHold = call.Form.Flag("use_container");
        // Called for its check alone: coal from the hold may be used in any port, otherwise the
        // ship must be at home.
        _ = fromHold ? call.ShipInPort() : call.ShipAtHome();
        var crystals = call.Form.Count("crystal_amount");
        call.PayCrystals(crystals);
        // Widened to long so that the product can't overflow an int. Refuel caps the result: 70
        // minutes in a tank for 100, plus 60 bought, gives 100, and 30 are paid for but lost.
        call.Refuel((long)crystals * call.Master.Mst.tradeSetting.fuelPerCrystal);
        foreach (var (field, coal) in new[] { ("coal_amount", call.Coal(refined: false).id), ("refined_coal_amount", call.Coal(refined: true).id) })
        {
            var amount = call.Form.Count(field);
            if (fromHold)
            {
                call.UseCargo(coal, amount);
            }
            else
            {
                call.Take(coal, amount);
            }

            call.Refuel((long)amount * call.FuelIn(coal));
        }
    }

    /// <summary>What sales abroad have heaped above the limit may stay, and may be taken out.</summary>
    private static void EditMoney(Call call)
    {
        var status = call.ShipAtHome().Status;
        var money = call.Form.Int("money");
        // Positive money goes aboard, negative comes back. With a limit of 1000 and 1500 aboard,
        // -200 is accepted and leaves 1300, while +1 is refused. The sum is a long so that it
        // can't overflow; once past the check it fits an int again.
        var after = (long)status.money + money;
        if (after < 0 || (money > 0 && after > call.MaxShipMoney()))
        {
            throw new Refusal($"the ship cannot hold {after} coins");
        }

        call.PayMoney(Math.Max(money, 0));
        call.Earn(Math.Max(-money, 0));
        status.money = (int)after;
    }

    /// <summary>No part outgrows the next grade; when all four have reached it, the ship rises.</summary>
    private static void Upgrade(Call call, Action<int, int> take)
    {
        var (ship, mst) = (call.ShipAtHome(), call.Master.Mst);
        var (status, category) = (ship.Status, (UpgradeCategory)call.Form.Int("category"));
        var grade = Array.Find(mst.tradeShipGrades, row => row.grade == status.grade + 1);
        var level = ship.LevelOf(category) + 1;
        var step = Array.Find(mst.tradeShipUpgrades, row => row.category == category && row.level == level);
        // The id is 0 when there is no row for that level. At the highest grade no next grade is
        // found, and the zero requirements of the empty row refuse any further level.
        if (step.id == 0 || level > Required(grade, category) || ship.Repair is not null)
        {
            throw new Refusal($"{category} cannot be raised to level {level} now");
        }

        foreach (var (item, amount) in new (int?, int)[] { (step.mstItemId1, step.amount1), (step.mstItemId2, step.amount2), (step.mstItemId3, step.amount3) })
        {
            if (item is { } material)
            {
                take(material, amount);
            }
        }

        switch (category)
        {
            case UpgradeCategory.Capacity:
                status.capacityLevel = level;
                break;
            case UpgradeCategory.Durability:
                // Must run before the level is stored, because MaxDurability reads the limit from
                // the current level. The ship gains the difference and keeps its damage: 80 of 100
                // becomes 130 when the new limit is 150.
                status.durability += (int)step.amount - call.MaxDurability();
                status.durabilityLevel = level;
                break;
            case UpgradeCategory.Velocity:
                status.velocityLevel = level;
                break;
            default:
                status.fuelLevel = level;
                break;
        }

        // Checked after the new level is stored, so the part that reaches its mark last lifts the
        // grade in the same request.
        if (Enum.GetValues<UpgradeCategory>().All(part => ship.LevelOf(part) >= Required(grade, part)))
        {
            status.grade++;
        }
    }

    private static int Required(in MstTradeShipGrade grade, UpgradeCategory category) => category switch
    {
        UpgradeCategory.Capacity => grade.requireCapacityLevel,
        UpgradeCategory.Durability => grade.requireDurabilityLevel,
        UpgradeCategory.Velocity => grade.requireVelocityLevel,
        _ => grade.requireFuelLevel,
    };

    /// <summary>
    /// The player is the buyer here: crystals are paid and the item is given. It must be a material
    /// of at least one upgrade. An overflowing price throws, thanks to checked, instead of wrapping
    /// round to a wrong amount.
    /// </summary>
    private static object? SellMaterial(Call call)
    {
        call.ShipAtHome();
        var (item, amount) = (call.Master.Item(call.Form.Int("mst_item_id")), call.Form.Amount("amount"));
        if (!call.Master.Mst.tradeShipUpgrades.Any(row => row.mstItemId1 == item.id || row.mstItemId2 == item.id || row.mstItemId3 == item.id))
        {
            throw new Refusal($"no ship is built of item {item.id}");
        }

        call.PayCrystals(checked(item.crystal * amount));
        call.Give(item.id, amount);
        return null;
    }
}
