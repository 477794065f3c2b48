using Marrowby.Engine;

namespace Marrowby;

/// <summary>A screen with tabs, each of which shows another screen in it.</summary>
public class NavigationTabUI : NavigationUI
{
    protected TabBarController? tabBarController;

    [Authored("The tabs.", Optional = true)]
    private UITabBar? tabBar;

    [Authored("The screens behind the tabs have bars of their own.")]
    private bool childContainNavigationBar;

    public TabBarController? TabBarController => tabBarController;

    public override void Resume(bool animation)
    {
        base.Resume(animation);
        tabBarController?.SelectedUI?.Open(false);
    }

    /// <summary>Puts the screens of the tabs into this one, and shows one of them.</summary>
    public void SetTabUIs(List<BaseUI> uis, int selectIndex)
    {
        foreach (var ui in uis)
        {
            AddChild(ui, true);
        }

        tabBarController!.SetUIs(uis, selectIndex, false);
    }

    protected override void OnCreated()
    {
        if (tabBar.IsAlive())
        {
            tabBarController = new TabBarController(tabBar, this);
        }

        if (childContainNavigationBar && NavigationBar.IsAlive())
        {
            NavigationBar.Object.SetActive(false);
        }

        base.OnCreated();
    }
}
