using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>Pulls the chart about, as far as the sea is painted: a typhoon that reaches over its edge doesn't make it larger.</summary>
public class ChartScrollView : ScrollView
{
    [Authored("Holds the chart; its scale says how much of it is seen.")]
    private SceneObject mapRoot = null!;

    private Vector2? focus;
    private bool hasStarted;

    public override Box Bounds => new(-Half.X, -Half.Y, Half.X, Half.Y);

    protected override bool PlacesContent => false;

    private float Zoom => mapRoot.LocalScale.X;

    private Vector2 Half => SeaChart.Current.Extent * Zoom / 2;

    /// <summary>Brings a point into the middle before the next picture is drawn, when the view knows its size.</summary>
    public void JumpTo(Vector2 point) => focus = point * Zoom;

    public void GlideToPlace(Vector2 point) => GlideTo(point * Zoom);

    protected override void OnStarted()
    {
        base.OnStarted();
        hasStarted = true;
    }

    protected override void OnLateUpdate()
    {
        base.OnLateUpdate();
        if (hasStarted && focus is { } point && Panel.ClipRange is { Z: > 0 } view)
        {
            var room = Vector2.Max(Half - new Vector2(view.Z, view.W), Vector2.Zero);
            Halt();
            MoveBy(Center - Vector2.Clamp(point, -room, room));
            focus = null;
        }
    }
}
