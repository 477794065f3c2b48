/*
 * Answers the requests that start a voyage, look at it or change it. A departure checks the ship,
 * launches a voyage from its present state, draws what it may meet and has a planner write all
 * episodes up to the arrival. Later requests run through a wrapper that finds the voyage under
 * way, applies one change to it in place and sends it back whole. The changes either have a
 * planner redo the rest of the plan or shift all its times into the past. Towing home and ending a
 * tow bypass that wrapper: the first starts a voyage, the second ends one.
 */
using System.Globalization;
using Data;

namespace Marrowby.Server;

/// <summary>Setting sail, and all that the player can do about a voyage under way.</summary>
internal static class VoyageRequests
{
    private const string Path = "/api/trade_ship/voyage";

    /// <summary>
    /// A voyage and its events lend their ids to the client's notifications, so they keep clear of each other and of the
    /// numbers that other notifications have.
    /// </summary>
    private const int FirstId = 100_000;
    /// <summary>
    /// An event's id is the voyage's id plus its place in the plan, counted from 1. Voyage number 3
    /// has id 100600 and its events 100601 onward, so a plan has to stay below 200 episodes to keep
    /// clear of voyage 4 at 100800.
    /// </summary>
    private const int IdsAVoyage = 200;

    public static void Map(Routes routes)
    {
        routes.Get(Path, call => call.Ship().Voyage?.Write());
        routes.Post(Path, Depart);
        routes.Patch($"{Path}/event_action_decide", Changing(Decide));
        routes.Patch($"{Path}/charge_fuel", Changing(ChargeFuel));
        routes.Patch($"{Path}/repair", Changing(Repair));
        routes.Patch($"{Path}/retire", Changing(TurnBack));
        routes.Patch($"{Path}/encount_next_happening", Changing(SkipAhead));
        routes.Patch($"{Path}/reduce_waiting_time", Changing(CutWait));
        routes.Patch("/api/trade_ship/retire", ShipRequests.Answered(TowHome));
        routes.Patch("/api/trade_ship/retire_complete_with_crystal", ShipRequests.Answered(SkipTow));
        Arrivals.Map(routes);
    }

    /// <summary>At sea the voyage no longer takes these containers: they have just been locked, thrown overboard or given back.</summary>
    public static void Spare(Call call, List<TradeShipProductContainer> boxes)
    {
        if (call.Ship() is { IsAtSea: true, Voyage: { } voyage })
        {
            // Takes the exact time, not the second before: only episodes that end after it may
            // turn out anew.
            Planner(call, voyage).Spare(boxes.ConvertAll(static box => box.id), call.Now);
        }
    }

    /// <summary>
    /// The second before this one, so that what the player has just ended is over on the client's clock too when the answer comes.
    /// </summary>
    private static GameTime JustNow(Call call) => call.Now.AddTicks(-(call.Now.Ticks % TimeSpan.TicksPerSecond)).AddSeconds(-1);

    /// <summary>
    /// The check comes first, so a change only ever gets a voyage that has not arrived. The change
    /// works on that same object, which is why writing it afterwards shows the new plan.
    /// </summary>
    private static Handler Changing(Action<Call, Voyage> change) => call =>
    {
        var voyage = UnderWay(call);
        change(call, voyage);
        return voyage.Write();
    };

    /// <summary>
    /// Measured against the earlier second: at 12:00:05.4 a ship due at 12:00:04.5 still counts as
    /// under way, one due at 12:00:04 does not.
    /// </summary>
    private static Voyage UnderWay(Call call) =>
        call.Ship() is { IsAtSea: true, Voyage: { } voyage } && voyage.ArrivalAt > JustNow(call) ? voyage : throw call.ShipConflict("Arrived");

    private static VoyagePlanner Planner(Call call, Voyage voyage) => new(voyage, call.Master, call.Ship().Cargo, call.FuelIn);

    /// <summary>The event that the request names, while it is of that kind and can still be answered.</summary>
    private static Episode Named(Call call, Voyage voyage, Func<Episode, bool> isOpen) =>
        voyage.Episodes.Find(episode => episode.Event.id == call.Form.Int("voyage_event_id")) is { } named && call.HasCome(named.Event.startAt) && isOpen(named)
            ? named
            : throw call.ShipConflict("TooLate");

    /// <summary>
    /// Help is taken once, and only until the trouble's waiting time ends, because the plan has the
    /// ship towed from then on.
    /// </summary>
    private static Episode Trouble(Call call, Voyage voyage, VoyageEventCategory category) =>
        Named(call, voyage, episode => episode.Event.category == category && !episode.Event.userSelected && episode.Event.endAt > JustNow(call));

