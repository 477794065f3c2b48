namespace Marrowby;

/// <summary>A trophy for an avatar who was a great help.</summary>
public interface IBusinessMvpModel
{
    int MemberId { get; }

    BusinessTrophy Trophy { get; }

    /// <summary>Null when the avatar has left the family.</summary>
    AvatarModel? Avatar { get; }
}

/// <summary>What a trophy brings.</summary>
public interface IBusinessMvpRewardModel
{
    int RankPoint { get; }

    int GainedFriendSupportPoint { get; }

    /// <summary>The player's points for helping, with these.</summary>
    int ResultFriendSupportPoint { get; }
}

/// <summary>What each rider earns at a departure.</summary>
public interface IBusinessDepartureRewardModel
{
    int Money { get; }

    int RankPoint { get; }

    int ExpPoint { get; }

    int BusinessPoint { get; }
}

/// <summary>Thanks from a player who was helped.</summary>
public interface IBusinessThankRewardModel
{
    /// <summary>Null when that player has left the game.</summary>
    UserProfileModel? User { get; }

    int AssistPoint { get; }
}

public class BusinessMvpModel(Data.BusinessMvp data) : IBusinessMvpModel
{
    public int MemberId => data.memberId;

    public BusinessTrophy Trophy => data.trophy;

    public AvatarModel? Avatar => data.avatar;
}

public class BusinessMvpRewardModel(Data.BusinessMvpReward data) : IBusinessMvpRewardModel
{
    public int RankPoint => data.rankPoint;

    public int GainedFriendSupportPoint => data.gainedFriendSupportPoint;

    public int ResultFriendSupportPoint => data.resultFriendSupportPoint;
}

public class BusinessDepartureRewardModel(Data.BusinessDepartureReward data) : IBusinessDepartureRewardModel
{
    public int Money => data.money;

    public int RankPoint => data.rankPoint;

    public int ExpPoint => data.expPoint;

    public int BusinessPoint => data.businessPoint;
}

public class BusinessThankRewardModel(Data.BusinessThankReward data) : IBusinessThankRewardModel
{
    public UserProfileModel? User => data.user is null ? null : new(data.user);

    public int AssistPoint => data.assistPoint;
}
