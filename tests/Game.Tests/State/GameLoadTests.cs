/*
 * Runs the game's whole start, from the server's clock to the finished town, and the ways in which
 * it can break off. GameLoadTests loads from the game's own server and checks that the parts of
 * the result agree with each other. GameLoadFailureTests uses the answers of StateTest, spoils one
 * of them or a table, and looks at the exceptions, the log request and the readiness that follow.
 * A load that fails keeps its progress at loading, so those tests wait for an exception or a
 * request instead of for its end.
 */
using Model;
using R3;

namespace Marrowby.Tests;

/// <summary>The whole load, against the server that the game brings along.</summary>
public sealed class GameLoadTests : TownTest
{
    [Fact]
    public void TheGameLoadsFromClockToTown()
    {
        new SceneObject("Managers").AddComponent<StopWatchController>();
        OpenTown();
        var progress = Game.Load();
        // Load returns before the work is done; the steps go on only while RunUntil lets the host
        // run.
        Assert.False(Game.IsReady);
        RunUntil(() => !progress.IsLoading);

        Assert.True(Game.IsReady);
        Assert.True((GameTime.Now.DateTimeOffset - Host.Time.GetUtcNow()).Duration() < TimeSpan.FromSeconds(1));
        Assert.Equal(Game.Env.LatestMstRevision, Game.Mst.Revision);
        // Rank and level come with the player, but they can also be worked out from his points by
        // the tables; both ways have to agree.
        Assert.Equal(Game.User.Rank, MstRank.RankForPoint(Game.User.RankPoint));
        Assert.Equal(Game.User.Level, MstLevel.LevelForExpPoint(Game.User.ExpPoint)!.Level);
        Assert.All(Game.User.Facilities, facility => Assert.NotNull(facility.MstFacility));
        Assert.All(Game.User.Items, item => Assert.NotNull(item.Mst));
        Assert.True(Game.User.Facilities.Barn!.Capacity >= Game.User.Items.BarnCount());
        Assert.False(ServerApi.ForceConcurrent);
        Assert.Empty(Errors);
        Assert.Empty(Exceptions);
    }
}

/// <summary>Loads in which something goes wrong.</summary>
public sealed class GameLoadFailureTests : StateTest
{
    /// <summary>
    /// What happens to the device's clock during each environment request, first entry first;
    /// Answer takes one entry per request until none is left.
    /// </summary>
    private readonly List<Action> delays = [];

    [Fact]
    public void AnAnswerThatTookTooLongSetsNoClock()
    {
        // R3 gets the shifted clock while the server goes on answering by Host.Time, so only the
        // device's idea of the time is wrong.
        var clock = new ShiftedClock(Host.Time);
        ObservableSystem.DefaultTimeProvider = clock;
        // The first answer seems to take 16 seconds, and during the second the clock falls back by
        // an hour, so the answer seems to come before its question. Both are thrown away, and the
        // third request sets the clock.
        delays.AddRange([() => clock.Shift += TimeSpan.FromSeconds(16), () => clock.Shift -= TimeSpan.FromHours(1)]);
        Load();

        Assert.Equal(3, Server.Requests.Count(request => request.Path == "/api/game/environment"));
        Assert.True((GameTime.Now.DateTimeOffset - Host.Time.GetUtcNow()).Duration() < TimeSpan.FromSeconds(1));
        // The offset is that of the server's time, which StateTest sends with nine hours.
        Assert.Equal(TimeSpan.FromHours(9), GameTime.Now.Offset);
    }

    /// <summary>Such as that of another request, mixed up on the way.</summary>
    [Fact]
    public void AnAnswerThatMakesNoSenseIsTold()
    {
        var answer = Server.Answer;
        // The path is right and the JSON is valid, but the object lacks the typhoons that belong
        // to this answer.
        Server.Answer = request => request.Path == "/api/automatic_generations" ? Json(new { id = 3 }) : answer(request);
        Game.Load();
        RunUntil(() => Exceptions.Count > 0);
        // Gives a second report of the same error the time to appear; Assert.Single would then
        // fail.
        Host.RunFor(1);

        Assert.StartsWith("Ag: ", Assert.Single(Exceptions).Message);
        Assert.False(Game.IsReady);
    }

