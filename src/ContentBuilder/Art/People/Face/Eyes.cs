/*
 * Registers the left and right eye with a shape for each mood, and paints them. Place moves the
 * origin to the middle of one eye, then either calls Draw for an open eye or leaves the other
 * looks to EyeLooks. Draw builds the opening from the lids, clips white, iris, shadow and
 * highlights to it, and lays the lashes on top.
 */
namespace Marrowby.ContentBuilder.People;

/// <summary>
/// A pair of eyes, each drawn around its own middle. The lids are how far the upper lid hangs down at the nose and at the
/// temple, as a part of the height.
/// </summary>
public sealed record Eyes(float Width = 46, float Height = 58, float InnerLid = 0.06f, float OuterLid = 0.06f)
{
    private static readonly Ink Lash = "#4A2C38", White = "#FFFDFA", LidShadow = "#54408C";

    /// <summary>
    /// Size of the iris as a part of the half width and half height of the eye.
    /// </summary>
    public float Iris { get; init; } = 0.88f;
    /// <summary>
    /// Lifts the corner at the temple when positive, both in the opening and in the lash line.
    /// </summary>
    public float OuterCorner { get; init; }
    public int Lashes { get; init; }
    public float LashWidth { get; init; } = 8;

    public EyeLook Look { get; init; }

    public const float FarX = -63, NearX = 25, Y = -72;

    public void Cut(Pattern pattern)
    {
        foreach (char side in "LR")
        {
            bool far = side == 'L';
            pattern.Add("eye", View.Front, side, b => Place(b, far));
            foreach (var (name, mood) in Expressions.Eyes)
            {
                pattern.AddShape("eye", name, View.Front, side,
                    b => mood.Eyes(this, far).Place(b, far));
            }
        }
    }

    private void Place(Brush b, bool far) => b.At(far ? FarX : NearX, Y, () =>
    {
        if (Look == EyeLook.Open)
        {
            Draw(b, far);
        }
        else
        {
            EyeLooks.Draw(b, this, far);
        }
    });

    private void Draw(Brush b, bool far)
    {
        float side = far ? -1 : 1, w = Width / 2 * (far ? 0.84f : 1), h = Height / 2;
        var iris = far ? Material.LeftEye : Material.RightEye;
        // Heights are measured from the middle, with up being negative: a height of 58 and a lid
        // of 0.06 give -29 + 3.48 = -25.52.
        float inner = -h + InnerLid * Height, outer = -h + OuterLid * Height, top = (inner + outer) / 2;
        // Takes x as a part of the half width, growing towards the temple, so one list of knots
        // serves both eyes.
        Knot At(float x, float y) => (side * x * w, y);
        Knot[] upper = [At(-0.72f, inner * 0.72f), At(0.02f, top), At(0.78f, outer * 0.68f)];
        var opening = Curve.Closed([At(-0.98f, 4), .. upper, At(1, -2 - OuterCorner), At(0.76f, h * 0.7f), At(0, h),
            At(-0.72f, h * 0.74f)]);
        b.Line(opening, Material.Skin.Line.Thin(0.55f), 2.6f);
        b.Fill(opening, White);
        b.Inside(opening, () =>
        {
            // The iris is nearly as large as the opening and relies on the clip: in the near eye
            // of default size its radii are about 19.8 and 27.6.
            DrawIris(b, iris, far ? -1 : -3, -1, w * (far ? 1.04f : 0.98f) * Iris, h * 1.08f * Iris, h);
            b.Fade(opening, LidShadow.Thin(0.42f), new(0, top), new(0, top + Height * 0.3f));
            // The highlights don't use side, so they sit on the same side in both eyes, as light
            // from one source does.
            b.Fill(Curve.Oval(-w * 0.34f, -h * 0.36f, w * 0.3f, h * 0.25f, -18), "#FFFFFF");
            b.Fill(Curve.Oval(w * 0.32f, h * 0.42f, w * 0.15f, h * 0.12f), ((Ink)"#FFFFFF").Thin(0.9f));
        });
        // Shares the upper knots with the opening, so the line follows the lid. Its start is kept
        // 6 below the inner lid height: a lid at -4.64 gives 1.36 instead of -1.39.
        var lash = Curve.Open([At(-0.98f, Math.Max(inner * 0.3f, inner + 6)), .. upper, At(1.18f, -3 - OuterCorner)]);
        // The power of 1.3 moves the thickest place to about 0.59 of the length, nearer the
        // temple. The clamp keeps the sine above zero, because a negative one would make Pow
        // return NaN.
        b.Fill(Stroke.Along(lash, t => LashWidth * MathF.Pow(MathF.Sin(MathF.PI * MathF.Pow(Math.Clamp(t, 0.02f, 0.985f), 1.3f)), 0.7f)),
            Lash);
        for (int i = 0; i < Lashes; i++)
        {
            float a = 0.8f + 0.2f * i, y = outer * (0.8f - 0.34f * i);
            b.Fill(Stroke.Tapering(4.6f, At(a, y), At(a + 0.22f, y - 3), At(a + 0.38f, y - 10 + 2 * i)), Lash);
        }
    }

    private static void DrawIris(Brush b, Material iris, float x, float y, float width, float height, float h)
    {
        b.Fill(Curve.Oval(x, y, width, height), iris.Line);
        var glass = Curve.Oval(x, y + 1, width - 2.2f, height - 2.6f);
        b.Fill(glass, iris.Base);
        b.Inside(glass, () =>
        {
            b.Fade(glass, iris.Line, new(0, -h * 0.75f), new(0, h * 0.4f));
            b.Glow(x, height * 0.75f, width, height * 0.62f, iris.Light);
        });
        // The pupil comes after the fade and the glow so that neither tints it.
        b.Fill(Curve.Oval(x, y - 1, width * 0.48f, height * 0.46f), iris.Line);
    }
}
