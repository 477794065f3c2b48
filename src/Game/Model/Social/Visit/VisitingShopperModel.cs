namespace Marrowby;

/// <summary>A visitor with a cart, who asks for something.</summary>
public class VisitingShopperModel(Data.VisitingShopper data) : VisitingUserModel(data)
{
    public VisitingShopperRequestModel Cart { get; } = new(data.cart);

    /// <summary>The player has sold it to him.</summary>
    public bool Purchased { get; set; }
}
