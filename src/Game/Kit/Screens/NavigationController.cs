namespace Marrowby;

/// <summary>A stack of screens. Every change calls the screens' own operations to come and go.</summary>
public class NavigationController(BaseUI? baseUI, NavigationController.NavigationType navigationType)
{
    private readonly List<BaseUI> uis = [];

    /// <summary>A screen was put on the stack and opens.</summary>
    public Action<BaseUI>? OnPushUI;

    /// <summary>A screen was taken from the stack; it closes after this.</summary>
    public Action<BaseUI>? OnPopUI;

    public enum NavigationType
    {
        /// <summary>What lies below stays open.</summary>
        Stack = 0,

        /// <summary>Only the top is open; the one below sleeps until the top is gone.</summary>
        Switch = 1,
    }

    /// <summary>The screen whose views these are; null for the root stack.</summary>
    public BaseUI? BaseUI => baseUI;

    /// <summary>From the lowest to the top.</summary>
    public List<BaseUI> UIs => uis;

    public int Count => uis.Count;

    public BaseUI? TopUI => uis.Count > 0 ? uis[^1] : null;

    public BaseUI? RootUI => uis.Count > 0 ? uis[0] : null;

    /// <summary>The screen in front of the player: the top, or within it the top of its own views if it has several.</summary>
    public BaseUI? AllTopUI => SearchAllTopUI();

    /// <summary>A screen on the stack, or a view within one, has opened and can't be seen yet.</summary>
    internal bool IsNextAwaited => uis.Exists(static ui => !ui.AlreadyDestroyed() && (ui.IsAwaited || ui.localNavigation is { IsNextAwaited: true }));

    /// <summary>The former top makes room first if only one may be open; then the new one opens, then its coming is told.</summary>
    public void PushUI(BaseUI ui, bool animation)
    {
        if (uis.Contains(ui))
        {
            return;
        }

        if (navigationType == NavigationType.Switch)
        {
            TopUI?.Suspend(animation);
        }

        uis.Add(ui);
        ui.navigation = this;
        ui.Open(animation);
        OnPushUI?.Invoke(ui);
    }

    /// <summary>Its going is told first; then the top closes, then the one below comes back if it had made room.</summary>
    public void PopUI(bool animation)
    {
        if (TopUI is not { } top)
        {
            return;
        }

        if (top.AlreadyDestroyed())
        {
            uis.RemoveAt(uis.Count - 1);
            return;
        }

        RemoveUI(top);
        top.Close(animation);
        if (navigationType == NavigationType.Switch)
        {
            TopUI?.Resume(animation);
        }
    }

    /// <summary>Takes a screen from the stack without closing it.</summary>
    public void RemoveUI(BaseUI ui)
    {
        var index = uis.LastIndexOf(ui);
        if (index < 0)
        {
            return;
        }

        ui.navigation = null;
        uis.RemoveAt(index);
        OnPopUI?.Invoke(ui);
    }

    /// <summary>
    /// Closes everything above a screen: the top in its usual way, those between at once. Nothing lies above the top, so then
    /// nothing happens.
    /// </summary>
    public void PopToUI(BaseUI? ui, bool animation)
    {
        var index = ui is null ? -1 : uis.IndexOf(ui);
        if (index < 0 || index == uis.Count - 1)
        {
            return;
        }

        foreach (var between in uis.GetRange(index + 1, uis.Count - index - 2))
        {
            RemoveUI(between);
            if (!between.AlreadyDestroyed())
            {
                between.Object.DestroyNow();
            }
        }

        PopUI(animation);
    }

    public void PopToRoot(bool animation) => PopToUI(RootUI, animation);

    /// <summary>Closes the screen in front of the player, unless it moves.</summary>
    public void Back(bool animation)
    {
        if (AllTopUI is { IsAnimating: false } top)
        {
            top.navigation?.PopUI(animation);
        }
    }

    private BaseUI? SearchAllTopUI()
    {
        var top = TopUI;
        while (top?.localNavigation is { Count: >= 2 } inner)
        {
            top = inner.TopUI;
        }

        return top;
    }
}
