using BenchmarkDotNet.Attributes;
using Vowline;

namespace Marrowby.Bench;

/// <summary>What a promise costs: the object and the array of its callbacks, and nothing for settling it.</summary>
[MemoryDiagnoser]
public class PromiseBench
{
    private static readonly Action<int> Ignore = _ => { };
    private static readonly Action<Exception> IgnoreFailure = _ => { };
    private static readonly Func<int, int> Double = value => value * 2;

    [Benchmark]
    public Promise<int> Create() => new Deferred<int>();

    [Benchmark]
    public Promise<int> RegisterAndResolve()
    {
        var promise = new Deferred<int>();
        promise.Done(Ignore).Fail(IgnoreFailure);
        promise.Resolve(1);
        return promise;
    }

    [Benchmark]
    public Promise<int> Select()
    {
        var promise = new Deferred<int>();
        var result = promise.Select(Double);
        promise.Resolve(1);
        return result;
    }
}
