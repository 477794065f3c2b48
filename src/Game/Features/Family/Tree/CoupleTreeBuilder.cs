namespace Marrowby;

/// <summary>
/// Gives every couple its row and its columns. Among brothers and sisters, the one that leads to the earliest head goes on straight
/// below the parents; each other one opens a new line, to the right of all lines before it. So the way from the founder to
/// the present head runs down on the left as long as children follow their parents.
/// </summary>
public class CoupleTreeBuilder
{
    /// <summary>Also brings the children of every couple into that order.</summary>
    public void Build(PrimogenialCouple root)
    {
        AssignGeneration(root);
        BuildFamilyLine(root);
    }

    private static void BuildFamilyLine(Couple root)
    {
        BuildBloodLine(root);
        RefineChildOrderInTree(root);
        AssignFamilyLine(root);
    }

    private static void BuildBloodLine(Couple root)
    {
        InitBloodLine(root);
        ResolveBloodLine(CollectHeadCouples(root));
    }

    private static void AssignGeneration(Couple root) => root.ApplyToEachDepth(static (couples, depth) => couples.ForEach(couple => couple.Generation = depth));

    private static void InitBloodLine(Couple root)
    {
        root.BloodLine = new BloodLine();
        root.ApplyToDescendent(static couple => couple.Children.ForEach(child => child.BloodLine = couple.BloodLine.CreateChild()));
    }

    /// <summary>By the number of the headship. The couple found first keeps a number; a couple may have two.</summary>
    private static SortedDictionary<int, Couple> CollectHeadCouples(Couple root)
    {
        var heads = new SortedDictionary<int, Couple>();
        root.Children.ForEach(founders => founders.ApplyToDescendent(node =>
        {
            var couple = (OffspringCouple)node;
            if (couple.IsBloodRelativeHead)
            {
                heads.TryAdd(couple.BloodRelativeHeadGeneration, couple);
            }

            if (couple.HasSpouse() && couple.IsSpouseHead)
            {
                heads.TryAdd(couple.SpouseHeadGeneration, couple);
            }
        }));
        return heads;
    }

    private static void ResolveBloodLine(SortedDictionary<int, Couple> heads)
    {
        foreach (var head in heads.Values)
        {
            RunBackAndResolveBloodLine(head.BloodLine);
        }
    }

    /// <summary>From a head back to where an earlier one has been.</summary>
    private static void RunBackAndResolveBloodLine(BloodLine head)
    {
        for (var line = head; line?.IsPriorityResolved() == false; line = line.Parent)
        {
            line.ResolvePriority();
        }
    }

    private static void RefineChildOrderInTree(Couple root) => root.ApplyToDescendent(static couple => couple.SortChildByBloodLinePriority());

    private static void AssignFamilyLine(Couple root)
    {
        var line = 0;
        root.ApplyDepthFirst(couple => couple.FamilyLine = couple.BloodLine.Priority == 0 ? line : ++line);
    }
}
