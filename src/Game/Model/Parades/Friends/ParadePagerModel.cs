namespace Marrowby;

/// <summary>A page of a list about friends' parades.</summary>
public abstract class ParadePagerModel<T>(int currentPage, int totalPages, IEnumerable<T> entries)
{
    public int CurrentPage => currentPage;

    public int TotalPages => totalPages;

    public List<T> Entries { get; } = [.. entries];
}
