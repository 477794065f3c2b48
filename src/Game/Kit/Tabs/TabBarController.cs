namespace Marrowby;

/// <summary>Shows the screen of the selected tab, and only that one.</summary>
public class TabBarController
{
    private readonly UITabBar tabBar;
    private readonly BaseUI ownerUI;
    private List<BaseUI> uis = [];
    private bool animation;
    private int selectedIndex;

    /// <summary>A tab's screen is about to open.</summary>
    public Action<BaseUI>? WillChangeUI;

    /// <summary>The player, or code, has changed to another tab.</summary>
    public Action<BaseUI>? OnChangeUI;

    /// <summary>May refuse a change: takes the new tab's place in the row.</summary>
    public Predicate<int>? Interceptor;

    public TabBarController(UITabBar tabBar, BaseUI ownerUI)
    {
        this.tabBar = tabBar;
        this.ownerUI = ownerUI;
        tabBar.Initialize(OnTabSelect);
    }

    public BaseUI OwnerUI => ownerUI;

    public List<BaseUI> UIs => uis;

    public int SelectedIndex
    {
        get => selectedIndex;
        set
        {
            if (value == selectedIndex || Interceptor?.Invoke(value) == false)
            {
                return;
            }

            tabBar.SelectTab(value);
            ChangeUI(value);
        }
    }

    /// <summary>Null before there are any. Setting a screen that isn't behind one of the tabs throws.</summary>
    public BaseUI? SelectedUI
    {
        get => selectedIndex < uis.Count ? uis[selectedIndex] : null;
        set
        {
            var index = value is null ? -1 : uis.IndexOf(value);
            if (index < 0)
            {
                throw new Exception("UIs not contains the selected ui.");
            }

            ChangeUI(index);
        }
    }

    /// <summary>One screen for each tab. Those that aren't shown sleep instead of being destroyed.</summary>
    public void SetUIs(List<BaseUI> uis, int selectedIndex, bool animation)
    {
        this.uis = uis;
        this.animation = animation;
        foreach (var ui in uis)
        {
            ui.closeAction = BaseUI.CloseType.Disable;
        }

        ShowUI(selectedIndex);
        tabBar.SelectTab(selectedIndex);
    }

    public void SetBadge(int index, int count)
    {
        if (tabBar.TabBarElements[index].OptionalBadge is { } badge)
        {
            badge.Count = count;
        }
        else
        {
            Debug.LogWarning("Tab element not have optional badge.");
        }
    }

    private void OnTabSelect(int index) => SelectedIndex = index;

    private void ChangeUI(int index)
    {
        SelectedUI?.Close(animation);
        ShowUI(index);
        OnChangeUI?.Invoke(uis[index]);
    }

    private void ShowUI(int index)
    {
        selectedIndex = index;
        var ui = uis[index];
        WillChangeUI?.Invoke(ui);

        // Its way back is that of the whole screen.
        ui.navigation = ownerUI.Navigation;
        ui.Open(animation);
    }
}
