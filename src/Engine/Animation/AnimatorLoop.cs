/*
 * Runs the animators' step in each frame and lets them come and go meanwhile. Remove only empties
 * a slot, and Close takes out empty slots once no run is under way.
 */
namespace Marrowby.Engine;

/// <summary>All animators that play, in the order in which they began.</summary>
internal static class AnimatorLoop
{
    private static readonly List<Animator?> Playing = [];
    private static bool isRunning, hasGaps;

    static AnimatorLoop() => EngineLoop.Add(FramePhase.Animators, Run);

    public static void Add(Animator animator) => Playing.Add(animator);

    public static void Remove(Animator animator)
    {
        var index = Playing.IndexOf(animator);
        if (index < 0)
        {
            return;
        }

        // Removing the entry here would shift the others under Run's index, and one would be
        // skipped.
        Playing[index] = null;
        hasGaps = true;
        if (!isRunning)
        {
            Close();
        }
    }

    private static void Run()
    {
        isRunning = true;
        // With the count fixed beforehand, animators added during the run wait for the next one.
        for (int i = 0, count = Playing.Count; i < count; i++)
        {
            if (Playing[i] is not { } animator)
            {
                continue;
            }

            try { animator.Evaluate(FrameClock.Delta); }
            catch (Exception e) { Log.Exception(e, animator); }
        }

        isRunning = false;
        Close();
    }

    private static void Close()
    {
        if (!hasGaps)
        {
            return;
        }

        hasGaps = false;
        Playing.RemoveAll(static a => a is null);
    }
}
