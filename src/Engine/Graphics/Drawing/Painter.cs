using System.Drawing;
using System.Numerics;
using System.Runtime.InteropServices;

namespace Marrowby.Engine;

/// <summary>
/// The smallest part of a picture that is compared and drawn by itself: a rectangle, or all that was added in one go.
/// </summary>
internal struct Piece
{
    public int Batch, FirstVertex, VertexCount, FirstIndex, IndexCount;

    /// <summary>Where it lies, in pixels from the lower left corner. Known once it has been compared.</summary>
    public Box Place;

    /// <summary>Its place in the order of the whole picture. Known once it has been compared.</summary>
    public int Order;

    /// <summary>It is drawn so small that the texture's smaller versions are needed.</summary>
    public bool IsShrunk;
}

/// <summary>
/// Takes the shapes of one camera's picture, in their order, and joins neighbours that share texture, shader, values and
/// clip region into one call to the driver.
/// </summary>
public sealed class Painter : IShapes
{
    private readonly Geometry geometry = new();
    private readonly List<Piece> pieces = [];
    private Batch[] batches = new Batch[64];
    private int batchCount, vertexStart, indexStart;
    private Material? material;

    /// <summary>Pixels that one unit of the world takes in this picture.</summary>
    public float PixelsPerUnit { get; private set; } = 1;

    /// <summary>From the world to pixels, from the lower left corner.</summary>
    public Matrix3x2 ToPixels { get; private set; }

    /// <summary>Holds for all that follows, until it is set again. It goes before one that the material brings.</summary>
    public ClipRegion Clip { get; set; }

    public int BatchCount => batchCount;
    internal int VertexCount => geometry.VertexCount;
    internal ReadOnlySpan<Vertex> Vertices => geometry.Vertices;
    internal ReadOnlySpan<uint> Indices => geometry.Indices;
    internal ReadOnlySpan<Batch> Batches => batches.AsSpan(0, batchCount);
    internal Span<Piece> Pieces => CollectionsMarshal.AsSpan(pieces);

    /// <summary>The pieces have been compared, so that their places are known.</summary>
    internal bool HasPlaces { get; set; }

    internal void Begin(in Matrix3x2 toPixels)
    {
        geometry.Clear();
        pieces.Clear();
        Array.Clear(batches, 0, batchCount);
        batchCount = vertexStart = indexStart = 0;
        HasPlaces = false;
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
        }

        if (batchCount == batches.Length)
        {
            Array.Resize(ref batches, batchCount * 2);
        }

