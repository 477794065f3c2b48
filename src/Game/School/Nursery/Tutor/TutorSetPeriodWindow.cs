using System.Numerics;
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>For how long a tutor shall come. The first one comes for nothing, but only for the shortest time.</summary>
public class TutorSetPeriodWindow : WindowUI
{
    [Authored]
    private UIAvatarView avatarView = null!;

    [Authored]
    private Label titleLabel = null!;

    [Authored]
    private Label descriptionLabel = null!;

    [Authored("From the shortest time to the longest.")]
    private List<Button> hourButtons = [];

    [Authored]
    private List<Label> hourLabels = [];

    [Authored]
    private List<Label> diamondLabels = [];

    private MstTutor mstTutor = null!;
    private NurseryFacility nursery = null!;
    private ConfirmWindow? confirm;

    private static (int Hours, int Price)[] Periods
    {
        get
        {
            var prices = Game.Config.TutorPrice;
            return [(prices.lowerHour, prices.lowerPrice), (prices.middleHour, prices.middlePrice), (prices.highHour, prices.highPrice)];
        }
    }

    public void Initialize(MstTutor mstTutor, NurseryFacility nursery)
    {
        (this.mstTutor, this.nursery) = (mstTutor, nursery);
        mstTutor.ShowIn(avatarView);
        (titleLabel.Text, descriptionLabel.Text) = (mstTutor.Name, mstTutor.Description);
        foreach (var (i, (hours, price)) in Periods.Index())
        {
            hourLabels[i].Text = string.Format(Localization.Get("GameTime.Hour"), hours);
            diamondLabels[i].Text = nursery.CanCalledFreeTutor && i == 0 ? Localization.Get("TutorSetPeriodView.FirstFree") : price.ToString();
            hourButtons[i].Enabled = !nursery.CanCalledFreeTutor || i == 0;
        }
    }

    public void OnHourClicked(int period)
    {
        if (confirm.IsAlive())
        {
            return;
        }

        var (hours, price) = Periods[period];
        if (nursery.CanCalledFreeTutor)
        {
            confirm = ConfirmWindow.GenerateYesNo(Ask("TutorSetPeriodView.ConfirmMessage.FreeTutorCreate"));
            confirm.onOK = _ => OnExecuteRequestTutor(hours, null);
        }
        else
        {
            var window = UseDiamondWindow.GenerateYesNo(Ask("TutorSetPeriodView.ConfirmMessage.UseCrystalTutorCreate"), price);
            window.onUseCrystal = apply => OnExecuteRequestTutor(hours, () => apply(price, Vector3.Zero));
            confirm = window;
        }
    }

    private string Ask(string key) => string.Format(Localization.Get(key), mstTutor.Name);

    private void OnExecuteRequestTutor(int hours, Action? pay) => TutorModel.Create(hours, mstTutor.Category).WithLock().AddTo(nursery).Done(tutor =>
    {
        pay?.Invoke();
        UIManager.Instance.CloseAllUI();
        nursery.AssignTutor(tutor);
    });
}
