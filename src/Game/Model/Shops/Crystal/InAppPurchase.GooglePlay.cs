/*
 * Carries a purchase from the store's dialogue to the finished delivery. A purchase job asks the
 * store to buy; the store's event then sends the result to the game server, whose receipt goes
 * back into the queue as a consume job, and the success callback runs when the store confirms that
 * one. Asking for the product list sends purchases still waiting at the store down the same path
 * before the list is told. The static fields hold the queue, the job the store is working on and
 * the callbacks of the list request, and Initialize has to connect the store before a purchase.
 */
using Marrowby.Engine;

namespace Marrowby;

public partial class InAppPurchase
{
    /// <summary>
    /// Leads the platform's store. Its answers don't say what they answer, so it does one thing at a time: while it is busy the
    /// next job waits. Requests to the game server don't hold up the queue.
    /// </summary>
    public static class GooglePlay
    {
        private const string PurchaseLogKey = "Purchase:GooglePlay/";

        private static readonly Queue<GooglePlayJob> jobs = new();
        private static IStore? store;
        /// <summary>
        /// The job whose answer the store still owes; null means that the store is idle and
        /// EnqueueJob may start one at once.
        /// </summary>
        private static GooglePlayJob? currentJob;
        private static Action<InAppPurchase, int, int>? onRestoreSuccess;
        /// <summary>
        /// There is room for one list request: a later ProductList replaces the callbacks of one
        /// that is still waiting.
        /// </summary>
        private static Action<List<InAppProduct>>? productListSuccessCallback;
        private static Action<string>? productListFailureCallback;

        /// <summary>Each town that is loaded takes the place of the last one as the one who hears of late deliveries.</summary>
        public static void Initialize(Action<InAppPurchase, int, int> onRestoreSuccess)
        {
            GooglePlay.onRestoreSuccess = onRestoreSuccess;
            // With the same store only the restore callback changes. Subscribing again would make
            // each store event run its handler twice, and so dispense a purchase twice.
            if (Platform.Store is not { } present || present == store)
            {
                return;
            }

            store = present;
            // Jobs left from a former store would never get their answer from the new one, and a
            // stale current job would block the queue.
            currentJob = null;
            jobs.Clear();
            store.BillingSupported += billingSupportedEvent;
            store.BillingNotSupported += billingNotSupportedEvent;
            store.InventorySucceeded += queryInventorySucceededEvent;
            store.InventoryFailed += queryInventoryFailedEvent;
            store.PurchaseSucceeded += purchaseSucceededEvent;
            store.PurchaseFailed += purchaseFailedEvent;
            store.ConsumeSucceeded += consumePurchaseSucceededEvent;
            store.ConsumeFailed += consumePurchaseFailedEvent;
            // Starts last, so that the handlers are already there for whatever the store reports
            // on starting.
            store.Start(Deployment.Current.StorePublicKey);
        }

        /// <summary>Without a store there is nothing for sale.</summary>
        public static void ProductList(Action<List<InAppProduct>>? onSuccess, Action<string>? onError)
        {
            if (store is null)
            {
                onSuccess?.Invoke([]);
                return;
            }

            (productListSuccessCallback, productListFailureCallback) = (onSuccess, onError);
            // The server names the ids for sale and the store adds titles and prices. The store's
            // answer arrives in queryInventorySucceededEvent or queryInventoryFailedEvent, which
            // is why the callbacks are stored first.
            Api.InAppPurchaseApi.ProductIds(ids => store.QueryInventory(ids));
        }

        /// <summary>
        /// The null in place of a receipt makes this a purchase job. Its callbacks are later handed
        /// on to the consume job for the same product.
        /// </summary>
        public static void PurchaseProduct(InAppProduct product, Action<InAppPurchase, int, int> onSuccess, Action<HTTPErrorResponse?> onError, Action onCancel) =>
            EnqueueJob(new GooglePlayJob(product.productId, null, onSuccess, onError, onCancel));

        private static void EnqueueJob(GooglePlayJob job)
        {
            jobs.Enqueue(job);
            // When a job is running, the new one just waits: the handler of the store's next
            // answer calls DequeueJob.
            if (currentJob is null)
            {
                DequeueJob();
            }
        }

        /// <summary>The store is free for the next job.</summary>
        private static void DequeueJob()
        {
            // On an empty queue this also sets currentJob to null, and that is how the store
            // becomes marked as idle.
            if (!jobs.TryDequeue(out currentJob))
            {
                return;
            }

            if (currentJob.jobType == GooglePlayJob.JobType.Purchase)
            {
                store!.Purchase(currentJob.ProductId);
            }
            else
            {
                store!.Consume(currentJob.ProductId);
            }
        }

        private static void billingSupportedEvent() => Debug.Log("Billing is supported.");

        private static void billingNotSupportedEvent(string error) => Debug.Log("Billing is not supported: " + error);

