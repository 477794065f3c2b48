/*
 * Offers a tutor for one of three periods and sends the request for the one chosen. Initialize
 * must run first, since the click handlers use the tutor and nursery it stores. A click opens a
 * question, kept in confirm, and its acceptance leads to OnExecuteRequestTutor, which creates the
 * tutor and hands it to the nursery.
 */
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

    private static Data.GameConfig.TutorPrice Prices => Game.Config.TutorPrice;

    public void Initialize(MstTutor mstTutor, NurseryFacility nursery)
    {
        (this.mstTutor, this.nursery) = (mstTutor, nursery);
        mstTutor.ShowIn(avatarView);
        (titleLabel.Text, descriptionLabel.Text) = (mstTutor.Name, mstTutor.Description);
        (int Hour, int Price)[] periods = [(Prices.lowerHour, Prices.lowerPrice), (Prices.middleHour, Prices.middlePrice), (Prices.highHour, Prices.highPrice)];
        var isFirst = nursery.CanCalledFreeTutor;
        // The index picks from the three lists at once, so each needs three entries in the order
        // of the periods. While the first call is free, row 0 shows the free text and rows 1 and 2
        // are disabled.
        foreach (var (i, (hour, price)) in periods.Index())
        {
            hourLabels[i].Text = string.Format(Localization.Get("GameTime.Hour"), hour);
            diamondLabels[i].Text = isFirst && i == 0 ? Localization.Get("TutorSetPeriodView.FirstFree") : price.ToString();
            hourButtons[i].Enabled = !isFirst || i == 0;
        }
    }

    public void OnShortHourClicked()
    {
        if (!nursery.CanCalledFreeTutor)
        {
            OpenUseDiamondWindow(Prices.lowerHour, Prices.lowerPrice);
        }
        else if (!confirm.IsAlive())
        {
            confirm = ConfirmWindow.GenerateYesNo(Ask("TutorSetPeriodView.ConfirmMessage.FreeTutorCreate"));
            confirm.onOK = _ => OnExecuteRequestTutor(Prices.lowerHour, null);
        }
    }

    public void OnMiddleHourClicked() => OpenUseDiamondWindow(Prices.middleHour, Prices.middlePrice);

    public void OnLongHourClicked() => OpenUseDiamondWindow(Prices.highHour, Prices.highPrice);

    private void OpenUseDiamondWindow(int hour, int requireCrystal)
    {
        // The free question and the crystal question share confirm, so a second tap does nothing
        // while either is still open.
        if (!confirm.IsAlive())
        {
            var window = UseDiamondWindow.GenerateYesNo(Ask("TutorSetPeriodView.ConfirmMessage.UseCrystalTutorCreate"), requireCrystal);
            // Agreeing does not yet spend the crystals: apply travels along as pay and runs once
            // the tutor has been created.
            window.onUseCrystal = apply => OnExecuteRequestTutor(hour, () => apply(requireCrystal, Vector3.Zero));
            confirm = window;
        }
    }

    private string Ask(string key) => string.Format(Localization.Get(key), mstTutor.Name);

    private void OnExecuteRequestTutor(int hour, Action? pay) => TutorModel.Create(hour, mstTutor.Category).WithLock().AddTo(nursery).Done(tutor =>
    {
        // Null for the free call, where there is nothing to pay.
        pay?.Invoke();
        UIManager.Instance.CloseAllUI();
        nursery.AssignTutor(tutor);
    });
}
