namespace Marrowby;

/// <summary>A page of a list of avatars.</summary>
public class AvatarPagerModel(Data.Pager<AvatarModel> data)
{
    public int CurrentPage => data.currentPage;

    public int TotalPages => data.totalPages;

    public int PerPage => data.perPage;

    public List<AvatarModel> Entries { get; set; } = [.. data.entries];
}
