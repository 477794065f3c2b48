/*
 * Checks that progress never stalls or turns back. Check goes through levels, ranks, shops and
 * kinds of facilities in the master data; CheckOrders sets each order against the levels and
 * prices that Economy gives. Both keep no state and only add to the Faults they are handed, so
 * either can run without the other. The orders must already be read into records.
 */
using Data;

namespace Marrowby.ContentBuilder;

/// <summary>Every step upwards has to open something, and no step may lead down.</summary>
public static class Steps
{
    public static void Check(MasterTables tables, IReadOnlyList<MstOrder> orders, Faults faults)
    {
        var mst = tables.Mst;
        Place levels = new("content/master/levels.json"), ranks = new("content/master/ranks.json");
        // The second argument is a count, so this runs from 2 to 100. Level 1 is where the player
        // starts and needs no news.
        foreach (int level in Enumerable.Range(2, 99))
        {
            if (mst.levelupActivations.All(a => a.level != level))
            {
                faults.Add(new("content/master/levelupActivations.json"), $"level {level} opens nothing");
            }

            // Both ends of an order's range count: one from 5 to 9 serves level 5 and level 9.
            if (orders.Count(o => o.category == Model.MstOrderEnums.Categories.Normal && o.lowerLevel <= level && level <= o.upperLevel) < 6)
            {
                faults.Add(new("content/order-templates.json"), $"level {level} has fewer than six orders");
            }
        }

        foreach (var rank in mst.ranks.Skip(1).Where(r => mst.rankupActivations.All(a => a.rankLevel != r.level)))
        {
            faults.Add(new("content/master/rankupActivations.json"), $"rank {rank.level} opens nothing");
        }

        Rise(levels, mst.levels.Select(l => (l.level, l.expPoint)));
        Rise(ranks, mst.ranks.Select(r => (r.level, r.rangeMax)));
        foreach (var shop in mst.shops)
        {
            var place = tables.PlaceOf("shops", shop.id);
            // Pairs each step with the next. The allowed amount must grow, so 1, 2, 2 is a fault,
            // but two steps may share a required level. A single step makes no pair and passes.
            if (shop.configs.Zip(shop.configs.Skip(1)).Any(s => s.Second.allowedAmount <= s.First.allowedAmount || s.Second.requiredLevel < s.First.requiredLevel))
            {
                faults.Add(place, "the steps of this row do not rise");
            }

            // Pairs each step with the required level of the one before, and the first with
            // iconDisplayLevel, or 1 without it. With an icon level of 3 and required levels 5 and
            // 12, the display levels may be at most 3 and 5. Zip drops the surplus last level.
            if (shop.configs.Zip(shop.configs.Select(c => c.requiredLevel).Prepend(shop.iconDisplayLevel ?? 1)).Any(s => s.First.displayLevel > s.Second))
            {
                faults.Add(place, "this row is shown closed before it says when the next step opens");
            }

            if (shop.configs.Any(c => c.crystal is null or <= 0))
            {
                faults.Add(place, "this row has no price in crystals");
            }
        }

        foreach (var category in Enum.GetValues<Model.FacilityCategory>())
        {
            // These three kinds may be without a facility; every other value of the enum needs
            // one.
            if (category is not (Model.FacilityCategory.Weed or Model.FacilityCategory.Stone or Model.FacilityCategory.Tree)
                && mst.facilities.All(f => f.category != category))
            {
                faults.Add(new("content/master/facilities.json"), $"there is no facility of the kind {category}");
            }
        }

        void Rise(Place place, IEnumerable<(int Step, int Points)> steps)
        {
            // Steps must count 1, 2, 3 without gaps, and points must grow each time; -1 lets the
            // first step have 0 points. The counter moves on even after a fault, so in 1, 2, 4, 5
            // both 4 and 5 are reported.
            int step = 0, points = -1;
            foreach (var next in steps)
            {
                if (next.Step != ++step || next.Points <= points)
                {
                    faults.Add(place, $"step {next.Step} does not rise above the one before");
                }

                points = next.Points;
            }
        }
    }

    public static void CheckOrders(ServerDocument document, IReadOnlyList<MstOrder> orders, MasterTables tables, Economy economy, Faults faults)
    {
        // Records carry no place, so row i must be the one from which order i was read: both lists
        // need the same order.
        var rows = document.Content["orders"]!.Children().ToArray();
        for (int i = 0; i < orders.Count; i++)
        {
            var order = orders[i];
            foreach (var item in order.requiredItems.Where(item => economy.UsualLevelOf(item.mstItemId) > order.lowerLevel))
            {
                faults.Add(document.PlaceOf(rows[i]), $"order {order.id} asks for item {item.mstItemId} before level {economy.UsualLevelOf(item.mstItemId)}, when most towns make it");
            }

            // Equal pay passes: three items at 20 and one at 50 make 110, so 110 is enough and 109
            // is a fault.
            if (order.money < order.requiredItems.Sum(item => economy.PriceOf(item.mstItemId) * item.amount))
            {
                faults.Add(document.PlaceOf(rows[i]), $"order {order.id} pays less than the stall");
            }
        }
    }
}
