using Marrowby.Engine;

namespace Marrowby;

/// <summary>What an event pays: the kinds of rewards at the left, and the list of the chosen kind beside them.</summary>
public abstract class EventRewardScreen : BaseUI
{
    [Authored("Holds a tab for each kind.")]
    private SceneObject changeRewardMenu = null!;

    [Authored("Tells that the event is over.")]
    private SceneObject eventTermination = null!;

    [Authored("Only shown when there is a screen below.")]
    private SceneObject backButton = null!;

    /// <summary>-1 until a list is opened.</summary>
    public int CurrentTab { get; private set; } = -1;

    /// <summary>The list that is shown.</summary>
    public EventRollScrollViewBase? CurrentView { get; private set; }

    protected bool EventActive
    {
        set => eventTermination.SetActive(!value);
    }

    public void OnBackButtonClicked() => navigation?.Back(true);

    /// <summary>Opens a new, empty list.</summary>
    protected T OpenPane<T>(int tab, string template)
        where T : EventRollScrollViewBase
    {
        var pane = UIManager.Instance.GenerateUI<T>(template);
        AddChild(pane, true);
        ShowPane(tab, pane);
        return pane;
    }

    /// <summary>Marks the tab, and puts its list in the place of the one that was shown.</summary>
    protected void ShowPane(int tab, EventRollScrollViewBase pane)
    {
        CurrentTab = tab;
        foreach (var (place, button) in changeRewardMenu.GetComponentsInChildren<SmallTab>(includeInactive: true).Index())
        {
            button.IsOpen = place == tab;
        }

        CurrentView.Alive()?.Close(false);
        pane.Open(false);
        CurrentView = pane;
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        backButton.SetActive(navigation is { } stack && stack.RootUI != this);
    }
}
