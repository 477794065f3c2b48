using System.Text.Json.Serialization;

namespace Marrowby.Server;

/// <summary>A shopping cart: rented for some time, sent to other towns, emptied at home.</summary>
public sealed class Cart
{
    public int Id { get; set; }

    /// <summary>1 is the one that costs nothing.</summary>
    public int CartNumber { get; set; }

    public int? AvatarId { get; set; }

    public int? MstProductId { get; set; }

    public int? MstCostumeColorId { get; set; }

    public int Amount { get; set; }

    public GameTime? RentalStartAt { get; set; }

    public GameTime RentalEndAt { get; set; }

    public GameTime? ShoppingStartAt { get; set; }

    public GameTime? ShoppingEndAt { get; set; }

    public bool Completed { get; set; }

    public string? SoldUserName { get; set; }

    public bool ForceComplete { get; set; }

    /// <summary>When another town fills the cart, if the player doesn't end the trip before.</summary>
    public GameTime? SoldAt { get; set; }

    [JsonIgnore]
    public bool IsShopping => MstProductId is not null && !Completed;
}