    private static TradeShipVoyageBundle Depart(Call call)
    {
        var ship = call.ShipInPort();
        var status = ship.Status;
        // Without a matching route this is the default value, whose id of 0 is refused below.
        var route = call.OpenRoutes().FirstOrDefault(route => route.fromMstCityId == status.currentMstCityId && route.toMstCityId == status.destinationMstCityId);
        // The hull is only judged at home; abroad a worn ship may still sail on.
        var isSeaworthy = !ship.IsHome || ShipRules.IsSeaworthy(status.durability, call.MaxDurability());
        if (route.id == 0 || !ship.Crew.Exists(static place => place.isCaptain) || status.fuel <= 0 || ship.Repair is not null || !isSeaworthy)
        {
            throw call.ShipConflict("NotReady");
        }

        // Comes after all the checks above, since it puts the ship to sea. The draw below needs
        // the voyage's speed and start to place encounters and typhoons.
        var voyage = Launch(call, route);

        // Players who are still learning the trade meet nothing on the way.
        if (status.tutorialState)
        {
            // Has to be set before planning, which sails from one encounter to the next. At speed
            // 10 and an interval of 60 minutes a day is 600 long, and the first encounter lies
            // between 181 and 480.
            voyage.Encounters = call.World.Content.Sea.Draw(voyage, route, call.Master.Mst.tradeSetting.voyageEventIntervalMinute, call.Dice);
        }

        Planner(call, voyage).PlanOnward();
        status.voyageCount++;
        return new TradeShipVoyageBundle { tradeShipVoyage = voyage.Write(), tradeShipStatus = status };
    }

    /// <summary>
    /// Nothing is drawn for this voyage; its plan is just a tow from distance 0 and the arrival.
    /// </summary>
    private static void TowHome(Call call)
    {
        var status = call.ShipAbroad().Status;
        var route = Array.Find(call.Master.Mst.oceanRoutes, route => route.fromMstCityId == status.currentMstCityId && route.toMstCityId == Ship.HomeCityId);
        Planner(call, Launch(call, route)).TowHome();
    }

    private static Voyage Launch(Call call, MstOceanRoute route)
    {
        var ship = call.Ship();
        // The new voyage replaces the old one on the ship, and a reward not yet received would go
        // with it.
        if (ship.Voyage is { IsRewardReceived: false })
        {
            throw call.ShipConflict("RewardWaits");
        }

        var status = ship.Status;
        status.location = TradeShipModelEnums.Location.InOcean;
        CityParties.End(ship);
        // Speed, limits and the crew's abilities are copied as numbers, so replanning at sea
        // reckons with those of the departure.
        return ship.Voyage = new Voyage
        {
            Id = FirstId + (IdsAVoyage * call.Home.NewId("voyage")),
            FromMstCityId = route.fromMstCityId,
            ToMstCityId = route.toMstCityId,
            Distance = route.distance,
            Speed = (int)call.ShipPower(UpgradeCategory.Velocity),
            StartedAt = JustNow(call),
            StartedFuel = status.fuel,
            StartedDurability = status.durability,
            StartedMoney = status.money,
            MaxFuel = call.MaxFuel(),
            MaxDurability = call.MaxDurability(),
            CaptainId = ship.Crew.Find(static place => place.isCaptain).avatarId,
            Seed = call.Dice.Next(),
            Crew =
            [
                .. call.Sailors().Select(one => new Sailor(
                    one.Id,
                    one.Name,
                    one.Ability.Vitality,
                    one.Ability.Intelligence,
                    one.Ability.Charm,
                    one.Ability.Personality,
                    ProgressRules.SkillLevelFor(call.Master.Mst.skillPoints, SkillEnums.Type.Voyaging, one.Skill.VoyagingPoint))),
            ],
        };
    }

    private static void Decide(Call call, Voyage voyage)
    {
        var selection = (VoyageEventSelection)call.Form.Int("voyage_event_selection");
        // A cast accepts any number, so undefined answers have to be turned away here.
        if (!Enum.IsDefined(selection))
        {
            throw new Refusal($"there is no answer {(int)selection}");
        }

        var episode = Named(call, voyage, episode => episode is { Encounter: not null, Event.userSelected: false } && episode.Event.actionDecideAt > call.Now);
        if (!Planner(call, voyage).Decide(episode, selection, JustNow(call)))
        {
            throw call.ShipConflict("NoEscape");
        }
    }

