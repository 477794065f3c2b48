using R3;

namespace Marrowby;

/// <summary>The player's slot machine: what is left on its reel, and how far it is charged towards a free play.</summary>
public class SlotMachineModel(Data.SlotMachine data)
{
    /// <summary>Null when the record belongs to another round than the present one: then the machine is closed.</summary>
    public EvtSlotMachine? Evt { get; } = Game.Evt.slotMachine?.id == data.evtSlotMachineId ? Game.Evt.slotMachine : null;

    public int ChargeCount => data.chargeCount;

    public GameTime? LastChargedAt => data.lastChargedAt;

    /// <summary>In the order of the reel.</summary>
    public List<int> RemainPrizeIds => data.remainPrizeIds ??= [];

    public bool ExistsPrize => RemainPrizeIds.Count > 0;

    public bool CanFreePlay => ChargeCount >= Evt?.chargeMax;

    /// <summary>Once a day.</summary>
    public bool CanCharge => !(LastChargedAt?.Date >= GameTime.Now.Date);

    /// <summary>There are days enough left to earn a free play, and something to win with it. Today counts until the machine has been charged.</summary>
    public bool ShouldCharge => ExistsPrize && Evt is not null && Evt.chargeMax - ChargeCount <= (Evt.endAt.Date - GameTime.Now.Date).Days + (CanCharge ? 1 : 0);

    public static Promise<SlotMachineModel> Current() => Api.SlotMachineApi.Current().Select(static data => new SlotMachineModel(data));

    /// <summary>Gives the id of the prize, which has left the reel by then.</summary>
    public Promise<int> Play() => Api.SlotMachineApi.Play(this).Done(won => RemainPrizeIds.Remove(won));

    /// <inheritdoc cref="Play"/>
    public Promise<int> FreePlay() => Api.SlotMachineApi.FreePlay(this).Done(won =>
    {
        data.chargeCount = 0;
        RemainPrizeIds.Remove(won);
    });

    /// <summary>Counts a charge for the day on which the request was sent, not answered.</summary>
    public Promise<Unit> Charge()
    {
        var sentAt = GameTime.Now;
        return Api.SlotMachineApi.Charge(this).Done(_ => (data.chargeCount, data.lastChargedAt) = (data.chargeCount + 1, sentAt));
    }

    /// <summary>Patterns that the player has got elsewhere leave the reel.</summary>
    public void UpdatePrize(ItemCollection items)
    {
        var held = items.WorkshopItems();
        RemainPrizeIds.RemoveAll(id => Evt?.FindPrize(id) is { } prize && held.Exists(item => item.mstItemId == prize.mstCostumePatternId && item.amount > 0));
    }
}
