using Data;
using Model;

namespace Marrowby.Server;

/// <summary>Universities: enter, be judged at night, study for two days, come home with a report.</summary>
internal static class Universities
{
    private const int ExaminationExp = 20;
    private const int FirstConcentration = 50;
    private const int SecondsPerPoint = 1800;

    public static void Map(Routes routes)
    {
        routes.Get("/api/universities", call => new { universities = Listed(call).Select(intake => intake.Describe(call)) });
        routes.Get("/api/universities/latest_ranks", LatestRanks);
        routes.Get("/api/universities/entry_counts", call => call.Form.Ids("ids[]").Select(id => Count(call, Intake.Find(call, (int)id))));
        routes.Post("/api/universities/{id:int}/entry", call => Enter(call, intake => call.PayMoney(intake.MoneyFee)));
        routes.Post("/api/universities/{id:int}/entry_with_crystal", call => Enter(call, intake => call.PayCrystals(intake.CrystalFee)));
        routes.Patch("/api/universities/{id:int}/avatars/{avatar:int}/graduate_with_crystal", GraduateNow);
        routes.Patch("/api/universities/{id:int}/avatars/{avatar:int}/receive", Receive);
        routes.Get("/api/universities/top_summary", TopSummary);
        routes.Get("/api/universities/tops", call =>
            TopsOf(call).Where(avatar => avatar.UniversityDegree!.MstUniversityId == call.Form.Int("mst_university_id")).Select(avatar => Party.WriteAnybody(call, avatar)));
        routes.Delete("/api/university_entries/{id:int}/cancel", Cancel);
        routes.Delete("/api/university_entries/{id:int}/confirm", Confirm);
    }

    /// <summary>What happens by the clock: entries are judged, students graduate.</summary>
    public static void Settle(Call call)
    {
        foreach (var entry in call.Home.UniversityEntries.ToList())
        {
            // Avatars that have left the family sit no examination for it.
            if (call.Home.Avatars.Find(entry.AvatarId) is null)
            {
                End(call, entry);
            }
            else
            {
                Judge(call, entry);
            }
        }

        foreach (var avatar in call.Home.Avatars)
        {
            EndStudies(call, avatar);
        }
    }

    /// <summary>
    /// Takes in the diplomas of graduates who have left the family, because a town that is loaded anew doesn't show them. Their rank
    /// points come with those that the family has earned while the player was away.
    /// </summary>
    public static void HandInLeft(Call call)
    {
        foreach (var relative in call.Home.Relatives)
        {
            if (relative.UniversityDegree is { State: DegreeState.Graduated } degree)
            {
                call.Home.Books.Pooled.rankPoint += BeginnerSupport.RankPoints(call, HandIn(call, degree).Points);
            }
        }
    }

    /// <summary>
    /// Ends what an avatar that leaves the family has begun here. Call it while the avatar still lives with the family. Studies whose time has
    /// come count as done, because the diploma brings the town its reward also when the graduate is gone; others are broken off.
    /// </summary>
    public static void Leave(Call call, Avatar avatar)
    {
        BreakOffStudies(call, avatar);
        foreach (var entry in call.Home.UniversityEntries.Where(entry => entry.AvatarId == avatar.Id).ToList())
        {
            End(call, entry);
        }
    }

    /// <summary>Frees a student who goes to live elsewhere. Only studies whose time has come bring a degree.</summary>
    public static void BreakOffStudies(Call call, Avatar avatar)
    {
        EndStudies(call, avatar);
        avatar.UniversityDegree = avatar.UniversityDegree is { State: DegreeState.Undergraduate } ? null : avatar.UniversityDegree;
    }

    /// <summary>Lets a student graduate whose time has come.</summary>
    private static void EndStudies(Call call, Avatar avatar)
    {
        if (avatar.UniversityDegree is { State: DegreeState.Undergraduate } degree && call.HasCome(Intake.Find(call, degree.UniversityId).GraduateAt))
        {
            degree.State = DegreeState.Graduated;
        }
    }

