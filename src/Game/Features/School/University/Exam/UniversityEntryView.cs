/*
 * Page of an avatar that has entered an intake, joining the score panel and the gift panel.
 * UpdateView looks up the avatar's university and hands the entry to both, together with whether
 * the intake is still open. The outcome of a gift comes back through OnGiftUpdate, which redraws
 * the score, books the side gain at once and shows the effects a little later. Withdrawing changes
 * the local state only after the server has agreed.
 */
using Marrowby.Engine;
using R3;
using Status = Marrowby.UniversityEntryModel.GiftUpdate.IncreasedStatuses;

namespace Marrowby;

/// <summary>An examinee's place, and what would help to concentrate.</summary>
public class UniversityEntryView : UniversityAvatarPage
{
    private static readonly TimeSpan beforeEffects = TimeSpan.FromSeconds(0.4);

    [Authored]
    private UniversityEntryScore universityEntryScore = null!;

    [Authored]
    private UniversityGift universityGift = null!;

    [Authored("Withdraws the examinee.")]
    private SceneObject cancelEntryButton = null!;

    public override void Initialize(List<AvatarModel> avatars, AvatarModel avatar)
    {
        // Both callbacks are set before the base is initialized, because the score panel copies
        // OnFinish when its entry is set; a page drawn earlier would count down without it.
        universityGift.onGiftUpdate = OnGiftUpdate;
        universityEntryScore.OnFinish = UpdateView;
        base.Initialize(avatars, avatar);
    }

    public void OnCancelButtonClicked() => ConfirmWindow.GenerateYesNo(Localization.Get("UniversityEntryScore.Cancel.Confirm.Message")).onOK = _ =>
    {
        // Held in a local, so that the answer is applied to the avatar that was withdrawn even if
        // the page shows another by then.
        var avatar = Avatar;
        Universities.FindByEntryedAvatar(avatar)!.EntryOf(avatar).Cancel().WithLock(UIManager.LockType.Normal)
            .ToldIfRefused()
            .Done(_ =>
            {
                // Reached only on success; a refusal is told to the player and leaves entry,
                // notice and avatar as they were.
                Universities.RemoveEntry(avatar);
                University.Current?.CancelEntry(avatar);
                navigation?.PopUI(true);
            });
    };

    protected override void UpdateView()
    {
        base.UpdateView();
        // Without an entry both panels are left untouched.
        if (Universities.FindByEntryedAvatar(Avatar) is { } university)
        {
            // The clock of the wait ends up to a second before the doors close.
            var isOpen = GameTimeHelper.SubtractSeconds(university.entryEndAt, GameTime.Now) > 0;
            // Once the intake has ended the examinee can't be withdrawn, and the same flag
            // switches both panels to their closed state.
            cancelEntryButton.SetActive(isOpen);
            universityEntryScore.SetEntry(university, university.EntryOf(Avatar), isOpen);
            universityGift.SetAvatar(Avatar, university, isOpen);
        }
    }

    /// <summary>Gains count at once; they are shown when the gift has arrived.</summary>
    private void OnGiftUpdate(int change, Status? status)
    {
        universityEntryScore.UpdateView();
        ApplyParamUpOrIncreaseExp(status);
        // If the page is inactive by then, only the display is skipped, as the gains were booked
        // above.
        Observable.Timer(beforeEffects).Where(_ => IsActiveAndEnabled).Subscribe(_ => ShowEffects(change, status)).AddTo(this);
    }

    private void ApplyParamUpOrIncreaseExp(Status? status)
    {
        // A null status means that nothing but the concentration has changed, so no case applies.
        switch (status)
        {
            case Status.ExpPoint:
                IngameController.AddExp(1, avatarTurnView.Object.Position, IconLauncher.Type.Homing, true);
                break;
            case Status.Intelligence:
                IncreaseAbility(AvatarModel.Ability.Type.Intelligence);
                break;
            case Status.Vitality:
                IncreaseAbility(AvatarModel.Ability.Type.Vitality);
                break;
            case Status.Charm:
                IncreaseAbility(AvatarModel.Ability.Type.Charm);
                break;
        }
    }

    /// <summary>
    /// Adds one point to the ability, and while a gifted event exists, also tries to add that
    /// event's points for the same avatar.
    /// </summary>
    private void IncreaseAbility(AvatarModel.Ability.Type type)
    {
        AvatarManager.Instance.AddAbility(Avatar, type, 1);
        if (EvtGifted.Exist)
        {
            IngameController.Gifted?.TryAddPoint(Avatar, EvtGifted.Current.PointsPerAbility(1), default);
        }
    }

    /// <summary>
    /// A change of 0 shows no concentration effect. The value keeps its sign, so a loss of 5
    /// arrives as -5. Experience has no case here, since AddExp was already given the avatar's
    /// position and an icon type.
    /// </summary>
    private void ShowEffects(int change, Status? status)
    {
        if (change > 0)
        {
            avatarTurnView.ShowConcentrateUpEffect(change);
        }
        else if (change < 0)
        {
            avatarTurnView.ShowConcentrateDownEffect(change);
        }

        switch (status)
        {
            case Status.Intelligence:
                avatarTurnView.ShowIntelligenceUpEffect(1);
                break;
            case Status.Vitality:
                avatarTurnView.ShowVitalityUpEffect(1);
                break;
            case Status.Charm:
                avatarTurnView.ShowCharmUpEffect(1);
                break;
        }
    }
}
