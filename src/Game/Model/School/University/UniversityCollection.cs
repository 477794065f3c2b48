using Api;
using R3;

namespace Marrowby;

/// <summary>The intakes that concern the town. News from the server goes into the objects that are here, so screens may hold them.</summary>
public sealed class UniversityCollection : List<UniversityModel>
{
    private GameTime? lastRankCheckAt;

    public UniversityCollection()
    {
    }

    public UniversityCollection(IEnumerable<UniversityModel> universities)
        : base(universities)
    {
    }

    public List<UniversityModel> CanEntries => FindAll(static university => university.CanEntry);

    public bool ExistsCanEntry => Exists(static university => university.CanEntry);

    public UniversityModel? FindById(int id) => Find(university => university.id == id);

    public UniversityModel? FindByMstId(int id) => Find(university => university.mstUniversityId == id);

    public UniversityModel? FindByEntryedAvatar(AvatarModel avatar) => Find(university => university.EntryOf(avatar) is not null);

    public bool ExistEntryingAvatar(AvatarModel avatar) => FindByEntryedAvatar(avatar) is not null;

    public List<UniversityEntryModel> AllEntries() => [.. this.SelectMany(static university => university.entries)];

    /// <summary>Those that recruit or grade.</summary>
    public UniversityCollection Currents() => new(FindAll(static university => university.IsCurrentTerm));

    /// <summary>The one by which the screens tell the time of the year.</summary>
    public UniversityModel? LastUniversity() => Find(static university => university.IsCurrentTerm) ?? Find(static university => university.graduateAt > GameTime.Now);

    /// <summary>Withdraws the avatar, if it has entered anywhere.</summary>
    public void RemoveEntry(AvatarModel avatar)
    {
        if (FindByEntryedAvatar(avatar) is { } university)
        {
            university.RemoveEntry(university.EntryOf(avatar));
        }
    }

    /// <summary>Asks the server for everything anew.</summary>
    public Promise<Unit> Update() => UniversityModel.All().Done(fresh => Merge(this, fresh, static (kept, newer) => kept.Update(newer))).AsUnit();

    /// <summary>Asks how many have entered those that recruit.</summary>
    public Promise<Unit> UpdateCounts() =>
        ExistsCanEntry ? UniversityApi.EntryCounts(CanEntries).Done(PartialUpdate).AsUnit() : Promises.Resolved(Unit.Default);

    /// <summary>Asks where the family's examinees stand.</summary>
    public Promise<Unit> UpdateCountAndRanks()
    {
        lastRankCheckAt = GameTime.Now;
        return AllEntries() is not { Count: > 0 } entries ? Promises.Resolved(Unit.Default) : UniversityApi.LatestRanks(entries).Done(updates =>
        {
            PartialUpdate(updates);
            ForEach(static university => university.ClearDirty());
        }).AsUnit();
    }

    /// <summary>At once after the player has changed something, otherwise now and then.</summary>
    public bool ShouldUpdateCountAndLatestRanks() => lastRankCheckAt is not { } last
        || Exists(static university => university.IsDirty || university.entries.Exists(static entry => entry.IsDirty))
        || last.AddSeconds(Game.Config.University.entryCountCheckInterval) < GameTime.Now;

    /// <summary>What is gone goes, what stays is brought up to date, and what is new comes last.</summary>
    internal static void Merge<T>(List<T> kept, List<T> fresh, Action<T, T> update)
        where T : BaseModel
    {
        kept.RemoveAll(model => !fresh.Exists(newer => newer.id == model.id));
        foreach (var newer in fresh)
        {
            if (kept.Find(model => model.id == newer.id) is { } known)
            {
                update(known, newer);
            }
            else
            {
                kept.Add(newer);
            }
        }
    }

    private void PartialUpdate(List<UniversityModel.PartialUpdate> updates) => updates.ForEach(update => FindById(update.id)?.Update(update));
}
