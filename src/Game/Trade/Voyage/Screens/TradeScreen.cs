namespace Marrowby;

/// <summary>A screen in the trade window that brings its own way back.</summary>
public class TradeScreen : NavigationUI
{
    public TradeScreen() => disableBackButton = false;

    /// <summary>From the first screen the way back leads into the town.</summary>
    public void OnBackButtonClick()
    {
        if (Navigation is { Count: > 1 } stack)
        {
            stack.Back(true);
        }
        else
        {
            CloseNavigationUI();
        }
    }
}
