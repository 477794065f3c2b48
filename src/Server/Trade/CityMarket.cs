/*
 * Prices and carries out trade between the ship and the city where it lies. A purchase runs in two
 * stages: Barter or Buy has Wanted check the product, settles the payment, and passes product and
 * amount to IntoHold or IntoTank, which delivers them as cargo or fuel. LocalPrice values cargo
 * both for barter and for selling, and falls back on TownValue where the city doesn't deal in the
 * goods. Enhance and BuySouvenir stand apart, with checks and payment of their own.
 */
using System.Globalization;
using Data;
using Model;
using Category = Model.MstCityProductEnums.Category;
using Offer = Model.MstCityFriendshipActivationEnums.ActivationType;
using Payment = Model.MstCityProductEnums.Payment;

namespace Marrowby.Server;

/// <summary>Dealing in a foreign city: barter, shops, souvenirs, and craftsmen who refine goods.</summary>
internal static class CityMarket
{
    private const string Hold = "/api/trade_ship/product_containers";
    private const string City = "/api/trade_ship/city";

    /// <summary>
    /// The inner call is evaluated first, so Barter or Buy has settled the payment before IntoHold
    /// or IntoTank hands anything over. Either way of paying fits either delivery, because they
    /// share one tuple of product and amount.
    /// </summary>
    public static void Map(Routes routes)
    {
        routes.Patch(Hold + "/exchange", call => IntoHold(call, Barter(call)));
        routes.Patch(Hold + "/buy", call => IntoHold(call, Buy(call, withCrystals: false)));
        routes.Patch(Hold + "/buy_with_crystal", call => IntoHold(call, Buy(call, withCrystals: true)));
        routes.Patch(Hold + "/fuel/buy", call => IntoTank(call, Buy(call, withCrystals: false)));
        routes.Patch(Hold + "/fuel/buy_with_crystal", call => IntoTank(call, Buy(call, withCrystals: true)));
        routes.Patch(Hold + "/sell", Sell);
        routes.Patch(City + "/charge_fuel", call => IntoTank(call, Barter(call)));
        routes.Patch(City + "/enhance", Enhance);
        routes.Post(City + "/purchase_souvenir", BuySouvenir);
    }

    /// <summary>Whether the friendship with the city in which the ship lies has opened something.</summary>
    public static bool CityOffers(this Call call, Offer kind, int? id = null)
    {
        // A row counts from its required level upwards: one that requires 3 is open at levels 3
        // and 5, but not at 2. Without an id, any row of that kind will do.
        var city = call.Ship().City;
        return call.Master.Mst.cityFriendshipActivations.Any(row =>
            row.mstCityId == city.mstCityId && row.activationType == kind && (id is null || row.activationId == id) && row.requiredLevel <= city.friendshipLevel);
    }

    /// <summary>
    /// Null when no coin price is found for the amount already owned. Callers must decide what that
    /// means: TownValue makes it 0, while loading a decoration refuses it.
    /// </summary>
    public static int? CoinsFor(in MstShop shop, int havingAmount) => ShopRules.PriceStep(shop.configs, havingAmount)?.money;

    /// <summary>Coins for one piece in the player's own town, at the stall or in the shop.</summary>
    public static int TownValue(Call call, Category category, int id)
    {
        var mst = call.Master.Mst;
        if (category == Category.DecorationFacility)
        {
            // Valued as a first piece, with none owned yet; without a coin price it is worth 0.
            return CoinsFor(Array.Find(mst.shops, row => row.purchasableId == id), havingAmount: 0) ?? 0;
        }

        var type = category == Category.Costume ? "Mst::Costume" : "Mst::Item";
        return Array.Find(mst.products, row => row.productType == type && row.productId == id).kioskDefaultMoney;
    }

    /// <summary>
    /// The city's own price wins if it deals in the goods, whichever payment it asks for them;
    /// otherwise the price is derived from the town's value.
    /// </summary>
    private static int LocalPrice(Call call, TradeShipProductContainer cargo)
    {
        var (mst, id) = (call.Master.Mst, cargo.productId!.Value);
        var here = call.Ship().Status.currentMstCityId;
        // The test for an id above 0 tells a row that was found from the empty result of a failed
        // search.
        if (Array.Find(mst.cityProducts, row => row.mstCityId == here && row.category == cargo.category && row.productId == id) is { id: > 0 } dealt)
        {
            return dealt.localPrice;
        }

        // The category is tested before the item is looked up, so the id of a costume or
        // decoration is not mistaken for that of an item.
        return ShipRules.DerivedPrice(cargo.category, TownValue(call, cargo.category, id), cargo.category == Category.Item && call.Master.Item(id).stored == ItemStoreType.InSilo);
    }

