using System.Numerics;
using Marrowby;
using Marrowby.Engine;

namespace Tutorial;

/// <summary>Hands that point at what the player has to touch. Only the last one shows.</summary>
public static class IndicatorFactory
{
    private const int fieldDepth = -2;

    private static readonly NavigationController indicatorNavigation = new(null, NavigationController.NavigationType.Switch);

    /// <summary>Points at a widget, and goes where it goes.</summary>
    /// <param name="popOnDestroy">The hand before it shows again when the widget is destroyed.</param>
    public static Indicator GenerateForUI(SceneObject target, Vector2 offset, Indicator.Direction direction, bool popOnDestroy, Indicator.LabelType labelType)
    {
        var indicator = UIManager.Instance.GenerateUI<Indicator>();
        indicatorNavigation.PushUI(indicator, true);
        Util.Reparent(target, indicator.Object);
        indicator.Initialize(direction, Indicator.Type.UI, labelType, target, offset);
        indicator.BaseDepth = UIManager.NextUnusedPanelDepth();
        indicator.BaseRenderQueue = UIManager.NextUnusedRenderQueue() - 1;
        indicator.popOnDestroy = popOnDestroy;
        return indicator;
    }

    /// <summary>Points at something in the town.</summary>
    public static Indicator GenerateForField(SceneObject target, Vector2 offset, Indicator.Direction direction, Indicator.LabelType labelType)
    {
        var indicator = Generate(target, direction, labelType);
        indicatorNavigation.PushUI(indicator, true);
        return indicator;
    }

    /// <inheritdoc cref="GenerateForField(SceneObject, Vector2, Indicator.Direction, Indicator.LabelType)"/>
    public static Indicator GenerateForField(SceneObject target, Indicator.Direction direction, Indicator.LabelType labelType) =>
        GenerateForField(target, default, direction, labelType);

    /// <summary>Makes a hand that isn't shown yet.</summary>
    public static Indicator Generate(SceneObject target, Indicator.Direction direction, Indicator.LabelType labelType)
    {
        var indicator = UIManager.Instance.GenerateUI<Indicator>();
        indicator.Initialize(direction, Indicator.Type.FieldObject, labelType, target);
        indicator.BaseDepth = fieldDepth;
        return indicator;
    }

    public static void Remove() => indicatorNavigation.PopUI(true);

    /// <summary>Takes one away, wherever it stands. The last one that is left shows again. One that has gone already changes nothing.</summary>
    public static void Remove(Indicator? indicator)
    {
        if (!indicator.IsAlive() || indicator.Navigation != indicatorNavigation)
        {
            return;
        }

        if (indicatorNavigation.TopUI == indicator)
        {
            indicatorNavigation.PopUI(true);
        }
        else
        {
            indicator.Close(false);
        }
    }

    /// <summary>Takes the last ones away until so many are left.</summary>
    public static void RemoveTo(int leaveCount)
    {
        while (indicatorNavigation.Count > leaveCount)
        {
            indicatorNavigation.PopUI(false);
        }
    }

    public static void RemoveAll() => RemoveTo(0);
}
