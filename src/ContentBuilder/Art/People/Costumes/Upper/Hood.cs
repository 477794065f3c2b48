/*
 * Draws a hood with its lining, and some loose hair framed by the opening. In front the lining is
 * on 'B', and hair and cloth are on 'F'; from behind one closed shape is enough.
 */
namespace Marrowby.ContentBuilder.People;

/// <summary>A hood drawn over the head. It hides the hair of the figure, so it brings a few strands of its own.</summary>
public sealed record Hood(Material Cloth, Material Lining) : IGarment
{
    private static readonly Hairdo Strands = new(null,
        new(50, (-10, -190), (50, -180), (84, -140), (84, -84)),
        new(46, (-10, -190), (-56, -180), (-86, -146), (-90, -90)),
        new(50, (-12, -190), (24, -172), (50, -150), (56, -118)));

    public void Cut(Pattern pattern, Build build)
    {
        pattern.Add("hood", View.Front, 'B', b => b.Solid(Lining, Curve.Closed((0, -204), (80, -180), (112, -110), (100, -20), (0, 16),
            (-98, -20), (-108, -110), (-78, -180))));
        pattern.Add("hood", View.Front, 'F', b =>
        {
            // The hair must come before the cloth, which then covers all of it except what lies
            // within the face opening.
            Strands.Draw(b);
            var face = Curve.Closed((-8, -162), (48, -150), (84, -108), (88, -56), (66, -14), (-18, 14), (-66, -8), (-94, -50),
                (-92, -106), (-60, -148));
            var hood = Curve.Closed((20, -236), (84, -206), (122, -140), (122, -60), (92, 0), (20, 30), (-60, 18), (-106, -40),
                (-116, -110), (-90, -180), (-36, -222));
            // Both lines are centred on the edge of the opening, and the clip removes the halves
            // that fall inside it. About 10 of the darker line and 7 of the lining colour remain,
            // which leaves a thin rim of 3 next to the cloth.
            b.Outside(face, () => { b.Solid(Cloth, hood, 3.6f, 13); b.Line(face, Lining.Line, 20); b.Line(face, Lining.Base, 14); });
        });
        pattern.Add("hood", View.Back, 'B', b =>
        {
            var hood = Curve.Closed((-10, -228), (60, -212), (112, -150), (118, -70), (92, -6), (0, 18), (-92, -6), (-118, -70),
                (-112, -150), (-70, -206));
            b.Solid(Cloth, hood, 3.6f, 13);
            b.Pen(Cloth.Line.Thin(0.5f), 4, (-4, -222), (8, -150), (4, -40));
            b.Pen(Cloth.Shade, 8, (60, -20), (70, -70), (60, -120));
        });
    }
}