    /// <summary>
    /// Both ways of buying pass through here, so a rule for all city products belongs here.
    /// </summary>
    private static (MstCityProduct Product, int Amount) Wanted(Call call, Payment payment)
    {
        call.ShipAbroad();
        var id = call.Form.Int("mst_city_product_id");
        var product = Array.Find(call.Master.Mst.cityProducts, row => row.id == id);
        // Comparing the payment keeps goods meant for barter off the coin routes, and the reverse.
        // The city's friendship and the crew's talking skill must both suffice as well.
        return product.payment == payment && call.CityOffers(Offer.CityProduct, id) && call.CrewSkill(SkillEnums.Type.Talking) >= product.requiredTalkingLevel
            ? (product, call.Form.Amount("amount"))
            : throw call.ShipConflict("NotFriends");
    }

    /// <summary>
    /// Cargo, coins and crystals are added up in the city's local price. For 4 pieces at 30 the
    /// offer must reach 120: cargo worth 50 and 50 coins at a rate of 1.5 make 50 + 75 = 125, which
    /// is enough, and the 5 too many are not given back.
    /// </summary>
    private static (MstCityProduct, int) Barter(Call call)
    {
        var (product, amount) = Wanted(call, Payment.LocalPrice);
        var (money, crystals) = (call.Form.Count("money"), call.Form.Count("crystal"));
        // The rate is stored as text; the invariant culture reads its decimal point alike on every
        // machine.
        var rate = float.Parse(Array.Find(call.Master.Mst.cities, row => row.id == product.mstCityId).moneyRate, CultureInfo.InvariantCulture);
        var given = call.TakeCargo("exchange_container_ids[]");
        // Fractions of converted coins are dropped: 7 coins at 1.5 count as 10. Crystals are
        // widened to long before multiplying, so that a large count can't wrap around.
        var worth = given.Sum(cargo => LocalPrice(call, cargo)) + (long)MathF.Floor(money * rate) + ((long)crystals * call.Master.Mst.tradeSetting.crystalLocalPrice);
        // Coins and crystals only top up an offer; without any cargo it is refused, however high.
        if (given.Count == 0 || worth < (long)product.localPrice * amount)
        {
            throw call.ShipConflict("TooLittle");
        }

        call.PayShipMoney(money);
        call.PayCrystals(crystals);
        return (product, amount);
    }

    /// <summary>
    /// Coins and crystals buy the same products at the same price for each piece, which depends on
    /// the friendship level; only the last step differs.
    /// </summary>
    private static (MstCityProduct, int) Buy(Call call, bool withCrystals)
    {
        var (product, amount) = Wanted(call, Payment.Money);
        var price = ShipRules.CoinShopPrice(product.localPrice, call.Ship().City.friendshipLevel);
        if (withCrystals)
        {
            call.PayCrystals(CrystalCalculator.TradeCityCoinShop(amount, price));
        }
        else
        {
            // Multiplied as long and capped, because 99 pieces at 30,000,000 exceed an int and
            // would wrap to a negative price.
            call.PayShipMoney((int)Math.Min((long)amount * price, int.MaxValue));
        }

        return (product, amount);
    }

    private static List<TradeShipProductContainer> IntoHold(Call call, (MstCityProduct Product, int Amount) goods)
    {
        int? color = null;
        if (goods.Product.category == Category.Costume)
        {
            var colors = call.Master.Costume(goods.Product.productId).colors;
            // A colour that the costume doesn't have is replaced, not refused: with colours 3 and
            // 5, asking for 5 gives 5, while asking for 9 or for none gives 3.
            color = call.Form.OptionalInt("mst_costume_color_id") is { } chosen && colors.Contains(chosen) ? chosen : colors[0];
        }

        call.Stow(goods.Product.category, goods.Product.productId, color, goods.Amount);
        return call.Ship().Cargo;
    }

