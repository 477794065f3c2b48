namespace Marrowby.Server;

/// <summary>
/// Answers once, to nobody, what a client asks on its way into the town. So the first player doesn't wait for all that is worked
/// out at its first use: the forms of records, the code behind them.
/// </summary>
internal sealed class Rehearsal(Road road, Routes routes, Database database, World world, Func<Household> found)
{
    private static readonly string[] questions =
    [
        "GET /api/automatic_generations", "GET /api/event_data", "GET /api/operation_data", "POST /api/user/modernize",
        "GET /api/announcements", "POST /api/user/flush_pooling_point", "GET /api/avatars/fiance", "GET /api/npc_spouse_schedules",
        "GET /api/obstacles", "GET /api/lands", "GET /api/weeds", "GET /api/user/visitor_bundle", "GET /api/universities",
        "GET /api/school", "GET /api/tutor", "GET /api/orders", "GET /api/shopping_carts", "GET /api/nursery",
    ];

    public void Run() => road.Rehearse(Family, questions.Select(routes.Find));

    /// <summary>The household that was played last, or a new one.</summary>
    private Household Family() =>
        world.Serve((int)database.Count("SELECT ifnull((SELECT household FROM session ORDER BY expires DESC LIMIT 1), 0)")) ?? found();
}
