/*
 * Sends requests about the noble now in town and, below a path of their own, about that noble's
 * wish. None of them carries an id of the noble or the wish, so the server has to tell which is
 * meant. ReduceAngryTime and the steps that deliver or ask for help resolve without data, so the
 * caller has to bring its own model up to date after them.
 */
using Marrowby;
using R3;

namespace Api;

/// <summary>The noble who is in town.</summary>
public sealed class ParadeNobleApi : ServerApi
{
    private const string basePath = "/api/parade/noble";

    public static Promise<Data.ParadeNoble> Show() => Get<Data.ParadeNoble>(basePath);

    public static Promise<Data.ParadeNoble> ChangeDemand() => Patch<Data.ParadeNoble>(basePath + "/change_demand");

    public static Promise<Data.ParadeNoble> ReduceDemand() => Patch<Data.ParadeNoble>(basePath + "/reduce_demand");

    /// <summary>The butler can't.</summary>
    public static Promise<Data.ParadeNoble> Appease(ParadeMemberModel member) =>
        Patch<Data.ParadeNoble>(basePath + "/appease", new() { { "avatar_id", member.AvatarId!.Value } });

    public static Promise<Unit> ReduceAngryTime() => Patch(basePath + "/reduce_angry_time").AsUnit();

    public static Promise<Data.ParadeNobleResult> Finish(int cheerPoint, bool penalty)
    {
        // The points start the form and the flag is added to it; the answer is a result, not the
        // noble's data as in the calls above.
        var form = new HTTPForm { { "cheer_point", cheerPoint } };
        form.AddFlag("penalty", penalty);
        return Patch<Data.ParadeNobleResult>(basePath + "/finish", form);
    }
}

/// <summary>Requests about the wish of the present noble.</summary>
public sealed class ParadeNobleDemandApi : ServerApi
{
    private const string basePath = "/api/parade/noble/demand";

    /// <summary>
    /// Only the amount is sent, not the goods, whereas FriendParadeNobleDemandApi names them as
    /// well.
    /// </summary>
    public static Promise<Unit> Deliver(int deliverAmount) => Patch(basePath + "/deliver", new() { { "amount", deliverAmount } }).AsUnit();

    public static Promise<Unit> DeliverWithCrystal(int deliverAmount) => Patch(basePath + "/deliver_with_crystal", new() { { "amount", deliverAmount } }).AsUnit();

    public static Promise<Unit> RequestHelp() => Patch(basePath + "/request_help").AsUnit();

    public static Promise<Unit> CancelHelp() => Patch(basePath + "/cancel_help").AsUnit();

    public static Promise<List<Data.ParadeNobleDeliverySummary>> FriendDeliveries() => Get<List<Data.ParadeNobleDeliverySummary>>(basePath + "/friend_deliveries");
}
