/*
 * Opens and closes the grid of menu buttons and shows the icon that fits. The grid holds the open
 * state, which is only read here.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>Unfolds the menu and folds it again.</summary>
public class IngameMenuButton : Component
{
    [Authored]
    private IngameMenuGrid grid = null!;

    [Authored("Shown while the menu is open.")]
    private SceneObject openedMenuIcon = null!;

    [Authored("Shown while it is closed.")]
    private SceneObject closedMenuIcon = null!;

    public Action? onWillOpen;
    public Action? onWillClose;

    public bool IsOpened => grid.IsOpened;

    /// <summary>Closed at once.</summary>
    public void Initialize()
    {
        // Neither hook runs here, unlike in CloseMenu.
        grid.CloseMenu(true);
        ShowIcon();
    }

    public void OnMenuButtonClicked()
    {
        if (grid.IsOpened)
        {
            CloseMenu();
        }
        else
        {
            OpenMenu();
        }
    }

    /// <summary>
    /// The hook runs before the buttons move, while IsOpened is still false. The icon changes at
    /// the start of the flight, as the grid sets IsOpened without waiting for its end.
    /// </summary>
    public void OpenMenu()
    {
        onWillOpen?.Invoke();
        grid.OpenMenu(false);
        ShowIcon();
    }

    public void CloseMenu()
    {
        onWillClose?.Invoke();
        grid.CloseMenu(false);
        ShowIcon();
    }

    private void ShowIcon()
    {
        openedMenuIcon.SetActive(grid.IsOpened);
        closedMenuIcon.SetActive(!grid.IsOpened);
    }
}
