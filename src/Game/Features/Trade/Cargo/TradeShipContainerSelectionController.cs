/*
 * Keeps the state behind a list of containers from which the player picks sailors or goods. Each
 * model is wrapped once, and the wrappers in Containers are what the selector holds, so callers
 * pass these back rather than new ones. The first Select switches the other kind off through
 * IsActive; when the last one is unselected, everything is switched on again. The filtered lists
 * and the flags are worked out anew at each read, so they follow the selector.
 */
namespace Marrowby;

/// <summary>A container in a list, which may be out of reach for the moment.</summary>
public class TradeShipDeactivatableContainer(TradeShipContainerModel model)
{
    public TradeShipContainerModel Model => model;

    /// <summary>
    /// Select doesn't test this mark, so keeping the player from an inactive container is up to the
    /// caller.
    /// </summary>
    public bool IsActive { get; private set; } = true;

    public void Active() => IsActive = true;

    public void Deactive() => IsActive = false;
}

/// <summary>Containers that the player has ticked: people or goods, never both. The first one decides.</summary>
public class TradeShipContainerSelectionController(List<TradeShipContainerModel> models)
{
    /// <summary>The captain comes first.</summary>
    public List<TradeShipDeactivatableContainer> Containers { get; } =
        [.. models.OrderByDescending(static model => model is TradeShipAvatarContainerModel { IsCaptain: true }).Select(static model => new TradeShipDeactivatableContainer(model))];

    public MultiSelector<TradeShipDeactivatableContainer> Selector { get; } = new();

    public List<TradeShipDeactivatableContainer> Selecteds => Selector.Selecteds;

    public bool IsAnySelected => Selector.IsAnySelected;

    /// <summary>
    /// True while nothing is ticked, that is, when the next Select will decide the kind.
    /// </summary>
    public bool IsFirstSelected => !IsAnySelected;

    /// <summary>
    /// A new list of the same wrappers, so switching one of them on or off shows in Containers too.
    /// </summary>
    public List<TradeShipDeactivatableContainer> AvatarContainers => Containers.FindAll(static one => one.Model is TradeShipAvatarContainerModel);

    public List<TradeShipDeactivatableContainer> ProductContainers => Containers.FindAll(static one => one.Model is TradeShipProductContainerModel);

    public List<TradeShipAvatarContainerModel> SelectedAvatars => [.. Selecteds.Select(static one => one.Model).OfType<TradeShipAvatarContainerModel>()];

    public List<TradeShipProductContainerModel> SelectedProducts => [.. Selecteds.Select(static one => one.Model).OfType<TradeShipProductContainerModel>()];

    public bool IsAvatarSelected => SelectedAvatars.Count > 0;

    public bool IsProductSelected => SelectedProducts.Count > 0;

    public bool IsLockProductSelected => SelectedProducts.Exists(static cargo => cargo.Locked);

    /// <summary>False when the selection would take the captain ashore and leave other sailors aboard.</summary>
    public bool IsCaptainIncludeInUnselecteds => AvatarContainers.TrueForAll(IsSelected) || !SelectedAvatars.Exists(static place => place.IsCaptain);

    public bool IsSelected(TradeShipDeactivatableContainer container) => Selector.IsSelected(container);

    public void Select(TradeShipDeactivatableContainer container)
    {
        // Tested before the selector takes the container. Afterwards it would no longer be the
        // first, and the other kind would stay active.
        if (IsFirstSelected)
        {
            switch (container.Model)
            {
                case TradeShipAvatarContainerModel:
                    DeactiveProducts();
                    break;
                case TradeShipProductContainerModel:
                    DeactiveAvatars();
                    break;
                default:
                    // Thrown before the selector changes, so a model of another type leaves the
                    // selection empty.
                    throw new ArgumentOutOfRangeException(nameof(container));
            }
        }

        Selector.Select(container);
    }

    public void Unselect(TradeShipDeactivatableContainer container)
    {
        Selector.Unselect(container);
        if (!IsAnySelected)
        {
            // Nothing is left to unselect here; the call is made for its second half, which makes
            // both kinds active again. With two sailors ticked, the first Unselect leaves the
            // goods off and the second brings them back.
            UnselectAll();
        }
    }

    public void UnselectAll()
    {
        Selector.UnselectAll();
        Containers.ForEach(static one => one.Active());
    }

    private void DeactiveAvatars() => AvatarContainers.ForEach(static one => one.Deactive());

    private void DeactiveProducts() => ProductContainers.ForEach(static one => one.Deactive());
}
