#nullable disable // What an answer leaves out stays null.

namespace Marrowby;

/// <summary>A marriage proposal. Which of the two avatars comes along tells its direction.</summary>
public partial class ProposalModel : BaseModel
{
    public Approach approach;
    public int fromAvatarId;
    public int toAvatarId;

    /// <summary>Below 0 the match fails.</summary>
    public int compatibility;

    public int fromRewardRankPoint;
    public int toRewardRankPoint;
    public AvatarModel fromAvatar;
    public AvatarModel toAvatar;
    public State state;
    public GameTime invalidateAt;
    public int? mstProposalRejectMessageId;

    /// <summary>The server sends along the avatar of the other family.</summary>
    public bool IsSent => toAvatar is not null;

    public bool IsReceived => fromAvatar is not null;

    public bool Pending => state == State.Pending;

    public bool Hesitant => state == State.Hesitant;

    public bool Rejected => state == State.Rejected;

    /// <summary>It has lapsed.</summary>
    public bool IsInvalid => GameTime.Now >= invalidateAt;

    public enum Approach
    {
        Direct = 0,
        Arranged = 1,
    }

    public enum State
    {
        Pending = 0,
        Hesitant = 1,
        Rejected = 2,
        Accepted = 3,
    }
}
