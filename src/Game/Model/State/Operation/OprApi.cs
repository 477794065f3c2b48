/*
 * Fetches the campaign data that Opr swaps in on UpdateSale.
 */
using Marrowby;

namespace Api;

public sealed class OprApi : ServerApi
{
    public static Promise<Data.Opr> Index() => Get<Data.Opr>("/api/operation_data");
}
