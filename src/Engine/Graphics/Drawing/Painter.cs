using System.Numerics;

namespace Marrowby.Engine;

/// <summary>
/// Takes the shapes of one camera's picture, in their order, and joins neighbours that share texture, shader, values and
/// clip region into one call to the driver.
/// </summary>
public sealed class Painter : IShapes
{
    private readonly Geometry geometry = new();
    private ItemValues[] items = [];
    private Batch[] batches = new Batch[64];
    private int batchCount, itemCount, shapeStart;
    private Material? material;

    /// <summary>Pixels that one unit of the world takes in this picture.</summary>
    public float PixelsPerUnit { get; private set; } = 1;

    /// <summary>From the world to pixels, from the lower left corner.</summary>
    public Matrix3x2 ToPixels { get; private set; }

    /// <summary>Holds for all that follows, until it is set again. It goes before one that the material brings.</summary>
    public ClipRegion Clip { get; set; }

    public int BatchCount => batchCount;
    internal int VertexCount => geometry.VertexCount;

    internal void Begin(in Matrix3x2 toPixels)
    {
        geometry.Clear();
        Array.Clear(batches, 0, batchCount);
        batchCount = itemCount = shapeStart = 0;
        material = null;
        Clip = ClipRegion.None;
        ToPixels = toPixels;
        PixelsPerUnit = MathF.Sqrt(MathF.Abs(toPixels.GetDeterminant()));
    }

    /// <summary>
    /// What is added to the result until the next call is drawn with this material and texture. The material's colour must
    /// be multiplied in by the caller.
    /// </summary>
    public Geometry Use(Material? material, Texture texture)
    {
        material = material.Alive() ?? Material.Default;
        EndShape();
        this.material = material;
        var signature = material.Signature;
        var clip = Clip.IsNone ? material.Clip : Clip;
        if (batchCount > 0)
        {
            ref var last = ref batches[batchCount - 1];
            if (last.Texture == texture && last.Clip == clip && (last.Material == material || last.Material.Signature == signature))
            {
                return geometry;
            }
            last.IndexCount = geometry.IndexCount - last.FirstIndex;
        }
        if (batchCount == batches.Length)
        {
            Array.Resize(ref batches, batchCount * 2);
        }
        batches[batchCount++] = new Batch { Material = material, Texture = texture, Clip = clip, FirstIndex = geometry.IndexCount };
        return geometry;
    }

    internal void Submit(Gpu gpu, in Pass pass)
    {
        EndShape();
        if (batchCount > 0)
        {
            ref var last = ref batches[batchCount - 1];
            last.IndexCount = geometry.IndexCount - last.FirstIndex;
        }
        gpu.Draw(pass, geometry.Vertices, items.AsSpan(0, itemCount), geometry.Indices, batches.AsSpan(0, batchCount));
    }

    /// <summary>Gives the corners of the last shape the material's values that travel with them.</summary>
    private void EndShape()
    {
        var (start, end) = (shapeStart, geometry.VertexCount);
        shapeStart = end;
        if (material is null || start == end)
        {
            return;
        }
        var names = material.Shader.ItemValues;
        if (names.Length == 0)
        {
            return;
        }
        if (items.Length < end)
        {
            Array.Resize(ref items, Math.Max(end, items.Length * 2));
        }
        var values = new ItemValues { First = material.GetVector(names[0]), Second = names.Length > 1 ? material.GetVector(names[1]) : default };
        items.AsSpan(start, end - start).Fill(values);
        itemCount = end;
    }
}
