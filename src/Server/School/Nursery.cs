using Data;
using Model;

namespace Marrowby.Server;

/// <summary>Children at play: a few hours each time, praised by visitors, taught when a tutor is there.</summary>
internal static class Nursery
{
    /// <summary>No hand strokes a child more often within one gesture.</summary>
    private const int MostPraises = 100;

    private static readonly TimeSpan Stay = TimeSpan.FromHours(4);

    /// <summary>The client counts a child's pause from the last stroke, the server only from the end of the gesture.</summary>
    private static readonly TimeSpan LongestGesture = TimeSpan.FromMinutes(1);

    public static void Map(Routes routes)
    {
        routes.Get("/api/nursery", call => call.Home.NurseryStudents);
        routes.Patch("/api/nursery/play", Play);
        routes.Patch("/api/nursery/force_return", Return);
        routes.Post("/api/nursery/praise", Praise);
        routes.Patch("/api/nursery/reports/receive", ReceiveReports);
    }

    /// <summary>Ends the stays that ran out during an absence. A tutor keeps the children until the lesson is over.</summary>
    public static void Settle(Call call)
    {
        if (call.Home.Tutor is null)
        {
            foreach (var student in call.Home.NurseryStudents.Where(student => call.HasCome(student.ReturnAt)).ToList())
            {
                call.Home.NurseryStudents.Remove(student);
            }
        }

        Tell(call, call.Home);
    }

    /// <summary>
    /// What friends read in their lists. They look at any time, also when the children's time ended while their player was away, so it is
    /// told anew for each of them.
    /// </summary>
    public static UserSubStatus Tell(Call call, Household home)
    {
        var status = home.User.SubStatus;
        (status.existTutor, status.existChild) = (home.Tutor is not null, home.NurseryStudents.Any(student => home.Tutor is not null || student.ReturnAt > call.Now));
        return status;
    }

    /// <summary>Ends a stay. With a tutor in the house there is a report of it.</summary>
    public static NurseryReport? SendHome(Call call, NurseryStudent student)
    {
        call.Home.NurseryStudents.Remove(student);
        call.Release(student.AvatarId, null);
        return call.Home.Tutor is { } tutor && call.Home.Avatars.Find(student.AvatarId) is { } child
            ? call.Home.NurseryReports.Add(Tutors.Report(call, tutor, student, child))
            : null;
    }

    private static NurseryStudent Play(Call call)
    {
        Settle(call);
        var child = call.Idle(call.Form.Int("avatar_id"));
        var nursery = call.Home.Facilities.First(facility => call.Master.CategoryOf(facility) == FacilityCategory.Nursery);
        if (!LifeStages.CanPlay(call.AgeOf(child)) || child.Ability.Personality == 0 || call.Home.NurseryStudents.Count >= (nursery.Capacity ?? 0))
        {
            throw new Refusal($"avatar {child.Id} cannot play in the nursery now");
        }

        return call.Home.NurseryStudents.Add(new NurseryStudent
        {
            Id = call.Home.NewId("nursery"),
            FacilityId = nursery.Id,
            AvatarId = child.Id,
            StartAt = call.Now,
            ReturnAt = call.Now + Stay,
        });
    }

    private static object Return(Call call)
    {
        var student = call.Home.NurseryStudents.Get(call.Form.Int("avatar_id"));
        var isAdult = !LifeStages.CanPlay(call.AgeOf(call.Home.Avatars.Get(student.AvatarId)));

        // What the player has agreed to is taken, because the client takes it, too: in the last seconds, or for a child that has just
        // grown up.
        if (call.Form.OptionalInt(Purse.AgreedPrice) > 0 || (!isAdult && !call.HasCome(student.ReturnAt)))
        {
            call.PayForWait(student.ReturnAt);
        }

        student.ReturnAt = student.ReturnAt < call.Now ? student.ReturnAt : call.Now;
        return new { nurseryFacilityStudent = student, nurseryReport = SendHome(call, student) };
    }

    /// <summary>A child at play in another town as the visitor finds it: it remembers who has praised it before.</summary>
    public static NurseryStudent AsVisited(Call call, NurseryStudent student)
    {
        var mood = MoodOf(call, student.AvatarId);
        return new NurseryStudent
        {
            Id = student.Id,
            FacilityId = student.FacilityId,
            AvatarId = student.AvatarId,
            StartAt = student.StartAt,
            ReturnAt = student.ReturnAt,
            PraiseCount = mood?.Count ?? 0,
            PraisedAt = mood?.At,
        };
    }

    /// <summary>
    /// What the client's gestures brought. In the own town the children gain at once; elsewhere the visitor gets points for
    /// the next load, and another player finds a summary at the board of the nursery.
    /// </summary>
    private static object? Praise(Call call)
    {
        var target = call.Form.Int("target_user_id");
        var results = call.Form.Keyed("results");
        if (results.Count > MostPraises)
        {
            throw new Refusal("nobody can praise so many");
        }

