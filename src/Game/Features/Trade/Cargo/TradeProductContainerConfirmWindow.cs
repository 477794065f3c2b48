using Marrowby.Engine;

namespace Marrowby;

/// <summary>A question or a word about some containers, which it shows.</summary>
public class TradeProductContainerConfirmWindow : CrystalRequestConfirmWindow
{
    [Authored("Holds the containers.")]
    private Container grid = null!;

    [Authored("A container.")]
    private Prefab elementPrefab = null!;

    public static TradeProductContainerConfirmWindow GenerateOK(string message, List<TradeShipProductContainerModel> containers) =>
        GenerateOK<TradeProductContainerConfirmWindow>(message).Initialize(containers);

    public static TradeProductContainerConfirmWindow GenerateYesNo(string message, List<TradeShipProductContainerModel> containers) =>
        GenerateYesNo<TradeProductContainerConfirmWindow>(message).Initialize(containers);

    /// <summary>Asks a second time when one of them is locked.</summary>
    public static TradeProductContainerConfirmWindow GenerateYesNoWithLockedConfirmIfNeed(string message, List<TradeShipProductContainerModel> containers)
    {
        var window = GenerateYesNo(message, containers);
        window.ReConfirmMessage = LockQuestion(containers);
        return window;
    }

    /// <summary>What is asked before locked containers are given up; null when there are none.</summary>
    public static string? LockQuestion(List<TradeShipProductContainerModel> containers) =>
        containers.Exists(static cargo => cargo.Locked) ? TradeDecorator.Text("LockProduct.Confirm") : null;

    public TradeProductContainerConfirmWindow Initialize(List<TradeShipProductContainerModel> containers)
    {
        CrystalRequest = null;
        containers.ForEach(cargo => elementPrefab.InstantiateTo<TradeShipProductContainerWidget>(grid.Object).Initialize(cargo));
        grid.Reposition();
        return this;
    }
}
