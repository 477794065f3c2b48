using System.Collections;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>Lets an object blink while it is moved or chosen. Suspended, it shows one colour: it can't stand where it is.</summary>
public class MoveBlinkEffect : FarmEffectBase
{
    private readonly Dictionary<SpriteRenderer, Color> originalColors = [];
    private List<SpriteRenderer> colorSprites = [];
    private Routine? routine;
    private bool suspend;

    /// <summary>Blinks until <see cref="ForceResetColor"/>, or until it is taken off; both give the colours back.</summary>
    public void Play(Parameter parameter)
    {
        colorSprites = CollectColorSprites();
        originalColors.Clear();
        foreach (var sprite in colorSprites)
        {
            originalColors[sprite] = sprite.Color;
        }

        routine?.Stop();
        routine = StartRoutine(Blink(parameter));
    }

    public void Suspend() => suspend = true;

    public void Resume() => suspend = false;

    public void ForceResetColor()
    {
        routine?.Stop();
        foreach (var sprite in colorSprites)
        {
            if (sprite.IsAlive())
            {
                sprite.Color = originalColors.GetValueOrDefault(sprite, Color.White);
            }
        }
    }

    protected override void OnDestroyed() => ForceResetColor();

    private IEnumerator Blink(Parameter parameter)
    {
        var period = parameter.seconds >= 0.001f ? parameter.seconds : 1;
        for (var time = 0f; ;)
        {
            yield return null;
            var color = parameter.suspendColor;
            if (!suspend)
            {
                time = (time + FrameClock.Delta / period) % 1;
                var grey = parameter.grayColorCurve.Evaluate(time);
                color = new Color(grey, grey, grey);
            }

            foreach (var sprite in colorSprites)
            {
                SetColor(sprite, color.R, color.G, color.B);
            }
        }
    }

    /// <summary>One blink takes so many seconds; the curve runs from 0 to 1.</summary>
    public sealed class Parameter(float seconds, Curve grayColorCurve, Color suspendColor)
    {
        public readonly float seconds = seconds;
        public readonly Curve grayColorCurve = grayColorCurve;
        public readonly Color suspendColor = suspendColor;
    }
}
