/*
 * Lists the found players and turns a tap into a chosen partner. OnSelect asks the matching model
 * for that player and, once it agrees, opens the avatar selection with the selector it returns.
 * The model comes from the search page, and closing this page cancels it.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>The players who were found nearby. Going back ends the search.</summary>
public class LocationMatchingSelectView : WindowPage
{
    [Authored("A player.")]
    private Prefab itemPrefab = null!;

    [Authored("Holds them.")]
    private Grid itemGrid = null!;

    private LocationMatchingUserSelectModel matching = null!;

    public void Initialize(LocationMatchingUserSelectModel matching, List<LocationMatchingUserModel> matchers)
    {
        this.matching = matching;
        matchers.ForEach(matcher => itemPrefab.InstantiateTo<LocationMatchingSelectItem>(itemGrid.Object).Initialize(matcher, OnSelect));
        itemGrid.Reposition();
    }

    public override void Close(bool animation)
    {
        // Called before the page goes, however it is closed.
        matching.Cancel();
        base.Close(animation);
    }

    private void OnSelect(LocationMatchingUserModel otherUser)
    {
        var panel = UIManager.Instance.PresentUI<LocationWaitPanel>();
        // Giving up the wait does the same as going back, instead of returning to the list.
        panel.onCancel = OnBackButtonClick;
        matching.Choose(otherUser).AddTo(this)
            .Done(selector =>
            {
                panel.Close();
                Push<LocationAvatarSelectView>().Initialize(selector, otherUser);
            })
            .Fail(failure =>
            {
                // The wait panel goes first, then the reason is told; when that window disappears
                // the page goes back, so no second player can be picked from the list.
                panel.Close();
                ConfirmWindow.GenerateOK(failure.Message).OnDisappeared = OnBackButtonClick;
            });
    }
}

/// <summary>A player nearby.</summary>
public class LocationMatchingSelectItem : Component
{
    [Authored]
    private Label nameLabel = null!;

    [Authored]
    private Label levelLabel = null!;

    [Authored]
    private Label rankLabel = null!;

    [Authored]
    private RankIcon rankIcon = null!;

    private Action? onSelect;

    public void Initialize(LocationMatchingUserModel user, Action<LocationMatchingUserModel> onSelect)
    {
        // Binds the player to the callback, because the button's handler takes no argument.
        this.onSelect = () => onSelect(user);
        (nameLabel.Text, rankLabel.Text) = (UserDecorator.FamilyName(user.Nickname), MstRankDecorator.RankText(user.MstRank, false));
        levelLabel.Text = string.Format(Localization.Get("Common.Level"), user.Level);
        rankIcon.Initialize(user.MstRank);
    }

    public void OnSelectButton() => onSelect?.Invoke();
}
