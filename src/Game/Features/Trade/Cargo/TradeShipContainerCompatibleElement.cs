/*
 * Draws one container of the hold, either a sailor or goods, in a cell that can be used again for
 * another. Initialize hides both parts, then shows the one that fits the model and sets Mode, on
 * which the clicks and IsTouchActive depend. A tick reaches the owner through the selection mark,
 * a tap on a sailor through OnClicked.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>The cell of a container with a sailor or goods. Goods can be ticked; a tap on a sailor opens that sailor's page.</summary>
public class TradeShipContainerCompatibleElement : Component
{
    [Authored]
    private TradeShipContainerAvatarBaseElement avatarElement = null!;

    [Authored]
    private TradeShipContainerProductElement productElement = null!;

    [Authored]
    private SelectionMark mark = null!;

    private Action<TradeShipAvatarContainerModel>? onClickAvatar;

    public enum ElementMode
    {
        Invalid = 0,
        Avatar = 1,
        Product = 2,
    }

    /// <summary>
    /// Invalid until Initialize has run; IsAvatar and IsProduct are both false then.
    /// </summary>
    public ElementMode Mode { get; set; }

    public bool IsAvatar => Mode == ElementMode.Avatar;

    public bool IsProduct => Mode == ElementMode.Product;

    public SelectionMark Selection => mark;

    public TradeShipAvatarContainerModel? AvatarModel => avatarElement.Container;

    public TradeShipProductContainerModel? ProductModel => productElement.Container;

    /// <summary>Otherwise it is grey, and can't be ticked.</summary>
    public bool IsTouchActive
    {
        get;
        set
        {
            // Picks the part by Mode, so set this after Initialize. The tone is applied last, once
            // the part has its new state.
            TradeShipContainerBaseElement shown = IsAvatar ? avatarElement : productElement;
            field = mark.Enabled = shown.Enabled = value;
            shown.AppyTone();
        }
    } = true;

    /// <param name="onSelect">Without it goods are only shown.</param>
    public void Initialize(TradeShipContainerModel container, Action<bool>? onSelect, Action<TradeShipAvatarContainerModel>? onClickAvatar)
    {
        // Without this a cell that held a sailor would keep showing it beside the goods, and an
        // old tick would remain.
        Reset();
        switch (container)
        {
            case TradeShipAvatarContainerModel sailor:
                (Mode, this.onClickAvatar) = (ElementMode.Avatar, onClickAvatar);
                avatarElement.Object.SetActive(true);
                avatarElement.Initialize(sailor);
                break;
            case TradeShipProductContainerModel cargo:
                Mode = ElementMode.Product;
                productElement.Object.SetActive(true);
                productElement.Initialize(cargo);
                mark.Initialize(onSelect);
                // Setting IsTouchActive afterwards overrides this.
                mark.Enabled = onSelect is not null;
                break;
            default:
                // Null ends here too, as it matches neither type.
                throw new ArgumentException("Avatar or Product did not excist in model");
        }
    }

    public void Reset()
    {
        avatarElement.Object.SetActive(false);
        productElement.Object.SetActive(false);
        mark.Selected = false;
    }

    public void OnClicked()
    {
        if (IsAvatar)
        {
            onClickAvatar?.Invoke(AvatarModel!);
        }
    }
}
