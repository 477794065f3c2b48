using Data;
using Model;

namespace Marrowby.Server;

/// <summary>
/// Writes the episodes of a voyage, one after the other up to the arrival. The captain answers events that the player doesn't, except
/// an empty tank or a broken hull: with those the ship waits for an hour, and is then towed home.
/// </summary>
/// <param name="cargo">What is aboard, including what this voyage has lost already.</param>
/// <param name="fuelIn">The minutes of sailing in an item.</param>
public sealed class VoyagePlanner(Voyage voyage, MasterData master, IReadOnlyList<TradeShipProductContainer> cargo, Func<int, int> fuelIn)
{
    private static readonly TimeSpan TimeToDecide = TimeSpan.FromMinutes(5);
    private static readonly TimeSpan TimeToHelp = TimeSpan.FromHours(1);
    private static readonly TimeSpan TimeToShovel = TimeSpan.FromMinutes(1);
    private static readonly TimeSpan ShortestTow = TimeSpan.FromMinutes(5);

    private Episode? Last => voyage.Episodes.LastOrDefault();

    private GameTime Clock => Last?.Event.endAt ?? voyage.StartedAt;

    private int Sailed => Last?.Event.eventDistance ?? 0;

    /// <summary>What could be lost or burnt now: the player's locks hold even at sea.</summary>
    private List<TradeShipProductContainer> Loose => [.. cargo.Where(box => !box.locked && !voyage.HasLost(box))];

    public static int FuelOf(TradeShipProductContainer box, Func<int, int> fuelIn) =>
        box is { category: MstCityProductEnums.Category.Item, productId: { } item } ? fuelIn(item) : 0;

    /// <summary>Plans from the last episode to the arrival.</summary>
    public void PlanOnward()
    {
        while (Last?.Event.category != VoyageEventCategory.Complete)
        {
            PlanNext();
        }
    }

    /// <summary>The player answers an encounter in the captain's place. Returns false when the ship may not flee.</summary>
    public bool Decide(Episode episode, VoyageEventSelection selection, GameTime now)
    {
        DropFrom(episode);
        var happening = Meet(episode.Encounter!.Value, episode.Event.startAt);
        if (episode.Event.category == VoyageEventCategory.Pirate && selection == VoyageEventSelection.Negative && !happening.MayFlee)
        {
            return false;
        }

        happening.Resolve(selection, Within(episode, now));
        happening.Episode.Event.userSelected = true;
        voyage.Episodes.Add(happening.Episode);
        PlanOnward();
        return true;
    }

    /// <summary>The player has mended the hull or filled the tank.</summary>
    public void Help(Episode trouble, TradeShipStatusDiff help, GameTime now)
    {
        (trouble.Event.statusDiff, trouble.Event.selection, trouble.Event.userSelected) = (help, VoyageEventSelection.Positive, true);
        help.isSuccess = true;
        EndEarly(trouble, now);
        PlanOnward();
    }

    /// <summary>
    /// Containers were locked, thrown overboard or given back at sea. The first episode still ahead that would take one of them
    /// turns out anew, with the answer it had, and so does all that follows.
    /// </summary>
    public void Spare(ICollection<int> containerIds, GameTime now)
    {
        if (voyage.Episodes.Find(episode => episode.Event.endAt > now && episode.Event.lostContainerIds.Exists(containerIds.Contains)) is not { } first)
        {
            return;
        }

        DropFrom(first);
        if (first is { Encounter: { } encounter, Event: var e })
        {
            var happening = Meet(encounter, e.startAt);
            happening.Resolve(e.selection, e.actionDecideAt);
            happening.Episode.Event.userSelected = e.userSelected;
            voyage.Episodes.Add(happening.Episode);
        }

        PlanOnward();
    }

    /// <summary>The weather that was being waited out is over; what it did stays.</summary>
    public void CutWait(Episode episode, GameTime now)
    {
        EndEarly(episode, now);
        PlanOnward();
    }

    /// <summary>An encounter that has not been answered yet is simply left behind.</summary>
    public void TurnBack(GameTime now)
    {
        var next = voyage.Episodes.First(episode => episode.Event.endAt > now);
        var (at, distance) = (Within(next, now), next.Event.eventDistance);
        if (next.Event.startAt > now)
        {
            DropFrom(next);
            (at, distance) = (now, Math.Min(distance, Sailed + (int)((now - Clock).TotalMinutes * voyage.Speed)));
        }
        else if (next.Encounter is not null && next.Event.actionDecideAt > now)
        {
            DropFrom(next);
        }
        else
        {
            next.Event.userSelected |= next.Encounter is null;
            EndEarly(next, now);
        }

        Tow(at, distance).userSelected = true;
        PlanOnward();
    }

    /// <summary>The whole way, from the harbour of a city.</summary>
    public void TowHome()
    {
        Tow(voyage.StartedAt, 0).userSelected = true;
        PlanOnward();
    }

    private static GameTime Within(Episode episode, GameTime moment) => moment < episode.Event.startAt ? episode.Event.startAt : moment;

    private void DropFrom(Episode episode) => Keep(voyage.Episodes.IndexOf(episode));

    private void Keep(int count) => voyage.Episodes.RemoveRange(count, voyage.Episodes.Count - count);

