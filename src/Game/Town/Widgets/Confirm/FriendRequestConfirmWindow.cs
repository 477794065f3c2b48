/*
 * Both factories let the base window build the question, then Initialize places an item for the
 * player under descriptionContent and returns the window.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>A question about another player, who is shown.</summary>
public class FriendRequestConfirmWindow : ConfirmWindow
{
    [Authored("Where the player is shown.")]
    private SceneObject descriptionContent = null!;

    [Authored]
    private Prefab playerAvatarItem = null!;

    public static FriendRequestConfirmWindow GenerateYesNo(string message, FriendUserModel friendUser) =>
        GenerateYesNo<FriendRequestConfirmWindow>(message).Initialize(friendUser);

    public static FriendRequestConfirmWindow Generate(string message, FriendUserModel friendUser, string? okString, string? cancelString = null) =>
        Generate<FriendRequestConfirmWindow>(message, okString, cancelString).Initialize(friendUser);

    private FriendRequestConfirmWindow Initialize(FriendUserModel friendUser)
    {
        // A call adds an item and removes none, so Initialize runs once for a window, as the
        // factories do.
        playerAvatarItem.InstantiateTo<PlayerAvatarItem>(descriptionContent).Initialize(friendUser);
        return this;
    }
}
