/*
 * Tests VoyagePlanner on voyages built in memory, without a town or requests. Launch makes a
 * voyage and has its first plan laid; the tests then step in midway with TurnBack, Help, Decide or
 * Spare, which change voyage.Episodes. Tell writes episodes down as text, to show that what has
 * already happened stays as it was. Check goes through the whole plan with its own count of time,
 * distance, durability, money and fuel. Chance comes from seeds, so a failing voyage can be run
 * again.
 */
using Data;
using Marrowby.Server;

namespace Marrowby.Tests;

/// <summary>Whatever is met and whatever the player does, a plan stays one that the client can replay.</summary>
public sealed class VoyagePlannerTests
{
    /// <summary>
    /// Coal and Wheat are product ids, but Locked is the id of a container.
    /// </summary>
    private const int Coal = 172, Wheat = 101, Locked = 1;

    private static readonly MasterData Master = BuiltContent.Master;
    private static readonly GameTime Start = "2025-01-01T12:00:00+00:00";

    /// <summary>
    /// Containers 1 and 2 hold coal, 3 and 4 wheat, and only container 1 is locked. Voyages without
    /// cargo of their own share these objects, so a test that changes a lock needs copies.
    /// </summary>
    private static readonly List<TradeShipProductContainer> Cargo =
        [.. new[] { Coal, Coal, Wheat, Wheat }.Select(static (item, i) => new TradeShipProductContainer { id = i + 1, productId = item, locked = i + 1 == Locked })];

    [Fact]
    public void EveryPlanRunsInOrderWithinWhatTheShipHas()
    {
        var seen = new HashSet<VoyageEventCategory>();
        for (var seed = 0; seed < 400; seed++)
        {
            // Next leaves out its upper bound: the fuel is 1 to 99 and the durability 1 to 10, so
            // many ships run dry or break on the way.
            var dice = new Random(seed);
            var (voyage, planner) = Launch(seed, fuel: dice.Next(1, 100), durability: dice.Next(1, 11));
            Check(voyage);
            // The last episode is the arrival and leaves nothing to decide. Count is read anew
            // each round because the planner may have made the plan longer or shorter.
            for (var i = 0; i < voyage.Episodes.Count - 1; i++)
            {
                var episode = voyage.Episodes[i];
                // The past is what lies before this episode. The player acts twenty seconds into
                // the event, so the event itself may still change.
                var (past, now) = (Tell(voyage.Episodes.Take(i)), episode.Event.startAt.AddSeconds(20));
                switch (episode.Event.category)
                {
                    // This must stay the first case, or the dice could turn back a ship that has
                    // already turned back.
                    case VoyageEventCategory.Retire:
                        break;
                    case var _ when dice.Next(12) == 0:
                        // Before the first event, half of the turns come one second after the
                        // start, when nothing has been met yet. Later on they come during the
                        // event.
                        planner.TurnBack(dice.Next(2) == 0 || i > 0 ? now : Start.AddSeconds(1));
                        break;
                    // One time in three no help comes, and the plan has to hold without it.
                    case VoyageEventCategory.OutOfFuel or VoyageEventCategory.BrokenShip when dice.Next(3) > 0:
                        planner.Help(episode, episode.Event.category == VoyageEventCategory.OutOfFuel ? new() { fuel = 20 } : new() { durability = 3 }, now);
                        break;
                    case var _ when episode.Encounter is not null && dice.Next(3) > 0:
                        // A flight that is refused leaves the plan torn; the server forgets it with the request.
                        var mayFlee = episode.Event.category != VoyageEventCategory.Pirate || episode.Event.selection == VoyageEventSelection.Negative;
                        Assert.True(planner.Decide(episode, mayFlee ? (VoyageEventSelection)dice.Next(2) : VoyageEventSelection.Positive, now));
                        break;
                }

                Assert.Equal(past, Tell(voyage.Episodes.Take(i)));
                Check(voyage);
            }

            seen.UnionWith(voyage.Episodes.Select(static episode => episode.Event.category));
        }

        // Each category has to turn up in some final plan, so that none goes unchecked. A new one
        // fails here until these voyages meet it.
        Assert.Equal(Enum.GetValues<VoyageEventCategory>(), seen.Order());
    }

