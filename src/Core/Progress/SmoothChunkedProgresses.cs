using R3;

namespace Marrowby;

/// <summary>
/// What a loading bar shows: it follows the real progress in small steps, never backwards, and is done only when the bar
/// is full. Must be disposed with the bar.
/// </summary>
public class SmoothChunkedProgresses : ChunkedProgresses, IDisposable
{
    private const float SmallestStep = 0.01f;
    private const float LargestStep = 0.03f;

    private readonly IDisposable disposables;
    private float hypoLoaded;

    public SmoothChunkedProgresses(int chunkSize)
        : base(chunkSize)
    {
        disposables = Observable.EveryUpdate().Subscribe(this, static (_, bar) => bar.Advance());
    }

    public override float Loaded => hypoLoaded;

    public void Dispose() => disposables.Dispose();

    private void Advance()
    {
        var behind = Sum() - hypoLoaded;
        if (behind > 0)
        {
            hypoLoaded = MathF.Min(1, hypoLoaded + Math.Clamp(behind, SmallestStep, LargestStep));
        }
    }
}
