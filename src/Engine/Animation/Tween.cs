namespace Marrowby.Engine;

public enum TweenStyle { Once, Loop, PingPong }

/// <summary>
/// Leads one value of its object from one end to the other. It runs while it is enabled; at the end of a single run it
/// disables itself and then says so. Both ends may be changed at any time; turned round, it goes on from where it is.
/// </summary>
public abstract class Tween : Component
{
    [Authored("Seconds from one end to the other.")] private float duration = 0.2f;
    [Authored("Seconds to wait before the first step.")] private float delay;
    [Authored("How it goes when there is no curve.")] private Ease ease = Ease.Out;
    [Authored("The way as a curve over 0 to 1.", Optional = true)] private Curve? curve;
    [Authored("Once, in a loop, or there and back.")] private TweenStyle style;
    [Authored("Called at the end of a single run.", Optional = true)] private EventList finished = new();

    private float waited;

    public float Duration { get => duration; set => duration = value; }
    public float Delay { get => delay; set => delay = value; }
    public Ease Ease { get => ease; set => ease = value; }
    public Curve? Curve { get => curve; set => curve = value; }
    public TweenStyle Style { get => style; set => style = value; }
    public EventList Finished { get => finished; set => finished = value; }

    /// <summary>0 at the one end, 1 at the other.</summary>
    public float Progress { get; private set; }
    public bool IsForward { get; private set; } = true;

    public void PlayForward() => Play(true);
    public void PlayReverse() => Play(false);

    /// <summary>Goes on from the present progress in the given direction.</summary>
    public void Play(bool forward)
    {
        IsForward = forward;
        Enabled = true;
    }

    /// <summary>Back to where a run in the present direction begins; the value follows at once.</summary>
    public void ResetToBeginning()
    {
        Progress = IsForward ? 0 : 1;
        waited = 0;
        Show();
    }

    /// <summary>Applies a value between the two ends; 0 is "from". Curves may go beyond both.</summary>
    protected abstract void Apply(float part);

    private void Show() => Apply(curve?.Evaluate(Progress) ?? ease.Apply(Progress));

    protected internal override void OnStarted() => Show();

    protected internal override void OnUpdate()
    {
        if (waited < delay)
        {
            waited += FrameClock.Delta;
            return;
        }

        Progress += (IsForward ? 1 : -1) * (duration > 0 ? FrameClock.Delta / duration : 1);
        var isOver = IsForward ? Progress >= 1 : Progress <= 0;
        if (isOver && style is TweenStyle.Loop)
        {
            Progress -= MathF.Floor(Progress);
        }
        else if (isOver)
        {
            Progress = Math.Clamp(Progress, 0, 1);
        }

        Show();
        if (!isOver || style is TweenStyle.Loop)
        {
            return;
        }

        if (style is TweenStyle.PingPong)
        {
            IsForward = !IsForward;
            return;
        }

        Enabled = false;
        waited = 0;
        finished.Invoke(this);
    }

    /// <summary>The object's tween of a kind, its only one, set to begin anew from what it is now.</summary>
    protected static T Restart<T>(SceneObject node, float seconds) where T : Tween, new()
    {
        var tween = node.NeedComponent<T>();
        (tween.duration, tween.delay, tween.waited, tween.style) = (seconds, 0, 0, TweenStyle.Once);
        (tween.Progress, tween.IsForward, tween.Enabled) = (0, true, true);
        return tween;
    }
}
