/*
 * Cuts a shirt as a trunk for the front and back view, with a middle line and buttons on the front
 * alone, and leaves the arms to Sleeves.Cut with the same cloth and print.
 */
namespace Marrowby.ContentBuilder.People;

/// <summary>A shirt or blouse, buttoned in front.</summary>
public sealed record Shirt(Material Cloth, Sleeve Sleeve = Sleeve.Long) : IGarment
{
    public Material? Cuff { get; init; }
    public float Hem { get; init; } = 2;
    public Print? Print { get; init; }

    public void Cut(Pattern pattern, Build build)
    {
        foreach (var view in Views.Both)
        {
            pattern.Add("tops", view, 'C', b =>
            {
                var trunk = build.Trunk(view, 2, Hem);
                b.Solid(Cloth, trunk);
                Print?.On(b, trunk);
                if (view == View.Back)
                {
                    // Leaves this drawing, not Cut, so the sleeves are still made.
                    return;
                }

                b.Line(Build.Middle(view, -150, Hem), Cloth.Line.Thin(0.5f), 2.6f);
                // Buttons stop 12 short of the hem: with Hem 2 they sit at -128, -102, -76, -50
                // and -24.
                for (int y = -128; y < Hem - 12; y += 26)
                {
                    b.Fill(Curve.Oval(Build.MiddleX(view, y) - 6, y, 3, 3), Cloth.Line.Thin(0.75f));
                }
            });
        }

        Sleeves.Cut(pattern, Sleeve, Cloth, Cuff, Print);
    }
}
