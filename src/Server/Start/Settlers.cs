/*
 * Founds a household from a town plan of the content, the brand-new or the established one as the
 * setting says. Avatars have small numbers in the plan, and AvatarId moves them into the
 * household's own range wherever something refers to them. The order of the steps counts: avatars
 * and facilities must be in before work is counted, and avatars before the ship takes its crew.
 * The counters in LastIds are set so that later ids go on after those of the plan.
 */
namespace Marrowby.Server;

/// <summary>Turns a town of the content into a household of the game.</summary>
internal sealed class Settlers(World world, FirstHousehold first)
{
    /// <summary>Avatars are known by their ids everywhere; this many belong to each household.</summary>
    public const int AvatarsPerHousehold = 1_000_000;

    /// <summary>The last household whose people still have ids of their own.</summary>
    public const int LastHousehold = (int.MaxValue / AvatarsPerHousehold) - 1;

    public Household Found(int id)
    {
        var now = (GameTime)world.Clock.Now;
        var plans = world.Content.ReadTowns(now);
        var plan = first == FirstHousehold.New ? plans.BrandNew : plans.Established;
        var home = world.Found(new Household(id));
        home.User = plan.User;
        home.User.Id = id;
        home.User.UserCode = UserCode(id);
        // Taken before MoveIn rewrites the ids, so the counter starts from the plan's small
        // number, not from one that has the household's range in it. Relatives count too.
        home.Books.LastIds["avatar"] = plan.Avatars.Concat(plan.Relatives).Max(avatar => avatar.Id);
        foreach (var avatar in plan.Avatars)
        {
            home.Avatars.Add(MoveIn(avatar, id));
        }

        foreach (var facility in plan.Facilities)
        {
            // Finished work keeps no avatar busy, and an avatar that has begun to work there goes on.
            facility.Slots.ForEach(slot => slot.Completed |= slot.AvatarId is not null && slot.EndAt <= now);
            // An avatar assigned in the plan stays; otherwise the one in the first unfinished slot
            // is assigned. It must be read before the next line translates the slots, or the range
            // would be added twice: avatar 12 of household 3 would become 6000012 instead of
            // 3000012.
            facility.AssignedAvatarId = AvatarId(id, facility.AssignedAvatarId ?? facility.Slots.Find(static slot => !slot.Completed)?.AvatarId);
            facility.Slots.ForEach(slot => slot.AvatarId = AvatarId(id, slot.AvatarId));
            facility.Builders.ForEach(builder => builder.AvatarId = AvatarId(id, builder.AvatarId)!.Value);
            facility.Explorers.ForEach(explorer => explorer.AvatarId = AvatarId(id, explorer.AvatarId)!.Value);
            home.Facilities.Add(facility);
        }

        foreach (var avatar in home.Avatars)
        {
            // Counts an avatar's unfinished slots over all facilities, so it has to wait until
            // they are added and their ids translated.
            avatar.Work.Count = home.Facilities.Sum(facility => facility.Slots.Count(slot => slot.AvatarId == avatar.Id && !slot.Completed));
        }

        foreach (var item in plan.Items)
        {
            home.Items.Add(item.MstItemId, item.Amount);
        }

        foreach (var costume in plan.Costumes)
        {
            costume.colors.ForEach(color => home.Wardrobe.Add(costume.mstCostumeId, color.mstCostumeColorId, color.amount));
        }

        plan.Orders.ForEach(order => home.Orders.Add(order));
        plan.Obstacles.ForEach(obstacle => home.Obstacles.Add(obstacle));
        plan.Lands.ForEach(land => home.Lands.Add(land));
        foreach (var basket in plan.KioskProducts)
        {
            basket.Id = Basket.IdOf(id, basket.BasketNumber);
            home.Stall.Baskets.Add(basket);
            if (basket.Purchased)
            {
                // A basket that the plan marks as purchased needs a buyer for its sale, and the
                // first neighbour stands in.
                var buyer = world.Neighbours.At(Neighbourhood.FirstId, now);
                Kiosks.Sell(world.Content.Master, home.Stall, basket, buyer.Id, buyer.Nickname);
            }
            else
            {
                NeighbourStalls.AwaitBuyers(world.Dice, now, basket);
            }
        }

        foreach (var weed in plan.Weeds)
        {
            // Weeds count their growth from the founding, not from a time in the plan.
            weed.growAt = Json.Text(now);
            home.Weeds.Add(weed);
        }

        // Must be set before the loop below, which draws its ids from this counter; otherwise
        // stored facilities could get ids that placed ones already have.
        home.Books.LastIds["facility"] = home.Facilities.NextId(101) - 1;
        foreach (var stored in plan.StoredFacilities)
        {
            // The plan gives stored facilities as an amount, the household keeps them singly: an
            // amount of 3 becomes three facilities, each with its own id.
            for (var i = 0; i < stored.Amount; i++)
            {
                home.Facilities.Add(new Facility { Id = home.NewId("facility"), MstFacilityId = stored.MstFacilityId, Activated = true, StoredAt = now });
            }
        }

        if (plan.Ship is { } ship)
        {
            Moor(home, ship);
        }

        home.Books.LastIds["order"] = home.Orders.NextId(1) - 1;
        // DefaultIfEmpty yields 0 when the plan has no explorers, where Max alone would throw.
        home.Books.LastIds["explorer"] = home.Facilities.SelectMany(facility => facility.Explorers).Select(explorer => explorer.Id).DefaultIfEmpty().Max();
        return home;
    }

    /// <summary>Gives an avatar of the content its place in a family; kinship is kept.</summary>
    public static Avatar MoveIn(Avatar avatar, int household)
    {
        // Call this once for each avatar, since a second call would add the range again.
        avatar.Id = AvatarId(household, avatar.Id)!.Value;
        avatar.SpouseId = AvatarId(household, avatar.SpouseId);
        avatar.FatherId = AvatarId(household, avatar.FatherId);
        avatar.MotherId = AvatarId(household, avatar.MotherId);
        avatar.UserId = household;
        // Somebody who comes from another family keeps that origin; only a missing one is filled
        // with this household.
        avatar.FamilyId ??= household;
        return avatar;
    }

    private static void Moor(Household home, Ship ship)
    {
        ship.Status.tradeShipId = home.Id;
        ship.Cargo.ForEach(cargo => cargo.id = home.NewId("container"));
        // Cargo and crew places draw from the same counter, so their ids don't clash. The avatar
        // ids are translated here because the next line looks the crew up among the people who
        // have moved in.
        ship.Crew = ship.Crew.ConvertAll(place => place with { id = home.NewId("container"), avatarId = AvatarId(home.Id, place.avatarId)!.Value });
        ship.Crew.ForEach(place => home.Avatars.Get(place.avatarId).State = AvatarState.Voyaging);
        home.Ships.Add(ship);
    }

    /// <summary>
    /// Avatar 12 of household 3 becomes 3000012, and null stays null. The number must stay below a
    /// million, or it falls into the next household's range. The last household, 2146, ends at
    /// 2146999999, which still fits an int.
    /// </summary>
    private static int? AvatarId(int household, int? id) => id is { } number ? (household * AvatarsPerHousehold) + number : null;

    /// <summary>By this others find a household.</summary>
    public static string UserCode(int id) => id.ToString("D9", System.Globalization.CultureInfo.InvariantCulture);
}
