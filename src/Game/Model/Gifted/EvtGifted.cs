#nullable disable // What an answer leaves out stays null.

using Model;

namespace Marrowby;

/// <summary>Families bring up a gifted child. Answers are read straight into it.</summary>
public class EvtGifted
{
    public int id;
    public GameTime startAt;

    /// <summary>Until when points are won.</summary>
    public GameTime endAt;

    /// <summary>Until when the child leaves and comes back, and rewards can be taken.</summary>
    public GameTime displayUntil;

    /// <summary>Until when the knight brings children.</summary>
    public GameTime createLimit;

    public string bannerPath;

    /// <summary>A page that explains it.</summary>
    public string webUrl;

    /// <summary>The sum of vitality, intelligence and charm for which the prince comes to look.</summary>
    public int princeRewardAbility;

    public int princeMoney;
    public int princeCrystal;
    public List<EvtGiftedPrince2Item> princeItems = [];
    public int pointsPerPraise;
    public int pointsPerAbility;
    public int pointsForSkillOne;
    public int pointsForSkillTwo;
    public int pointsForSkillThree;
    public int pointsForUniversityGraduation;
    public int pointsForTopGraduation;

    /// <summary>For each crystal that a present at the university is worth.</summary>
    public int pointsPerUniversityGift;

    /// <summary>Seconds between two looks at the player's place.</summary>
    public int pollingInterval;

    public List<EvtGiftedReward> rewards = [];

    public static bool Exist => Current is not null;

    public static EvtGifted Current => Game.Evt?.gifted;

    public bool IsCreatable => Period.IsNow(startAt, createLimit);

    public bool IsActive => Period.IsNow(startAt, endAt);

    public bool IsVisible => Period.IsNow(startAt, displayUntil);

    public string WebUrl => webUrl ?? "";

    public int Prince2RewardAbility => princeRewardAbility;

    public int Prince2Money => princeMoney;

    public int Prince2Crystal => princeCrystal;

    public List<EvtGiftedPrince2Item> Prince2Items => princeItems;

    public int PointsForUniversityGraduation => pointsForUniversityGraduation;

    public int PointsForTopGraduation => pointsForTopGraduation;

    public int PointsPerPraise(int count) => count * pointsPerPraise;

    public int PointsPerAbility(int abilityPoint) => abilityPoint * pointsPerAbility;

    /// <summary>Throws unless the level has risen.</summary>
    public int PointForSkillUp(int beforeLevel, int afterLevel)
    {
        ArgumentOutOfRangeException.ThrowIfGreaterThanOrEqual(beforeLevel, afterLevel);
        return GiftedRules.PointsForSkill(beforeLevel, afterLevel, pointsForSkillOne, pointsForSkillTwo, pointsForSkillThree);
    }

    public int PointForUniversityGift(ItemModel item, int amount) => amount * pointsPerUniversityGift * item.Mst.Crystal;
}

/// <summary>Something that the prince brings.</summary>
public class EvtGiftedPrince2Item
{
    public int mstItemId;
    public int amount;

    /// <summary>Null when there is no such item.</summary>
    public MstItem MstItem => MstItem.FindById(mstItemId);

    public int Amount => amount;
}

/// <summary>A reward for points or for a place.</summary>
public class EvtGiftedReward : EvtReward, IEvtRewardPoint
{
    public Category category;
    public int? point;

    public enum Category
    {
        Point = 0,
        Ranking = 1,
    }

    public int? Point => point;

    public bool IsReceivable => Game.User.Gifted.Point >= point;

    public bool IsReceived => Game.User.Gifted.ReceivedEvtRewardIds.Contains(id);

    IEvtRewardStandard IEvtRewardPoint.Reward => this;
}
