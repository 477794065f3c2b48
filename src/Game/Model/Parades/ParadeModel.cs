/*
 * Keeps the state of a parade on this device and replaces it with what the server answers.
 * Requests that bring a whole parade go through Take, which runs Update and then resolves with
 * this same object; those that change who takes part go through TakeMembers. Flags and countdowns
 * are worked out from data and the clock at each read, while Members and CurrentNoble are built
 * from data and have to be renewed together with it, as Update does.
 */
using Api;

namespace Marrowby;

/// <summary>
/// One parade: people take their places, it starts, one noble after the other comes, it is finished, and after a wait the next can be
/// made.
/// </summary>
public class ParadeModel
{
    private Data.Parade data;

    public ParadeModel(Data.Parade data)
    {
        this.data = data;
        Update(data);
    }

    /// <summary>Always the same list; the members in it are new after each answer.</summary>
    public List<ParadeMemberModel> Members { get; } = [];

    public ParadeNobleModel? CurrentNoble { get; private set; }

    public int MaxMandatoryAvatarCount => data.maxMandatoryAvatarCount;

    public int MaxOptionalAvatarCount => data.maxOptionalAvatarCount;

    public int MandatoryAvatarCount => Members.Count(static member => member.IsMandatory);

    public int OptionalAvatarCount => Members.Count(static member => member.IsOptional);

    /// <summary>
    /// Optional places may stay empty, but the count of mandatory members must match exactly: of 3
    /// places, 3 filled give true and 2 give false.
    /// </summary>
    public bool CanStart => !IsStarted && MaxMandatoryAvatarCount == MandatoryAvatarCount;

    public bool IsStarted => data.startedAt.HasValue;

    public bool IsFinished => data.finished;

    public GameTime? StartedAt => data.startedAt;

    public GameTime? ReEnableAt => data.reEnableAt;

    /// <summary>No parade outlasts the event.</summary>
    public GameTime? EndAt => data.endAt > EvtParade.Current.endAt ? EvtParade.Current.endAt : data.endAt;

    /// <summary>Its time is up.</summary>
    public bool IsEnded => GameTime.Now >= EndAt;

    public int SecondsUntilEnd => IsStarted && !IsFinished ? SecondsUntil(EndAt) : 0;

    /// <summary>
    /// While reEnableAt is null the comparison is false, so a finished parade without that time
    /// allows no next one.
    /// </summary>
    public bool CanCreateNextParade => IsFinished && data.reEnableAt < GameTime.Now;

    public int SecondsUntilReEnable => IsFinished ? SecondsUntil(data.reEnableAt) : 0;

    /// <summary>A noble was sent away.</summary>
    public bool IsPenalty => data.penalty;

    public bool IsPrince2 => data.isPrince2;

    public bool IsKnight => !IsFinished && CurrentNoble?.NobleType == ParadeNobleType.Knight;

    /// <summary>The knight is cheered as soon as the parade starts.</summary>
    public bool IsNobleCheerStarted => IsStarted && !IsFinished && (IsKnight || CurrentNoble is { IsCheerStarted: true });

    public static Promise<ParadeModel> Create() => ParadeApi.Create().Select(static data => new ParadeModel(data));

    public void Update(Data.Parade data)
    {
        this.data = data;
        UpdateCurrentNoble(data.currentNoble);
        UpdateMembers(data.members);
    }

    public void UpdateCurrentNoble(Data.ParadeNoble? nobleData)
    {
        if (nobleData is not null && CurrentNoble?.Id == nobleData.id)
        {
            // The same noble keeps the same object, so screens that hold it see the new data and
            // its own penalty flag survives. Another id gets a new object.
            CurrentNoble.Update(nobleData);
        }
        else
        {
            CurrentNoble = nobleData is null ? null : new ParadeNobleModel(nobleData);
        }
    }

    public void UpdateMembers(List<Data.ParadeMember> members)
    {
        Members.Clear();
        Members.AddRange(members.Select(static member => new ParadeMemberModel(member)));
    }

    public Promise<ParadeModel> Reload() => Take(ParadeApi.Show());

    /// <summary>
    /// Members to add are sent by avatar id, which leaves out the butler. Those to remove are sent
    /// by member id, so a candidate among them, having none, makes Ids throw. The result is the
    /// Members list itself, not a copy.
    /// </summary>
    public Promise<List<ParadeMemberModel>> AssignMembers(List<ParadeMemberModel> addMembers, List<ParadeMemberModel> removeMembers, bool isMandatory) =>
        ParadeApi.AssignMembers(ParadeMemberModel.AvatarIds(addMembers), ParadeMemberModel.Ids(removeMembers), isMandatory).Done(TakeMembers).Select(_ => Members);

    /// <summary>Calls a retired supporter for crystals. Resolves with the new member.</summary>
    public Promise<ParadeMemberModel?> AssignOb(bool isMandatory) => ParadeApi.AssignOb(isMandatory)
        .Done(answer => TakeMembers(answer.members))
        .Select(answer => Members.Find(member => member.AvatarId == answer.assignedAvatarId));

    public Promise<ParadeModel> Start() => Take(ParadeApi.Start());

    public Promise<ParadeModel> ReduceReEnableTime(int seconds) => Take(ParadeApi.ReduceReEnableTime(seconds));

    public Promise<ParadeModel> ReduceReEnableTimeWithCrystal(int seconds) => Take(ParadeApi.ReduceReEnableTimeWithCrystal(seconds));

    /// <summary>Only on this device.</summary>
    public void ReleaseAllMembers() => Members.Clear();

    /// <summary>Only on this device.</summary>
    public void ForceFinish()
    {
        ReleaseAllMembers();
        // Written into data, so the next Update replaces it with what the server says.
        data.finished = true;
    }

    /// <summary>
    /// No moment, or one that has passed, gives 0. Parts of a second are dropped: 1.9 seconds left
    /// give 1.
    /// </summary>
    private static int SecondsUntil(GameTime? moment) => moment is { } then ? Math.Max(0, (int)(then - GameTime.Now).TotalSeconds) : 0;

    private Promise<ParadeModel> Take(Promise<Data.Parade> request) => request.Done(Update).Select(_ => this);

    private void TakeMembers(List<Data.ParadeMember> members)
    {
        UpdateMembers(members);
        // Only the members come in here, so the time of the change is read from the game clock.
        data.lastChangedAt = GameTime.Now;
    }
}
