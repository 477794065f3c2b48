/*
 * Ends a voyage in two steps and lets the player look back on it. Arrive copies the outcome held
 * in the Voyage to the ship once the arrival time has come; ReceiveReward, which needs the ship in
 * port, then pays out once and teaches the crew. The Voyage stays on the ship after arrival,
 * because the reward, the diary and the battle histories are read from it. Befriend raises a
 * city's friendship and adds the cities that newly opened routes lead to.
 */
using Data;
using Model;

namespace Marrowby.Server;

/// <summary>The end of a voyage: the harbour, the reward, the friendship that grows from it, and the diary.</summary>
internal static class Arrivals
{
    private const string Path = "/api/trade_ship/voyage";
    private const int FriendshipAVisit = 10;
    /// <summary>
    /// This and the constants below are divisors, so a larger number gives fewer points.
    /// </summary>
    private const int DistanceAFriendshipPoint = 60;
    private const int CharmAFriendshipPoint = 60;
    private const int DistanceARankPoint = 100;
    private const int DistanceAnExpPoint = 6;

    public static void Map(Routes routes)
    {
        routes.Patch("/api/trade_ship/voyage_complete", ShipRequests.Answered(Arrive));
        routes.Patch($"{Path}/receive_reward", ReceiveReward);
        routes.Get($"{Path}/diaries", Diary);
        // Searches through Past, so a fight can't be looked up during the voyage before its
        // episode has ended.
        routes.Get($"{Path}/battle_histories", call =>
            Past(call).FirstOrDefault(episode => episode.Event.id == call.Form.Int("voyage_event_id"))?.Battle ?? throw new Refusal("there was no such fight"));
        routes.Patch("/api/trade_ship/city/activate", call =>
        {
            (call.Ship().Cities.Find(city => city.mstCityId == call.Form.Int("mst_city_id")) ?? throw new Refusal("the ship doesn't know that city")).activated = true;
            return null;
        });
    }

    /// <summary>What the events did becomes the state of the ship. Asking again in the harbour changes nothing.</summary>
    public static void Arrive(Call call)
    {
        if (call.Ship() is not { IsAtSea: true, Voyage: { } voyage } ship)
        {
            return;
        }

        if (!call.HasCome(voyage.ArrivalAt))
        {
            throw new Refusal("the ship is still at sea");
        }

        // A ship that turns back ends up at home with an empty tank; otherwise it lies at its goal
        // with the fuel left after the full distance.
        var status = ship.Status;
        status.location = TradeShipModelEnums.Location.InHarbor;
        (status.durability, status.money) = (voyage.Durability, voyage.Money);
        (status.currentMstCityId, status.fuel) = voyage.TurnsBack ? (Ship.HomeCityId, 0) : (voyage.ToMstCityId, voyage.FuelAt(voyage.Distance));

        // From abroad most ships sail home next.
        status.destinationMstCityId = ship.IsHome ? null : Ship.HomeCityId;
        if (ship.Order is not null)
        {
            // Has to be gathered before the lost cargo is removed below, or there would be nothing
            // left to find.
            ship.LostSinceOrder.AddRange(ship.Cargo.FindAll(voyage.HasLost));
        }

        ship.Cargo.RemoveAll(voyage.HasLost);
        ship.Cities.ForEach(CityOrders.Withdraw);
        ship.City.orderDrawn = false;
    }

    /// <summary>Raises the level with the points, and gives the cities that the ship learns of by it.</summary>
    public static List<TradeShipCity> Befriend(Call call, TradeShipCity city, int points)
    {
        // Points stop at the city's highest rangeMax, and the level is the highest whose rangeMin
        // they reach. With level 1 from 0 to 99 and level 2 from 100 to 299, 95 points and 12 more
        // make 107 and level 2, while 290 and 50 more stop at 299. A city without level rows makes
        // Max throw.
        var levels = Array.FindAll(call.Master.Mst.cityLevels, row => row.mstCityId == city.mstCityId);
        city.friendshipPoint = Math.Min(city.friendshipPoint + points, levels.Max(static row => row.rangeMax));
        city.friendshipLevel = levels.Where(row => row.rangeMin <= city.friendshipPoint).Max(static row => row.level);

        // The client shows the new routes with the new level, so these need not be announced again.
        var cities = call.Ship().Cities;
        // Must follow the change of level, which OpenRoutes compares with each route's
        // requirement. Distinct is needed because several open routes may lead to the same city.
        List<TradeShipCity> news =
        [
            .. call.OpenRoutes().Select(static route => route.toMstCityId).Distinct()
                .Where(id => !cities.Exists(known => known.mstCityId == id))
                .Select(static id => new TradeShipCity { mstCityId = id, activated = true }),
        ];
        cities.AddRange(news);
        return news;
    }