    /// <summary>An examinee's concentration: it fades until the doors close.</summary>
    public static int Concentration(Call call, UniversityEntry entry)
    {
        var limits = call.Master.Config.university;
        var end = Intake.Find(call, entry.UniversityId).EntryEndAt;
        var seconds = ((call.Now > end ? end : call.Now) - entry.LastConcentratedAt).TotalSeconds;
        return UniversityRules.Concentration(limits, entry.LastConcentration, seconds, entry.ConcentrationDecayMultiplier);
    }

    /// <summary>Today's intakes, and older ones as long as one of the family has business there.</summary>
    private static IEnumerable<Intake> Listed(Call call)
    {
        Settle(call);
        if (call.Master.RankOf(call.Home.User).level < call.Master.Config.university.requiredRank)
        {
            return [];
        }

        var current = call.Master.Mst.universities.Where(row => row.enabled).Select(row => Intake.Current(call, row)).ToList();
        var attended = call.Home.UniversityEntries.Select(entry => entry.UniversityId)
            .Concat(call.Home.Avatars.Where(avatar => avatar.UniversityDegree is { State: not DegreeState.Received }).Select(avatar => avatar.UniversityDegree!.UniversityId));
        return current.Concat(attended.Distinct().Except(current.Select(intake => intake.Id)).Select(id => Intake.Find(call, id)));
    }

    private static object Count(Call call, Intake intake) => new { id = intake.Id, count = intake.EntriesAt(call) };

    /// <summary>The places of the family's examinees at a university. Of two who are equally good the one who entered first comes first.</summary>
    private static Dictionary<UniversityEntry, int> Places(Call call, Intake intake) =>
        call.Home.UniversityEntries.Where(entry => entry.UniversityId == intake.Id && call.Home.Avatars.Find(entry.AvatarId) is not null)
            .Select(entry => (Entry: entry, Strength: Strength(call, entry))).OrderByDescending(static own => own.Strength).Index()
            .ToDictionary(static own => own.Item.Entry, own => intake.RankOf(own.Item.Strength) + own.Index);

    /// <summary>Leaves out examinees who were withdrawn while the question was on its way.</summary>
    private static IEnumerable<object> LatestRanks(Call call) =>
        call.Form.Ids("entry_ids[]").Select(id => call.Home.UniversityEntries.Find((int)id)).OfType<UniversityEntry>().GroupBy(entry => entry.UniversityId).Select(group =>
        {
            var intake = Intake.Find(call, group.Key);
            var places = Places(call, intake);
            return new
            {
                id = intake.Id,
                count = intake.EntriesAt(call),
                entries = group.Where(places.ContainsKey).Select(entry =>
                {
                    // The band is a tenth of the field wide, so that the exact place stays open until the results.
                    var place = 1 - ((places[entry] - 1f) / (intake.Others + places.Count));
                    var lower = MathF.Floor(place * 10) / 10;
                    return new { id = entry.Id, lowerPercentile = Math.Min(lower, 0.9f), upperPercentile = Math.Min(lower + 0.1f, 1f) };
                }),
            };
        });

    private static UniversityEntry Enter(Call call, Action<Intake> pay)
    {
        var intake = Intake.Find(call, call.Id());
        var avatar = call.Idle(call.Form.Int("avatar_id"));
        var limits = call.Master.Config.university;
        var building = call.Home.Facilities.First(facility => call.Master.CategoryOf(facility) == FacilityCategory.University);
        var age = call.AgeOf(avatar);
        if (!intake.University.enabled || intake.EntryStartAt > call.Now || intake.EntryEndAt <= call.Now ||
            intake.University.requiredLevel > call.Home.User.Status.level || intake.University.requiredRankLevel > call.Master.RankOf(call.Home.User).level ||
            avatar.UniversityDegree is not null || (age < limits.ageMin && !call.IsGiftedPupil(avatar)) || age > limits.ageMax ||
            call.Home.UniversityEntries.Count >= (building.Capacity ?? 0) || !Array.TrueForAll(intake.University.requirements, row => Meets(avatar, row)))
        {
            throw Refusal.Conflict(call.World.Content.Texts["Server.UniversityClosed"]);
        }

        pay(intake);
        var entry = call.Home.UniversityEntries.Add(new UniversityEntry
        {
            Id = call.Home.NewId("entry"),
            UniversityId = intake.Id,
            AvatarId = avatar.Id,
            LastConcentration = FirstConcentration,
            LastConcentratedAt = call.Now,
            ConcentrationDecayMultiplier = SecondsPerPoint,
        });
        UniversityGifts.Offer(call, entry);
        return entry;
    }

