using System.Security.Cryptography;
using System.Text;
using System.Text.Json;

namespace Marrowby.Engine;

public sealed record StoreProduct(string Id, string Title, string Description, string Price, string Currency);

/// <summary>A purchase with the receipt that the game server checks: the text exactly as the store signed it.</summary>
public sealed record StorePurchase(string OrderId, string ProductId, string Token, string Receipt, string Signature);

/// <summary>A store for things paid with money. Answers come later, one operation at a time.</summary>
public interface IStore
{
    /// <summary>The code of <see cref="PurchaseFailed"/> when the player changed their mind.</summary>
    const int Cancelled = -1005;

    event Action? BillingSupported;
    event Action<string>? BillingNotSupported;
    event Action<IReadOnlyList<StorePurchase>, IReadOnlyList<StoreProduct>>? InventorySucceeded;
    event Action<string>? InventoryFailed;
    event Action<StorePurchase>? PurchaseSucceeded;
    event Action<string, int>? PurchaseFailed;
    event Action<StorePurchase>? ConsumeSucceeded;
    event Action<string>? ConsumeFailed;

    void Start(string publicKey);

    /// <summary>Gives the details of products and all purchases not yet consumed.</summary>
    void QueryInventory(IReadOnlyList<string> products);
    void Purchase(string product);

    /// <summary>Ends a purchase that has been delivered; the product can then be bought again.</summary>
    void Consume(string product);
}

/// <summary>
/// A store on the player's own machine that takes no money. Purchases lie in a file until they are consumed, so one that
/// was interrupted is found again at the next start. Receipts are signed with a key that the local server knows.
/// </summary>
public sealed class LocalStore(string file, byte[] key, Func<string, StoreProduct?> describe) : IStore
{
    public event Action? BillingSupported;
    public event Action<string>? BillingNotSupported { add { } remove { } }
    public event Action<IReadOnlyList<StorePurchase>, IReadOnlyList<StoreProduct>>? InventorySucceeded;
    public event Action<string>? InventoryFailed { add { } remove { } }
    public event Action<StorePurchase>? PurchaseSucceeded;
    public event Action<string, int>? PurchaseFailed;
    public event Action<StorePurchase>? ConsumeSucceeded;
    public event Action<string>? ConsumeFailed;

    private List<StorePurchase>? owned;

    private List<StorePurchase> Owned => owned ??= Read();

    public static string Sign(string receipt, byte[] key) => Convert.ToBase64String(HMACSHA256.HashData(key, Encoding.UTF8.GetBytes(receipt)));

    public void Start(string publicKey) => MainThread.Post(() => BillingSupported?.Invoke());

    public void QueryInventory(IReadOnlyList<string> products) => MainThread.Post(() =>
        InventorySucceeded?.Invoke([.. Owned], [.. products.Select(describe).OfType<StoreProduct>()]));

    public void Purchase(string product) => MainThread.Post(() =>
    {
        if (describe(product) is null)
        {
            PurchaseFailed?.Invoke($"There is no product '{product}'.", 4);
            return;
        }

        if (Owned.Exists(p => p.ProductId == product))
        {
            PurchaseFailed?.Invoke($"'{product}' was bought already and waits to be delivered.", 7);
            return;
        }

        var (order, token) = ($"local-{Guid.NewGuid():N}", Convert.ToHexStringLower(RandomNumberGenerator.GetBytes(24)));
        var receipt = JsonSerializer.Serialize(new { orderId = order, productId = product, purchaseToken = token, purchaseTime = FrameClock.Provider.GetUtcNow().ToUnixTimeMilliseconds() });
        var purchase = new StorePurchase(order, product, token, receipt, Sign(receipt, key));
        Owned.Add(purchase);
        if (Write())
        {
            PurchaseSucceeded?.Invoke(purchase);
            return;
        }

        Owned.Remove(purchase);
        PurchaseFailed?.Invoke("The purchase could not be kept on disk.", 6);
    });

    public void Consume(string product) => MainThread.Post(() =>
    {
        if (Owned.Find(p => p.ProductId == product) is not { } purchase)
        {
            ConsumeFailed?.Invoke($"'{product}' was not bought.");
            return;
        }

        Owned.Remove(purchase);
        if (Write())
        {
            ConsumeSucceeded?.Invoke(purchase);
            return;
        }

        Owned.Add(purchase);
        ConsumeFailed?.Invoke("The disk can't be written.");
    });

    private List<StorePurchase> Read()
    {
        try { return File.Exists(file) ? JsonSerializer.Deserialize<List<StorePurchase>>(File.ReadAllBytes(file)) ?? [] : []; }
        catch (Exception e) when (e is JsonException or IOException)
        {
            Log.Warning($"The list of open purchases can't be read: {e.Message}");
            return [];
        }
    }

    private bool Write()
    {
        try
        {
            AtomicFile.Write(file, JsonSerializer.SerializeToUtf8Bytes(Owned));
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The list of open purchases can't be written: {e.Message}");
            return false;
        }
    }
}
