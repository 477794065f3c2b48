using Data;
using static Data.ParadeReception;
using Grade = Marrowby.ParadeNobleResultModelEnums.Grade;

namespace Marrowby.Server;

/// <summary>The nobles of a parade, one after the other: their anger, and what their visits bring.</summary>
internal static class Nobles
{
    /// <summary>So often a noble puts up with being asked for something else.</summary>
    private const int MostAngers = 4;

    /// <summary>Added to the parade's time for a noble who is sent away.</summary>
    private const int PenaltySeconds = 3 * 3600;

    /// <summary>The most cheers that count in one passing, for each member.</summary>
    private const int MostCheers = 1500;

    /// <summary>
    /// By grade, from excellent on: the longest visit, its points, and each member's share of coins and experience in percent.
    /// </summary>
    private static readonly (int Seconds, int Bonus, int Share)[] Grades =
        [(600, 200, 150), (ParadeRules.GoodLimitSeconds, 120, 125), (3600, 60, 100), (ParadeRules.BadLimitSeconds, 20, 75), (int.MaxValue, 0, 50)];

    public static void Map(Routes routes)
    {
        routes.Get("/api/parade/noble", call => Parades.Current(call).currentNoble);
        routes.Patch("/api/parade/noble/change_demand", ChangeDemand);
        routes.Patch("/api/parade/noble/reduce_demand", ReduceDemand);
        routes.Patch("/api/parade/noble/appease", Appease);
        routes.Patch("/api/parade/noble/reduce_angry_time", BuyPeace);
        routes.Patch("/api/parade/noble/finish", Finish);
    }

    /// <summary>In the order in which they come.</summary>
    public static ParadeNobleType[] Train(bool isPrince2) =>
        [ParadeNobleType.Knight, ParadeNobleType.Minister, ParadeNobleType.Princess, isPrince2 ? ParadeNobleType.Prince2 : ParadeNobleType.Prince,
            ParadeNobleType.Queen, ParadeNobleType.King];

    public static void Bring(Call call, ParadeBook book, ParadeNobleType type)
    {
        var noble = new ParadeNoble { id = call.Home.NewId("noble"), paradeId = book.Summary.totalCount + 1, nobleType = type, startedAt = call.Now, friendDeliveries = [] };
        noble.demand = type == ParadeNobleType.Knight ? null : NobleDemands.Draw(call, noble);
        (book.Parade!.currentNoble, book.Parade.lastChangedAt) = (noble, call.Now);
        (book.Angered, book.Deliveries) = (0, []);
    }

    /// <summary>The present noble, who must have a wish. Marks the parade as changed.</summary>
    public static ParadeNoble Wishing(Call call)
    {
        var parade = Parades.Open(call);
        parade.lastChangedAt = call.Now;
        return parade.currentNoble is { demand: not null } noble ? noble : throw Parades.Changed(call);
    }

    /// <summary>The present noble, who must be calm and wait for the player's own goods.</summary>
    public static ParadeNoble Waiting(Call call) => Wishing(call) is { demand.helpRequested: false } noble && !IsAngry(call, noble) && NobleDemands.Missing(noble.demand) > 0
        ? noble
        : throw Parades.Changed(call);

    /// <summary>Coins and experience for one member of a visit that went as usual.</summary>
    public static (int Money, int Exp) Wage(Call call) => (10 + (2 * call.Home.User.Status.level), 2 + (call.Home.User.Status.level / 4));

    public static void Pay(Call call, ParadeBook book, int points, int rankPoint, int exp, int money)
    {
        book.Summary.totalPoint = (int)Math.Min((long)book.Summary.totalPoint + points, ProgressRules.MaxAmount);
        call.GainRank(rankPoint);
        call.GainExp(exp);
        call.Earn(money);
    }

    private static bool IsAngry(Call call, ParadeNoble noble) => noble.angryUntil is { } until && !call.HasCome(until);

    private static ParadeNoble ChangeDemand(Call call)
    {
        var noble = Waiting(call);
        if (!ParadeEvent.Of(call).setting.CanChangeDemand(noble.nobleType, call.Home.User.Status.level, call.Master.RankOf(call.Home.User).level))
        {
            throw Parades.Changed(call);
        }

        noble.demand = NobleDemands.Draw(call, noble);
        return Anger(call, noble, ParadeNobleModelEnums.AngryReason.Change);
    }

    /// <summary>Half of what is missing is let off.</summary>
    private static ParadeNoble ReduceDemand(Call call)
    {
        var noble = Waiting(call);
        noble.demand.requiredAmount -= NobleDemands.Missing(noble.demand) is >= 2 and var missing ? missing / 2 : throw Parades.Changed(call);
        return Anger(call, noble, ParadeNobleModelEnums.AngryReason.Reduce);
    }

    /// <summary>Each time it takes longer, and with the queen and the king longer still.</summary>
    private static ParadeNoble Anger(Call call, ParadeNoble noble, ParadeNobleModelEnums.AngryReason reason)
    {
        if (noble.isAngryCountMax)
        {
            throw Parades.Changed(call);
        }

        var angered = ++Parades.Book(call).Angered;
        var receptions = OfCategory(ParadeEvent.Of(call).Receptions, call.Master.RankOf(call.Home.User).category).FindAll(row => row.nobleType == noble.nobleType);
        (noble.isAngryCountMax, noble.angryReason, noble.angryStartedAt) = (angered >= MostAngers, reason, call.Now);
        noble.evtParadeReceptionId = receptions[call.Dice.Next(receptions.Count)].id;
        SetAnger(call, noble, angered + (noble.nobleType is ParadeNobleType.Queen or ParadeNobleType.King ? 2 : 1));
        return noble;
    }

