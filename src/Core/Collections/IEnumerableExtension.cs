namespace Brackwood;

/// <summary>
/// The client's own vocabulary for sequences. What returns a sequence is lazy and starts again from the source at each
/// enumeration. Operations that share a name with LINQ are called by the name of this class: some mean something else
/// there (<see cref="Select{T}"/> filters), and no file should get them by an innocent using.
/// </summary>
public static class IEnumerableExtension
{
    public static void Each<T>(this IEnumerable<T> collection, Action<T> action)
    {
        foreach (var item in collection)
        {
            action(item);
        }
    }

    public static void EachWithIndex<T>(this IEnumerable<T> collection, Action<T, int> action)
    {
        var index = 0;
        foreach (var item in collection)
        {
            action(item, index++);
        }
    }

    public static IEnumerable<R> Map<T, R>(this IEnumerable<T> collection, Func<T, R> func)
    {
        foreach (var item in collection)
        {
            yield return func(item);
        }
    }

    public static IEnumerable<R> Map<T, U, R>(this IEnumerable<Pair<T, U>> collection, Func<T, U, R> func)
    {
        foreach (var pair in collection)
        {
            yield return func(pair.first, pair.second);
        }
    }

    public static IEnumerable<R> MapWithIndex<T, R>(this IEnumerable<T> collection, Func<T, int, R> func)
    {
        var index = 0;
        foreach (var item in collection)
        {
            yield return func(item, index++);
        }
    }

    /// <summary>Maps at once into a list.</summary>
    public static List<R> BatchMap<T, R>(this IEnumerable<T> collection, Func<T, R> func) => ToList(Map(collection, func));

    /// <summary>Fails with <see cref="InvalidCastException"/> when it reaches an element of another kind; null passes.</summary>
    public static IEnumerable<R> Cast<T, R>(this IEnumerable<T> collection) => Map(collection, item => (R)(object)item!);

    public static List<T> ToList<T>(IEnumerable<T> collection) => new(collection);

    /// <summary>
    /// Pairs the elements by position, one pair for each of <paramref name="collection"/>. Where <paramref name="another"/> is
    /// shorter, its side holds the default of the type.
    /// </summary>
    public static IEnumerable<Pair<T, U>> Zip<T, U>(IEnumerable<T> collection, IEnumerable<U> another)
    {
        using var others = another.GetEnumerator();
        foreach (var item in collection)
        {
            yield return new Pair<T, U>(item, others.MoveNext() ? others.Current : default!);
        }
    }

    public static IEnumerable<T> Flatten<T>(this IEnumerable<IEnumerable<T>> collection)
    {
        foreach (var inner in collection)
        {
            foreach (var item in inner)
            {
                yield return item;
            }
        }
    }

    public static IEnumerable<T> Flatten<T>(this IEnumerable<T[]> collection)
    {
        foreach (var inner in collection)
        {
            foreach (var item in inner)
            {
                yield return item;
            }
        }
    }

    public static IEnumerable<T> FindAll<T>(this IEnumerable<T> collection, Func<T, bool> predicate)
    {
        foreach (var item in collection)
        {
            if (predicate(item))
            {
                yield return item;
            }
        }
    }

    /// <summary>A filter: the same as <see cref="FindAll{T}"/>.</summary>
    public static IEnumerable<T> Select<T>(IEnumerable<T> collection, Func<T, bool> predicate) =>
        FindAll(collection, predicate);

    /// <summary>The elements for which the predicate does not hold.</summary>
    public static IEnumerable<T> Reject<T>(this IEnumerable<T> collection, Func<T, bool> func) =>
        FindAll(collection, item => !func(item));

    public static IEnumerable<T> Skip<T>(IEnumerable<T> collection, int count)
    {
        var left = count;
        foreach (var item in collection)
        {
            if (left > 0)
            {
                left--;
                continue;
            }

            yield return item;
        }
    }

    /// <summary>
    /// The rest of an untyped enumerator as a sequence of <typeparamref name="T"/>. It has no start of its own: a second
    /// enumeration goes on where the first one stopped.
    /// </summary>
    public static IEnumerable<T> Type<T>(this System.Collections.IEnumerator enumerator)
    {
        while (enumerator.MoveNext())
        {
            yield return (T)enumerator.Current!;
        }
    }

    public static bool Any<T>(IEnumerable<T> collection, Func<T, bool> func)
    {
        foreach (var item in collection)
        {
            if (func(item))
            {
                return true;
            }
        }

        return false;
    }

    public static bool Any(IEnumerable<bool> collection) => Any(collection, item => item);

    public static bool All<T>(IEnumerable<T> collection, Func<T, bool> func) => !Any(collection, item => !func(item));

    public static bool All(IEnumerable<bool> collection) => !Any(collection, item => !item);

    public static bool None<T>(this IEnumerable<T> collection, Func<T, bool> func) => !Any(collection, func);

    public static bool None(this IEnumerable<bool> collection) => !Any(collection);

    public static int Count<T>(IEnumerable<T> collection) => Count(collection, _ => true);

    public static int Count<T>(IEnumerable<T> collection, Func<T, bool> func)
    {
        var count = 0;
        foreach (var item in collection)
        {
            if (func(item))
            {
                count++;
            }
        }

        return count;
    }

    /// <summary>The first match, or the default of the type.</summary>
    public static T? Find<T>(this IEnumerable<T> collection, Func<T, bool> predicate)
    {
        foreach (var item in collection)
        {
            if (predicate(item))
            {
                return item;
            }
        }

        return default;
    }

    /// <summary>The first match, or nothing: tells a missing value from a default one.</summary>
    public static T? FindStruct<T>(this IEnumerable<T> collection, Func<T, bool> predicate)
        where T : struct
    {
        foreach (var item in collection)
        {
            if (predicate(item))
            {
                return item;
            }
        }

        return null;
    }

    /// <summary>The greatest element, or nothing for an empty sequence.</summary>
    public static T? Max<T>(IEnumerable<T> collection)
        where T : struct
    {
        T? max = null;
        foreach (var item in collection)
        {
            if (max is null || Comparer<T>.Default.Compare(item, max.Value) > 0)
            {
                max = item;
            }
        }

        return max;
    }

    /// <summary>Folds from the left, beginning with <paramref name="init"/>.</summary>
    public static T Reduce<T, U>(this IEnumerable<U> collection, T init, Func<T, U, T> memoAndItemToReduced)
    {
        var memo = init;
        foreach (var item in collection)
        {
            memo = memoAndItemToReduced(memo, item);
        }

        return memo;
    }

    /// <summary>The texts of the elements with the separator between them.</summary>
    public static string Join<T>(this IEnumerable<T> collection, string seperator) => string.Join(seperator, collection);
}
