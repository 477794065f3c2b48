namespace Marrowby.ContentBuilder.People;

/// <summary>A bear tied to the back, where nobody at court will notice.</summary>
public sealed record BackBear : IGarment
{
    public void Cut(Pattern pattern, Build build) => pattern.Add("tops", View.Back, 'B', b =>
    {
        b.At(4, -112, () => Toys.Teddy(b));
        b.Patch("#D9583F", Stroke.Along(Curve.Open((-50, -84), (4, -70), (54, -84)), _ => 9), 3);
    });
}
