using System.Text.Json.Nodes;
using Data;

namespace Marrowby.Server;

/// <summary>The gifted event: a knight leaves a child with the family, fetches it when it is grown, and it comes back to stay.</summary>
internal static class GiftedChildren
{
    public const string Name = "gifted";

    /// <summary>The points of the keenest neighbour at the end of a round.</summary>
    private const int BestRival = 16_000;

    /// <summary>What it has of each ability at least, before anybody has taught it anything.</summary>
    private const int Talent = 30;

    public static void Map(Routes routes)
    {
        routes.Get("/api/gifted", call => Current(call) is { } book ? Describe(call, book) : Json.Null);
        routes.Post("/api/gifted", Create);
        routes.Get("/api/gifted/avatar", call => Away(call, Entered(call)));
        routes.Patch("/api/gifted/go_away", call =>
        {
            var book = Entered(call);
            var isGrown = call.Home.Avatars.Find(book.AvatarId) is not { } child || call.AgeOf(child) >= GiftedRules.AwayAge;
            TakeAway(call, isGrown || call.HasCome(RoundOf(call, book).EndAt) ? book : throw Conflict(call, "NotYet"));
            return null;
        });
        routes.Patch("/api/gifted/adopt", call => TakeIn(call, Entered(call)));
        routes.Patch("/api/gifted/marry", Marry);
        routes.Patch("/api/gifted/refuse", call =>
        {
            // The family remembers the child, which its pages of praise still name.
            var book = Entered(call);
            call.Home.Relatives.Add(Away(call, book));
            (book.ReturnedHome, book.Away) = (true, null);
            return null;
        });
        routes.Patch("/api/gifted/receive_prince_reward", ReceiveVisit);
        routes.Patch("/api/gifted/receive_daily_reward", ReceiveParcel);
        routes.Post("/api/gifted/receive_reward", call =>
        {
            var book = Entered(call);
            call.GiveOnce(Plan(call).Rewards, call.Form.Int("reward_id"), book.Received, prize => book.Points >= prize.Point);
            return null;
        });
        routes.Get("/api/gifted/polling", call => Current(call) is { } book ? Standings(call, book).Place : 0);
        routes.Get("/api/gifted/ranking", call => Standings(call, Entered(call))
            .Asked(row => new { point = row.Score, rankNumber = row.Place, user = EventStandings.Profile(call, row.UserId) }).AsPager());
    }

    public static GiftedPlan Plan(Call call) => call.World.Content.Events.Record<GiftedPlan>(Name);

    /// <summary>What the client's record has besides the authored part.</summary>
    public static void Complete(Call call, EventRound round, JsonObject record)
    {
        record["displayUntil"] = Json.Text(round.DisplayEndAt);
        record["createLimit"] = Json.Text(CanBringUp(call) ? CreateLimit(call, round) : round.StartAt.AddSeconds(-1));
    }

    /// <summary>
    /// A round that is over pays its last place. When nothing is shown of it any more, a child that hasn't been fetched or
    /// welcomed stays with the family.
    /// </summary>
    public static void Settle(Call call)
    {
        if (call.Home.Books.Gifted is not { } book)
        {
            return;
        }

        var round = RoundOf(call, book);
        GiftedPoints.Count(call, book);
        if (!book.IsClosed && round.EndAt < call.Now)
        {
            GiftedPoints.CountUnreadDiploma(call, book, by: round.EndAt);
            GiftedPoints.CountWaitingPraise(call, book, by: round.EndAt);
            book.IsClosed = true;
            call.SendRankingPrizes(Plan(call).Rewards, "Ranking", book.Points > 0 ? Standings(call, book).Place : 0, "Banner.gifted.Title");
        }

        if (round.DisplayEndAt < call.Now)
        {
            if (book.Away is not null)
            {
                TakeIn(call, book);
            }

            call.Home.Books.Gifted = null;
        }
    }

    /// <summary>The knight may still come to the player's town, or has been there.</summary>
    public static bool IsNews(Call call, EventRound round) => call.Home.Books.Gifted is not null || !call.HasCome(CreateLimit(call, round));

    private static GameTime CreateLimit(Call call, EventRound round) => round.StartAt.AddDays(Plan(call).CreateLimitDay).AddSeconds(-1);

    /// <summary>The knight passes by the towns that are too small for a child like that.</summary>
    private static bool CanBringUp(Call call) => call.Master.RankOf(call.Home.User).level >= Plan(call).RequiredRank;

    private static EventRound RoundOf(Call call, GiftedBook book) => call.World.Events.Round(Name, book.Round);

    private static Refusal Conflict(Call call, string key) => Refusal.Conflict(call.World.Content.Texts["Server.Gifted." + key]);

    private static GiftedBook? Current(Call call)
    {
        Settle(call);
        return call.Home.Books.Gifted;
    }

    private static GiftedBook Entered(Call call) => Current(call) ?? throw Refusal.Conflict(call.World.Content.Texts["Server.Event.Over"]);

    /// <summary>The ranking. It lists the asking player also without points, and others only with some.</summary>
    private static EventStandings Standings(Call call, GiftedBook book) =>
        new(call, EventStandings.Rivals(call, Name, RoundOf(call, book), BestRival)
            .Concat(call.World.Scores.Of(call, Name, book.Round, static (books, round) => books.Gifted is { } other && other.Round == round ? other.Points : 0).Select(static player => (UserId: player.Key, Score: player.Value)))
            .Where(entry => entry.Score > 0 || entry.UserId == call.Home.Id));

    private static bool HasParcelOfToday(Call call, GiftedBook book) => book.DailyAt is { } last && call.World.Clock.DayOf(last) == call.World.Clock.DayOf(call.Now);

