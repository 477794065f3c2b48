/*
 * Draws a gull on the hat in both views, as animated frames. Each frame hands Draw a direction, 1
 * until t passes 0.7 and then -1, and only the beak and the eye turn with it. The back view is
 * mirrored, so the bird keeps its place on the cap.
 */
using static Marrowby.ContentBuilder.People.Knot;

namespace Marrowby.ContentBuilder.People;

/// <summary>A gull that has made itself at home on a cap. It turns its head now and then.</summary>
public sealed record Gull : IGarment
{
    private static readonly Material White = "#FDFBF6", Grey = "#A9B6CC", Beak = "#F2A03A";

    public void Cut(Pattern pattern, Build build)
    {
        foreach (var view in Views.Both)
        {
            pattern.AddFrames("hat", view, null, 4, 900,
                (b, t) => b.Mirrored(view == View.Back, () => Draw(b, t > 0.7f ? -1 : 1)));
        }
    }

    private static void Draw(Brush b, float looks)
    {
        b.Solid(White, Curve.Closed((-22, -246), (-10, -276), (30, -284), Corner(76, -272), (54, -246), (14, -234)), 3.4f, 8);
        b.Solid(Grey, Curve.Closed((4, -262), (30, -276), Corner(84, -278), (52, -252), (20, -246)), 3, 6);
        float x = -16;
        // The tip lies at -50 when looks is 1 and at 18 when it is -1. The head is drawn later and
        // covers the root.
        b.Solid(Beak, Curve.Closed(Corner(x - looks * 14, -298), (x - looks * 28, -294), Corner(x - looks * 34, -286),
            (x - looks * 22, -286), Corner(x - looks * 13, -288)), 3, 3);
        b.Solid(White, Curve.Closed((x - 17, -292), (x, -312), (x + 17, -294), (x + 14, -266), (x - 10, -266)), 3.4f, 6);
        b.Fill(Curve.Oval(x - looks * 6, -295, 3, 3.4f), "#4A2C38");
    }
}
