namespace Brackwood;

/// <summary>Operations on any single value.</summary>
public static class Generic
{
    /// <summary>Runs the action on the value and returns the value, for use within a chain.</summary>
    public static T Tap<T>(this T value, Action<T> action)
    {
        action(value);
        return value;
    }

    public static void Swap<T>(ref T a, ref T b) => (a, b) = (b, a);

    /// <summary>A sequence of just this value.</summary>
    public static IEnumerable<T> Enumerable<T>(this T value)
    {
        yield return value;
    }

    public static T OrIfNullThenThrow<T>(this T? value, Func<Exception> exceptionFactory)
        where T : class => value ?? throw exceptionFactory();

    public static List<T> CreateList<T>(params T[] args) => new(args);
}