    [Fact]
    public void ALockBoughtAtSeaKeepsCargoFromWhateverIsStillAhead()
    {
        var spared = 0;
        for (var seed = 0; seed < 200; seed++)
        {
            List<TradeShipProductContainer> cargo = [.. Cargo.Select(static box => new TradeShipProductContainer { id = box.id, productId = box.productId, locked = box.locked })];
            var (voyage, planner) = Launch(seed, fuel: 40, durability: 10, cargo);
            // Takes the last event that costs cargo. Voyages that lose nothing prove nothing and
            // are skipped, and the count at the end sees to it that enough remain.
            if (voyage.Episodes.FindLast(static episode => episode.Event.lostContainerIds.Count > 0) is not { Event: var thief })
            {
                continue;
            }

            var (id, now, before) = (thief.lostContainerIds[0], thief.startAt, voyage.Episodes.IndexOf(voyage.Episodes.Find(episode => episode.Event == thief)!));
            var past = Tell(voyage.Episodes.Take(before));
            // The box is locked before Spare, so the planner finds the lock in place when it plans
            // the rest from the start of the theft.
            cargo.Find(box => box.id == id)!.locked = true;
            planner.Spare([id], now);
            Assert.DoesNotContain(id, voyage.Episodes.SelectMany(static episode => episode.Event.lostContainerIds));
            Assert.Equal(past, Tell(voyage.Episodes.Take(before)));
            Check(voyage);
            spared++;
        }

        Assert.True(spared > 50, $"Only {spared} voyages lose anything");
    }

    [Fact]
    public void PiratesCanBeFledFromThreeTimesAtMost()
    {
        // Counts for each voyage how often the plan flees in encounter 2. The highest count must
        // equal the limit, so a limit that is never reached fails as well as one that is passed.
        var longest = Enumerable.Range(0, 60).Select(static seed => Launch(seed, fuel: 400, durability: 10).Voyage)
            .Max(static voyage => voyage.Episodes.Count(static episode => episode is { Encounter: 2, Event.selection: VoyageEventSelection.Negative }));
        Assert.Equal(Master.Mst.tradeSetting.escapePirateLimit, longest);
    }

    /// <summary>Otherwise setting sail and turning back at once would bring cargo home from the farthest port in no time.</summary>
    [Theory]
    [InlineData(1, 3, 360, 10, 10)]
    [InlineData(8, 1, 1700, 10, 160)]
    [InlineData(3, 4, 720, 20, 56)]
    public void ATowTakesAsLongAsTheWayHome(int from, int to, int distance, int minutesSailed, int minutesTowed)
    {
        // At speed 10, the first ship is 10 minutes out and is towed 10 minutes back. The second
        // has 170 minutes to go in all, so after 10 the tow takes the 160 that are left. The third
        // takes 56 minutes, neither the 20 back nor the 52 ahead, so the tow cannot be worked out
        // from this route alone.
        var voyage = new Voyage { FromMstCityId = from, ToMstCityId = to, Distance = distance, Speed = 10, StartedAt = Start, StartedFuel = 200, StartedDurability = 10, MaxDurability = 10 };
        var planner = new VoyagePlanner(voyage, Master, [], static _ => 0);
        planner.PlanOnward();
        planner.TurnBack(Start.AddMinutes(minutesSailed));
        Assert.Equal(Start.AddMinutes(minutesSailed + minutesTowed), voyage.ArrivalAt);
    }