    private static bool Meets(Avatar avatar, MstUniversityRequirement row)
    {
        var ability = row.category switch
        {
            MstUniversityRequirementEnums.Categories.Vitality => avatar.Ability.Vitality,
            MstUniversityRequirementEnums.Categories.Intelligence => avatar.Ability.Intelligence,
            MstUniversityRequirementEnums.Categories.Charm => avatar.Ability.Charm,
            _ => avatar.Ability.Personality,
        };
        return row.relationalOperator == MstUniversityRequirementEnums.RelationalOperators.GraterThanEqual ? ability >= row.value : ability <= row.value;
    }

    /// <summary>Talent for what the university asks for, and a clear head.</summary>
    private static int Strength(Call call, UniversityEntry entry)
    {
        var ability = call.Home.Avatars.Get(entry.AvatarId).Ability;
        var luck = Talismans.EffectOn(call, entry.AvatarId) is { } effect ? effect.vitality + effect.intelligence + effect.charm : 0;
        return ((ability.Vitality + ability.Intelligence + ability.Charm + luck) / 3) + Concentration(call, entry);
    }

    private static void Judge(Call call, UniversityEntry entry)
    {
        var intake = Intake.Find(call, entry.UniversityId);
        if (entry.Rank > 0 || !call.HasCome(intake.EnrollAt))
        {
            return;
        }

        // All at once, so that no two of them have the same place.
        foreach (var (examinee, place) in Places(call, intake))
        {
            (examinee.Rank, examinee.Accepted) = (place, place <= intake.Enrolled);
        }
    }

    private static object? Cancel(Call call)
    {
        var entry = call.Home.UniversityEntries.Get(call.Id());
        if (call.HasCome(Intake.Find(call, entry.UniversityId).EnrollAt))
        {
            throw Refusal.Conflict(call.World.Content.Texts["Server.UniversityClosed"]);
        }

        End(call, entry);
        return null;
    }

    private static object Confirm(Call call)
    {
        var entry = call.Home.UniversityEntries.Get(call.Id());
        Judge(call, entry);
        if (entry.Rank == 0)
        {
            throw Refusal.Conflict(call.World.Content.Texts["Server.UniversityClosed"]);
        }

        End(call, entry);
        call.GainExp(ExaminationExp);
        UniversityDegree? degree = null;
        if (entry.Accepted)
        {
            degree = new UniversityDegree { UniversityId = entry.UniversityId, MstUniversityId = Intake.Find(call, entry.UniversityId).University.id, Rank = entry.Rank };
            call.Home.Avatars.Get(entry.AvatarId).UniversityDegree = degree;
            call.Achieve(MstAchievementEnums.Categories.PassUniversity);
        }

        return new { expPoint = ExaminationExp, universityDegree = degree };
    }

    private static void End(Call call, UniversityEntry entry)
    {
        call.Home.UniversityEntries.Remove(entry);
        foreach (var gift in call.Home.UniversityGifts.Where(gift => gift.UniversityEntryId == entry.Id).ToList())
        {
            call.Home.UniversityGifts.Remove(gift);
        }
    }

    private static UniversityDegree GraduateNow(Call call)
    {
        var degree = DegreeOf(call, call.Home.Avatars.Get(call.Id("avatar")));

        // What the player has agreed to in the last seconds is taken, because the client takes it, too.
        if (degree.State == DegreeState.Undergraduate || call.Form.OptionalInt(Purse.AgreedPrice) > 0)
        {
            call.PayForWait(Intake.Find(call, degree.UniversityId).GraduateAt);
        }

        if (degree.State == DegreeState.Undergraduate)
        {
            (degree.State, degree.HurriedAt) = (DegreeState.Graduated, call.Now);
        }

        return degree;
    }

    private static object Receive(Call call)
    {
        var avatar = GraduateOf(call);
        EndStudies(call, avatar);
        var degree = DegreeOf(call, avatar);
        if (degree.State != DegreeState.Graduated)
        {
            throw Refusal.Conflict(call.World.Content.Texts["Server.UniversityClosed"]);
        }

