/*
 * Draws one material row of the enhance window and buys what is lacking. Initialize stores the
 * item and the needed amount, and the voyaging state then drives each redraw through
 * UpdateButtonContents. The shortfall is worked out from the player's stock whenever it is read,
 * so a redraw after a purchase shows the new stock.
 */
using System.Numerics;
using Marrowby.Engine;
using Model;
using R3;

namespace Marrowby;

/// <summary>A material for the ship: how much there is, how much it takes, and at home the way to buy the rest.</summary>
public class TradeShipEnhanceMaterialView : Component
{
    [Authored]
    private InventoryItem inventoryItem = null!;

    [Authored("There is enough.")]
    private SceneObject check = null!;

    [Authored("Buys the rest.")]
    private UseDiamondButton supplementButton = null!;

    private MstItem material = null!;
    private int ingredientAmount;

    private int Missing => ingredientAmount - Game.User.Items.AmountOfItem(material.Id);

    public void Initialize(ItemModel item, int ingredientAmount)
    {
        (material, this.ingredientAmount) = (item.Mst!, ingredientAmount);
        inventoryItem.Initialize(item);
        TradeManager.ShipController.ReactiveIsVoyaging.Subscribe(_ => UpdateButtonContents(Game.User.TradeShip.IsHome)).AddTo(this);
    }

    public void UpdateButtonContents(bool isHome)
    {
        // Needed minus missing gives the stock: with 10 needed and 4 in stock, Missing is 6 and
        // the label reads 4/10. With 12 in stock Missing is -2 and it reads 12/10.
        inventoryItem.SetAmountLabelText($"[{(Missing > 0 ? "C14444" : "4F8F2A")}]{ingredientAmount - Missing}[-]/{ingredientAmount}");
        check.SetActive(isHome && Missing <= 0);
        supplementButton.Object.SetActive(isHome && Missing > 0);
        if (supplementButton.Object.IsActiveSelf)
        {
            supplementButton.Initialize(Missing * material.Crystal, string.Format(Localization.Get("TradeShipEnhanceMaterialView.UseDialogMessage"), material.Name, Missing));
            supplementButton.okOnClickListener = OnUseCrystal;
        }
    }

    public void OnUseCrystal(int crystal, Action<int, Vector3>? applyMethod) => TradeManager.ShipController.UpgradeItemVend(material, Missing).AddTo(this).Conflict(supplementButton.CloseRefused).Done(_ =>
    {
        applyMethod?.Invoke(crystal, Vector3.Zero);
        // A purchase changes the stock but not the voyaging state, so the row has to be redrawn
        // here.
        UpdateButtonContents(isHome: true);
    });
}
