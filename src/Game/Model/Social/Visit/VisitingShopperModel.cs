namespace Marrowby;

/// <summary>A visitor with a cart, who asks for something.</summary>
public class VisitingShopperModel(Data.VisitingShopper data) : VisitingUserModel(data)
{
    public VisitingShopperRequestModel Cart { get; } = new(data.cart);

    /// <summary>The player has sold the goods to the visitor.</summary>
    public bool Purchased { get; set; }
}