        var intake = Intake.Find(call, degree.UniversityId);
        var ability = avatar.Ability;
        var before = (ability.Intelligence, ability.Vitality, ability.Charm);
        ability.Intelligence = Taught(ability.Intelligence, intake.University.appliedIntelligence);
        ability.Vitality = Taught(ability.Vitality, intake.University.appliedVitality);
        ability.Charm = Taught(ability.Charm, intake.University.appliedCharm);

        var (grade, points, isFirstTop) = HandIn(call, degree);
        call.GainRank(points);
        return new
        {
            avatarId = avatar.Id,
            beforeIntelligence = before.Intelligence,
            afterIntelligence = ability.Intelligence,
            beforeVitality = before.Vitality,
            afterVitality = ability.Vitality,
            beforeCharm = before.Charm,
            afterCharm = ability.Charm,
            rankPoint = points,
            grade,
            costumePatternPresented = isFirstTop,
        };

        // The upper limit bounds gains, the lower one losses; neither moves an ability that lies beyond it already.
        int Taught(int value, int applied)
        {
            var after = value + applied + (Math.Sign(applied) * call.Dice.Next(4));
            return applied switch
            {
                > 0 => Math.Max(value, Math.Min(after, intake.University.abilityUpperLimit)),
                < 0 => Math.Min(value, Math.Max(after, Math.Max(1, intake.University.abilityLowerLimit))),
                _ => value,
            };
        }
    }

    /// <summary>Takes in a diploma, and gives the patterns that come with it. The rank points are left to the caller.</summary>
    private static (int Grade, int Points, bool IsFirstTop) HandIn(Call call, UniversityDegree degree)
    {
        // Each university gives its patterns once, and counts once among those that the town has won.
        var isFirstTop = degree is { Rank: 1, IsBroughtAlong: false } && TopsOf(call.Home).All(top => top.UniversityDegree!.MstUniversityId != degree.MstUniversityId);
        degree.State = DegreeState.Received;
        var intake = Intake.Find(call, degree.UniversityId);
        if (isFirstTop)
        {
            call.Give(intake.University.topMaleCostumePatternId, 1);
            call.Give(intake.University.topFemaleCostumePatternId, 1);
            call.Home.User.SubStatus.universityTopCount++;
        }

        var grade = UniversityRules.Grade(call.Master.Config.university.reportCountRate, degree.Rank, intake.Enrolled);
        return (grade, 20 - (5 * grade), isFirstTop);
    }

    private static UniversityDegree DegreeOf(Call call, Avatar avatar) =>
        avatar.UniversityDegree is { } degree && degree.UniversityId == call.Id() ? degree : throw new Refusal("nobody like that studies there");

    /// <summary>A graduate may have left the family before the player has read the diploma, which still brings the town its reward.</summary>
    private static Avatar GraduateOf(Call call) =>
        call.Home.FindMember(call.Id("avatar")) ?? throw Refusal.Conflict(call.World.Content.Texts["Server.UniversityClosed"]);

    /// <summary>Shows the latest of each university. The numbers of intakes grow with the days.</summary>
    private static IEnumerable<object> TopSummary(Call call) => TopsOf(call).GroupBy(avatar => avatar.UniversityDegree!.MstUniversityId)
        .Select(group => new { topCount = group.Count(), lastAvatar = Party.WriteAnybody(call, group.MaxBy(static avatar => avatar.UniversityDegree!.UniversityId)!) });

    /// <summary>The best of their years who come from a town.</summary>
    private static IEnumerable<Avatar> TopsOf(Call call)
    {
        var id = call.Form.Int("user_id");
        return Neighbourhood.IsNeighbour(id) ? NeighbourLessons.Tops(call, call.World.Neighbours.At(id, call.Now)) : TopsOf(call.World.Household(id));
    }

    private static IEnumerable<Avatar> TopsOf(Household home) =>
        home.Relatives.Concat(home.Avatars).Where(avatar => avatar.UniversityDegree is { Rank: 1, State: DegreeState.Received, IsBroughtAlong: false });
}
