/*
 * Looks up a player by the typed code and passes one who isn't a friend yet to the listener, as a
 * request of the Real category. Initialize comes first, as it supplies the friends and the
 * listener. An answered search ends in a window, which is kept in answer and holds back the next
 * search while it is alive.
 */
using Marrowby.Engine;
using Vowline.StreamBridge;

namespace Marrowby;

/// <summary>Finds a player by the user code and offers friendship.</summary>
public class FriendSearchItem : Component
{
    [Authored]
    private TextInput userCodeInput = null!;

    [Authored]
    private Button searchButton = null!;

    private List<FriendModel> friendList = [];
    private Action<FriendUserModel, FriendCategory> onFriendRequestListener = null!;
    private ConfirmWindow? answer;

    /// <param name="friendList">Those who needn't be asked.</param>
    public void Initialize(List<FriendModel> friendList, Action<FriendUserModel, FriendCategory> onFriendRequest) =>
        (this.friendList, onFriendRequestListener) = (friendList, onFriendRequest);

    public void OnSearchButtonClicked()
    {
        // Pressing the button also leaves the entry, and that asks already.
        var code = TypedCode.Read(userCodeInput.Value);
        // A disabled button stands for a search under way, so a second call for the same press
        // ends here.
        if (code.Length == 0 || !searchButton.Enabled || answer.IsAlive())
        {
            return;
        }

        if (code == IngameController.Instance!.User.UserCode)
        {
            answer = ConfirmWindow.Generate(Localization.Get("FriendList.InputOwnId"), Localization.Get("FriendList.Ok"));
            return;
        }

        searchButton.Enabled = false;
        FriendModel.Search(code).AddTo(this).Done(user =>
        {
            // The window is stored before the button is enabled, so the check of answer takes over
            // from the check of the button without a gap.
            showSearchResultWindow(user);
            searchButton.Enabled = true;
        });
    }

    private void showSearchResultWindow(FriendUserModel? user)
    {
        if (user is null)
        {
            answer = ConfirmWindow.Generate(Localization.Get("FriendList.UserNotFound"), Localization.Get("FriendList.Ok"));
        }
        else if (friendList.Exists(friend => friend.User.Id == user.Id))
        {
            answer = FriendRequestConfirmWindow.Generate(Localization.Get("FriendList.AlreadyFriend"), user, Localization.Get("FriendList.Ok"));
        }
        else
        {
            answer = FriendRequestConfirmWindow.GenerateYesNo(Localization.Get("FriendList.ConfirmSentRealFriend"), user);
            // The request goes out only from the window's OK.
            answer.onOK = _ => onFriendRequestListener(user, FriendCategory.Real);
        }
    }
}
