using System.Text.Json.Nodes;

namespace Marrowby.Server;

/// <summary>The balloon event: a household's balloon from its first cargo to its flight, and what the flights earn.</summary>
internal static class Balloons
{
    public const string Name = "balloon";

    /// <summary>The points of the keenest neighbour at the end of a round.</summary>
    private const int BestRival = 30_000;

    public static void Map(Routes routes)
    {
        routes.Get("/api/balloons", Load);
        routes.Post("/api/balloons", Create);
        routes.Patch("/api/balloons/{id:int}/shipping", Ship);
        routes.Delete("/api/balloons/{id:int}", Discard);
        routes.Get("/api/balloons/rewards", Standing);
        routes.Post("/api/balloons/rewards/receive", Receive);
        routes.Get("/api/balloons/ranking", call => Standings(call, Shown(call)).Asked(row =>
            new { point = row.Score, rankNum = row.Place, player = EventStandings.Profile(call, row.UserId) }));
        BalloonCargos.Map(routes);
        BalloonHelps.Map(routes);
    }

    public static BalloonPlan Plan(Call call) => call.World.Content.Events.Record<BalloonPlan>(Name);

    /// <summary>What the client's record has besides the authored part.</summary>
    public static void Complete(Call call, EventRound round, JsonObject record)
    {
        record["displayUntil"] = Json.Text(round.DisplayEndAt);
        foreach (var (fever, written) in Plan(call).Fevers.Zip(record["fevers"]!.AsArray()))
        {
            written!["startAt"] = Json.Text(fever.StartIn(round));
            written["endAt"] = Json.Text(fever.EndIn(round));
        }
    }

    /// <summary>A round that is over sends what the last place has won.</summary>
    public static void Settle(Call call)
    {
        if (call.Home.Books.Balloon is { IsClosed: false } book && call.World.Events.Round(Name, book.Round) is var round && round.EndAt < call.Now)
        {
            book.IsClosed = true;
            book.Others.Clear();
            call.SendRankingPrizes(Plan(call).Rewards, "Ranking", Standings(call, book).Place, "Banner.balloon.Title");
        }
    }

    /// <summary>The household's book while cargos can be packed; otherwise a conflict.</summary>
    public static BalloonBook Running(Call call, Func<string, Refusal>? conflict = null) =>
        call.World.Events.Running(Name, call.Now) is { } round ? Book(call, round) : throw (conflict ?? Refusal.Conflict)(call.World.Content.Texts["Server.Event.Over"]);

    /// <summary>The household's own balloon in the round that runs, with what helpers have packed by now.</summary>
    public static Balloon? Waiting(Call call) =>
        call.Home.Books.Balloon is { } book && call.World.Events.Running(Name, call.Now)?.Id == book.Round ? Running(call).Own : null;

    /// <summary>What a household has earned in the round with that id; 0 without a part in it.</summary>
    public static int PointsOf(Books books, int round) => books.Balloon is { } book && book.Round == round ? book.Points : 0;

    /// <summary>Makes a balloon of ten cargos that a player of that level can fill.</summary>
    public static Balloon Make(Call call, BalloonBook book, int userId, int level)
    {
        var balloon = new Balloon
        {
            Id = (userId * Balloon.IdsPerHousehold) + (call.Home.NewId("balloon") % Balloon.IdsPerHousehold),
            UserId = userId,
            EvtBalloonId = book.Round,
            CreatedAt = call.Now,
        };
        while (balloon.Cargos.Count < BalloonRules.CargosCount)
        {
            var cargo = new BalloonCargo { Id = call.Home.NewId("cargo"), BalloonId = balloon.Id };
            BalloonCargos.Draw(call, balloon, cargo, level);
            balloon.Cargos.Add(cargo);
        }

        return balloon;
    }

    private static BalloonBook Shown(Call call) =>
        call.World.Events.Shown(Name, call.Now) is { } round ? Book(call, round) : throw Refusal.Conflict(call.World.Content.Texts["Server.Event.Over"]);

    private static BalloonBook Book(Call call, EventRound round)
    {
        Settle(call);
        if (call.Home.Books.Balloon is not { } book || book.Round != round.Id)
        {
            call.Home.Books.Balloon = book = new BalloonBook { Round = round.Id };
        }

        if (book is { IsClosed: false, Own: { } own })
        {
            BalloonHelps.Answer(call, own);
        }

        return book;
    }

