namespace Marrowby.ContentBuilder.People;

/// <summary>Draws a hat of some cloth with a band or trimming.</summary>
public delegate void HatShape(Brush b, View view, Material cloth, Material band);

/// <summary>
/// What sits on the head. It has to be wider than the hair below it (about 110 at each side); higher and wider hair is pressed
/// down, unless the hat lies on the hair. Behind is what hangs down behind the head, such as a veil.
/// </summary>
public sealed record Hat(HatShape Shape, Material Cloth, Material Band) : IGarment
{
    private static readonly HashSet<HatShape> OnHair =
    [
        HatCut.Wreath, HatCut.BridalWreath, HatCut.Ribbon, HatCut.Frill, HatCut.DollHat, HatCut.CatEars, HatCut.Feelers, HatCut.Crown,
        HatCut.Tiara, HatCut.SkullCap,
    ];

    public HatShape? Behind { get; init; }

    public void Cut(Pattern pattern, Build build)
    {
        foreach (var view in Views.Both)
        {
            Add(view, Shape);
        }

        if (Behind is not { } behind)
        {
            return;
        }

        pattern.Add("hat", View.Front, 'B', b => behind(b, View.Front, Cloth, Band));
        Add(View.Back, behind);

        void Add(View view, HatShape shape) =>
            pattern.AddShape("hat", OnHair.Contains(Shape) ? "" : Headgear.Covering, view, null, b => shape(b, view, Cloth, Band));
    }
}
