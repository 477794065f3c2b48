using Api;

namespace Marrowby;

/// <summary>Those of the family who are in one friend's parade.</summary>
public class ParadeParticipationModel
{
    private Data.ParadeParticipation data;

    public ParadeParticipationModel(Data.ParadeParticipation data)
    {
        this.data = data;
        Update(data);
    }

    public int Id => data.id ?? 0;

    /// <summary>The player has sent no members yet.</summary>
    public bool IsNew => data.id is null;

    public bool IsFinished => data.finished;

    public bool IsExpired => data.expiresAt <= GameTime.Now || EvtParade.Current.endAt <= GameTime.Now;

    /// <summary>The members are home again, or on the way.</summary>
    public bool IsOver => IsFinished || IsExpired;

    public string ParadeOwnerName => data.paradeOwnerName;

    public List<ParadeMemberModel> Members { get; private set; } = [];

    /// <summary>It ends when the last one has been called back.</summary>
    public void Update(Data.ParadeParticipation data)
    {
        this.data = data;
        Members = data.members.ConvertAll(static member => new ParadeMemberModel(member));
        data.finished |= !IsNew && Members.Count == 0;
    }

    public void Update(ParadeParticipationModel other) => Update(other.data);

    public Promise<ParadeParticipationResultModel> ReceiveRewards() =>
        ParadeParticipationApi.ReceiveRewards(this).Select(static result => new ParadeParticipationResultModel(result));
}

/// <summary>What the family brings home from a friend's parade.</summary>
public class ParadeParticipationResultModel(Data.ParadeParticipationResult data)
{
    public string OwnerNickname => data.ownerNickname;

    public List<int> AvatarIds => data.avatarIds;

    public int RankPoint => data.rankPoint;

    public int Money => data.money;

    public int ExpPoint => data.exp;

    public int CheerPoint => data.cheerPoint;

    public int TimeBonusPoint => data.timeBonusPoint;
}