    private void EndEarly(Episode episode, GameTime now)
    {
        Keep(voyage.Episodes.IndexOf(episode) + 1);
        var e = episode.Event;
        e.endAt = Within(episode, now);
        e.actionDecideAt = e.actionDecideAt < e.endAt ? e.actionDecideAt : e.endAt;
    }

    private void PlanNext()
    {
        switch (Last?.Event)
        {
            case { category: VoyageEventCategory.Retire }:
                Add(VoyageEventCategory.Complete, Clock, Sailed, TimeSpan.Zero);
                break;
            case { category: VoyageEventCategory.OutOfFuel or VoyageEventCategory.BrokenShip, statusDiff.isSuccess: false }:
                Tow(Clock, Sailed);
                break;
            case not null when voyage.Durability <= 0:
                Add(VoyageEventCategory.BrokenShip, Clock, Sailed, TimeToHelp);
                break;
            case { category: VoyageEventCategory.Pirate, selection: VoyageEventSelection.Negative, statusDiff.isSuccess: false }:
                LeaveToCaptain(Last!.Encounter!.Value, Clock);
                break;
            default:
                SailOn();
                break;
        }
    }

    /// <summary>To the next encounter or the harbour, or as far as the fuel lasts.</summary>
    private void SailOn()
    {
        var next = (voyage.Episodes.Max(static episode => episode.Encounter) ?? -1) + 1;
        var target = next < voyage.Encounters.Count ? voyage.Encounters[next].Distance : voyage.Distance;
        var reach = voyage.Tank >= voyage.RequiredFuel ? voyage.Distance : (int)Math.Ceiling((double)voyage.Tank * voyage.Distance / voyage.RequiredFuel);
        var stop = Math.Max(Sailed, Math.Min(target, reach));
        var at = Clock + voyage.TimeFor(stop - Sailed);
        if (stop == voyage.Distance)
        {
            Add(VoyageEventCategory.Complete, at, stop, TimeSpan.Zero).Event.statusDiff.isSuccess = true;
        }
        else if (stop >= reach)
        {
            RunDry(at, stop);
        }
        else
        {
            LeaveToCaptain(next, at);
        }
    }

    /// <summary>The crew burns coal from the hold unasked: as much as the rest of the way takes, and no more than the tank holds.</summary>
    private void RunDry(GameTime at, int distance)
    {
        var coal = Loose.Where(box => FuelOf(box) > 0).OrderBy(FuelOf).ToList();
        if (coal.Count == 0)
        {
            Add(VoyageEventCategory.OutOfFuel, at, distance, TimeToHelp);
            return;
        }

        var charge = Add(VoyageEventCategory.AutoFuelCharge, at, distance, TimeToShovel);
        charge.Event.statusDiff.isSuccess = true;
        foreach (var box in coal.TakeWhile(_ => voyage.Tank < voyage.RequiredFuel && charge.Event.statusDiff.fuel < voyage.MaxFuel))
        {
            charge.Event.statusDiff.fuel = Math.Min(charge.Event.statusDiff.fuel + FuelOf(box), voyage.MaxFuel);
            Happening.Lose(charge, box);
        }
    }

    private int FuelOf(TradeShipProductContainer box) => FuelOf(box, fuelIn);

    private void LeaveToCaptain(int encounter, GameTime at)
    {
        var happening = Meet(encounter, at);
        happening.Resolve(happening.CaptainsChoice, at + TimeToDecide);
        voyage.Episodes.Add(happening.Episode);
    }

    private Happening Meet(int index, GameTime at)
    {
        var encounter = voyage.Encounters[index];
        var episode = New(encounter.Category, at, encounter.Distance, TimeSpan.Zero);
        (episode.Encounter, episode.Event.mstVoyageEventId, episode.Event.mstVoyageEventDetailId) = (index, encounter.PirateId, encounter.DetailId);
        episode.Event.eventGroupId = encounter.Category == VoyageEventCategory.Pirate ? voyage.Id + index : null;
        return new Happening(voyage, episode, master, Loose);
    }

    private TradeShipVoyageEvent Tow(GameTime at, int distance)
    {
        var time = voyage.TimeFor(WayHome(distance));
        return Add(VoyageEventCategory.Retire, at, distance, time < ShortestTow ? ShortestTow : time).Event;
    }

    /// <summary>Past the end of the route from which the ship is home sooner.</summary>
    private int WayHome(int sailed)
    {
        return Math.Min(sailed + HomeFrom(voyage.FromMstCityId), voyage.Distance - sailed + HomeFrom(voyage.ToMstCityId));

        // No route leads from home to home.
        int HomeFrom(int city) => Array.Find(master.Mst.oceanRoutes, route => route.fromMstCityId == city && route.toMstCityId == Ship.HomeCityId).distance;
    }

    private Episode Add(VoyageEventCategory category, GameTime at, int distance, TimeSpan lasts)
    {
        voyage.Episodes.Add(New(category, at, distance, lasts));
        return Last!;
    }

    private Episode New(VoyageEventCategory category, GameTime at, int distance, TimeSpan lasts) => new()
    {
        Event = new TradeShipVoyageEvent
        {
            id = voyage.Id + voyage.Episodes.Count + 1,
            tradeShipVoyageId = voyage.Id,
            category = category,
            startAt = at,
            actionDecideAt = at + lasts,
            endAt = at + lasts,
            selection = VoyageEventSelection.Negative,
            eventDistance = distance,
            statusDiff = new(),
            avatarAbilityDiffs = [],
            lostContainerIds = [],
        },
    };
}
