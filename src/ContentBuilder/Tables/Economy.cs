/*
 * Works out the earliest level at which each item can be had, then uses those levels and the
 * prices to find faults in the master tables. The constructor gathers prices, workplace levels and
 * gifts, and LevelsOf spreads levels from the gifts through the recipes, once for the earliest
 * case and once with time to save for workshops. Check relies on these finished tables and reports
 * recipes that open too early, items without source or use, circular recipes and prices that do
 * not fit cost and work. Nothing is changed in the tables.
 */
using Data;

namespace Marrowby.ContentBuilder;

/// <summary>From which level on each thing can be had, and whether its making pays. The rules stand in content/README.md.</summary>
public sealed class Economy
{
    public const int Crystal = 10000, Coin = 20000;
    private const int Never = 999;

    /// <summary>No ship sails before this level, so goods that only foreign cities sell can be had from this level on.</summary>
    private const int HarbourLevel = 20;
    private const string RouletteTicket = "roulette_ticket";

    /// <summary>
    /// Types that count as useful by themselves, so CheckUse does not ask for a recipe, order or
    /// price.
    /// </summary>
    private static readonly string[] WithEffect = ["Mst::RingItem", "Mst::AbilityItem", "Mst::SkillItem", "Mst::CostumePattern", "Evt::CostumePattern"];

    private readonly MasterTables tables;
    private readonly Mst mst;
    private readonly Faults faults;
    private readonly Dictionary<int, MstItem> items;
    private readonly Dictionary<int, int> prices, placeLevels, levels, usualLevels;
    /// <summary>
    /// Items in given come from outside the town's own making, so they are excused from the source
    /// and opening checks. In explored places a recipe's ingredients are not required.
    /// </summary>
    private readonly HashSet<int> given, explored;
    private readonly MstItemRecipe[] recipes;

    public Economy(MasterTables tables, IEnumerable<int> firstItems, IEnumerable<int> prizes, Faults faults)
    {
        (this.tables, mst, this.faults) = (tables, tables.Mst, faults);
        items = mst.items.ToDictionary(i => i.id);
        recipes = [.. mst.itemRecipes.Where(r => r.productType == "Mst::Item")];
        // One price for each item: a second product row for the same item would make ToDictionary
        // throw.
        prices = mst.products.Where(p => p.productType == "Mst::Item").ToDictionary(p => p.productId, p => p.kioskDefaultMoney);
        explored = [.. mst.facilities.Where(f => f.category is Model.FacilityCategory.Mountain or Model.FacilityCategory.Sea
            or Model.FacilityCategory.Mine).Select(f => f.id)];
        var shops = mst.shops.ToLookup(shop => shop.purchasableId);
        // A place is usable only once the facility and all its shops are open, so the highest
        // level counts: facility 5 and shop 8 give 8. Without a shop the facility's own level
        // stands.
        placeLevels = mst.facilities.ToDictionary(f => f.id, f => shops[f.id].Select(shop => shop.configs[0].requiredLevel).Append(f.requiredLevel).Max());
        given =
        [
            Crystal, Coin, .. prizes, .. mst.rankupRewards.Select(r => r.mstItemId),
            .. mst.obstacleDrops.Select(d => d.mstItemId ?? 0), .. mst.facilityDrops.Select(d => d.mstItemId ?? 0),
            .. mst.loginBonusRewards.Where(r => r.rewardCategory == Model.LoginBonusRewardCategory.Item).Select(r => r.rewardId ?? 0),
            .. mst.universities.SelectMany(u => new[] { u.topMaleCostumePatternId, u.topFemaleCostumePatternId }),
            .. mst.citySouvenirs.Where(s => s.category == MstCitySouvenirCategory.CostumePattern).Select(s => s.productId),
            .. mst.cityProducts.Where(p => p.category == Model.MstCityProductEnums.Category.Item && p.payment != Model.MstCityProductEnums.Payment.Nothing).Select(p => p.productId),
        ];
        // The earliest gift counts: an item given at levels 7 and 12 starts at 7.
        var gifts = firstItems.Select(item => (Item: item, Level: 1)).Concat(mst.levelupRewards.Select(r => (Item: r.mstItemId, Level: r.level)))
            .GroupBy(gift => gift.Item).ToDictionary(g => g.Key, g => g.Min(gift => gift.Level));
        foreach (var ware in mst.cityProducts.Where(p => p.category == Model.MstCityProductEnums.Category.Item && p.payment != Model.MstCityProductEnums.Payment.Nothing && items[p.productId].trade))
        {
            // Only a starting level, which LevelsOf still lowers if a recipe gets there sooner.
            gifts[ware.productId] = HarbourLevel;
        }

        levels = LevelsOf(gifts, placeLevels);
        // The same search with each workplace delayed by SavingsFor. A manufacturer's shop opening
        // at level 8 adds 6 - 8 / 4 = 4 levels, one from level 20 on adds 1, and one at level 1
        // adds none.
        usualLevels = LevelsOf(gifts, placeLevels.ToDictionary(p => p.Key, p => p.Value + shops[p.Key].Sum(SavingsFor)));
    }

