/*
 * Gives the window a FriendListView as its root when it starts, unless its local navigation
 * already holds something.
 */
namespace Marrowby;

/// <summary>The player's address book.</summary>
public class FriendListWindow : WindowUI
{
    protected override void OnStarted()
    {
        if (localNavigation!.Count > 0)
        {
            return;
        }

        var view = UIManager.Instance.GenerateUI<FriendListView>();
        SetRootUI(view);
        view.Initialize();
    }
}
