using Model;

namespace Marrowby;

/// <summary>Bags full of unknown clothes are sold.</summary>
public class EvtLuckyBagSale
{
    public int id;
    public GameTime startAt;
    public GameTime endAt;
    public string bannerImagePath = "";

    /// <summary>In the order in which they are shown.</summary>
    public List<EvtLuckyBag> luckyBags = [];

    /// <summary>The lowest rank that may buy.</summary>
    public int requiredRank;

    public static bool Exist => Current is not null;

    public static EvtLuckyBagSale? Current => Game.Evt.luckyBagSale;

    public bool IsActive => Period.IsNow(startAt, endAt);

    public string BannerPath => $"{AssetConfig.BaseUrl}/{bannerImagePath}";

    /// <summary>A couple dressed from one of the bags. Null when what was picked is no pair of a man's and a woman's costume.</summary>
    public RecommendCoordinate? SampleRecommendCoordinate()
    {
        if (luckyBags.FindAll(static bag => bag.displayCostumes.Count > 0).Sample() is not { } bag)
        {
            return null;
        }

        var keyword = bag.displayCostumes.Sample()!.pairKeyword;
        return Find(AvatarModel.Gender.Male) is { } his && Find(AvatarModel.Gender.Female) is { } hers
            ? new RecommendCoordinate(Dress(his), Dress(hers), his.mstCostume.Name, hers.mstCostume.Name, bag.assetPath)
            : null;

        EvtLuckyBagDisplayCostume? Find(AvatarModel.Gender gender) => bag.displayCostumes.Find(shown => shown.pairKeyword == keyword && shown.mstCostume.Gender == gender);

        static AvatarModel Dress(EvtLuckyBagDisplayCostume shown) => DummyAvatarModelFactory.Mannequin(shown.mstCostume.Gender, shown.mstCostume, shown.mstCostumeColor);
    }

    public sealed record RecommendCoordinate(AvatarModel maleAvatar, AvatarModel femaleAvatar, string maleCoordinateName, string femaleCoordinateName, string iconAssetPath);
}

public class EvtLuckyBag
{
    public int id;
    public int displayOrder;
    public string assetPath = "";
    public string name = "";

    /// <summary>Costumes in it.</summary>
    public int amount;

    public int crystal;

    /// <summary>What the shop's mannequins may wear.</summary>
    public List<EvtLuckyBagDisplayCostume> displayCostumes = [];
}

public class EvtLuckyBagDisplayCostume
{
    public int id;
    public int mstCostumeId;
    public int mstCostumeColorId;

    /// <summary>Keyword of the pair of clothes shown together.</summary>
    public string pairKeyword = "";

    public MstCostume mstCostume => Game.Mst.Costumes.FetchById(mstCostumeId);

    public MstCostumeColor mstCostumeColor => Game.Mst.CostumeColors.FetchById(mstCostumeColorId);
}
