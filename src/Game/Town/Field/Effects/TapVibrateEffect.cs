using System.Collections;
using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>Shows that a tap was felt: the parts of the object are squeezed for a moment, and light up.</summary>
public class TapVibrateEffect : FarmEffectBase
{
    private readonly Dictionary<SceneObject, Vector3> scaleTransforms = [];
    private List<SpriteRenderer> colorSprites = [];
    private Parameter? parameter;

    /// <summary>Calls back when it is over; the component stays until the caller removes it.</summary>
    public void Play(Parameter parameter, Action onFinish)
    {
        this.parameter = parameter;
        StartRoutine(Vibrate(parameter, onFinish));
    }

    /// <summary>Ends the effect: everything gets the size and colour that belong to its last moment.</summary>
    public void Clear()
    {
        if (parameter is null)
        {
            return;
        }

        SetScale(parameter.scaleCurve.Evaluate(1));
        SetColor(parameter.colorCurve.Evaluate(1));
        scaleTransforms.Clear();
        colorSprites = [];
    }

    protected override void OnDestroyed() => Clear();

    private IEnumerator Vibrate(Parameter parameter, Action onFinish)
    {
        foreach (var child in Object.Children)
        {
            scaleTransforms[child] = child.LocalScale;
        }

        colorSprites = CollectColorSprites();
        for (var time = 0f; time < 1;)
        {
            yield return null;
            time = Math.Clamp(time + FrameClock.Delta / parameter.PlayTime, 0, 1);
            SetScale(parameter.scaleCurve.Evaluate(time));
            SetColor(parameter.colorCurve.Evaluate(time));
        }

        Clear();
        onFinish();
    }

    private void SetScale(float share)
    {
        foreach (var (child, scale) in scaleTransforms)
        {
            if (child.IsAlive())
            {
                child.LocalScale = scale with { X = scale.X * share };
            }
        }
    }

    private void SetColor(float grey)
    {
        foreach (var sprite in colorSprites)
        {
            SetColor(sprite, grey, grey, grey);
        }
    }

    /// <summary>The curves run from 0 to 1.</summary>
    public sealed class Parameter(float seconds, Curve scaleCurve, Curve colorCurve)
    {
        public readonly float seconds = seconds;
        public readonly Curve scaleCurve = scaleCurve;
        public readonly Curve colorCurve = colorCurve;

        internal float PlayTime => seconds >= 0.001f ? seconds : 1;
    }
}
