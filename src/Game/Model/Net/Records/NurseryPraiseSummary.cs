#nullable disable // What an answer leaves out stays null.

using Marrowby;

namespace Data;

/// <summary>A friend's praise for the nursery children.</summary>
public class NurseryPraiseSummary
{
    /// <summary>The summary's id, sent back to receive its reward.</summary>
    public int id;

    /// <summary>The praising friend.</summary>
    public int userId;

    /// <summary>The friend's family name.</summary>
    public string userNickname;

    public int praiseCount;
    public int giftedPoint;

    /// <summary>Experience of the reward.</summary>
    public int expPoint;

    public int vitality;
    public int intelligence;
    public int charm;

    /// <summary>When the reward can no longer be received.</summary>
    public GameTime expiresAt;

    /// <summary>Gains per child.</summary>
    public List<NurseryPraiseDetail> details;

    /// <summary>The friend's family head.</summary>
    public AvatarModel headAvatar;
}
