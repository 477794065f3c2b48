/*
 * Serves the purchase of facilities and animals, and the moving, storing and placing of pieces
 * that the household owns. Single and bulk purchases both run through Buy, which checks the shop's
 * terms, takes the payment and only then adds the pieces. Places come out of the form through
 * Spot.Read, which refuses those off the map, and reach a facility through Spot.Put. Put and
 * TakeAway are opposites: one sets the coordinates and clears StoredAt, the other clears the
 * coordinates and stamps StoredAt.
 */
using Data;
using Model;

namespace Marrowby.Server;

/// <summary>Buying facilities and moving them between field and storage.</summary>
internal static class FacilityRequests
{
    /// <summary>No single stroke of the placing tool covers more.</summary>
    private const int MaxBulk = 500;

    public static void Map(Routes routes)
    {
        routes.Post("/api/facilities", BuyOne);
        routes.Post("/api/facilities/bulk_buy_and_set", BuyMany);
        routes.Patch("/api/facilities/{id:int}/move", Move);
        routes.Patch("/api/facilities/set", call => PlaceStored(call, call.Form.Int("mst_facility_id"), Spot.Read(call, call.Form)));
        // The spots are served in turn. A piece that was just placed is passed over in the next
        // search, so three spots need three stored pieces of the kind.
        routes.Patch("/api/facilities/bulk_set", call => Spots(call).ConvertAll(spot => PlaceStored(call, call.Form.Int("mst_facility_id"), spot)));
        routes.Patch("/api/facilities/{id:int}/unset", Store);
        routes.Patch("/api/facilities/{id:int}/purchase_animal", call => BuyAnimal(call, withCrystals: false));
        routes.Patch("/api/facilities/{id:int}/purchase_animal_with_crystal", call => BuyAnimal(call, withCrystals: true));
        routes.Get("/api/facilities/stored_and_on_territory", call =>
        {
            // Comes first because the answer below reads each avatar's Work, which has to show the
            // state after this call.
            Settlement.FreeWorkers(call);
            return new
            {
                facilities = Storage.Placed(call.Home),
                storedFacilities = Storage.Stored(call.Home),
                avatarPartials = call.Home.Avatars.Select(avatar => new { avatarId = avatar.Id, work = avatar.Work, skill = avatar.Skill }),
            };
        });
    }

    private static Facility BuyOne(Call call)
    {
        var facility = Buy(call, [Spot.Read(call, call.Form)])[0];
        Tutorial.Pass(call, TutorialStates.BuyBakery, TutorialStates.BuyFeedMill);
        return facility;
    }

    private static List<Facility> BuyMany(Call call) => Buy(call, Spots(call));

    /// <summary>All pieces of one purchase cost what the next one costs. Those bought while a layout is edited wait for its saving.</summary>
    private static List<Facility> Buy(Call call, List<Spot> spots)
    {
        var id = call.Form.Int("mst_facility_id");
        var row = call.Master.Facility(id);
        // One facility id can have an ordinary shop row and an animal row; BuyAnimal looks for the
        // other. Without a match Array.Find gives a default row, which the test for id 0 below
        // catches.
        var shop = Array.Find(call.Master.Mst.shops, shop => shop.purchasableId == id && shop.category != MstShopEnums.Categories.Animal);
        // Stored pieces count too, so putting one away neither lowers the price step nor makes
        // room under the allowance.
        var owned = call.Home.Facilities.Count(facility => facility.MstFacilityId == id);
        // The purchase is judged as a whole: with 3 owned and 5 allowed, two spots pass and three
        // are refused.
        if (shop.id == 0 || shop.isGift || !ShopRules.IsOnSale(shop, call.Now) ||
            row.requiredLevel > call.Home.User.Status.level || row.requiredRankLevel > call.Master.RankOf(call.Home.User).level ||
            owned + spots.Count > ShopRules.AllowedAmount(shop.configs, call.Home.User.Status.level))
        {
            throw new Refusal($"facility {id} is not for sale");
        }

        // Stands after the checks and before the first Add, so a purchase that cannot be paid
        // leaves no facility behind.
        Pay(call, ShopRules.PriceStep(shop.configs, owned)!.Value, spots.Count, call.Form.Text("pay_with") == "crystal");
        var editing = call.Form.Has("edit_mode");
        return spots.ConvertAll(spot =>
        {
            var facility = call.Home.Facilities.Add(new Facility
            {
                Id = call.Home.NewId("facility"),
                MstFacilityId = id,
                Activated = row.preactivated,
                Capacity = IsPen(row.category) ? 0 : null,
            });
            // The drop is drawn now and kept on the tree, to be read when it is felled. Bear
            // builds the fruits' ids from the tree's Id, which must be set by then.
            if (Trees.IsTree(row.category))
            {
                facility.MstFacilityDropId = Trees.DrawDrop(call);
                Trees.Bear(call, facility);
            }

            spot.Put(facility);
            if (!editing)
            {
                return facility;
            }

            // The answer tells the place that the player chose; the town learns it with the layout.
            var answer = Json.Read<Facility>(Json.Write(facility))!;
            // Must follow the copying: it clears U and V on the household's piece, while the
            // answer keeps them.
            TakeAway(call, facility);
            return answer;
        });
    }

