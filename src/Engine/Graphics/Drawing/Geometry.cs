using System.Numerics;

namespace Marrowby.Engine;

/// <summary>Corners and the triangles between them. Grows as needed and keeps its memory when cleared.</summary>
public sealed class Geometry
{
    private Vertex[] vertices = new Vertex[64];
    private uint[] indices = new uint[96];

    public int VertexCount { get; private set; }
    public int IndexCount { get; private set; }
    public bool IsEmpty => IndexCount == 0;

    public Span<Vertex> Vertices => vertices.AsSpan(0, VertexCount);
    public ReadOnlySpan<uint> Indices => indices.AsSpan(0, IndexCount);

    public void Clear() => VertexCount = IndexCount = 0;

    /// <summary>
    /// Room for a shape. Fill all of it: the memory holds old values. Indices count from <paramref name="first"/>.
    /// </summary>
    public void Add(int vertexCount, int indexCount, out Span<Vertex> vertices, out Span<uint> indices, out uint first)
    {
        if (VertexCount + vertexCount > this.vertices.Length)
        {
            Array.Resize(ref this.vertices, Math.Max(this.vertices.Length * 2, VertexCount + vertexCount));
        }

        if (IndexCount + indexCount > this.indices.Length)
        {
            Array.Resize(ref this.indices, Math.Max(this.indices.Length * 2, IndexCount + indexCount));
        }

        first = (uint)VertexCount;
        vertices = this.vertices.AsSpan(VertexCount, vertexCount);
        indices = this.indices.AsSpan(IndexCount, indexCount);
        VertexCount += vertexCount;
        IndexCount += indexCount;
    }

    /// <summary>A rectangle; <paramref name="texture"/> holds the left, top, right and bottom of its picture.</summary>
    public void AddQuad(in Matrix3x2 place, in Box box, in Vector4 texture, uint color)
    {
        Add(4, 6, out var vertices, out var indices, out var first);
        // The corners share their products.
        float leftX = box.Left * place.M11 + place.M31, leftY = box.Left * place.M12 + place.M32;
        float rightX = box.Right * place.M11 + place.M31, rightY = box.Right * place.M12 + place.M32;
        float bottomX = box.Bottom * place.M21, bottomY = box.Bottom * place.M22;
        float topX = box.Top * place.M21, topY = box.Top * place.M22;
        vertices[3] = new Vertex(new(leftX + bottomX, leftY + bottomY), new(texture.X, texture.W), color);
        vertices[0] = new Vertex(new(leftX + topX, leftY + topY), new(texture.X, texture.Y), color);
        vertices[1] = new Vertex(new(rightX + topX, rightY + topY), new(texture.Z, texture.Y), color);
        vertices[2] = new Vertex(new(rightX + bottomX, rightY + bottomY), new(texture.Z, texture.W), color);
        indices[5] = first + 3;
        indices[0] = first;
        indices[1] = first + 1;
        indices[2] = first + 2;
        indices[3] = first;
        indices[4] = first + 2;
    }

    /// <summary>Adds another one's corners as they are.</summary>
    public void Add(Geometry other)
    {
        Add(other.VertexCount, other.IndexCount, out var vertices, out var indices, out var first);
        other.Vertices.CopyTo(vertices);
        var source = other.Indices;
        for (var i = 0; i < source.Length; i++)
        {
            indices[i] = source[i] + first;
        }
    }
}
