using Marrowby.Engine;
using R3;
using Vowline.StreamBridge;

namespace Marrowby;

// What the player does with the people of the list. A refusal of the server mostly means that the other side was quicker, so the list
// is loaded again after it.
public partial class FriendListView
{
    private void OnGotoOther(int playerId)
    {
        var travellers = Game.User.Avatars.Count(static avatar => avatar.Workable && !avatar.IsVoyaging && !Game.User.GiftedAction.IsGiftedAvatar(avatar));
        AvatarManager.Instance.GoOut(travellers >= Game.User.HouseCapacityWithBonus, avatar => GotoOther(avatar, playerId));
    }

    private void GotoOther(AvatarModel avatar, int playerId)
    {
        navigation?.BaseUI?.Close();
        IngameController.Instance!.VisitFriend(avatar, playerId);
    }

    /// <summary>The server lists a tie in several tabs, so none of them may show what it had before.</summary>
    private void ReloadTies()
    {
        (realModels, ferrowmateModels, relativeModels) = ([], [], []);
        (realSentRequestModels, realReceivedRequestModels) = ([], []);
        RefreshView(currentTabType);
    }

    private void OnDelete(FriendUserModel user, FriendModel friend) => FriendModel.Delete(friend.Id)
        .WithLock()
        .Done(_ => DeleteFriend(friend))
        .Conflict(message => Tell(message, () => DeleteFriend(friend)))
        .AddTo(this);

    private void DeleteFriend(FriendModel friend)
    {
        if (friend.IsGame)
        {
            Game.User.popularity.friendCount--;
        }

        ReloadTies();
    }

    private void OnOffer(FriendUserModel user, FriendCategory category)
    {
        // The answer is acted on when the screen is free again.
        Action? next = null;
        FriendRequestModel.Create(
                user,
                category,
                onCreated: () => next = () => ReloadTies(),
                onAccepted: () => next = () => BecomeFriends(category),
                onAlreadyReported: () => next = () =>
                {
                    UpdateView(currentTabType);
                    Tell(Localization.Get("FriendList.AlreadyOffered"));
                })
            .WithLock(UIManager.LockType.Normal)
            .Done(_ => next?.Invoke())
            .Conflict(message => Tell(message))
            .AddTo(this);
    }

    /// <summary>Both had asked, so the other player's offer waits no more.</summary>
    private void BecomeFriends(FriendCategory category)
    {
        EndRequest(category);
        Tell(
            Localization.Get(category is FriendCategory.Real or FriendCategory.Facebook ? "FriendList.BecomeRealFriend" : "FriendList.BecomeFerrowmeet"),
            static () => IngameController.PanelMission?.UpdatePanelMission(PanelMissionCategory.MakeFriend));
    }

    private void OnAccept(FriendUserModel user, FriendRequestModel request) => request.Accept()
        .WithLock()
        .Done(_ =>
        {
            Game.User.popularity.friendCount += request.IsForGame ? 1 : 0;
            EndRequest(request.Category);
        })
        .Conflict(message => Tell(message, () => EndRequest(request.Category)))
        .AddTo(this);

    private void EndRequest(FriendCategory category)
    {
        if (category == FriendCategory.Game)
        {
            Game.User.popularity.DecrementGameFriendRequestCount();
        }
        else
        {
            Game.User.popularity.DecrementRealFriendRequestCount();
        }

        ReloadTies();
    }

    private void OnCancel(FriendUserModel user, FriendRequestModel request) => request.Cancel()
        .WithLock()
        .Done(_ => ReloadTies())
        .Conflict(message => Tell(message, () => ReloadTies()))
        .AddTo(this);

    private void OnCancelBlock(FriendUserModel user, FriendModel blocked) =>
        ColorMessageConfirmWindow.GenerateYesNo(string.Format(Localization.Get("FriendList.ConfirmCancelBlock"), user.Nickname)).onOK =
            _ => Api.ProposalBlockUserApi.UnBlock(user.Id).WithLock().AddTo(this).Done(_ => ReloadTies());

    /// <summary>What follows, follows when the player has read it, unless the list has gone by then.</summary>
    private void Tell(string message, Action? onRead = null) =>
        ConfirmWindow.Generate(message, Localization.Get("FriendList.Ok")).Then(this, () => onRead?.Invoke());
}
