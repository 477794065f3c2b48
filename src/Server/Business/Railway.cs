namespace Marrowby.Server;

/// <summary>The train event as one request finds it: the round that is shown, and the asking household's part in it, brought up to now.</summary>
internal sealed class Railway
{
    /// <summary>What the keenest of the neighbours have when a round ends.</summary>
    private const int BestPoints = 42_000, BestAssistPoints = 2_600;

    /// <summary>From these fits on a helper wins a trophy.</summary>
    private const int GoldFit = BusinessRules.ReasonableMax, SilverFit = 70;

    /// <summary>The share of the time left that a helper saves, and how much more when the job suits perfectly.</summary>
    private const double LeastHelp = 0.08, FitHelp = 0.17;

    private Railway(Call call, EventRound round)
    {
        (Call, Round) = (call, round);
        Plan = call.World.Content.Events.Record<BusinessPlan>(BusinessPlan.Name);
    }

    public Call Call { get; }

    public EventRound Round { get; }

    public BusinessPlan Plan { get; }

    public bool TakesPart => Call.Home.Books.Business?.RoundId == Round.Id;

    public BusinessBook Book => TakesPart ? Call.Home.Books.Business! : throw Conflict("Changed");

    public Train Train => Book.Train;

    public int DeparturesLeft => BusinessRules.DeparturesLeft(Plan.DailyBusinessStartCount, Train.BoughtDepartures, Train.Departures);

    public bool IsFever => Book.Fever.state != BusinessFeverState.Nothing && Book.Fever.endAt > Call.Now;

    public EventStandings PointStandings => EventStandings.Of(Call, "business", Round, BestPoints, static (books, round) => books.Business is { } book && book.RoundId == round ? book.Points : 0);

    public EventStandings AssistStandings => EventStandings.Of(Call, "assistance", Round, BestAssistPoints, static (books, round) => books.Business is { } book && book.RoundId == round ? book.AssistPoints : 0);

    /// <summary>A client that still shows a round that is long over is answered from that round.</summary>
    public static Railway Of(Call call)
    {
        Settle(call);
        var railway = new Railway(call, call.World.Events.Latest(BusinessPlan.Name, call.Now) ?? throw new Refusal("no train has run yet"));
        railway.LetHelpersCome();
        return railway;
    }

    /// <summary>Posts the prizes of the final places, once, when the household's round has ended.</summary>
    public static void Settle(Call call)
    {
        if (call.Home.Books.Business is not { } book)
        {
            return;
        }

        var round = call.World.Events.Round(BusinessPlan.Name, book.RoundId);
        if (book.IsClosed && round.IsRunning(call.Now) && round.IsRunning(call.Now.AddDays(1)) && book.Fever.startAt < round.StartAt)
        {
            // The calendar has changed and holds the round once more. What was won in it before has been paid. The train may be younger,
            // because there is one on the day of the results as well. A journey to another time zone moves a round, too, but by less than a day.
            call.Home.Books.Business = null;
        }

        if (book.IsClosed || round.EndAt >= call.Now)
        {
            return;
        }

        book.IsClosed = true;
        var railway = new Railway(call, round);
        railway.LetHelpersCome();
        if (railway.BackAt(book.Train) <= round.EndAt)
        {
            TrainRequests.TakeIn(railway);
        }

        foreach (var job in book.Train.IsOut ? [] : book.Train.Jobs.ToList())
        {
            JobRequests.TakeOff(railway, job);
        }

        // What waits for the player was earned in time.
        book.AssistPoints += BusinessRequests.UnfetchedPoints(book);
        call.SendRankingPrizes(railway.Plan.Rewards, "Ranking", railway.PointStandings.Place, "Server.Business.Ranking");
        call.SendRankingPrizes(railway.Plan.Rewards, "FriendSupportRanking", railway.AssistStandings.Place, "Server.Business.AssistRanking");
    }

    /// <summary>
    /// Whether the avatar sits in a train that is away, or that may still leave. None is away before the first round, which may have come
    /// sooner by an earlier calendar.
    /// </summary>
    public static bool IsRiding(Call call, Avatar avatar) => call.Home.Books.Business is { Train: var train } book && train.Jobs.Exists(job => job.RiderId == avatar.Id)
        && call.World.Events.Latest(BusinessPlan.Name, call.Now) is not null
        && (train.IsOut ? Of(call) is { TakesPart: true } railway && !call.HasCome(railway.BackAt(train)) : call.World.Events.Running(BusinessPlan.Name, call.Now)?.Id == book.RoundId);

    public static BusinessTrophy TrophyFor(int fit) => fit >= GoldFit ? BusinessTrophy.Gold : fit >= SilverFit ? BusinessTrophy.Silver : BusinessTrophy.Nothing;

    /// <summary>The end of a job after a helper has begun at that moment.</summary>
    public static GameTime Helped(GameTime endAt, GameTime at, int fit) =>
        endAt <= at ? endAt : endAt.AddSeconds(-Math.Floor((endAt - at).TotalSeconds * (LeastHelp + (FitHelp * fit / BusinessRules.ReasonableMax))));

    /// <summary>When all its jobs are done.</summary>
    public GameTime BackAt(Train train) => train.Jobs.Aggregate(train.DepartAt, static (last, job) => job.EndAt is { } end && end > last ? end : last);

    /// <summary>There is enough left to do for one more.</summary>
    public bool NeedsHelp(Job job, GameTime at) => job.EndAt is { } end && (end - at).TotalSeconds >= Plan.Setting.SecondByState.Swift;

    public int FitOf(Job job, Avatar avatar) =>
        BusinessRules.Fit(BusinessRules.ConditionsOf(Plan.Requests.Find(kind => kind.Id == job.Kind)?.Conditions, job.Star), Call.QualitiesOf(avatar));

    /// <summary>Those of a computer-run family who are old enough to ride.</summary>
    public List<Avatar> WorkersOf(int neighbourId, GameTime at) =>
        Call.World.Neighbours.FamilyOf(neighbourId, at).FindAll(avatar => LifeStages.CanWork(LifeStages.Age(avatar.Birthday.DateTimeOffset, at.DateTimeOffset, Call.Master.Config.gameYear)));

    /// <summary>The train, if it may be loaded or let go now.</summary>
    public Train AtThePlatform() => !Round.IsRunning(Call.Now) ? throw Conflict("Ended") : Train.IsOut || DeparturesLeft == 0 ? throw Conflict("Changed") : Train;

    public Refusal Conflict(string reason) => Refusal.Conflict(Call.World.Content.Texts["Server.Business." + reason]);

    /// <summary>Counts the helpers who have come since the train was last looked at.</summary>
    private void LetHelpersCome()
    {
        if (TakesPart)
        {
            Train.Jobs.ForEach(LetHelpersCome);
        }
    }

    private void LetHelpersCome(Job job)
    {
        foreach (var helper in job.Helpers.FindAll(helper => helper.ComesAt <= Call.Now))
        {
            if (!NeedsHelp(job, helper.ComesAt!.Value))
            {
                job.Helpers.Remove(helper);
                continue;
            }

            (job.EndAt, helper.ComesAt) = (Helped(job.EndAt!.Value, helper.ComesAt.Value, helper.Fit), null);
            Book.HelpedBy[helper.UserId] = Book.HelpedBy.GetValueOrDefault(helper.UserId) + 1;
            Book.Unthanked = [.. Book.Unthanked.Union([helper.UserId])];
        }
    }
}
