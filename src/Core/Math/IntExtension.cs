/*
 * Counts upwards lazily and tests parity; a range that ends below its start yields nothing.
 */
namespace Brackwood;

public static class IntExtension
{
    /// <summary>0 to n - 1.</summary>
    public static IEnumerable<int> Times(this int n) => ToExcluding(0, n);

    public static IEnumerable<int> ToExcluding(this int n, int to)
    {
        for (var i = n; i < to; i++)
        {
            yield return i;
        }
    }

    public static IEnumerable<int> ToIncluding(this int n, int to)
    {
        for (var i = n; i <= to; i++)
        {
            yield return i;
        }
    }

    public static bool IsEven(this int n) => (n & 1) == 0;

    /// <summary>
    /// Testing the lowest bit also covers negatives: -3 &amp; 1 is 1, whereas -3 % 2 is -1.
    /// </summary>
    public static bool IsOdd(this int n) => (n & 1) == 1;
}
