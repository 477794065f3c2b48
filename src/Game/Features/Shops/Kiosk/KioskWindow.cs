namespace Marrowby;

/// <summary>The stall of the town in which the player is.</summary>
public class KioskWindow : WindowUI
{
    private KioskView? view;

    public void Initialize(FacilityModel kioskFacility)
    {
        if (view is null)
        {
            view = UIManager.Instance.GenerateUI<KioskView>();
            SetRootUI(view);
            view.Initialize(kioskFacility);
        }
    }
}
