using System.Numerics;

namespace Marrowby.Engine;

/// <summary>What a widget looks like, in its own space: shapes in runs of one material and texture each.</summary>
public sealed class WidgetShape : IShapes
{
    internal sealed class Run
    {
        public readonly Geometry Geometry = new();
        public Material? Material;
        public Texture Texture = null!;
        public Box Bounds;
    }

    private readonly List<Run> runs = [];

    internal int RunCount { get; private set; }

    public bool IsEmpty => RunCount == 0;

    internal Run this[int index] => runs[index];

    internal void Clear()
    {
        for (var i = 0; i < RunCount; i++)
        {
            runs[i].Geometry.Clear();
        }

        RunCount = 0;
    }

    /// <summary>What is added to the result until the next call is drawn with this material and texture.</summary>
    public Geometry Use(Material? material, Texture texture)
    {
        if (RunCount > 0 && runs[RunCount - 1] is var last && last.Material == material && last.Texture == texture)
        {
            return last.Geometry;
        }

        if (RunCount == runs.Count)
        {
            runs.Add(new Run());
        }

        var run = runs[RunCount++];
        (run.Material, run.Texture) = (material, texture);
        return run.Geometry;
    }

    /// <summary>Notes how far each run reaches, so that the panel knows what lies over what.</summary>
    internal void Measure()
    {
        for (var i = 0; i < RunCount; i++)
        {
            var vertices = runs[i].Geometry.Vertices;
            if (vertices.IsEmpty)
            {
                runs[i].Bounds = default;
                continue;
            }

            Vector2 low = vertices[0].Position, high = low;
            foreach (ref readonly var vertex in vertices)
            {
                low = Vector2.Min(low, vertex.Position);
                high = Vector2.Max(high, vertex.Position);
            }

            runs[i].Bounds = new Box(low.X, low.Y, high.X, high.Y);
        }
    }
}
