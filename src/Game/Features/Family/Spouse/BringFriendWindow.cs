using Marrowby.Engine;

namespace Marrowby;

/// <summary>A friend has brought some people to an avatar of the family. Closing the window sends them all away.</summary>
public class BringFriendWindow : WindowUI
{
    /// <summary>None in the first lessons.</summary>
    private NpcSpouseScheduleModel? schedule;

    public void Initialize(AvatarModel avatar, NpcSpouseScheduleModel schedule) => this.MakeRoot<BringFriendView>().Initialize(avatar, this.schedule = schedule);

    public void InitializeForTutorial(AvatarModel avatar) => this.MakeRoot<BringFriendView>().InitializeForTutorial(avatar);

    protected override bool AsksBeforeClosing => true;

    /// <summary>The first lessons go on with one of them: only the back key asks about leaving, which then means the game.</summary>
    public override bool OnEscapeKeyPress(bool animation)
    {
        if (schedule is not null || IsAnimating)
        {
            return base.OnEscapeKeyPress(animation);
        }

        ApplicationExit.ConfirmExit();
        return true;
    }

    public override void OnCloseButtonClicked()
    {
        if (disableBackButton || IsAnimating)
        {
            return;
        }

        if (schedule is null)
        {
            localNavigation!.PopToRoot(true);
            return;
        }

        const string texts = "BringFriendWindow.ConfirmCloseDialog.";
        AvatarConfirmWindow.GenerateAsButler(Localization.Get(texts + "Message"), Localization.Get(texts + "OK"), Localization.Get(texts + "Cancel")).onOK = _ =>
            schedule.IgnoreCandidates().WithLock().AddTo(this).Done(_ => Close()).Conflict(_ => Close());
    }
}
