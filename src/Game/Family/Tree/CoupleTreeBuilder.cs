namespace Marrowby;

/// <summary>
/// Gives every couple its row and its columns. Among brothers and sisters, whoever leads to the earliest head goes on straight
/// below the parents; each other one opens a line of his own, to the right of all lines before it. So the way from the founder
/// to the present head runs down on the left as long as children follow their parents.
/// </summary>
public class CoupleTreeBuilder
{
    private int line;

    /// <summary>Also brings the children of every couple into that order.</summary>
    public void Build(PrimogenialCouple root)
    {
        line = 0;
        Place(root, 0);
    }

    private void Place(Couple couple, int generation)
    {
        (couple.Generation, couple.FamilyLine) = (generation, line);
        var turns = couple.Children.ToDictionary(static child => child, FirstHeadUnder);
        couple.Children.Sort((one, other) => turns[one].CompareTo(turns[other]));
        for (var i = 0; i < couple.Children.Count; i++)
        {
            // Whoever leads to no head takes no line of his own.
            line += i > 0 && turns[couple.Children[i]] < int.MaxValue ? 1 : 0;
            Place(couple.Children[i], generation + 1);
        }
    }

    private static int FirstHeadUnder(OffspringCouple couple) =>
        couple.Children.Select(FirstHeadUnder).Append(couple.HeadGeneration ?? int.MaxValue).Min();
}
