/*
 * Lets the player plan the ship's goods and sends the difference in one request. The plan lives in
 * the staging list, while the inventory view counts what is left in copies of the stores. A tap on
 * either side runs OnSelectElement, which sets the limits of the amount control; a new amount runs
 * OnSetAmount, which moves pieces until the plan agrees with it. OnUpdateContainer then checks the
 * coins and sends the plan. Initialize has to run first, because it fills both lists.
 */
using Marrowby.Engine;
using Staged = Marrowby.TradeShipStagingProductContainerModel;

namespace Marrowby;

/// <summary>Plans the cargo: the town's stores at the left, the hold at the right. Nothing is moved before the player decides.</summary>
public class TradeShipProductSelectView : NavigationUI
{
    [Authored]
    private TradeShipUserInventoryView userInventyView = null!;

    [Authored]
    private TradeShipStagingContainerListView stagingContainerListView = null!;

    [Authored("Containers that the chosen goods fill.")]
    private SetAmountView setAmountView = null!;

    [Authored]
    private SpriteIcon amountItemIcon = null!;

    [Authored("The name of the chosen goods, or the request to choose some.")]
    private Label amountItemLabel = null!;

    [Authored]
    private Label containerCountLabel = null!, emptyContainerCountLabel = null!, haveMoneyLabel = null!, enoughMoneyLabel = null!;

    [Authored]
    private Button decideButton = null!;

    /// <summary>
    /// Null until goods are tapped. OnSetAmount relies on it, and until then the amount control is
    /// held at zero by the limits set in Initialize.
    /// </summary>
    private Staged? currentSelect;
    private Action? closeView;

    /// <summary>Locked containers stay as they are, and only take room.</summary>
    public int NowContainerCount => Plan.Count + Ship.ProductContainers.Count(static cargo => cargo.Locked) + Ship.AvatarContainers.Count;

    /// <summary>For decorations that are not in storage.</summary>
    public int RequiredMoney => Plan.Where(static cargo => cargo.IsBoughtMoney).Sum(static cargo => cargo.ShopPrice);

    private static TradeShipModel Ship => Game.User.TradeShip;

    private List<Staged> Plan => stagingContainerListView.SelectProductContainers;

    /// <summary>
    /// A container that was taken out and put back is the same object again, because the staging
    /// list prefers its originals, so it counts as neither removed nor new.
    /// </summary>
    private List<Staged> Removed => stagingContainerListView.OriginalContainers.FindAll(cargo => !Plan.Contains(cargo));

    /// <param name="closeView">The cargo has been changed.</param>
    public void Initialize(Action? closeView)
    {
        this.closeView = closeView;
        userInventyView.Initialize(OnSelectElement);
        stagingContainerListView.Initialize(OnSelectElement);
        setAmountView.Initialize(0, 0, 0, 0, OnSetAmount);
        setAmountView.onWillPlusNum = _ => MayBeLoaded();
        UpdateLabels();
    }

    public void OnSelectElement(Staged product)
    {
        currentSelect = product;
        amountItemIcon.Load(product.ImagePath);
        amountItemLabel.Text = product.TradeProduct.Name;
        userInventyView.SetCurrentSelect(product);
        var (stored, bought) = (stagingContainerListView.Count(product, false), stagingContainerListView.Count(product, true));
        // What is left in the stores plus what the plan holds without buying: 4 left and 2 planned
        // make 6.
        var owned = userInventyView.Count(product) + stored;
        // The amount is a new total and not an addition, so the pieces already planned count as
        // free room. With a capacity of 20, 18 taken and 3 of these goods among them, the room is
        // 20 - 18 + 3 = 5.
        var room = Ship.ContainerCapacity - NowContainerCount + stored + bought;
        // A decoration with a price may fill the room, since missing pieces are bought. Other
        // goods end at what is owned: with 6 owned and room for 5, the limit is 5.
        setAmountView.Reset(0, product.IsDecoration && product.ShopPrice > 0 ? room : Math.Min(owned, room), owned, stored + bought);
    }

    /// <summary>The plan follows the number piece by piece: first from the stores, then from the shop, and back the other way round.</summary>
    public void OnSetAmount()
    {
        var product = currentSelect!;
        // Each turn adds or removes one piece and counts again, so the loop ends when the plan
        // meets the number.
        for (var planned = Plan.Count(product.HoldsSame); planned != setAmountView.NumCount; planned = Plan.Count(product.HoldsSame))
        {
            if (planned < setAmountView.NumCount)
            {
                // Asked before the piece is taken. Going from 2 to 4 with one left in the store,
                // the first piece comes from the store and the second is bought.
                var isBought = userInventyView.Count(product) == 0;
                stagingContainerListView.Add(product, isBought);
                if (!isBought)
                {
                    userInventyView.Remove(product);
                }
            }
            else if (!stagingContainerListView.Remove(product).IsBoughtMoney)
            {
                // Only pieces that weren't to be bought return to the copies; a bought one never
                // left a store. A container from on board counts as back in town here.
                userInventyView.Add(product);
            }
        }

        // Once for all pieces: a held button loads ten at a time.
        stagingContainerListView.RefleshView();
        userInventyView.RefleshView();
        UpdateLabels();
    }

    public void OnUpdateContainer()
    {
        if (RequiredMoney < 1)
        {
            UpdateContainer();
        }
        else if (Game.User.Money >= RequiredMoney)
        {
            TradeConfirm.GenerateOKCancel(TradeDecorator.Text("Message.ItemNotEnough", RequiredMoney), AnimationRequest.Idle()).onOK = _ => UpdateContainer();
        }
        else
        {
            TradeConfirm.GenerateOK(TradeDecorator.Text("Message.MoneyNotEnough"), TradeConfirm.Tired);
        }
    }

    private bool MayBeLoaded()
    {
        // Null doesn't match the pattern, so the answer is also true while nothing is chosen.
        if (currentSelect is { IsKioskDisposable: true })
        {
            TradeConfirm.GenerateOK(TradeDecorator.Text("Message.SpecialItemInContainer"), TradeConfirm.Tired);
            return false;
        }

        return true;
    }

    private void UpdateLabels()
    {
        (containerCountLabel.Text, emptyContainerCountLabel.Text) = ($"{Plan.Count}", $"{Ship.ContainerCapacity - NowContainerCount}");
        (haveMoneyLabel.Text, enoughMoneyLabel.Text) = ($"{Game.User.Money:N0}", $"{RequiredMoney:N0}");
        enoughMoneyLabel.Warn(RequiredMoney > Game.User.Money);
        decideButton.Enabled = stagingContainerListView.HasDifferences;
    }

    /// <summary>Coins leave the purse only when the server has loaded what they buy.</summary>
    private void UpdateContainer()
    {
        // Kept before the request, so that the payment fits the plan that was sent.
        var price = RequiredMoney;
        // Goods that stay on board are in neither list: with A and B on board and A and a new C
        // planned, C is added and B removed.
        TradeManager.ShipContainerController.EditProductContainers(Plan.FindAll(static cargo => cargo.IsNew), Removed)
            .Conflict(message => TradeConfirm.LeaveAfter(message, this))
            .Done(_ =>
            {
                if (price > 0)
                {
                    IngameController.PayMoney(price);
                }

                closeView?.Invoke();
                Navigation?.Back(true);
            });
    }
}
