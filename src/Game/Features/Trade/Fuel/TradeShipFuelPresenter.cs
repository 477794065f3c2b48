/*
 * Leads a charge through its questions, locked cargo first and crystals second, and sends it once
 * they are agreed to. The public methods differ in where the fuel comes from and which request
 * they send; Charge joins the steps into one chain. The crystal window and its callback are kept
 * between the steps, so an instance serves one charge at a time.
 */
using System.Numerics;
using Marrowby.Engine;
using Model;
using R3;
using Vowline.StreamBridge;

namespace Marrowby;

/// <summary>
/// Asks what must be asked before the tank is filled, and fills it. Its promises are rejected with the words of a refusal, and
/// stay pending when the player thinks better of it.
/// </summary>
/// <param name="context">The charge ends with this screen.</param>
public class TradeShipFuelPresenter(UserModel user, Component context)
{
    private readonly MstItem mstCoalFuel = Game.Mst.TradeSetting.CoalItem!;
    private readonly MstItem mstRefinedCoalFuel = Game.Mst.TradeSetting.RefinedCoalItem!;
    private ButlerUseCrystalWindow? crystalWindow;
    private Action<int, Vector3>? applyMethod;

    /// <summary>What the barn lacks is bought with crystals.</summary>
    public Promise<Unit> ChargeFuelFromBarn(int coalAmount, int refinedCoalAmount)
    {
        // With 10 coal asked for and 7 in the barn, 7 are sent and the other 3 are paid at the
        // coal's crystal price; at 2 each that makes 6 crystals.
        var coal = Math.Min(coalAmount, user.Items.AmountOfItem(mstCoalFuel.Id));
        var refined = Math.Min(refinedCoalAmount, user.Items.AmountOfItem(mstRefinedCoalFuel.Id));
        var crystals = ((coalAmount - coal) * mstCoalFuel.Crystal) + ((refinedCoalAmount - refined) * mstRefinedCoalFuel.Crystal);
        return Charge(UnitPromise.Resolved, crystals, "ShortageItem", () => TradeManager.ShipController.ChargeFuelInCity(coal, refined, crystals, false));
    }

    public Promise<Unit> ChargeFuelFromContainer(int coalAmount, int refinedCoalAmount, int crystalAmount) => Charge(
        ConfirmLockedContainer(coalAmount, refinedCoalAmount),
        crystalAmount,
        "FromCrystal",
        () => TradeManager.ShipController.ChargeFuelInCity(coalAmount, refinedCoalAmount, crystalAmount, true));

    /// <summary>
    /// Whether the event has ended is asked only when sending, because it may end while a question
    /// stands open; the rejection then takes the same way as any other conflict.
    /// </summary>
    public Promise<Unit> ChargeFuelInVoyageEvent(TradeShipVoyageEventModel voyageEvent, int coalAmount, int refinedCoalAmount, int crystalAmount) => Charge(
        ConfirmLockedContainer(coalAmount, refinedCoalAmount),
        crystalAmount,
        "FromCrystal",
        () => voyageEvent.IsEnded
            ? UnitPromise.Rejected(new ServerConflict(TradeDecorator.Text("VoyageEvent.OutOfFuel.AlreadyEnd")))
            : TradeManager.VoyageController.ChargeFuelInVoyage(voyageEvent.Id, coalAmount, refinedCoalAmount, crystalAmount));

    private Promise<Unit> Charge(Promise<Unit> agreed, int crystals, string reason, Func<Promise<Unit>> send) => agreed
        .Then(_ => ConfirmCrystal(crystals, TradeDecorator.Text("ButlerMessage.Fuel." + reason, TradeDecorator.StatusFuel(crystals * Game.Mst.TradeSetting.FuelPerCrystal))))
        .Then(_ => send())
        .AddTo(context)
        .Done(_ => applyMethod?.Invoke(crystals, Vector3.Zero))
        .Conflict(message =>
        {
            // There is no window if no crystals were needed, and it may be gone already, hence the
            // check before closing.
            crystalWindow.Alive()?.Close();
            ConfirmWindow.GenerateOK(message);
        });

    private Promise<Unit> ConfirmLockedContainer(int coalAmount, int refinedCoalAmount)
    {
        var open = user.TradeShip.ProductContainers.FindAll(static cargo => !cargo.Locked);
        // Asks only if locked cargo would have to be burned: with 5 coal, 2 of them locked, a
        // charge of 3 passes without a question and one of 4 does not.
        if (open.Count(static cargo => cargo.IsCoal) >= coalAmount && open.Count(static cargo => cargo.IsRefinedCoal) >= refinedCoalAmount)
        {
            return UnitPromise.Resolved;
        }

        var agreed = new Deferred<Unit>();
        ConfirmWindow.GenerateYesNo(TradeDecorator.Text("LockProduct.Confirm")).onOK = _ => agreed.Resolve(default);
        return agreed;
    }

    private Promise<Unit> ConfirmCrystal(int crystals, string message)
    {
        if (crystals < 1)
        {
            return UnitPromise.Resolved;
        }

        var agreed = new Deferred<Unit>();
        crystalWindow = ButlerUseCrystalWindow.GenerateYesNo(crystals, message);
        crystalWindow.onUseCrystal = apply =>
        {
            // Kept until the charge has succeeded; only then does Charge call it, with the number
            // of crystals.
            applyMethod = apply;
            agreed.Resolve(default);
        };
        return agreed;
    }
}