    /// <summary>A ship that was towed home has earned by the way it did sail. Charming crews make friends sooner.</summary>
    private static TradeShipVoyageReward RewardOf(Voyage voyage)
    {
        // The last episode's distance counts as the way sailed, and the divisions round down. For
        // 500 sailed with a total charm of 130, a visit abroad gives 10 + 8 + 2 = 20 friendship, 5
        // rank and 83 experience points. A voyage home gives no friendship, and a ship that turned
        // back gets the experience alone. The list of cities stays empty here; ReceiveReward fills
        // it, while the diary shows the reward without it.
        var sailed = voyage.Episodes[^1].Event.eventDistance;
        var isVisit = !voyage.TurnsBack && voyage.ToMstCityId != Ship.HomeCityId;
        return new TradeShipVoyageReward
        {
            friendshipPoint = isVisit ? FriendshipAVisit + (sailed / DistanceAFriendshipPoint) + (voyage.Crew.Sum(static one => one.Charm) / CharmAFriendshipPoint) : 0,
            rankPoint = voyage.TurnsBack ? 0 : sailed / DistanceARankPoint,
            expPoint = sailed / DistanceAnExpPoint,
            rewardActivateCities = [],
        };
    }

    private static TradeShipVoyageReward ReceiveReward(Call call)
    {
        var ship = call.ShipInPort();
        if (ship.Voyage is not { IsRewardReceived: false } voyage)
        {
            throw new Refusal("no reward waits");
        }

        var reward = RewardOf(voyage);
        // The mark that makes a second request fail the check above.
        voyage.IsRewardReceived = true;
        // Counts at home too. Abroad, CanFetch relies on it to tell whether a city has been
        // visited.
        ship.City.arrivalCount++;
        if (!ship.IsHome)
        {
            Tutorial.Remember(call, Tutorial.UnseenGoodsLesson);
            reward.rewardActivateCities = Befriend(call, ship.City, reward.friendshipPoint);
        }

        call.GainExp(reward.expPoint);
        call.GainRank(reward.rankPoint);
        call.Achieve(MstAchievementEnums.Categories.TradeVoyageSuccess, 1, ship.City.mstCityId);
        foreach (var sailor in call.Sailors())
        {
            Teach(call, voyage, sailor);
        }

        return reward;
    }

    private static void Teach(Call call, Voyage voyage, Avatar sailor)
    {
        // Route points are for completed voyages, while the ability gains from events below also
        // reach the crew of a ship that turned back. The skill points are reckoned first, with the
        // intelligence the sailor had before those gains.
        if (!voyage.TurnsBack)
        {
            var route = Array.Find(call.Master.Mst.oceanRoutes, row => row.fromMstCityId == voyage.FromMstCityId && row.toMstCityId == voyage.ToMstCityId);
            sailor.Skill.Add(SkillEnums.Type.Talking, WorkRules.GainedSkillPoint(route.rewardTalkingPoint, sailor.Ability.Intelligence));
            sailor.Skill.Add(SkillEnums.Type.Voyaging, WorkRules.GainedSkillPoint(route.rewardVoyagingPoint, sailor.Ability.Intelligence));
        }

        foreach (var gain in voyage.Events.SelectMany(static e => e.avatarAbilityDiffs).Where(gain => gain.avatarId == sailor.Id))
        {
            sailor.Ability.Vitality += gain.vitality;
            sailor.Ability.Intelligence += gain.intelligence;
            sailor.Ability.Charm += gain.charm;
        }
    }

    /// <summary>
    /// At sea, episodes that have not ended yet are held back; in port the whole voyage is shown.
    /// Without a voyage the result is empty.
    /// </summary>
    private static IEnumerable<Episode> Past(Call call) =>
        call.Ship().Voyage?.Episodes.Where(episode => !call.Ship().IsAtSea || episode.Event.endAt <= call.Now) ?? [];

    /// <summary>Newest first.</summary>
    private static List<TradeShipVoyageDiary> Diary(Call call) =>
    [
        .. Past(call).Reverse().Select(episode => new TradeShipVoyageDiary
        {
            id = episode.Event.id,
            userId = call.Home.Id,
            tradeShipVoyageEventId = episode.Event.id,
            category = episode.Event.category == VoyageEventCategory.Complete ? VoyageDiaryCategory.General
                : episode.Battle.Count > 0 ? VoyageDiaryCategory.Battle
                : VoyageDiaryCategory.Normal,
            reward = episode.Event.category == VoyageEventCategory.Complete ? RewardOf(call.Ship().Voyage!) : null,
            lostContainers = episode.Lost,
        }),
    ];
}
