using System.Drawing;
using System.Numerics;

namespace Marrowby.Engine;

/// <summary>What a camera finds in its picture before it draws.</summary>
public enum CameraClear
{
    /// <summary>A plain colour.</summary>
    Background,
    /// <summary>What the cameras before it have drawn.</summary>
    Nothing,
}

/// <summary>
/// Looks along z without perspective and sees everything of its layers within its rectangle, also what lies behind it.
/// Screen points are pixels from the lower left corner of its picture.
/// </summary>
[Element]
public sealed class Camera : Component
{
    [Authored("Half the height of what it sees, in units of the world.")] private float orthographicSize = 5;
    [Authored("Cameras of a higher depth draw over those of a lower one.")] private float depth;
    [Authored("Names of the layers it sees, between commas; empty: all.")] private string layers = "";
    [Authored("What it finds in its picture before it draws.")] private CameraClear clear = CameraClear.Background;
    [Authored("Colour of an empty picture.")] private Color background = Color.Black;
    [Authored("Draws into this picture instead of the window.", Optional = true)] private RenderTarget? target;

    /// <summary>Seconds for which a camera counts as moving after each step.</summary>
    private const double Unrest = 2;

    private string? readLayers;
    private int layerMask = -1;
    private Box lastBounds;
    private double movedAt = double.NegativeInfinity;

    public float OrthographicSize
    {
        get => orthographicSize;
        set => orthographicSize = value;
    }

    public float Depth
    {
        get => depth;
        set => depth = value;
    }

    public CameraClear Clear
    {
        get => clear;
        set => clear = value;
    }

    public Color Background
    {
        get => background;
        set => background = value;
    }

    public RenderTarget? Target
    {
        get => target.Alive();
        set => target = value;
    }

    /// <summary>One bit for each layer it sees.</summary>
    public int LayerMask
    {
        get
        {
            if (ReferenceEquals(readLayers, layers))
            {
                return layerMask;
            }

            readLayers = layers;
            var names = layers.Split([',', ' '], StringSplitOptions.RemoveEmptyEntries);
            return layerMask = names.Length == 0 ? -1 : Engine.Layers.Mask(names);
        }
        set
        {
            readLayers = layers;
            layerMask = value;
        }
    }

    /// <summary>
    /// Gets the finished picture and gives the material through which it is drawn into its place; none draws it as it is.
    /// Null while there is no filter.
    /// </summary>
    public Func<Texture, Material?>? Filter { get; set; }

    /// <summary>All cameras that are enabled on active objects, in the order in which they came to life.</summary>
    public static IReadOnlyList<Camera> All => Cameras.All;

    protected internal override void OnEnabled() => Cameras.Add(this);
    protected internal override void OnDisabled() => Cameras.Remove(this);

    protected internal override void OnCopied(Component source) => CopySettings((Camera)source);

    /// <summary>Takes over everything but the place of another camera.</summary>
    public void CopySettings(Camera from)
    {
        (orthographicSize, depth, layers, clear, background, target) = (from.orthographicSize, from.depth, from.layers, from.clear, from.background, from.target);
        (readLayers, layerMask, Filter) = (from.readLayers, from.layerMask, from.Filter);
    }

    // ---- Spaces

    public Size PixelSize => Target is { } picture ? new Size(picture.Width, picture.Height) : Cameras.ScreenSize;
    public int PixelWidth => PixelSize.Width;
    public int PixelHeight => PixelSize.Height;

    /// <summary>Width of the picture divided by its height.</summary>
    public float Aspect => (float)PixelWidth / PixelHeight;

    /// <summary>From the world to -1..1, y upwards. Scales above the camera don't count.</summary>
    internal Matrix3x2 View
    {
        get
        {
            var at = Object.Position;
            var (sin, cos) = MathF.SinCos(Object.Rotation * (MathF.PI / 180));
            float x = 1 / (orthographicSize * Aspect), y = 1 / orthographicSize;
            return new Matrix3x2(cos * x, -sin * y, sin * x, cos * y, -(at.X * cos + at.Y * sin) * x, (at.X * sin - at.Y * cos) * y);
        }
    }

