/*
 * Binds routes to handlers that work on the calling player's household, reached through call.Home.
 * Map registers them: short handlers stand inline, longer ones are private methods. A load goes
 * through Snapshot, which first brings the household up to date and then answers with its parts.
 * Where crystals are spent, the price is worked out and paid before goods or time are granted, so
 * a throw on the way grants nothing.
 */
using Data;
using Model;

namespace Marrowby.Server;

/// <summary>The player's own record, and the news of each load.</summary>
internal static class UserRequests
{
    public static void Map(Routes routes, SaveNotice notice)
    {
        routes.Post("/api/user/modernize", call =>
        {
            // Runs before Snapshot, so it meets the household as it was before this load settled
            // it.
            notice.Tell(call);
            return Snapshot(call);
        });
        routes.Patch("/api/user", Rename);
        routes.Patch("/api/user/agree_to_terms", call =>
        {
            call.Home.User.AgreedToTerms = true;
            return null;
        });
        routes.Patch("/api/user/aid", Aid);
        routes.Post("/api/user/flush_pooling_point", FlushPooled);
        routes.Get("/api/user/crystal_distribution", call =>
        {
            var paid = call.Home.Books.PaidCrystals;
            // The purse holds one total, and only the paid part is counted apart: with 120
            // crystals of which 50 were paid for, 70 are free.
            return new CrystalDistribution { paidCrystal = paid, freeCrystal = call.Home.User.Status.crystal - paid };
        });
        routes.Post("/api/user/register_push_token", _ => null);
        routes.Patch("/api/user/push_notification", call =>
        {
            call.Home.User.PushNotificationEnabled = call.Form.Flag("enabled");
            return null;
        });
        routes.Patch("/api/sub_status", call =>
        {
            call.Home.User.SubStatus.praisable = call.Form.Flag("praisable");
            return null;
        });
        routes.Patch("/api/bonus_expansions/house_bonus_expand", ExpandHouse);
        routes.Post("/api/items/vend", call =>
        {
            var (item, amount) = (call.Master.Item(call.Form.Int("mst_item_id")), call.Form.Amount("amount"));
            // An amount so large that the product overflows throws here, before anything is paid
            // or given, instead of wrapping round to a wrong price.
            call.PayCrystals(checked(item.crystal * amount));
            call.Give(item.id, amount);
            return null;
        });
        // The landscape follows the month of the game's day: 15 January gives Snow, 1 March gives
        // None.
        routes.Get("/api/operation_data", call => new
        {
            normalLoginBonus = LoginCalendar.Of(call),
            specialLoginBonus = LoginCalendar.OfFeast(call),
            panelMission = call.World.Content.PanelMission,
            garapon = new OprGarapon { setting = call.World.Content.Draws.Garapon.setting },
            roulettes = Roulettes.Of(call),
            call.World.Content.Draws.RecommendedRouletteId,
            firstCrystalSales = CrystalSales.FirstSales(call),
            bonusCrystalSales = CrystalSales.BonusSales(call),
            timeSales = CrystalSales.TimeSales(call),
            assortmentSales = CrystalSales.Assortments(call),
            beginnerSupports = BeginnerSupport.Of(call),
            landscape = call.World.Clock.DayOf(call.Now).Month is 12 or 1 or 2 ? OprEnums.LandscapeType.Snow : OprEnums.LandscapeType.None,
        });
    }

    /// <summary>Everything about the player in one answer, after all that time alone has brought about.</summary>
    private static object Snapshot(Call call)
    {
        var home = call.Home;
        Settlement.Settle(call);
        var proposals = Proposals.Show(call);
        LoginCalendar.TurnPage(call);
        Letters.Greet(call);
        Invitations.Pay(call);
        Roulettes.RenewSales(call);
        CrystalSales.Tell(call);
        home.User.VideoReward = VideoRewards.Told(call);
        // Stamped after the steps above, so until here the books still hold the time of the load
        // before.
        home.Books.SnapshotAt = call.Now;
        foreach (var avatar in home.Avatars)
        {
            // Overwritten at each load, and before the answer is built, because the effect is sent
            // as part of the avatar.
            avatar.TalismanEffect = Talismans.EffectOn(call, avatar.Id);
        }