    /// <summary>The first level at which a town can own the item by its own work; 999 when never.</summary>
    public int LevelOf(int item) => levels.GetValueOrDefault(item, Never);

    /// <summary>The level at which most towns make the item, as each new workshop has to be paid first.</summary>
    public int UsualLevelOf(int item) => usualLevels.GetValueOrDefault(item, Never);

    /// <summary>
    /// An item without a price is worth 0, and CostOf counts it so.
    /// </summary>
    public int PriceOf(int item) => prices.GetValueOrDefault(item);

    public void Check(IEnumerable<MstOrder> orders)
    {
        foreach (var recipe in recipes)
        {
            CheckOpening(recipe);
        }

        CheckUse(orders);
        // Only the first priced recipe of a product is held against the price formula. Other ways
        // to make it need only avoid a loss, which the last loop checks for every recipe.
        foreach (var recipe in recipes.Where(r => NeedsOf(r).Any() && prices.ContainsKey(r.productId)).DistinctBy(r => r.productId))
        {
            CheckPrice(recipe);
        }

        CheckClothes();
        foreach (var recipe in recipes.Where(r => NeedsOf(r).Any() && prices.ContainsKey(r.productId)))
        {
            if (PriceOf(recipe.productId) * recipe.producedAmount < CostOf(recipe))
            {
                Fault(recipe, $"makes {PriceOf(recipe.productId) * recipe.producedAmount} coins out of {CostOf(recipe)}");
            }
        }
    }

    /// <summary>What has to be there first: a seed grows its own kind, and explorers may go without a tool.</summary>
    private IEnumerable<int> NeedsOf(MstItemRecipe recipe) =>
        explored.Contains(recipe.mstFacilityId ?? 0) ? [] : recipe.ingredients.Select(i => i.mstItemId);

    /// <summary>From the gifts on, all that can be made of what is there already.</summary>
    private Dictionary<int, int> LevelsOf(Dictionary<int, int> gifts, Dictionary<int, int> workplaces)
    {
        // A copy, because the constructor passes the same gifts in twice.
        var found = new Dictionary<int, int>(gifts);
        // Recipes may stand in any order, so passes repeat until one changes nothing. This ends
        // because a stored level can only fall, and only to one of the finitely many levels in the
        // tables.
        for (var isNew = true; isNew;)
        {
            isNew = false;
            foreach (var recipe in recipes)
            {
                // A seed that grows its own kind is among its own needs, so such a crop must first
                // come from a gift or another recipe.
                if (recipe.mstFacilityId is not { } place || !NeedsOf(recipe).All(found.ContainsKey))
                {
                    continue;
                }

                // The latest requirement decides: wheat at 3, a recipe at 4 and a mill at 5 give
                // flour at 5.
                int level = NeedsOf(recipe).Select(part => found[part]).Append(recipe.requiredLevel).Append(workplaces[place]).Max();
                if (level < found.GetValueOrDefault(recipe.productId, Never))
                {
                    found[recipe.productId] = level;
                    isNew = true;
                }
            }
        }

        return found;
    }

    /// <summary>Levels that pass until a town can pay a workshop: many in the first days, soon only one.</summary>
    private static int SavingsFor(MstShop shop) =>
        shop.category == Model.MstShopEnums.Categories.Manufacturer && shop.configs[0].requiredLevel is > 1 and var opened ? Math.Max(1, 6 - (opened / 4)) : 0;

    private void CheckOpening(MstItemRecipe recipe)
    {
        if (recipe.mstFacilityId is not { } place)
        {
            return;
        }

        if (placeLevels[place] > recipe.requiredLevel)
        {
            Fault(recipe, $"opens at level {recipe.requiredLevel}, before its workshop");
        }

        // Parts that are also given are passed over, as the town need not make them. A part that
        // cannot be reached has level 999 and is reported.
        foreach (int part in NeedsOf(recipe).Where(i => !given.Contains(i) && LevelOf(i) > recipe.requiredLevel))
        {
            Fault(recipe, $"opens at level {recipe.requiredLevel}, before {items[part].keyword}");
        }
    }

