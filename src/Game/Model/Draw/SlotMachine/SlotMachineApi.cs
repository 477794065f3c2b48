/*
 * Fetches the player's slot machine and sends its plays and charges. Both kinds of play go through
 * Spin, which reduces the answer to the prize id; SlotMachineModel then takes that prize off the
 * reel.
 */
using Marrowby;
using R3;

namespace Api;

public sealed class SlotMachineApi : ServerApi
{
    private const string path = "/api/slot_machine";

    public static Promise<Data.SlotMachine> Current() => Get<Data.SlotMachine>(path);

    /// <summary>Gives the id of the prize.</summary>
    public static Promise<int> Play(SlotMachineModel slotMachine) => Spin("/play", slotMachine);

    /// <inheritdoc cref="Play"/>
    public static Promise<int> FreePlay(SlotMachineModel slotMachine) => Spin("/free_play", slotMachine);

    public static Promise<Unit> Charge(SlotMachineModel slotMachine) => Patch(path + "/charge", Form(slotMachine)).AsUnit();

    private static Promise<int> Spin(string action, SlotMachineModel slotMachine) =>
        Post<Data.SlotMachinePlayResult>(path + action, Form(slotMachine)).Select(static result => result.evtSlotMachinePrizeId);

    /// <summary>
    /// Evt must be set: with a record of another round this throws before anything is sent.
    /// </summary>
    private static HTTPForm Form(SlotMachineModel slotMachine) => new() { { "evt_slot_machine_id", slotMachine.Evt!.id } };
}
