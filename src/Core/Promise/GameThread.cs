namespace Marrowby;

/// <summary>
/// The road from worker threads to the thread that runs the game. The program puts the engine's there before anything
/// else runs; what is posted never runs inside the posting call.
/// </summary>
public static class GameThread
{
    private static SynchronizationContext? context;

    public static SynchronizationContext Context
    {
        get => context ?? throw new InvalidOperationException("No thread runs the game yet.");
        set => context = value;
    }
}
