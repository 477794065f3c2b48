namespace Marrowby;

/// <summary>How pages follow each other within a window.</summary>
public static class PageStack
{
    /// <summary>Makes a page and shows it in place of the one before. The callback fills it before it opens.</summary>
    public static T Push<T>(this NavigationController navigation, Action<T>? willOpen = null)
        where T : BaseUI
    {
        var page = UIManager.Instance.GenerateUI<T>();
        navigation.BaseUI!.AddChild(page, true);
        willOpen?.Invoke(page);
        navigation.PushUI(page, true);
        return page;
    }

    /// <summary>Makes the first page of a window.</summary>
    public static T MakeRoot<T>(this WindowUI window, Action<T>? willOpen = null)
        where T : BaseUI
    {
        var page = UIManager.Instance.GenerateUI<T>();
        willOpen?.Invoke(page);
        window.SetRootUI(page);
        return page;
    }
}
