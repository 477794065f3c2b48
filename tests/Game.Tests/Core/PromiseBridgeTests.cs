/*
 * Promises are joined here with threads, coroutines, streams and owners, and a shared log records
 * what callbacks heard and in which order. Deferred promises are settled by hand, so each test
 * fixes the moment of the result. Routines are advanced by calling MoveNext directly, without the
 * host; crossing from another thread does need a host frame.
 */
using System.Collections;
using R3;
using Vowline.StreamBridge;

namespace Marrowby.Tests;

public class PromiseBridgeTests : CoreTest
{
    private readonly List<string> log = [];

    [Fact]
    public void ResultsOfWorkersArriveOnTheMainThreadAtTheNextFrame()
    {
        var worker = new Deferred<int>();
        var onMain = worker.OnMainThread();
        onMain.Done(_ => Assert.True(MainThread.IsCurrent));
        var thread = new Thread(() => worker.Resolve(1));
        thread.Start();
        // Joining makes sure the worker has resolved before the check, so a promise still pending
        // shows that the result waits for the frame.
        thread.Join();
        Assert.True(onMain.IsPending);
        Host.Step();
        Assert.True(onMain.IsResolved);
    }

    [Fact]
    public void RoutinesWaitForOnePromiseAfterAnother()
    {
        var promises = new[] { new Deferred<int>(), new Deferred<int>(), new Deferred<int>() };
        var started = 0;
        var routine = promises
            .Select(promise => new Func<Promise<int>>(() =>
            {
                started++;
                return promise;
            }))
            .ToSerializedEnumerator(value => log.Add($"{value}"));

        // Two steps start the first piece of work once and do not go on to the second while it is
        // pending.
        Assert.True(routine.MoveNext() && routine.MoveNext());
        // The second promise is settled before its turn. It must neither be started nor logged
        // early.
        promises[1].Resolve(2);
        Assert.Equal(1, started);
        promises[0].Resolve(1);
        Assert.True(routine.MoveNext());
        // A single step takes in both settled results and starts the third piece of work, so no
        // frame is spent on a promise that is already done.
        Assert.Equal(3, started);
        promises[2].Reject(new Exception());
        // A rejection ends the routine quietly: MoveNext returns false instead of throwing, and no
        // value is logged.
        Assert.False(routine.MoveNext());
        Assert.Equal(["1", "2"], log);
    }

    [Theory]
    [InlineData(true, "7 end")]
    [InlineData(false, "failed")]
    public void ObserversHearTheValueAndTheEndOrTheFailure(bool resolves, string expected)
    {
        IEnumerator routine;
        using (var subject = new Subject<int>())
        {
            subject.Subscribe(v => log.Add($"{v}"), r => log.Add(r.IsFailure ? r.Exception.Message : "end"));
            Func<Promise<int>> work = () => resolves ? Promises.Resolved(7) : Promises.Rejected<int>(new Exception("failed"));
            routine = work.ToEnumerator(subject.AsObserver());
            // The promise is already settled, so the first step delivers everything and ends the
            // routine while the subject is still alive.
            Assert.False(routine.MoveNext());
        }

        // Success is heard as a value followed by the end, failure as the error alone.
        Assert.Equal(expected, string.Join(' ', log));
    }

    [Fact]
    public void TheFirstValueOfAStreamSettlesAPromise()
    {
        var stream = new Subject<int>();
        var first = stream.PromiseOnNext();
        var abandoned = stream.PromiseOnNext();
        // Giving up one promise must not cut the other off from the same stream.
        abandoned.Dispose();
        stream.OnNext(1);
        stream.OnNext(2);
        // Attached after both values, the callback still hears the first one; the 2 came when the
        // promise was settled.
        first.Done(v => log.Add($"{v}"));
        Assert.Equal(["1"], log);
        Assert.True(abandoned.IsDisposed);

        // A property holds a value and so resolves at once. A stream that ends without a value
        // disposes the promise, and one that fails rejects it.
        Assert.True(new ReactiveProperty<int>(3).PromiseOnNext().IsResolved);
        Assert.True(Observable.Empty<int>().PromiseOnNext().IsDisposed);
        Assert.True(Observable.Throw<int>(new Exception()).PromiseOnNext().IsRejected);
    }

    [Fact]
    public void AnExceptionOfACallbackOnAStreamsValueIsReported()
    {
        var stream = new Subject<int>();
        stream.PromiseOnNext().Done(_ => throw new InvalidOperationException("callback"));
        stream.OnNext(1);
        // The exception does not break out of OnNext; it turns up as one logged failure.
        Assert.Contains("callback", Assert.Single(Failures).Text);
    }

    [Fact]
    public void SubscribersOfAPromiseDoNotDisturbEachOther()
    {
        var promise = new Deferred<string>();
        var stream = promise.AsObservable();
        // Dropping this subscription before the promise is settled must leave the next subscriber
        // unharmed.
        stream.Subscribe(v => log.Add("gone")).Dispose();
        stream.Subscribe(v => log.Add(v), _ => log.Add("end"));
        promise.Resolve("x");
        // A subscriber who comes after the result gets the value and the end just like the earlier
        // one.
        stream.Subscribe(v => log.Add(v), _ => log.Add("end"));
        Assert.Equal(["x", "end", "x", "end"], log);
    }

    [Fact]
    public void PendingPromisesDieWithTheirOwner()
    {
        var owner = new SceneObject();
        var container = new CompositeDisposable();
        var promises = new Promise<int>[] { new Deferred<int>(), new Deferred<int>() };
        promises[0].AddTo(owner);
        promises[1].AddTo(container);
        Promises.Resolved(1).AddTo(container);
        // The container holds the pending promise alone, as one already settled needs no cleaning
        // up.
        Assert.Single(container);
        owner.DestroyNow();
        container.Dispose();
        Assert.All(promises, promise => Assert.True(promise.IsDisposed));
    }
}
