namespace Marrowby;

/// <summary>Going from one view of a window to the next.</summary>
public static class ScreenStacks
{
    /// <summary>Makes a view in the window of another one, and opens it in its place until the player goes back.</summary>
    public static T PushBeside<T>(this BaseUI below, string? template = null)
        where T : BaseUI
    {
        var view = UIManager.Instance.GenerateUI<T>(template ?? typeof(T).Name);
        below.Navigation!.BaseUI!.AddChild(view, true);
        view.disableBackButton = false;
        below.Navigation.PushUI(view, true);
        return view;
    }
}
