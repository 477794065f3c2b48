using Marrowby;

namespace Model;

/// <summary>A costume that was in a bag.</summary>
public sealed class LuckyBagResultModel(Data.LuckyBagResult data)
{
    public int MstCostumeId => data.mstCostumeId;

    public int MstCostumeColorId => data.mstCostumeColorId;

    public MstCostume MstCostume => Game.Mst.Costumes.FetchById(MstCostumeId);

    public MstCostumeColor MstCostumeColor => Game.Mst.CostumeColors.FetchById(MstCostumeColorId);

    /// <summary>Buys a bag. Purse and wardrobe are left to the caller.</summary>
    public static Promise<List<LuckyBagResultModel>> Draw(EvtLuckyBag evtLuckyBag) =>
        Api.LuckyBagApi.Draw(evtLuckyBag).Select(static results => results.ConvertAll(static result => new LuckyBagResultModel(result)));
}