    private static Gifted Describe(Call call, GiftedBook book) => new()
    {
        id = book.Round,
        userId = call.Home.Id,
        avatarId = book.AvatarId,
        evtGiftedId = book.Round,
        point = book.Points,
        ranking = Standings(call, book).Place,
        princeRewardReceived = book.WasVisited,
        returnedHome = book.ReturnedHome,
        awayAt = book.AwayAt,
        receivedEvtRewardIds = [.. book.Received],
        isReceivedDailyReward = book.AwayAt is not null || HasParcelOfToday(call, book),
    };

    private static object Create(Call call)
    {
        var gender = (AvatarModelEnums.Gender)call.Form.Int("gender");
        if (!Enum.IsDefined(gender))
        {
            throw new Refusal("there is no such gender");
        }

        if (Current(call) is not null || !CanBringUp(call) || call.World.Events.Running(Name, call.Now) is not { } round || !call.HasCome(round.StartAt) || CreateLimit(call, round).AddHours(1) < call.Now)
        {
            throw Conflict(call, "TooLate");
        }

        // The computer may have slept for days while the knight spoke. The next load would count them for the child, too, which would be unborn then.
        Absence.Settle(call);
        var child = call.World.Neighbours.Stranger(call.Dice.Next(), 0, 1, call.Now, call.Master.RankOf(call.Home.User).level, gender);
        (child.HashCode, child.Relationship, child.Origin, child.Birthday) = (null, null, AvatarOrigin.Gifted, call.Now.AddMinutes(-1));
        (child.Id, child.Name, child.Clarified) = (call.Home.NewId("avatar"), Births.NewName(call, gender), true);
        child.Costume = CostumeRequests.Plain(call, gender);
        child.Ability = new Ability { Vitality = Talented(), Intelligence = Talented(), Charm = Talented(), Personality = 10 + call.Dice.Next(30) };
        call.Home.Avatars.Add(Settlers.MoveIn(child, call.Home.Id));
        // The knight has only just left, so the daily parcels begin tomorrow.
        var book = call.Home.Books.Gifted = new GiftedBook { Round = round.Id, AvatarId = child.Id, DailyAt = call.Now, CountedAbilities = GiftedPoints.AbilitiesOf(child) };
        return new { avatar = child, gifted = Describe(call, book) };

        int Talented() => Talent + call.Dice.Next(11);
    }

    /// <summary>It leaves whatever it is at. Work that it has begun is finished by the butler.</summary>
    private static void TakeAway(Call call, GiftedBook book)
    {
        if (book.AwayAt is not null)
        {
            return;
        }

        GiftedPoints.CountUnreadDiploma(call, book, by: call.Now);
        book.AwayAt = call.Now;
        var home = call.Home;
        if (home.Avatars.Find(book.AvatarId) is not { } child)
        {
            book.ReturnedHome = true;
            return;
        }

        home.NurseryStudents.Where(student => student.AvatarId == child.Id).ToList().ForEach(student => home.NurseryStudents.Remove(student));
        home.SchoolStudents.Where(student => student.AvatarId == child.Id).ToList().ForEach(student => home.SchoolStudents.Remove(student));
        Universities.Leave(call, child);
        child.Work = new Work();
        call.HandOver(child.Id);
        home.Avatars.Remove(child);
        book.Away = child;
    }

    private static Avatar Away(Call call, GiftedBook book) => book.Away ?? throw Conflict(call, "NotAway");

    /// <summary>There is always room for the child that was brought up here.</summary>
    private static Avatar TakeIn(Call call, GiftedBook book)
    {
        var child = Away(call, book);
        (book.ReturnedHome, book.Away) = (true, null);
        return call.Home.Avatars.Add(child);
    }

    private static Avatar Marry(Call call)
    {
        var book = Entered(call);
        var (child, partner) = (Away(call, book), call.Home.Avatars.Get(call.Form.Int("avatar_id")));
        if (partner.SpouseId is not null || partner.Gender == child.Gender || partner.State == AvatarState.Voyaging || Weddings.IsEngaged(call.Home, partner)
            || !LifeStages.CanHaveFamily(call.AgeOf(partner)) || !LifeStages.CanHaveFamily(call.AgeOf(child)))
        {
            throw Conflict(call, "CannotMarry");
        }

        call.Home.Books.FriendVisits.RemoveAll(visit => visit.AvatarId == partner.Id);
        (partner.SpouseId, child.SpouseId, partner.MarriageActivity) = (child.Id, partner.Id, false);
        return TakeIn(call, book);
    }

    private static object? ReceiveVisit(Call call)
    {
        var (book, plan) = (Entered(call), Plan(call));
        if (book.WasVisited || call.Home.Avatars.Find(book.AvatarId) is not { } child || book.AwayAt is not null || GiftedPoints.AbilitiesOf(child).Sum() < plan.PrinceRewardAbility)
        {
            throw Conflict(call, "NotYet");
        }

        book.WasVisited = true;
        call.GiveDrop(plan.PrinceCrystal, plan.PrinceMoney, null);
        plan.PrinceItems.ForEach(goods => call.Give(goods.MstItemId, goods.Amount));
        return null;
    }

    /// <summary>Each day that the child is here the knight sends one thing of each kind.</summary>
    private static List<ResponseGiftedDailyReward> ReceiveParcel(Call call)
    {
        if (Current(call) is not { AwayAt: null, IsClosed: false } book || HasParcelOfToday(call, book))
        {
            return [];
        }

        book.DailyAt = call.Now;
        var parcel = Plan(call).DailyItems.ConvertAll(kind => new ResponseGiftedDailyReward { mstItemId = kind[call.Dice.Next(kind.Length)], amount = 1 });
        parcel.ForEach(row => call.Give(row.mstItemId, row.amount));
        return parcel;
    }
}
