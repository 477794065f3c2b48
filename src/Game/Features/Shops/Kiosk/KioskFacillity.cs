using Marrowby.Engine;

namespace Marrowby;

/// <summary>The family's stall. A sign above it tells that something was sold, and in other towns that there is something to buy.</summary>
public class KioskFacillity : FacilityBase
{
    [Authored("The sign.")]
    private SpriteRenderer[] effectIcons = [];

    private KioskWindow? window;

    public void SetActiveEffect(bool isActive)
    {
        foreach (var icon in effectIcons)
        {
            icon.Object.SetActive(isActive);
        }
    }

    public override void UpdateOrders()
    {
        base.UpdateOrders();
        foreach (var icon in effectIcons)
        {
            icon.SortingOrder = OrderInLayer + 1;
        }
    }

    public override void OnTap(bool isHome)
    {
        base.OnTap(isHome);
        Open(isHome);
    }

    /// <summary>At home the player first learns what the stall is for.</summary>
    public void Open(bool isHome)
    {
        if (isHome)
        {
            TutorialManager.Instance.Insert(SupplementalTutorialModel.Categories.ActivateKiosk, OpenWindow, extraTerm: true);
        }
        else
        {
            OpenWindow();
        }
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        SetActiveEffect(!SceneContext.IsHome && IngameController.Instance?.User is NeighborUserModel { KioskProductExist: true });
    }

    private void OpenWindow()
    {
        if (!window.IsAlive())
        {
            window = UIManager.Instance.PresentUI<KioskWindow>();
            window.Initialize(Model);
        }
    }
}