    /// <summary>The rectangle of the world around all that it sees.</summary>
    public Box WorldBounds
    {
        get
        {
            var at = Object.Position;
            float halfWidth = orthographicSize * Aspect, halfHeight = orthographicSize, turn = Object.Rotation;
            if (turn != 0)
            {
                var (sin, cos) = MathF.SinCos(turn * (MathF.PI / 180));
                (sin, cos) = (MathF.Abs(sin), MathF.Abs(cos));
                (halfWidth, halfHeight) = (halfWidth * cos + halfHeight * sin, halfWidth * sin + halfHeight * cos);
            }

            return new Box(at.X - halfWidth, at.Y - halfHeight, at.X + halfWidth, at.Y + halfHeight);
        }
    }

    /// <summary>What it looks at in this frame.</summary>
    internal Sight Look()
    {
        var bounds = WorldBounds;
        if (bounds != lastBounds)
        {
            // After a leap, what lies around the new place is no nearer than anything else.
            movedAt = bounds.Overlaps(lastBounds) ? FrameClock.Time : double.NegativeInfinity;
            lastBounds = bounds;
        }

        return new Sight(LayerMask, bounds, FrameClock.Time - movedAt < Unrest);
    }

    /// <summary>0..1 from the lower left corner; z is the distance in front of the camera.</summary>
    public Vector3 WorldToViewport(Vector3 point)
    {
        var away = Turned(point - Object.Position, -Object.Rotation);
        return new Vector3(away.X / (2 * orthographicSize * Aspect) + 0.5f, away.Y / (2 * orthographicSize) + 0.5f, away.Z);
    }

    public Vector3 ViewportToWorld(Vector3 point)
    {
        var away = new Vector3((point.X - 0.5f) * 2 * orthographicSize * Aspect, (point.Y - 0.5f) * 2 * orthographicSize, point.Z);
        return Object.Position + Turned(away, Object.Rotation);
    }

    private static Vector3 Turned(Vector3 away, float degrees)
    {
        if (degrees == 0)
        {
            return away;
        }

        var (sin, cos) = MathF.SinCos(degrees * (MathF.PI / 180));
        return new Vector3(away.X * cos - away.Y * sin, away.X * sin + away.Y * cos, away.Z);
    }

    public Vector3 WorldToScreen(Vector3 point)
    {
        var (at, size) = (WorldToViewport(point), PixelSize);
        return new Vector3(at.X * size.Width, at.Y * size.Height, at.Z);
    }

    public Vector3 ScreenToWorld(Vector3 point)
    {
        var size = PixelSize;
        return ViewportToWorld(new Vector3(point.X / size.Width, point.Y / size.Height, point.Z));
    }

    public Vector2 WorldToScreen(Vector2 point) => Flat(WorldToScreen(new Vector3(point, 0)));
    public Vector2 ScreenToWorld(Vector2 point) => Flat(ScreenToWorld(new Vector3(point, 0)));

    private static Vector2 Flat(Vector3 point) => new(point.X, point.Y);

    /// <summary>
    /// Lets everything that it would see get its pictures ready on workers, though it draws nothing now. So its first picture
    /// comes sooner.
    /// </summary>
    public void LookAhead() => Cameras.Prepare(this);

    /// <summary>Draws once, now, into its target or the window, whether it is enabled or not.</summary>
    public void Render()
    {
        DemandAlive();
        Cameras.Draw(this, Target);
    }

    /// <summary>Draws once, now, into a picture that is not its own.</summary>
    public void Render(RenderTarget into)
    {
        var own = target;
        target = into;
        try { Render(); }
        finally { target = own; }
    }
}
