/*
 * Holds the tweens for place, scale, height, colour and alpha. Each Begin has Restart find or add
 * the object's one tween of that kind and set its timing anew, then takes the object's present
 * value as the start. From then on the base class works out the part and calls Apply, which writes
 * the value between the two ends. Colour and alpha go through Tint, which picks the component to
 * read and write.
 */
using System.Numerics;

namespace Marrowby.Engine;

/// <summary>Moves its object within its parent.</summary>
public sealed class TweenPosition : Tween
{
    [Authored("Where it begins.")] private Vector3 from;
    [Authored("Where it ends.")] private Vector3 to;

    public Vector3 From { get => from; set => from = value; }
    public Vector3 To { get => to; set => to = value; }

    /// <summary>Moves an object from where it is to a place within some seconds.</summary>
    public static TweenPosition Begin(SceneObject node, float seconds, Vector3 to)
    {
        // Restart leaves the ease, the curve and the finished list as they were, so a tween used
        // before keeps them. Begun again halfway, it starts from where the object stands and
        // doesn't jump.
        var tween = Restart<TweenPosition>(node, seconds);
        (tween.from, tween.to) = (node.LocalPosition, to);
        return tween;
    }

    /// <summary>
    /// The part isn't clamped: with Pop at progress 0.6 it is about 1.099, so a way from 0 to 100
    /// stands near 110 before it comes back. Z is led along with X and Y.
    /// </summary>
    protected override void Apply(float part) => Object.LocalPosition = from + (to - from) * part;
}

/// <summary>
/// Leads the local scale of its object. Both ends default to one, so a tween without authored ends
/// shows the object at scale 1 and doesn't shrink it to nothing.
/// </summary>
public sealed class TweenScale : Tween
{
    [Authored("The scale at the beginning.")] private Vector3 from = Vector3.One;
    [Authored("The scale at the end.")] private Vector3 to = Vector3.One;

    public Vector3 From { get => from; set => from = value; }
    public Vector3 To { get => to; set => to = value; }

    public static TweenScale Begin(SceneObject node, float seconds, Vector3 to)
    {
        var tween = Restart<TweenScale>(node, seconds);
        (tween.from, tween.to) = (node.LocalScale, to);
        return tween;
    }

    protected override void Apply(float part) => Object.LocalScale = from + (to - from) * part;
}

/// <summary>Changes how high the widget on its object is; those beside it close up.</summary>
public sealed class TweenHeight : Tween
{
    [Authored("The height at the beginning.")] private float from;
    [Authored("The height at the end.")] private float to;

    /// <summary>
    /// Takes the widget and not its object, because Apply can't work without one.
    /// </summary>
    public static TweenHeight Begin(Widget widget, float seconds, float to)
    {
        var tween = Restart<TweenHeight>(widget.Object, seconds);
        (tween.from, tween.to) = (widget.Height, to);
        return tween;
    }

    /// <summary>
    /// The widget is looked up at each step and must still be there, or this throws. From 40 to 0
    /// with Ease.Out, half the time gives a part of 0.875 and a height of 5.
    /// </summary>
    protected override void Apply(float part) => Object.GetComponent<Widget>()!.Height = from + (to - from) * part;
}

/// <summary>Colours the widget or the sprite on its object.</summary>
public sealed class TweenColor : Tween
{
    [Authored("The colour at the beginning.")] private Color from = Color.White;
    [Authored("The colour at the end.")] private Color to = Color.White;

    public Color From { get => from; set => from = value; }
    public Color To { get => to; set => to = value; }

    public static TweenColor Begin(SceneObject node, float seconds, Color to)
    {
        var tween = Restart<TweenColor>(node, seconds);
        (tween.from, tween.to) = (Tint.Of(node), to);
        return tween;
    }

    /// <summary>
    /// Writes the whole colour, alpha included, so a TweenAlpha that runs on the same widget or
    /// sprite writes over part of it.
    /// </summary>
    protected override void Apply(float part) => Tint.Set(Object, Color.Lerp(from, to, part));
}

/// <summary>Fades the panel, the widget or the sprite on its object.</summary>
public sealed class TweenAlpha : Tween
{
    [Authored("The alpha at the beginning.")] private float from = 1;
    [Authored("The alpha at the end.")] private float to = 1;

    public float From { get => from; set => from = value; }
    public float To { get => to; set => to = value; }

    public static TweenAlpha Begin(SceneObject node, float seconds, float to)
    {
        var tween = Restart<TweenAlpha>(node, seconds);
        (tween.from, tween.to) = (Tint.AlphaOf(node), to);
        return tween;
    }

    protected override void Apply(float part) => Tint.SetAlpha(Object, from + (to - from) * part);
}

/// <summary>The colour of whatever an object shows.</summary>
internal static class Tint
{
    /// <summary>
    /// The widget goes before the sprite, and Set must keep the same order, or a tween would start
    /// from the colour of one and change the other. White stands in when there is neither.
    /// </summary>
    public static Color Of(SceneObject node) => node.GetComponent<Widget>()?.Color ?? node.GetComponent<SpriteRenderer>()?.Color ?? Color.White;

    /// <summary>
    /// Does nothing on an object with neither widget nor sprite.
    /// </summary>
    public static void Set(SceneObject node, Color color)
    {
        if (node.GetComponent<Widget>() is { } widget)
        {
            widget.Color = color;
        }
        else if (node.GetComponent<SpriteRenderer>() is { } renderer)
        {
            renderer.Color = color;
        }
    }

    /// <summary>
    /// A panel's alpha goes before any colour, here and in SetAlpha.
    /// </summary>
    public static float AlphaOf(SceneObject node) => node.GetComponent<Panel>()?.Alpha ?? Of(node).A;

    public static void SetAlpha(SceneObject node, float alpha)
    {
        if (node.GetComponent<Panel>() is { } panel)
        {
            panel.Alpha = alpha;
        }
        else
        {
            // Reads the colour afresh at each step, so a change of red, green or blue during a
            // fade is kept.
            Set(node, Of(node) with { A = alpha });
        }
    }
}
