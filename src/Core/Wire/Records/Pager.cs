#nullable disable // What an answer leaves out stays null.

using Marrowby;

namespace Data;

/// <summary>One page of a long list.</summary>
public class Pager<T>
{
    public int totalPages;

    /// <summary>Number of this page; pages count from 1.</summary>
    public int currentPage;

    public int perPage;
    public T[] entries;
}
