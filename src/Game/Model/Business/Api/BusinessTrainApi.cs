/*
 * Sends the calls that load, start, complete and unlock a train, and keeps no state.
 * BusinessTrainModel puts each BusinessTrain that comes back in place of its old record. Complete
 * is answered with another type, so that record stays as it was until the next load.
 */
using Data;
using Marrowby;

namespace Api;

public sealed class BusinessTrainApi : ServerApi
{
    private const string path = "/api/business_trains";

    public static Promise<BusinessTrain> Show(int userId) => Get<BusinessTrain>(path, new HTTPForm { { "user_id", userId } });

    public static Promise<BusinessTrain> DailyInitialize(int userId) => Post<BusinessTrain>(path + "/daily_initialize", new HTTPForm { { "user_id", userId } });

    public static Promise<BusinessTrain> Depart(int businessId, bool friendOnly) =>
        Patch<BusinessTrain>(path + "/depart", BusinessApi.With(new HTTPForm { { "business_id", businessId } }, "friend_only", friendOnly));

    public static Promise<BusinessTrainCompleteResponse> Complete(int businessId) =>
        Patch<BusinessTrainCompleteResponse>(path + "/complete", new HTTPForm { { "business_id", businessId } });

    /// <summary>
    /// Sends neither a price nor a train id. The whole train comes back, and its activationCount
    /// then feeds RemainDepartureCount.
    /// </summary>
    public static Promise<BusinessTrain> ActivateWithMoney() => Post<BusinessTrain>(path + "/activate_with_money");

    public static Promise<BusinessTrain> ActivateWithCrystal() => Post<BusinessTrain>(path + "/activate_with_crystal");
}
