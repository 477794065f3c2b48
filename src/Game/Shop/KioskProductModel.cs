#nullable disable // What an answer leaves out stays null.

namespace Marrowby;

/// <summary>A basket of the stall. Without amount it is empty.</summary>
public class KioskProductModel : BaseModel
{
    public int basketNumber;
    public int mstItemId;
    public int mstCostumeId;
    public int mstCostumeColorId;
    public int amount;
    public int price;
    public bool friendOnly;
    public bool purchased;
    public string purchasedUserName;

    /// <summary>When a passer-by takes it.</summary>
    public string npcPurchasedAt;
}