    private static void SetAnger(Call call, ParadeNoble noble, int level) =>
        (noble.angryStartedAt, noble.angryUntil) = level > 0
            ? (noble.angryStartedAt, call.Now.AddSeconds(ParadeEvent.Of(call).setting.angryUntilByLevel[level]))
            : ((GameTime?)null, (GameTime?)null);

    /// <summary>Calms the noble by two levels when the member suits perfectly, else by one; the aptitude is the chance in percent.</summary>
    private static ParadeNoble Appease(Call call)
    {
        var (noble, plan) = (Wishing(call), ParadeEvent.Of(call));
        var avatarId = call.Form.Int("avatar_id");
        var member = Parades.Open(call).members.Find(one => one.avatarId == avatarId);
        if (!(noble.angryUntil > call.Now) || member is not { manneri: < ParadeRules.ManneriLimit } || ParadeMembers.PersonOf(call, member) is not { } host)
        {
            throw Parades.Changed(call);
        }

        var level = plan.setting.AngryLevel(noble.angryUntil.Value - call.Now);
        var aptitude = ParadeRules.Aptitude(plan.Receptions.Find(row => row.id == noble.evtParadeReceptionId)!, call.QualitiesOf(host));
        if (ParadeRules.CanAppease(aptitude, level) && call.Dice.Next(100) < aptitude)
        {
            SetAnger(call, noble, level - (GetAptitudeGrade(aptitude) == AptitudeGrade.Best ? 2 : 1));
        }

        ParadeMembers.Bore(call, Parades.Book(call), member);
        return noble;
    }

    private static object? BuyPeace(Call call)
    {
        var noble = Wishing(call);
        call.PayForWait(noble.angryUntil ?? throw Parades.Changed(call), CrystalCalculator.ReduceParadeNobleAngryTime);
        SetAnger(call, noble, 0);
        return null;
    }

    private static ParadeNobleResult Finish(Call call)
    {
        var book = Parades.Book(call);
        if (book.Parade is not { finished: false, startedAt: not null, endAt: { } end } parade)
        {
            throw Parades.Changed(call);
        }

        var noble = parade.currentNoble;
        var elapsed = (int)Math.Max(0, ((end < call.Now ? end : call.Now) - noble.startedAt).TotalSeconds);
        var (cheers, isOver, isSentAway) = (call.Form.Int("cheer_point"), call.HasCome(end), call.Form.Flag("penalty"));
        var isContent = !isSentAway && (noble.demand is null || NobleDemands.Missing(noble.demand) == 0) && !IsAngry(call, noble);

        // A noble who is cheered was seen off in time, even if the parade's time ran out before the request came.
        var grade = isContent && (!isOver || cheers > 0) ? GradeOf(elapsed, cheers)
            : isOver ? (end >= Parades.Round(call).EndAt ? Grade.EventEnd : Grade.Timeup)
            : isSentAway ? Grade.RageQuit
            : throw Parades.Changed(call);
        var result = new ParadeNobleResult { nobleType = noble.nobleType, grade = grade, membersCount = parade.members.Count, elapsedTime = elapsed };
        if (grade <= Grade.Poor)
        {
            Reward(call, book, result);
        }
        else if (grade == Grade.RageQuit)
        {
            parade.penalty = true;
            result.elapsedTime += PenaltySeconds;
        }

        result.totalTime = parade.totalTime += result.elapsedTime;
        GoOn(call, book, grade);
        (result.isLast, result.averageTime) = (parade.finished, book.Summary.averageTime);
        return result;
    }

    /// <summary>By the length of the visit. Without a single cheer the noble is content at best.</summary>
    private static Grade GradeOf(int seconds, int cheers)
    {
        var grade = (Grade)Array.FindIndex(Grades, row => seconds <= row.Seconds);
        return cheers > 0 || grade > Grade.Normal ? grade : Grade.Normal;
    }

    private static void Reward(Call call, ParadeBook book, ParadeNobleResult result)
    {
        var ((_, bonus, share), (money, exp)) = (Grades[(int)result.grade], Wage(call));
        result.cheerPoint = Math.Clamp(call.Form.Int("cheer_point"), 0, MostCheers * ParadeMembers.CheerPoint(call, book.Parade!.members));
        result.timeBonusPoint = result.nobleType == ParadeNobleType.Knight ? 0 : bonus;
        result.trendPoint = KingTrend.Bonus(ParadeEvent.Of(call).KingTrends, call.Home, result.cheerPoint + result.timeBonusPoint);
        result.money = money * share / 100 * result.membersCount;
        result.exp = exp * share / 100 * result.membersCount;
        result.rankPoint = result.nobleType is ParadeNobleType.Queen or ParadeNobleType.King ? result.membersCount : 0;
        book.Summary.nobleFinishedCount++;
        Pay(call, book, result.cheerPoint + result.timeBonusPoint + result.trendPoint, result.rankPoint, result.exp, result.money);
    }

    /// <summary>Brings the next noble, or ends the parade. One whose time ran out counts with all of it.</summary>
    private static void GoOn(Call call, ParadeBook book, Grade grade)
    {
        var (parade, summary) = (book.Parade!, book.Summary);
        if (!call.HasCome(parade.endAt!.Value) && parade.currentNoble.nobleType != ParadeNobleType.King)
        {
            var train = Train(parade.isPrince2);
            Bring(call, book, train[Array.IndexOf(train, parade.currentNoble.nobleType) + 1]);
            return;
        }

        Parades.Finish(call, parade);
        parade.lastChangedAt = call.Now;
        if (grade != Grade.EventEnd)
        {
            summary.totalTime += parade.totalTime;
            summary.averageTime = summary.totalTime / ++summary.totalCount;
        }
    }
}
