namespace Model;

/// <summary>What MstCityProduct names on the wire. MstCityProduct derives from this, so that its own name leads there too.</summary>
public abstract class MstCityProductEnums
{
    public enum Category
    {
        Item = 0,
        Costume = 1,
        Animal = 2,
        Facility = 3,
        TreeFacility = 4,
        DecorationFacility = 5,
    }

    public enum Payment
    {
        Nothing = 0,
        LocalPrice = 1,
        Crystal = 2,
        Money = 3,
    }
}
