using Api;
using Marrowby.Engine;
using R3;

namespace Marrowby;

/// <summary>
/// Asks the server at an even pace what has changed in the player's own town. It runs from the start of the town to the
/// move to another scene; an answer that comes later is dropped.
/// </summary>
public sealed class PollingController : Component
{
    private GameTime lastRequestedAt;
    private bool isActive;
    private CompositeDisposable disposables = new();

    /// <summary>Gets each answer, in the order in which they come.</summary>
    public event Action<Data.PollingResult>? Answered;

    /// <summary>The town has just been loaded: only what happens from now on is news.</summary>
    public void SetRequestTimeNow() => lastRequestedAt = GameTime.Now;

    /// <summary>Asks at once, then every <paramref name="interval"/> seconds. Does nothing while it runs already.</summary>
    public void StartPolling(int interval)
    {
        if (isActive)
        {
            return;
        }

        disposables = new();
        Check();
        disposables.Add(Observable.Interval(TimeSpan.FromSeconds(interval)).Subscribe(_ => Check()));
        isActive = true;
    }

    public void StopPolling()
    {
        if (isActive)
        {
            disposables.Dispose();
            isActive = false;
        }
    }

    public void Check()
    {
        var question = PollingApi.Index(lastRequestedAt);
        lastRequestedAt = GameTime.Now;
        disposables.Add(question);
        question.Done(result =>
        {
            // A game may stay open for weeks, and must not keep all answers.
            disposables.Remove(question);
            Answered?.Invoke(result);
        });
    }

    protected override void OnDestroyed() => StopPolling();
}
