namespace Marrowby.Server;

/// <summary>Players below a level or a rank gain more points towards the next one. It never ends.</summary>
public sealed record BeginnerSupport(int Id, string Category, int UpperLimit, float PointRatio, string Description)
{
    private const string Level = "Level", Rank = "Rank";

    /// <summary>All supports in the form of the operation data.</summary>
    public static IEnumerable<object> Of(Call call) => All(call).Select(support => new
    {
        support.Id,
        support.Category,
        support.UpperLimit,
        support.PointRatio,
        support.Description,
        StartAt = call.World.Began.AddDays(-1),
        EndAt = call.World.Began.AddYears(100),
    });

    /// <summary>The experience that the player gets for so much.</summary>
    public static int Exp(Call call, int points) => Raise(call, Level, call.Home.User.Status.level, points);

    /// <summary>The rank points that the player gets for so many.</summary>
    public static int RankPoints(Call call, int points) => Raise(call, Rank, call.Master.RankOf(call.Home.User).level, points);

    private static int Raise(Call call, string category, int reached, int points) =>
        !call.Home.InTutorial && All(call).Where(support => support.Category == category && support.UpperLimit > reached).MinBy(static support => support.UpperLimit) is { } support
            ? FeverRules.Raise(points, support.PointRatio)
            : points;

    private static List<BeginnerSupport> All(Call call) => call.World.Content.Events.Record<List<BeginnerSupport>>("beginnerSupports");
}
