namespace Marrowby.Server;

/// <summary>The places of a train: who takes them, which jobs they are for, and waits that crystals end.</summary>
internal static class JobRequests
{
    private const int Offered = 8, FriendsOffered = 5;

    private static readonly TimeSpan RedrawTime = TimeSpan.FromMinutes(15);

    /// <summary>The player needs some time to choose a job and a helper. The job can still do with a hand by then.</summary>
    private static readonly TimeSpan TimeToChoose = TimeSpan.FromMinutes(5);

    public static void Map(Routes routes)
    {
        const string path = "/api/business_requests";
        routes.Get(path, call => Railway.Of(call).Jobs(call.Form.Int("user_id")));
        routes.Get(path + "/ob_avatars", FreeVeterans);
        routes.Get(path + "/assistables", call => Assistables(Railway.Of(call)));
        routes.Get(path + "/{id:int}/members", call => Members(Railway.Of(call)));
        routes.Patch(path + "/{id:int}/assign", call => Seat(Railway.Of(call), Worker));
        routes.Patch(path + "/{id:int}/ob_assign", call => Seat(Railway.Of(call), Veteran));
        routes.Patch(path + "/{id:int}/unassign", call => Unassign(Railway.Of(call)));
        routes.Patch(path + "/{id:int}/redraw", call => Redraw(Railway.Of(call)));
        routes.Patch(path + "/{id:int}/force_enable", call => Enable(Railway.Of(call)));
        routes.Patch(path + "/{id:int}/finish", call => Finish(Railway.Of(call)));
    }

    /// <summary>Takes the rider off a job. Another household's job leaves the train with its helper.</summary>
    public static void TakeOff(Railway railway, Job job)
    {
        if (TrainRequests.IsDone(railway.Call, job) || !railway.Round.IsRunning(railway.Call.Now))
        {
            GiveBack(railway, job);
        }

        job.RiderId = null;
        if (job.OwnerId != railway.Call.Home.Id)
        {
            railway.Train.Jobs.Remove(job);
        }
    }

    /// <summary>
    /// The player has paid for a veteran, and others have finished the work before the train left, or it won't leave any more. A letter
    /// brings the crystals back.
    /// </summary>
    private static void GiveBack(Railway railway, Job job)
    {
        var texts = railway.Call.World.Content.Texts;
        if (TrainAnswers.RiderOf(job, railway.Call.Home) is { Retired: true } veteran)
        {
            Letters.Send(railway.Call, new Data.Letter
            {
                title = texts["Server.Business.Veteran.Title"],
                message = string.Format(texts["Server.Business.Veteran.Text"], veteran.Name),
                crystal = railway.Plan.Setting.CrystalForOb,
            });
        }
    }

    private static Job OnTheTrain(Railway railway) => railway.Train.Jobs.Find(job => job.Id == railway.Call.Id()) ?? throw railway.Conflict("Changed");

    private static object Describe(Railway railway, Job job) => railway.Describe(job, railway.Train.Jobs.IndexOf(job) + 1, railway.Call.Home);

    /// <summary>Those who sit in the train for another job are left out.</summary>
    private static object FreeVeterans(Call call) =>
        TrainAnswers.Veterans(call).FindAll(veteran => !Railway.Of(call).Train.Jobs.Exists(job => TrainAnswers.RiderOf(job, call.Home) == veteran));

    /// <summary>
    /// One job of each of a few households, friends first, and players before computer-run ones. They stay the same until the player asks for
    /// others.
    /// </summary>
    private static object Assistables(Railway railway)
    {
        var (call, book, train) = (railway.Call, railway.Book, railway.AtThePlatform());
        book.Shuffles += call.Form.Flag("refresh") ? 1 : 0;
        var order = new Chance(book.Shuffles + (book.Departures * 1000L));
        var people = Friends.Players(call).Select(static home => home.Id).Concat(Enumerable.Range(Neighbourhood.FirstId, Neighbourhood.Count))
            .OrderBy(Neighbourhood.IsNeighbour).ThenBy(id => order.Next(id, int.MaxValue)).ToLookup(id => Friends.AreFriends(call, id));
        return Open(people[true]).Take(FriendsOffered).Concat(Open(people[false])).Take(Offered).Select(job => railway.Describe(job, 1, call.Home)).ToList();

        IEnumerable<Job> Open(IEnumerable<int> households) => households
            .Select(id => (Neighbourhood.IsNeighbour(id) ? NeighbourTrains.Of(railway, id).Jobs : PlayerTrains.OpenTo(railway, id)).Find(job => railway.NeedsHelp(job, call.Now + TimeToChoose) && !train.Jobs.Exists(taken => taken.Id == job.Id)))
            .OfType<Job>();
    }

