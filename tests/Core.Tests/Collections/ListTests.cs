/*
 * Pins down how the list extensions treat duplicates, null, missing elements and empty lists.
 */
using CompareExtension;
using Model;

namespace Marrowby.Tests;

public class ListTests
{
    private sealed record Row(int Id, string Name) : IIdentifiedModel;

    [Fact]
    public void ModelsAreFoundById()
    {
        // Two rows share the id 7, and the first one wins. The row with id 0 shows that null isn't
        // taken for 0.
        var rows = new List<Row> { new(0, "none"), new(7, "first"), new(7, "second") };
        Assert.Equal("first", rows.FindById(7)!.Name);
        Assert.Null(rows.FindById((int?)null));
        Assert.Equal("42 not found", Assert.Throws<Exception>(() => rows.FetchById(42)).Message);
    }

    [Fact]
    public void MovingToTheTopKeepsTheOrderOfBothGroups()
    {
        var list = new List<string> { "a", "b", "c", "d" };
        list.MoveToTop(s => s is "b" or "d");
        Assert.Equal(["b", "d", "a", "c"], list);
        list.MoveToTop("c");
        Assert.Equal(["c", "b", "d", "a"], list);
        // An element that isn't in the list is refused, and the list keeps its length.
        Assert.Throws<ArgumentOutOfRangeException>(() => list.MoveToTop("x"));
        Assert.Equal(4, list.Count);
    }

    [Fact]
    public void RangesAndDifferences()
    {
        Assert.True(5.IsBetween(5, 10) && 10.IsBetween(5, 10));
        // Both bounds belong to the range. Bounds in the wrong order hold nothing, not even 7
        // between 10 and 5.
        Assert.False(4.IsBetween(5, 10) || 7.IsBetween(10, 5));
        // Keeps what is in just one of the two, once each: 3 is in both and drops out, and the
        // doubled 2 and 4 appear once.
        Assert.Equal([1, 2, 4], new[] { 1, 2, 2, 3 }.Difference([3, 4, 4]));
        Assert.Equal(0, new List<int>().Sample());
    }
}
