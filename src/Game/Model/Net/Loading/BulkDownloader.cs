using R3;

namespace Marrowby;

/// <summary>
/// Counts the requests of one loading step. It is done when all of them have succeeded; one that fails stays in the
/// progress by its name, and the player is told by the request itself.
/// </summary>
public class BulkDownloader : IDisposable
{
    private readonly CompositeDisposable disposables = new();
    private readonly bool autoIncrementCount;

    /// <summary>With <paramref name="autoIncrement"/> the total grows with each request instead of being known before.</summary>
    public BulkDownloader(bool autoIncrement) => autoIncrementCount = autoIncrement;

    protected BulkDownloader(List<string> tags)
        : this(false) => Progress.AddToTotal(tags.Count, tags);

    public CompoundProgress Progress { get; } = new();

    public Promise<T> AddToProgress<T>(Promise<T> promise, string tag)
    {
        if (autoIncrementCount)
        {
            Progress.AddToTotal(1, [tag]);
        }

        promise.Done(_ => Progress.Increment(tag));
        disposables.Add(promise);
        return promise;
    }

    /// <summary>Abandons what is pending: none of it calls back any more.</summary>
    public void Dispose()
    {
        disposables.Dispose();
        GC.SuppressFinalize(this);
    }
}
