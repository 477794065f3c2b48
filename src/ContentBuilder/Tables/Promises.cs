/*
 * Checks rules that span several tables, on records that MasterTables has already read, along with
 * the events and machines documents. Check runs the checks one after the other; none uses
 * another's result, so their order only decides the order of the faults. They share the lookups of
 * items and recipes, which are built once per instance, and report to the one Faults. Most of the
 * work is a query for rows that break a rule, so an empty result means that the rule holds.
 */
using Data;
using Newtonsoft.Json.Linq;

namespace Marrowby.ContentBuilder;

/// <summary>
/// Proves that the player gets what the tables promise: whatever is sold works, whatever is announced opens just then, and nothing
/// can be bought for less than a sure buyer pays for it.
/// </summary>
public sealed class Promises(MasterTables tables, Economy economy, TextTable texts, ServerDocument events, ServerDocument machines, Faults faults)
{
    private const string Item = "Mst::Item", Costume = "Mst::Costume", UsualPattern = "Mst::CostumePattern";

    private readonly Mst mst = tables.Mst;
    /// <summary>
    /// Ids must be unique here, or ToDictionary throws.
    /// </summary>
    private readonly Dictionary<int, MstItem> items = tables.Mst.items.ToDictionary(item => item.id);
    /// <summary>
    /// Recipes that make an item, by that item's id. An id without recipes yields an empty sequence
    /// and no exception, which CheckNews relies on; recipes for other product types are left out,
    /// since their ids count in another table.
    /// </summary>
    private readonly ILookup<int, MstItemRecipe> sources = tables.Mst.itemRecipes.Where(recipe => recipe.productType == Item).ToLookup(recipe => recipe.productId);

    public void Check()
    {
        CheckWorkplaces();
        CheckPatterns();
        CheckStall();
        CheckResale();
        CheckNews();
        CheckEnlargements();
        CheckSouvenirs();
        CheckDrum();
        CheckKinds();
    }

    private void CheckWorkplaces()
    {
        foreach (var shop in mst.shops.Where(shop => shop.category is Model.MstShopEnums.Categories.Farm or Model.MstShopEnums.Categories.Manufacturer))
        {
            if (mst.itemRecipes.All(recipe => recipe.mstFacilityId != shop.purchasableId))
            {
                Fault("shops", shop.id, "sells a place of work where nothing can be made");
            }
        }
    }

    /// <summary>The harbour's ship asks a price for each pattern, and clothes that every household owns need no pattern.</summary>
    private void CheckPatterns()
    {
        // The ids stand in one string, so "7,12" is split into 7 and 12. A pattern has a price
        // when some recipe makes it. The fault is placed at the whole string, as the single ids
        // have no place of their own.
        var campaign = events.Content["costumePatternLineup"]!["costumePatternIds"]!;
        foreach (int pattern in ((string)campaign!).Split(',').Select(int.Parse).Where(pattern => !sources.Contains(pattern)))
        {
            faults.Add(events.PlaceOf(campaign), $"{items[pattern].keyword} has no price");
        }

        foreach (var item in mst.items.Where(item => item.type == UsualPattern && !sources.Contains(item.id)))
        {
            Fault("items", item.id, $"{item.keyword} comes by ship and has no price");
        }

        // Patterns of costumes of rarity 0. A rank that gives one of them gives nothing of use.
        var useless = mst.costumes.Where(costume => costume.rarity == 0).Select(costume => costume.costumePatternId).ToHashSet();
        foreach (var reward in mst.rankupRewards.Where(reward => useless.Contains(reward.mstItemId)))
        {
            faults.Add(new("content/master/rankupRewards.json"), $"rank {reward.rankLevel} gives {items[reward.mstItemId].keyword}, whose clothes everybody owns");
        }
    }

    /// <summary>The stall lists all that has a highest price.</summary>
    private void CheckStall()
    {
        // Both operators have the same rank and bind from the left, so this compares (style is
        // Hidden) with (highest price is 0) and faults a row where they differ. Hidden with a
        // highest price of 50 is a fault, and so is a listed product with 0; Hidden with 0 passes.
        foreach (var product in mst.products.Where(product => product.kioskSellStyle == KioskSellStyle.Hidden != (product.kioskMaxMoney == 0)))
        {
            Fault("products", product.id, "the stall lists what it doesn't sell, or hides what it does");
        }
    }

