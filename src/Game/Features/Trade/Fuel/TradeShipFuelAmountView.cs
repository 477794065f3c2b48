/*
 * Shares the free room of the tank among several fuels and adds up the minutes that the set pieces
 * give. Register puts a slot for each row in one list, and only when all are in does ApplySlot set
 * their limits. A change in any row renews the limits of all, then tells the caller through
 * onValueChanged. The crystal variant adds its row before the base sets the limits.
 */
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>How much of each fuel goes into the tank. What one takes leaves less room for the others; only the last piece may spill.</summary>
public class TradeShipFuelAmountView : Component
{
    private readonly List<FuelSlot> slots = [];

    [Authored]
    private TradeShipFuelSourceRow coalRow = null!, refinedCoalRow = null!;

    private int freeFuelAmount;
    private Action? onValueChanged;

    public int ChargeCoalAmount => coalRow.AmountView.NumCount;

    public int ChargeRefineCoalAmount => refinedCoalRow.AmountView.NumCount;

    /// <summary>Minutes.</summary>
    public int TotalChargeFuel => slots.Sum(static slot => slot.amountView.NumCount * slot.fuelPerSource);

    /// <summary>
    /// A spilling last piece lifts the total above the room, which counts as none left rather than
    /// less than none.
    /// </summary>
    public int CurrentFree => Math.Max(freeFuelAmount - TotalChargeFuel, 0);

    public virtual void Initialize(int havingCoalAmount, int havingRefinedCoalAmount, bool canOverCoalAndRefinedCoal, int freeFuelAmount, Action onValueChanged)
    {
        var rules = Game.Mst.TradeSetting;
        (this.freeFuelAmount, this.onValueChanged) = (freeFuelAmount, onValueChanged);
        Register(coalRow, rules.CoalItem!, rules.FuelPerCoal, havingCoalAmount, canOverCoalAndRefinedCoal);
        Register(refinedCoalRow, rules.RefinedCoalItem!, rules.FuelPerRefinedCoal, havingRefinedCoalAmount, canOverCoalAndRefinedCoal);
        // Waits until the rows are registered and zeroed, for each limit depends on the total of
        // all slots.
        slots.ForEach(ApplySlot);
    }

    protected void Register(TradeShipFuelSourceRow row, MstItem source, int fuelPerSource, int havingAmount, bool canOver)
    {
        row.Show(source, fuelPerSource, havingAmount);
        row.AmountView.Initialize(0, 0, 0, 0, OnValueChanged);
        // Initialize runs again with each Setup of the panel; without this the same row would
        // count twice in the total.
        slots.RemoveAll(slot => slot.amountView == row.AmountView);
        slots.Add(new FuelSlot(row.AmountView, fuelPerSource, havingAmount, canOver));
    }

    private void ApplySlot(FuelSlot slot)
    {
        var current = slot.amountView.NumCount;
        // Rounded up so that the tank can be filled to the brim: with 100 free and 30 a piece, 4
        // may be set. Once 2 are set, 40 are free, and 2 + ceil(40 / 30) is 4 again. Counting from
        // current keeps a row's pieces when another row takes the room.
        var most = current + (int)MathF.Ceiling((float)CurrentFree / slot.fuelPerSource);
        slot.amountView.Reset(0, slot.canOver ? most : Math.Min(slot.havingAmount, most), slot.havingAmount, current);
    }

    private void OnValueChanged()
    {
        slots.ForEach(ApplySlot);
        onValueChanged?.Invoke();
    }

    private readonly record struct FuelSlot(SetAmountView amountView, int fuelPerSource, int havingAmount, bool canOver);
}

/// <summary>Coal, refined coal and crystals as fuel.</summary>
public class TradeShipFuelWithCrystalAmountView : TradeShipFuelAmountView
{
    private const int crystalItem = 10000;

    [Authored]
    private TradeShipFuelSourceRow crystalRow = null!;

    public int ChargeCrystalAmount => crystalRow.AmountView.NumCount;

    public override void Initialize(int havingCoalAmount, int havingRefinedCoalAmount, bool canOverCoalAndRefinedCoal, int freeFuelAmount, Action onValueChanged)
    {
        // Has to precede the base call, whose last step sets the limits of the slots registered so
        // far. Crystals are limited by the room alone, not by how many the player has.
        Register(crystalRow, MstItem.FindById(crystalItem)!, Game.Mst.TradeSetting.FuelPerCrystal, Game.User.Crystal, canOver: true);
        base.Initialize(havingCoalAmount, havingRefinedCoalAmount, canOverCoalAndRefinedCoal, freeFuelAmount, onValueChanged);
    }
}

/// <summary>One fuel: how much there is, how far a piece goes, and how many pieces the player puts into the tank.</summary>
public class TradeShipFuelSourceRow : Component
{
    [Authored]
    private SpriteIcon productIcon = null!;

    [Authored]
    private Label nameLabel = null!, havingLabel = null!, yieldLabel = null!;

    [Authored]
    private SetAmountView amountView = null!;

    public SetAmountView AmountView => amountView;

    public void Show(MstItem source, int minutes, int having)
    {
        productIcon.Load(source.ImagePath);
        (nameLabel.Text, havingLabel.Text) = (source.Name, $"{having:N0}");
        yieldLabel.Text = TradeDecorator.Text("ChargeFuel.Yield", TradeDecorator.StatusFuel(minutes));
    }
}
