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

    /// <summary>Asks a second time when one of them is locked, or the order needs it.</summary>
    public static TradeProductContainerConfirmWindow GenerateYesNoWithLockedConfirmIfNeed(string message, List<TradeShipProductContainerModel> containers)
    {
        var window = GenerateYesNo(message, containers);
        window.ReConfirmMessage = SecondQuestion(containers);
        return window;
    }

    /// <summary>What is asked before containers are given up that are locked or that the order needs; null when there are none.</summary>
    public static string? SecondQuestion(List<TradeShipProductContainerModel> containers)
    {
        var ofLocked = containers.Exists(static cargo => cargo.Locked) ? TradeDecorator.Text("LockProduct.Confirm") : null;
        return Game.User.TradeShip.IsOrderInNeedOf(containers)
            ? $"{TradeDecorator.Text("CityOrder.GoodsLeave")}\n{ofLocked ?? TradeDecorator.Text("CityOrder.GoodsLeave.Confirm")}"
            : ofLocked;
    }

    public TradeProductContainerConfirmWindow Initialize(List<TradeShipProductContainerModel> containers)
    {
        CrystalRequest = null;
        containers.ForEach(cargo => elementPrefab.InstantiateTo<TradeShipProductContainerWidget>(grid.Object).Initialize(cargo));
        grid.Reposition();
        return this;
    }
}
