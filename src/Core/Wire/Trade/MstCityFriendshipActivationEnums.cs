namespace Model;

/// <summary>What MstCityFriendshipActivation names on the wire. MstCityFriendshipActivation derives from this, so that its own name leads there too.</summary>
public abstract class MstCityFriendshipActivationEnums
{
    public enum ActivationType
    {
        OceanRoute = 0,
        CityProduct = 1,
        CityEnhance = 2,
        CityParty = 3,
        CityRepair = 4,
        CitySouvenir = 5,
    }
}
