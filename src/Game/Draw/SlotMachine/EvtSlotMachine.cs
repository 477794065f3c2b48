namespace Marrowby;

/// <summary>A slot machine stands in the town.</summary>
public class EvtSlotMachine
{
    public int id;
    public GameTime startAt;
    public GameTime endAt;

    /// <summary>It stands there now.</summary>
    public static bool IsActive => Game.Evt.slotMachine is { IsEnable: true };

    public bool IsEnable => Period.IsNow(startAt, endAt);
}
