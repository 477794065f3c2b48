using Marrowby;

namespace Model;

/// <summary>Something a city offers.</summary>
public sealed class MstCityProduct(Data.MstCityProduct data) : MstCityProductEnums, IIdentifiedModel
{
    public int Id => data.id;

    public int MstCityId => data.mstCityId;

    public Category ProductCategory => data.category;

    /// <summary>What one of it is worth in barter.</summary>
    public int LocalPrice => data.localPrice;

    public bool IsTopDisplay => data.topDisplay;

    /// <summary>How well the crew must talk to get it.</summary>
    public int RequireTalkingSkill => data.requiredTalkingLevel;

    public Payment ProductPayment => data.payment;

    public MstCity? MstCity => Game.Mst.Cities.FindById(MstCityId);

    public bool IsExchangableTalk(int talkingSkillLevel) => talkingSkillLevel >= RequireTalkingSkill;
}
