using Marrowby.Engine;

namespace Marrowby;

/// <summary>Removes its object after a time, and can call back shortly before.</summary>
public class EffectTimeDestroy : Component
{
    [Authored("Seconds that it stays.")]
    private float dellTime = 1;

    private float time;
    private float beforeRate;
    private Action? onBeforeDestroy;

    /// <summary>Gives an object so many seconds, from its next frame on.</summary>
    public static EffectTimeDestroy AddTo(SceneObject target, float seconds)
    {
        var timer = target.NeedComponent<EffectTimeDestroy>();
        timer.dellTime = seconds;
        return timer;
    }

    /// <summary>Calls back once, when less than this part of the time is left.</summary>
    public void SetBeforeDestroy(float beforeRate, Action action)
    {
        this.beforeRate = beforeRate;
        onBeforeDestroy = action;
    }

    protected override void OnStarted() => time = dellTime;

    protected override void OnUpdate()
    {
        time -= FrameClock.Delta;
        if (dellTime > 0.001f && onBeforeDestroy is { } callback && beforeRate > time / dellTime)
        {
            onBeforeDestroy = null;
            callback();
        }

        if (time < 0)
        {
            Object.Destroy();
        }
    }
}
