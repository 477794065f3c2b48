using Marrowby;

namespace LocalDataBase;

/// <summary>Writes many records at once, all of them or none.</summary>
public static class Transaction
{
    private static int count;

    /// <summary>
    /// Runs the work; within another call it belongs to that one. A failure undoes everything, the outer work done so far
    /// too, and goes to <paramref name="onError"/> or the log, never to the caller.
    /// </summary>
    public static void Execute(Action action, Action<Exception>? onError = null)
    {
        try
        {
            if (count == 0)
            {
                DataService.Begin();
            }

            count++;
            action();
            count = Math.Max(0, count - 1);
            if (count == 0)
            {
                DataService.Commit();
            }
        }
        catch (Exception e)
        {
            count = 0;
            Undo(e);
            if (onError is not null)
            {
                onError(e);
            }
            else if (DataService.IsUnwritable(e))
            {
                DataService.Forgive(e);
            }
            else
            {
                Debug.LogError(e.Message);
            }
        }
    }

    private static void Undo(Exception cause)
    {
        try
        {
            DataService.Rollback();
        }
        catch (Exception e)
        {
            DataService.ClearDBFile();
            Debug.LogError(e.Message + "\n" + cause.Message);
        }
    }
}
