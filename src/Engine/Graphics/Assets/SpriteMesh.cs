using System.Numerics;

namespace Marrowby.Engine;

/// <summary>
/// Bends a sprite: points of the picture and where they go. The triangles never change; the code that animates the mesh fills
/// the points and then reports the change.
/// </summary>
public sealed class SpriteMesh(int pointCount, ushort[] indices)
{
    private Box bounds;
    private bool isStale = true;

    /// <summary>Places within the sprite's picture, 0 to 1 from its upper left corner.</summary>
    public Vector2[] Places { get; } = new Vector2[pointCount];

    /// <summary>Where they lie, in the object's own space.</summary>
    public Vector2[] Points { get; } = new Vector2[pointCount];

    /// <summary>How solid the picture is at each point, 0 to 1.</summary>
    public float[] Solid { get; } = Filled(pointCount);

    public ushort[] Indices { get; } = indices;

    public Box Bounds
    {
        get
        {
            if (isStale)
            {
                Measure();
            }

            return bounds;
        }
    }

    /// <summary>Call after the points were filled.</summary>
    public void MarkChanged() => isStale = true;

    internal void Add(Geometry geometry, Sprite sprite, in Matrix3x2 place, uint color)
    {
        geometry.Add(Points.Length, Indices.Length, out var vertices, out var indices, out var first);
        var texture = sprite.TexturePlace;
        var (corner, size) = (new Vector2(texture.X, texture.Y), new Vector2(texture.Z - texture.X, texture.W - texture.Y));
        var alpha = color >> 24;
        for (var i = 0; i < vertices.Length; i++)
        {
            var own = Solid[i] >= 1 ? color : color & 0xFFFFFF | (uint)(alpha * Solid[i]) << 24;
            vertices[i] = new Vertex(Vector2.Transform(Points[i], place), corner + Places[i] * size, own);
        }

        for (var i = 0; i < indices.Length; i++)
        {
            indices[i] = Indices[i] + first;
        }
    }

    private void Measure()
    {
        isStale = false;
        Vector2 low = Points[0], high = low;
        foreach (var point in Points)
        {
            low = Vector2.Min(low, point);
            high = Vector2.Max(high, point);
        }

        bounds = new Box(low.X, low.Y, high.X, high.Y);
    }

    private static float[] Filled(int count)
    {
        var solid = new float[count];
        Array.Fill(solid, 1);
        return solid;
    }
}
