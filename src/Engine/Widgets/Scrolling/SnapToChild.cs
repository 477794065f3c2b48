using System.Numerics;

namespace Marrowby.Engine;

/// <summary>
/// Lets the list above come to rest only with one of this object's children in the middle: the nearest one after a drag,
/// or the next one in the direction of a flick.
/// </summary>
public sealed class SnapToChild : Component
{
    /// <summary>Units a second from which the release of a drag counts as a flick.</summary>
    private const float FlickSpeed = 250;

    [Authored("Centres the nearest child from the start.")] private bool snapsAtStart = true;

    private ScrollView? view;
    private bool isWatching;

    /// <summary>The child that is in the middle, or on its way there.</summary>
    public SceneObject? Centered { get; private set; }

    /// <summary>Called with the child as soon as it is chosen.</summary>
    public Action<SceneObject>? ChildCentered { get; set; }

    /// <summary>Called when the movement has ended.</summary>
    public Action? Finished { get; set; }

    private ScrollView? View
    {
        get
        {
            if (view.IsAlive())
            {
                return view;
            }

            view = Object.GetComponentInParent<ScrollView>();
            isWatching = false;
            return view;
        }
    }

    protected internal override void OnEnabled() => Watch();

    protected internal override void OnStarted()
    {
        Watch();
        if (snapsAtStart)
        {
            Recenter();
        }
    }

    private void Watch()
    {
        if (isWatching || View is not { } view)
        {
            return;
        }

        isWatching = true;
        view.DragEnded += OnDragEnded;
    }

    protected internal override void OnDisabled()
    {
        if (isWatching && view is not null)
        {
            view.DragEnded -= OnDragEnded;
        }

        isWatching = false;
    }

    private void OnDragEnded()
    {
        if (View is not { } view)
        {
            return;
        }

        var speed = view.CanMoveHorizontally ? view.Speed.X : -view.Speed.Y;
        if (MathF.Abs(speed) > FlickSpeed && Centered.IsAlive() && Centered.Parent == Object)
        {
            // Content pushed to the left brings the next page.
            var next = Centered.SiblingIndex + (speed < 0 ? 1 : -1);
            if (next >= 0 && next < Object.ChildCount && Object.GetChild(next).IsActive)
            {
                CenterOn(Object.GetChild(next));
                return;
            }
        }

        Recenter();
    }

    /// <summary>Centres the child nearest to the middle.</summary>
    public void Recenter()
    {
        if (View is not { } view)
        {
            return;
        }

        SceneObject? nearest = null;
        var best = float.MaxValue;
        for (var i = 0; i < Object.ChildCount; i++)
        {
            var child = Object.GetChild(i);
            if (!child.IsActive)
            {
                continue;
            }

            var distance = Vector2.DistanceSquared(PlaceOf(child, view), view.Center);
            if (distance < best)
            {
                (nearest, best) = (child, distance);
            }
        }

        if (nearest is not null)
        {
            CenterOn(nearest);
        }
    }

    /// <summary>Glides until a child is in the middle. It may be one that the content's end would keep from getting there.</summary>
    public void CenterOn(SceneObject child)
    {
        if (View is not { } view)
        {
            return;
        }

        Centered = child;
        ChildCentered?.Invoke(child);
        view.GlideTo(PlaceOf(child, view), () => Finished?.Invoke(), stayInRange: false);
    }

    private static Vector2 PlaceOf(SceneObject child, ScrollView view)
    {
        var middle = child.GetComponent<Widget>()?.LocalBox.Center ?? Vector2.Zero;
        var at = view.Object.ToLocal(child.ToWorld(new Vector3(middle, 0)));
        return new Vector2(at.X, at.Y);
    }
}
