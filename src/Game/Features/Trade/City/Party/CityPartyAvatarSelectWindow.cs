namespace Marrowby;

/// <summary>Holds the choice of who goes to a city's party.</summary>
public class CityPartyAvatarSelectWindow : WindowUI
{
    private CityPartyAvatarSelectView? view;

    public void Initialize()
    {
        if (view is null)
        {
            SetRootUI(view = UIManager.Instance.GenerateUI<CityPartyAvatarSelectView>());
            view.Initialize();
        }
    }
}