    /// <summary>A cart brings goods at the usual price. Visitors who come by and the butler never pay more for them.</summary>
    private void CheckResale()
    {
        foreach (var product in mst.products.Where(product => product.shoppingCartFlg))
        {
            // Equal prices pass: at a usual price of 100, visitors may pay 100 but not 101, or
            // buying from the cart and selling on would bring a profit.
            if (product.shoppingCartMoney > product.kioskDefaultMoney)
            {
                Fault("products", product.id, $"a cart brings it for {product.kioskDefaultMoney} coins, and visitors pay {product.shoppingCartMoney}");
            }

            if (product.kioskSellStyle == KioskSellStyle.Disposable)
            {
                Fault("products", product.id, "a cart brings what only the butler takes");
            }
        }
    }

    /// <summary>Names are looked up as the client does it: by the picture.</summary>
    private void CheckNews()
    {
        var byPicture = mst.items.ToLookup(item => item.imagePath);
        var shops = mst.shops.ToLookup(shop => shop.imagePath);
        foreach (var news in mst.levelupActivations)
        {
            CheckName(news.imagePath, "levelupActivations", $"level {news.level}");
            // A shop with this picture goes before an item with it. Shops open at the levels of
            // their steps, items at the levels of the recipes that make them.
            var opened = shops.Contains(news.imagePath)
                ? shops[news.imagePath].SelectMany(shop => shop.configs).Select(config => config.requiredLevel)
                : byPicture[news.imagePath].SelectMany(item => sources[item.id]).Select(recipe => recipe.requiredLevel);
            // One matching level is enough: with steps at 5, 12 and 20, news at level 12 passes,
            // while news at 13 is a fault that names level 5. Pictures that belong to no shop or
            // recipe have no level to compare and pass.
            if (opened.Any() && !opened.Contains(news.level))
            {
                faults.Add(new("content/master/levelupActivations.json"), $"level {news.level} announces {news.imagePath}, which opens at level {opened.Min()}");
            }
        }

        foreach (var news in mst.rankupActivations)
        {
            CheckName(news.imagePath, "rankupActivations", $"rank {news.rankLevel}");
        }

        void CheckName(string path, string table, string step)
        {
            // The last part of the path without its closing digits: "Icons/Farm12" gives "Farm". A
            // path without a slash is taken whole, because LastIndexOf gives -1 and the slice then
            // starts at 0.
            string word = path[(path.LastIndexOf('/') + 1)..].TrimEnd([.. "0123456789"]);
            // Any one of these gives a name: an item or shop with the picture, a path under
            // Thumbnail/, a text for the word, or a facility category with which the word begins.
            if (!byPicture.Contains(path) && !shops.Contains(path) && !path.StartsWith("Thumbnail/") && texts.Find($"UnlockIcon.{word}") is null
                && !mst.facilities.Any(facility => word.StartsWith(facility.category.ToString())))
            {
                faults.Add(new($"content/master/{table}.json"), $"{step} announces {path}, which has no name");
            }
        }
    }

    private void CheckEnlargements()
    {
        foreach (var step in mst.facilityExpansions)
        {
            // Ids from Economy.Crystal upwards are not compared. For the others the same level is
            // early enough: a step that opens at 10 may ask for an item of level 10, not of 12.
            foreach (var part in step.ingredients.Where(part => part.mstItemId < Economy.Crystal && economy.LevelOf(part.mstItemId) > step.requiredLevel))
            {
                Fault("facilityExpansions", step.id, $"opens at level {step.requiredLevel}, before {items[part.mstItemId].keyword}");
            }
        }
    }

