namespace Marrowby;

/// <summary>A business train on its way.</summary>
public class BusinessCounter : RemainingCounter
{
    public override int CalculateAmountOfCrystal() => CrystalCalculator.ReduceBusinessTime(RemainSeconds);
}

/// <summary>The anger of a noble after a parade.</summary>
public class ParadeAngryNobleCounter : RemainingCounter
{
    public override int CalculateAmountOfCrystal() => CrystalCalculator.ReduceParadeNobleAngryTime(RemainSeconds);
}

/// <summary>Explorers who are away.</summary>
public class ExplorationCounter(int member) : RemainingCounter
{
    private readonly int member = member;

    public override int CalculateAmountOfCrystal() => CrystalCalculator.ExploreReduceTime(RemainSeconds, member);
}

/// <summary>A cart that is out shopping. Its load is asked for anew each time: the same cart goes out again.</summary>
public class ShoppingCartCounter(Func<int> amount) : RemainingCounter
{
    private readonly Func<int> amount = amount;

    public override int CalculateAmountOfCrystal() => amount() * base.CalculateAmountOfCrystal();
}

/// <summary>
/// A building site. The price goes by the work that is left, not by the time; the list may change while the site gets on.
/// </summary>
public class ConstructionCounter(IReadOnlyList<BuilderSpan> builderList, Data.MstFacilityConstruction mstConstruction, int gameYear)
    : RemainingCounter
{
    private readonly IReadOnlyList<BuilderSpan> builderList = builderList;
    private readonly Data.MstFacilityConstruction mstConstruction = mstConstruction;
    private readonly int gameYear = gameYear;

    public override int CalculateAmountOfCrystal()
    {
        var done = (int)ConstructionRules.Done(builderList, GameTime.Now.DateTimeOffset, gameYear);
        var left = mstConstruction.workLoad - done;
        return Math.Max(0, CrystalCalculator.BuildReduceTime(left, mstConstruction.workLoad, mstConstruction.crystalMultiplier));
    }
}
