using Data;

namespace Marrowby.Server;

/// <summary>A train's day: it is given its jobs, leaves, comes back, and rests when its departures are made.</summary>
internal static class TrainRequests
{
    private const int MostOwnJobs = 3, WorkersForAJob = 3;

    /// <summary>A wholly unfit rider takes this much longer than the best, as a share of the best time.</summary>
    private const double UnfitDelay = 1.5;

    private const int MostHelpers = 3;

    /// <summary>So many riders bring a gold rush about; every third is a great one.</summary>
    private const int RidersForAFever = 20, FeversToASuper = 3;

    /// <summary>What the best need for a job of one, two and three stars.</summary>
    private static readonly TimeSpan[] Durations = [TimeSpan.FromHours(1.5), TimeSpan.FromHours(2.5), TimeSpan.FromHours(4)];

    private static readonly TimeSpan FeverTime = TimeSpan.FromMinutes(50);

    public static void Map(Routes routes)
    {
        routes.Get("/api/business_trains", call => Show(Railway.Of(call), call.Form.Int("user_id")));
        routes.Post("/api/business_trains/daily_initialize", call => BeginDay(Railway.Of(call), call.Form.Int("user_id")));
        routes.Patch("/api/business_trains/depart", call => Depart(Railway.Of(call)));
        routes.Patch("/api/business_trains/complete", call => Complete(Railway.Of(call)));
        routes.Post("/api/business_trains/activate_with_money", call => Recall(Railway.Of(call), setting => call.PayMoney(setting.MoneyForActivate)));
        routes.Post("/api/business_trains/activate_with_crystal", call => Recall(Railway.Of(call), setting => call.PayCrystals(setting.CrystalForActivate)));
        routes.Get("/api/business_fever", call => Fever(Railway.Of(call), mayStart: !call.Form.Flag("dont_start")));
    }

    /// <summary>The household's own jobs for the next departure: the more hands, the more jobs.</summary>
    public static void DrawJobs(Railway railway)
    {
        var (call, jobs) = (railway.Call, railway.Train.Jobs = []);
        while (jobs.Count < Math.Clamp(TrainAnswers.Workers(call).Count / WorkersForAJob, 1, MostOwnJobs))
        {
            var job = new Job
            {
                Id = (call.Home.Id * NeighbourTrains.IdsOfAHousehold) + (call.Home.NewId("job") % NeighbourTrains.IdsOfAHousehold),
                OwnerId = call.Home.Id,
                EnableAt = call.Now - Tolerance.Early,
            };
            Draw(railway, job);
            jobs.Add(job);
        }
    }

    /// <summary>Makes the job one that the train hasn't got, if there is such a one. Three stars are rare.</summary>
    public static void Draw(Railway railway, Job job)
    {
        var (dice, all) = (railway.Call.Dice, railway.Plan.Requests);
        var kinds = all.FindAll(kind => !railway.Train.Jobs.Exists(other => other.Kind == kind.Id)) is { Count: > 0 } fresh ? fresh : all;
        (job.Kind, job.Star) = (kinds[dice.Next(kinds.Count)].Id, 1 + (dice.Next(7) / 3));
    }

    private static object Show(Railway railway, int userId)
    {
        if (railway.TakesPart && railway.Train is { IsOut: false } train)
        {
            // A rider who has left the family has left the train too, and a neighbour's work that is done needs no helper.
            foreach (var job in train.Jobs.FindAll(job => (job.RiderId is not null && TrainAnswers.RiderOf(job, railway.Call.Home) is null) || IsDone(railway.Call, job)))
            {
                JobRequests.TakeOff(railway, job);
            }
        }

        return railway.Describe(userId);
    }

    /// <summary>Takes in a train that is due, and gives one of an earlier day today's departures. Otherwise nothing changes.</summary>
    private static object BeginDay(Railway railway, int userId)
    {
        var (call, clock) = (railway.Call, railway.Call.World.Clock);
        if (userId == call.Home.Id)
        {
            TakeIn(railway);
            if (railway.Train is { IsOut: false } train && clock.DayOf(train.CreatedAt) < clock.DayOf(call.Now + Tolerance.Early))
            {
                railway.Book.Train = new Train { CreatedAt = call.Now + Tolerance.Early, Jobs = train.Jobs, FriendOnly = train.FriendOnly };
            }
        }

        return Show(railway, userId);
    }

    /// <summary>The work of a job was finished while the train still stood at the platform; that happens to neighbours' jobs only.</summary>
    public static bool IsDone(Call call, Job job) => job.EndAt is { } end && call.HasCome(end);

    private static object Depart(Railway railway)
    {
        var (call, book, train) = (railway.Call, railway.Book, railway.AtThePlatform());
        if (train.Jobs.Exists(job => TrainAnswers.RiderOf(job, call.Home) is null || IsDone(call, job)))
        {
            throw railway.Conflict("Changed");
        }

        (train.IsOut, train.DepartAt, train.FriendOnly) = (true, NeighbourTrains.WholeSecond(call.Now), call.Form.Flag("friend_only"));
        train.Streaks = train.Jobs.ToDictionary(job => job.RiderId!.Value, job => train.Streaks.GetValueOrDefault(job.RiderId!.Value) + 1);
        train.Jobs.ForEach(job => Begin(railway, job));
        var (fare, riders) = (TrainAnswers.Fare(call), train.Jobs.Count);
        var points = (riders * fare.businessPoint) + KingTrend.Bonus(railway.Plan.KingTrends, call.Home, riders * fare.businessPoint);
        if (railway.IsFever)
        {
            train.FreeDepartures++;
            book.Points += BusinessRules.Magnified(points, book.Fever.magnification);
        }
        else
        {
            train.Departures++;
            book.Points += points;
            book.Fever.currentPoint += riders;
        }

