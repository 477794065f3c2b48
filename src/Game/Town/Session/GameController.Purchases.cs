using System.Collections;
using System.Globalization;
using System.Text.RegularExpressions;
using Marrowby.Engine;
using Model;
using R3;

namespace Marrowby;

// Buying crystals in the platform's store.
public partial class GameController
{
    private static readonly TimeSpan retryWait = TimeSpan.FromSeconds(1);
    private static readonly WaitForSeconds lastLook = new(0.5f);

    /// <summary>The server's answer can be asked for once more: it was one, and not the lack of one.</summary>
    public static bool IsRetryable(HTTPErrorResponse? res) => res is { TimedOut: false };

    /// <summary>The number in a price as stores write it; 0 when there is none. "NT$1,490.00" is 1490.</summary>
    public static double GetPriceValue(string price) =>
        double.TryParse(NoNumber().Replace(price, ""), NumberStyles.AllowDecimalPoint, CultureInfo.InvariantCulture, out var value) ? value : 0;

    /// <summary>Tells advertisers of a purchase, late deliveries included.</summary>
    public static void SendLtv(InAppPurchase? purchase, InAppProduct? product)
    {
        if (purchase is not null && MstInAppProduct.FindByProductID(purchase.productId) is { } pack)
        {
            ConversionHelper.SendEventPurchase(pack.ConversionSku, product?.title ?? "", pack.Price);
            ConversionHelper.SendLtvWithPrice(NativeConfig.ConversionPlugin.CVPOINT_ID_PURCHASE, pack.ConversionSku, pack.Price);
        }
    }

    /// <summary>
    /// Buys a pack of crystals. <paramref name="onSuccess"/> gets it with all its crystals, which are in the purse by then; whatever
    /// keeps the player from it is told first. The last callback comes in any case, when no window of the purchase is open
    /// any more.
    /// </summary>
    public void BeginPurchase(InAppProduct product, Action<InAppPurchase, int> onSuccess, Action onCancel, Action onPurchaseEnd)
    {
        UIManager.Instance.Lock(UIManager.LockType.Normal, forefront: false);

        // The player must not pay while the server can't deliver.
        Api.GameApi.Ping().AddTo(disposables)
            .Done(_ => StartRoutine(PurchaseRoutine(product, onSuccess, onCancel, onPurchaseEnd)))
            .Fail(_ => UIManager.Instance.Unlock())
            .Disposed(UIManager.Instance.Unlock);
    }

    private IEnumerator PurchaseRoutine(InAppProduct product, Action<InAppPurchase, int> onSuccess, Action onCancel, Action onPurchaseEnd)
    {
        inPurchase = true;
        var (isComplete, bought, crystals) = (false, (InAppPurchase?)null, 0);
        InAppPurchase.Purchase(
            product,
            (purchase, amount, bonus) =>
            {
                (bought, crystals, isComplete) = (purchase, amount + bonus, true);
                SendLtv(purchase, product);
                var price = GetPriceValue(product.price);
                AnalyticsHelper.TrackPurchase(product.productId, price, product.currencyCode);
                SocialNetworkHelper.AppEventPurchase(product.productId, price, product.currencyCode);
                AttributionHelper.AppEventPurchase(purchase.transactionId, price, product.currencyCode);
            },
            res =>
            {
                if (IsRetryable(res))
                {
                    ShowRetryMessage(res!);
                }
                else
                {
                    isComplete = true;
                }
            },
            () => isComplete = true);
        while (!isComplete)
        {
            yield return null;
        }

        yield return lastLook;
        UIManager.Instance.Unlock();
        if (bought is not null)
        {
            Game.User.Crystal += crystals;
            inPurchase = false;
            onSuccess(bought, crystals);
        }
        else
        {
            ShowCancelMessage();
            onCancel();
        }

        while (inPurchase)
        {
            yield return null;
        }

        onPurchaseEnd();
    }

    /// <summary>The money is gone and the crystals aren't there: it is tried until they are.</summary>
    private static void ShowRetryMessage(HTTPErrorResponse res)
    {
        var window = ConfirmWindow.Generate(Localization.Get("GameController.Crystal.Error.Message"), Localization.Get("GameController.Crystal.Error.Retry"));
        window.OnDisappeared = () =>
        {
            res.Request.SetHeader("Accept-DateTime", GameTime.Now.ToString("R"));
            res.ScheduleRetry(retryWait);
        };
    }

    private void ShowCancelMessage() =>
        ConfirmWindow.GenerateOK(Localization.Get("GameController.Crystal.Cancel.Message")).OnDisappeared = () => inPurchase = false;

    /// <summary>Delivers what was paid for in an earlier run and never arrived.</summary>
    internal static void RestorePurchases() => InAppPurchase.Initialize(static (purchase, amount, bonus) =>
    {
        SendLtv(purchase, null);
        if (amount + bonus == 0)
        {
            return; // It was delivered before the town was loaded, with all that belongs to it; only word of it was lost.
        }

        Game.User.Crystal += amount + bonus;
        IngameController.IngamePanel?.Normal.Status.UpdateCrystalLabel();
        ConfirmWindow.GenerateOK(Localization.Get("CrystalRestore.Message"));
        PurchaseDelivery.UseUpOffers(purchase.productId);

        if (OprAssortmentSale.GetSale(purchase.productId) is { } bundle)
        {
            Game.User.Money += bundle.money;
            IngameController.IngamePanel?.Normal.Status.UpdateMoneyLabel();
            Array.ForEach(bundle.assortmentItems ?? [], static item => Game.User.Items.ObtainItem(item.mstItemId, item.amount));
        }
    });

    [GeneratedRegex(@"[^0-9\.]")]
    private static partial Regex NoNumber();
}
