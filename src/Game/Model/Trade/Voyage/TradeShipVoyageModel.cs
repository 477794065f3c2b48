using Model;
using R3;

namespace Marrowby;

/// <summary>
/// The voyage that the ship is on, or its last one. The server has fixed all of it; this replays it against the clock.
/// The ship's gauges read it every frame, so its sums and its progress allocate nothing.
/// </summary>
public class TradeShipVoyageModel
{
    private readonly List<TradeShipVoyageEventModel> voyageEvents = [];
    private readonly ReactiveProperty<bool> reactiveIsRetiring = new();
    private Data.TradeShipVoyage data = null!;

    public TradeShipVoyageModel(Data.TradeShipVoyage data) => Update(data);

    /// <summary>For a ship that has never sailed: it has come home long ago, and nothing waits.</summary>
    public static TradeShipVoyageModel Default
    {
        get
        {
            var home = Game.Mst.Cities.FetchById(MstCity.HomeId);
            var route = Game.Mst.OceanRoutes.First(row => row.FromMstCity == home || row.ToMstCity == home);
            return new(new Data.TradeShipVoyage
            {
                fromMstCityId = route.OppositeCity(home).Id,
                toMstCityId = home.Id,
                isRewardReceived = true,
                voyageEvents = [],
            });
        }
    }

    /// <summary>Null until it is received.</summary>
    public TradeShipVoyageRewardModel? Reward { get; private set; }

    public MstCity FromCity { get; private set; } = null!;

    public MstCity ToCity { get; private set; } = null!;

    /// <summary>Null when no route leads that way.</summary>
    public MstOceanRoute? MstOceanRoute { get; private set; }

    public int Id => data.id;

    public int StartedFuel => data.startedFuel;

    public int StartedDurability => data.startedDurability;

    public int StartedMoney => data.startedMoney;

    public int CaptainAvatarId => data.captainAvatarId;

    /// <summary>
    /// Minutes of fuel for the whole way, at the speed that the ship had at its departure; 0 for the made-up voyage and where no route
    /// leads.
    /// </summary>
    public int RequiredFuel => MstOceanRoute is null || data.startedSpeedPerMinute == 0 ? 0 : VoyageRules.RequiredFuel(Distance, data.startedSpeedPerMinute);

    public GameTime StartedAt => data.startedAt;

    /// <summary>When it really ends. It counts events that the player knows nothing of yet, so screens don't tell it.</summary>
    public GameTime ArrivalAt => data.arrivalAt;

    public bool IsRewardReceived => data.isRewardReceived;

    public List<TradeShipVoyageEventModel> VoyageEvents => voyageEvents;

    /// <summary>When it ends if nothing more happens.</summary>
    public GameTime EstimatedArrivalAt => data.estimatedArrivalAt + TotalEndedVoyageEventDuration;

    public TimeSpan TotalEndedVoyageEventDuration => new(SumEnded(static e => e.TotalDuration.Ticks));

    public TimeSpan RemainedTime => EstimatedArrivalAt - GameTime.Now;

    public int RemainedTimeSeconds => (int)RemainedTime.TotalSeconds;

    public bool IsStarted => data.startedAt < GameTime.Now;

    public bool IsArrival => data.arrivalAt < GameTime.Now;

    public bool IsCompleted => voyageEvents.Exists(static e => e.IsComplete && e.IsStarted);

    public bool IsRetiredComplete => voyageEvents.Exists(static e => e.IsRetire) && IsCompleted;

    /// <summary>The ship is being towed home.</summary>
    public ReadOnlyReactiveProperty<bool> IsRetiring => reactiveIsRetiring;

    /// <summary>Whether the ship turned back because the player left its trouble unanswered.</summary>
    public bool IsAutoRetired => voyageEvents.Exists(static e => e.IsRetire && e.IsStarted)
        && voyageEvents.Exists(static e => (e.IsBrokenShip || e.IsOutOfFuel) && e.IsStarted && !e.IsUserSelected);

    public bool IsReadAutoRetire => TradeVoyageRecord.FindByVoyageId(Id)?.isReadAutoRetire == true;

    public IEnumerable<TradeShipVoyageEventModel> EndedVoyageEvents => voyageEvents.Where(static e => e.IsEnded);

    public bool IsNotEncountEvent => !voyageEvents.Exists(static e => e.IsEnded);

    public bool IsEndedAllEvents => voyageEvents.TrueForAll(static e => e.IsEnded);

    public TradeShipVoyageEventModel? CurrentEvent => voyageEvents.Find(static e => e.IsEncountering);

    public List<TradeShipVoyageEventModel> EncountingEvents => voyageEvents.FindAll(static e => e.IsEncountering);

    public bool IsEncounteringEvent => CurrentEvent is not null;

    /// <summary>Of those that have not ended the one that starts first.</summary>
    public TradeShipVoyageEventModel? NextEvent => voyageEvents.Where(static e => !e.IsEnded).MinBy(static e => e.StartAt);

    public int TotalMoneyDiff => (int)SumEnded(static e => e.Diff.Money);

    public int TotalFuelDiff => (int)SumEnded(static e => e.Diff.Fuel);

    public int TotalDurabilityDiff => (int)SumEnded(static e => e.Diff.Durability);

