using Data;

namespace Marrowby.Server;

/// <summary>Trains and their jobs as clients are told of them.</summary>
internal static class TrainAnswers
{
    /// <summary>So many who have retired may ride at once.</summary>
    public const int SeatsForVeterans = 2;

    /// <summary>After so many departures in a row a rider wants to sit one out.</summary>
    private const int BoringStreak = 3;

    /// <summary>Any household's train. A player who takes no part has one that stands empty.</summary>
    public static Train TrainOf(this Railway railway, int userId) =>
        Neighbourhood.IsNeighbour(userId) ? NeighbourTrains.Of(railway, userId)
        : railway.Call.World.Household(userId).Books.Business is { } book && book.RoundId == railway.Round.Id ? book.Train
        : new Train { CreatedAt = railway.Call.Now };

    public static object Describe(this Railway railway, int userId)
    {
        var (call, train, isOwn) = (railway.Call, railway.TrainOf(userId), userId == railway.Call.Home.Id);
        return new
        {
            id = userId,
            userId,
            state = train.IsOut ? BusinessTrainState.InProgress
                : !isOwn || railway.DeparturesLeft > 0 ? BusinessTrainState.Ready
                : railway.Book.Trophies.Count > 0 ? BusinessTrainState.TrophyUnreceived
                : BusinessTrainState.AllCompleted,
            departureCount = train.Departures,
            startCountDuringFever = train.FreeDepartures,
            activationCount = train.BoughtDepartures,
            departAt = train.IsOut ? train.DepartAt : train.CreatedAt,
            completeAt = train.IsOut ? railway.BackAt(train) : (GameTime?)null,
            createdAt = train.CreatedAt,
            departureReward = Fare(call),
            requests = railway.Jobs(userId),
            maxObCount = Math.Min(SeatsForVeterans, Veterans(call).Count),
            manneriAvatarIds = isOwn ? railway.Bored() : [],
            friendOnly = train.FriendOnly,
        };
    }

    public static List<object> Jobs(this Railway railway, int userId) =>
        [.. railway.TrainOf(userId).Jobs.Select((job, index) => railway.Describe(job, index + 1, Neighbourhood.IsNeighbour(userId) ? railway.Call.Home : railway.Call.World.Household(userId)))];

    /// <summary>A job with the rider whom that household has on it.</summary>
    public static object Describe(this Railway railway, Job job, int displayNumber, Household riders)
    {
        var (call, rider, isRidersOwn) = (railway.Call, RiderOf(job, riders), job.OwnerId == riders.Id);
        return new
        {
            id = job.Id,
            ownerUserProfile = EventStandings.Profile(call, job.OwnerId),
            enableAt = job.EnableAt,
            evtBusinessRequestId = job.Kind,
            endAt = job.EndAt,
            displayNumber,
            redrawAt = job.RedrawAt,
            assignedAvatar = Write(call, isRidersOwn ? rider : WorkerOf(call, job)),
            star = job.Star,
            assistMemberCount = HelperCount(job),
            assignedAssistAvatar = Write(call, isRidersOwn ? railway.HelperOn(job) : rider),
        };
    }

    /// <summary>The owner's worker, the helpers who have come, and the asking household's helper.</summary>
    public static IEnumerable<object> Members(this Railway railway, Job job)
    {
        var call = railway.Call;
        var isOwn = job.OwnerId == call.Home.Id;
        yield return Member(0, job.OwnerId, isOwn ? RiderOf(job, call.Home) : WorkerOf(call, job), 0);
        foreach (var helper in job.Helpers.Where(static helper => helper.ComesAt is null))
        {
            yield return Member(-helper.UserId, helper.UserId, PersonOf(call, helper.UserId, helper.AvatarId), helper.Fit);
        }

        if (!isOwn && job.RiderId is not null)
        {
            yield return Member(job.Id, call.Home.Id, SeatedOn(job, call.Home), job.Fit);
        }

        object Member(int id, int userId, Avatar? avatar, int fit) => new
        {
            id,
            requestId = job.Id,
            avatarOwnerProfile = EventStandings.Profile(call, userId),
            isOb = avatar is { Retired: true },
            isFriend = Friends.AreFriends(call, userId),
            avatar = Write(call, avatar),
            trophy = Railway.TrophyFor(fit),
        };
    }

    /// <summary>It is the rider's, even after retirement.</summary>
    public static object Trophy(Call call, Job job) => new { memberId = job.Id, trophy = Railway.TrophyFor(job.Fit), avatar = SeatedOn(job, call.Home) };

    public static int HelperCount(Job job) => job.Helpers.Count(static helper => helper.ComesAt is null) + (job is { WorkerId: not null, RiderId: not null } ? 1 : 0);

    /// <summary>What each rider earns at a departure. It grows with the town.</summary>
    public static BusinessDepartureReward Fare(Call call)
    {
        var level = call.Home.User.Status.level;
        return new BusinessDepartureReward { money = 20 + (8 * level), expPoint = 4 + level, rankPoint = 1, businessPoint = 60 + (10 * level) };
    }

    public static List<Avatar> Veterans(Call call) => [.. call.Home.Relatives.Where(static avatar => avatar.Retired)];

    public static List<Avatar> Workers(Call call) => [.. call.Home.Avatars.Where(avatar => LifeStages.CanWork(call.AgeOf(avatar)))];

    /// <summary>Never more than half of the family, so that the train can always be manned.</summary>
    public static int[] Bored(this Railway railway) =>
        [.. railway.Train.Streaks.Where(static streak => streak.Value >= BoringStreak).OrderByDescending(static streak => streak.Value).Select(static streak => streak.Key).Take(Workers(railway.Call).Count / 2)];

    /// <summary>
    /// The job's rider. Null also for an avatar who has left the family since, by marriage or into retirement: who retires at the platform
    /// gets out, unless crystals were paid for the ride. Once the train is out, its riders finish their work.
    /// </summary>
    public static Avatar? RiderOf(Job job, Household home) =>
        SeatedOn(job, home) is { } rider && !(rider.Retired && job.IsVeteran == false && home.Books.Business is not { Train.IsOut: true }) ? rider : null;

    private static Avatar? SeatedOn(Job job, Household home) =>
        job.RiderId is { } id ? home.Avatars.Find(id) ?? (home.Relatives.Find(id) is { Retired: true } retired ? retired : null) : null;

    /// <summary>Whom the player has sent to help with another player's job, or has seated in the train for it; null without such a helper.</summary>
    private static Avatar? HelperOn(this Railway railway, Job job)
    {
        var home = railway.Call.Home;
        if (job.OwnerId == home.Id)
        {
            return null;
        }

        var seated = railway.TakesPart ? railway.Train.Jobs.Find(copy => copy.Id == job.Id)?.RiderId : null;
        return (seated ?? job.Helpers.Find(helper => helper.UserId == home.Id)?.AvatarId) is { } id ? home.FindMember(id) : null;
    }

    private static object? Write(Call call, Avatar? avatar) => avatar is null ? null : Party.WriteAnybody(call, avatar);

    private static Avatar? WorkerOf(Call call, Job job) => job.WorkerId is { } id ? PersonOf(call, job.OwnerId, id) : null;

    private static Avatar? PersonOf(Call call, int userId, int avatarId) =>
        Neighbourhood.IsNeighbour(userId) ? call.World.Neighbours.Person(avatarId, call.Now) : call.World.Find(userId)?.FindMember(avatarId);
}
