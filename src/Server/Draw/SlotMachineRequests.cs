/*
 * Lets a household play for crystals or, once the machine is fully charged, for free. Its charge
 * and remaining prize ids are kept in the household's books, and MachineOf renews them for a new
 * round. Play and Charge reach them through Running, which insists on the round now open; both
 * kinds of play share Play and differ only in the payment they pass in.
 */
using Data;

namespace Marrowby.Server;

/// <summary>The slot machine. Its reel carries the patterns that the household lacks, so no play is lost.</summary>
internal static class SlotMachineRequests
{
    private const string Event = "slotMachine";

    public static void Map(Routes routes)
    {
        routes.Get("/api/slot_machine", call => MachineOf(call, call.World.Events.Latest(Event, call.Now)?.Id ?? 0));
        routes.Post("/api/slot_machine/play", call => Play(call, _ => call.PayCrystals(Plan(call).Price)));
        // Short of a full charge the throw comes before the assignment, so the count stays as it
        // was; a full charge drops to 0.
        routes.Post("/api/slot_machine/free_play", call => Play(call, machine => machine.chargeCount = machine.chargeCount >= Plan(call).ChargeMax
            ? 0
            : throw Conflict(call, "Server.SlotMachine.NotCharged")));
        routes.Patch("/api/slot_machine/charge", Charge);
    }

    private static Machine Plan(Call call) => call.World.Content.Events.Record<Machine>(Event);

    private static Refusal Conflict(Call call, string key) => Refusal.Conflict(call.World.Content.Texts[key]);

    /// <summary>Each round begins with an empty charge and a full reel.</summary>
    private static SlotMachine MachineOf(Call call, int round)
    {
        var (books, prizes) = (call.Home.Books, Plan(call).Prizes);
        // Also true when the household has no machine yet, since null differs from any round.
        if (books.SlotMachine?.evtSlotMachineId != round)
        {
            books.SlotMachine = new SlotMachine { id = call.Home.Id, evtSlotMachineId = round, remainPrizeIds = prizes.ConvertAll(prize => prize.Id) };
        }

        // Done at each access, because patterns can also reach the household by other ways during
        // a round. Ids that the plan does not list go too, so the lookup in Play finds its prize.
        books.SlotMachine.remainPrizeIds.RemoveAll(id => prizes.Find(prize => prize.Id == id) is not { } prize || call.Home.Items.Of(prize.MstCostumePatternId) > 0);
        return books.SlotMachine;
    }

    /// <summary>
    /// The client names the round it shows, so a request from a screen of an earlier round is
    /// refused rather than played in the present one.
    /// </summary>
    private static SlotMachine Running(Call call) => call.World.Events.Running(Event, call.Now) is { } round && round.Id == call.Form.Int("evt_slot_machine_id")
        ? MachineOf(call, round.Id)
        : throw Conflict(call, "Server.SlotMachine.Ended");

    private static SlotMachinePlayResult Play(Call call, Action<SlotMachine> pay)
    {
        var machine = Running(call);
        // Checked before payment, so an empty reel costs neither crystals nor the charge.
        if (machine.remainPrizeIds.Count == 0)
        {
            throw Conflict(call, "Server.SlotMachine.Empty");
        }

        pay(machine);
        // All remaining prizes are equally likely, and the one won leaves the reel.
        var won = Luck.Pick(call.Dice, machine.remainPrizeIds);
        machine.remainPrizeIds.Remove(won);
        call.Give(Plan(call).Prizes.First(prize => prize.Id == won).MstCostumePatternId, 1);
        return new SlotMachinePlayResult { evtSlotMachinePrizeId = won };
    }

    private static object? Charge(Call call)
    {
        var machine = Running(call);
        // One charge per calendar day, not per 24 hours: after one at 23:50 the next is possible
        // at 00:05. A full machine takes no more until a free play empties it.
        if (machine.lastChargedAt >= call.Midnight() || machine.chargeCount >= Plan(call).ChargeMax)
        {
            throw Conflict(call, "Server.SlotMachine.Charged");
        }

        machine.chargeCount++;
        machine.lastChargedAt = call.Now;
        return null;
    }

    private sealed record Machine(int Price, int ChargeMax, [property: System.Text.Json.Serialization.JsonPropertyName("Prizes")] List<Prize> Prizes);

    private sealed record Prize(int Id, int MstCostumePatternId);
}
