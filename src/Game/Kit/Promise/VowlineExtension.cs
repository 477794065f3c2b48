using System.Collections;
using Marrowby.Engine;
using R3;

namespace Vowline;

/// <summary>Takes promises to other threads and into stepwise routines.</summary>
public static class VowlineExtension
{
    private static readonly SynchronizationContext mainThreadScheduler = new MainThread();

    /// <summary>
    /// A promise that settles like this one, but on the main thread, at the start of a frame. A disposed source leaves it
    /// pending.
    /// </summary>
    public static Promise<T> OnMainThread<T>(this Promise<T> promise) => promise.OnThread(mainThreadScheduler);

    /// <inheritdoc cref="OnMainThread{T}"/>
    public static Promise<T> OnThread<T>(this Promise<T> promise, SynchronizationContext scheduler)
    {
        var result = new Deferred<T>();
        promise
            .Done(value => scheduler.Post(_ => result.Resolve(value), null))
            .Fail(e => scheduler.Post(_ => result.Reject(e), null));
        return result;
    }

    /// <summary>
    /// A routine that starts the work at its first step, waits for it and hands over its value. A failure ends it; a
    /// disposed promise keeps it waiting until it is stopped.
    /// </summary>
    public static IEnumerator ToEnumerator<T>(this Func<Promise<T>> promiseReturner, Action<T>? onSuccess = null) =>
        Run([promiseReturner], onSuccess, null, null);

    /// <summary>Starts the work in a routine and reports to an observer: the value and completion, or the failure.</summary>
    public static IEnumerator ToEnumerator<T>(this Func<Promise<T>> promiseReturner, Observer<T> observer) =>
        Run([promiseReturner], observer.OnNext, observer.OnCompleted, () => observer.OnCompleted());

    /// <summary>A routine that does one piece of work after another and hands over each value; the first failure ends it.</summary>
    public static IEnumerator ToSerializedEnumerator<T>(
        this IEnumerable<Func<Promise<T>>> promiseReturners, Action<T>? onSuccess = null) =>
        Run(promiseReturners, onSuccess, null, null);

    /// <summary>Does one piece of work after another in a routine and reports to an observer: each value, then completion, or the first failure.</summary>
    public static IEnumerator ToSerializedEnumerator<T>(
        this IEnumerable<Func<Promise<T>>> promiseReturners, Observer<T> observer) =>
        Run(promiseReturners, observer.OnNext, observer.OnCompleted, () => observer.OnCompleted());

    private static IEnumerator Run<T>(
        IEnumerable<Func<Promise<T>>> promiseReturners, Action<T>? onNext, Action<Exception>? onFail, Action? onEnd)
    {
        foreach (var promiseReturner in promiseReturners)
        {
            var outcome = new Outcome<T>();
            promiseReturner().Done(outcome.Finish).Fail(outcome.Fail);
            while (outcome.State == State.Pending)
            {
                yield return null;
            }

            if (outcome.State == State.Rejected)
            {
                onFail?.Invoke(outcome.Exception!);
                yield break;
            }

            onNext?.Invoke(outcome.Value);
        }

        onEnd?.Invoke();
    }

    /// <summary>What the routine sees of the promise it waits for; a stopped routine leaves it to the promise.</summary>
    private sealed class Outcome<T>
    {
        public State State { get; private set; }

        public T Value { get; private set; } = default!;

        public Exception? Exception { get; private set; }

        public void Finish(T value)
        {
            Value = value;
            State = State.Resolved;
        }

        public void Fail(Exception e)
        {
            Exception = e;
            State = State.Rejected;
        }
    }
}
