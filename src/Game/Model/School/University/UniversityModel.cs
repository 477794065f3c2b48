#nullable disable // What an answer leaves out stays null.

using Api;
using Model;

namespace Marrowby;

/// <summary>One intake of a university.</summary>
public class UniversityModel : BaseModel
{
    public int mstUniversityId;
    public int annualNumber;
    public GameTime entryStartAt;

    /// <summary>Grading begins.</summary>
    public GameTime entryEndAt;

    /// <summary>Results are out, and those admitted enrol.</summary>
    public GameTime enrollAt;

    public GameTime graduateAt;

    /// <summary>The judgement is complete.</summary>
    public GameTime? batchEndedAt;

    public int entryCount;
    public int enrolledCount;
    public List<UniversityEntryModel> entries = [];
    public Data.UniversityEntryFee entryFee;

    /// <summary>The player has changed something, so its count and the places of its examinees are out of date.</summary>
    public bool IsDirty { get; private set; }

    /// <summary>Examinees can enter, withdraw and be given things.</summary>
    public bool CanEntry => entryStartAt <= GameTime.Now && GameTime.Now < entryEndAt;

    /// <summary>It recruits, or grades.</summary>
    public bool IsCurrentTerm => entryStartAt <= GameTime.Now && GameTime.Now < enrollAt;

    public bool IsEntryEnded => entryEndAt < GameTime.Now;

    public bool IsEnrolled => enrollAt < GameTime.Now;

    public bool IsJudged => batchEndedAt is not null;

    public bool IsGraduated => graduateAt < GameTime.Now;

    public MstUniversity MstUniversity => Game.Mst.Universities.FetchById(mstUniversityId);

    public int EntryMoney => entryFee.money;

    public int EntryCrystal => entryFee.crystal;

    public static Promise<UniversityCollection> All() => UniversityApi.Index().Select(static data => new UniversityCollection(data.universities ?? []));

    public static Promise<AvatarCollection> Tops(UserModel user, MstUniversity mstUniversity) => UniversityApi.Tops(user, mstUniversity);

    public static Promise<List<UserUniversity>> TopSummary(UserModel user) => UniversityApi.TopSummary(user);

    /// <summary>Null when the avatar doesn't sit its examination.</summary>
    public UniversityEntryModel EntryOf(AvatarModel avatar) => entries.Find(entry => entry.avatarId == avatar.id);

    public void AddEntry(UniversityEntryModel entry)
    {
        entries.Add(entry);
        entryCount++;
        IsDirty = true;
    }

    /// <summary>The examination is over; the avatar still counts among those who sat it.</summary>
    public void DestroyEntry(UniversityEntryModel entry) => entries.Remove(entry);

    /// <summary>Withdraws the examinee.</summary>
    public void RemoveEntry(UniversityEntryModel entry)
    {
        DestroyEntry(entry);
        entryCount--;
        IsDirty = true;
    }

    public void ClearDirty()
    {
        entries.ForEach(static entry => entry.IsDirty = false);
        IsDirty = false;
    }

    /// <summary>Takes over a newer record of the same intake. Entries that stay keep their objects, which screens may hold.</summary>
    public void Update(UniversityModel univ)
    {
        (mstUniversityId, annualNumber, entryFee) = (univ.mstUniversityId, univ.annualNumber, univ.entryFee);
        (entryStartAt, entryEndAt, enrollAt, graduateAt, batchEndedAt) = (univ.entryStartAt, univ.entryEndAt, univ.enrollAt, univ.graduateAt, univ.batchEndedAt);
        (entryCount, enrolledCount, IsDirty) = (univ.entryCount, univ.enrolledCount, false);
        UniversityCollection.Merge(entries, univ.entries, static (kept, fresh) => kept.Update(fresh));
    }

    public void Update(PartialUpdate update)
    {
        (entryCount, IsDirty) = (update.count, false);
        foreach (var rank in update.entries ?? [])
        {
            entries.Find(entry => entry.id == rank.id)?.UpdateRank(rank);
        }
    }

    public int CurrentConcentration(UniversityEntryModel entry) =>
        UniversityRules.Concentration(Game.Config.University, entry.lastConcentration, Elapsed(entry), entry.concentrationDecayMultiplier);

    /// <summary>Seconds until the examinee loses the next point.</summary>
    public int ConcentrationDownRemainingTime(UniversityEntryModel entry) =>
        (int)Math.Floor(entry.concentrationDecayMultiplier - (Elapsed(entry) % entry.concentrationDecayMultiplier));

    public bool IsMaxCurrentConcentration(UniversityEntryModel entry) => CurrentConcentration(entry) == Game.Config.University.concentrationMax;

    /// <summary>The grade that the report will have.</summary>
    public UniversityReportModel.Grade PresumeReceiveReportGrade(UniversityDegreeModel degree) =>
        (UniversityReportModel.Grade)UniversityRules.Grade(Game.Config.University.reportCountRate, degree.rank, enrolledCount);

    public Promise<UniversityEntryModel> Entry(AvatarModel avatar) => UniversityApi.Entry(this, avatar).Done(AddEntry);

    public Promise<UniversityEntryModel> EntryWithCrystal(AvatarModel avatar) => UniversityApi.EntryWithCrystal(this, avatar).Done(AddEntry);

    public Promise<UniversityDegreeModel> GraduateWithCrystal(AvatarModel avatar) =>
        UniversityApi.GraduateWithCrystal(this, avatar).Done(degree => avatar.universityDegree = degree);

    public Promise<UniversityReportModel> Receive(AvatarModel avatar) => UniversityApi.Receive(this, avatar).Done(_ => avatar.universityDegree.Receive());

    /// <summary>Concentration no longer falls once the doors are closed.</summary>
    private GameTime CalcConcentrationBaseTime() => IsEntryEnded ? entryEndAt : GameTime.Now;

    private double Elapsed(UniversityEntryModel entry) => Math.Max(0, (CalcConcentrationBaseTime() - entry.lastConcentratedAt).TotalSeconds);

    /// <summary>How many have entered an intake, and perhaps where the family's examinees stand.</summary>
    public struct PartialUpdate
    {
        public int id;
        public int count;
        public List<UniversityEntryModel.Rank> entries;
    }

    /// <summary>The top graduates that a town has of one university.</summary>
    public struct UserUniversity
    {
        public int topCount;

        /// <summary>The graduate's degree tells which university it is.</summary>
        public AvatarModel lastAvatar;
    }
}