    private static void Pay(Call call, in MstShopConfig step, int pieces, bool withCrystals)
    {
        var price = withCrystals ? step.crystal : step.money;
        // Null fails this pattern just as zero and less do, so a currency without a price cannot
        // be used to pay.
        if (price is not > 0)
        {
            throw new Refusal("it is not sold for that");
        }

        if (withCrystals)
        {
            call.PayCrystals(price.Value * pieces);
        }
        else
        {
            call.PayMoney(price.Value * pieces);
        }
    }

    private static object? BuyAnimal(Call call, bool withCrystals)
    {
        var pen = call.Home.Facilities.Get(call.Id());
        var row = call.Master.Facility(pen.MstFacilityId);
        var shop = Array.Find(call.Master.Mst.shops, shop => shop.purchasableId == row.id && shop.category == MstShopEnums.Categories.Animal);
        // Counts animals, not pens: two pens of the kind with 3 and 4 animals give 7, which sets
        // the price step and is held against the allowance. The pen's own limit, slotConfig.max,
        // is checked apart from it.
        var owned = call.Home.Facilities.Where(facility => facility.MstFacilityId == row.id).Sum(facility => facility.Capacity ?? 0);
        if (!IsPen(row.category) || shop.id == 0 || pen.Capacity >= row.slotConfig.max ||
            owned >= ShopRules.AllowedAmount(shop.configs, call.Home.User.Status.level))
        {
            throw new Refusal($"facility {pen.Id} has no room for another animal");
        }

        Pay(call, ShopRules.PriceStep(shop.configs, owned)!.Value, 1, withCrystals);
        pen.Capacity = (pen.Capacity ?? 0) + 1;
        Tutorial.Pass(call, TutorialStates.BuyChicken);
        return null;
    }

    /// <summary>
    /// For these categories Capacity is the number of animals. SlotRequests.Room lists the same
    /// three to turn it into places for work, so a new kind of pen has to be added in both.
    /// </summary>
    public static bool IsPen(FacilityCategory category) => category is FacilityCategory.Poultry or FacilityCategory.Pasture or FacilityCategory.Sheepfold;

    private static object? Move(Call call)
    {
        Spot.Read(call, call.Form).Put(call.Home.Facilities.Get(call.Id()));
        return null;
    }

    private static object? Store(Call call)
    {
        var facility = call.Home.Facilities.Get(call.Id());
        var category = call.Master.CategoryOf(facility);
        // This limit holds for the player's own request only; Buy calls TakeAway directly and so
        // stores any kind of piece while a layout is edited.
        if (category != FacilityCategory.Decoration && !Trees.IsTree(category))
        {
            throw new Refusal($"facility {facility.Id} cannot be put away");
        }

        TakeAway(call, facility);
        return null;
    }

    private static void TakeAway(Call call, Facility facility)
    {
        facility.U = facility.V = null;
        facility.StoredAt = call.Now;
    }

    private static Facility PlaceStored(Call call, int mstFacilityId, Spot spot)
    {
        var facility = call.Home.Facilities.FirstOrDefault(facility => facility.MstFacilityId == mstFacilityId && !facility.IsPlaced)
            ?? throw new Refusal($"no facility {mstFacilityId} is in storage");
        // Put clears StoredAt, so this stamp is what Storage.Stored has left to tell when the kind
        // was last used.
        facility.TakenAt = call.Now;
        spot.Put(facility);
        return facility;
    }

    private static List<Spot> Spots(Call call)
    {
        var spots = call.Form.Records("u_v_array").ConvertAll(fields => Spot.Read(call, fields));
        // Refusing an empty list here means that Buy is not asked for a purchase of zero pieces.
        return spots.Count is > 0 and <= MaxBulk ? spots : throw new Refusal("no place is named, or too many");
    }

    /// <summary>A place on the field. The client has looked that it is free.</summary>
    private readonly record struct Spot(int U, int V, FacilityModelEnums.Direction Direction)
    {
        public static Spot Read(Call call, Form form)
        {
            var spot = new Spot(form.Int("u"), form.Int("v"), form.Int("direction") == 0 ? FacilityModelEnums.Direction.Front : FacilityModelEnums.Direction.Back);
            var map = call.World.Content.Map;
            // Coordinates count from 0, so on a map 40 tiles wide 39 is the last that passes.
            return spot.U >= 0 && spot.V >= 0 && spot.U < map.TileUCount && spot.V < map.TileVCount ? spot : throw new Refusal("that place is outside of the town");
        }

        public void Put(Facility facility)
        {
            (facility.U, facility.V, facility.Direction) = (U, V, Direction);
            facility.StoredAt = null;
        }
    }
}
