using Data;

namespace Marrowby.Server;

/// <summary>Long lists travel page by page, from 1. Where a list has become shorter meanwhile, its last page comes instead of an empty one.</summary>
internal static class Pages
{
    private const int PerPage = 10;

    public static Pager<object> Page<T>(this Call call, IEnumerable<T> all, Func<T, object> describe)
    {
        var list = all.ToList();
        var pages = (list.Count + PerPage - 1) / PerPage;
        var page = Math.Clamp(call.Form.OptionalInt("page") ?? 1, 1, Math.Max(1, pages));
        return new Pager<object>
        {
            totalPages = pages,
            currentPage = page,
            perPage = PerPage,
            entries = [.. list.Skip((page - 1) * PerPage).Take(PerPage).Select(describe)],
        };
    }
}
