using System.Text;
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>The store of a game that runs on the player's own machine: the packs of the tables, for no money.</summary>
public static class LocalShelf
{
    private const string file = "purchases.json";

    /// <summary>The server hands out a small allowance, and the shop needs neither sales nor the player's age.</summary>
    public static bool GivesAllowance { get; private set; }

    /// <summary>Opens it beside the game's other data. Its receipts are signed with the secret that the local server knows.</summary>
    public static void Open(string sharedSecret, bool givesAllowance)
    {
        GivesAllowance = givesAllowance;
        Platform.Store = new LocalStore(Path.Combine(DataPath.InternalFilesPath, file), Encoding.UTF8.GetBytes(sharedSecret), Describe);
    }

    private static StoreProduct? Describe(string productId) => MstInAppProduct.FindByProductID(productId) is { } pack
        ? new StoreProduct(productId, TitleOf(pack), "", Localization.Get("LocalShelf.Price"), "JPY")
        : null;

    /// <summary>Bundles have names of their own.</summary>
    private static string TitleOf(MstInAppProduct pack) => Localization.Has($"LocalShelf.Title.{pack.ProductId}")
        ? Localization.Get($"LocalShelf.Title.{pack.ProductId}")
        : Localization.Get("LocalShelf.Title");
}
