using Data;

namespace Marrowby.Server;

/// <summary>
/// A voyage, planned to its end as the captain would sail it. Whatever the player decides on the way, the rest is planned anew.
/// </summary>
public sealed class Voyage
{
    public int Id { get; set; }

    public int FromMstCityId { get; set; }

    public int ToMstCityId { get; set; }

    public int Distance { get; set; }

    /// <summary>Distance a minute.</summary>
    public int Speed { get; set; }

    public GameTime StartedAt { get; set; }

    public int StartedFuel { get; set; }

    public int StartedDurability { get; set; }

    public int StartedMoney { get; set; }

    public int MaxFuel { get; set; }

    public int MaxDurability { get; set; }

    public int CaptainId { get; set; }

    /// <summary>Decides how everything turns out, so that planning again changes nothing that the player didn't change.</summary>
    public int Seed { get; set; }

    public List<Sailor> Crew { get; set; } = [];

    /// <summary>What lies on the way, nearest first.</summary>
    public List<Encounter> Encounters { get; set; } = [];

    /// <summary>Past and future, in the order of time; the last one is the arrival.</summary>
    public List<Episode> Episodes { get; set; } = [];

    public bool IsRewardReceived { get; set; }

    internal IEnumerable<TradeShipVoyageEvent> Events => Episodes.Select(static episode => episode.Event);

    internal GameTime ArrivalAt => Episodes[^1].Event.endAt;

    internal bool TurnsBack => Events.Any(static e => e.category == VoyageEventCategory.Retire);

    internal int RequiredFuel => VoyageRules.RequiredFuel(Distance, Speed);

    /// <summary>All the fuel there has been by the end of the episodes, burnt or not.</summary>
    internal int Tank => StartedFuel + Events.Sum(static e => e.statusDiff.fuel);

    internal int Durability => StartedDurability + Events.Sum(static e => e.statusDiff.durability);

    internal int Money => StartedMoney + Events.Sum(static e => e.statusDiff.money);

    /// <summary>The least that the purse ever holds on the way.</summary>
    internal int LeastMoney => StartedMoney + Enumerable.Range(0, Episodes.Count + 1).Min(count => Events.Take(count).Sum(static e => e.statusDiff.money));

    internal bool HasLost(TradeShipProductContainer box) => Events.Any(e => e.lostContainerIds.Contains(box.id));

    /// <summary>What is left after the episodes, that far from the departure.</summary>
    internal int FuelAt(int distance) => Math.Max(0, (int)Math.Ceiling(Tank - ((double)RequiredFuel * distance / Distance)));

    internal TimeSpan TimeFor(int distance) => TimeSpan.FromSeconds(Math.Ceiling(distance * 60.0 / Speed));

    internal TradeShipVoyage Write() => new()
    {
        id = Id,
        fromMstCityId = FromMstCityId,
        toMstCityId = ToMstCityId,
        startedAt = StartedAt,
        estimatedArrivalAt = StartedAt + TimeFor(Distance),
        arrivalAt = ArrivalAt,
        isRewardReceived = IsRewardReceived,
        startedFuel = StartedFuel,
        startedDurability = StartedDurability,
        startedMoney = StartedMoney,
        captainAvatarId = CaptainId,
        startedSpeedPerMinute = Speed,
        voyageEvents = [.. Events],
    };

    /// <summary>Moves all of it into the past, as if the ship had left that much earlier.</summary>
    internal void Hurry(TimeSpan by)
    {
        StartedAt -= by;
        foreach (var e in Events)
        {
            (e.startAt, e.actionDecideAt, e.endAt) = (e.startAt - by, e.actionDecideAt - by, e.endAt - by);
        }
    }
}

/// <summary>A sailor with the abilities and skill of the departure.</summary>
public sealed record Sailor(int Id, string Name, int Vitality, int Intelligence, int Charm, int Personality, int VoyagingSkill);

/// <summary>Weather or pirates at some distance from the departure.</summary>
public sealed record Encounter(int Distance, VoyageEventCategory Category, int? PirateId = null, int? DetailId = null);

/// <summary>An event, with what the diary tells of it besides.</summary>
public sealed class Episode
{
    public TradeShipVoyageEvent Event { get; set; } = new();

    /// <summary>The place of its encounter among those of the voyage; none for troubles and the arrival.</summary>
    public int? Encounter { get; set; }

    public List<TradeShipProductContainerDiff> Lost { get; set; } = [];

    public List<TradeShipVoyageBattleHistory> Battle { get; set; } = [];
}
