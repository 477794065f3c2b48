/*
 * Loads and lists everyone who works on a request. The window only passes the request to its view,
 * which shows a loading icon, asks the server for the members and fills the grid when they come.
 * The avatars are kept in the order of the rows, so that a tapped index can open the right page.
 * If the server refuses, its message is shown and the window closes after it.
 */
using Marrowby.Engine;
using Vowline.StreamBridge;

namespace Marrowby;

/// <summary>Those who work on a request.</summary>
public class BusinessRequestMembersWindow : WindowUI
{
    public void Initialize(IBusinessRequestModel request) => this.Root<BusinessRequestMembersView>().Initialize(request);
}

/// <summary>The worker of the request's owner, and then the helpers.</summary>
public class BusinessRequestMembersView : BaseUI
{
    [Authored]
    private Label titleLabel = null!;

    [Authored]
    private SceneObject loadingIconPos = null!;

    [Authored("One of them.")]
    private Prefab itemPrefab = null!;

    [Authored]
    private Container grid = null!;

    [Authored]
    private ScrollView scrollView = null!;

    /// <summary>
    /// Runs parallel to the rows: entry n is the avatar of row n. OnAvatarTapped hands over the
    /// whole list with the index, so the order must not be changed on its own.
    /// </summary>
    private List<AvatarModel> avatars = [];

    public void Initialize(IBusinessRequestModel request)
    {
        // The title depends on whether the request belongs to another player.
        titleLabel.Text = Localization.Get(request.IsOthers ? "BusinessRequestMembersView.Other.Title" : "BusinessRequestMembersView.Self.Title");
        // Put up before the server is asked; OnSuccess removes it by clearing everything under
        // loadingIconPos.
        LoadingIcon.InstantiateTo(loadingIconPos);
        IngameController.Business!.ModelAction.GetRequestMembers(request.Id).AddTo(this)
            .Conflict(message => ConfirmWindow.GenerateOK(message).OnDisappeared = () => this.CloseWindow()).Done(OnSuccess);
    }

    /// <summary>Opens the avatar's page, in a window of its own because it fills the screen.</summary>
    public void OnAvatarTapped(int index) => AvatarWindow.Present(view => view.InitializeForCollaboratorAvatarList(avatars, index));

    private void OnSuccess(List<IBusinessMemberModel> members)
    {
        Util.DeleteAllChildren(loadingIconPos);
        // Set before the grid is filled, so the list is ready when the first row can be tapped.
        avatars = members.ConvertAll(static member => member.Avatar);
        // The first member is taken to be the worker of the request's owner and all later ones to
        // be helpers. This rests on the order in which the server returns them; sorting the
        // members would mark the wrong avatar.
        grid.Fill(members, _ => itemPrefab, (BusinessRequestMembersListItem item, IBusinessMemberModel member, int index) =>
            item.Initialize(index, member, assignedAvatar: index == 0, OnAvatarTapped));
        scrollView.ResetPosition();
    }
}
