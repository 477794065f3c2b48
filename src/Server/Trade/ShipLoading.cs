/*
 * Moves sailors and goods between the town and the ship's containers. The edits first take out the
 * containers named for removal, then fill new ones, so one request can swap its load. Goods pass
 * through TakeFromTown and Stow on the way in and through Unload on the way out; sailors pass
 * through SignOn and GoAshore. Discard and Lock work on cargo already aboard and return nothing to
 * the town.
 */
using Data;
using Model;
using Category = Model.MstCityProductEnums.Category;

namespace Marrowby.Server;

/// <summary>Who and what goes on board, and comes off again.</summary>
internal static class ShipLoading
{
    private const string Path = "/api/trade_ship";

    public static void Map(Routes routes)
    {
        routes.Patch(Path + "/avatar_containers/edit", EditCrew);
        routes.Patch(Path + "/product_containers/edit", EditCargo);
        routes.Patch(Path + "/product_containers/lock", Lock);
        routes.Delete(Path + "/product_containers/discard", Discard);
        routes.Patch(Path + "/remove_containers", ShipRequests.Answered(call =>
        {
            // Unload doesn't look at where the ship lies, so its callers must do so first, as here
            // and in EditCargo.
            call.ShipAtHome();
            call.TakeCargo("remove_product_container_ids[]").ForEach(cargo => Unload(call, cargo));
            TakeCrew(call, "remove_avatar_container_ids[]").ForEach(sailor => GoAshore(call, sailor));
        }));
    }

    /// <summary>Changes the crew; abroad only its captain. A sailor named captain replaces the former one.</summary>
    private static List<TradeShipAvatarContainer> EditCrew(Call call)
    {
        var ship = call.ShipInPort();
        var leaving = TakeCrew(call, "remove_container_ids[]");
        foreach (var place in call.Form.Records("add_containers"))
        {
            var id = place.Int("avatar_id");
            // A sailor who was just taken out and is named again only changes places, without
            // SignOn or GoAshore. Since both of those call for the ship to be at home, this is how
            // a captain can be changed abroad.
            var sailor = leaving.Find(avatar => avatar.Id == id) ?? SignOn(call, id);
            leaving.Remove(sailor);
            var isCaptain = place.Flag("is_captain");
            if (isCaptain)
            {
                // The others are replaced by copies in a new list, so ship.Crew must be read
                // afresh afterwards. If a request names two captains, the later one remains.
                ship.Crew = ship.Crew.ConvertAll(other => other with { isCaptain = false });
            }

            ship.Crew.Add(new TradeShipAvatarContainer { id = call.Home.NewId("container"), tradeShipId = ship.Status.tradeShipId, avatarId = id, isCaptain = isCaptain });
        }

        leaving.ForEach(sailor => GoAshore(call, sailor));
        // Room is counted only now, when those leaving have gone and those joining have places, so
        // a full ship can still exchange sailors.
        return call.FreeContainers() >= 0 ? ship.Crew : throw call.ShipConflict("NoRoom");
    }

    private static Avatar SignOn(Call call, int avatarId)
    {
        call.ShipAtHome();
        var avatar = call.Idle(avatarId);
        // The throw comes before the assignment, so someone who can't work keeps their former
        // state.
        avatar.State = LifeStages.CanWork(call.AgeOf(avatar)) ? AvatarState.Voyaging : throw call.ShipConflict("NoSailor");
        return avatar;
    }

    private static void GoAshore(Call call, Avatar sailor)
    {
        call.ShipAtHome();
        call.SignOff(sailor);
        call.Release(sailor.Id, null);
    }

    /// <summary>
    /// Clears the places but leaves the sailors' state alone: the caller must give each a new place
    /// or send them ashore. Ids that match no place are passed over.
    /// </summary>
    private static List<Avatar> TakeCrew(Call call, string field)
    {
        var (crew, ids) = (call.Ship().Crew, call.Form.Ids(field));
        var taken = crew.FindAll(place => ids.Contains(place.id));
        crew.RemoveAll(taken.Contains);
        return taken.ConvertAll(place => call.Home.Avatars.Get(place.avatarId));
    }

