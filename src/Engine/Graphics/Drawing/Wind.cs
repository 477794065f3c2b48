using System.Numerics;

namespace Marrowby.Engine;

/// <summary>Lets plants sway, each in its own time.</summary>
internal static class Wind
{
    /// <summary>The material's values that tell where a plant stands, and how far it is behind its neighbours.</summary>
    public const string Foot = "_BasePos", Offset = "_Offset";

    /// <summary>
    /// How often a second swaying plants move: each third frame of a town at rest. More steps would cost a redraw each and not be seen,
    /// because none is much wider than half a pixel.
    /// </summary>
    private const double StepsPerSecond = 5;

    /// <summary>A corner that sways: where it goes, from where it is, the foot of the plant, and its time.</summary>
    public delegate Vector2 Sway(Vector2 at, Vector4 foot, float offset, float time);

    /// <summary>Seconds by which wind and water move. They go in steps, and begin anew after a thousand full turns, without a jump.</summary>
    public static float Time => (float)(Math.Floor(FrameClock.Time * StepsPerSecond) / StepsPerSecond % (1000 * Math.Tau));

    /// <summary>Moves the corners of one plant.</summary>
    public static void Move(Sway sway, Material material, Span<Vertex> corners)
    {
        var (foot, offset, time) = (material.GetVector(Foot), material.GetFloat(Offset), Time);
        foreach (ref var corner in corners)
        {
            corner.Position = sway(corner.Position, foot, offset, time);
        }
    }

    /// <summary>The way of swaying that a shader names; throws <see cref="FormatException"/> for one that isn't known.</summary>
    public static Sway Find(string name) => name switch
    {
        nameof(Tree) => Tree,
        nameof(CherryTree) => CherryTree,
        nameof(Crops) => Crops,
        _ => throw new FormatException($"Nothing sways like '{name}'."),
    };

    /// <summary>The higher above its foot, the further it leans.</summary>
    private static Vector2 Tree(Vector2 at, Vector4 foot, float offset, float time)
    {
        var height = MathF.Max(at.Y - foot.Y, 0) / 100;
        var lean = MathF.Sin(time * 1.1f + offset) + 0.35f * MathF.Sin(time * 2.7f + offset * 1.7f);
        return at with { X = at.X + lean * height * height * 1.6f };
    }

    /// <summary>Light branches nod as well as lean.</summary>
    private static Vector2 CherryTree(Vector2 at, Vector4 foot, float offset, float time)
    {
        var height = MathF.Max(at.Y - foot.Y, 0) / 100;
        var lean = MathF.Sin(time * 0.8f + offset) + 0.4f * MathF.Sin(time * 1.9f + offset * 2.3f);
        var nod = MathF.Sin(time * 1.6f + offset + (at.X - foot.X) * 0.03f);
        return at + new Vector2(lean * 2.4f, nod * 0.8f) * (height * height);
    }

    /// <summary>
    /// Gusts run over the fields, and neighbours bow one after the other. Between two gusts all stand still, so that a town full of ripe
    /// fields needn't be drawn anew all the time.
    /// </summary>
    private static Vector2 Crops(Vector2 at, Vector4 foot, float offset, float time)
    {
        const float fromGustToGust = 8 * MathF.PI, length = 4;
        var since = time - (foot.X + foot.Y) * 0.004f - offset * 0.01f;
        since -= MathF.Floor(since / fromGustToGust) * fromGustToGust;
        if (since >= length)
        {
            return at;
        }

        var strength = (1 - MathF.Cos(since * MathF.Tau / length)) / 2;
        var height = MathF.Min(MathF.Max(at.Y - foot.Y, 0) / 40, 1.5f);
        return at with { X = at.X + strength * height * 1.8f };
    }
}
