/*
 * Shows the costume, colour, amount and kind of reward it is given, and reports the player's
 * consent through OnOK. It donates nothing itself: the caller sets OnOK after Initialize, and
 * cancelling closes the window without calling it.
 */
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>What is about to be given away, and what it earns.</summary>
public class CostumeDonationConfirmWindow : WindowUI
{
    [Authored]
    private Label costumeNameLabel = null!;

    [Authored]
    private Label donateAmountLabel = null!;

    [Authored]
    private Label rewardAmountLabel = null!;

    [Authored]
    private InventoryCostumeItem costumeIcon = null!;

    [Authored]
    private SceneObject expIcon = null!;

    [Authored]
    private SceneObject rankIcon = null!;

    [Authored]
    private SceneObject maleIcon = null!;

    [Authored]
    private SceneObject femaleIcon = null!;

    public Action? OnOK { get; set; }

    /// <param name="isFreeCostume">It earns experience, not points for the town's rank.</param>
    public void Initialize(MstCostume mstCostume, MstCostumeColor mstCostumeColor, int donateAmount, bool isFreeCostume)
    {
        costumeIcon.Initialize(new CostumeItemModel(mstCostume), mstCostumeColor);
        costumeIcon.EnabledAmountLabel = false;
        costumeNameLabel.Text = mstCostume.Name;
        // One number fills both labels because each piece given away earns one point.
        donateAmountLabel.Text = rewardAmountLabel.Text = $"{donateAmount}";
        maleIcon.SetActive(mstCostume.Gender == AvatarModel.Gender.Male);
        femaleIcon.SetActive(mstCostume.Gender == AvatarModel.Gender.Female);
        expIcon.SetActive(isFreeCostume);
        rankIcon.SetActive(!isFreeCostume);
    }

    public void OnOKButton()
    {
        // The callback is taken out and cleared before closing, so a second press finds null and
        // can't donate twice. It runs after Close, when this window is already on its way out.
        var onOK = OnOK;
        OnOK = null;
        Close();
        onOK?.Invoke();
    }

    public void OnCancelButton() => Close();
}
