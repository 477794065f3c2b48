/*
 * Shows the two counts of a friend as they were when Initialize ran, and opens the matching list
 * on a click. Initialize must come first, since opening the list uses both the friend and the
 * navigation it stores.
 */
using System.Globalization;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>How many people two families have given each other, and the way to them.</summary>
public class ExchangedAvatarListButton : Component
{
    [Authored]
    private Label receivedCountLabel = null!;

    [Authored]
    private Label sentCountLabel = null!;

    private FriendModel friendModel = null!;
    private NavigationController navigation = null!;

    /// <summary>Runs when the list has opened.</summary>
    public Action? OnClickButton { get; set; }

    public void Initialize(FriendModel friendModel, NavigationController navigation)
    {
        (this.friendModel, this.navigation) = (friendModel, navigation);
        receivedCountLabel.Text = friendModel.ReceivedAvatarCount.ToString(CultureInfo.InvariantCulture);
        sentCountLabel.Text = friendModel.SentAvatarCount.ToString(CultureInfo.InvariantCulture);
    }

    public void OnClick()
    {
        OpenExchangedAvatarListView();
        OnClickButton?.Invoke();
    }

    public void OpenExchangedAvatarListView()
    {
        var view = UIManager.Instance.GenerateUI<ExchangedAvatarListView>();
        // The navigation needs a base screen by now; the view is attached to it and pushed before
        // it is given its friend.
        navigation.BaseUI!.AddChild(view, true);
        navigation.PushUI(view, true);
        view.Initialize(friendModel);
    }
}
