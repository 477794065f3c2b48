using System.Numerics;
using Marrowby.Engine;
using Model;
using Tutorial;

namespace Marrowby;

/// <summary>For a partner without a family. A player who owns the fitting ring needn't buy it.</summary>
public class SelectRingWindow : SelectRingWindowBase
{
    private static readonly Vector2 ringHand = new(0, -30);

    [Authored("Gives the plain one.")]
    private Button ringButton = null!;

    [Authored("The better ring for crystals.")]
    private Button expensiveRingButton = null!;

    [Authored("The better ring, which the player has.")]
    private SceneObject itemRingButton = null!;

    [Authored("How many of them the player has.")]
    private Label itemRingLabel = null!;

    [Authored]
    private Picture itemRingIcon = null!;

    private MstItem mstRingItem = null!;
    private bool isParty;

    /// <summary>Gets what takes the ring and closes the window once the server has agreed.</summary>
    public Action<Action<int, Vector3>>? onItemRing { get; set; }

    public void InitializeCrystal(int crystal)
    {
        Offer(isOwned: false);
        Initialize(crystal);
    }

    /// <param name="isParty">The ring is not in the barn, and isn't taken from there.</param>
    public void InitializeItem(MstItem mstItem, int havingAmount, bool isParty)
    {
        (mstRingItem, this.isParty) = (mstItem, isParty);
        Offer(isOwned: true);
        itemRingLabel.Text = string.Format(Localization.Get("SelectRingWindow.ItemRing.Amount"), havingAmount);
        new SpriteLoader(itemRingIcon, SpriteLoader.LoadingType.None).Load(mstItem.ImagePath);
    }

    /// <summary>The better ring is only shown.</summary>
    public void InitializeTutorial(int crystal)
    {
        InitializeCrystal(crystal);
        expensiveRingButton.Enabled = false;
        OnAppeared = () => IndicatorFactory.GenerateForUI(ringButton.Object, ringHand, Indicator.Direction.Up, popOnDestroy: true, Indicator.LabelType.Tap);
    }

    public void OnItemRingButton() => onItemRing?.Invoke((amount, position) =>
    {
        if (!isParty)
        {
            Game.User.Items.UseItem(mstRingItem.Id, amount);
        }

        IconLauncher.Instance.CreateFallProductIcon(position, -amount, mstRingItem.ImagePath);
        Close();
    });

    protected override void UseExpensiveRing()
    {
        if (TutorialManager.InTutorial)
        {
            onExpensiveRing?.Invoke(static (_, _) => { });
        }
        else
        {
            base.UseExpensiveRing();
        }
    }

    private void Offer(bool isOwned)
    {
        expensiveRingButton.Object.SetActive(!isOwned);
        itemRingButton.SetActive(isOwned);
        itemRingLabel.Object.SetActive(isOwned);
    }
}
