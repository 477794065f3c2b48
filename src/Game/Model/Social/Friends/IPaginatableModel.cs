namespace Model;

/// <summary>A page of a long list. Pages count from 1; the server decides how long they are.</summary>
public interface IPaginatableModel<T>
{
    int CurrentPage { get; }

    int TotalPages { get; }

    int PerPage { get; }

    List<T> Entries { get; }
}