    private static void ChargeFuel(Call call, Voyage voyage)
    {
        var trouble = Trouble(call, voyage, VoyageEventCategory.OutOfFuel);
        var crystals = call.Form.Count("crystal_amount");
        var burnt = call.TakeCargo("container_ids[]");
        // A container that the voyage has already lost counts as 0, like one that is no fuel, and
        // a single 0 refuses the whole request.
        var fuels = burnt.ConvertAll(box => voyage.HasLost(box) ? 0 : VoyagePlanner.FuelOf(box, call.FuelIn));
        var minutes = fuels.Sum() + (crystals * call.Master.Mst.tradeSetting.fuelPerCrystal);
        if (minutes == 0 || fuels.Contains(0))
        {
            throw call.ShipConflict("NoCargo");
        }

        call.PayCrystals(crystals);
        // The tank has just run dry, so a full one is the most it can take; anything above that is
        // gone.
        Planner(call, voyage).Help(trouble, new TradeShipStatusDiff { fuel = Math.Min(minutes, voyage.MaxFuel) }, JustNow(call));
    }

    private static void Repair(Call call, Voyage voyage)
    {
        var trouble = Trouble(call, voyage, VoyageEventCategory.BrokenShip);
        var setting = call.Master.Mst.tradeSetting;
        var help = new TradeShipStatusDiff { durability = ShipRules.VoyageRepairAmount(voyage.MaxDurability, setting.voyageRepairPercent) };
        if (call.Form.Flag("with_crystal"))
        {
            // Read with the invariant culture, because under one with decimal commas "1.5" could
            // become 15.
            call.PayCrystals(ShipRules.RepairCrystals(help.durability, float.Parse(setting.voyageRepairCrystalRateFloatString, CultureInfo.InvariantCulture)));
        }
        else
        {
            // The plan ends with this wreck, so its purse is the one that the ship has now.
            help.money = -help.durability * setting.voyageRepairMoneyRate;
            // The cost is negative here: a purse of 150 can just pay 150, one of 149 can't.
            if (voyage.Money + help.money < 0)
            {
                throw call.ShipConflict("NoMoney");
            }
        }

        Planner(call, voyage).Help(trouble, help, JustNow(call));
    }

    private static void TurnBack(Call call, Voyage voyage)
    {
        // Only a tow that has begun stands in the way. One that is merely planned, as after an
        // unanswered trouble, is replaced.
        if (voyage.Events.Any(e => e.category == VoyageEventCategory.Retire && e.startAt <= call.Now))
        {
            throw call.ShipConflict("TooLate");
        }

        Planner(call, voyage).TurnBack(JustNow(call));
    }

    /// <summary>The ship is where the next thing happens at once, or in the harbour if nothing does. Learners pay nothing.</summary>
    private static void SkipAhead(Call call, Voyage voyage)
    {
        var now = JustNow(call);
        // There is always a match, as the arrival itself is still ahead.
        var next = voyage.Events.First(e => e.endAt > now);
        if (next.startAt <= now)
        {
            throw call.ShipConflict("TooLate");
        }

        call.PayCrystals(call.Ship().Status.tutorialState ? call.Master.Mst.tradeSetting.encountHappningCrystal : 0);
        // With 30 minutes to go, the start and all events move back by 30 minutes. The gaps
        // between them stay, so nothing is planned anew.
        voyage.Hurry(next.startAt - now);
    }

    private static void CutWait(Call call, Voyage voyage)
    {
        // Open only between the moment of decision and the end of the event, when the answer
        // stands and just the waiting is left.
        var episode = Named(call, voyage, episode => episode.Encounter is not null && call.HasCome(episode.Event.actionDecideAt) && episode.Event.endAt > call.Now);
        call.PayCrystals(call.Master.Mst.tradeSetting.reduceWaitingTimeCrystal);
        Planner(call, voyage).CutWait(episode, JustNow(call));
    }

    private static void SkipTow(Call call)
    {
        var voyage = UnderWay(call);
        if (!voyage.Events.Any(e => e.category == VoyageEventCategory.Retire && call.HasCome(e.startAt)))
        {
            throw call.ShipConflict("TooLate");
        }

        // Has to come before the shift, which moves the arrival that the payment is reckoned from.
        // After the shift the arrival is no longer ahead, and the ship can be brought in.
        call.PayForWait(voyage.ArrivalAt);
        voyage.Hurry(voyage.ArrivalAt - JustNow(call));
        Arrivals.Arrive(call);
    }
}
