/*
 * Shows one pattern of the ship's lineup as a cell and passes taps and long presses on to the
 * window that made it. HarborWindow calls Initialize, then SetSoldOut, and then sets the two
 * callbacks. The cell keeps no flag for being sold: the overlay's own active state is the record,
 * and both kinds of press check it first.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>A pattern on sale. What is sold, or what the player has already, can't be chosen. Held, it tells what its costume takes.</summary>
public class HarborItem : DetailCell
{
    [Authored("Shown while it is chosen.")]
    private SceneObject checkFrame = null!;

    [Authored("Lies over what is sold.")]
    private SceneObject soldOutObject = null!;

    [Authored("Marks patterns of a campaign.")]
    private SceneObject campaignObj = null!;

    [Authored]
    private Label nameLabel = null!;

    [Authored("The costume that it makes.")]
    private InventoryCostumeItem costumeItem = null!;

    public CostumePatternLineupModel Model { get; private set; } = null!;

    public CostumeItemModel Costume => costumeItem.CostumeItem!;

    /// <summary>
    /// Reads the overlay's own switch, so hiding a parent of the cell doesn't change the answer.
    /// </summary>
    public bool IsSoldOut => soldOutObject.IsActiveSelf;

    public Action<HarborItem>? onTap { get; set; }

    /// <summary>The words about its costume open.</summary>
    public Action? onLongPress { get; set; }

    public void Initialize(CostumePatternLineupModel pattern, CostumeItemModel costume)
    {
        Model = pattern;
        nameLabel.Text = pattern.MstItem.Name;
        campaignObj.SetActive(pattern.IsEvtItem);
        costumeItem.Initialize(costume);
        costumeItem.EnabledAmountLabel = false;
        SetCheckFrame(false);
    }

    public void SetCheckFrame(bool isChosen) => checkFrame.SetActive(isChosen);

    /// <summary>
    /// Initialize leaves this state alone, so a new cell needs this call as well.
    /// </summary>
    public void SetSoldOut(bool isSold)
    {
        soldOutObject.SetActive(isSold);
        Object.GetComponent<UIButtonSe>()!.Enabled = !isSold;
    }

    public void OnTap()
    {
        if (!IsSoldOut)
        {
            onTap?.Invoke(this);
        }
    }

    protected override BaseUI? GenerateDetailUI(SceneObject target)
    {
        if (IsSoldOut)
        {
            return null;
        }

        // Runs before the detail view is made, so that the window can close its colour picker
        // first.
        onLongPress?.Invoke();
        return CostumeDetailView.Generate(Costume.MstCostume, target, CostumeDetailView.ShowType.Ingredient);
    }
}
