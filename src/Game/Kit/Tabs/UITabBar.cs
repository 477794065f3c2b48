/*
 * Hands each tab a callback in Initialize, turns a click into an index for the owner, and marks
 * the tab that the owner passes to SelectTab.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>A row of tabs of which one is selected. It tells clicks by their place in the row; selecting is up to the owner.</summary>
public class UITabBar : Component
{
    [Authored("From left to right; all that stand below it if none are named.", Optional = true)]
    private List<UITabBarElementBase> tabBarElements = [];

    private UITabBarElementBase? selectedElement;
    private Action<int>? onTabClicked;

    /// <summary>
    /// The search result is kept once it has tabs; while the list is empty, each call searches
    /// again.
    /// </summary>
    public List<UITabBarElementBase> TabBarElements =>
        tabBarElements.Count > 0 ? tabBarElements : tabBarElements = Util.GetAllComponents<UITabBarElementBase>(Object);

    public void Initialize(Action<int> onTabClicked)
    {
        // Forgotten so that the next SelectTab sets every tab, even if it names the same one.
        selectedElement = null;
        this.onTabClicked = onTabClicked;
        foreach (var element in TabBarElements)
        {
            element.Initialize(OnClickElement);
        }
    }

    public void SelectTab(int index)
    {
        var element = TabBarElements[index];
        if (element == selectedElement)
        {
            return;
        }

        selectedElement = element;
        foreach (var one in TabBarElements)
        {
            one.Selected = one == element;
        }
    }

    /// <summary>
    /// Reads the field directly, as Initialize has already filled it through the property.
    /// </summary>
    private void OnClickElement(UITabBarElementBase element) => onTabClicked?.Invoke(tabBarElements.IndexOf(element));
}