    /// <summary>
    /// All voyages have the same way and the same encounters; the seed, the fuel, the durability
    /// and the cargo make the difference. The tank grows with the starting fuel, so a ship never
    /// sets out with more than it can hold. One figure of Anna's also follows the seed, from 0 to
    /// 99.
    /// </summary>
    private static (Voyage Voyage, VoyagePlanner Planner) Launch(int seed, int fuel, int durability, List<TradeShipProductContainer>? cargo = null)
    {
        var voyage = new Voyage
        {
            Id = 1000,
            Distance = 720,
            Speed = 11,
            StartedAt = Start,
            Seed = seed,
            StartedFuel = fuel,
            StartedDurability = durability,
            StartedMoney = 500,
            MaxFuel = Math.Max(fuel, 100),
            MaxDurability = 10,
            CaptainId = 1,
            Crew = [new Sailor(1, "Anna", 50, 45, 40, seed % 100, 1), new Sailor(2, "Ben", 45, 50, 40, 30, 0)],
            Encounters =
            [
                new(100, VoyageEventCategory.Storm), new(220, VoyageEventCategory.Pirate, 1), new(360, VoyageEventCategory.Pirate, 4),
                new(500, VoyageEventCategory.FairWind), new(640, VoyageEventCategory.Typhoon),
            ],
        };
        // Each coal container is worth 10 fuel and wheat none, so the planner has cargo to burn.
        var planner = new VoyagePlanner(voyage, Master, cargo ?? Cargo, static item => item == Coal ? 10 : 0);
        planner.PlanOnward();
        return (voyage, planner);
    }

    /// <summary>
    /// The list is filled at once, so a past told before the planner acts keeps its old text. Lost
    /// containers and changes in money, fuel or durability are not part of it.
    /// </summary>
    private static List<string> Tell(IEnumerable<Episode> episodes) =>
        [.. episodes.Select(static episode => episode.Event).Select(static e => $"{e.id} {e.category} {e.startAt} {e.endAt} {e.selection} {e.statusDiff.isSuccess}")];

    private static void Check(Voyage voyage)
    {
        var events = voyage.Episodes.ConvertAll(static episode => episode.Event);
        var (time, distance, durability, money, fuel) = (Start, 0, voyage.StartedDurability, voyage.StartedMoney, voyage.StartedFuel);
        foreach (var e in events)
        {
            Assert.True(time <= e.startAt && e.startAt <= e.actionDecideAt && e.actionDecideAt <= e.endAt, $"The times of {e.category}, seed {voyage.Seed}");

            // The client moves the ship at its speed from one event to the next, and it must not jump there.
            // Only a ship that turns back may have lain still before, at an encounter that it leaves unanswered.
            var slack = e.category == VoyageEventCategory.Retire ? voyage.Speed : 1;
            // Ten minutes at speed 11 are 110, so the next event must lie 109 to 111 further on.
            // Before a Retire it may be as little as 99.
            Assert.InRange(e.eventDistance - distance - ((e.startAt - time).TotalMinutes * voyage.Speed), -slack, 1);
            // This is the durability before the event: a ship at zero can only break down, turn
            // back or arrive.
            Assert.True(durability > 0 || e.category is VoyageEventCategory.BrokenShip or VoyageEventCategory.Retire or VoyageEventCategory.Complete);
            (time, distance, durability, money) = (e.endAt, e.eventDistance, durability + e.statusDiff.durability, money + e.statusDiff.money);
            fuel += e.statusDiff.fuel;
            // The running fuel only counts what events add or take, so the share burnt so far is
            // taken off here. If the whole way needs 60, half of it has used 30. The -1 leaves
            // room for rounding.
            Assert.InRange(fuel - (VoyageRules.RequiredFuel(voyage.Distance, voyage.Speed) * (double)distance / voyage.Distance), -1, voyage.MaxFuel);
            Assert.InRange(durability, 0, voyage.MaxDurability);
            Assert.True(money >= 0, $"{money} coins, seed {voyage.Seed}");
        }

        Assert.Equal(VoyageEventCategory.Complete, events[^1].category);
        Assert.Distinct(events.Select(static e => e.id));
        // No container is lost twice. The locked one is appended as if lost already, so losing it
        // would make a duplicate.
        Assert.Distinct(events.SelectMany(static e => e.lostContainerIds).Append(Locked));
        // A ship that turned back need not cover the full distance, nor have the fuel for it.
        if (!events.Exists(static e => e.category == VoyageEventCategory.Retire))
        {
            Assert.Equal(voyage.Distance, distance);
            Assert.True(voyage.StartedFuel + events.Sum(static e => e.statusDiff.fuel) >= VoyageRules.RequiredFuel(voyage.Distance, voyage.Speed));
        }
    }
}
