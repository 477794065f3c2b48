/*
 * Lets the player set a signed sum, above zero for the ship and below zero for the purse, and
 * saves it on a click. Initialize takes the limits from the ship's present coins, and a change of
 * the sum redraws it through UpdateView. After a save Initialize runs again, so that limits and
 * labels start from the new balance.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>Moves coins between the family's purse and the ship's.</summary>
public class TradeShipEditMoneyPanel : Component
{
    [Authored("Coins that go on board; below zero they come off.")]
    private SetAmountView moneyAmount = null!;

    [Authored]
    private Label haveMoneyLabel = null!, maxMoneyLabel = null!, moneyLabel = null!, chargeMoneyLabel = null!;

    [Authored("Of the sum afterwards, while it is the same and once it differs.")]
    private Color buttonDefaultColor = Color.White, buttonChangedColor = Color.White;

    [Authored]
    private Button editButton = null!;

    private static TradeShipModel Ship => Game.User.TradeShip;

    /// <summary>What sales have heaped above the limit needn't be taken off.</summary>
    public void Initialize()
    {
        // Never below zero: with 1,200 coins on a ship that holds 1,000 there is no room, and
        // coins can only come off.
        var room = Math.Max(Ship.MaxMoney - Ship.CurrentMoney, 0);
        moneyAmount.Initialize(-Ship.CurrentMoney, room, room, 0, UpdateView);
        (haveMoneyLabel.Text, maxMoneyLabel.Text) = ($"{Game.User.Money:N0}", $"{Ship.MaxMoney:N0}");
        UpdateView();
    }

    public void OnEditMoneyButton()
    {
        var diff = moneyAmount.NumCount;
        // The limits heed only the ship, so what the purse holds is checked here.
        if (Game.User.Money < diff)
        {
            ConfirmWindow.GenerateOK(TradeDecorator.Text("EditMoney.NotEnoughMoney"));
            return;
        }

        TradeManager.ShipController.EditMoney(diff).AddTo(this).Done(_ =>
        {
            // The icon shows the purse's side: 300 put on board appear as -300.
            IconLauncher.Instance.CreateFallMoneyIcon(Object.Position, -diff);
            Initialize();
            moneyLabel.Emphasize();
        });
    }

    private void UpdateView()
    {
        (moneyLabel.Text, chargeMoneyLabel.Text) = ($"{Ship.CurrentMoney:N0}", $"{Ship.CurrentMoney + moneyAmount.NumCount:N0}");
        editButton.Enabled = moneyAmount.NumCount != 0;
        chargeMoneyLabel.Color = editButton.Enabled ? buttonChangedColor : buttonDefaultColor;
    }
}
