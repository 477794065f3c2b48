using System.Collections;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>The loading screen. Its bar follows the real progress softly, but never keeps the player waiting: it is full once all is there.</summary>
public class ScenesLoading : TransitionBase
{
    /// <summary>What a sixtieth of a second leaves of the way that the bar still has to go, and the most that it moves in that time.</summary>
    private const float attenuationRate = 0.85f, maxSpeed = 0.05f;

    private const float stepsPerSecond = 60;
    private const float full = 0.999f;

    [Authored("The bar.")]
    private Bar slider = null!;

    [Authored("Tells how far it is.")]
    private Label description = null!;

    [Authored("Holds the line below.")]
    private SceneObject status = null!;

    [Authored("Tells what is being done.")]
    private Label statusLabel = null!;

    private float targetRate;
    private float currentRate;
    private LoadingTipsView? tipsView;

    /// <summary>The bar shows the end, not only the progress.</summary>
    public bool IsLoaded => currentRate >= full;

    public bool IsLoading => !IsLoaded;

    public void SetRate(float rate, string text)
    {
        targetRate = Math.Clamp((float)Math.Round((double)rate, 3), 0, 1);
        statusLabel.Text = text;
    }

    /// <summary>Shows something to read while waiting.</summary>
    public void ShowTips()
    {
        if (!tipsView.IsAlive())
        {
            tipsView = UIManager.Instance.GenerateUI<LoadingTipsView>();
            AddChild(tipsView, true);
        }

        tipsView.Open();
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        StartRoutine(SetDrawOrder());
        StartRoutine(Ease());
    }

    protected override void OnDisappear()
    {
        tipsView.Alive()?.Close(false);
        targetRate = 0;
        currentRate = 0;
        slider.Value = 0;
        description.Text = "";
        statusLabel.Text = "";
        status.SetActive(false);
        base.OnDisappear();
    }

    /// <summary>Above every screen that is there when this one comes, but for word of an error: the player must be able to close it.</summary>
    private IEnumerator SetDrawOrder()
    {
        yield return WaitForEndOfFrame.Instance;
        if (ErrorHandler.Showing)
        {
            yield break;
        }

        BaseDepth = UIManager.NextUnusedPanelDepth();
        BaseRenderQueue = UIManager.NextUnusedRenderQueue();
        tipsView.Alive()?.SetDrawOrder();
    }

    private IEnumerator Ease()
    {
        while (true)
        {
            if (targetRate != currentRate)
            {
                var steps = FrameClock.Delta * stepsPerSecond;
                currentRate = targetRate >= full ? targetRate : currentRate + Math.Min((targetRate - currentRate) * (1 - MathF.Pow(attenuationRate, steps)), maxSpeed * steps);
                slider.Value = currentRate;
                description.Text = string.Format(Localization.Get("ScenesLoading.LoadingGameData"), $"{currentRate:0.0%}".PadLeft(6));
            }

            // Not while this screen comes or goes, nor while a window asks the player something.
            Host.Current!.IsHurried = IsLoading && !IsAnimating && !WidgetEvents.IsEnabled;
            yield return null;
        }
    }
}
