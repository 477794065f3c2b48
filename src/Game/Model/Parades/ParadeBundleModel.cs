using Api;
using R3;

namespace Marrowby;

/// <summary>The parade of a town with all that belongs to it.</summary>
public class ParadeBundleModel
{
    private readonly ReactiveProperty<int> unreceivedPointRewardCount = new(0);
    private readonly ReactiveProperty<int> unreceivedFinishedCountRewardCount = new(0);

    public ParadeBundleModel(Data.ParadeBundle data)
    {
        Parade = data.parade is null ? null : new ParadeModel(data.parade);
        Summary = new ParadeSummaryModel(data.summary ?? new Data.ParadeSummary());
        Manneries = data.manneries.ConvertAll(static record => new AvatarParadeManneriModel(record));
        Participations = data.participations.ConvertAll(static record => new ParadeParticipationModel(record));
        ReceivedRewards = data.receivedRewards.ConvertAll(static record => new ParadeReceivedRewardModel(record));
        LastUpdatedAt = GameTime.Now;
        if (data.summary is not null)
        {
            CountRewards();
        }
    }

    /// <summary>A new bundle without a parade.</summary>
    public static ParadeBundleModel EmptyBundle => new(new Data.ParadeBundle { manneries = [], participations = [], receivedRewards = [] });

    /// <summary>None until the first of the event.</summary>
    public ParadeModel? Parade { get; private set; }

    public ParadeSummaryModel Summary { get; }

    public List<AvatarParadeManneriModel> Manneries { get; }

    /// <summary>In the parades of friends.</summary>
    public List<ParadeParticipationModel> Participations { get; }

    public List<ParadeReceivedRewardModel> ReceivedRewards { get; }

    /// <summary>When the server was last asked for news, whether or not it answered.</summary>
    public GameTime LastUpdatedAt { get; private set; }

    public ReadOnlyReactiveProperty<int> UnreceivedPointRewardCount => unreceivedPointRewardCount;

    public ReadOnlyReactiveProperty<int> UnreceivedFinishedCountRewardCount => unreceivedFinishedCountRewardCount;

    /// <summary>Both together: now, and whenever one changes.</summary>
    public Observable<int> UnreceivedRewardCount => unreceivedPointRewardCount.CombineLatest(unreceivedFinishedCountRewardCount, static (points, nobles) => points + nobles);

    public bool IsFirstParadeCreated => Parade is not null;

    public bool IsExistRecievableReward => EvtParade.Current.rewards.Exists(IsUnreceived);

    /// <summary>The player's own. Empty, without a request, while the event isn't shown.</summary>
    public static Promise<ParadeBundleModel> Show(EvtParade? current) => Load(current, ParadeApi.Bundle);

    /// <summary>That of a visited town.</summary>
    public static Promise<ParadeBundleModel> NeighborShow(EvtParade? current, int userId) => Load(current, () => ParadeApi.NeighborBundle(userId));

    public Promise<ParadeBundleModel> Reload() => ParadeApi.Bundle().Done(Update).Select(_ => this);

    /// <summary>Brings what it holds up to date. Nothing is added and nothing dropped.</summary>
    public void Update(Data.ParadeBundle data)
    {
        Update(data.parade, data.participations);
        Summary.Update(data.summary);
        foreach (var record in data.manneries)
        {
            Manneries.Find(manneri => manneri.AvatarId == record.avatarId)?.Update(record);
        }

        LastUpdatedAt = GameTime.Now;

        // A noble who has just left may have earned a reward.
        CountRewards();
    }

    /// <summary>Asks what has changed. Resolves with whether anything has.</summary>
    public Promise<bool> DiffUpdate()
    {
        var request = ParadeApi.Diff(LastUpdatedAt);
        LastUpdatedAt = GameTime.Now;
        return request.Done(diff => Update(diff.parade, diff.participations)).Select(static diff => diff.parade is not null || diff.participations.Count > 0);
    }

    /// <summary>The new one takes the place of the last.</summary>
    public Promise<ParadeModel> CreateParade() => ParadeModel.Create().Done(parade => Parade = parade);

    public void UpdateParticipation(ParadeParticipationModel participation)
    {
        if (Participations.Find(known => known.Id == participation.Id) is { } held)
        {
            held.Update(participation);
        }
        else
        {
            Participations.Add(participation);
        }
    }

    public void RemoveParticipation(ParadeParticipationModel participation) => Participations.Remove(participation);

    public AvatarParadeManneriModel FindOrCreateManneri(int avatarId)
    {
        var manneri = Manneries.Find(known => known.AvatarId == avatarId);
        if (manneri is null)
        {
            Manneries.Add(manneri = new AvatarParadeManneriModel(new Data.AvatarParadeManneri { avatarId = avatarId }));
        }

        return manneri;
    }

    /// <summary>Cures boredom. The caller takes the price from the purse.</summary>
    public Promise<Unit> ReduceManneri(ParadeMemberModel member) => member.IsNew ? ManneriOf(member).Reduce() : member.ReduceManneri().Done(_ => CureAvatar(member));

    /// <inheritdoc cref="ReduceManneri"/>
    public Promise<Unit> ReduceManneriWithCrystal(ParadeMemberModel member) =>
        member.IsNew ? ManneriOf(member).ReduceWithCrystal() : member.ReduceManneriWithCrystal().Done(_ => CureAvatar(member));

    public bool IsRewardReceived(EvtParadeReward reward) => ReceivedRewards.Exists(received => received.ReceivedRewardId == reward.id);

    public bool IsUnreceivedPointReward(EvtParadeReward r) => r.category == EvtParadeReward.Category.TotalPoint && IsUnreceived(r);

    public bool IsUnreceivedFinishedCountReward(EvtParadeReward r) => r.category == EvtParadeReward.Category.NobleFinishedCount && IsUnreceived(r);

    public void AddTotalPoint(int point)
    {
        Summary.AddTotalPoint(point);
        CountRewards();
    }

    /// <summary>Takes a reward from the server. The caller adds it to the player's belongings.</summary>
    public Promise<ParadeReceivedRewardModel> ReceivedReward(EvtParadeReward reward) => ParadeReceivedRewardModel.Receive(reward).Done(received =>
    {
        ReceivedRewards.Add(received);
        CountRewards();
    });

    private static Promise<ParadeBundleModel> Load(EvtParade? current, Func<Promise<Data.ParadeBundle>> request) =>
        current is { IsVisible: true } ? request().Select(static data => new ParadeBundleModel(data)) : Promises.Resolved(EmptyBundle);

    private void Update(Data.Parade? parade, List<Data.ParadeParticipation> participations)
    {
        if (parade is not null)
        {
            Parade?.Update(parade);
        }

        foreach (var record in participations)
        {
            Participations.Find(participation => participation.Id == record.id)?.Update(record);
        }
    }

    private AvatarParadeManneriModel ManneriOf(ParadeMemberModel member) => FindOrCreateManneri(member.AvatarId!.Value);

    private void CureAvatar(ParadeMemberModel member)
    {
        if (member.IsOfFamily)
        {
            ManneriOf(member).Decrease();
        }
    }

    private bool IsUnreceived(EvtParadeReward reward) => reward.CanReceive(Summary) && !IsRewardReceived(reward);

    private void CountRewards()
    {
        var rewards = EvtParade.Current?.rewards ?? [];
        unreceivedPointRewardCount.Value = rewards.Count(IsUnreceivedPointReward);
        unreceivedFinishedCountRewardCount.Value = rewards.Count(IsUnreceivedFinishedCountReward);
    }
}
