/*
 * Claims a parade reward by its id and resolves without data, so the caller records it.
 */
using Marrowby;
using R3;

namespace Api;

public sealed class ParadeReceivedRewardApi : ServerApi
{
    private const string basePath = "/api/parade/rewards";

    public static Promise<Unit> Receive(int evtParadeRewardId) => Patch(basePath + "/receive", new() { { "evt_parade_reward_id", evtParadeRewardId } }).AsUnit();
}
