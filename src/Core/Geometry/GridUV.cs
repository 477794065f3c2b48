/*
 * Holds a pair of whole tile coordinates with arithmetic by component, comparison by value and
 * conversion to vectors. Operators return new values; only UVSwap and writing to the fields change
 * one in place.
 */
using System.Numerics;

namespace Marrowby;

/// <summary>A tile of the town's isometric grid.</summary>
public struct GridUV : IEquatable<GridUV>
{
    public static readonly GridUV zero = new(0, 0);
    public static readonly GridUV one = new(1, 1);

    public int u;
    public int v;

    public GridUV(int u, int v)
    {
        this.u = u;
        this.v = v;
    }

    /// <summary>Cuts the fractions off, towards zero.</summary>
    public GridUV(float u, float v)
        : this((int)u, (int)v)
    {
    }

    public GridUV(GridUV source)
        : this(source.u, source.v)
    {
    }

    public static bool operator ==(GridUV a, GridUV b) => a.u == b.u && a.v == b.v;

    public static bool operator !=(GridUV a, GridUV b) => !(a == b);

    public static GridUV operator +(GridUV a, GridUV b) => new(a.u + b.u, a.v + b.v);

    public static GridUV operator -(GridUV a, GridUV b) => new(a.u - b.u, a.v - b.v);

    public static GridUV operator *(GridUV a, int factor) => new(a.u * factor, a.v * factor);

    public static GridUV operator *(int factor, GridUV a) => a * factor;

    /// <summary>
    /// Whole-number division, cut off towards zero: (-3, 5) / 2 is (-1, 2). A divisor of 0 throws.
    /// </summary>
    public static GridUV operator /(GridUV a, int divisor) => new(a.u / divisor, a.v / divisor);

    public static explicit operator Vector2(GridUV a) => new(a.u, a.v);

    public static explicit operator Vector3(GridUV a) => new(a.u, a.v, 0);

    /// <summary>
    /// Changes the variable it is called on; on a readonly field such as one, it swaps a copy.
    /// </summary>
    public void UVSwap() => (u, v) = (v, u);

    public readonly bool Equals(GridUV other) => this == other;

    public override readonly bool Equals(object? obj) => obj is GridUV other && this == other;

    /// <summary>
    /// Follows the mutable fields, so don't change a value while it serves as a key.
    /// </summary>
    public override readonly int GetHashCode() => HashCode.Combine(u, v);

    public override readonly string ToString() => $"({u}, {v})";
}
