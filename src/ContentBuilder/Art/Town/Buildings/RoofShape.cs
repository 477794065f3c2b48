/*
 * Turns a Roof and the block beneath it into curves, and paints them as a gable or a hip. The
 * constructor fixes the heights; after that a point on a slope is given by t, 0 at the eave and 1
 * at the ridge, with Across giving its place, Rise its height and P the screen point. Over answers
 * the reverse question, the height at a given b, for gable walls, chimneys and dormers. Painting
 * runs from back to front: trim and tiles, then ridge caps, dormers and chimney.
 */
namespace Marrowby.ContentBuilder.Town;

/// <summary>
/// The geometry and painting of one roof. "a" runs along the ridge and "b" across it, whichever ground axes they are,
/// so both facings share the code.
/// </summary>
internal sealed partial class RoofShape
{
    readonly Roof roof;
    readonly bool ridgeAlongX;
    /// <summary>
    /// The walls span a0..a1 and b0..b1 in tiles without the overhang, whereas half includes it.
    /// </summary>
    readonly float a0, a1, b0, b1, middle, half, wallTop, eave, ridge;
    const float Thick = 11;

    public RoofShape(float x, float y, float width, float depth, float height, Roof roof)
    {
        this.roof = roof;
        ridgeAlongX = roof.Gable == Side.Right;
        (a0, a1, b0, b1) = ridgeAlongX ? (x, x + width, y, y + depth) : (y, y + depth, x, x + width);
        middle = (b0 + b1) / 2;
        half = (b1 - b0) / 2 + roof.Overhang;
        wallTop = height;
        ridge = wallTop + roof.Height;
        var atWall = Bend(roof.Overhang / half);
        // Solves for the eave height that makes the curve pass 5 above the wall top exactly at the
        // wall. With wall 92, roof 78, depth 1.35 and the default overhang and flare, atWall is
        // about 0.154 and the eave about 83.7, below the wall top. A block without depth would
        // divide by zero.
        eave = (wallTop + 5 - ridge * atWall) / (1 - atWall);
    }

    /// <summary>
    /// Gives the height a gable wall may reach at u, 4 under the roof, or null where the wall has
    /// no gable. A right wall starts at b1 and a left one at b0, as u runs from left to right on
    /// screen.
    /// </summary>
    public Func<float, float>? GableOver(Side side) =>
        roof.Form != RoofForm.Gable || side != roof.Gable ? null
        : side == Side.Right ? u => Over(b1 - u / Iso.HalfWidth) - 4
        : u => Over(b0 + u / Iso.HalfWidth) - 4;

    /// <summary>The overhang's shadow on a wall.</summary>
    public void CastOn(Art art, Facade wall)
    {
        using var plane = art.In(wall.Plane());
        using var clip = art.In(wall.Outline());
        var edge = new SKPoint[25];
        for (var i = 0; i < edge.Length; i++)
        {
            var u = wall.Length * i / 24;
            edge[i] = new(u, -wall.Top(u));
        }

        // The stroke is centred on the wall's top edge and clipped to the wall, so only its lower
        // 13 units show.
        art.Line(Shape.Lines(false, edge), Palette.Shadow.Alpha(0.30f), 26, 1.2f);
    }

    public void Draw(Art art)
    {
        if (roof.Form == RoofForm.Gable)
        {
            DrawGable(art);
        }
        else
        {
            DrawHip(art);
        }
    }

    void DrawGable(Art art)
    {
        float far = a0 - roof.Overhang, near = a1 + roof.Overhang;
        var slopeSide = ridgeAlongX ? Side.Left : Side.Right;
        var ramp = slopeSide == Side.Left ? roof.Ramp : roof.Ramp.Shaded(0.42f);
        // Only the slope towards the viewer becomes a sheet. Swapping far and near keeps s running
        // from left to right on screen for both facings.
        var sheet = new Sheet(
            (s, t) => { var a = ridgeAlongX ? far + (near - far) * s : near + (far - near) * s; return P(a, Across(t), Rise(t) + Lift(a, t)); },
            (near - far) * Iso.HalfWidth, SKPoint.Distance(P(near, Across(0), eave), P(near, middle, ridge)), ramp)
        { Shady = slopeSide == Side.Right };
        // This board belongs to the hidden slope, so it goes under the tiles; the front one covers
        // their edge.
        Rake(art, near, back: true);
        // The lip under the tiles gives the roof its thickness.
        art.Fill(Band(sheet.Along(0.01f), Thick), Lit(roof.Trim, slopeSide)[-0.7f]);
        Covers.Lay(art, sheet, roof.Cover);
        Rake(art, near, back: false);
        Cap(art, sheet.Along(1), ramp);
        foreach (var part in roof.Dormers)
        {
            Dormer(art, part);
        }

        Chimney(art);
    }

