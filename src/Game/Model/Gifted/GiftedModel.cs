/*
 * Holds the gifted child's record as last loaded and derives from it, the running event and the
 * clock what can happen next. Update replaces the whole record, while the other requests change
 * single fields, and only after the server has answered. Create or Show must have brought a record
 * before points are added or such a field is written. Changes to points or taken rewards end in
 * Recount, which feeds the observable count.
 */
using Api;
using R3;

namespace Marrowby;

/// <inheritdoc cref="IGiftedModel"/>
public class GiftedModel : IGiftedModel, IGiftedAction
{
    public const int AwayAge = GiftedRules.AwayAge;

    /// <summary>
    /// Kept apart from the record, so that ids survive when Update replaces it.
    /// </summary>
    private readonly List<int> receivedEvtRewardIds = [];
    private readonly ReactiveProperty<int> unreceivedPointRewardCount = new();
    private Data.Gifted? data;

    public int AvatarId => data?.avatarId ?? 0;

    public AvatarModel? Avatar => data is { awayAt: null } ? Game.User.Avatars.FindByID(data.avatarId) : null;

    public int Point => data?.point ?? 0;

    public int CurrentRanking => data?.ranking ?? 0;

    public int BeforeRanking { get; private set; } = int.MaxValue;

    public GameTime? AwayAt => data?.awayAt;

    public bool IsEntered => data is not null;

    public bool IsVisitRewardReceived => data is { princeRewardReceived: true };

    /// <summary>
    /// Also true without a record, which is why WillGoAway asks for IsEntered as well.
    /// </summary>
    public bool IsGrowing => AwayAt is null;

    public bool IsReturnedHome => data is { returnedHome: true };

    public bool WillVisit => data is { princeRewardReceived: false, returnedHome: false } && EvtGifted.Current is { IsActive: true } evt
        && Avatar?.ability is { } ability && ability.Vitality + ability.Intelligence + ability.Charm >= evt.Prince2RewardAbility;

    /// <summary>
    /// Once points can no longer be won, age doesn't matter; before that, a child that can't be
    /// found isn't old enough, since null &gt;= AwayAge is false.
    /// </summary>
    public bool WillGoAway => IsEntered && IsGrowing && EvtGifted.Current is { IsVisible: true } evt && (!evt.IsActive || Avatar?.Age >= AwayAge);

    public bool WillReturnHome => !IsGrowing && !IsReturnedHome && EvtGifted.Current is { IsVisible: true };

    public IReadOnlyList<int> ReceivedEvtRewardIds => receivedEvtRewardIds;

    public bool IsReceivedDailyReward => data is { isReceivedDailyReward: true };

    public ReadOnlyReactiveProperty<int> UnreceivedPointRewardCount => unreceivedPointRewardCount;

    public void AddPoint(int point)
    {
        data!.point += point;
        Recount();
    }

    public bool IsGiftedAvatar(AvatarModel? avatar) => data is { awayAt: null } && avatar?.id == data.avatarId;

    /// <summary>
    /// Unlike IsGiftedAvatar, this stays true while the child is away.
    /// </summary>
    public bool IsReturnGiftedAvatar(AvatarModel? avatar) => data is { returnedHome: false } && avatar?.id == data.avatarId;

    /// <summary>Rewards that were taken stay taken, whatever a later record says.</summary>
    public void Update(Data.Gifted? record)
    {
        // A null record clears the child but leaves the taken ids and the count as they were.
        data = record;
        if (record is not null)
        {
            // Except also drops repeats: with 1 and 2 known and 2, 3, 3 reported, only 3 is added.
            receivedEvtRewardIds.AddRange([.. (record.receivedEvtRewardIds ?? []).Except(receivedEvtRewardIds)]);
            Recount();
        }
    }

    public Promise<AvatarModel> Create(AvatarModel.Gender gender) => GiftedApi.Create(gender).Done(answer => Update(answer.gifted)).Select(static answer => answer.avatar);

    public Promise<IGiftedModel?> Show() => GiftedApi.Show().Done(Update).Select(record => record is null ? null : (IGiftedModel?)this);

    public Promise<AvatarModel> GetAvatar() => GiftedApi.GetAvatar();

    /// <summary>A diploma that nobody has read brings its points now, so the record is loaded anew.</summary>
    public Promise<Unit> GoAway() => GiftedApi.GoAway().Done(_ =>
    {
        data!.awayAt = GameTime.Now;
        // Not awaited: the caller's promise doesn't depend on this reload, and the time set above
        // serves until its record arrives.
        Show();
    });

    public Promise<AvatarModel> Marry(AvatarModel spouse) => GiftedApi.Marry(spouse).Done(_ => data!.returnedHome = true);

    public Promise<AvatarModel> Adopt() => GiftedApi.Adopt().Done(_ => data!.returnedHome = true);

    public Promise<Unit> Refuse() => GiftedApi.Refuse().Done(_ => data!.returnedHome = true);

    public Promise<Unit> ReceiveVisitReward() => GiftedApi.ReceiveVisitReward().Done(_ => data!.princeRewardReceived = true);

    public Promise<Unit> ReceiveReward(int rewardId) => GiftedApi.ReceiveReward(rewardId).Done(_ =>
    {
        receivedEvtRewardIds.Add(rewardId);
        Recount();
    });

    /// <summary>
    /// The right side is read before either assignment, so a move from place 40 to 25 leaves 40 as
    /// the former place and 25 as the current one.
    /// </summary>
    public Promise<Unit> UpdateRanking() => GiftedApi.Polling().Done(place => (BeforeRanking, data!.ranking) = (data.ranking, place)).AsUnit();

    public Promise<List<Data.ResponseGiftedDailyReward>> ReceiveDailyReward() => GiftedApi.ReceiveDailyReward().Done(_ => data!.isReceivedDailyReward = true);

    /// <summary>
    /// Ranking rewards don't count, nor do those without a point value, as null &lt;= Point is
    /// false. With 100 points, rewards at 50, 100 and 200, and the first one taken, the result is
    /// 1; without an event it is 0.
    /// </summary>
    private void Recount() => unreceivedPointRewardCount.Value = EvtGifted.Current?.rewards
        .Count(reward => reward.category == EvtGiftedReward.Category.Point && reward.point <= Point && !receivedEvtRewardIds.Contains(reward.id)) ?? 0;
}
