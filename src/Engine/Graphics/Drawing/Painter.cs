using System.Numerics;

namespace Marrowby.Engine;

/// <summary>
/// Takes the shapes of one camera's picture, in their order, and joins neighbours that share texture, shader, values and
/// clip region into one call to the driver.
/// </summary>
public sealed class Painter : IShapes
{
    private readonly Geometry _geometry = new();
    private ItemValues[] _items = [];
    private Batch[] _batches = new Batch[64];
    private int _batchCount, _itemCount, _shapeStart;
    private Material? _material;

    /// <summary>Pixels that one unit of the world takes in this picture.</summary>
    public float PixelsPerUnit { get; private set; } = 1;

    /// <summary>From the world to pixels, from the lower left corner.</summary>
    public Matrix3x2 ToPixels { get; private set; }

    /// <summary>Holds for all that follows, until it is set again. It goes before one that the material brings.</summary>
    public ClipRegion Clip { get; set; }

    public int BatchCount => _batchCount;
    internal int VertexCount => _geometry.VertexCount;

    internal void Begin(in Matrix3x2 toPixels)
    {
        _geometry.Clear();
        Array.Clear(_batches, 0, _batchCount);
        _batchCount = _itemCount = _shapeStart = 0;
        _material = null;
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
        _material = material;
        var signature = material.Signature;
        var clip = Clip.IsNone ? material.Clip : Clip;
        if (_batchCount > 0)
        {
            ref var last = ref _batches[_batchCount - 1];
            if (last.Texture == texture && last.Clip == clip && (last.Material == material || last.Material.Signature == signature)) return _geometry;
            last.IndexCount = _geometry.IndexCount - last.FirstIndex;
        }
        if (_batchCount == _batches.Length) Array.Resize(ref _batches, _batchCount * 2);
        _batches[_batchCount++] = new Batch { Material = material, Texture = texture, Clip = clip, FirstIndex = _geometry.IndexCount };
        return _geometry;
    }

    internal void Submit(Gpu gpu, in Pass pass)
    {
        EndShape();
        if (_batchCount > 0)
        {
            ref var last = ref _batches[_batchCount - 1];
            last.IndexCount = _geometry.IndexCount - last.FirstIndex;
        }
        gpu.Draw(pass, _geometry.Vertices, _items.AsSpan(0, _itemCount), _geometry.Indices, _batches.AsSpan(0, _batchCount));
    }

    /// <summary>Gives the corners of the last shape the material's values that travel with them.</summary>
    private void EndShape()
    {
        var (start, end) = (_shapeStart, _geometry.VertexCount);
        _shapeStart = end;
        if (_material is null || start == end) return;
        var names = _material.Shader.ItemValues;
        if (names.Length == 0) return;
        if (_items.Length < end) Array.Resize(ref _items, Math.Max(end, _items.Length * 2));
        var values = new ItemValues { First = _material.GetVector(names[0]), Second = names.Length > 1 ? _material.GetVector(names[1]) : default };
        _items.AsSpan(start, end - start).Fill(values);
        _itemCount = end;
    }
}
