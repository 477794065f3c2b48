using Marrowby.Engine;

namespace Marrowby;

/// <summary>The bar of a screen. Its back button only shows when there is something to go back to.</summary>
public class UINavigationBar : Component
{
    [Authored("Goes one screen back.", Optional = true)]
    private Button? backButton;

    private NavigationController? navigation;

    public Button? BackButton => backButton;

    public void Initialize(BaseUI ui) =>
        navigation = ui.Navigation is { Count: > 1 } && !ui.disableBackButton ? ui.Navigation : null;

    public void OnBackButtonClick() => navigation?.Back(true);

    protected override void OnStarted()
    {
        if (navigation is null && backButton.IsAlive())
        {
            backButton.Object.SetActive(false);
        }
    }
}