        batches[batchCount++] = new Batch { Material = material, Texture = texture, Clip = clip, FirstIndex = geometry.IndexCount };
        return geometry;
    }

    /// <summary>
    /// Adds parts of a picture at the places that they have in it, which are pixels from its lower left corner. The pass must look at
    /// -1 to 1.
    /// </summary>
    internal void AddSamePlaces(Material material, Texture picture, ReadOnlySpan<Rectangle> areas)
    {
        var geometry = Use(material, picture);
        var size = new Vector2(picture.Width, picture.Height);
        foreach (var area in areas)
        {
            var (low, high) = (new Vector2(area.Left, area.Top) / size, new Vector2(area.Right, area.Bottom) / size);
            var box = new Box(low.X * 2 - 1, low.Y * 2 - 1, high.X * 2 - 1, high.Y * 2 - 1);
            geometry.AddQuad(Matrix3x2.Identity, box, new Vector4(low.X, 1 - high.Y, high.X, 1 - low.Y), uint.MaxValue);
        }
    }

    /// <summary>True for upright rectangles. Letters are none, because the driver moves their corners to whole pixels.</summary>
    internal bool CanCut(in Piece piece) => piece.VertexCount == 4 && !batches[piece.Batch].Material.Shader.Snaps && ToPixels.M12 == 0 && ToPixels.M21 == 0
        && IsUpright(Vertices.Slice(piece.FirstVertex, piece.VertexCount));

    /// <summary>Adds the part of a piece that lies within an area, in pixels. False for those that can't be cut.</summary>
    internal bool TryCut(in Piece piece, in Box area, out int firstVertex)
    {
        firstVertex = 0;
        if (!CanCut(piece))
        {
            return false;
        }

        var corners = Vertices.Slice(piece.FirstVertex, piece.VertexCount);
        var low = (new Vector2(area.Left, area.Bottom) - ToPixels.Translation) / new Vector2(ToPixels.M11, ToPixels.M22);
        var high = (new Vector2(area.Right, area.Top) - ToPixels.Translation) / new Vector2(ToPixels.M11, ToPixels.M22);
        var (from, to) = (corners[0], corners[2]);
        var (start, end) = (Vector2.Clamp(from.Position, low, high), Vector2.Clamp(to.Position, low, high));
        var scale = (to.Texture - from.Texture) / (to.Position - from.Position);
        var (startTexture, endTexture) = (from.Texture + (start - from.Position) * scale, from.Texture + (end - from.Position) * scale);
        geometry.Add(4, 0, out var cut, out _, out var first);
        cut[0] = new Vertex(start, startTexture, from.Color);
        cut[1] = new Vertex(new(end.X, start.Y), new(endTexture.X, startTexture.Y), from.Color);
        cut[2] = new Vertex(end, endTexture, from.Color);
        cut[3] = new Vertex(new(start.X, end.Y), new(startTexture.X, endTexture.Y), from.Color);
        firstVertex = (int)first;
        return true;
    }

    private static bool IsUpright(ReadOnlySpan<Vertex> corners)
    {
        var (a, b, c, d) = (corners[0], corners[1], corners[2], corners[3]);
        return a.Position.Y == b.Position.Y && b.Position.X == c.Position.X && c.Position.Y == d.Position.Y && d.Position.X == a.Position.X
            && a.Texture.Y == b.Texture.Y && b.Texture.X == c.Texture.X && c.Texture.Y == d.Texture.Y && d.Texture.X == a.Texture.X
            && a.Color == b.Color && b.Color == c.Color && c.Color == d.Color && a.Position.X != c.Position.X && a.Position.Y != c.Position.Y;
    }

    /// <summary>Must be called when all shapes have been added.</summary>
    internal void End() => EndShape();

    private void EndShape()
    {
        var (firstVertex, firstIndex) = (vertexStart, indexStart);
        (vertexStart, indexStart) = (geometry.VertexCount, geometry.IndexCount);
        if (material is null || firstIndex == indexStart)
        {
            return;
        }

        batches[batchCount - 1].IndexCount = indexStart - batches[batchCount - 1].FirstIndex;
        if (material.Shader.Sway is { } sway)
        {
            Wind.Move(sway, material, geometry.Vertices[firstVertex..]);
        }

        AddPieces(firstVertex, firstIndex);
    }

    /// <summary>The letters of a text and the parts of a window change one by one.</summary>
    private void AddPieces(int firstVertex, int firstIndex)
    {
        var (vertexCount, indexCount) = (vertexStart - firstVertex, indexStart - firstIndex);
        if (!IsMadeOfQuads(geometry.Indices[firstIndex..], firstVertex, vertexCount))
        {
            pieces.Add(new Piece { Batch = batchCount - 1, FirstVertex = firstVertex, VertexCount = vertexCount, FirstIndex = firstIndex, IndexCount = indexCount, IsShrunk = true });
            batches[batchCount - 1].IsShrunk = true;
            return;
        }

        for (; firstVertex < vertexStart; firstVertex += 4, firstIndex += 6)
        {
            var isShrunk = IsShrunk(geometry.Vertices.Slice(firstVertex, 4), batches[batchCount - 1].Texture);
            pieces.Add(new Piece { Batch = batchCount - 1, FirstVertex = firstVertex, VertexCount = 4, FirstIndex = firstIndex, IndexCount = 6, IsShrunk = isShrunk });
            batches[batchCount - 1].IsShrunk |= isShrunk;
        }
    }

    /// <summary>Whether more than two pixels of the texture meet on one of the picture. A rectangle's corners go around it.</summary>
    private bool IsShrunk(ReadOnlySpan<Vertex> corners, Texture texture)
    {
        var size = new Vector2(texture.Width, texture.Height);
        return IsShrunk(corners[0], corners[1]) || IsShrunk(corners[1], corners[2]);

        bool IsShrunk(in Vertex a, in Vertex b) =>
            ((a.Texture - b.Texture) * size).LengthSquared() > (a.Position - b.Position).LengthSquared() * (4 * PixelsPerUnit * PixelsPerUnit);
    }

    private static bool IsMadeOfQuads(ReadOnlySpan<uint> indices, int firstVertex, int vertexCount)
    {
        if (vertexCount % 4 != 0 || indices.Length != vertexCount / 4 * 6)
        {
            return false;
        }

        for (var i = 0; i < indices.Length; i++)
        {
            if (indices[i] - (uint)(firstVertex + i / 6 * 4) >= 4)
            {
                return false;
            }
        }

        return true;
    }
}
