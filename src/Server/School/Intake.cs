using Data;

namespace Marrowby.Server;

/// <summary>
/// One year's class of a university. Every university takes one a day: recruiting until the evening, results an hour later,
/// graduation two days later. The other examinees are computer-run; how many and how good they are follows from the intake.
/// </summary>
internal sealed class Intake
{
    private const int DaysPerUniversity = 100_000;

    /// <summary>With the results of the day before, so that those who play in the evening can enter, too.</summary>
    private const int Opens = Judges - 24;
    private const int Closes = 19;
    private const int Judges = 20;
    private const int StudyDays = 2;
    private const int FewestExaminees = 60;

    private readonly Chance chance;
    private readonly int day;

    private Intake(MstUniversity university, DateTimeOffset midnight, int day)
    {
        University = university;
        this.day = day;
        Id = (university.id * DaysPerUniversity) + day;
        chance = new Chance(Id);
        EntryStartAt = midnight.AddHours(Opens);
        EntryEndAt = midnight.AddHours(Closes);
        EnrollAt = midnight.AddHours(Judges);
        GraduateAt = midnight.AddHours(Judges).AddDays(StudyDays);
    }

    public int Id { get; }

    public MstUniversity University { get; }

    public GameTime EntryStartAt { get; }

    public GameTime EntryEndAt { get; }

    public GameTime EnrollAt { get; }

    public GameTime GraduateAt { get; }

    /// <summary>The computer-run examinees. One more is expected from the town.</summary>
    public int Others => FewestExaminees - 1 + chance.Next(1, 80);

    public int Enrolled => (int)Math.Ceiling((Others + 1) * University.passRate / 100.0);

    /// <summary>The intake of a university whose results are not out yet.</summary>
    public static Intake Current(Call call, MstUniversity university)
    {
        var today = Of(call, university, DayNumber(call, call.Now));
        return today.EnrollAt > call.Now ? today : Of(call, university, today.day + 1);
    }

    /// <summary>Refuses ids that no intake ever had.</summary>
    public static Intake Find(Call call, int id)
    {
        var university = Array.Find(call.Master.Mst.universities, row => row.id == id / DaysPerUniversity);
        return university.id > 0 ? Of(call, university, id % DaysPerUniversity) : throw new Refusal($"there is no intake {id}");
    }

    /// <summary>Those who have entered so far, with the household's own examinees.</summary>
    public int EntriesAt(Call call) => call.Home.UniversityEntries.Count(entry => entry.UniversityId == Id) + (int)(Others * Math.Clamp((call.Now - EntryStartAt) / (EntryEndAt - EntryStartAt), 0, 1));

    /// <summary>The place of an examinee of that strength among the computer-run ones.</summary>
    public int RankOf(int strength)
    {
        var better = 0;
        for (var i = 1; i <= Others; i++)
        {
            if (Strength(i) > strength)
            {
                better++;
            }
        }

        return better + 1;
    }

    /// <summary>The intake in the client's form, with the household's own examinees.</summary>
    public object Describe(Call call) => new
    {
        id = Id,
        mstUniversityId = University.id,
        annualNumber = day,
        entryStartAt = EntryStartAt,
        entryEndAt = EntryEndAt,
        enrollAt = EnrollAt,
        graduateAt = GraduateAt,
        batchEndedAt = EnrollAt <= call.Now + Tolerance.Early ? EnrollAt : (GameTime?)null,
        entryCount = EntriesAt(call),
        enrolledCount = Enrolled,
        entries = call.Home.UniversityEntries.Where(entry => entry.UniversityId == Id),
        entryFee = new UniversityEntryFee { universityId = Id, money = MoneyFee, crystal = CrystalFee },
    };

    public int MoneyFee => 100 * University.requiredLevel;

    public int CrystalFee => Math.Max(5, University.requiredLevel / 3);

    private static Intake Of(Call call, MstUniversity university, int day)
    {
        var offset = call.World.Clock.Now.Offset;
        return new Intake(university, new DateTimeOffset(DateTime.UnixEpoch.AddDays(day).Ticks, offset), day);
    }

    private static int DayNumber(Call call, GameTime moment) => (int)(call.World.Clock.DayOf(moment) - DateTime.UnixEpoch).TotalDays;

    /// <summary>Around what the university asks for; some are much better.</summary>
    private int Strength(int examinee)
    {
        var asked = University.requirements.Where(row => row.relationalOperator == Model.MstUniversityRequirementEnums.RelationalOperators.GraterThanEqual).Select(row => row.value).DefaultIfEmpty(20).Max();
        return asked + 20 + chance.Next(10 + examinee, 45) + chance.Next(500 + examinee, 45);
    }
}