    /// <summary>Who sails far brings home what a town of that time can't buy for coins or goods.</summary>
    private void CheckSouvenirs()
    {
        const int levelAtSea = 30;
        foreach (var souvenir in mst.citySouvenirs)
        {
            // Patterns are at home when they are of the usual type. Anything else must have a shop
            // row, or First throws, and is at home if it is no gift and its first step costs coins
            // by level 30; a price of null or 0, or level 31, makes it a true souvenir.
            bool isAtHome = souvenir.category == MstCitySouvenirCategory.CostumePattern
                ? items[souvenir.productId].type == UsualPattern
                : mst.shops.First(shop => shop.purchasableId == souvenir.productId) is { isGift: false } shop && shop.configs[0] is { money: > 0, requiredLevel: <= levelAtSea };
            if (isAtHome)
            {
                Fault("citySouvenirs", souvenir.id, "can be had at home, too");
            }
        }
    }

    /// <summary>The drum takes decorations for its points, so those for coins must cost more than its prizes are worth.</summary>
    private void CheckDrum()
    {
        var stall = mst.products.Where(product => product.productType == Item).ToDictionary(product => product.productId, product => product.kioskDefaultMoney);
        var points = mst.garaponPoints.ToDictionary(row => row.mstDecorationFacilityId, row => row.point);
        var drum = machines.Content["garapon"]!.ToObject<OprGarapon>()!;
        double weights = drum.prizes.Sum(Weight);
        // The mean worth of a prize in coins, weighted by rarity. Items count at their usual stall
        // price times the amount, and at 0 if the stall has no product for them.
        double worth = drum.prizes.Sum(prize => Weight(prize) * (prize.money + (stall.GetValueOrDefault(prize.mstItemId) * prize.itemAmount))) / weights;
        // The mean number of points that come back, since decorations won can be fed to the drum
        // again.
        double back = drum.prizes.Sum(prize => Weight(prize) * points.GetValueOrDefault(prize.mstDecorationFacilityId) * prize.decorationFacilityAmount) / weights;
        // Points won back lower the real cost of a turn, so they are taken off the points
        // required. With a worth of 300, a mean grade of 2, 100 points required and 10 back, a
        // point is worth 600 / (100 - 20) = 7.5 coins, and a decoration of 40 points must cost at
        // least 300. This holds only while fewer points come back than are required.
        double worthOfPoint = worth * DrumRules.MeanGrade / (drum.setting.requiredGaraponPoint - (back * DrumRules.MeanGrade));
        foreach (var row in mst.garaponPoints)
        {
            if (mst.shops.First(shop => shop.purchasableId == row.mstDecorationFacilityId) is { isGift: false } shop
                && shop.configs[0].money is { } money && money < row.point * worthOfPoint)
            {
                faults.Add(tables.Files.PlaceOf("garaponPoints", RowOf(row.mstDecorationFacilityId)), $"costs {money} coins, and its points bring prizes worth {row.point * worthOfPoint:0}");
            }
        }

        // The rarity's number is the index, so the weights must stand in the order of the enum's
        // values.
        static double Weight(OprGaraponPrize prize) => DrumRules.RarityWeights[(int)prize.rarity];

        // Finds the authored row by its decoration, because the place of a fault is taken from the
        // JSON and not from the record.
        JToken RowOf(int decoration) => tables.Files.Find("garaponPoints")!.First(row => (int)row["mstDecorationFacilityId"]! == decoration);
    }

    /// <summary>What the game can do with a kind is only met when a row is of that kind.</summary>
    private void CheckKinds()
    {
        foreach (var style in Enum.GetValues<KioskSellStyle>().Where(style => mst.products.All(product => product.kioskSellStyle != style)))
        {
            faults.Add(new("content/master/products.json"), $"nothing is {style}");
        }

        // The path finds kingTrends at any depth. If there are none, All is true for both kinds
        // and both are reported.
        foreach (string kind in new[] { "Point", "Rate" }.Where(kind => events.Content.SelectTokens("$..kingTrends[*].bonusType").All(type => (string)type! != kind)))
        {
            faults.Add(new("content/events.json"), $"no decoration brings an event's points by {kind}");
        }
    }

    private void Fault(string table, int id, string what) => faults.Add(tables.PlaceOf(table, id), what);
}
