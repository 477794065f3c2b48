using Marrowby.Engine;
using Model;
using R3;

namespace Marrowby;

/// <summary>What follows a purchase on the client, apart from the crystals in the purse.</summary>
public static class PurchaseDelivery
{
    private static readonly TimeSpan iconInterval = TimeSpan.FromSeconds(0.1);

    /// <summary>Large sums fly in few pieces.</summary>
    public static IEnumerable<int> Chunks(int amount)
    {
        while (amount > 0)
        {
            var chunk = Math.Min(amount, amount > 1000 ? 1000 : amount > 100 ? 100 : 10);
            amount -= chunk;
            yield return chunk;
        }
    }

    /// <summary>Lets it all fly, also when the window has closed. Coins and things of a bundle become the player's as they leave.</summary>
    public static void LaunchIcon(int amount, string productId)
    {
        if (!IconLauncher.Exist)
        {
            return;
        }

        var count = 0;
        foreach (var chunk in Chunks(amount))
        {
            After(count++, () => IconLauncher.Instance.CreateHomingCrystalIcon(default, chunk));
        }

        if (OprAssortmentSale.GetSale(productId) is not { } bundle)
        {
            return;
        }

        if (bundle.money > 0)
        {
            After(count++, () =>
            {
                IngameController.ObtainMoneyWithHomingIcon(bundle.money, default);
            });
        }

        foreach (var item in bundle.assortmentItems ?? [])
        {
            After(count++, () => IngameController.ObtainItemWithHomingIcon(MstItem.FindById(item.mstItemId)!, item.amount, default));
        }
    }

    /// <summary>Offers that can be taken once are over.</summary>
    public static void UseUpOffers(string productId)
    {
        var user = Game.User;
        if (OprFirstCrystalSale.IsSaleAfterProduct(productId))
        {
            user.PurchasedFirstCrystalSale(productId);
        }

        if (OprTimeSale.IsSaleAfterProduct(productId))
        {
            user.timeSale?.active = false;
        }

        if (OprAssortmentSale.ExistsSale(productId) && user.assortmentSale is { } own)
        {
            (own.purchasedProductIds ??= []).Add(productId);
            own.active = Game.Opr.AssortmentSales.Exists(sale => !own.purchasedProductIds.Contains(sale.productId));
        }

        SceneController.Current.OnUpdatedOperationData();
    }

    /// <summary>A town that is loaded anew meanwhile, because the computer has slept, comes with all that was bought.</summary>
    private static void After(int place, Action launch)
    {
        var buyer = Game.User;
        Observable.Timer(iconInterval * place).Where(_ => Game.User == buyer).Subscribe(_ => launch()).AddTo(IconLauncher.Instance);
    }
}
