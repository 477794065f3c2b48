/*
 * Registers 2,000 counters with one executer and then calls its check directly, without running
 * engine frames. The counters share one callback that raises a single number, which the benchmark
 * returns as its result.
 */
using BenchmarkDotNet.Attributes;
using Marrowby.Engine;

namespace Marrowby.Bench;

/// <summary>The tick that comes once a second with 2,000 countdowns registered. To stay under 0.2 ms.</summary>
[MemoryDiagnoser]
public class CountdownBench
{
    private RemainingTimeExecuter executer = null!;
    private int reports;

    [GlobalSetup]
    public void Setup()
    {
        EngineLoop.Start(TimeProvider.System);
        GameTime.BaseTime = DateTimeOffset.UtcNow.ToOffset(TimeSpan.FromHours(9));
        executer = new SceneObject().AddComponent<RemainingTimeExecuter>();
        executer.Enabled = true;
        for (var i = 0; i < 2000; i++)
        {
            var counter = new RemainingCounter { OnProgress = () => reports++ };
            // Eight hours outlast the run, so the counters are measured while still counting down.
            counter.Initialize(GameTime.Now, GameTime.Now.AddHours(8));
            RemainingTimeExecuter.StartTimer(counter);
        }
    }

    [Benchmark]
    public int Tick()
    {
        executer.CheckCompleteAll();
        return reports;
    }
}
