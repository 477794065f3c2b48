/*
 * Fills one cell of an order's list with a picture, a name and amounts, for an item or for a
 * costume in one colour. Each public Show remembers its master, sets the other to null and passes
 * on to the private Show, which does the drawing. The popup asked for later is built from the
 * master remembered here.
 */
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>One thing that an order asks for. Pressed, it tells what that is.</summary>
public class OrderBoardConsumptionItem : DetailCell
{
    [Authored("Enough of it is there.")]
    private SceneObject CheckIcon = null!;

    [Authored("The thing.")]
    private Picture ItemIcon = null!;

    [Authored("What it is called.")]
    private Label nameLabel = null!;

    [Authored("How much there is, and how much it takes.")]
    private Label NumLabel = null!;

    private MstItem? mstItem;
    private MstCostume? mstCostume;
    private SpriteLoader? iconLoader;

    public void Show(MstItem item, int owned, int needed)
    {
        (mstItem, mstCostume) = (item, null);
        Show(item.ImagePath, item.Name, owned, needed);
    }

    public void Show(MstCostume costume, MstCostumeColor color, int owned, int needed)
    {
        (mstItem, mstCostume) = (null, costume);
        Show(costume.ThumbnailPath(color), costume.Name, owned, needed);
    }

    protected override BaseUI? GenerateDetailUI(SceneObject target)
    {
        if (mstItem is not null)
        {
            return GenerateDetailUI("InventoryItemDetailUI", mstItem, target);
        }

        // Before the first Show both masters are null, and no popup is made.
        if (mstCostume is null)
        {
            return null;
        }

        var detail = UIManager.Instance.GenerateUI<CostumeDetailView>();
        detail.Initialize(mstCostume, target, CostumeDetailView.ShowType.Ingredient);
        detail.ChangePivot(CostumeDetailView.Pivot.Left);
        return detail;
    }

    private void Show(string picture, string name, int owned, int needed)
    {
        // OrderBoardDetail switches its cells off before it fills them, so the cell has to switch
        // itself on.
        Object.SetActive(true);

        // A costume's picture may arrive when the player has chosen another order already.
        iconLoader ??= new SpriteLoader(ItemIcon);
        iconLoader.Load(picture);
        nameLabel.Text = name;
        // Exactly enough counts: 3 of 3 shows the check and a plain "3/3", while 2 of 3 hides it
        // and colours the 2.
        CheckIcon.SetActive(owned >= needed);
        NumLabel.Text = owned < needed ? $"[C14444]{owned}[-]/{needed}" : $"{owned}/{needed}";
    }
}
