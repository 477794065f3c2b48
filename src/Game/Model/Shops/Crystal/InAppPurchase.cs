using Marrowby.Engine;

namespace Marrowby;

/// <summary>
/// Something bought in the platform's store. The game server gives the crystals when it has seen the store's receipt; only then is
/// the purchase ended at the store, and only then does the buyer hear of it. One that was interrupted waits at the store, and is
/// delivered when its products are asked for again.
/// </summary>
public partial class InAppPurchase(StorePurchase purchase)
{
    private const int leastToCull = 20;

    public string productId { get; } = purchase.ProductId;

    /// <summary>The store's number of the order.</summary>
    public string transactionId { get; } = purchase.OrderId;

    /// <param name="onRestoreSuccess">Gets what was delivered late, with its crystals and bonus crystals.</param>
    public static void Initialize(Action<InAppPurchase, int, int> onRestoreSuccess) => GooglePlay.Initialize(onRestoreSuccess);

    /// <summary>All packs, in the store's order. Before it answers, purchases that still wait there are delivered.</summary>
    public static void ProductList(Action<List<InAppProduct>>? onSuccess, Action<string>? onError = null) => GooglePlay.ProductList(onSuccess, onError);

    /// <summary>
    /// Buys a pack. A failure of the server comes with its answer, which can be tried again; one of the store without. When the player
    /// cancels, both callbacks are called, the last one first.
    /// </summary>
    public static void Purchase(InAppProduct product, Action<InAppPurchase, int, int> onSuccess, Action<HTTPErrorResponse?> onError, Action onCancel) =>
        GooglePlay.PurchaseProduct(product, onSuccess, onError, onCancel);

    /// <summary>For the server's log. What could be used to buy something is cut short.</summary>
    public static string ProcessingStorePurchaseLog(StorePurchase purchase) =>
        $"orderId: {purchase.OrderId}\nproductId: {purchase.ProductId}\ntoken: {CullingLogString(purchase.Token)}\nsignature: {CullingLogString(purchase.Signature)}\n";

    public static string CullingLogString(string text) => text.Length < leastToCull ? text : $"{text[..10]} ~ {text[^11..]}";

    /// <summary>What the server has given for a purchase.</summary>
    public class ServerReceipt
    {
        public int amount;
        public int bonusAmount;
    }
}
