namespace Marrowby.ContentBuilder.Town;

/// <summary>What a family tree is made of: cards, their labels, and the branches between them.</summary>
public static partial class Skin
{
    private const float BranchWidth = 9;

    /// <summary>From the middle of a couple at the upper right down to a child at the lower left, who hangs on a twig with leaves or with a blossom.</summary>
    public static Piece Branch(bool blossoms) => new(84, 112, art =>
    {
        var path = new SKPathBuilder();
        const float left = BranchWidth / 2, right = 84 - left, turn = 86;
        path.MoveTo(right, 0);
        path.LineTo(right, turn - 14);
        path.QuadTo(right, turn, right - 14, turn);
        path.LineTo(left + 14, turn);
        path.QuadTo(left, turn, left, turn + 14);
        path.LineTo(left, 112);
        Wood(art, path.Detach());
        Twig(art, 34, turn, blossoms);
    })
    { Slice = (60, 0, 20, 0) };

    public static Piece StraightBranch(bool blossoms) => new(BranchWidth, 112, art =>
    {
        Wood(art, Shape.Lines(false, new(BranchWidth / 2, 0), new(BranchWidth / 2, 112)));
        Twig(art, BranchWidth / 2, 84, blossoms);
    });

    public static Piece MarriageBranch => new(48, BranchWidth, art => Wood(art, Shape.Lines(false, new(0, BranchWidth / 2), new(48, BranchWidth / 2))));

    private static void Wood(Art art, SKPath way)
    {
        art.Line(way, Palette.Wood[-1], BranchWidth);
        art.Line(way, Palette.Wood[-0.35f], BranchWidth - 3);
    }

    private static void Twig(Art art, float x, float y, bool blossoms)
    {
        art.Solid(Shape.Leaf(x, y - 3, 17, 10, -62), Palette.Leaf, 0.6f, 1);
        art.Solid(Shape.Leaf(x + 10, y + 2, 15, 9, 58), Palette.Leaf, 0.6f, 1);
        if (blossoms)
        {
            art.Solid(Shape.Star(x + 4, y, 9, 6, 5, 4), Palette.Blossom, 0.6f, 1);
            art.Fill(Shape.Circle(x + 4, y, 2.6f), Palette.Gold.Base);
        }
    }

    private static (string Name, Piece Piece)[] Branches =>
    [
        ("branch", Branch(false)), ("branch straight", StraightBranch(false)), ("branch blossom", Branch(true)), ("branch blossom straight", StraightBranch(true)),
        ("branch marriage", MarriageBranch),
        ("sheet gold", Sheet(Palette.Gold.Tint(0.86f))), ("tag red", Tag(Palette.Red)), ("tag plum", Tag(Palette.Plum)), ("tag blue", Tag(Palette.Blue)),
    ];
}
