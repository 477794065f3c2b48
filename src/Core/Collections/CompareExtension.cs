namespace CompareExtension;

public static class CompareExtension
{
    /// <summary>Both ends belong to the range.</summary>
    public static bool IsBetween<T>(this T item, T start, T end) =>
        Comparer<T>.Default.Compare(start, item) <= 0 && Comparer<T>.Default.Compare(item, end) <= 0;
}
