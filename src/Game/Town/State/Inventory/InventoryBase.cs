namespace Marrowby;

/// <summary>What a store holds, with the way to enlarge it.</summary>
public abstract class InventoryBase : NavigationUI
{
    /// <summary>The store.</summary>
    public abstract FacilityModel Facility { get; }

    /// <summary>Null when the screen has another kind of bar.</summary>
    public new InventoryNavigationBar? NavigationBar => navigationBar as InventoryNavigationBar;

    public abstract void UpdateView();

    public void ExpandCapacity() => UIManager.Instance.PresentUI<InventoryExtensionWindow>(window => window.Initialize(
        Facility,
        () =>
        {
            if (!AlreadyDestroyed())
            {
                UpdateView();
                NavigationBar?.ShowExpandEffect();
            }
        },
        () =>
        {
            if (!AlreadyDestroyed())
            {
                UpdateView();
            }
        }));
}
