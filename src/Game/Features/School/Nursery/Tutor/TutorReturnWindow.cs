using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>The tutor who is there, how long the lesson still takes, and the way to end it early.</summary>
public class TutorReturnWindow : WindowUI
{
    [Authored]
    private UIAvatarView avatarView = null!;

    [Authored]
    private Label titleLabel = null!;

    [Authored("What the tutor teaches.")]
    private Label balloonLabel = null!;

    [Authored]
    private Label timeLabel = null!;

    private ConfirmWindow? confirm;
    private Action onTap = null!;

    public void Initialize(MstTutor tutor, RemainingCounter counter, Action onTapCallBack)
    {
        onTap = onTapCallBack;
        tutor.ShowIn(avatarView);
        (titleLabel.Text, balloonLabel.Text) = (tutor.Name, tutor.Description);
        timeLabel.Text = GameTimeHelper.GetTimeText(counter.RemainSeconds, isOver: true);
    }

    /// <summary>The lesson may end by itself while the player is asked whether to end it.</summary>
    public override void Close(bool animation)
    {
        base.Close(animation);
        confirm.Alive()?.CloseWhenShown();
    }

    public void OnReturnClicked()
    {
        if (confirm.IsAlive())
        {
            return;
        }

        confirm = ConfirmWindow.GenerateYesNo(Localization.Get("TutorReturnWindow.ConfirmMessage.Leave"));
        confirm.onOK = _ =>
        {
            this.Alive()?.Close();
            onTap();
        };
    }
}
