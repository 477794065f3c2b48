/*
 * Opens a bubble of words for the item, costume, facility or talisman that an icon was last given.
 * Initialize remembers the record and hooks OnPressed to a UILongPress on the same object; after
 * the rest time that leads to OnLongTap, which builds the fitting bubble through Create and opens
 * it. Release, drag and disabling all end in EndLongPress, which closes it.
 */
using System.Numerics;
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>Lets any icon tell what it shows while a finger rests on it. A drag scrolls and tells nothing.</summary>
public class ItemDetailView : Component, IPressHandler, IDragHandler
{
    /// <summary>
    /// Offset picks this one for icons in the lower half of the screen. With 800 pixels of height,
    /// an icon at 300 gets its bubble above, one at 400 or more below.
    /// </summary>
    private static readonly Vector3 above = new(0, 166, 0);
    private static readonly Vector3 below = new(0, -164, 0);

    [Authored("Seconds of rest until the words come.")]
    private float longPressDuration = 0.35f;

    private BaseUI? detailUI;
    private UILongPress? longPress;
    private bool added;
    private bool longPressing;
    private MstItem? mstItem;
    private MstCostume? mstCostume;
    private MstFacility? mstFacility;
    private MstTalisman? mstTalisman;

    /// <summary>Crystals and coins need no words.</summary>
    public void Initialize(MstItem item)
    {
        Clear();
        mstItem = item;
        if (!item.IsCrystalDummy && !item.IsCoinDummy)
        {
            SetupLongPress();
        }
    }

    public void Initialize(MstCostume costume)
    {
        Clear();
        mstCostume = costume;
        SetupLongPress();
    }

    public void Initialize(MstFacility facility)
    {
        Clear();
        mstFacility = facility;
        SetupLongPress();
    }

    public void Initialize(MstTalisman talisman)
    {
        Clear();
        mstTalisman = talisman;
        SetupLongPress();
    }

    /// <summary>The icon shows nothing any more.</summary>
    public void Clear() => (mstItem, mstCostume, mstFacility, mstTalisman) = (null, null, null, null);

    public void OnLongTap(float pressedTime)
    {
        longPressing = true;
        // A bubble that still stands isn't doubled, and after Clear there is no record, so Create
        // gives null and nothing opens.
        if (detailUI.IsAlive() || Create() is not { } detail)
        {
            return;
        }

        detailUI = detail;
        Object.GetComponentInParent<BaseUI>()?.AddChild(detail, true);
        detail.Open();
    }

    public void OnPress(bool isPressed)
    {
        if (isPressed)
        {
            return;
        }

        EndLongPress();
        if (longPress.IsAlive())
        {
            // A drag switches the long press off; letting go makes it ready for the next touch.
            longPress.Enabled = true;
        }
    }

    public void OnDrag(Vector2 delta)
    {
        EndLongPress();
        if (longPress.IsAlive())
        {
            longPress.Enabled = false;
        }
    }

    protected override void OnDisabled() => EndLongPress();

    protected override void OnDestroyed()
    {
        if (!longPress.IsAlive())
        {
            return;
        }

        longPress.onPressedEvent.Remove(OnPressed);
        // A long press that was already on the object isn't ours to destroy; there only our
        // handler is taken off.
        if (added)
        {
            longPress.Destroy();
        }
    }

    private void SetupLongPress()
    {
        // An icon that is given another record keeps its long press, so OnPressed isn't added a
        // second time.
        if (longPress.IsAlive())
        {
            return;
        }

        longPress = Object.GetComponent<UILongPress>();
        // Must be noted before the next line fills the field, since OnDestroyed decides by it.
        added = longPress is null;
        longPress ??= Object.AddComponent<UILongPress>();
        longPress.duration = longPressDuration;
        longPress.sendEventOnPress = false;
        longPress.onPressedEvent.Add(OnPressed);
    }

    /// <summary>
    /// The event must hand over a boxed float; null or another type makes the cast throw.
    /// </summary>
    private void OnPressed(object? pressedTime) => OnLongTap((float)pressedTime!);

    private void EndLongPress()
    {
        // The flag lets one long press close its bubble once, though a drag may report many times
        // and a release follows.
        if (longPressing)
        {
            longPressing = false;
            detailUI.Alive()?.Close();
        }
    }

    /// <summary>
    /// Each Initialize clears the other records first, so at most one case can match.
    /// </summary>
    private BaseUI? Create() => this switch
    {
        { mstItem: { } item } => New(item.IsAbilityItem || item.IsSkillItem ? "ParamUpItemDetailUI" : "InventoryItemDetailUI", item),
        { mstFacility: { } facility } => New("FacilityDetailUI", facility),
        { mstTalisman: { } talisman } => New("TalismanDetailUI", talisman),
        { mstCostume: { } costume } => New(costume),
        _ => null,
    };

    /// <summary>
    /// The named template must carry a DetailUI for exactly this type of record. Initialize fills
    /// and places it before OnLongTap opens it.
    /// </summary>
    private BaseUI New<T>(string name, T mst)
    {
        var detail = UIManager.Instance.GenerateUI<DetailUI<T>>(name);
        detail.Initialize(mst, Object, Offset());
        return detail;
    }

    private BaseUI New(MstCostume costume)
    {
        var detail = UIManager.Instance.GenerateUI<CostumeDetailView>();
        detail.Offset = Offset();
        detail.Initialize(costume, Object, CostumeDetailView.ShowType.Description);
        return detail;
    }

    /// <summary>On the side where the screen has more room.</summary>
    private Vector3 Offset() => UIManager.WorldToScreenPoint(Object.Position).Y < UIManager.Instance.Camera.PixelHeight / 2f ? above : below;
}
