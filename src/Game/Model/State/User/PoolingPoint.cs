namespace Model;

/// <summary>What was earned while the player was away. It is given once.</summary>
public readonly struct PoolingPoint(Data.PoolingPoint data)
{
    public int ExpPoint => data.expPoint;

    public int RankPoint => data.rankPoint;

    public int GiftedPoint => data.giftedPoint;

    public int GiftedSkillPoint => data.giftedSkillPoint;
}
