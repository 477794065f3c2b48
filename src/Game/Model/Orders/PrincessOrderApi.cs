/*
 * Sends each step of the princess's order to one fixed path, with no id, and hands back the
 * answer; PrincessOrderModel changes its own state before it calls Activate, Complete or Vend.
 */
using Marrowby;
using R3;

namespace Api;

/// <summary>The one order of the princess.</summary>
public sealed class PrincessOrderApi : ServerApi
{
    private const string path = "/api/princess_order";

    public static Promise<Data.PrincessOrder> Create() => Post<Data.PrincessOrder>(path);

    /// <summary>
    /// Drops the answer's body, so the caller keeps the acceptance time it has set itself.
    /// </summary>
    public static Promise<Unit> Activate() => Patch(path + "/activate").AsUnit();

    public static Promise<Data.PrincessOrder> Recover() => Patch<Data.PrincessOrder>(path + "/recover");

    public static Promise<Data.PrincessOrderReward> Reward() => Patch<Data.PrincessOrderReward>(path + "/reward");

    public static Promise<Data.PrincessOrder> Complete() => Patch<Data.PrincessOrder>(path + "/deliver");

    public static Promise<Data.PrincessOrder> Vend() => Patch<Data.PrincessOrder>(path + "/alchemize");
}
