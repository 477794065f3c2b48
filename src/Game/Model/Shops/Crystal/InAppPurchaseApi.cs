using Marrowby;
using Marrowby.Engine;

namespace Api;

public sealed class InAppPurchaseApi : ServerApi
{
    private const string path = "/in_app_purchase";
    private const string platform = "google_play";

    /// <summary>What is for sale. Whatever goes wrong is told to the player.</summary>
    public static void ProductIds(Action<string[]> onSuccess) =>
        Request(path, HTTPMethods.Get, new HTTPForm { { "client", 1 }, { "platform", platform } }, onSuccess, null, null, concurrent: false);

    /// <summary>
    /// Reports a purchase with the store's signed receipt. Only a request without an answer is told to the player here; everything
    /// else is left to the caller.
    /// </summary>
    public static void Dispense(StorePurchase purchase, Action<InAppPurchase.ServerReceipt> onSuccess, Action<HTTPErrorResponse>? onError)
    {
        var form = new HTTPForm { { "platform", platform }, { "receipt", purchase.Receipt }, { "signature", purchase.Signature } };
        Request(
            path + "/dispense.json",
            HTTPMethods.Post,
            form,
            onSuccess,
            null,
            res =>
            {
                if (res.TimedOut)
                {
                    return true;
                }

                onError?.Invoke(res);
                return false;
            },
            concurrent: true);
    }
}
