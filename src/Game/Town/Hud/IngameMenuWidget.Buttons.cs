/*
 * Handles clicks on the menu's buttons by opening a window, changing the scene or leading to the
 * browser. Friends and layout pass through TutorialManager, which gets Open as the step to follow.
 * Open runs the onClicked callback set by Initialize and presents the window by name, unless that
 * window is already on top.
 */
using Marrowby.Engine;
using Vowline.StreamBridge;

namespace Marrowby;

// Where the buttons lead.
public partial class IngameMenuWidget
{
    public void OnSettingButtonClicked() => Open("SettingWindow");

    public void OnFriendButtonClicked() =>
        TutorialManager.Instance.Insert(SupplementalTutorialModel.Categories.OpenFriend, () => Open("FriendListWindow"), extraTerm: true);

    public void OnCommunityButtonClicked()
    {
        onClicked?.Invoke();
        // The browser opens only once the player agrees.
        ConfirmWindow.GenerateYesNo(Localization.Get("IngameUIRoot.CommunityButton.Dialog.Message")).onOK =
            static _ => Platform.Browser.Open(OfficialSite.CommunityURL);
    }

    public void OnLayoutButtonClicked()
    {
        // While the parade marches, a message at the button takes the place of the window.
        if (IngameController.ParadeEvent is { IsMarching: true })
        {
            onClicked?.Invoke();
            PopupMessageNotifier.Instance.NoticeMessageOnUI(
                Localization.Get("Layout.Parade.Message"), layoutButton.Position, AwakeSeType.SeType.Normal);
        }
        else
        {
            TutorialManager.Instance.Insert(SupplementalTutorialModel.Categories.Layouts, () => Open("LayoutWindow"), extraTerm: true);
        }
    }

    /// <summary>
    /// The server is asked first, under a lock. Only Available opens the window; UnderMaintenance
    /// gets its own message, and every other code the one for a connection error.
    /// </summary>
    public void OnLocationMatchingButtonClicked() => Api.LocationMatchingApi.SocketServerStatus()
        .WithLock(UIManager.LockType.Normal)
        .AddTo(this)
        .Done(static status =>
        {
            if (status.code == SocketServerStatus.Code.Available)
            {
                FeatureScreens.Present("LocationMatchingWindow");
                return;
            }

            var isClosed = status.code == SocketServerStatus.Code.UnderMaintenance;
            ConfirmWindow.GenerateOK(Localization.Get(
                isClosed ? "LocationMatching.UnderMaintenance.Message" : "LocationMatching.ConnectionError.Message"));
        });

    public void OnFamilyTreeButtonClicked() => SceneController.Current.MoveScene("FamilyTree");

    public void OnAnnouncementButtonClicked() => FeatureScreens.Present("AnnouncementWindow");

    public void OnPanelMissionButtonClicked() => FeatureScreens.Present("PanelMissionWindow");

    /// <summary>Once, however fast the player clicks.</summary>
    private void Open(string window)
    {
        // Compares the name of the top window's object with the one asked for. A repeated click
        // returns before the callback, so that doesn't run twice either.
        if (UIManager.Instance.RootNavigationController.TopUI?.Object.Name == window)
        {
            return;
        }

        onClicked?.Invoke();
        FeatureScreens.Present(window);
    }
}
