/*
 * Keeps a running total of cheer points and hides itself two seconds after the last Show. Each
 * Show drops the pending timer and starts a new one, so cheers at 0 and 1.5 seconds hide it at
 * 3.5.
 */
using Marrowby.Engine;
using R3;
using Vowline.StreamBridge;

namespace Marrowby;

/// <summary>Counts the cheers, and shows while they come.</summary>
public class ParadeCheerPointStack : Component
{
    private static readonly TimeSpan stay = TimeSpan.FromSeconds(2);

    [Authored]
    private LabelCounterAnimation pointLabelAnimation = null!;

    private int currentPoint;
    private IDisposable? hideDisposable;

    public void Initialize(int point)
    {
        pointLabelAnimation.TextValue = currentPoint = point;
        Hide();
    }

    public void Show()
    {
        hideDisposable?.Dispose();
        Object.SetActive(true);
        hideDisposable = Observable.Timer(stay).Subscribe(_ => Hide()).AddTo(this);
    }

    public void Hide() => Object.SetActive(false);

    /// <summary>
    /// The total is raised first, so the animation gets the new sum: 10 and then 5 more passes 15.
    /// </summary>
    public void AddPoint(int point) => pointLabelAnimation.StartCounterAnimation(currentPoint += point);

    public bool IsClosable() => !Object.IsActiveSelf;
}
