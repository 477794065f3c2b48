using Api;

namespace Marrowby;

/// <summary>A noble who visits the town.</summary>
public class ParadeNobleModel : ParadeNobleModelEnums
{
    private Data.ParadeNoble data;
    private List<ParadeNobleDeliveryModel> friendDeliveries = [];

    /// <summary>The player has sent the noble away.</summary>
    private bool penalty;

    public ParadeNobleModel(Data.ParadeNoble data)
    {
        this.data = data;
        Update(data);
    }

    public enum Emotion
    {
        Happy = 0,
        Normal = 1,
        Angry1 = 2,
        Angry2 = 3,
        Angry3 = 4,
    }

    public int Id => data.id;

    public ParadeNobleType NobleType => data.nobleType;

    /// <summary>The knight has none.</summary>
    public ParadeNobleDemandModel? Demand { get; private set; }

    /// <summary>The reception that would calm the noble.</summary>
    public EvtParadeReception? EvtParadeReception { get; private set; }

    /// <summary>The noble allows no further change of the wish.</summary>
    public bool IsAngryCountMax => data.isAngryCountMax;

    public GameTime? AngryStartedAt => data.angryStartedAt;

    public GameTime? AngryUntil => data.angryUntil;

    public AngryReason Reason => data.angryReason;

    public bool IsAngry => data.angryUntil > GameTime.Now;

    public int CurrentAngryLevel => data.angryUntil is { } until ? AngryLevel(until - GameTime.Now) : 0;

    public Emotion CurrentEmotion => NobleType == ParadeNobleType.Knight ? Emotion.Normal : penalty ? Emotion.Angry3 : CurrentAngryLevel switch
    {
        0 => Patience,
        1 or 2 => Emotion.Angry1,
        3 or 4 => Emotion.Angry2,
        _ => Emotion.Angry3,
    };

    public int UnreadFriendDeliveryCount => friendDeliveries.Count(static delivery => !delivery.IsRead);

    public bool IsCheerStarted => ParadeNobleRecord.FindByParadeNobleId(Id) is not null;

    /// <summary>The noble's mood by the length of the visit.</summary>
    private Emotion Patience => (int)(GameTime.Now - data.startedAt).TotalSeconds switch
    {
        <= ParadeRules.GoodLimitSeconds when Demand is { IsCompleted: true } => Emotion.Happy,
        <= ParadeRules.BadLimitSeconds => Emotion.Normal,
        _ => Emotion.Angry1,
    };

    public static int AngryLevel(TimeSpan remaining) => EvtParade.Current.setting.AngryLevel(remaining);

    public static bool IsChangeDemandLevel(UserModel user, ParadeNobleType nobleType) => EvtParade.Current.setting.CanChangeDemand(nobleType, user.Level, user.Rank.Level);

    /// <summary>None for what is no noble.</summary>
    public static DummyAvatarModel? ToAvatarModel(ParadeNobleType type) => Enum.TryParse<DummyType>($"{type}", out var figure) ? DummyAvatarModelFactory.Create(figure, 1) : null;

    public DummyAvatarModel ToAvatarModel() => ToAvatarModel(NobleType)!;

    public void Update(Data.ParadeNoble data)
    {
        this.data = data;
        Demand = data.demand is null ? null : Demand ?? new ParadeNobleDemandModel(data.demand);
        Demand?.Update(data.demand!);
        friendDeliveries = [.. (data.friendDeliveries ?? []).Select(static delivery => new ParadeNobleDeliveryModel(delivery))];
        EvtParadeReception = EvtParade.Current.FindReceptionById(data.evtParadeReceptionId);
    }

    /// <summary>Notes that the cheering has begun, so that a new start of the game goes on with the result.</summary>
    public void StartCheer() => ParadeNobleStorage.FindOrCreate(Id);

    /// <summary>Kept on this device until the visit is finished.</summary>
    public void Cheer(int cheerPoint)
    {
        var record = ParadeNobleStorage.FindOrCreate(Id);
        record.IncreaseCheerPoint(cheerPoint);
        record.Save();
    }

    /// <summary>Ends the visit. Cheers count for nothing when the player sends the noble away.</summary>
    public Promise<ParadeNobleResultModel> Finish(bool penalty) => ParadeNobleApi.Finish(penalty ? 0 : ParadeNobleRecord.FindByParadeNobleId(Id)?.CheerPoint ?? 0, penalty)
        .Select(static result => new ParadeNobleResultModel(result))
        .Done(_ =>
        {
            this.penalty = penalty;
            ParadeNobleStorage.DeleteNoble();
        });

    public Promise<ParadeNobleModel> Reload() => Take(ParadeNobleApi.Show());

    public Promise<ParadeNobleModel> ChangeDemand() => Take(ParadeNobleApi.ChangeDemand());

    public Promise<ParadeNobleModel> ReduceDemand() => Take(ParadeNobleApi.ReduceDemand());

    public Promise<ParadeNobleModel> Appease(ParadeMemberModel member) => Take(ParadeNobleApi.Appease(member));

    public Promise<ParadeNobleModel> ReduceAngryTime() => ParadeNobleApi.ReduceAngryTime().Done(_ => RecoverAngry()).Select(_ => this);

    public void RecoverAngry() => (data.angryStartedAt, data.angryUntil) = (null, null);

    private Promise<ParadeNobleModel> Take(Promise<Data.ParadeNoble> request) => request.Done(Update).Select(_ => this);
}
