using Model;

namespace Marrowby;

/// <summary>One of two players who meet.</summary>
public class LocationMatchingUserModel(Data.LocationMatchingUser data)
{
    /// <summary>The player himself.</summary>
    public LocationMatchingUserModel(UserModel user)
        : this(new Data.LocationMatchingUser { userId = user.Id, nickname = user.Nickname, level = user.Level, mstRankId = user.Rank.Id })
    {
    }

    /// <summary>The room in which the player waits; only a sender is told of one.</summary>
    public int? RoomId => data.roomId;

    public int UserId => data.userId;

    public string Nickname => data.nickname;

    public int Level => data.level;

    public MstRank MstRank { get; } = Game.Mst.Ranks.FetchById(data.mstRankId);

    /// <summary>Null for a player who is no friend.</summary>
    public FriendCategory? FriendCategory => data.friendCategory;

    /// <summary>The two families have never married this way.</summary>
    public bool IsFirstTime { get; private set; }

    /// <summary>The player himself is the sender of this pair.</summary>
    public bool IsSender => RoomId is not null;

    public bool IsReceiver => !IsSender;

    public Promise<bool> CheckMarriageWith(UserModel user) =>
        Api.LocationMatchingApi.IsFirstMarriage(IsSender ? user.Id : UserId, IsSender ? UserId : user.Id).Done(isFirst => IsFirstTime = isFirst);

    public void DidCompleteFirstTime() => IsFirstTime = false;

    public UserProfileModel ToPlayer() => new(new Data.UserProfile { nickname = Nickname, mstRankId = MstRank.Id, level = Level });
}
