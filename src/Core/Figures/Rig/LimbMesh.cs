using System.Numerics;

namespace Marrowby.Figures;

/// <summary>Which part of a limb is drawn: all of it, or only what lies below or above its middle joint.</summary>
public enum LimbPart { Whole, Lower, Upper }

/// <summary>
/// Bends the straight picture of an arm or a leg. Its upper and its lower part stay stiff; between them the picture is swept
/// around the joint, so that sleeves, trousers and outlines stay whole at any angle. The topology never changes; a renderer
/// can keep the indices and fill the points each frame.
/// </summary>
public sealed class LimbMesh
{
    private const int JointRows = 8;

    /// <summary>Points lie row by row, from the root of the limb to its tip.</summary>
    public const int Rows = 2 + 2 * JointRows, Columns = 7;

    private const float Roundness = 9, LongestSweep = 14;

    public const int Count = Rows * Columns;

    public static readonly ushort[] Indices = [.. Triangles()];

    /// <summary>Points of the straight picture, in the space of the limb.</summary>
    public Vector2[] Rest { get; } = new Vector2[Count];

    /// <summary>Points of the folded limb, in the order of <see cref="Rest"/>.</summary>
    public Vector2[] Folded { get; } = new Vector2[Count];

    /// <summary>How solid the picture is at each point, 0 to 1.</summary>
    public float[] Solid { get; } = new float[Count];

    public void Fill(Limb limb, Fold fold, Vector2 from, Vector2 to, LimbPart part)
    {
        int row = 0;
        float middle = limb.Middle * fold.UpperLength, end = (limb.End - limb.Middle) * fold.LowerLength;
        var frame = Matrix3x2.Identity;
        Put(from.Y, new(0, from.Y), 0, 0);
        Joint(limb.Middle, middle, fold.Middle, fold.UpperLength, fold.LowerLength);
        Joint(limb.End, end, fold.End, fold.LowerLength, 1);
        Put(to.Y, new(0, to.Y - limb.End), 0, 0);

        void Joint(float at, float length, float degrees, float before, float after)
        {
            float angle = degrees * MathF.PI / 180, tangent = MathF.Max(0.001f, MathF.Tan(MathF.Min(MathF.Abs(angle), 3) / 2));
            float sweep = MathF.Min(LongestSweep, Roundness * tangent), radius = sweep / tangent, side = angle < 0 ? -1 : 1;
            for (int i = 0; i < JointRows; i++)
            {
                float t = i / (JointRows - 1f), turn = angle * t, arc = side * radius;
                var centre = new Vector2(arc * (MathF.Cos(turn) - 1), length - sweep + arc * MathF.Sin(turn));
                Put(at - sweep / before + t * (sweep / before + sweep / after), centre, turn, i is 0 or JointRows - 1 ? 0 : -side * radius);
            }

            frame = Matrix3x2.CreateRotation(angle) * Matrix3x2.CreateTranslation(0, length) * frame;
        }

        void Put(float y, Vector2 centre, float turn, float inner)
        {
            var across = new Vector2(MathF.Cos(turn), MathF.Sin(turn));
            for (int column = 0; column < Columns; column++)
            {
                int i = row * Columns + column;
                float x = column switch { 0 => from.X, Columns - 1 => to.X, _ => (column - Columns / 2) * Roundness };
                float held = inner < 0 ? Math.Max(x, inner) : inner > 0 ? Math.Min(x, inner) : x;
                Rest[i] = new(x, y);
                Folded[i] = Vector2.Transform(centre + across * held, frame);
                Solid[i] = part switch
                {
                    LimbPart.Lower => row < JointRows / 2 ? 0 : 1,
                    LimbPart.Upper => row < JointRows / 2 + 2 ? 1 : 0,
                    _ => 1,
                };
            }

            row++;
        }
    }

    private static IEnumerable<ushort> Triangles()
    {
        for (int row = 0; row < Rows - 1; row++)
        {
            for (int column = 0; column < Columns - 1; column++)
            {
                int a = row * Columns + column, b = a + 1, c = a + Columns, d = c + 1;
                foreach (int corner in new[] { a, b, c, b, d, c })
                {
                    yield return (ushort)corner;
                }
            }
        }
    }
}
