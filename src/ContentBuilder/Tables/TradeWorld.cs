/*
 * Checks the trade tables against the drawn chart, against each other and against the city orders
 * of the sea document. Check runs the groups one after another; they only read the tables and add
 * faults, so none relies on the result of another. Opened is their common link between friendship
 * and what it unlocks, and serves both routes and offers. Faults in master rows are placed by
 * table name and id, those in orders by their JSON token.
 */
using System.Globalization;
using Data;
using Marrowby.ContentBuilder.Scenes;
using Model;

namespace Marrowby.ContentBuilder;

/// <summary>
/// Proves that the sea trade is one whole: every city lies on the chart and can be reached and left, whatever it offers opens at
/// some friendship, and a ship can rise to its highest grade.
/// </summary>
public sealed class TradeWorld(MasterTables tables, ServerDocument sea, Faults faults)
{
    /// <summary>
    /// Home is the id of the player's own city, which the checks of friendship and of arrivals
    /// leave out. RefiningTools is the number of tools for each refining product outside the
    /// Advance category.
    /// </summary>
    private const int Home = 1, RefiningTools = 2;
    /// <summary>
    /// The lowest price in coins that a city may ask for an item, as a share of what the stall at
    /// home pays for it.
    /// </summary>
    private const double LeastShareOfTheStall = 0.6;

    private readonly Mst mst = tables.Mst;

    public void Check()
    {
        CheckChart();
        CheckWays();
        CheckOffers();
        CheckFriendship();
        CheckShip();
        CheckRefining();
        CheckOrders();
        CheckCoins();
    }

    private void CheckChart()
    {
        // An isle's number is its position in the chart, counted from 1, and must equal the id of
        // the city with the same keyword. Reordering the isles therefore breaks the match.
        var isles = WorldMap.Isles.Select((isle, i) => (isle.City, Id: i + 1)).ToDictionary(isle => isle.Id, isle => isle.City);
        foreach (var city in mst.cities.Where(city => isles.GetValueOrDefault(city.id) != city.keyword))
        {
            Fault("cities", city.id, $"the chart has no isle {city.keyword} with this number");
        }

        var lanes = WorldMap.Lanes.ToDictionary(lane => lane.Number);
        var names = mst.cities.ToDictionary(city => city.id, city => city.keyword);
        foreach (var route in mst.oceanRoutes)
        {
            // A reversed route sails its lane backwards, so its ends are swapped before the
            // comparison: a reversed route from city 3 to city 1 needs a lane drawn from 1 to 3.
            var (from, to) = route.reverse ? (route.toMstCityId, route.fromMstCityId) : (route.fromMstCityId, route.toMstCityId);
            if (!lanes.TryGetValue(route.mstOceanRouteCurveId, out var lane) || lane.From != names.GetValueOrDefault(from) || lane.To != names.GetValueOrDefault(to))
            {
                Fault("oceanRoutes", route.id, $"lane {route.mstOceanRouteCurveId} of the chart runs elsewhere");
            }
        }
    }

    /// <summary>Friends of every level are counted: what opens late is still a way.</summary>
    private void CheckWays()
    {
        var open = Opened(MstCityFriendshipActivationEnums.ActivationType.OceanRoute);
        // It is not enough that some friendship opens the route. The friendship must be with the
        // city where the route starts, since a ship leaves from there.
        foreach (var route in mst.oceanRoutes.Where(route => !open.TryGetValue(route.id, out var at) || at.mstCityId != route.fromMstCityId))
        {
            Fault("oceanRoutes", route.id, "no friendship opens this route in the city where it starts");
        }

        foreach (var city in mst.cities.Where(city => city.activation && city.id != Home))
        {
            // The way out may use routes that open only at the highest friendship level, but the
            // way back must work at level 0, or a ship could strand at its first visit.
            if (!Reaches(Home, city.id, MstCityLevelMax))
            {
                Fault("cities", city.id, "no ship can come here");
            }

            if (!Reaches(city.id, Home, 0))
            {
                Fault("cities", city.id, "strangers cannot sail home from here");
            }
        }

        // Grows the set of cities reached, one route at a time, until no usable route leads to a
        // new city. Each round adds a city, so the loop ends even when routes form a circle. With
        // routes 1 to 2 and 2 to 4 open, starting at 1 gives 1, 2, 4. The same friendship level is
        // assumed in every city on the way.
        bool Reaches(int from, int to, int friendship)
        {
            var seen = new HashSet<int> { from };
            while (mst.oceanRoutes.FirstOrDefault(r => seen.Contains(r.fromMstCityId) && !seen.Contains(r.toMstCityId) && open.GetValueOrDefault(r.id).requiredLevel <= friendship) is { id: > 0 } next)
            {
                seen.Add(next.toMstCityId);
            }

            return seen.Contains(to);
        }
    }

