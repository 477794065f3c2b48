/*
 * Builds a small family by hand, lets CoupleTreeBuilder place its couples, and compares generation
 * and family line of each couple. Note walks the finished tree parent first, so the order of the
 * children is checked along with the numbers.
 */
using Data;

namespace Marrowby.Tests;

public sealed class CoupleTreeTests
{
    /// <summary>Heads are numbered: who descended from whom, and in which order they led.</summary>
    [Fact]
    public void TheLineOfHeadsRunsDownAndBranchesStandToTheRight()
    {
        var a2 = Of("A2", 6, Of("X", 10), Of("Y", 11));
        var b1 = Of("B1", 5, Of("B3", 9), Of("B2", 8));
        // B is listed before A, but A's branch has the earlier head (3 against 5) and is expected
        // on the left.
        var founder = Of("F", 1, Of("B", 0, b1), Of("A", 3, Of("A1", 4, a2)));
        founder.spouse = new() { avatarName = "F's wife", isHead = true, headGeneration = 2 };
        var root = new PrimogenialCouple(new() { children = [Of("G", 0, Of("G1", 7)), founder] });
        new CoupleTreeBuilder().Build(root);

        var places = new List<string>();
        Note(root.Children);
        Assert.Equal(["1:0", "2:0", "3:0", "4:0", "5:0", "5:1", "2:2", "3:2", "4:2", "4:3", "1:4", "2:4"], places);
        Assert.Equal((0, 0), (root.Generation, root.FamilyLine));

        void Note(List<OffspringCouple> couples) => couples.ForEach(couple =>
        {
            places.Add($"{couple.Generation}:{couple.FamilyLine}");
            Note(couple.Children);
        });
    }

    private static CoupleData Of(string name, int generation, params CoupleData[] children) =>
        new() { bloodRelative = new() { avatarName = name, isHead = generation > 0, headGeneration = generation }, children = children };
}
