using Marrowby.Engine;

namespace Marrowby;

/// <summary>The machine is charged once a day, and plays for nothing when it is full. It follows the clock by itself.</summary>
public class FreePlayField : Component
{
    [Authored]
    private Label waitTimeLabel = null!;

    [Authored]
    private Label chargedPointLabel = null!;

    [Authored]
    private Bar chargedPointSlider = null!;

    [Authored]
    private Button freePlayButton = null!;

    [Authored]
    private Button chargeButton = null!;

    [Authored("Sparks of a charge.")]
    private SceneObject effect = null!;

    private SlotMachineModel? model;
    private Status status;
    private int shownSeconds = -1;

    public enum Status
    {
        /// <summary>Charged today.</summary>
        Wait = 0,
        Charge = 1,
        Play = 2,

        /// <summary>The gauge can't become full before the event ends.</summary>
        EndOfCharge = 3,
    }

    public Action? OnChargeClicked { get; set; }

    public Action? OnFreePlayClicked { get; set; }

    public bool IsEnable
    {
        get => Enabled;
        set
        {
            Enabled = value;
            if (value)
            {
                SwitchButton(CurrentStatus());
            }
            else
            {
                freePlayButton.Enabled = chargeButton.Enabled = false;
            }
        }
    }

    public void Initialize(SlotMachineModel model)
    {
        this.model = model;
        SwitchButton(CurrentStatus());
    }

    public Status CurrentStatus() => model!.CanFreePlay ? Status.Play : !model.ShouldCharge ? Status.EndOfCharge : model.CanCharge ? Status.Charge : Status.Wait;

    public void OnCharge() => OnChargeClicked?.Invoke();

    public void OnFreePlay() => OnFreePlayClicked?.Invoke();

    public void ChargeEffectAnimation()
    {
        effect.SetActive(false);
        effect.SetActive(true);
        SoundManager.Instance.PlaySound("se_common_exp get");
    }

    protected override void OnUpdate()
    {
        if (model is null)
        {
            return;
        }

        if (CurrentStatus() is var now && now != status)
        {
            SwitchButton(now);
        }

        if (status == Status.Wait)
        {
            UpdateWaitTimeLabel();
        }
    }

    private void SwitchButton(Status s)
    {
        (status, shownSeconds) = (s, -1);
        freePlayButton.Object.SetActive(s == Status.Play);
        freePlayButton.Enabled = s == Status.Play;
        chargeButton.Object.SetActive(s != Status.Play);
        chargeButton.Enabled = s == Status.Charge;
        waitTimeLabel.Text = s == Status.EndOfCharge ? Localization.Get("SlotMachineView.FreePlayField.EndOfCharge") : "";
        UpdateChargeSlider();
    }

    private void UpdateChargeSlider()
    {
        var (count, most) = (model!.ChargeCount, model.Evt!.chargeMax);
        chargedPointSlider.Value = most > 0 ? count / (float)most : 1;
        chargedPointLabel.Text = string.Format(Localization.Get("SlotMachineView.SlotMachineChargeButton.ChargedPoint"), count, most);
    }

    private void UpdateWaitTimeLabel()
    {
        var seconds = GameTimeHelper.SubtractSeconds(GameTimeHelper.BeginningOfDay(1), GameTime.Now);
        if (seconds != shownSeconds)
        {
            shownSeconds = seconds;
            waitTimeLabel.Text = string.Format(Localization.Get("SlotMachineView.FreePlayField.WaitingTimeMessage"), GameTimeHelper.GetTimeText(seconds));
        }
    }
}
