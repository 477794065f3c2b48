/*
 * Checks how a tab screen switches between its pages and how a theme finds its looks by key. The
 * first test hands three pages to the screen, taps tabs by their text, and reads which page is
 * open and what OnChangeUI reported. The second reads a theme from its template without presenting
 * a screen.
 */
namespace Marrowby.Tests;

public class TabTests() : UiTest("""
    <Template name="TabScreen" use="Window" component="NavigationTabUI" width="600" height="300">
      <TabBar name="tabBar" slot="frame"><Tab name="news" text="news" badge="yes"/><Tab name="gifts" text="gifts"/><Tab name="rest" text="rest"/></TabBar>
    </Template>
    <Template name="TabPage" use="Node" component="BaseUI"><Animator controller="View"/><Node name="MainPanel"><Panel/><Widget width="10" height="10"/></Node></Template>
    <Template name="Themed" use="Node" component="UITheme" spriteThemes="frame Ui/ribbon-sea, low Ui/inset" labelThemes="title ink"/>
    """)
{
    [Fact]
    public void TabsShowOneScreenAtATime()
    {
        var ui = Screens.PresentUI<NavigationTabUI>("TabScreen", null);
        var pages = Enumerable.Range(0, 3).Select(_ => Screens.GenerateUI("TabPage")).ToList();
        ui.SetTabUIs(pages, 0);
        var tabs = ui.TabBarController!;
        var changes = new List<int>();
        tabs.OnChangeUI = page => changes.Add(pages.IndexOf(page));
        Host.RunFor(0.5);

        // This tab is already selected, so the tap must report no change; the list ends up holding
        // only the 1 for "gifts".
        Player.Tap("news");
        Player.Tap("gifts");
        Host.RunFor(0.5);
        Assert.Equal([false, true, false], pages.Select(page => page.IsOpen));
        Assert.Same(Screens.RootNavigationController, pages[1].Navigation);
        Assert.True(ui.Object.FindDeep("gifts")!.GetComponent<Animator>()!.GetState().IsName("Selected"));

        // A false answer stops the switch: index 2 is refused, and the selection stays at 1.
        tabs.Interceptor = index => index != 2;
        Player.Tap("rest");
        Assert.Equal((1, "1"), (tabs.SelectedIndex, string.Join(' ', changes)));
        // The tab screen isn't one of its own pages, so it can't be selected.
        Assert.Throws<Exception>(() => tabs.SelectedUI = ui);

        var badge = ui.Object.FindDeep("optionalBadge")!;
        tabs.SetBadge(0, 3);
        Assert.True(badge.IsActiveSelf);
        tabs.SetBadge(0, 0);
        Assert.False(badge.IsActiveSelf);
        // Only the "news" tab has a badge in the template; setting one elsewhere must pass without
        // a failure.
        tabs.SetBadge(1, 3);
        Assert.Empty(Failures);
    }

    [Fact]
    public void ThemesKnowLooksByKey()
    {
        var theme = SharedPrefab.Find<UITheme>("Themed");
        Assert.Equal("Ui/inset", theme.GetSpriteTheme("low")!.spriteName);
        Assert.Equal(Color.Parse("#5A3420"), theme.GetLabelTheme("title")!.colorTint);
        Assert.Null(theme.GetSpriteTheme(""));
        Assert.Null(theme.GetSpriteTheme("high"));
    }
}
