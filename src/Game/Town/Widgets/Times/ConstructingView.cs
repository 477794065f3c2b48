/*
 * Adds up what the builders of a site have done and will still do, and shows both as shares of the
 * facility's workload. InitializeRemainingTime takes the sums from the model once; from then on
 * the counter's OnProgress adds the work of each second, and OnUpdate redraws. A tap on the
 * shorten button opens a window whose answer ends in RemainingTimeTexts.Shorten. The subscription
 * to the counter is dropped on closing, on destruction and before another counter is taken.
 */
using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>
/// A building site: who builds, how far they are, how far they will come, and a way to finish for crystals. Builders work for
/// four years of an avatar's life and then go home.
/// </summary>
public class ConstructingView : ToolTipUI
{
    private const int yearsOfWork = 4;

    [Authored("Sends one more builder.")]
    private Button addAvatarButton = null!;

    [Authored("What is done.")]
    private Bar progressBar = null!;

    [Authored("What the present builders will have done.")]
    private Bar hour24Bar = null!;

    [Authored]
    private Label remainTimeLabel = null!;

    [Authored("The price.")]
    private Label diamondAmountLabel = null!;

    private RemainingCounter? counter;
    /// <summary>
    /// Work per second: the summed velocity of the builders who still had time left at
    /// initialisation. A change of builders needs InitializeRemainingTime again.
    /// </summary>
    private double constructionPower;
    private double sumConstructionValue;
    private double presentConstructionValue;
    private bool isCanConstructing;
    /// <summary>
    /// No real count of seconds equals this start value, so the first ApplyView writes the texts.
    /// </summary>
    private int shownSeconds = int.MinValue;
    private Action<int, Action<int, Vector3>>? onCrystalUsed;

    public Action? onAddButtonTap;
    public Action? onRemoveButtonTap;

    public void Initialize(
        FacilityModel model, RemainingCounter counter, SceneObject target, bool isCannotAvatar, Action<int, Action<int, Vector3>>? onDiamondUsed)
    {
        Initialize(target, Vector3.Zero);
        InitializeRemainingTime(model, counter, onDiamondUsed);
        addAvatarButton.Enabled = !isCannotAvatar;
        addAvatarButton.Object.SetActive(!Game.User.InTutorial);
    }

    public void InitializeRemainingTime(FacilityModel model, RemainingCounter counter, Action<int, Action<int, Vector3>>? onCrystalUsed)
    {
        // Must come before the field is overwritten, or the old counter would go on adding work;
        // with the same counter, each second would count twice.
        Forget();
        this.counter = counter;
        this.onCrystalUsed = onCrystalUsed;
        (constructionPower, presentConstructionValue) = (0, 0);
        var futureWork = 0.0;
        double workWindow = yearsOfWork * Game.Config.GameYear;
        foreach (var builder in model.builders)
        {
            // With a window of 400 seconds and a velocity of 2, a builder who began 100 seconds
            // ago has 300 left: 200 done, 600 to come. One who began 500 seconds ago is held at 0
            // left, so 800 done and no more power.
            var timeLeft = Math.Max(0, (builder.startAt.AddSeconds(workWindow) - GameTime.Now).TotalSeconds);
            presentConstructionValue += (workWindow - timeLeft) * builder.velocity;
            if (timeLeft > 0)
            {
                constructionPower += builder.velocity;
                futureWork += timeLeft * builder.velocity;
            }
        }

        sumConstructionValue = model.MstFacility.Construction!.WorkLoad;
        // Strictly less: 800 in all against a workload of 800 still counts as not enough.
        isCanConstructing = sumConstructionValue < futureWork + presentConstructionValue;
        ApplyView();
        // Set only here, because passing time merely moves work from future to done and leaves
        // their sum as it is.
        hour24Bar.Value = ShareOf(futureWork + presentConstructionValue);
        counter.OnProgress += UpdateProgress;
    }

    public void ApplyView()
    {
        if (counter is null)
        {
            return;
        }

        progressBar.Value = ShareOf(presentConstructionValue);
        // The bar moves on every call, but the texts are made anew only when the second changes.
        if (counter.RemainSeconds != shownSeconds)
        {
            UpdateRemainTime();
            diamondAmountLabel.Text = AmountUseCrystal().ToString();
        }
    }

    /// <summary>Without enough hands there is no end to tell.</summary>
    public void UpdateRemainTime()
    {
        shownSeconds = counter!.RemainSeconds;
        remainTimeLabel.Text = isCanConstructing ? GameTimeHelper.GetTimeText(shownSeconds) : Localization.Get("ConstructingView.OverOneDay");
    }

    public int AmountUseCrystal() => counter!.CalculateAmountOfCrystal();

    /// <summary>One more second of work.</summary>
    public void UpdateProgress() => presentConstructionValue += constructionPower;

    public void OnAddAvatarButtonTap() => onAddButtonTap?.Invoke();

    public void OnRemoveAvatarButtonTap() => onRemoveButtonTap?.Invoke();

    public void OnShortenButtonTap()
    {
        if (counter is null)
        {
            return;
        }

        var window = UseDiamondWindow.GenerateYesNo(Localization.Get("UseDiamondWindow.Shorten.CommonMessage"), counter);
        // The price is worked out when the window calls back, not when it opens, since the wait
        // runs on meanwhile.
        window.onUseCrystal = apply => OnExecuteShortenTime(window, AmountUseCrystal(), apply);
    }

    public void OnExecuteShortenTime(UseDiamondWindow window, int needCrystal, Action<int, Vector3> applyMethod) =>
        RemainingTimeTexts.Shorten(counter!, window, onCrystalUsed, needCrystal, applyMethod, "ConstructingView.Shorten.CompletedMessage");

    public override void Close(bool animation)
    {
        Forget();
        base.Close(animation);
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        ApplyView();
    }

    protected override void OnDestroyed() => Forget();

    /// <summary>
    /// A workload of 0 gives a full bar instead of a division by zero; 900 of 800 is held at 1.
    /// </summary>
    private float ShareOf(double work) => sumConstructionValue == 0 ? 1 : (float)Math.Clamp(work / sumConstructionValue, 0, 1);

    private void Forget()
    {
        if (counter is not null)
        {
            counter.OnProgress -= UpdateProgress;
        }
    }
}
