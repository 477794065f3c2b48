/*
 * Ties the sea trade to the town: `Load` adds and initializes the `TradeManager`, which
 * `OnFieldReady` then completes, so loading has to come first.
 */
using R3;
using Vowline.StreamBridge;

namespace Marrowby;

/// <summary>The sea trade in the town's life.</summary>
public sealed class TradeFeature : TownFeature
{
    public override Promise<Unit> Load(IngameController town)
    {
        town.Object.AddComponent<TradeManager>().Initialize(town.User);
        return UnitPromise.Resolved;
    }

    public override void OnFieldReady() => TradeManager.Instance.AfterLoad();

    public override void OnRankCelebrated() => SequenceTradeUnlockTutorial.PlayWhenFree();
}
