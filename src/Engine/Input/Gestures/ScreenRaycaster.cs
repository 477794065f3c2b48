using System.Numerics;

namespace Marrowby.Engine;

/// <summary>What lies under a point of the screen.</summary>
public readonly record struct ScreenHit(TouchArea? Area, Vector2 Point)
{
    public SceneObject? Object => Area?.Object.Alive();

    /// <summary>A flat shape was hit, not a box.</summary>
    public bool Is2D => Area is TouchShape;

    public TouchShape? Hit2D => Area as TouchShape;
    public TouchBox? Hit3D => Area as TouchBox;
}

/// <summary>
/// Finds what lies under a point of the screen: flat shapes first, then boxes, the nearest of each. Classes above it choose
/// by other rules.
/// </summary>
public class ScreenRaycaster : Component
{
    [Authored("Cameras to look through, in this order; empty: all that draw into the window, the topmost first.", Optional = true)] private List<Camera> cameras = [];
    [Authored("Names of the layers that can't be hit, between commas.")] private string ignoredLayers = "";
    [Authored("How far beside a box a touch still counts, in units of the world.")] private float rayThickness;
    [Authored("Looks for flat shapes, too.")] private bool usePhysics2D = true;

    private static readonly List<TouchArea> Found = [];
    private int? ignoreMask;

    public List<Camera> Cameras
    {
        get => cameras;
        set => cameras = value;
    }

    /// <summary>One bit for each layer that can't be hit.</summary>
    public int IgnoreLayerMask
    {
        get => ignoreMask ??= Layers.Mask(ignoredLayers.Split([',', ' '], StringSplitOptions.RemoveEmptyEntries));
        set => ignoreMask = value;
    }

    public float RayThickness
    {
        get => rayThickness;
        set => rayThickness = value;
    }

    public bool UsePhysics2D
    {
        get => usePhysics2D;
        set => usePhysics2D = value;
    }

    /// <summary>Looks through one camera after the other until something is hit.</summary>
    public bool Raycast(Vector2 screenPoint, out ScreenHit hit)
    {
        if (cameras.Count > 0)
        {
            foreach (var camera in cameras)
            {
                if (camera.IsAlive() && camera.IsActiveAndEnabled && Raycast(camera, screenPoint, out hit))
                {
                    return true;
                }
            }
        }
        else
        {
            var all = Camera.All;
            for (var i = all.Count - 1; i >= 0; i--)
            {
                if (all[i].Target is null && all[i] != WidgetRoot.Camera && Raycast(all[i], screenPoint, out hit))
                {
                    return true;
                }
            }
        }

        hit = default;
        return false;
    }

    /// <summary>Looks through one camera.</summary>
    protected virtual bool Raycast(Camera camera, Vector2 screenPoint, out ScreenHit hit)
    {
        var point = camera.ScreenToWorld(screenPoint);
        var layers = camera.LayerMask & ~IgnoreLayerMask;
        if (usePhysics2D)
        {
            TouchQuery.ShapesAt(point, Found, layers);
        }
        else
        {
            Found.Clear();
        }

        if (Found.Count == 0)
        {
            TouchQuery.BoxesAt(point, Found, layers, rayThickness / 2);
        }

        hit = Found.Count > 0 ? new ScreenHit(Found[0], point) : default;
        return Found.Count > 0;
    }
}