        book.Departures++;

        // The answer names the fare that was paid, not that of a level which it has brought.
        var answer = railway.Describe(call.Home.Id);
        call.Earn(riders * fare.money);
        call.GainRank(riders * fare.rankPoint);
        call.GainExp(riders * fare.expPoint);
        return answer;
    }

    private static void Begin(Railway railway, Job job)
    {
        var (call, departAt) = (railway.Call, railway.Train.DepartAt);
        if (job.OwnerId != call.Home.Id)
        {
            job.EndAt = Railway.Helped(job.EndAt!.Value, departAt, job.Fit);
            railway.Book.Helped[job.OwnerId] = railway.Book.Helped.GetValueOrDefault(job.OwnerId) + 1;
            PlayerTrains.Help(railway, job);
            return;
        }

        var seconds = Math.Floor(Durations[job.Star - 1].TotalSeconds * (1 + (UnfitDelay * (BusinessRules.ReasonableMax - job.Fit) / BusinessRules.ReasonableMax)));
        job.EndAt = departAt.AddSeconds(seconds);
        job.Helpers = [.. Willing(railway).Take(1 + call.Dice.Next(MostHelpers))
            .Select(userId => call.World.Neighbours.At(userId, call.Now).HeadAvatar)
            .Select(head => new Helper { UserId = head.UserId, AvatarId = head.Id, Fit = railway.FitOf(job, head), ComesAt = departAt.AddSeconds(120 + call.Dice.Next((int)seconds / 4)) })
            .OrderBy(static helper => helper.ComesAt!.Value.Ticks)];
    }

    /// <summary>Neighbours who would help, in no order: the friends, and as many strangers again unless the player wants none.</summary>
    private static int[] Willing(Railway railway)
    {
        var call = railway.Call;
        var friends = call.Home.Ties.Where(Friends.IsFriend).Select(static tie => tie.UserId).Where(Neighbourhood.IsNeighbour).ToList();
        var strangers = Enumerable.Range(0, railway.Train.FriendOnly ? 0 : MostHelpers + friends.Count).Select(_ => Neighbourhood.FirstId + call.Dice.Next(Neighbourhood.Count));
        var willing = friends.Union(strangers).ToArray();
        call.Dice.Shuffle(willing);
        return willing;
    }

    /// <summary>
    /// Takes in the train, and tells of all trophies that wait: another request may have taken it in already. Another player's train brings nothing.
    /// </summary>
    private static object Complete(Railway railway)
    {
        var call = railway.Call;
        if (call.Form.Int("business_id") != call.Home.Id)
        {
            return new { mvps = Array.Empty<object>() };
        }

        TakeIn(railway);
        return railway.Train.IsOut
            ? throw new Refusal("the train isn't back yet")
            : new { mvps = railway.Book.Trophies.Select(job => TrainAnswers.Trophy(call, job)), unreceivedThankRewards = railway.Book.Thanks.Count > 0 };
    }

    /// <summary>Takes in a train that is due. Friends always say thank you; others when the help was worth a trophy.</summary>
    public static void TakeIn(Railway railway)
    {
        var (call, book, train) = (railway.Call, railway.Book, railway.Train);
        if (!train.IsOut || !call.HasCome(railway.BackAt(train)))
        {
            return;
        }

        var helped = train.Jobs.FindAll(job => job.OwnerId != call.Home.Id);
        var won = helped.FindAll(static job => Railway.TrophyFor(job.Fit) != BusinessTrophy.Nothing && job.RiderId is not null);
        book.Trophies.AddRange(won);
        book.Thanks = [.. book.Thanks.Union(helped.Where(job => won.Contains(job) || Friends.AreFriends(call, job.OwnerId)).Select(static job => job.OwnerId))];
        book.DoneForOthers = [.. book.DoneForOthers.Concat(helped).Where(job => NeighbourTrains.Find(railway, job.Id) is not null)];
        train.IsOut = false;
        DrawJobs(railway);
    }

    private static object Recall(Railway railway, Action<BusinessPlan.Tuning> pay)
    {
        if (!railway.Round.IsRunning(railway.Call.Now) || railway.Train.IsOut || railway.DeparturesLeft > 0)
        {
            throw railway.Conflict(railway.Round.IsRunning(railway.Call.Now) ? "Changed" : "Ended");
        }

        pay(railway.Plan.Setting);
        railway.Train.BoughtDepartures++;
        return railway.Describe(railway.Call.Home.Id);
    }

    /// <summary>Describes the gold rush. One that is due waits until the player stands before a train that can leave, so that none of it is missed.</summary>
    private static BusinessFever Fever(Railway railway, bool mayStart)
    {
        var now = railway.Call.Now;
        if (!railway.TakesPart)
        {
            return new BusinessFever { magnification = 1, startAt = now, endAt = now };
        }

        var fever = railway.Book.Fever;
        if (mayStart && fever.currentPoint >= RidersForAFever && railway.Round.IsRunning(now) && !railway.Train.IsOut && railway.DeparturesLeft > 0)
        {
            var isSuper = ++fever.startedCount % FeversToASuper == 0;
            (fever.state, fever.magnification) = isSuper ? (BusinessFeverState.SuperGoldRush, 2) : (BusinessFeverState.GoldRush, 1.5f);
            (fever.id, fever.currentPoint, fever.startAt, fever.endAt) = (fever.startedCount, 0, now, now + FeverTime);
        }

        return fever;
    }
}