    void DrawHip(Art art)
    {
        // How far the ridge ends draw in. A 2 by 1 block keeps a ridge of 1.08 and gets a cap; a 1
        // by 1 block keeps 0.08, too short for one, and gets a gold ball.
        float o = roof.Overhang, length = a1 - a0, run = Math.Min(half - o, length / 2) * 0.92f;
        float r0 = a0 + run, r1 = a1 - run;
        Sheet Face(Side side, Func<float, float, (float A, float B)> ground, float width) => new(
            (s, t) => { var (a, b) = ground(s, t); return P(a, b, Rise(t) + Lift(a, t)); },
            width * Iso.HalfWidth, SKPoint.Distance(P(a1, b1 + o, eave), P(r1, middle, ridge)), side == Side.Left ? roof.Ramp : roof.Ramp.Shaded(0.42f))
        { Shady = side == Side.Right };
        static float Mix(float x, float y, float k) => x + (y - x) * k;
        // The long face stands across the ridge, the short one closes the near end.
        var longFace = Face(ridgeAlongX ? Side.Left : Side.Right, (s, t) =>
        {
            if (!ridgeAlongX)
            {
                s = 1 - s;
            }

            return (Mix(Mix(a0 - o, a1 + o, s), Mix(r0, r1, s), t), Across(t));
        }, length + 2 * o);
        var shortFace = Face(ridgeAlongX ? Side.Right : Side.Left, (s, t) =>
        {
            if (!ridgeAlongX)
            {
                s = 1 - s;
            }

            return (Mix(a1 + o, r1, t), Mix(Mix(b1 + o, b0 - o, s), middle, t));
        }, b1 - b0 + 2 * o);
        // The right face goes first and the left one over it; the cap on their shared edge then
        // hides the seam.
        foreach (var face in ridgeAlongX ? new[] { shortFace, longFace } : [longFace, shortFace])
        {
            art.Fill(Band(face.Along(0.01f), Thick), roof.Trim[-0.7f]);
            Covers.Lay(art, face, roof.Cover);
        }

        var left = ridgeAlongX ? longFace : shortFace;
        Cap(art, left.Up(1), roof.Ramp);
        if (r1 - r0 > 0.1f)
        {
            Cap(art, longFace.Along(1), longFace.Ramp);
        }
        else
        {
            var tip = P((a0 + a1) / 2, middle, ridge);
            art.Solid(Shape.Circle(tip.X, tip.Y - 5, 6), Palette.Gold);
        }

        foreach (var part in roof.Dormers)
        {
            Dormer(art, part);
        }

        Chimney(art);
    }

    /// <summary>The board along a gable's slope.</summary>
    void Rake(Art art, float a, bool back)
    {
        var side = roof.Gable;
        var edge = new SKPoint[17];
        for (var i = 0; i < edge.Length; i++)
        {
            var t = i / 16f;
            edge[i] = P(a, back ? 2 * middle - Across(t) : Across(t), Rise(t) + Lift(a, t));
        }

        var line = Shape.Lines(false, edge);
        var trim = Lit(roof.Trim, side);
        var board = Band(line, roof.Cover == Cover.Thatch ? Thick + 5 : Thick);
        art.Fill(board, (roof.Cover == Cover.Thatch ? Lit(roof.Ramp, side) : trim)[-0.15f]);
        art.Line(board, trim[-0.9f].Alpha(0.6f), 0.9f);
        art.Line(line.Moved(0, 1.6f), trim[0.6f], 1.6f);
    }

    /// <summary>Rounded ridge tiles, chunky enough to read from afar.</summary>
    void Cap(Art art, SKPath line, Ramp ramp)
    {
        art.Line(line.Moved(0.5f, 3), Hue.Shade(ramp.Deep, 0.4f).Alpha(0.55f), 8, 0.6f);
        art.Line(line, ramp[-0.28f], 9);
        art.Line(line.Moved(-0.4f, -1.2f), ramp[0.22f], 6);
        art.Line(line.Moved(-0.6f, -2.8f), ramp[0.7f], 1.8f);
        using var measure = new SKPathMeasure(line);
        for (var d = 14f; d < measure.Length - 6; d += 17)
        {
            var p = measure.GetPosition(d);
            art.Line(Shape.Curve(p.X - 1.5f, p.Y - 4.2f, p.X + 1, p.Y, p.X - 1, p.Y + 4.2f), ramp[-0.85f].Alpha(0.65f), 1.2f);
        }
    }

    SKPoint P(float a, float b, float z) => ridgeAlongX ? Iso.At(a, b, z) : Iso.At(b, a, z);
    float Bend(float t) => t * (1 - roof.Flare) + t * t * roof.Flare;
    float Rise(float t) => eave + (ridge - eave) * Bend(t);
    float Across(float t) => b1 + roof.Overhang + (middle - b1 - roof.Overhang) * t;
    /// <summary>
    /// Height by distance from the ridge, alike on both slopes: the ridge at middle, wallTop + 5 at
    /// b1. It leaves out Lift.
    /// </summary>
    float Over(float b) => Rise(1 - Math.Abs(b - middle) / half);

    /// <summary>The ridge sags a little in the middle.</summary>
    float Lift(float a, float t)
    {
        var k = (a - (a0 + a1) / 2) / ((a1 - a0) / 2 + 0.1f);
        // At the ridge this is -3 in the middle and about +2 at the ends. The square of t fades it
        // to nothing at the eave, which stays straight.
        return t * t * 5 * (k * k - 0.6f);
    }

    static Ramp Lit(Ramp ramp, Side side) => side == Side.Left ? ramp : ramp.Shaded();

    static SKPath Band(SKPath line, float height)
    {
        // Joins the path's points with straight lines, so it expects a polyline, and closes it
        // with a copy moved down by height.
        var p = line.GetPoints(line.PointCount);
        return Shape.Lines(true, [.. p, .. p.Reverse().Select(q => new SKPoint(q.X, q.Y + height))]);
    }
}
