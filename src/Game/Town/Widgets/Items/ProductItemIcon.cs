/*
 * Shows a picture and opens a detail panel while it is pressed. Initialize stores either an item
 * or a costume and clears the other, which decides what OnPress opens. Release, drag and disabling
 * all close the panel through CloseDetailUI.
 */
using System.Numerics;
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>An item or a costume that tells what it is while a finger rests on it.</summary>
public class ProductItemIcon : Component, IPressHandler, IDragHandler
{
    [Authored("Shows the thing.")]
    private Picture icon = null!;

    [Authored("Where the words stand, seen from an icon in the lower half of the window; below one in the upper half.")]
    private Vector3 detailPosition = new(0, 132, 0);

    [Authored("The screen that the words belong to; the nearest above if none is given.", Optional = true)]
    private BaseUI? detailRootUI;

    /// <summary>
    /// The last panel opened. Both open methods do nothing while it is alive, so there is one at a
    /// time.
    /// </summary>
    private BaseUI? detailUI;
    private SpriteLoader? loader;
    private MstItem? mstItem;
    private MstCostume? mstCostume;
    private MstCostumeColor? mstCostumeColor;

    /// <summary>
    /// With a camera 960 pixels high, an icon at Y 300 gets the offset as authored, and one at 480
    /// or 700 gets it negated.
    /// </summary>
    private Vector3 DetailOffset =>
        UIManager.WorldToScreenPoint(Object.Position).Y < UIManager.Instance.Camera.PixelHeight / 2f ? detailPosition : -detailPosition;

    public void Initialize(MstItem item)
    {
        (mstItem, mstCostume, mstCostumeColor) = (item, null, null);
        SetIcon(item.ImagePath);
    }

    public void Initialize(MstCostume costume, MstCostumeColor costumeColor)
    {
        (mstItem, mstCostume, mstCostumeColor) = (null, costume, costumeColor);
        SetIcon(costume.ThumbnailPath(costumeColor));
    }

    public void SetIcon(string imagePath) => (loader ??= new SpriteLoader(icon)).Load(imagePath);

    public void OnPress(bool isPressed)
    {
        if (isPressed)
        {
            // Both are called without asking which applies: the one whose field is null returns at
            // once.
            OpenCostumeDetailUI();
            OpenItemDetailUI();
        }
        else
        {
            CloseDetailUI();
        }
    }

    public void OnDrag(Vector2 delta) => CloseDetailUI();

    public void OpenCostumeDetailUI()
    {
        if (detailUI.IsAlive() || mstCostume is null)
        {
            return;
        }

        var detail = UIManager.Instance.GenerateUI<CostumeDetailView>();
        detail.Initialize(mstCostume, Object, CostumeDetailView.ShowType.Description);
        // Initialize has already placed the view without this offset; the view's next late update
        // takes it in.
        detail.Offset = DetailOffset;
        Open(detail);
    }

    /// <summary>Crystals and coins need no words.</summary>
    public void OpenItemDetailUI()
    {
        if (detailUI.IsAlive() || mstItem is null || mstItem.IsCrystalDummy || mstItem.IsCoinDummy)
        {
            return;
        }

        var detail = UIManager.Instance.GenerateUI<InventoryItemDetailUI>();
        detail.Initialize(mstItem, Object, DetailOffset);
        Open(detail);
    }

    /// <summary>Until the words have gone, no others come.</summary>
    public void CloseDetailUI() => detailUI.Alive()?.Close();

    /// <summary>
    /// The panel is a child of the root screen rather than of this icon, so it has to be closed
    /// explicitly.
    /// </summary>
    protected override void OnDisabled() => CloseDetailUI();

    private void Open(BaseUI detail)
    {
        detailUI = detail;
        // The screen found is kept for later presses. If there is none, the panel opens without a
        // parent and keeps its own depth.
        if ((detailRootUI ??= Object.GetComponentInParent<BaseUI>()) is { } root)
        {
            root.AddChild(detail, true);
            detail.BaseDepth = root.MaxDepth + 1;
        }

        detail.Open();
    }
}
