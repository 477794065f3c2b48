using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>The title on a window's edge. It fades while the title of a window above lies across it: one would read half of each.</summary>
public class WindowTitle : Component
{
    private const float fadeSeconds = 0.15f;

    private static readonly List<WindowTitle> shown = [];

    private Widget ribbon = null!;

    private int Depth => ribbon.Panel?.Depth ?? 0;

    protected override void OnCreated() => ribbon = Object.GetComponent<Widget>()!;

    protected override void OnEnabled() => shown.Add(this);

    protected override void OnDisabled() => shown.Remove(this);

    protected override void OnLateUpdate()
    {
        var step = FrameClock.Delta / fadeSeconds;
        ribbon.Alpha = Math.Clamp(ribbon.Alpha + (IsCrossed() ? -step : step), 0, 1);
    }

    private bool IsCrossed()
    {
        // Nearly always there is only one title.
        if (shown.Count < 2)
        {
            return false;
        }

        foreach (var other in shown)
        {
            if (other.Depth > Depth && Crosses(other))
            {
                return true;
            }
        }

        return false;
    }

    /// <summary>Pages of one window take turns in the same place. A window that goes has left its stack, and one that comes waits for its pictures.</summary>
    private bool Crosses(WindowTitle other)
    {
        Span<Vector3> mine = stackalloc Vector3[4], theirs = stackalloc Vector3[4];
        ribbon.GetWorldCorners(mine);
        other.ribbon.GetWorldCorners(theirs);
        return mine[0].Y < theirs[1].Y && theirs[0].Y < mine[1].Y && mine[0].X < theirs[2].X && theirs[0].X < mine[2].X
            && other.GetComponentInParent<WindowUI>() is { Navigation: not null, IsSeen: true } above && above != GetComponentInParent<WindowUI>();
    }
}
