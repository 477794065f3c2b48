namespace Marrowby.Server;

/// <summary>The train event as it is authored.</summary>
internal sealed record BusinessPlan(
    int DailyBusinessStartCount, BusinessPlan.Tuning Setting, List<BusinessPlan.Prize> Rewards, List<BusinessPlan.JobKind> Requests, List<KingTrend> KingTrends)
{
    public const string Name = "business";

    public sealed record Tuning(States SecondByState, int MoneyForActivate, int CrystalForActivate, int CrystalForOb, int AssistPointPerThank);

    /// <param name="Swift">With less than so many seconds left a job needs no more help.</param>
    public sealed record States(int Swift);

    public sealed record JobKind(int Id, List<BusinessCondition> Conditions);

    public sealed class Prize : EventPrize
    {
        public int? Point { get; init; }

        public int? StartCount { get; init; }
    }
}
