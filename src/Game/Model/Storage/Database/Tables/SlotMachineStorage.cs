using LocalDataBase;
using SQLite;

namespace Marrowby;

/// <summary>Whether the player has looked at the slot machine of an event.</summary>
public class SlotMachineRecord : SqliteRecodeBase<SlotMachineRecord>
{
    [Indexed]
    public int eventId { get; set; }

    public bool isChecked { get; set; }

    public static SlotMachineRecord? FindByEventId(int eventId) => DataService.FindBy<SlotMachineRecord>(nameof(eventId), eventId);
}

public class SlotMachineStorage : BaseSQLiteStorage<SlotMachineRecord>
{
    /// <summary>Where there is no machine, there is nothing to look at.</summary>
    public static bool IsSlotMachineChecked() => Game.Evt.slotMachine is not { } machine || FindOrCreate(machine).isChecked;

    /// <summary>The player has looked. Only called while there is a machine.</summary>
    public static void CheckSlotMachine()
    {
        var record = FindOrCreate(Game.Evt.slotMachine);
        record.isChecked = true;
        record.Save();
    }

    public static void Restore()
    {
        if (Game.Evt.slotMachine is { } machine)
        {
            SlotMachineRecord.FindByEventId(machine.id)?.Delete();
        }
    }

    private static SlotMachineRecord FindOrCreate(EvtSlotMachine machine) =>
        SlotMachineRecord.FindByEventId(machine.id) ?? Stored(new SlotMachineRecord { eventId = machine.id });
}
