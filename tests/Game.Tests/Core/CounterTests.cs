/*
 * Counters registered with the shared RemainingTimeExecuter are run on simulated time, and their
 * callbacks write names into a log whose order is then compared. The constructor supplies the
 * executer component before any test body runs. Registering a counter and starting the executer
 * are separate steps, and ticks need both. Prices for ending a wait are checked without the
 * executer.
 */
namespace Marrowby.Tests;

public class CounterTests : CoreTest
{
    private readonly List<string> log = [];

    public CounterTests() => new SceneObject().AddComponent<RemainingTimeExecuter>();

    [Fact]
    public void CountersTickEverySecondAndEndByThemselves()
    {
        var counter = Count("a", 3);
        RemainingTimeExecuter.StartTimer(counter);
        // Registered twice on purpose: the log later holds a single "a" for the first tick.
        RemainingTimeExecuter.StartTimer(counter);
        Host.RunFor(2);
        Assert.Empty(log);

        // Two seconds have gone by without the executer, so the counter gets a new span before
        // ticking begins.
        counter.Initialize(GameTime.Now, GameTime.Now.AddSeconds(3));
        RemainingTimeExecuter.StartExecuter();
        Host.RunFor(1.5);
        Assert.Equal(["a"], log);
        // After 1.5 seconds one tick has come, and the rate stands at that tick: 1 of 3 seconds,
        // not 1.5 of 3.
        Assert.Equal(1 / 3f, counter.ProgressRate(), 3);
        RemainingTimeExecuter.StopExecuter();
        Assert.False(RemainingTimeExecuter.IsRunning);
        Host.Skip(TimeSpan.FromHours(8));
        RemainingTimeExecuter.StartExecuter();
        Host.RunFor(3);
        // The end passed while the executer was stopped. The counter reports its end once and does
        // not make up the missed ticks.
        Assert.Equal(["a", "a end"], log);
    }

    [Fact]
    public void CallbacksMayChangeTheListOrFail()
    {
        var last = Count("last", 9);
        var first = Count("first", 9);
        first.OnProgress += () =>
        {
            RemainingTimeExecuter.StopTimer(last);
            RemainingTimeExecuter.StartTimer(Count("new", 9));
            throw new InvalidOperationException();
        };
        RemainingTimeExecuter.StartTimer(first);
        RemainingTimeExecuter.StartTimer(last);
        RemainingTimeExecuter.StartExecuter();
        Host.RunFor(1.1);
        // Changes made during a tick count from the next one: "last" is still called though just
        // stopped, and "new" is not called yet. The exception becomes one logged failure and does
        // not stop the round.
        Assert.Equal(["first", "last"], log);
        Assert.Single(Failures);
        Host.RunFor(1);
        Assert.Equal(["first", "last", "first", "new"], log);
    }

    [Fact]
    public void EndingAWaitNowCostsByTheTimeLeft()
    {
        // Apart from the sites, the price follows from the hour set below. The site prices fit the
        // share of work left times the multiplier, rounded up: (1000 - 600) * 50 / 1000 is 20, and
        // with work capped at 4 * 300, (4300 - 1200) * 50 / 4300 is about 36.05, hence 37.
        foreach (var (counter, price) in new (RemainingCounter, int)[]
        {
            (new RemainingCounter(), 6), (new BusinessCounter(), 8), (new ParadeAngryNobleCounter(), 8),
            (new ExplorationCounter(1), 6), (new ExplorationCounter(2), 10), (new ExplorationCounter(0), 21),
            (new ShoppingCartCounter(() => 3), 18), (Site(600), 20), (Site(4 * 3600), 37),
        })
        {
            counter.Initialize(GameTime.Now, GameTime.Now.AddHours(1));
            Assert.Equal(price, counter.CalculateAmountOfCrystal());
        }
    }

    // One builder who does one piece of work a second, at most for four years of 300 seconds.
    private static ConstructionCounter Site(int secondsAgo) => new(
        [new BuilderSpan(Start.AddSeconds(-secondsAgo), 1)],
        new Data.MstFacilityConstruction { workLoad = secondsAgo == 600 ? 1000 : 4300, crystalMultiplier = 50 },
        300);

    private RemainingCounter Count(string name, int seconds)
    {
        var counter = new RemainingCounter { OnProgress = () => log.Add(name), OnCompleted = () => log.Add(name + " end") };
        counter.Initialize(GameTime.Now, GameTime.Now.AddSeconds(seconds));
        return counter;
    }
}
