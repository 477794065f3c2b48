using System.Collections;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>For screens that pay or decide at once and open under the finger: the second of two quick taps would agree unread.</summary>
public static class UnreadAnswers
{
    private static readonly WaitForSeconds untilRead = new(0.35f);

    /// <summary>Takes no answers for a moment. Call it when the screen has appeared.</summary>
    public static void TakeAnswersWhenRead(this BaseUI screen)
    {
        screen.LockUI();
        screen.StartRoutine(TakeAnswers(screen));
    }

    private static IEnumerator TakeAnswers(BaseUI screen)
    {
        yield return untilRead;
        if (!screen.IsAnimating)
        {
            screen.UnlockUI();
        }
    }
}