    private static List<TradeShipProductContainer> EditCargo(Call call)
    {
        var ship = call.ShipAtHome();
        // Unloading comes first, so that a piece put ashore here can be loaded again by the same
        // request.
        call.TakeCargo("remove_container_ids[]").ForEach(cargo => Unload(call, cargo));
        foreach (var cargo in call.Form.Records("add_containers"))
        {
            var (category, id) = ((Category)cargo.Int("category"), cargo.Int("product_id"));
            // Only costumes have a colour, and Unload relies on its being set for them.
            var color = category == Category.Costume ? cargo.Int("product_sub_id") : (int?)null;
            TakeFromTown(call, category, id, color);
            call.Stow(category, id, color);
        }

        return ship.Cargo;
    }

    /// <summary>Decorations that are not in storage are bought on the way.</summary>
    private static void TakeFromTown(Call call, Category category, int id, int? color)
    {
        switch (category)
        {
            // Coins and crystals are items too, but fail this guard and end in the refusal below,
            // as does a costume that the wardrobe lacks in that colour.
            case Category.Item when id is not (MasterData.CrystalItem or MasterData.MoneyItem):
                call.Take(id, 1);
                break;
            case Category.Costume when call.Home.Wardrobe.Of(id, color!.Value) > 0:
                call.Home.Wardrobe.Add(id, color.Value, -1);
                break;
            case Category.DecorationFacility when Array.Find(call.Master.Mst.shops, row => row.purchasableId == id && row.category == MstShopEnums.Categories.Decoration) is { id: > 0 } shop:
                // A piece that stands in the town is left there; only an unplaced one is taken
                // before buying.
                if (call.Home.Facilities.FirstOrDefault(facility => facility.MstFacilityId == id && !facility.IsPlaced) is { } stored)
                {
                    call.Home.Facilities.Remove(stored);
                }
                else
                {
                    // Bought at the price for someone who already has one, unlike TownValue, which
                    // counts none. Gifts and decorations without a coin price are refused.
                    call.PayMoney(!shop.isGift && CityMarket.CoinsFor(shop, havingAmount: 1) is { } price ? price : throw new Refusal($"decoration {id} is not sold for coins"));
                }

                break;
            default:
                throw new Refusal($"{category} {id} cannot be loaded");
        }
    }

    /// <summary>
    /// The reverse of TakeFromTown, one piece for each container. Decorations go to storage even if
    /// they were bought for loading; the coins don't come back.
    /// </summary>
    private static void Unload(Call call, TradeShipProductContainer cargo)
    {
        var id = cargo.productId!.Value;
        switch (cargo.category)
        {
            case Category.Item:
                call.Give(id, 1);
                break;
            case Category.Costume:
                call.Home.Wardrobe.Add(id, cargo.productSubId!.Value, 1);
                break;
            default:
                Storage.Receive(call, id, 1);
                break;
        }
    }

    private static List<TradeShipProductContainer> Discard(Call call)
    {
        VoyageRequests.Spare(call, call.TakeCargo("discard_container_ids[]"));
        return call.Ship().Cargo;
    }

    private static List<TradeShipProductContainer> Lock(Call call)
    {
        // Only open containers are charged for: of 5 named with 2 already locked, 3 are paid. The
        // locks are set after the payment.
        var open = call.CargoNamed("lock_container_ids[]").FindAll(cargo => !cargo.locked);
        call.PayCrystals(open.Count * call.Master.Mst.tradeSetting.containerLockCrystal);
        open.ForEach(cargo => cargo.locked = true);
        VoyageRequests.Spare(call, open);
        return call.Ship().Cargo;
    }
}
