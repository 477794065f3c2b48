namespace Marrowby;

public static class IEnumerableExtention
{
    /// <summary>What occurs in exactly one of the two, without duplicates, first that of <paramref name="collectionA"/>.</summary>
    public static IEnumerable<T> Difference<T>(this IEnumerable<T> collectionA, IEnumerable<T> collectionB) =>
        collectionA.Union(collectionB).Except(collectionA.Intersect(collectionB));
}
