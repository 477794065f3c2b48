namespace Marrowby.Server;

/// <summary>Tutors for the nursery, hired by the hour.</summary>
internal static class Tutors
{
    private const int ForBody = 0;
    private const int ForMind = 1;
    private const int ForCharm = 2;
    private const int ForAll = 3;

    /// <summary>Every three hours of lessons bring a point of ability.</summary>
    private const int HoursForPoint = 3;
    private const int ManyPraises = 10;

    /// <summary>The tutor praises, too; that counts with what the player did before the lesson.</summary>
    private const int MinutesForPraise = 20;

    public static void Map(Routes routes)
    {
        routes.Get("/api/tutor", call => new { freeFlg = !call.Home.Books.HadTutor, tutor = call.Home.Tutor, nurseryReports = call.Home.NurseryReports });
        routes.Post("/api/tutor", Hire);
        routes.Patch("/api/tutor/leave", Leave);
    }

    /// <summary>What a child learned until now: more of it the longer the lesson was, and a little extra when it was praised much.</summary>
    public static NurseryReport Report(Call call, Tutor tutor, NurseryStudent student, Avatar child)
    {
        var end = tutor.CompleteAt < call.Now ? tutor.CompleteAt : call.Now;
        var begin = tutor.CreatedAt > student.StartAt ? tutor.CreatedAt : student.StartAt;
        var points = (int)Math.Max(0, Math.Ceiling((end - begin).TotalHours / HoursForPoint));
        var praises = student.TotalPraiseCount + (int)Math.Max(0, (end - begin).TotalMinutes / MinutesForPraise);
        var praised = praises >= ManyPraises;
        var bonus = praised && points > 0 ? 1 : 0;

        // The teacher of everything teaches each thing half as well.
        var share = tutor.Category == ForAll ? (points + 1) / 2 : points;
        int Gain(int category, int ability, int gain) => tutor.Category == category || tutor.Category == ForAll ? NurseryRules.Raise(ability, gain) - ability : 0;
        var (mind, body, charm) = (Gain(ForMind, child.Ability.Intelligence, share), Gain(ForBody, child.Ability.Vitality, share), Gain(ForCharm, child.Ability.Charm, share));
        return new NurseryReport
        {
            Id = student.Id,
            NurseryFacilityStudentId = student.Id,
            AvatarId = child.Id,
            Intelligence = mind,
            Vitality = body,
            Charm = charm,
            ExpPoint = points,
            Behavior = praised ? 0 : praises >= ManyPraises / 2 ? 1 : 2,
            BonusIntelligence = Gain(ForMind, child.Ability.Intelligence + mind, bonus),
            BonusVitality = Gain(ForBody, child.Ability.Vitality + body, bonus),
            BonusCharm = Gain(ForCharm, child.Ability.Charm + charm, bonus),
            BonusExpPoint = bonus * points,
            RankPointFromIntelligence = mind,
            RankPointFromVitality = body,
            RankPointFromCharm = charm,
            PraiseCount = praises,
        };
    }

    private static Tutor Hire(Call call)
    {
        var (hours, category) = (call.Form.Int("hour"), call.Form.Int("category"));
        var prices = call.Master.Config.tutorPrice;
        if (category is < ForBody or > ForAll || call.Home.Tutor is not null)
        {
            throw new Refusal("no such tutor can come now");
        }

        call.PayCrystals(hours == prices.lowerHour ? call.Home.Books.HadTutor ? prices.lowerPrice : 0
            : hours == prices.middleHour ? prices.middlePrice
            : hours == prices.highHour ? prices.highPrice
            : throw new Refusal($"no tutor comes for {hours} hours"));

        foreach (var student in call.Home.NurseryStudents.Where(student => !NurseryRules.StaysForTutor(student.ReturnAt, call.Now)).ToList())
        {
            call.Home.NurseryStudents.Remove(student);
        }

        call.Home.Books.HadTutor = true;
        return call.Home.Tutor = new Tutor { Category = category, CreatedAt = call.Now, CompleteAt = call.Now.AddHours(hours) };
    }

    /// <summary>The tutor goes and all children too. Answers every report that waits, since the answer replaces the client's list.</summary>
    private static object Leave(Call call)
    {
        foreach (var student in call.Home.NurseryStudents.ToList())
        {
            Nursery.SendHome(call, student);
        }

        call.Home.Tutor = null;
        return call.Home.NurseryReports;
    }
}
