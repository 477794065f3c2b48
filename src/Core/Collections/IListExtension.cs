namespace Brackwood;

/// <summary>Operations on lists that are known to hold something: an empty one fails with the list's own error.</summary>
public static class IListExtension
{
    /// <summary>Picks the samples of all lists. Tests hand in one that always falls the same way.</summary>
    public static Random Chance { get; set; } = Random.Shared;

    public static bool IsEmpty<T>(this IList<T> list) => list.Count == 0;

    public static T First<T>(this IList<T> list) => list[0];

    public static T Last<T>(this IList<T> list) => list[list.Count - 1];

    public static T Sample<T>(this IList<T> list) => list[Chance.Next(list.Count)];

    /// <summary>A new list of the same elements.</summary>
    public static List<T> Copy<T>(this IList<T> list) => new(list);
}
