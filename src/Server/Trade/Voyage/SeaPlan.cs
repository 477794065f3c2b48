using Data;

namespace Marrowby.Server;

/// <summary>What the seas hold, as it is authored: the ways of typhoons, what may be met, and what cities order.</summary>
/// <param name="EncounterPercent">How likely it is that a day at sea brings something.</param>
public sealed record SeaPlan(List<TyphoonWay> TyphoonRoutes, List<MstCityOrder> CityOrders, int EncounterPercent, List<EncounterKind> VoyageEvents)
{
    /// <summary>Every third of a day has a typhoon, for half of the time.</summary>
    private static readonly TimeSpan Season = TimeSpan.FromHours(8);

    /// <summary>The typhoons that blow now or within the next day. They follow from the clock alone, so all households have the same.</summary>
    internal Ag Typhoons(GameTime now) => new()
    {
        typhoons = [.. Enumerable.Range(0, 4).Select(ahead => TyphoonOf(now + (Season * ahead)).Typhoon).Where(typhoon => typhoon.endAt > now)],
    };

    /// <summary>What lies on a route: at most one thing on each day of the diary, and a typhoon where one blows across the lane.</summary>
    internal List<Encounter> Draw(Voyage voyage, MstOceanRoute route, int minutesADay, Random dice)
    {
        var kinds = VoyageEvents.Where(kind => kind.MinDistance <= route.distance).SelectMany(static kind => Enumerable.Repeat(kind, kind.Weight)).ToList();
        var day = voyage.Speed * minutesADay;
        var found = new List<Encounter>();
        for (var end = day; end <= route.distance; end += day)
        {
            var distance = end - (day / 5) - dice.Next(day / 2);
            var kind = kinds[dice.Next(kinds.Count)];
            if (Blows(route, voyage.StartedAt + voyage.TimeFor(distance)) && !found.Exists(static before => before.Category == VoyageEventCategory.Typhoon))
            {
                found.Add(new Encounter(distance, VoyageEventCategory.Typhoon));
            }
            else if (dice.Next(100) < EncounterPercent)
            {
                found.Add(new Encounter(distance, kind.Category, kind.MstVoyageEventId, kind.MstVoyageEventDetailId));
            }
        }

        return found;
    }

    private bool Blows(MstOceanRoute route, GameTime at)
    {
        var (typhoon, way) = TyphoonOf(at);
        return typhoon.startAt <= at && at < typhoon.endAt && way.Lanes.Contains(route.mstOceanRouteCurveId);
    }

    private (AgTyphoon Typhoon, TyphoonWay Way) TyphoonOf(GameTime at)
    {
        var season = (int)(at.ToUnixTimeSeconds() / Season.TotalSeconds);
        var chance = new Chance(season);
        var way = TyphoonRoutes[chance.Next(0, TyphoonRoutes.Count)];
        var start = new GameTime(DateTimeOffset.UnixEpoch + (Season * season)).AddMinutes(chance.Next(1, (int)Season.TotalMinutes / 2));
        var route = new MstTyphoonRoute { id = way.Id, x1 = way.X1, y1 = way.Y1, x2 = way.X2, y2 = way.Y2, minRadius = way.MinRadius, maxRadius = way.MaxRadius };
        return (new AgTyphoon { id = season, mstTyphoonRoute = route, startAt = start, endAt = start + (Season / 2) }, way);
    }
}

/// <summary>From where to where on the chart a typhoon moves.</summary>
/// <param name="Lanes">The curves of the chart that it crosses.</param>
public sealed record TyphoonWay(int Id, int X1, int Y1, int X2, int Y2, int MinRadius, int MaxRadius, List<int> Lanes);

/// <summary>Something that may be met on routes of some length, and how often.</summary>
public sealed record EncounterKind(VoyageEventCategory Category, int? MstVoyageEventId, int? MstVoyageEventDetailId, int MinDistance, int Weight);
