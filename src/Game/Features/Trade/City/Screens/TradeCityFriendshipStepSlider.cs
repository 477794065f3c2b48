using Marrowby.Engine;
using R3;

namespace Marrowby;

/// <summary>A heart for each level of friendship.</summary>
public class TradeCityFriendshipStepSlider : Component
{
    private const float growSeconds = 0.35f;

    [Authored]
    private List<SceneObject> steps = [];

    private readonly Subject<Unit> onFinish = new();

    /// <summary>The level is clamped to the hearts there are.</summary>
    public void Initialize(int step)
    {
        for (var i = 0; i < steps.Count; i++)
        {
            steps[i].SetActive(i < step);
        }
    }

    /// <summary>The last of them grows before the player's eyes.</summary>
    public void InitializeWithTween(int step)
    {
        Initialize(step);
        var heart = steps[Math.Clamp(step, 1, steps.Count) - 1];
        heart.LocalScale = new(2.4f, 2.4f, 1);
        TweenScale.Begin(heart, growSeconds, System.Numerics.Vector3.One);
        Observable.Timer(TimeSpan.FromSeconds(growSeconds)).Subscribe(onFinish.OnNext).AddTo(this);
    }

    public Observable<Unit> OnTweenFinishObservable() => onFinish;
}