    [Fact]
    public void AStepThatFailsEndsTheLoadAndReportsAllSteps()
    {
        var answer = Server.Answer;
        Server.Answer = request => request.Path == "/api/event_data" ? new TrialAnswer(500) : answer(request);
        var progress = Game.Load();
        // The report is sent to the server after the failure, so its request is the sign that the
        // load has ended.
        RunUntil(() => Server.Requests.Exists(request => request.Path == "/api/log_clients"));
        Host.RunFor(1);

        // The body is form encoded and has to be unescaped before its lines can be compared.
        var report = Uri.UnescapeDataString(Server.Requests.Find(request => request.Path == "/api/log_clients")!.Body);
        // The report lists the steps in order with their times: the first is fine, and the failed
        // Evt stands last.
        Assert.Matches("^key=LoadingError/SignIn-Modernize&value=Authenticate : \\d+ms : OK\n", report);
        Assert.Matches("Evt : \\d+ms : Trial\n$", report);
        Assert.True(progress.IsLoading && !Game.IsReady);
        // The step after the failed one never asked the server for anything.
        Assert.DoesNotContain(Server.Requests, request => request.Path == "/api/user/modernize");
        Assert.Single(Errors);

        // With the old answers back, a new load must succeed and leave ForceConcurrent off,
        // whatever the broken one had set.
        Server.Answer = answer;
        Load();
        Assert.False(ServerApi.ForceConcurrent);
    }

    [Fact]
    public void ALoadStartedAnewForgetsTheOldOne()
    {
        var old = Game.Load();
        Load();

        // The first load is dropped before it asks for the player: its progress never ends, and
        // only the second load sends the modernize request.
        Assert.True(old.IsLoading);
        Assert.Single(Server.Requests, request => request.Path == "/api/user/modernize");
    }

    /// <summary>
    /// Pairs a piece of the expected message with the damage that causes it. City 7 and rank 99 are
    /// in no table, since StateTest writes only city 1 and ranks 31 and 32. The data is static, so
    /// each action gets the running test as its argument.
    /// </summary>
    public static TheoryData<string, Action<GameLoadFailureTests>> Lacks => new()
    {
        { "The master data lacks items.", test => test.Tables.items = null },
        { "7 not found", test => test.Tables.oceanRoutes = [new() { id = 1, fromMstCityId = 7 }] },
        { "The server's record of the player lacks facilities.", test => test.Belongings.Remove("facilities") },
        { "99 not found", test => test.Player["status"]!["mstRankId"] = 99 },
    };

    [Theory]
    [MemberData(nameof(Lacks), DisableDiscoveryEnumeration = true)]
    public void WhatIsMissingIsToldOnce(string message, Action<GameLoadFailureTests> remove)
    {
        // The damage has to be done before the load, which reads tables and player from these
        // fields.
        remove(this);
        Game.Load();
        RunUntil(() => Exceptions.Count > 0);
        Host.RunFor(1);

        Assert.Contains(message, Assert.Single(Exceptions).Message);
        Assert.False(Game.IsReady);
    }

    protected override TrialAnswer Answer(TrialRequest request)
    {
        // The delay runs while the request is under way, between the device's question and its
        // receipt of the answer.
        var answer = base.Answer(request);
        if (request.Path == "/api/game/environment" && delays.Count > 0)
        {
            delays[0]();
            delays.RemoveAt(0);
        }

        return answer;
    }

    /// <summary>A device whose owner turns its clock.</summary>
    private sealed class ShiftedClock(TimeProvider time) : TimeProvider
    {
        public TimeSpan Shift { get; set; }

        public override long TimestampFrequency => time.TimestampFrequency;

        /// <summary>
        /// Only the time of day is shifted. Timestamps and timers pass straight through, so turning
        /// the clock fires no timer.
        /// </summary>
        public override DateTimeOffset GetUtcNow() => time.GetUtcNow() + Shift;

        public override long GetTimestamp() => time.GetTimestamp();

        public override ITimer CreateTimer(TimerCallback callback, object? state, TimeSpan dueTime, TimeSpan period) =>
            time.CreateTimer(callback, state, dueTime, period);
    }
}
