namespace Marrowby;

/// <summary>A slot machine stands in the town.</summary>
public class EvtSlotMachine
{
    public int id;
    public GameTime startAt;
    public GameTime endAt;
}