    public List<int> LostContainerIds => [.. EndedVoyageEvents.SelectMany(static e => e.LostContainerIds)];

    /// <summary>From 0 at the departure to 1 at the destination. The ship stands still while something happens.</summary>
    public float CurrentProgress
    {
        get
        {
            if (IsArrival)
            {
                return 1;
            }

            var last = voyageEvents.FindLast(static e => e.IsStarted);
            if (last is { IsEnded: false })
            {
                return ProgressAt(last);
            }

            var seconds = (GameTime.Now - (last?.EndAt ?? data.startedAt)).TotalSeconds;
            return (float)(((last?.EventDistance ?? 0) + (seconds * data.startedSpeedPerMinute / 60)) / Distance);
        }
    }

    /// <summary>A voyage without a route is drawn and fuelled as if it stayed where it is.</summary>
    private int Distance => MstOceanRoute?.Distance ?? int.MaxValue;

    /// <summary>Throws when one of the cities is unknown. A received reward stays.</summary>
    public void Update(Data.TradeShipVoyage data)
    {
        this.data = data;
        FromCity = Game.Mst.Cities.FetchById(data.fromMstCityId);
        ToCity = Game.Mst.Cities.FetchById(data.toMstCityId);
        MstOceanRoute = Game.Mst.OceanRoutes.Find(route => route.FromMstCity == FromCity && route.ToMstCity == ToCity);
        voyageEvents.Clear();
        voyageEvents.AddRange((data.voyageEvents ?? []).Select(static e => new TradeShipVoyageEventModel(e)));
        UpdateRetiring();
    }

    public void UpdateRetiring() => reactiveIsRetiring.Value = CurrentEvent is { IsEnded: false, IsRetire: true };

    public void UpdateRewardReceive(Data.TradeShipVoyageReward reward)
    {
        data.isRewardReceived = true;
        Reward = new TradeShipVoyageRewardModel(reward);
    }

    public void ReadAutoRetire()
    {
        var record = TradeVoyageStorage.FindOrCreate(Id);
        record.ReadAutoRetire();
        record.Save();
    }

    public void DeleteVoyageStorage()
    {
        if (TradeVoyageRecord.FindByVoyageId(Id) is not null)
        {
            TradeVoyageStorage.Clear();
        }
    }

    public TradeShipVoyageEventModel? SearchEvent(int eventId) => voyageEvents.Find(e => e.Id == eventId);

    /// <summary>The same event as the plan has it now. Null once the ship has turned back from it: the tow bears its number then.</summary>
    public TradeShipVoyageEventModel? Latest(TradeShipVoyageEventModel e) => SearchEvent(e.Id) is { } now && now.category == e.category ? now : null;

    public List<TradeShipVoyageEventModel> SearchGroupEvent(int eventGroupId) => voyageEvents.FindAll(e => e.EventGroupId == eventGroupId);

    public bool IsFirstGroupEvent(TradeShipVoyageEventModel e) => SearchGroupEvent(e.EventGroupId!.Value)[0].Id == e.Id;

    /// <summary>Up to and including that event, whatever the time; all of them if there is none such.</summary>
    public List<TradeShipVoyageEventModel> EndedUntilEvents(int eventId)
    {
        var index = voyageEvents.FindIndex(e => e.Id == eventId);
        return voyageEvents.GetRange(0, index < 0 ? voyageEvents.Count : index + 1);
    }

    public int TotalMoneyDiffUntilEvent(int eventId) => EndedUntilEvents(eventId).Sum(static e => e.Diff.Money);

    public int TotalFuelDiffUntilEvent(int eventId) => EndedUntilEvents(eventId).Sum(static e => e.Diff.Fuel);

    public int TotalDurabilityDiffUntilEvent(int eventId) => EndedUntilEvents(eventId).Sum(static e => e.Diff.Durability);

    public TimeSpan TotalEndedUntilEventDuration(int eventId) => new(EndedUntilEvents(eventId).Sum(static e => e.TotalDuration.Ticks));

    public float ProgressAtEvent(int eventId) => ProgressAt(SearchEvent(eventId)!);

    /// <summary>The abilities that a sailor gains from all events together.</summary>
    public (int Vitality, int Intelligence, int Charm) AbilityGainsOf(int? avatarId)
    {
        var gains = voyageEvents.SelectMany(static e => e.AvatarAbilityDiffModels).Where(gain => gain.AvatarId == avatarId).ToList();
        return (gains.Sum(static gain => gain.Vitality), gains.Sum(static gain => gain.Intelligence), gains.Sum(static gain => gain.Charm));
    }

    /// <summary>The attempts to escape that belong to the same pirates as this one; for any other event, itself alone.</summary>
    public List<TradeShipVoyageEventModel> ToldTogether(TradeShipVoyageEventModel e) =>
        e is { EventGroupId: { } group, IsNegativeSelected: true } ? SearchGroupEvent(group).FindAll(static other => !other.IsPositiveSelected) : [e];

    private float ProgressAt(TradeShipVoyageEventModel e) => (float)e.EventDistance / Distance;

    private long SumEnded(Func<TradeShipVoyageEventModel, long> value)
    {
        var sum = 0L;
        foreach (var e in voyageEvents)
        {
            sum += e.IsEnded ? value(e) : 0;
        }

        return sum;
    }
}
