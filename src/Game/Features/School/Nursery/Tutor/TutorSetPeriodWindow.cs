/*
 * Lets the player choose one of three lengths of stay and hires the tutor after a confirmation.
 * The nursery decides whether the shortest is free; every other choice goes through
 * OpenUseDiamondWindow with its price. Both ways end in OnExecuteRequestTutor, which sends the
 * request and, only once it has succeeded, pays, closes the windows and hands the tutor to the
 * nursery.
 */
using System.Numerics;
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>For how long a tutor should come. The first one comes for nothing, but only for the shortest time.</summary>
public class TutorSetPeriodWindow : WindowUI
{
    [Authored]
    private UIAvatarView avatarView = null!;

    [Authored]
    private Label titleLabel = null!;

    [Authored]
    private Label descriptionLabel = null!;

    [Authored]
    private Button middleHourButton = null!, longHourButton = null!;

    [Authored]
    private Label shortHourLabel = null!, middleHourLabel = null!, longHourLabel = null!;

    [Authored("What they cost.")]
    private Label shortDiamondLabel = null!, middleDiamondLabel = null!, longDiamondLabel = null!;

    private MstTutor mstTutor = null!;
    private NurseryFacility nursery = null!;
    /// <summary>
    /// Holds either kind of confirmation, so a further tap opens no second one while the first is
    /// alive.
    /// </summary>
    private ConfirmWindow? confirm;

    private static Data.GameConfig.TutorPrice Prices => Game.Config.TutorPrice;

    public void Initialize(MstTutor mstTutor, NurseryFacility nursery)
    {
        (this.mstTutor, this.nursery) = (mstTutor, nursery);
        mstTutor.ShowIn(avatarView);
        (titleLabel.Text, descriptionLabel.Text) = (mstTutor.Name, mstTutor.Description);
        SetLabels(nursery.CanCalledFreeTutor);
        // While a free tutor is due, only the shortest time can be chosen.
        middleHourButton.Enabled = longHourButton.Enabled = !nursery.CanCalledFreeTutor;
    }

    public void OnShortHourClicked()
    {
        // Asked again at the tap and not remembered from Initialize, so the way taken fits the
        // nursery's state at that moment.
        if (!nursery.CanCalledFreeTutor)
        {
            OpenUseDiamondWindow(Prices.lowerHour, Prices.lowerPrice);
        }
        else if (!confirm.IsAlive())
        {
            confirm = ConfirmWindow.GenerateYesNo(Ask("TutorSetPeriodView.ConfirmMessage.FreeTutorCreate"));
            // No payment is passed, so the free tutor skips that step.
            confirm.onOK = _ => OnExecuteRequestTutor(Prices.lowerHour, null);
        }
    }

    public void OnMiddleHourClicked() => OpenUseDiamondWindow(Prices.middleHour, Prices.middlePrice);

    public void OnLongHourClicked() => OpenUseDiamondWindow(Prices.highHour, Prices.highPrice);

    private void SetLabels(bool isFirst)
    {
        (shortHourLabel.Text, middleHourLabel.Text, longHourLabel.Text) = (Hours(Prices.lowerHour), Hours(Prices.middleHour), Hours(Prices.highHour));
        shortDiamondLabel.Text = isFirst ? Localization.Get("TutorSetPeriodView.FirstFree") : Prices.lowerPrice.ToString();
        (middleDiamondLabel.Text, longDiamondLabel.Text) = (Prices.middlePrice.ToString(), Prices.highPrice.ToString());

        static string Hours(int hour) => string.Format(Localization.Get("GameTime.Hour"), hour);
    }

    private void OpenUseDiamondWindow(int hour, int requireCrystal)
    {
        if (!confirm.IsAlive())
        {
            var window = UseDiamondWindow.GenerateYesNo(Ask("TutorSetPeriodView.ConfirmMessage.UseCrystalTutorCreate"), requireCrystal);
            // Here apply is only wrapped, not called: the diamonds are taken when the server has
            // accepted the tutor. Hour and price are those of the button that was tapped.
            window.onUseCrystal = apply => OnExecuteRequestTutor(hour, () => apply(requireCrystal, Vector3.Zero));
            confirm = window;
        }
    }

    private string Ask(string key) => string.Format(Localization.Get(key), mstTutor.Name);

    /// <summary>
    /// The hour and category go to the server; pay is null for a free tutor.
    /// </summary>
    private void OnExecuteRequestTutor(int hour, Action? pay)
    {
        nursery.TutorRequest = TutorModel.Create(hour, mstTutor.Category);
        // Bound to the nursery and not to this window, which is itself closed in the answer.
        nursery.TutorRequest.WithLock().AddTo(nursery).Done(tutor =>
        {
            pay?.Invoke();
            UIManager.Instance.CloseAllUI();
            // Comes last, when the payment is made and the windows have been told to close.
            nursery.AssignTutor(tutor);
        });
    }
}
