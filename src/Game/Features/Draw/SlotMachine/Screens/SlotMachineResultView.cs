using Marrowby.Engine;

namespace Marrowby;

/// <summary>The pattern on which the reel has stopped.</summary>
public class SlotMachineResultView : PrizeResultView
{
    [Authored]
    private InventoryCostumeItem icon = null!;

    [Authored]
    private Label nameLabel = null!;

    public void Initialize(EvtSlotMachinePrize? evtPrize)
    {
        SlotMachinePrize.ShowPattern(icon, evtPrize?.Costume);
        nameLabel.Text = evtPrize?.Pattern?.Name ?? "";
    }
}
