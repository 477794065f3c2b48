/*
 * Shows points as whole draws, a rest and a slider that is measured in draws. Initialize sets them
 * at once and keeps the number of draws in startCount; SetPoint later counts from there to the new
 * points. Both pass through UpdatePoint, where the slider sets the pace: each refresh it reports
 * is taken as one whole draw gained or lost.
 */
using Marrowby.Engine;
using Model;
using R3;

namespace Marrowby;

/// <summary>The head of the drum's screens: how many draws the player's points pay for, and how much of the next.</summary>
public class UIGaraponNavigationBar : UITitleNavigationBar
{
    [Authored("Points towards the next draw.")]
    private LabelCounterAnimation pointLabel = null!;

    [Authored("What a draw costs.")]
    private Label requiredLabel = null!;

    [Authored("Draws that are paid for.")]
    private LabelCounterAnimation gachaCountLabel = null!;

    [Authored]
    private SliderAnimation slider = null!;

    [Authored("From here falls the draw that is made.")]
    private SceneObject garaponIcon = null!;

    [Authored("Hops for each new draw.")]
    private Animator garaponCountUpAnimator = null!;

    /// <summary>
    /// Whole draws at the time of Initialize. SetPoint does not move it on, so a second animated
    /// change would count from the old number and add a second subscription.
    /// </summary>
    private int startCount;

    public SceneObject GaraponIcon => garaponIcon;

    private static IOprGaraponSetting Setting => Game.Opr.Garapon.Setting!;

    /// <summary>For a view within a window: with a way back if there is one.</summary>
    public void Initialize(BaseUI ui, string title, int point)
    {
        Initialize(ui);
        Initialize(title, point);
    }

    public void Initialize(string title, int point)
    {
        startCount = point / Setting.RequiredGaraponPoint;
        requiredLabel.Text = $"/ {Setting.RequiredGaraponPoint}";
        SetTitle(title);
        UpdatePoint(point, immediate: true);
    }

    /// <summary>Counts from the points with which it was made. Once in its life.</summary>
    public void SetPoint(int point) => UpdatePoint(point, immediate: false);

    public void UpdatePoint(int point, bool immediate)
    {
        var required = Setting.RequiredGaraponPoint;
        // At a cost of 100, 250 points give 2 draws and a rest of 50, and the gauge stands at 2.5;
        // the cast to double keeps that half. The cost must not be 0.
        var (draws, rest) = Math.DivRem(point, required);
        var gauge = (float)((double)point / required);
        slider.MaxValue = Setting.LimitGaraponPoint / required;
        if (immediate)
        {
            slider.SetValue(gauge);
            Show(pointLabel, rest);
            Show(gachaCountLabel, draws);
            return;
        }

        // From 150 to 320 points at a cost of 100 the label runs to 100, then from 0 to 100, then
        // from 0 to 20, while the count goes from 1 to 2 and 3. From 250 to 150 the label simply
        // goes to the rest of 50, and the count drops from 2 to 1.
        var (isRising, count) = (draws > startCount, startCount);
        pointLabel.StartCounterAnimation(isRising ? required : rest);
        // Subscribed before MoveToTarget, so that no refresh of the moving slider is missed.
        slider.GaugeRefreshObservable.Subscribe(_ =>
        {
            count += isRising ? 1 : -1;
            if (isRising)
            {
                pointLabel.TextValue = 0;
                pointLabel.StartCounterAnimation(count < draws ? required : rest);
                garaponCountUpAnimator.Play("GaraponPointUP", -1, 0);
            }

            gachaCountLabel.StartCounterAnimation(count);
        }).AddTo(this);
        slider.MoveToTarget(gauge);
    }

    /// <summary>
    /// Sets the goal and ends the counting at once, so the label stands at its value without
    /// running.
    /// </summary>
    private static void Show(LabelCounterAnimation label, int value)
    {
        label.DesiredValue = value;
        label.EndCounter();
    }
}
