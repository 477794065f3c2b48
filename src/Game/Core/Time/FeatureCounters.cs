namespace Marrowby;

/// <summary>A business train on its way.</summary>
public class BusinessCounter : RemainingCounter
{
    public override int CalculateAmountOfCrystal() => CrystalPrices.ReduceBusinessTime(RemainSeconds);
}

/// <summary>The anger of a noble after a parade.</summary>
public class ParadeAngryNobleCounter : RemainingCounter
{
    public override int CalculateAmountOfCrystal() => CrystalPrices.ReduceBusinessTime(RemainSeconds);
}

/// <summary>Explorers who are away.</summary>
public class ExplorationCounter(int member) : RemainingCounter
{
    private readonly int member = member;

    public override int CalculateAmountOfCrystal() => CrystalPrices.ExploreReduceTime(RemainSeconds, member);
}
