namespace Data;

/// <summary>One page of a list that the server answers in pages.</summary>
public class Pager<T>
{
    public int totalPages;
    public int currentPage;
    public int perPage;
    public T[] entries = null!;
}
