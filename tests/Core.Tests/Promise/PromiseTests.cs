/*
 * Pins down how promises settle, call back and combine. A Deferred is settled from outside by
 * Resolve, Reject or Dispose, and the first of these calls decides the outcome for good. Callbacks
 * write short marks into a shared log, so the tests can compare both which of them ran and in what
 * order. Later tests derive promises from others, with Then, Select, Where and Clone, or join
 * several with AllDone and AnyDone; many of them try a source settled before as well as after the
 * callbacks are attached.
 */
using Vowline;

namespace Marrowby.Tests;

public class PromiseTests
{
    /// <summary>
    /// xUnit makes a new instance of the class for each test, so the log starts empty; loops within
    /// a test have to clear it themselves.
    /// </summary>
    private readonly List<string> log = [];

    [Fact]
    public void SettlingRunsTheMatchingCallbacksOnceInOrder()
    {
        foreach (var (settle, expected, state) in new (Action<Deferred<int>>, string, State)[]
        {
            (p => p.Resolve(7), "d7 e7", State.Resolved),
            (p => p.Reject(new Exception("x")), "fx", State.Rejected),
            (p => p.Dispose(), "z", State.Disposed),
        })
        {
            log.Clear();
            var promise = new Deferred<int>();
            // Done returns the promise it was called on, not a derived one, so both callbacks hang
            // on the same promise and run in the order of attaching: d7, then e7.
            Assert.Same(promise, Observe(promise).Done(v => log.Add("e" + v)));
            Assert.Empty(log);

            settle(promise);
            // These three calls come too late and must change nothing; a second callback or
            // another state would show in the asserts below.
            promise.Resolve(8);
            promise.Reject(new Exception("y"));
            promise.Dispose();

            Assert.Equal(expected, string.Join(' ', log));
            Assert.Equal(state, promise.State);
            log.Clear();
            // A callback attached to a settled promise runs at once, so the log holds the first
            // mark again without another settling call.
            Observe(promise);
            Assert.Equal(expected.Split(' ')[0], string.Join(' ', log));
        }
    }

    [Fact]
    public void CallbacksMayUseThePromiseThatRunsThem()
    {
        var promise = new Deferred<int>();
        // The promise already counts as resolved while its callbacks run. Therefore the inner
        // callback runs on the spot, ahead of the outer one that was attached earlier, and Dispose
        // has no effect.
        promise.Done(_ =>
        {
            promise.Done(v => log.Add("inner" + v));
            promise.Dispose();
            promise.Disposed(() => log.Add("never"));
        }).Done(_ => log.Add("outer"));

        promise.Resolve(1);

        Assert.Equal(["inner1", "outer"], log);
        Assert.True(promise.IsResolved);
    }