        foreach (var (index, result) in results)
        {
            var avatarId = int.TryParse(index, out var id) ? id : 0;
            var (mind, body, charm, exp) = (result.Count("intelligence"), result.Count("vitality"), result.Count("charm"), result.Count("exp_point"));
            var (gains, praises) = (mind + body + charm + exp, mind + body + charm + exp + result.Count("none"));
            if (praises > MostPraises)
            {
                throw new Refusal("nobody can praise like that");
            }

            // Only what a child was glad of counts as a good deed, wherever it lives.
            call.Achieve(MstAchievementEnums.Categories.PraiseChild, gains);
            var gain = new NurseryPraiseDetail { avatarId = avatarId, intelligence = mind, vitality = body, charm = charm };
            if (target == call.Home.Id)
            {
                PraiseAtHome(call, gain, exp, praises);
            }
            else
            {
                PraiseElsewhere(call, target, gain, exp, praises);
            }
        }

        return null;
    }

    private static void PraiseAtHome(Call call, NurseryPraiseDetail gain, int exp, int praises)
    {
        var student = call.Home.NurseryStudents.Get(gain.avatarId);
        var child = call.Home.Avatars.Get(student.AvatarId);
        var gains = gain.intelligence + gain.vitality + gain.charm + exp;
        student.PraiseCount = Count(call, child, student.PraiseCount, student.PraisedAt, gains, praises);
        student.TotalPraiseCount += praises;
        student.PraisedAt = call.Now;
        child.Ability.Intelligence = NurseryRules.Raise(child.Ability.Intelligence, gain.intelligence);
        child.Ability.Vitality = NurseryRules.Raise(child.Ability.Vitality, gain.vitality);
        child.Ability.Charm = NurseryRules.Raise(child.Ability.Charm, gain.charm);
        call.GainExp(Earned(call, exp), isSupportActive: false);
        GiftedPoints.Add(call, GiftedPoints.ForPraise(call, child.Id, gains));
    }

    /// <summary>
    /// The count is kept by the visitor: a player who strokes the same child at home must not find it tired. That player may have ended the
    /// friendship during the visit. What the visitor has earned remains.
    /// </summary>
    private static void PraiseElsewhere(Call call, int target, NurseryPraiseDetail gain, int exp, int praises)
    {
        var host = Neighbourhood.IsNeighbour(target) ? null : call.World.Household(target);
        var child = (host is null ? call.World.Neighbours.Person(gain.avatarId, call.Now) : host.FindMember(gain.avatarId)) ?? throw new Refusal($"there is no child {gain.avatarId}");
        var (growth, books) = (gain.intelligence + gain.vitality + gain.charm, call.Home.Books);
        var before = MoodOf(call, child.Id);
        books.Praised = books.Praised.Where(mood => MoodOf(call, mood.Key) is not null).ToDictionary();
        books.Praised[child.Id] = new Mood(Count(call, child, before?.Count ?? 0, before?.At, growth + exp, praises), call.Now);
        books.Pooled.expPoint += Earned(call, exp);
        books.Pooled.rankPoint += growth * BeginnerSupport.RankPoints(call, 1);
        if (host is { User.SubStatus.praisable: true } && host.NurseryStudents.Find(child.Id) is not null && Friends.AreFriends(call, target))
        {
            Praises.Add(call, host, praises, exp, gain);
        }

        GiftedPoints.PraiseElsewhere(call, target, child.Id, growth + exp, growth);
    }

    /// <summary>How a child of another town likes the player's praise. It has forgotten after the time that a stay takes.</summary>
    private static Mood? MoodOf(Call call, int avatarId) => call.Home.Books.Praised.GetValueOrDefault(avatarId) is { } mood && mood.At + Stay > call.Now ? mood : null;

    /// <summary>Beginners get more for each single word of praise.</summary>
    private static int Earned(Call call, int exp) => exp * BeginnerSupport.Exp(call, 1);

    /// <summary>How often the child has been praised in its present mood, after so many strokes more. Refuses gains that the mood doesn't allow.</summary>
    private static int Count(Call call, Avatar child, int count, GameTime? praisedAt, int gains, int praises)
    {
        var recovered = praisedAt is { } last && last.AddSeconds(NurseryRules.RecoverSeconds(child.Ability.Personality)) < call.Now + LongestGesture;
        var pleasure = NurseryRules.PleasureCount(child.Ability.Personality);

        // The client tells of praise in bunches, so one of them may reach over a pause of the child. Strokes that bring nothing are free.
        if (gains > Math.Max(0, (2 * (pleasure + 1)) - (recovered ? 0 : count)))
        {
            throw new Refusal($"child {child.Id} has had enough praise");
        }

        return (recovered && count <= pleasure + NurseryRules.AngerCount(child.Ability.Personality) ? 0 : count) + praises;
    }

    private static object? ReceiveReports(Call call)
    {
        foreach (var id in call.Form.Ids("nursery_facility_student_ids[]"))
        {
            if (call.Home.NurseryReports.Find((int)id) is not { } report)
            {
                continue;
            }

            if (call.Home.Avatars.Find(report.AvatarId) is { } child)
            {
                // Another report or praise may have come first.
                child.Ability.Intelligence = NurseryRules.Raise(child.Ability.Intelligence, report.Intelligence + report.BonusIntelligence);
                child.Ability.Vitality = NurseryRules.Raise(child.Ability.Vitality, report.Vitality + report.BonusVitality);
                child.Ability.Charm = NurseryRules.Raise(child.Ability.Charm, report.Charm + report.BonusCharm);
            }

            call.GainRank(report.RankPointFromIntelligence + report.RankPointFromVitality + report.RankPointFromCharm);
            call.GainExp(report.ExpPoint + report.BonusExpPoint);
            call.Home.NurseryReports.Remove(report);
        }

        return null;
    }
}