        // The item list is a deferred query: it reads the amounts only when the answer is
        // enumerated, not here.
        return new
        {
            user = home.User,
            avatars = home.Avatars,
            facilities = Storage.Placed(home),
            storedFacilities = Storage.Stored(home),
            items = home.Items.Amounts.Select(item => new ItemAmount(item.Key, item.Key, item.Value)),
            costumes = CostumeRequests.Of(home, call.Master),
            talismans = home.Books.Talismans,
            proposals,
            tradeShip = call.Ship().ToWire(),
        };
    }

    private static object? Rename(Call call)
    {
        call.Home.User.Nickname = Names.Check(call.Form.Required("nickname"));
        return null;
    }

    /// <summary>The butler finds a seed of every crop that the player knows and can no longer grow.</summary>
    private static List<ItemAmount> Aid(Call call)
    {
        var field = Array.Find(call.Master.Mst.facilities, row => row.category == FacilityCategory.Field).id;
        // Holds products, not seeds, of all work in any slot. A crop therefore counts as growing
        // when its product is the same item as its seed.
        var growing = call.Home.Facilities.SelectMany(facility => facility.Slots).Select(slot => call.Master.Recipe(slot.MstItemRecipeId).productId).ToHashSet();
        var given = new List<ItemAmount>();
        foreach (var recipe in call.Master.RecipesOf(field))
        {
            var seed = recipe.ingredients[0].mstItemId;
            // At level 5 a recipe that requires level 6 is passed over, as is one whose seed is a
            // trade item.
            var isKnown = recipe.requiredLevel <= call.Home.User.Status.level && !call.Master.Item(seed).trade;
            if (isKnown && call.Home.Items.Of(seed) == 0 && !growing.Contains(seed))
            {
                call.Give(seed, 1);
                given.Add(new ItemAmount(seed, seed, 1));
            }
        }

        return given;
    }

    private static PoolingPoint FlushPooled(Call call)
    {
        var pooled = call.Home.Books.Pooled;
        // A new object replaces the old one instead of its points being set to zero, because the
        // old one is still needed for the gains below and for the answer. A second call finds an
        // empty pool.
        call.Home.Books.Pooled = new PoolingPoint();

        // First the rank, which raises the highest level.
        call.GainRank(pooled.rankPoint, isSupportActive: false);
        call.GainExp(pooled.expPoint, isSupportActive: false);
        return pooled;
    }

    private static object ExpandHouse(Call call)
    {
        var offers = call.Master.Config.houseBonusExpansion;
        var category = call.Form.Int("category");
        var offer = Array.Find(offers.options, option => option.category == category);
        var timer = call.Home.User.Timer;
        // Time is added to the end of a running expansion, or to now if there is none or it has
        // ended: 3 days left and an offer of 7 make 10.
        var until = timer.houseExpandUntil is { } end && end > call.Now ? end : call.Now;
        var isFirst = category == offers.options[0].category;
        // The first option is open only while no end was ever recorded; one that has passed still
        // counts. The limit itself is allowed: with a maximum of 60 days and 40 left, 20 more pass
        // and 30 are refused.
        if (offer.period == 0 || (isFirst && timer.houseExpandUntil is not null) || until.AddDays(offer.period) > call.Now.AddDays(offers.maxPeriod))
        {
            throw new Refusal($"the house cannot grow by offer {category}");
        }

        var renewed = until > call.Now;
        // Only a running expansion gets the discount. A client that names no agreed price is
        // charged whatever comes out here.
        var price = renewed ? CrystalCalculator.EarlyRenewal(offer.crystal, offers.earlyRenewalDiscountRate) : offer.crystal;
        if (call.Form.OptionalInt(Purse.AgreedPrice) is { } agreed && agreed != price)
        {
            // The rooms were cheaper to renew while they lasted, and have just ended.
            throw Refusal.Conflict(call.World.Content.Texts["Server.PriceChanged"]);
        }

        call.PayCrystals(price);
        timer.houseExpandUntil = until.AddDays(offer.period);
        return new { houseExpandUntil = timer.houseExpandUntil };
    }
}