    [Fact]
    public void AnExceptionOfACallbackLeavesTheSettlingCallAndTheOutcomeStays()
    {
        var promise = new Deferred<int>();
        promise.Done(_ => throw new InvalidOperationException()).Done(_ => log.Add("skipped"));

        // The exception passes through Resolve to its caller and the remaining callbacks are
        // skipped. The value 3 was set before that, so Resolve(4) is ignored and a late callback
        // still gets 3.
        Assert.Throws<InvalidOperationException>(() => promise.Resolve(3));
        promise.Resolve(4);
        promise.Done(v => log.Add("late" + v));

        Assert.Equal(["late3"], log);
        Assert.Equal("doneCallback is null", Assert.Throws<Exception>(() => promise.Done(null!)).Message);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ThenFollowsThePromiseOfTheContinuation(bool settledBefore)
    {
        var error = new Exception("x");
        foreach (var (settleSource, settleNext, expected) in new (Action<Deferred<int>>, Action<Deferred<string>>, string)[]
        {
            (s => s.Resolve(1), n => n.Resolve("v"), "done1 dv"),
            (s => s.Resolve(1), n => n.Reject(error), "done1 fx"),
            (s => s.Resolve(1), n => n.Dispose(), "done1 z"),
            (s => s.Reject(error), _ => { }, "fx"),
            (s => s.Dispose(), _ => { }, "z"),
        })
        {
            log.Clear();
            var source = new Deferred<int>();
            var next = new Deferred<string>();
            // With a settled source, Then runs its continuation immediately. The call of
            // settleSource further down then does nothing, so both variants can share the rest of
            // the loop.
            if (settledBefore)
            {
                settleSource(source);
            }

            Observe(source.Then(v =>
            {
                log.Add("done" + v);
                return next;
            }));
            settleSource(source);
            // In the last two cases the continuation didn't run, so next plays no part and the
            // source's own failure or disposal comes through.
            settleNext(next);
            Assert.Equal(expected, string.Join(' ', log));
        }
    }

    [Fact]
    public void ThenWithTwoContinuationsReplacesAFailure()
    {
        foreach (var source in new Promise<int>[] { Rejected(), Promises.Rejected<int>(new Exception("x")) })
        {
            log.Clear();
            // The second continuation turns the failure into a new promise, whose value becomes
            // the result; the first must not run.
            Observe(source.Then(_ => Promises.Resolved("never"), e => Promises.Resolved("after " + e.Message)));
            Assert.Equal(["dafter x"], log);
        }

        static Promise<int> Rejected()
        {
            var deferred = new Deferred<int>();
            deferred.Reject(new Exception("x"));
            return deferred;
        }
    }

    [Fact]
    public void DerivedPromisesMapFilterAndCatch()
    {
        Check(p => p.Select(v => v * 2), "d6");
        // A value that doesn't pass the filter disposes the derived promise instead of rejecting
        // it: 3 > 5 fails, so the log shows z.
        Check(p => p.Where(v => v > 5), "z");
        Check(p => p.Where(v => v < 5), "d3");
        // In the variants with a catch, an exception from the function becomes a rejection of the
        // derived promise and doesn't reach the caller.
        Check(p => p.SelectWithCatch<int>(_ => throw new Exception("s")), "fs");
        Check(p => p.ThenWithCatch<int>(_ => throw new Exception("t")), "ft");
        Check(p => p.Clone(), "d3");

        void Check(Func<Promise<int>, Promise<int>> derive, string expected)
        {
            var deferred = new Deferred<int>();
            // The first round derives from a pending promise and then resolves it; the second
            // derives from a resolved one, and the repeated Resolve(3) is ignored.
            foreach (var source in new[] { deferred, Promises.Resolved(3) })
            {
                log.Clear();
                Observe(derive(source));
                deferred.Resolve(3);
                Assert.Equal([expected], log);
            }
        }
    }

    [Fact]
    public void DisposingACloneLeavesTheSourceAlone()
    {
        var source = new Deferred<int>();
        var clone = source.Clone();
        clone.Dispose();
        Assert.True(source.IsPending);
        source.Resolve(1);
        // Disposal doesn't travel up to the source, and the source's later value can't revive the
        // clone.
        Assert.True(clone.IsDisposed);
    }

    [Fact]
    public void ThrowOnFailThrowsOutOfTheRejectingCall()
    {
        var source = new Deferred<int>();
        source.Fail(_ => log.Add("before")).ThrowOnFail().Fail(_ => log.Add("after"));
        var error = new Exception("x");
        // ThrowOnFail throws the very same error object from within Reject, which is why the
        // callback attached behind it is not reached.
        Assert.Same(error, Assert.Throws<Exception>(() => source.Reject(error)));
        Assert.Equal(["before"], log);
        // With a promise already rejected, the call of ThrowOnFail itself throws.
        Assert.Same(error, Assert.Throws<Exception>(() => Promises.Rejected<int>(error).ThrowOnFail()));
    }

    [Fact]
    public void AllDoneKeepsTheInputOrderAndTakesTheFirstFailure()
    {
        var inputs = new[] { new Deferred<int>(), new Deferred<int>(), new Deferred<int>() };
        var all = Promises.AllDone(inputs);
        inputs[2].Resolve(3);
        inputs[0].Resolve(1);
        Assert.True(all.IsPending);
        inputs[1].Resolve(2);
        // The promise is resolved by now, so this assert runs at once. Values stand in the order
        // of the inputs, although the third arrived first.
        all.Done(values => Assert.Equal([1, 2, 3], values));
        Assert.True(all.IsResolved);

        var error = new Exception();
        // A failure doesn't wait for the pending first input, and of the two rejections the
        // earlier in the list wins.
        Promises.AllDone(new Deferred<int>(), Promises.Rejected<int>(error), Promises.Rejected<int>(new Exception()))
            .Fail(e => log.Add(e == error ? "first" : "other"));
        Assert.Equal(["first"], log);
        Assert.True(Promises.AllDone(new List<Promise<int>>()).IsResolved);
    }

    [Fact]
    public void AllDoneEndsWhenAnInputIsAbandoned()
    {
        var last = new Deferred<int>();
        // A disposed input alone doesn't end the joined promise; that happens once the remaining
        // input has settled too.
        var all = Promises.AllDone(Promises.Disposed<int>(), last);
        Assert.True(all.IsPending);
        last.Resolve(1);
        Assert.True(all.IsDisposed);
    }

    [Fact]
    public void AnyDoneTakesTheFirstValueOrIsDisposedWithTheLastInput()
    {
        var (a, b) = (new Deferred<int>(), new Deferred<int>());
        Observe(Promises.AnyDone(a, b));
        b.Resolve(2);
        a.Resolve(1);
        Assert.Equal(["d2"], log);

        var c = new Deferred<int>();
        // A rejected input is passed over while another may still deliver. When the last one is
        // gone, the result is disposed, and the error isn't handed on.
        var none = Promises.AnyDone(Promises.Rejected<int>(new Exception()), c);
        Assert.True(none.IsPending);
        c.Dispose();
        Assert.True(none.IsDisposed);
        Assert.True(Promises.AnyDone(new List<Promise<int>>()).IsDisposed);
    }

    /// <summary>
    /// Writes one mark per outcome: d with the value, f with the message, z for disposal.
    /// </summary>
    private Promise<T> Observe<T>(Promise<T> promise) => promise
        .Done(v => log.Add("d" + v))
        .Fail(e => log.Add("f" + e.Message))
        .Disposed(() => log.Add("z"));
}
