#nullable disable // What an answer leaves out stays null.

using Marrowby;

namespace Data;

/// <summary>The player's slot machine.</summary>
public class SlotMachine
{
    /// <summary>Id of the user's slot machine state.</summary>
    public int id;

    /// <summary>The event's slot machine row.</summary>
    public int evtSlotMachineId;

    /// <summary>Charges made; free play opens once it reaches the event's charge maximum.</summary>
    public int chargeCount;

    /// <summary>
    /// The last charge; charging is possible again once the calendar date of now is later than its date; no value
    /// before the first charge.
    /// </summary>
    public GameTime? lastChargedAt;

    /// <summary>Prize ids still in the machine.</summary>
    public List<int> remainPrizeIds;
}

/// <summary>A draw of the slot machine.</summary>
public class SlotMachinePlayResult
{
    public int evtSlotMachinePrizeId;
}
