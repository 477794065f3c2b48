/*
 * Builds the screen named by rootViewName when the window starts and makes it the window's root.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>The window around a store's screen.</summary>
public class InventoryWindow : WindowUI
{
    [Authored("The screen within: its template's name.")]
    private string rootViewName = "";

    protected override void OnStarted() => SetRootUI(UIManager.Instance.GenerateUI(rootViewName));
}