    private static object Members(Railway railway)
    {
        var id = railway.Call.Id();
        var job = (railway.TakesPart ? railway.Train.Jobs.Find(job => job.Id == id) : null) ?? NeighbourTrains.Find(railway, id) ?? PlayerTrains.Find(railway, id)
            ?? throw railway.Conflict("Back");
        return railway.Members(job).ToList();
    }

    /// <summary>Puts the chosen avatar on the job, in the place of a former rider. Another household's job takes a free place.</summary>
    private static object Seat(Railway railway, Func<Railway, Job, Avatar> choose)
    {
        var (call, train) = (railway.Call, railway.AtThePlatform());
        if (train.Jobs.Find(job => job.Id == call.Id()) is not { } job)
        {
            job = (NeighbourTrains.Find(railway, call.Id()) ?? PlayerTrains.FindOpen(railway, call.Id())) is { } open && railway.NeedsHelp(open, call.Now) ? open : throw railway.Conflict("JobDone");
            train.Jobs.Add(job);
        }

        if (TrainRequests.IsDone(call, job))
        {
            throw railway.Conflict("JobDone");
        }

        if (train.Jobs.Count > BusinessRules.Seats || !call.HasCome(job.EnableAt))
        {
            throw railway.Conflict("Changed");
        }

        job.RiderId = null;
        var rider = choose(railway, job);
        (job.RiderId, job.IsVeteran, job.Fit) = (rider.Id, rider.Retired, railway.FitOf(job, rider));
        return Describe(railway, job);
    }

    private static Avatar Worker(Railway railway, Job job)
    {
        var call = railway.Call;
        var avatar = call.Idle(call.Form.Int("avatar_id"));
        return LifeStages.CanWork(call.AgeOf(avatar)) && !railway.Bored().Contains(avatar.Id) ? avatar : throw railway.Conflict("CannotRide");
    }

    private static Avatar Veteran(Railway railway, Job job)
    {
        var call = railway.Call;
        var riders = railway.Train.Jobs.ConvertAll(other => TrainAnswers.RiderOf(other, call.Home));
        var veteran = TrainAnswers.Veterans(call).Find(avatar => avatar.Id == call.Form.Int("avatar_id"));
        if (veteran is null || riders.Contains(veteran) || riders.Count(static rider => rider is { Retired: true }) >= TrainAnswers.SeatsForVeterans)
        {
            throw railway.Conflict("CannotRide");
        }

        call.PayCrystals(railway.Plan.Setting.CrystalForOb);
        return veteran;
    }

    private static object? Unassign(Railway railway)
    {
        TakeOff(railway, railway.Train.IsOut ? throw railway.Conflict("Changed") : OnTheTrain(railway));
        return null;
    }

    /// <summary>The new job keeps the id: by it the client finds its place.</summary>
    private static object Redraw(Railway railway)
    {
        railway.AtThePlatform();
        var (call, job) = (railway.Call, OnTheTrain(railway));
        if (job.OwnerId != call.Home.Id || !call.HasCome(job.EnableAt))
        {
            throw railway.Conflict("Changed");
        }

        TrainRequests.Draw(railway, job);
        (job.RiderId, job.RedrawAt, job.EnableAt) = (null, call.Now, call.Now + RedrawTime);
        return Describe(railway, job);
    }

    /// <summary>Ends the wait for a new job. The price that the player saw is paid unless it is too low, because it may have fallen meanwhile.</summary>
    private static object? Enable(Railway railway)
    {
        railway.AtThePlatform();
        var (call, job) = (railway.Call, OnTheTrain(railway));
        var price = call.Form.Int("need_crystal");
        call.PayCrystals(price >= call.PriceOfWait(job.EnableAt - Tolerance.Early) ? price : throw railway.Conflict("Changed"));
        job.EnableAt = call.Now - Tolerance.Early;
        return null;
    }

    /// <summary>Ends a job for crystals. When a helper has come since the player saw the price, the player is asked anew.</summary>
    private static object? Finish(Railway railway)
    {
        var (call, job) = (railway.Call, OnTheTrain(railway));
        if (!railway.Train.IsOut || job.EndAt is not { } endAt || call.Form.Text("end_at") is { } seen && seen != endAt.ToString("R"))
        {
            throw railway.Conflict("Helped");
        }

        if (endAt > call.Now)
        {
            call.PayForWait(endAt);
            job.EndAt = NeighbourTrains.WholeSecond(call.Now);
        }

        return null;
    }
}