        private static void queryInventorySucceededEvent(IReadOnlyList<StorePurchase> purchases, IReadOnlyList<StoreProduct> details)
        {
            // Counts the purchases whose delivery is still open. With two waiting, the first
            // outcome makes it 1 and the second makes it 0, which releases the list; a reported
            // failure counts like a success, so it doesn't hold the list back.
            var undelivered = purchases.Count;
            foreach (var purchase in purchases)
            {
                sendPurchaseToServer(
                    purchase,
                    (late, amount, bonus) =>
                    {
                        onRestoreSuccess?.Invoke(late, amount, bonus);
                        CountDelivery();
                    },
                    _ => CountDelivery());
            }

            if (undelivered == 0)
            {
                TellProducts(details);
            }

            // What can be had once, and has just been delivered, isn't for sale any more.
            void CountDelivery()
            {
                if (--undelivered == 0)
                {
                    Api.InAppPurchaseApi.ProductIds(ids => TellProducts(details.Where(detail => ids.Contains(detail.Id))));
                }
            }
        }

        private static void TellProducts(IEnumerable<StoreProduct> details)
        {
            // The callbacks are taken out and cleared before the call, so a callback that asks for
            // the list again doesn't have its new request wiped.
            var callback = productListSuccessCallback;
            (productListSuccessCallback, productListFailureCallback) = (null, null);
            callback?.Invoke([.. details.Select(static detail => new InAppProduct(detail))]);
        }

        private static void queryInventoryFailedEvent(string error)
        {
            Api.LogClientApi.Create(PurchaseLogKey + nameof(queryInventoryFailedEvent), "error: " + error);
            var callback = productListFailureCallback;
            (productListSuccessCallback, productListFailureCallback) = (null, null);
            callback?.Invoke(error);
        }

        private static void purchaseSucceededEvent(StorePurchase purchase)
        {
            // Must be read before DequeueJob, which overwrites currentJob. The store is then free
            // while the server handles the purchase. Without a current job the purchase is still
            // sent on, only with nobody to tell.
            var job = currentJob;
            DequeueJob();
            sendPurchaseToServer(purchase, job?.OnSuccess, job?.OnError);
        }

        private static void purchaseFailedEvent(string error, int response)
        {
            Api.LogClientApi.Create(PurchaseLogKey + nameof(purchaseFailedEvent), $"error: {error}\nresponse: {response}");
            var job = currentJob;
            DequeueJob();
            if (response == IStore.Cancelled)
            {
                job?.OnCancel?.Invoke();
            }

            job?.OnError?.Invoke(null);
        }

        /// <summary>The log comes first: whatever happens then, the log tells what was paid for.</summary>
        private static void sendPurchaseToServer(StorePurchase purchase, Action<InAppPurchase, int, int>? onSuccess, Action<HTTPErrorResponse?>? onError) =>
            Api.LogClientApi.Create(PurchaseLogKey + nameof(sendPurchaseToServer), ProcessingStorePurchaseLog(purchase)).Done(_ => Api.InAppPurchaseApi.Dispense(
                purchase,
                receipt => EnqueueJob(new GooglePlayJob(purchase.ProductId, receipt, onSuccess, onError, null)),
                onError));

        private static void consumePurchaseSucceededEvent(StorePurchase purchase)
        {
            Api.LogClientApi.Create(PurchaseLogKey + nameof(consumePurchaseSucceededEvent), ProcessingStorePurchaseLog(purchase));
            var job = currentJob;
            DequeueJob();
            // Only a consume job carries a receipt. The crystal amounts come from it, since they
            // are the server's decision and not part of the store's answer.
            if (job?.Receipt is { } receipt)
            {
                job.OnSuccess?.Invoke(new InAppPurchase(purchase), receipt.amount, receipt.bonusAmount);
            }
        }

        /// <summary>
        /// At this point the server has already given its receipt, but the store hasn't ended the
        /// purchase, so the caller hears OnError and not OnSuccess.
        /// </summary>
        private static void consumePurchaseFailedEvent(string error)
        {
            Api.LogClientApi.Create(PurchaseLogKey + nameof(consumePurchaseFailedEvent), "error: " + error);
            var job = currentJob;
            DequeueJob();
            job?.OnError?.Invoke(null);
        }

        /// <summary>Buys a product, or with the server's receipt ends its purchase.</summary>
        private sealed record GooglePlayJob(
            string ProductId, ServerReceipt? Receipt, Action<InAppPurchase, int, int>? OnSuccess, Action<HTTPErrorResponse?>? OnError, Action? OnCancel)
        {
            public enum JobType
            {
                Purchase = 0,
                Consume = 1,
            }

            /// <summary>
            /// The receipt alone decides the kind: a job without one buys, a job with one consumes.
            /// Passing a receipt to a job meant to buy would therefore end a purchase.
            /// </summary>
            public JobType jobType => Receipt is null ? JobType.Purchase : JobType.Consume;
        }
    }
}