    private static TradeShip IntoTank(Call call, (MstCityProduct Product, int Amount) goods)
    {
        // Only items can burn; other goods count as 0 minutes and are refused below. Four pieces
        // of 30 minutes each add 120.
        var minutes = goods.Product.category == Category.Item ? call.FuelIn(goods.Product.productId) : 0;
        call.Refuel(minutes > 0 ? (long)minutes * goods.Amount : throw new Refusal($"product {goods.Product.id} doesn't burn"));
        return call.Ship().ToWire();
    }

    private static object? Sell(Call call)
    {
        var status = call.ShipAbroad().Status;
        // Tested before any cargo is taken, so a full purse doesn't cost the player goods.
        if (status.money >= call.MaxShipMoney())
        {
            throw new Refusal("the ship holds no more coins");
        }

        status.money += call.TakeCargo("sell_container_ids[]").Sum(cargo => ShipRules.SalePrice(LocalPrice(call, cargo)));
        return null;
    }

    /// <summary>Each piece succeeds or is lost on its own; a tool is used up with it either way.</summary>
    private static TradeEnhanceResult Enhance(Call call)
    {
        var (ship, mst) = (call.ShipAbroad(), call.Master.Mst);
        var (id, toolId, amount) = (call.Form.Int("mst_enhance_product_id"), call.Form.OptionalInt("mst_enhance_tool_id"), call.Form.Amount("amount"));
        // Each city has one craft, and a product of another craft is refused even if its id
        // exists.
        var craft = Array.Find(mst.cities, row => row.id == ship.Status.currentMstCityId).enhanceCategory;
        var product = Array.Find(mst.enhanceProducts, row => row.id == id && row.category == craft) ?? throw new Refusal($"nobody here refines {id}");
        call.UseCargo(product.baseMstItemId, amount);
        var help = 0;
        // Crystals take precedence: a tool named in the same request is neither looked up nor used
        // up.
        if (call.Form.Flag("with_crystal"))
        {
            help = 100;
            call.PayCrystals(amount * (craft == MstEnhanceCategory.Advance ? mst.tradeSetting.enhanceAdvanceCrystalAmount : mst.tradeSetting.enhanceProcessCrystalAmount));
        }
        else if (toolId is not null)
        {
            var tool = Array.Find(mst.enhanceTools, row => row.id == toolId && row.mstEnhanceProductId == id) ?? throw new Refusal($"tool {toolId} is of no use here");
            help = tool.bonusSuccessProbability;
            call.UseCargo(tool.useMstItemId, amount);
        }

        var bonuses = mst.tradeSetting.enhanceFriendshipProbability;
        // Friendship beyond the end of the table gets its last bonus: with 5 entries, level 7
        // reads index 4.
        var chance = ShipRules.EnhanceChance(help, bonuses[Math.Min(ship.City.friendshipLevel, bonuses.Length - 1)]);
        // The roll runs from 0 to 99, so a chance of 100 can't fail and one of 0 can't succeed.
        // ToList fixes the rolls; a lazy query would roll again for the count and for the answer,
        // and the two could disagree.
        var results = Enumerable.Range(0, amount).Select(_ => call.Dice.Next(100) < chance).ToList();
        var successes = results.Count(success => success);
        call.Stow(Category.Item, product.resultMstItemId, null, successes);
        call.Achieve(MstAchievementEnums.Categories.TradeEnhanceSuccess, successes);
        return new TradeEnhanceResult { successResults = results, productContainers = ship.Cargo };
    }

    /// <summary>Souvenirs travel by post, and need no container.</summary>
    private static object? BuySouvenir(Call call)
    {
        call.ShipAbroad();
        var (id, amount) = (call.Form.Int("mst_city_souvenir_id"), call.Form.Amount("amount"));
        var souvenir = Array.Find(call.Master.Mst.citySouvenirs, row => row.id == id);
        var isPattern = souvenir?.category == MstCitySouvenirCategory.CostumePattern;
        // A costume pattern is sold singly and only to a home that has no entry for it yet; other
        // souvenirs go up to 99 at a time. All this is settled before crystals are paid.
        if (souvenir is null || !call.CityOffers(Offer.CitySouvenir, id) || amount > (isPattern ? 1 : 99) || (isPattern && call.Home.Items.Amounts.ContainsKey(souvenir.productId)))
        {
            throw new Refusal($"souvenir {id} is not for sale");
        }

        call.PayCrystals(souvenir.crystalAmount * amount);
        if (isPattern)
        {
            call.Give(souvenir.productId, 1);
        }
        else
        {
            Storage.Receive(call, souvenir.productId, amount);
        }

        return null;
    }
}
