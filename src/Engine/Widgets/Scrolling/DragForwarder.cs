using System.Numerics;

namespace Marrowby.Engine;

/// <summary>
/// Says where a drag that starts on this object goes. Without one it scrolls the nearest list above; with one it goes to
/// the target, or to that list when there is no target, and nowhere while the forwarder is disabled.
/// </summary>
public sealed class DragForwarder : Component, IDragStartHandler, IDragHandler, IDragEndHandler
{
    [Authored("What takes the drags; empty: the nearest list above.", Optional = true)] private SceneObject? target;

    public SceneObject? Target
    {
        get => target;
        set => target = value;
    }

    /// <summary>The list that this drag scrolls, or null.</summary>
    internal ScrollView? ListFor(Vector2 direction)
    {
        if (!IsActiveAndEnabled)
        {
            return null;
        }

        if (!target.IsAlive())
        {
            return ScrollView.For(Object, direction);
        }

        return target.GetComponent<ScrollView>() is { } list && list.Follows(direction) ? list : null;
    }

    public void OnDragStart()
    {
        if (target.IsAlive())
        {
            WidgetEvents.Tell(target, static (IDragStartHandler h) => h.OnDragStart());
        }
    }

    public void OnDrag(Vector2 delta)
    {
        if (!target.IsAlive())
        {
            return;
        }

        foreach (var component in target.Components)
        {
            if (component is IDragHandler handler && component.IsActiveAndEnabled)
            {
                handler.OnDrag(delta);
            }
        }
    }

    public void OnDragEnd()
    {
        if (target.IsAlive())
        {
            WidgetEvents.Tell(target, static (IDragEndHandler h) => h.OnDragEnd());
        }
    }
}
