namespace Marrowby.Server;

/// <summary>A household's stall, and its dealings at those of others.</summary>
public sealed class Stall
{
    /// <summary>Those that aren't empty.</summary>
    public List<Basket> Baskets { get; set; } = [];

    /// <summary>What other households have bought, the latest first.</summary>
    public List<StallSale> Sales { get; set; } = [];

    /// <summary>Households to which nothing is sold any more.</summary>
    public List<int> Blocked { get; set; } = [];

    /// <summary>Baskets of computer-run households that this one has bought, each with the time at which it is filled again.</summary>
    public Dictionary<int, GameTime> Bought { get; set; } = [];
}

/// <summary>Goods of one kind that are on sale, or sold and not yet paid out.</summary>
public sealed class Basket
{
    private const int PerHousehold = 100;

    /// <summary>Tells whose it is: a buyer names nothing else.</summary>
    public int Id { get; set; }

    public int BasketNumber { get; set; }

    public int MstItemId { get; set; }

    public int MstCostumeId { get; set; }

    public int MstCostumeColorId { get; set; }

    public int Amount { get; set; }

    /// <summary>Of all pieces together.</summary>
    public int Price { get; set; }

    public bool FriendOnly { get; set; }

    /// <summary>Another household has bought it.</summary>
    public bool Purchased { get; set; }

    public string? PurchasedUserName { get; set; }

    /// <summary>When a passer-by takes it, unless a household was quicker.</summary>
    public GameTime? NpcPurchasedAt { get; set; }

    /// <summary>When a computer-run household comes for it.</summary>
    public GameTime? CallerAt { get; set; }

    public static int IdOf(int household, int number) => (household * PerHousehold) + number;

    public static int OwnerOf(int id) => id / PerHousehold;

    public bool IsSoldAt(GameTime now) => Purchased || NpcPurchasedAt <= now;
}

/// <summary>A basket that another household has bought.</summary>
public sealed record StallSale(int UserId, int MstProductId, int? MstCostumeColorId, int Amount, int Price, bool FriendOnly);
