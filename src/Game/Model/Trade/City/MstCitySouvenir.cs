using Marrowby;

namespace Model;

/// <summary>Something a city sells for crystals, to remember it by.</summary>
public sealed class MstCitySouvenir(Data.MstCitySouvenir data) : IIdentifiedModel
{
    private MstCityFriendshipActivation? activation;

    public int Id => data.id;

    public MstCity? MstCity => Game.Mst.Cities.FindById(data.mstCityId);

    public MstCitySouvenirCategory Category => data.category;

    /// <summary>An item for a costume pattern, a facility for a decoration.</summary>
    public int ProductId => data.productId;

    public int CrystalAmount => data.crystalAmount;

    public bool TopDisplay => data.topDisplay;

    public bool IsCostumePattern => Category == MstCitySouvenirCategory.CostumePattern;

    public bool IsDecorationFacility => Category == MstCitySouvenirCategory.DecorationFacility;

    public MstItem? CostumePattern => MstItem.FindById(ProductId);

    public MstFacility? DecorationFacility => MstFacility.FindByID(ProductId);

    public string ImagePath => IsDecorationFacility ? MstShop.FindByFacilityID(ProductId)!.ImagePath : CostumePattern!.ImagePath;

    public MstCityFriendshipActivation? MstCityFriendShipActivation => activation ??= MstCityFriendshipActivation.GetActivation(this);

    public bool IsExchangable(TradeShipCityModel city) => IsExchangable(city.FriendshipLevel);

    /// <summary>One that no friendship opens is never sold.</summary>
    public bool IsExchangable(int level) => level >= MstCityFriendShipActivation?.RequiredLevel;
}
