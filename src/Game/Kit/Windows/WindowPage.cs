namespace Marrowby;

/// <summary>One of the views of a window, of which one is shown at a time. It brings its own frame.</summary>
public abstract class WindowPage : BaseUI
{
    protected WindowPage() => disableBackButton = false;

    /// <summary>Nothing lies over it within its window.</summary>
    protected bool IsOnTop => navigation?.TopUI == this;

    public void OnBackButtonClick() => navigation?.Back(true);

    /// <summary>Closes the whole window, which may ask first.</summary>
    public void OnCloseButtonClicked() => (navigation?.BaseUI as HalftoneBaseUI)?.OnCloseButtonClicked();

    /// <summary>Closes the whole window without a question.</summary>
    public void CloseNavigationUI() => navigation?.BaseUI?.Close();

    /// <summary>Shows another view in place of this one, until the player goes back.</summary>
    protected T Push<T>()
        where T : BaseUI => navigation!.Push<T>();
}
