namespace Marrowby;

/// <summary>The stalls of luck in the town's life.</summary>
public sealed class DrawFeature : TownFeature
{
    /// <summary>The introduction of a stall that is new.</summary>
    public override IScenarioFlow? GetLoadingScenario() => FarmRoot.FixedObjects.Find<Garapon>()?.TryGetScenarioFlow();

    /// <summary>Opens the lucky bags with a rank at once, while its window is still open.</summary>
    public override void OnRankRisen(UserModel user)
    {
        if (FarmRoot.Exist && FarmRoot.FixedObjects.Find<LuckyBagShop>() is { } stall)
        {
            stall.UpdageObjects();
            stall.UpdateEffects();
        }
    }

    public override void OnLessonsEnded()
    {
        if (FarmRoot.Exist)
        {
            FarmRoot.FixedObjects.Find<Roulette>()?.UpdateShine();
            FarmRoot.FixedObjects.Find<SlotMachine>()?.UpdateShine();
            FarmRoot.FixedObjects.Find<LuckyBagShop>()?.UpdateEffects();
            FarmRoot.FixedObjects.Find<CostumeDonation>()?.UpdateEffects();
        }
    }
}
