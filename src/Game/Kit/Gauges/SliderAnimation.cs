using System.Collections;
using Marrowby.Engine;
using R3;

namespace Marrowby;

/// <summary>
/// Fills a bar towards a value. The whole part of the value counts bars that are full already, so one movement can fill the
/// bar several times over and tells of each.
/// </summary>
public class SliderAnimation : Component
{
    [Authored("From this value on the bar is full and stays so; 0: it always begins anew.")]
    private int maxValue = 1;

    [Authored("Bars a second.")]
    private float sliderSpeed = 1;

    private readonly Subject<float> gaugeUpdate = new();
    private readonly Subject<Unit> gaugeRefresh = new();
    private readonly Subject<Unit> gaugeUpdateFinish = new();
    private Bar? cachedSlider;
    private Routine? routine;

    public Bar Slider => cachedSlider ??= Object.GetComponent<Bar>()!;

    public int MaxValue
    {
        set => maxValue = value;
    }

    /// <summary>What the bar shows, or will show when it has come to rest.</summary>
    public float Current { get; set; }

    /// <summary>What the bar shows after each step.</summary>
    public Observable<float> GaugeUpdateObservable => gaugeUpdate;

    /// <summary>The value passed a whole number.</summary>
    public Observable<Unit> GaugeRefreshObservable => gaugeRefresh;

    public Observable<Unit> GaugeUpdateFinishObservable => gaugeUpdateFinish;

    public static float FractionPart(float value) => value - MathF.Floor(value);

    /// <summary>Shows a value at once.</summary>
    public void SetValue(float value)
    {
        StopAnimation();
        Current = Math.Max(value, 0);
        Slider.Value = Rest(Current);
    }

    /// <summary>Moves to a value; a hidden bar jumps there.</summary>
    public void MoveToTarget(float target)
    {
        StopAnimation();
        var start = Limit(Current);
        Current = Limit(target);
        if (Object.IsActive)
        {
            routine = StartRoutine(Move(start, Current));
        }
        else
        {
            SetValue(Current);
        }
    }

    /// <summary>The bar stays where it is.</summary>
    public void StopAnimation()
    {
        StopRoutine(routine);
        routine = null;
    }

    protected override void OnDisabled()
    {
        if (!Object.IsDestroyed)
        {
            SetValue(Current);
        }
    }

    private float Limit(float value) => maxValue > 0 ? Math.Clamp(value, 0, maxValue) : Math.Max(value, 0);

    /// <summary>Only the last bar of all is seen full; the others begin anew.</summary>
    private float Rest(float value) => maxValue > 0 && value >= maxValue ? 1 : FractionPart(value);

    private IEnumerator Move(float value, float target)
    {
        Slider.Value = Rest(value);
        while (Math.Abs(value - target) >= float.Epsilon)
        {
            yield return null;
            var full = MathF.Floor(value);
            var step = sliderSpeed * FrameClock.Delta;
            value = Math.Abs(target - value) <= step ? target : value + Math.Sign(target - value) * step;
            Slider.Value = FractionPart(value);
            if (MathF.Floor(value) != full)
            {
                gaugeRefresh.OnNext(Unit.Default);
            }

            gaugeUpdate.OnNext(Slider.Value);
        }

        Slider.Value = Rest(value);
        routine = null;
        gaugeUpdateFinish.OnNext(Unit.Default);
    }
}
