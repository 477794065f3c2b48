#nullable disable // What an answer leaves out stays null.


namespace Data;

/// <summary>What praise gave one child.</summary>
public struct NurseryPraiseDetail
{
    public int avatarId;
    public int vitality;
    public int intelligence;
    public int charm;
}

/// <summary>Praise with its details. No answer carries it.</summary>
public struct NurseryPraiseReward
{
    /// <summary>Gains per child.</summary>
    public List<NurseryPraiseDetail> details;

    public int giftedPoint;
    public int expPoint;
}
