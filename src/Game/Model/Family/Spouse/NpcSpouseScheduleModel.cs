using R3;

namespace Marrowby;

/// <summary>A visit of computer-run marriage candidates.</summary>
public class NpcSpouseScheduleModel(Data.NpcSpouseSchedule data)
{
    private Data.NpcSpouseSchedule data = data;

    public int Id => data.id;

    public int AvatarId => data.avatarId;

    /// <summary>From when they may come.</summary>
    public GameTime VisibleAt => data.visibleAt;

    /// <summary>When they go; null before they have come.</summary>
    public GameTime? VisibleUntil => data.visibleUntil;

    /// <summary>It is time for them to come.</summary>
    public bool CanBeVisible => data.visibleUntil is null && data.visibleAt <= GameTime.Now;

    /// <summary>The candidates are here.</summary>
    public bool IsVisible => data.visibleUntil is { } until && GameTime.Now <= until;

    /// <summary>They have gone.</summary>
    public bool IsExpired => data.visibleUntil is { } until && until < GameTime.Now;

    /// <summary>The player has seen who has come.</summary>
    public bool HasCandidates => data.candidatesCreated;

    /// <summary>The player has proposed to a candidate, or sent all away.</summary>
    public bool IsCompleted { get; set; }

    public static Promise<List<NpcSpouseScheduleModel>> CurrentSelections() => Api.NpcSpouseScheduleApi.Index();

    /// <summary>They are here at once; the server tells when the next ones come.</summary>
    public Promise<NpcSpouseScheduleModel?> VisibleAndGetNext()
    {
        data.visibleUntil = GameTime.Now.AddSeconds(Game.Config.NpcSpouseSchedule.visibleSpan);
        return Api.NpcSpouseScheduleApi.VisibleAndGetNext(this);
    }

    public Promise<List<NpcAvatarModel>> Candidates()
    {
        data.candidatesCreated = true;
        return Api.NpcSpouseScheduleApi.Candidates(this).Conflict(_ => IsCompleted = true);
    }

    /// <summary>Resolves with the spouse, or with a candidate without an id, who has said no.</summary>
    public Promise<AvatarModel> Propose(NpcAvatarModel candidate) => Propose("propose", candidate);

    public Promise<AvatarModel> ProposeWithCrystal(NpcAvatarModel candidate) => Propose("propose_with_crystal", candidate);

    public Promise<AvatarModel> ProposeWithRing(NpcAvatarModel candidate) => Propose("propose_with_ring", candidate);

    public Promise<Unit> IgnoreCandidates()
    {
        IsCompleted = true;
        return Api.NpcSpouseScheduleApi.Ignore(this);
    }

    private Promise<AvatarModel> Propose(string way, NpcAvatarModel candidate)
    {
        IsCompleted = true;
        return Api.NpcSpouseScheduleApi.Propose(way, this, candidate);
    }
}
