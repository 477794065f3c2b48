using System.Numerics;

namespace Quorrel;

/// <summary>A matrix of the field's tile axes. eRC stands in row R, column C; vectors are columns.</summary>
public class Matrix2x2
{
    /// <summary>Shared, like <see cref="zero"/>: never write into it.</summary>
    public static readonly Matrix2x2 identity = new(1, 0, 0, 1);

    /// <summary>Shared, and what <see cref="Inverse"/> gives when there is none: never write into it.</summary>
    public static readonly Matrix2x2 zero = new();

    private float e00;
    private float e01;
    private float e10;
    private float e11;
    private ColumnUtil? cachedColumn;

    public Matrix2x2()
    {
    }

    public Matrix2x2(float e00, float e01, float e10, float e11)
    {
        this.e00 = e00;
        this.e01 = e01;
        this.e10 = e10;
        this.e11 = e11;
    }

    public Matrix2x2(Matrix2x2 source)
        : this(source.e00, source.e01, source.e10, source.e11)
    {
    }

    /// <summary>The matrix as one that acts on column vectors.</summary>
    public ColumnUtil Column => cachedColumn ??= new ColumnUtil(this);

    public float this[int row, int column]
    {
        get => Element(row, column);
        set => Element(row, column) = value;
    }

    public static Matrix2x2 operator *(float scale, Matrix2x2 m) =>
        new(scale * m.e00, scale * m.e01, scale * m.e10, scale * m.e11);

    public static Matrix2x2 operator *(Matrix2x2 m, float scale) => scale * m;

    public static Matrix2x2 operator *(Matrix2x2 lhs, Matrix2x2 rhs) => new(
        lhs.e00 * rhs.e00 + lhs.e01 * rhs.e10,
        lhs.e00 * rhs.e01 + lhs.e01 * rhs.e11,
        lhs.e10 * rhs.e00 + lhs.e11 * rhs.e10,
        lhs.e10 * rhs.e01 + lhs.e11 * rhs.e11);

    public static Matrix2x2 operator +(Matrix2x2 lhs, Matrix2x2 rhs) =>
        new(lhs.e00 + rhs.e00, lhs.e01 + rhs.e01, lhs.e10 + rhs.e10, lhs.e11 + rhs.e11);

    public static Matrix2x2 operator -(Matrix2x2 lhs, Matrix2x2 rhs) => lhs + -1 * rhs;

    public static Matrix2x2 Scale(float xScale, float yScale) => new(xScale, 0, 0, yScale);

    /// <summary>Turns column vectors counter-clockwise.</summary>
    public static Matrix2x2 Rotation(float degree)
    {
        var (sin, cos) = MathF.SinCos(degree * (MathF.PI / 180));
        return new Matrix2x2(cos, -sin, sin, cos);
    }

    public float Determinant() => e00 * e11 - e01 * e10;

    /// <summary>The shared <see cref="zero"/> for a determinant that is not positive, mirrored axes included.</summary>
    public Matrix2x2 Inverse()
    {
        var determinant = Determinant();
        return determinant <= float.Epsilon ? zero : 1 / determinant * new Matrix2x2(e11, -e01, -e10, e00);
    }

    public override bool Equals(object? obj) =>
        obj is Matrix2x2 other && e00 == other.e00 && e01 == other.e01 && e10 == other.e10 && e11 == other.e11;

    /// <summary>The elements may change, so they can't take part.</summary>
    public override int GetHashCode() => 0;

    public override string ToString() => $"[\n  {e00}, {e01},\n  {e10}, {e11}\n]";

    private ref float Element(int row, int column)
    {
        switch (row, column)
        {
            case (0, 0): return ref e00;
            case (0, 1): return ref e01;
            case (1, 0): return ref e10;
            case (1, 1): return ref e11;
            default: throw new IndexOutOfRangeException();
        }
    }

    /// <summary>Works on x and y of 3D vectors; z is dropped.</summary>
    public class ColumnUtil(Matrix2x2 matrix)
    {
        private readonly Matrix2x2 matrix = matrix;

        /// <summary>The transform that applies <paramref name="mat1"/> first.</summary>
        public static Matrix2x2 Composite(Matrix2x2 mat1, Matrix2x2 mat2) => mat2 * mat1;

        public Vector3 GetAxis(int column) => new(matrix[0, column], matrix[1, column], 0);

        public void SetAxis(int column, Vector3 v)
        {
            matrix[0, column] = v.X;
            matrix[1, column] = v.Y;
        }

        public Vector3 Transform(Vector3 v) =>
            new(matrix.e00 * v.X + matrix.e01 * v.Y, matrix.e10 * v.X + matrix.e11 * v.Y, 0);
    }
}
