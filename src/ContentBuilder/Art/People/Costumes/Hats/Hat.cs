namespace Marrowby.ContentBuilder.People;

/// <summary>Draws a hat of some cloth with a band or trimming.</summary>
public delegate void HatShape(Brush b, View view, Material cloth, Material band);

/// <summary>
/// What sits on the head. It has to be wider than the hair below it (about 110 at each side). Behind is what hangs down behind
/// the head, such as a veil.
/// </summary>
public sealed record Hat(HatShape Shape, Material Cloth, Material Band) : IGarment
{
    public HatShape? Behind { get; init; }

    public void Cut(Pattern pattern, Build build)
    {
        foreach (var view in Views.Both)
        {
            pattern.Add("hat", view, b => Shape(b, view, Cloth, Band));
        }
        if (Behind is not { } behind)
        {
            return;
        }
        pattern.Add("hat", View.Front, 'B', b => behind(b, View.Front, Cloth, Band));
        pattern.Add("hat", View.Back, b => behind(b, View.Back, Cloth, Band));
    }
}
