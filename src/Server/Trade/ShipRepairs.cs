/*
 * Restores the ship's durability in two ways: over time at home with family members as workers, or
 * at once abroad for ship money or crystals. At home, Begin turns the damage into seconds of work,
 * and Join reckons the work left and sets a new end time whenever workers are added. Complete,
 * once that time has come, or Hurry, against payment, leads to Finish, which restores the
 * durability and frees the workers. A repair is open as long as the ship's Repair is not null.
 */
using System.Globalization;
using Data;

namespace Marrowby.Server;

/// <summary>At home the family mends the ship with its own hands; abroad a dockyard does, for money.</summary>
internal static class ShipRepairs
{
    private const string Path = "/api/trade_ship";

    /// <summary>What an ordinary worker needs for one point of durability.</summary>
    private const int SecondsAPoint = 30;
    /// <summary>
    /// Counts as one worker in Pace: abilities of 100 and 150 together give a pace of 2.5.
    /// </summary>
    private const int OrdinaryAbility = 100;

    public static void Map(Routes routes)
    {
        routes.Post(Path + "/repair", Begin);
        routes.Patch(Path + "/repair/add_avatars", call => Join(call, call.ShipAtHome().Repair ?? throw call.ShipConflict("Repaired")));
        routes.Patch(Path + "/repair_complete", ShipRequests.Answered(Complete));
        routes.Patch(Path + "/repair_complete_with_crystal", ShipRequests.Answered(Hurry));
        routes.Patch(Path + "/city_repair", InDockyard);
    }

    /// <summary>
    /// Uses Find because Ship() would add a ship to a household that has none. From endAt on the
    /// workers no longer count as repairing, though they stay listed until Finish.
    /// </summary>
    public static bool IsRepairing(this Call call, Avatar avatar) =>
        call.Home.Ships.Find(0)?.Repair is { } repair && !call.HasCome(repair.endAt) && repair.repairAvatars.Exists(worker => worker.avatarId == avatar.Id);

    private static object Begin(Call call)
    {
        var ship = call.ShipAtHome();
        var damage = call.MaxDurability() - ship.Status.durability;
        if (ship.Repair is not null || damage <= 0)
        {
            throw new Refusal("there is nothing to repair");
        }

        // Ten points of damage make 300 seconds of work at a pace of 1.
        ship.RepairWorkLeft = damage * SecondsAPoint;
        ship.RepairCountedAt = call.Now;
        ship.Repair = new TradeShipRepair
        {
            id = call.Home.NewId("repair"),
            tradeShipId = ship.Status.tradeShipId,
            repairAvatars = [],
            repairedDurability = damage,
            startAt = call.Now,
        };
        return Join(call, ship.Repair);
    }

    private static TradeShipRepair Join(Call call, TradeShipRepair repair)
    {
        var ship = call.Ship();
        var ids = call.Form.Ids("add_avatar_ids[]").Distinct().ToList();
        if (ids.Count == 0 || ids.Count + repair.repairAvatars.Count > ShipRules.MaxRepairers)
        {
            throw new Refusal($"{ids.Count} people cannot join the repair");
        }

        // Work since the last count is taken off at the old pace, so this must come before the new
        // workers are added. With 300 left, a pace of 1 and 100 seconds gone, 200 remain; if the
        // pace then becomes 2, the end is 100 seconds away. When called from Begin, the pace is
        // still 0 and nothing is taken off.
        ship.RepairWorkLeft = Math.Max(0, ship.RepairWorkLeft - (Pace(repair) * (call.Now - ship.RepairCountedAt).TotalSeconds));
        ship.RepairCountedAt = call.Now;
        foreach (var avatar in ids.Select(id => call.Idle((int)id)))
        {
            // The minimum ability of 1 keeps Pace above zero for the division below.
            repair.repairAvatars.Add(new TradeShipRepairAvatar
            {
                id = call.Home.NewId("repairer"),
                userId = call.Home.Id,
                tradeShipRepairId = repair.id,
                avatarId = avatar.Id,
                repairingAbility = Math.Max(1, (int)(OrdinaryAbility * WorkRules.Velocity(avatar.Ability.Intelligence))),
            });
        }

        repair.endAt = call.Now.AddSeconds(Math.Ceiling(ship.RepairWorkLeft / Pace(repair)));
        return repair;
    }

    private static double Pace(TradeShipRepair repair) => repair.repairAvatars.Sum(worker => worker.repairingAbility) / (double)OrdinaryAbility;

    /// <summary>Asked twice, it has nothing more to do.</summary>
    private static void Complete(Call call)
    {
        if (call.Ship().Repair is { } repair)
        {
            Finish(call, call.HasCome(repair.endAt) ? repair : throw new Refusal("the repair is not finished"));
        }
    }

    private static void Hurry(Call call)
    {
        var repair = call.Ship().Repair ?? throw call.ShipConflict("Repaired");
        call.PayForWait(repair.endAt);
        Finish(call, repair);
    }

    private static void Finish(Call call, TradeShipRepair repair)
    {
        // Upgrade refuses while a repair is open, so the limit is still the one that Begin
        // measured the damage against.
        var ship = call.Ship();
        ship.Status.durability = call.MaxDurability();
        ship.Repair = null;
        repair.repairAvatars.ForEach(worker => call.Release(worker.avatarId, null));
    }

    private static TradeShipStatus InDockyard(Call call)
    {
        var (ship, rules) = (call.ShipAbroad(), call.Master.Mst.tradeSetting);
        var damage = call.MaxDurability() - ship.Status.durability;
        if (!call.CityOffers(Model.MstCityFriendshipActivationEnums.ActivationType.CityRepair))
        {
            throw call.ShipConflict("NotFriends");
        }

        if (call.Form.Flag("with_crystal"))
        {
            call.PayCrystals(ShipRules.RepairCrystals(damage, float.Parse(rules.cityRepairCrystalRateFloatString, CultureInfo.InvariantCulture)));
        }
        else
        {
            call.PayShipMoney(damage * rules.cityRepairMoneyRate);
        }

        // Comes after the payment: PayShipMoney throws when the chest holds too little, and the
        // durability then stays as it was.
        ship.Status.durability += damage;
        return ship.Status;
    }
}
