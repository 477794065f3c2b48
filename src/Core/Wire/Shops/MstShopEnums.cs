namespace Model;

/// <summary>What MstShop names on the wire. MstShop derives from this, so that its own name leads there too.</summary>
public abstract class MstShopEnums
{
    public enum Categories
    {
        Invisible = 0,
        Farm = 1,
        Manufacturer = 2,
        Animal = 3,
        Tree = 4,
        Decoration = 5,
    }

    public enum SubCategories
    {
        Default = 0,
        Road = 1,
        Fence = 2,
        Flower = 3,
        Trophy = 4,
    }
}
