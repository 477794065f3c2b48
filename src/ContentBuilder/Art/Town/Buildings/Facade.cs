namespace Marrowby.ContentBuilder.Town;

public enum Side { Left, Right }

/// <summary>
/// One visible stretch of wall. u runs to the right along its foot, v up, and "outward" away from the wall, all in pixels,
/// so that whatever hangs on a wall is written once and fits every wall.
/// </summary>
/// <param name="turn">Where the wall looks: 90 is the sunny lower left, 0 the shady lower right, between them round towers.</param>
public sealed class Facade(float turn, SKPoint foot, float length, float height, Func<float, float>? gable = null)
{
    readonly SKPoint along = Ground(turn - 90), away = Ground(turn);

    public Facade(Side side, SKPoint foot, float length, float height, Func<float, float>? gable = null)
        : this(side == Side.Left ? 90 : 0, foot, length, height, gable) { }

    public float Length => length;
    public float Height => height;
    public bool HasGable => gable is not null;

    /// <summary>How high the wall reaches at u: level under an eave, rising under a gable.</summary>
    public float Top(float u) => gable?.Invoke(u) ?? height;

    public SKPoint At(float u, float v, float outward = 0) =>
        new(foot.X + along.X * u + away.X * outward, foot.Y + along.Y * u + away.Y * outward - v);

    /// <summary>The wall as a flat canvas: x is u, y is -v.</summary>
    public SKMatrix Plane(float outward = 0)
    {
        var o = At(0, 0, outward);
        return new SKMatrix(along.X, 0, o.X, along.Y, 1, o.Y, 0, 0, 1);
    }

    /// <summary>The material as it looks on this wall.</summary>
    public Ramp Lit(Ramp ramp) => turn >= 90 ? ramp : ramp.Shaded(0.62f * (1 - Math.Max(0, turn) / 90));

    public SKPath Outline()
    {
        var p = new List<SKPoint> { new(0, 0) };
        for (var i = 0; i <= 24; i++)
        {
            p.Add(new(length * i / 24, -Top(length * i / 24)));
        }

        p.Add(new(length, 0));
        return Shape.Lines(true, [.. p]);
    }

    /// <summary>A box that stands out from the wall: a sill, a step, a flower trough.</summary>
    public void Ledge(Art art, float u0, float u1, float low, float high, float outward, Ramp ramp, float corner = 1.5f)
    {
        var sunny = turn > 45;
        var end = sunny ? u1 : u0;
        art.Fill(Shape.Lines(true, At(end, low), At(end, high), At(end, high, outward), At(end, low, outward)), (sunny ? ramp.Shaded() : ramp)[-0.1f]);
        art.Fill(Shape.Lines(true, At(u0, high), At(u1, high), At(u1, high, outward), At(u0, high, outward)), ramp[0.45f]);
        using (art.In(Plane(outward)))
        {
            art.Fill(Shape.Box(u0, -high, u1, -low, corner), new(u0, -high), new(u0, -low), Lit(ramp)[0.1f], Lit(ramp)[-0.35f]);
        }
    }

    /// <summary>A soft shadow that something casts on the wall; call it inside the wall's plane.</summary>
    public void Shadow(Art art, SKPath onWall, float dx = 3, float dy = 4, float strength = 0.28f) =>
        art.Fill(onWall.Moved(dx, dy), Palette.Shadow.Alpha(strength), 1.2f);

    static SKPoint Ground(float degrees)
    {
        float x = MathF.Cos(degrees * MathF.PI / 180), y = MathF.Sin(degrees * MathF.PI / 180);
        return new(x - y, (x + y) / 2);
    }
}