    /// <summary>
    /// The highest level found in any city, not that of one particular city.
    /// </summary>
    private int MstCityLevelMax => mst.cityLevels.Max(level => level.level);

    private void CheckOffers()
    {
        var products = Opened(MstCityFriendshipActivationEnums.ActivationType.CityProduct);
        var souvenirs = Opened(MstCityFriendshipActivationEnums.ActivationType.CitySouvenir);
        // Products with the payment Nothing need no friendship. The others must be opened by the
        // same city that offers them; an opening in another city doesn't count.
        foreach (var product in mst.cityProducts.Where(p => p.payment != MstCityProductEnums.Payment.Nothing && products.GetValueOrDefault(p.id).mstCityId != p.mstCityId))
        {
            Fault("cityProducts", product.id, "no friendship opens this product");
        }

        foreach (var souvenir in mst.citySouvenirs.Where(s => souvenirs.GetValueOrDefault(s.id).mstCityId != s.mstCityId))
        {
            Fault("citySouvenirs", souvenir.id, "no friendship opens this souvenir");
        }

        // A decoration's productId is matched with the id of a shop row, not with the
        // purchasableId of that row.
        foreach (var product in mst.cityProducts.Where(p => p.category == MstCityProductEnums.Category.DecorationFacility && mst.shops.All(shop => shop.id != p.productId)))
        {
            Fault("cityProducts", product.id, "this decoration has no price");
        }
        // For a thing that a city doesn't deal in, the player gets a price made from that of the stall.
        var priced = mst.products.Where(p => p.productType == "Mst::Item").Select(p => p.productId).ToHashSet();
        foreach (var item in mst.items.Where(item => item.trade && !priced.Contains(item.id)))
        {
            Fault("items", item.id, $"{item.keyword} has no price at the stall");
        }
    }

    /// <summary>
    /// Walks the levels of each city in table order. They must count up from 0, and each range must
    /// begin exactly where the one before ended: 0 to 100 may be followed by 100 to 250, but not by
    /// 101 to 250.
    /// </summary>
    private void CheckFriendship()
    {
        foreach (var city in mst.cities.Where(city => city.id != Home))
        {
            int level = 0, points = 0;
            foreach (var row in mst.cityLevels.Where(row => row.mstCityId == city.id))
            {
                // The level is raised in the first comparison, so it advances for faulty rows too
                // and ends up as the number of rows.
                if (row.level != level++ || row.rangeMin != points || row.rangeMax <= points)
                {
                    Fault("cityLevels", row.id, "this level does not follow the one before");
                }

                points = row.rangeMax;
            }

            // Refining has one bonus per friendship level, so a city with more or fewer levels
            // than the array has entries would not line up with it.
            if (level != mst.tradeSetting.enhanceFriendshipProbability.Length)
            {
                Fault("cities", city.id, "its friendship needs as many levels as refining has bonuses");
            }
        }
    }

    /// <summary>
    /// For each category the upgrades must count up from 1 with amounts that strictly rise,
    /// starting above 0. The last count is then the best level a ship can get, and no grade may ask
    /// for more: with five upgrades, a grade that needs level 6 is a fault.
    /// </summary>
    private void CheckShip()
    {
        foreach (var category in Enum.GetValues<UpgradeCategory>())
        {
            int level = 0;
            double amount = 0;
            foreach (var row in mst.tradeShipUpgrades.Where(row => row.category == category))
            {
                if (row.level != ++level || row.amount <= amount)
                {
                    Fault("tradeShipUpgrades", row.id, "this level does not rise above the one before");
                }

                amount = row.amount;
            }

            foreach (var grade in mst.tradeShipGrades.Where(grade => Needed(grade, category) > level))
            {
                Fault("tradeShipGrades", grade.id, $"no ship can reach {category} {Needed(grade, category)}");
            }
        }
    }

