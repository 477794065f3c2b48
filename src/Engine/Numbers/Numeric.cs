using System.Numerics;

namespace Marrowby.Engine;

public static class Numeric
{
    /// <summary>Equal but for what calculating with floats leaves over.</summary>
    public static bool Approximately(float a, float b) =>
        MathF.Abs(a - b) < MathF.Max(0.000001f * MathF.Max(MathF.Abs(a), MathF.Abs(b)), float.Epsilon * 8);

    /// <summary>Turns one vector into another: its direction along the arc, its length evenly. Beyond 0 and 1 it stands still.</summary>
    public static Vector3 Slerp(Vector3 from, Vector3 to, float part)
    {
        if (part <= 0)
        {
            return from;
        }

        if (part >= 1)
        {
            return to;
        }

        float first = from.Length(), second = to.Length();
        if (first < 1e-6f || second < 1e-6f)
        {
            return Vector3.Lerp(from, to, part);
        }

        var (a, b) = (from / first, to / second);
        var cosine = Math.Clamp(Vector3.Dot(a, b), -1, 1);
        var length = first + (second - first) * part;
        if (cosine > 0.9999f)
        {
            return Vector3.Normalize(Vector3.Lerp(a, b, part)) * length;
        }
        // Opposite directions have no arc between them: any one does, and the one within the screen's plane looks right.
        var side = cosine < -0.9999f ? Vector3.Normalize(new Vector3(-a.Y, a.X, a.X == 0 && a.Y == 0 ? 1 : 0)) : Vector3.Normalize(b - a * cosine);
        var angle = MathF.Acos(cosine) * part;
        return (a * MathF.Cos(angle) + side * MathF.Sin(angle)) * length;
    }
}
