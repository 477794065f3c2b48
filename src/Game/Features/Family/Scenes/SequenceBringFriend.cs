/*
 * Plays the visit of a friend who brings possible partners, and clears up its schedule afterwards.
 * Initialize must set the schedule before Flow runs. ShowWindow picks one of three windows, and
 * the flow goes on when that window reports that it has closed.
 */
using System.Collections;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>A friend has brought people to an unmarried avatar.</summary>
public class SequenceBringFriend : SequenceBase
{
    private NpcSpouseScheduleModel schedule = null!;

    public static AvatarCommentWindow TellTimeIsOver(AvatarModel avatar)
    {
        var window = UIManager.Instance.PresentUI<AvatarCommentWindow>();
        window.Initialize(
            avatar,
            Localization.Get("SequenceBringFriend.FriendTimeLimitOver.Message"),
            Localization.Get("SequenceBringFriend.FriendTimeLimitOver.SubMessage"),
            AnimationRequest.Idle());
        return window;
    }

    public void Initialize(NpcSpouseScheduleModel schedule) => this.schedule = schedule;

    protected override IEnumerator Flow()
    {
        yield return PlayBringFriend();
    }

    private IEnumerator PlayBringFriend()
    {
        // Each branch of ShowWindow must pass its callback on to a window, or the sequence would
        // wait forever.
        yield return Await(ShowWindow);
        // Tested only after the window has closed, because the schedule may have been completed or
        // have run out meanwhile. One that is neither is kept.
        if (schedule.IsCompleted || schedule.IsExpired)
        {
            NpcSpouseScheduler.Remove(schedule);
        }
    }

    private void ShowWindow(Action onClosed)
    {
        var avatar = Game.User.Avatars.Find(avatar => avatar.id == schedule.AvatarId)!;
        // Validity comes before expiry, so a schedule that is both invalid and expired gets the
        // butler's message and not the one about time.
        if (!NpcSpouseScheduler.ValidateAndRemove(schedule))
        {
            // A proposal was answered while they waited.
            AvatarConfirmWindow.GenerateOKAsButler(Localization.Get("SequenceBringFriend.Married")).OnDisappeared = onClosed;
        }
        else if (schedule.IsExpired)
        {
            TellTimeIsOver(avatar).onClose = onClosed;
        }
        else
        {
            var window = UIManager.Instance.PresentUI<BringFriendWindow>();
            window.Initialize(avatar, schedule);
            window.OnDisappeared = onClosed;
        }
    }
}
