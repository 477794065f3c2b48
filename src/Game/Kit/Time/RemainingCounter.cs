namespace Marrowby;

/// <summary>
/// A wait until a time of the game clock: it reports progress once a second, ends by itself or at once for crystals, and
/// tells their number. Registered with <see cref="RemainingTimeExecuter.StartTimer"/> it is ticked. It must be
/// initialised before anything is asked about its time.
/// </summary>
public class RemainingCounter
{
    public State state = State.Counting;

    /// <summary>Called at each tick while the wait goes on.</summary>
    public Action? OnProgress;

    /// <summary>Called once, when the wait ends.</summary>
    public Action? OnCompleted;

    public GameTime? endTime;
    private float totalSeconds;

    public enum State
    {
        Counting = 0,
        Completed = 1,
    }

    /// <summary>Whole seconds left; negative once the end has passed.</summary>
    public int RemainSeconds => GameTimeHelper.SubtractSeconds(endTime!.Value, GameTime.Now);

    public int Minutes => RemainSeconds / 60;

    public int Seconds => RemainSeconds % 60;

    public int TotalSeconds => (int)totalSeconds;

    /// <summary>Begins to count, also when the counter had completed. Progress is measured by the total.</summary>
    public void Initialize(GameTime endTime, float totalSeconds)
    {
        this.endTime = endTime;
        this.totalSeconds = totalSeconds;
        state = State.Counting;
    }

    /// <inheritdoc cref="Initialize(GameTime, float)"/>
    public void Initialize(GameTime startTime, GameTime endTime) =>
        Initialize(endTime, (float)(endTime - startTime).TotalSeconds);

    /// <summary>The share of the time that has passed; below 0 or above 1 where the present lies outside the wait.</summary>
    public float ProgressRate() => totalSeconds == 0 ? 0 : 1 - RemainSeconds / totalSeconds;

    public bool IsCompleted() => state == State.Completed;

    /// <summary>One tick: ends the wait when no whole second is left, else reports progress.</summary>
    public void CheckComplete()
    {
        if (IsCompleted())
        {
            return;
        }

        if (RemainSeconds < 1)
        {
            ExecuteShortenTime();
        }
        else
        {
            OnProgress?.Invoke();
        }
    }

    /// <summary>What it costs to end the wait now.</summary>
    public virtual int CalculateAmountOfCrystal() => CrystalCalculator.ReduceTime(RemainSeconds);

    /// <summary>Ends the wait now.</summary>
    public void ExecuteShortenTime()
    {
        state = State.Completed;
        OnCompleted?.Invoke();
    }
}