    /// <summary>
    /// Names the level that a grade demands in one category. Fuel is the fallback arm, so a
    /// category added to the enum would be read as fuel until it gets an arm here.
    /// </summary>
    private static int Needed(MstTradeShipGrade grade, UpgradeCategory category) => category switch
    {
        UpgradeCategory.Capacity => grade.requireCapacityLevel,
        UpgradeCategory.Durability => grade.requireDurabilityLevel,
        UpgradeCategory.Velocity => grade.requireVelocityLevel,
        _ => grade.requireFuelLevel,
    };

    private void CheckRefining()
    {
        foreach (var product in mst.enhanceProducts)
        {
            if (mst.cities.All(city => city.enhanceCategory != product.category))
            {
                Fault("enhanceProducts", product.id, "no city does this work");
            }

            // The number must match exactly: one tool for Advance, two for the other categories.
            // Too few is as much a fault as too many.
            int tools = mst.enhanceTools.Count(tool => tool.mstEnhanceProductId == product.id), wanted = product.category == MstEnhanceCategory.Advance ? 1 : RefiningTools;
            if (tools != wanted)
            {
                Fault("enhanceProducts", product.id, $"has {tools} tools and the window has room for {wanted}");
            }
        }
    }

    private void CheckOrders()
    {
        // The JSON row stays beside the converted order because only the row knows its line for a
        // fault.
        var orders = sea.Content["cityOrders"]!.Children().Select(row => (Row: row, Order: row.ToObject<MstCityOrder>())).ToArray();
        foreach (var sheet in mst.cityOrderSheets)
        {
            var forms = orders.Where(o => o.Order.mstCityOrderSheetId == sheet.id).ToArray();
            if (forms.Length == 0)
            {
                Fault("cityOrderSheets", sheet.id, "no order is written on this sheet");
            }

            foreach (var (row, order) in forms)
            {
                // An order is written in the sheet's city and must lead to a third place, neither
                // back to that city nor home.
                if (order.destinationMstCityId == sheet.mstCityId || order.destinationMstCityId == Home)
                {
                    faults.Add(sea.PlaceOf(row), "goods go to another city, not home");
                }

                // All requests of an order together may fill at most half of the greatest capacity
                // that upgrades give. If that is 120, an order for 60 passes and one for 61
                // doesn't.
                if (order.requests.Sum(request => request.amount) > mst.tradeShipUpgrades.Where(u => u.category == UpgradeCategory.Capacity).Max(u => u.amount) / 2)
                {
                    faults.Add(sea.PlaceOf(row), "no ship holds so much");
                }
            }
        }
    }

    /// <summary>The ship's coins come out of the family's purse: no city may sell for them what the stall at home buys back at a great profit.</summary>
    private void CheckCoins()
    {
        var stall = mst.products.Where(p => p.productType == "Mst::Item").ToDictionary(p => p.productId, p => p.kioskDefaultMoney);
        foreach (var product in mst.cityProducts.Where(p => p.category == MstCityProductEnums.Category.Item && p.payment != MstCityProductEnums.Payment.Nothing))
        {
            var city = mst.cities.First(city => city.id == product.mstCityId);
            // Goods paid with Money are priced by ShipRules at the highest friendship level. For
            // the other payments the local price is divided by the city's rate: 300 at a rate of
            // 2.5 make 120 coins. The rate is stored as text, so it is parsed with the invariant
            // culture to read the decimal point alike on every machine.
            var coins = product.payment == MstCityProductEnums.Payment.Money
                ? ShipRules.CoinShopPrice(product.localPrice, MstCityLevelMax)
                : product.localPrice / double.Parse(city.moneyRate, CultureInfo.InvariantCulture);
            // If the stall pays 100, a price of 50 coins is a fault and one of 70 passes.
            if (coins < stall[product.productId] * LeastShareOfTheStall)
            {
                Fault("cityProducts", product.id, $"costs {coins:0} coins, and the stall at home pays {stall[product.productId]}");
            }
        }
    }

    /// <summary>
    /// Maps the id of the opened thing to the row that opens it. When several rows open the same
    /// thing, only the first in the table counts, so its city and level decide the checks above.
    /// </summary>
    private Dictionary<int, MstCityFriendshipActivation> Opened(MstCityFriendshipActivationEnums.ActivationType type) =>
        mst.cityFriendshipActivations.Where(row => row.activationType == type).GroupBy(row => row.activationId).ToDictionary(rows => rows.Key, rows => rows.First());

    private void Fault(string table, int id, string what) => faults.Add(tables.PlaceOf(table, id), what);
}
