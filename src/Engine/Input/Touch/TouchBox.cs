using System.Numerics;

namespace Marrowby.Engine;

/// <summary>
/// A box that can be touched: the way widgets hear of fingers, and the tap area of things of some height. Unless it has a
/// size of its own it covers the widget on the same object. A size of zero can't be touched.
/// </summary>
public sealed class TouchBox : TouchArea
{
    [Authored("Covers the widget on the same object, whatever size it takes.")] private bool fits = true;
    [Authored("Reaches that far over the sides of the widget, so that small things are easy to hit.")] private Edges margin;
    [Authored("Middle of the box, when it doesn't fit itself to a widget.")] private Vector3 center;
    [Authored("Size of the box, when it doesn't fit itself to a widget.")] private Vector3 size;

    /// <summary>Middle of the box in the object's own space. Setting it or the size ends the fitting to the widget.</summary>
    public Vector3 Center
    {
        get => FittedWidget is null ? center : new Vector3(LocalBounds.Center, 0);
        set
        {
            center = value;
            StopFitting();
        }
    }

    /// <inheritdoc cref="Center"/>
    public Vector3 Size
    {
        get => FittedWidget is null ? size : new Vector3(LocalBounds.Width, LocalBounds.Height, 0);
        set
        {
            StopFitting();
            size = value;
        }
    }

    public bool Fits
    {
        get => fits;
        set => fits = value;
    }

    public Edges Margin
    {
        get => margin;
        set => margin = value;
    }

    protected internal override void OnEnabled()
    {
        if (Object.GetComponentInParent<Panel>() is not null)
        {
            Widget.JoinInterface(Object);
        }

        base.OnEnabled();
    }

    private Widget? FittedWidget => fits ? Object.GetComponent<Widget>() : null;

    private void StopFitting()
    {
        if (FittedWidget is { } widget)
        {
            var box = widget.LocalBox;
            size = new Vector3(box.Width, box.Height, 0);
        }

        fits = false;
    }

    public override Box LocalBounds
    {
        get
        {
            if (FittedWidget is not { } widget)
            {
                return new Box(center.X - size.X / 2, center.Y - size.Y / 2, center.X + size.X / 2, center.Y + size.Y / 2);
            }

            var box = widget.LocalBox;
            return box.Width <= 0 || box.Height <= 0 ? box : new Box(box.Left - margin.Left, box.Bottom - margin.Bottom, box.Right + margin.Right, box.Top + margin.Top);
        }
    }

    protected override bool Holds(Vector2 local)
    {
        var box = LocalBounds;
        return box.Width > 0 && box.Height > 0 && box.Contains(local);
    }
}
