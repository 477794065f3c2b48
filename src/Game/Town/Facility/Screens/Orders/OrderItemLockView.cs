/*
 * Shows over a closed place either a button with its price in crystals or the rank that opens it,
 * and carries out the purchase. OrderBoardItem calls Initialize again when a place has been
 * bought, and gets the new order through onUnlock. OnExpand applies the crystals only when the
 * server has answered.
 */
using System.Numerics;
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>Tells how a place of the order board is opened: by the town's rank, or for crystals.</summary>
public class OrderItemLockView : Component
{
    [Authored("Opens the place for crystals.")]
    private UseDiamondButton buttonPos = null!;

    [Authored("Shown when the town's rank opens it.")]
    private SceneObject rankIcon = null!;

    [Authored("That rank.")]
    private Label rankLabel = null!;

    private int orderNumber;

    public enum UnlockType
    {
        Rankup = 0,
        Crystal = 1,
    }

    /// <summary>Gets the first order of the place.</summary>
    public Action<OrderModel>? onUnlock { get; set; }

    private static FacilityModel? Board => Game.User.Facilities.OrderBoard;

    public void Initialize(int orderNumber, UnlockType type)
    {
        this.orderNumber = orderNumber;
        var isForSale = type == UnlockType.Crystal;
        // In the tutorial neither the button nor the rank is shown, though their contents are
        // still set.
        buttonPos.Object.SetActive(isForSale && !Game.User.InTutorial);
        rankIcon.SetActive(!isForSale && !Game.User.InTutorial);
        if (isForSale)
        {
            // Without a next expansion, or with one that has no ingredients, the price is 0.
            buttonPos.Initialize(
                Board?.NextExpansion?.Ingredients.FirstOrDefault()?.Amount ?? 0,
                Localization.Get("OrderBoard.UseDiamondWindow.ExpandOrder.Message"),
                Localization.Get("OrderBoard.UseDiamondWindow.ExpandOrder.OK"),
                Localization.Get("OrderBoard.UseDiamondWindow.ExpandOrder.Cancel"));
            buttonPos.okOnClickListener = OnExpand;
        }
        else
        {
            rankLabel.Text = MstRankupActivation.OrderBoardUnlockRank(orderNumber) is { } category
                ? MstRankDecorator.CategoryName(category)
                : Localization.Get("OrderBoard.Unlock.Unknown");
        }
    }

    private void OnExpand(int crystal, Action<int, Vector3> applyMethod) => OrderModel.Expand(orderNumber).WithLock().Conflict(buttonPos.CloseRefused).Done(order =>
    {
        applyMethod(crystal, Vector3.Zero);
        // Comes before onUnlock, whose listeners make the remaining locked places read the next
        // price. Both this and the payment happen even if the view is gone.
        Board?.UpdateNextExpansion();
        if (!IsDestroyed)
        {
            onUnlock?.Invoke(order);
        }
    });
}
