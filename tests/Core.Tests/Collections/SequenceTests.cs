/*
 * Pins down the sequence helpers of Brackwood, the dictionary that is stored as a list of pairs,
 * and the value that resets itself when it is read. Helpers that share their name with a LINQ
 * method are called through the alias Seq, so that it is clear which of the two is meant.
 */
using Brackwood;
using Seq = Brackwood.IEnumerableExtension;

namespace Marrowby.Tests;

public class SequenceTests
{
    private static readonly int[] Numbers = [1, 2, 3, 4];

    [Fact]
    public void FiltersFoldsAndJoins()
    {
        // Select is a filter here, unlike the one of LINQ: it keeps the numbers that meet the
        // condition, and Reject keeps the others.
        Assert.Equal([2, 4], Seq.Select(Numbers, n => n.IsEven()));
        Assert.Equal([1, 3], Numbers.Reject(n => n.IsEven()));
        Assert.Equal([3, 4], Seq.Skip(Numbers, 2));
        Assert.Equal(Numbers, Seq.Skip(Numbers, -1));
        // Starts from 10: 10 + 1 + 2 + 3 + 4 = 20.
        Assert.Equal(20, Numbers.Reduce(10, (memo, n) => memo + n));
        Assert.Equal("1,2,3,4", Seq.Join(Numbers, ","));
        Assert.Equal([1, 2, 3], Seq.Flatten(new List<int[]> { new[] { 1, 2 }, Array.Empty<int>(), new[] { 3 } }));
        Assert.True(Seq.All(Array.Empty<bool>()) && Seq.None(Array.Empty<bool>()) && !Seq.Any(Array.Empty<bool>()));
    }

    [Fact]
    public void ZipIsAsLongAsTheFirst()
    {
        var pairs = new List<string>();
        foreach (var pair in Seq.Zip(Numbers, new[] { "a" }))
        {
            // The second sequence has one element, so from the second pair on its side is null.
            pairs.Add(pair.first + (pair.second ?? "-"));
        }

        Assert.Equal(["1a", "2-", "3-", "4-"], pairs);
    }

    [Fact]
    public void MappingWaitsForTheEnumeration()
    {
        var calls = 0;
        // Each element becomes the number of calls so far. The loop stops at the value 2, and by
        // then the function must have run twice, not four times.
        var mapped = Numbers.Map(n => ++calls);
        Assert.Equal(0, calls);
        foreach (var n in mapped)
        {
            if (n == 2)
            {
                break;
            }
        }

        Assert.Equal(2, calls);
    }

    [Fact]
    public void StoredPairsActAsADictionary()
    {
        var ages = new Ages { list = { new() { Key = "Ann", Value = 3 } } };
        ages.SetValue("Bo", 5);
        // A missing key gives 0 instead of an exception. The list still has one pair, because
        // SetValue leaves it alone until Apply.
        Assert.Equal((3, 0, 1), (ages.GetValue("Ann"), ages.GetValue("Cy"), ages.list.Count));
        ages.Apply();
        Assert.Equal("Bo", ages.list[1].Key);
        ages.list.Add(new() { Key = "Bo" });
        // A key that is stored twice is refused, even when another key is asked for.
        Assert.Throws<ArgumentException>(() => new Ages { list = ages.list }.GetValue("Ann"));
    }

    [Fact]
    public void AResettingValueGivesItsDefaultFromTheSecondReadingOn()
    {
        var value = new AutoResetting<bool>(true);
        // The first reading gives false although the default is true. The readings in a tuple run
        // from left to right, which this test relies on.
        Assert.Equal((false, true), (value.GetAndReset(), value.GetAndReset()));
        Assert.Equal((false, true), (value.Set(false).GetAndReset(), value.GetAndReset()));
    }

    private sealed class Age : KeyAndValue<string, int>;

    private sealed class Ages : SerialDictionary<string, int, Age>;
}
