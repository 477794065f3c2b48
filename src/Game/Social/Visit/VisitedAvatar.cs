using System.Numerics;

namespace Marrowby;

/// <summary>What makes somebody on the field a visitor: who he is, and where he strolls. It sits on his figure.</summary>
public abstract class VisitedAvatar : FieldObject
{
    /// <summary>The figure.</summary>
    public AvatarControl Control { get; private set; } = null!;

    /// <summary>Gives the visitor his part of the field, and puts him into its middle.</summary>
    public void Initialize(AvatarControl control, StrollArea area)
    {
        Control = control;
        SetArea(area);
        Enter(area.Center);
    }

    /// <summary>Others have come or gone, and the ground is shared anew.</summary>
    public void SetArea(StrollArea area) => Control.StrollArea = area;

    protected abstract void Enter(Vector2 place);
}

/// <summary>A neighbour on a visit.</summary>
public class VisitedNeighborHeadAvatar : VisitedAvatar
{
    public VisitingUserModel History { get; set; } = null!;

    protected override void Enter(Vector2 place) => Control.SetVisitedNeighbor(place);
}

/// <summary>Somebody with a cart, who wants to buy something.</summary>
public class VisitedShoppingAvatar : VisitedAvatar
{
    public VisitingShopperModel Shopper { get; set; } = null!;

    public bool IsPurchased => Shopper.Purchased;

    protected override void Enter(Vector2 place) => Control.SetVisitedShopper(place);
}