    private static EventStandings Standings(Call call, BalloonBook book) =>
        EventStandings.Of(call, Name, call.World.Events.Round(Name, book.Round), BestRival, PointsOf);

    private static int ShippedToday(Call call, BalloonBook book) => book.Shippings.Count(at => call.World.Clock.DayOf(at) == call.World.Clock.DayOf(call.Now));

    private static object Load(Call call)
    {
        var userId = call.Form.Int("user_id");
        var balloon = userId == call.Home.Id ? Running(call).Own : BalloonHelps.BalloonOf(call, Running(call), userId);
        return balloon ?? (object)new { userId, createdAt = call.Now };
    }

    /// <summary>Asked again, it gives the balloon that stands there.</summary>
    private static Balloon Create(Call call)
    {
        var book = Running(call);
        if (book.Own is { Shipping: false } waiting)
        {
            return waiting;
        }

        var shipped = ShippedToday(call, book);
        if (shipped >= Plan(call).DailyShipCount)
        {
            throw Refusal.Conflict(call.World.Content.Texts["Server.Balloon.NoneLeft"]);
        }

        book.Own = Make(call, book, call.Home.Id, call.Home.User.Status.level);
        book.Own.ShippingCount = shipped;
        return book.Own;
    }

    private static Balloon Own(Call call, BalloonBook book) =>
        book.Own is { Shipping: false } balloon && balloon.Id == call.Id() ? balloon : throw Refusal.Conflict(call.World.Content.Texts["Server.Balloon.Gone"]);

    private static BalloonGain Ship(Call call)
    {
        var book = Running(call);
        var balloon = Own(call, book);
        if (!balloon.Cargos.TrueForAll(cargo => cargo.Packed))
        {
            throw Refusal.Conflict(call.World.Content.Texts["Server.Balloon.NotFull"]);
        }

        // One that has stood overnight counts for the day on which it leaves.
        (balloon.Shipping, balloon.ShippingCount, balloon.CreatedAt) = (true, ShippedToday(call, book), call.Now);
        book.Shippings.Add(call.Now);
        var gain = balloon.Reward with { BalloonPoint = PointsOfFlight(call, book, balloon.Reward.BalloonPoint) };
        book.Points += gain.BalloonPoint;
        call.Earn(gain.Money);
        call.GainRank(gain.RankPoint, isSupportActive: false);
        call.GainExp(gain.ExpPoint, isSupportActive: false);
        return gain;
    }

    private static int PointsOfFlight(Call call, BalloonBook book, int packed)
    {
        var (plan, round) = (Plan(call), call.World.Events.Round(Name, book.Round));
        var fever = plan.Fevers.Find(fever => fever.StartIn(round) <= call.Now && call.Now <= fever.EndIn(round));
        return BalloonRules.WithFever(packed, fever?.Magnification ?? 1) + KingTrend.Bonus(plan.KingTrends, call.Home, packed);
    }

    /// <summary>Only a balloon of an earlier day is taken back.</summary>
    private static object? Discard(Call call)
    {
        var book = Running(call);
        if (call.World.Clock.DayOf(Own(call, book).CreatedAt) == call.World.Clock.DayOf(call.Now))
        {
            throw Refusal.Conflict(call.World.Content.Texts["Server.Balloon.TooNew"]);
        }

        book.Own = null;
        return null;
    }

    /// <summary>A town that is shown across the end of the event still asks; then nothing has been earned.</summary>
    private static object Standing(Call call)
    {
        var book = call.World.Events.Shown(Name, call.Now) is { } round ? Book(call, round) : new BalloonBook();
        return new
        {
            sumShippingCount = book.Shippings.Count,
            balloonPoint = book.Points,
            currentRanking = book.Points > 0 ? Standings(call, book).Place : (int?)null,
            receivedRewardIds = book.Received,
        };
    }

    private static object? Receive(Call call)
    {
        var book = Shown(call);
        call.GiveOnce(Plan(call).Rewards, call.Form.Int("evt_balloon_reward_id"), book.Received, prize => prize.Category switch
        {
            "Point" => book.Points >= prize.Point,
            "Shipping" => book.Shippings.Count >= prize.ShippingCount,
            _ => false,
        });
        return null;
    }
}
