namespace Marrowby.Server;

/// <summary>The trains of computer-run households. Each leaves twice a day at hours of its own; nothing of them is kept.</summary>
internal static class NeighbourTrains
{
    /// <summary>The id of a job names its household, and for neighbours its journey and its place.</summary>
    public const int IdsOfAHousehold = 100_000;

    private const int JourneysTold = IdsOfAHousehold / BusinessRules.Seats;

    private const int Hour = 3600, BetweenJourneys = 12 * Hour, ShortestJob = 3 * Hour, LongestJob = 11 * Hour;

    /// <summary>On its latest journey, which may be over. Where the player helps or has helped, the player's copy of the job says how far it is.</summary>
    public static Train Of(Railway railway, int userId)
    {
        var (call, habits) = (railway.Call, new Chance(userId));
        var (journey, since) = Math.DivRem(call.Now.DateTimeOffset.ToUnixTimeSeconds() + habits.Next(23, BetweenJourneys), BetweenJourneys);
        var departAt = call.Now.AddSeconds(-since);
        var train = new Train { CreatedAt = call.Now, DepartAt = departAt, Departures = 1 };
        List<Job> copies = railway.TakesPart ? [.. railway.Train.Jobs, .. railway.Book.DoneForOthers] : [];
        foreach (var (seat, worker) in railway.WorkersOf(userId, departAt).Index())
        {
            var id = (userId * IdsOfAHousehold) + ((int)(journey % JourneysTold) * BusinessRules.Seats) + seat;
            var copy = copies.Find(copy => copy.Id == id);
            if (copy is null && call.Home.FindMember(worker.Id) is not null)
            {
                // Has married into the player's family, and rides no more with the old one.
                continue;
            }

            var chance = new Chance(id);
            train.Jobs.Add(copy ?? new Job
            {
                Id = id,
                OwnerId = userId,
                Kind = railway.Plan.Requests[chance.Next(0, railway.Plan.Requests.Count)].Id,
                Star = 1 + (chance.Next(1, 7) / 3),
                EnableAt = departAt.AddSeconds(-1),
                EndAt = WholeSecond(departAt.AddSeconds(ShortestJob + chance.Next(2, LongestJob - ShortestJob))),
                WorkerId = worker.Id,
                Helpers = [.. Enumerable.Range(0, chance.Next(3, 3)).Select(number => HelperOf(call, userId, chance, number, departAt))],
            });
        }

        train.IsOut = railway.BackAt(train) > call.Now;
        return train;
    }

    /// <summary>Null when its journey is over, or it is no neighbour's job.</summary>
    public static Job? Find(Railway railway, int jobId) =>
        Neighbourhood.IsNeighbour(jobId / IdsOfAHousehold) ? Of(railway, jobId / IdsOfAHousehold).Jobs.Find(job => job.Id == jobId) : null;

    /// <summary>Clients name the end of a job to the second.</summary>
    public static GameTime WholeSecond(GameTime time) => new(time.DateTimeOffset.AddTicks(-(time.DateTimeOffset.Ticks % TimeSpan.TicksPerSecond)));

    private static Helper HelperOf(Call call, int ownerId, Chance chance, int number, GameTime at)
    {
        // Each comes from another half of the neighbourhood, and none from the owner's house.
        const int half = (Neighbourhood.Count - 1) / 2;
        var userId = Neighbourhood.FirstId + ((ownerId - Neighbourhood.FirstId + 1 + (number * half) + chance.Next(10 + number, half)) % Neighbourhood.Count);
        return new Helper { UserId = userId, AvatarId = call.World.Neighbours.At(userId, at).HeadAvatar.Id, Fit = 30 + chance.Next(20 + number, 60) };
    }
}
