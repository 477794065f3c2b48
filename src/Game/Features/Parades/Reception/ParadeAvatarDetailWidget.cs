/*
 * Shows one avatar out of a list of parade members, with its name, owner, pose and chart of
 * receptions. A subclass sets up the chart and calls Show, which fetches the avatars and
 * initializes the base with them once they have arrived. UpdateWidget redraws all of it for the
 * current avatar.
 */
using Marrowby.Engine;
using R3;
using Vowline.StreamBridge;

namespace Marrowby;

/// <summary>One member or candidate after the other, each with a chart of receptions.</summary>
public abstract class ParadeAvatarDetailWidget : AvatarSwitchBase
{
    [Authored]
    protected ParadeAssignConditionView conditionView = null!;

    [Authored]
    private UIAvatarNameView avatarName = null!;

    [Authored("The family that has sent the member.")]
    private ParadeUserLabel friendLabel = null!;

    private List<ParadeMemberModel> availableMembers = [];
    private IDisposable? manneriObservable;

    /// <summary>
    /// Found anew by the id of the avatar on show, so it follows a change of avatar. The list must
    /// hold a member for each avatar.
    /// </summary>
    public ParadeMemberModel CurrentMember => availableMembers.Find(member => member.AvatarId == avatar.id)!;

    protected abstract bool IsBored { get; }

    protected abstract AnimationRequest Pose { get; }

    public override void UpdateWidget()
    {
        base.UpdateWidget();
        avatarName.Initialize(avatar);
        conditionView.SetAvatar(avatar);
        friendLabel.ShowOwnerOf(CurrentMember);
        avatarPanel.Control?.ChangeAnimation(Pose);
        UpdateManneriAnimation();
    }

    protected void Show(ParadeMemberModel member, List<ParadeMemberModel> members)
    {
        // Stored before the fetch, because CurrentMember searches this list as soon as an avatar
        // is drawn.
        availableMembers = members;
        AvatarModelPool.FetchAll(ParadeMemberModel.AvatarIds(members)).AddTo(this).Done(avatars => Initialize(avatars.Find(one => one.id == member.AvatarId)!, avatars));
    }

    /// <summary>Shows the member's boredom anew, because it may be cured in a window above this one.</summary>
    private void UpdateManneriAnimation()
    {
        // Each redraw ends the former watch, so that no two run at once. The new one checks every
        // frame and fires once when the boredom is gone; that redraw then finds IsBored false and
        // leaves null here.
        manneriObservable?.Dispose();
        manneriObservable = IsBored ? Observable.EveryUpdate().Where(_ => !IsBored).Take(1).Subscribe(_ => UpdateWidget()).AddTo(this) : null;
    }
}