    private void CheckUse(IEnumerable<MstOrder> orders)
    {
        // Recipes of every product type count here, not just those for items, so cloth used only
        // for costumes has a use.
        HashSet<int> used =
        [
            Crystal, Coin, .. orders.SelectMany(o => o.requiredItems).Select(i => i.mstItemId), .. mst.obstacles.Select(o => o.mstItemId),
            .. mst.itemRecipes.SelectMany(r => r.ingredients).Select(i => i.mstItemId),
            .. mst.facilityExpansions.SelectMany(e => e.ingredients).Select(i => i.mstItemId),
            .. mst.untappedLandSetting.requiredItems.Select(i => i.mstItemId),
        ];
        // Recipes without a workplace are skipped by LevelsOf, so their products need this set to
        // count as having a source.
        var patterns = recipes.Where(r => r.mstFacilityId is null).Select(r => r.productId).ToHashSet();
        foreach (var item in mst.items.Where(i => !i.trade && i.keyword != RouletteTicket))
        {
            var place = tables.PlaceOf("items", item.id);
            if (Loop(item.id, []) is { } loop)
            {
                faults.Add(place, $"{item.keyword} is made out of itself: {loop}");
            }

            if (!levels.ContainsKey(item.id) && !given.Contains(item.id) && !patterns.Contains(item.id))
            {
                faults.Add(place, $"{item.keyword} has no source");
            }

            if (!used.Contains(item.id) && !prices.ContainsKey(item.id) && !WithEffect.Contains(item.type))
            {
                faults.Add(place, $"{item.keyword} has no use");
            }
        }
    }

    /// <summary>
    /// Follows the ingredients depth first, with above as the path from the item asked for, and
    /// returns the path once an item repeats. Seeds of the same kind are no loop. An item that
    /// merely leads into a loop gets a text as well, such as "cake &gt; dough &gt; bread &gt;
    /// dough". Each branch has its own copy of the path, so an ingredient shared by two branches is
    /// not mistaken for a loop.
    /// </summary>
    private string? Loop(int item, IReadOnlyList<int> above)
    {
        if (above.Contains(item))
        {
            return string.Join(" > ", above.Append(item).Select(i => items[i].keyword));
        }

        return recipes.Where(r => r.productId == item).SelectMany(NeedsOf).Where(part => part != item)
            .Select(part => Loop(part, [.. above, item])).FirstOrDefault(loop => loop is not null);
    }

    private int CostOf(MstItemRecipe recipe) => recipe.ingredients.Sum(i => PriceOf(i.mstItemId) * i.amount);

    private void CheckPrice(MstItemRecipe recipe)
    {
        int seed = recipe.ingredients.Where(i => i.mstItemId == recipe.productId).Sum(i => i.amount), sold = PriceOf(recipe.productId);
        // Seed is taken off both cost and yield, so the yield must exceed it. One seed sold at 7
        // plus other parts worth 6, with work of 8 and a yield of 3, gives (1.1 * 6 + 8) / 2 =
        // 7.3.
        double price = (1.1 * (CostOf(recipe) - seed * sold) + WorkOf(recipe)) / (recipe.producedAmount - seed);
        // The leeway is one coin plus an eighth: around 80 it is 11, so 69 to 91 passes.
        if (Math.Abs(sold - price) > 1 + price / 8)
        {
            Fault(recipe, $"{items[recipe.productId].keyword} costs {sold} and should cost about {price:0}");
        }
    }

    private void CheckClothes()
    {
        // Every costume on sale needs exactly one sewing recipe, even one of rarity 0 whose price
        // is not compared: a missing or double one throws here rather than being reported.
        var sewing = mst.itemRecipes.Where(r => r.productType == "Mst::Costume").ToDictionary(r => r.productId);
        foreach (var product in mst.products.Where(p => p.productType == "Mst::Costume"))
        {
            double price = 1.1 * CostOf(sewing[product.productId]) + WorkOf(sewing[product.productId]);
            if (mst.costumes.First(c => c.id == product.productId).rarity > 0 && Math.Abs(product.kioskDefaultMoney - price) > 1 + price / 8)
            {
                faults.Add(tables.PlaceOf("products", product.id), $"costume {product.productId} costs {product.kioskDefaultMoney} and should cost about {price:0}");
            }
        }
    }

    /// <summary>
    /// Work grows more slowly than time: a duration of 60 is worth 4 and one of 1920, 32 times as
    /// long, is worth 32. Each skill level adds 12 percent, so level 5 makes that 51.2.
    /// </summary>
    private static double WorkOf(MstItemRecipe recipe) => 4 * Math.Pow(recipe.requiredDuration / 60.0, 0.6) * (1 + 0.12 * recipe.requiredSkillLevel);

    private void Fault(MstItemRecipe recipe, string what) =>
        faults.Add(tables.PlaceOf("itemRecipes", recipe.id), $"{items[recipe.productId].keyword}: {what}");
}
