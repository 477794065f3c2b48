/*
 * Lets UITabBar drive different kinds of tab: the bar hands over a click callback and sets
 * Selected, while subclasses decide the look.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>One tab of a bar.</summary>
public abstract class UITabBarElementBase : Component
{
    public abstract UITabIcon? OptionalIcon { get; }

    public abstract Badge? OptionalBadge { get; }

    public abstract bool Selected { get; set; }

    public abstract Button Button { get; }

    public abstract void Initialize(Action<UITabBarElementBase> onClick);
}
