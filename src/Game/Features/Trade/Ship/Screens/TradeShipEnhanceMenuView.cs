/*
 * Sends a click on a part through Choose, which opens the enhance window or, for a part at its
 * limit, only an announcement. Initialize must come first, since the labels and the clicks read
 * the ship it stores. A finished upgrade closes the menu and passes the category back to the
 * opener.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>Lets the player choose which of the ship's four parts to improve. No part can outgrow the next grade.</summary>
public class TradeShipEnhanceMenuView : HalftoneBaseUI
{
    [Authored("The part waits for the others.")]
    private SceneObject capacityMaxLabel = null!, durabilityMaxLabel = null!, velocityMaxLabel = null!, fuelMaxLabel = null!;

    private TradeShipModel tradeShip = null!;
    private Action<UpgradeCategory> onUpgraded = null!;

    /// <summary>Throws for a ship of the highest grade.</summary>
    public void Initialize(SceneObject target, TradeShipModel tradeShip, Action<UpgradeCategory> onUpgraded)
    {
        // The opener has to make sure that a next grade exists. The status page does so by
        // enabling its enhance button only then.
        this.tradeShip = tradeShip.IsExistNextGrade ? tradeShip : throw new InvalidOperationException("このViewはグレードカンスト時には対応していません");
        this.onUpgraded = onUpgraded;
        MainPanel!.Object.Position = target.Position;
        UpdateView();
    }

    public void UpdateView()
    {
        capacityMaxLabel.SetActive(tradeShip.IsMetCapacityLevel);
        durabilityMaxLabel.SetActive(tradeShip.IsMetDurabilityLevel);
        velocityMaxLabel.SetActive(tradeShip.IsMetVelocityLevel);
        fuelMaxLabel.SetActive(tradeShip.IsMetFuelLevel);
    }

    public void OnClickCapacity() => Choose(UpgradeCategory.Capacity, tradeShip.IsMetCapacityLevel);

    public void OnClickDurability() => Choose(UpgradeCategory.Durability, tradeShip.IsMetDurabilityLevel);

    public void OnClickVelocity() => Choose(UpgradeCategory.Velocity, tradeShip.IsMetVelocityLevel);

    public void OnClickFuel() => Choose(UpgradeCategory.Fuel, tradeShip.IsMetFuelLevel);

    public void OnCancel() => Close();

    public void OpenGradeUpAnnounceWindow() => ConfirmWindow.GenerateOK(TradeDecorator.Text("EnhanceMenuView.GradeUpAnnounce"));

    public void ShowEnhanceWindow(UpgradeCategory category) => UIManager.Instance.PresentUI<TradeShipEnhanceWindow>().Initialize(tradeShip, category, () =>
    {
        // The opener shows the upgrade on its own page, so the menu goes before the opener is
        // told.
        Close();
        onUpgraded(category);
    });

    private void Choose(UpgradeCategory category, bool isMet)
    {
        if (isMet)
        {
            OpenGradeUpAnnounceWindow();
        }
        else
        {
            ShowEnhanceWindow(category);
        }
    }
}
