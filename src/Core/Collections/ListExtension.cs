namespace Marrowby;

public static class ListExtension
{
    public static bool IsEmpty<T>(this IList<T> list) => list.Count == 0;

    public static bool All(this List<bool> list) => !list.Contains(false);

    public static bool Any(this List<bool> list) => list.Contains(true);

    /// <summary>The predicate may append to the list; what it appends is tested too.</summary>
    public static bool All<T>(this List<T> list, Func<T, bool> pred)
    {
        for (var i = 0; i < list.Count; i++)
        {
            if (!pred(list[i]))
            {
                return false;
            }
        }

        return true;
    }

    /// <inheritdoc cref="All{T}"/>
    public static bool Any<T>(this List<T> list, Func<T, bool> pred)
    {
        for (var i = 0; i < list.Count; i++)
        {
            if (pred(list[i]))
            {
                return true;
            }
        }

        return false;
    }

    /// <summary>A random element; the default of the type when the list is empty.</summary>
    public static T? Sample<T>(this IList<T> list) =>
        list.Count == 0 ? default : list[Brackwood.IListExtension.Chance.Next(list.Count)];

    /// <summary>Throws <see cref="ArgumentOutOfRangeException"/> when the list does not hold the item.</summary>
    public static void MoveToTop<T>(this List<T> list, T item)
    {
        var index = list.IndexOf(item);
        if (index < 0)
        {
            throw new ArgumentOutOfRangeException();
        }

        list.RemoveAt(index);
        list.Insert(0, item);
    }

    /// <summary>Brings all matches to the front; both groups keep their order.</summary>
    public static void MoveToTop<T>(this List<T> list, Func<T, bool> pred)
    {
        var matches = new List<T>();
        var others = new List<T>();
        foreach (var item in list)
        {
            (pred(item) ? matches : others).Add(item);
        }

        list.Clear();
        list.AddRange(matches);
        list.AddRange(others);
    }
}
