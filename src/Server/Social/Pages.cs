using Data;

namespace Marrowby.Server;

/// <summary>Long lists travel page by page, from 1.</summary>
internal static class Pages
{
    private const int PerPage = 10;

    public static Pager<object> Page<T>(this Call call, IEnumerable<T> all, Func<T, object> describe)
    {
        var list = all.ToList();
        var page = Math.Max(1, call.Form.OptionalInt("page") ?? 1);
        return new Pager<object>
        {
            totalPages = (list.Count + PerPage - 1) / PerPage,
            currentPage = page,
            perPage = PerPage,
            entries = [.. list.Skip((page - 1) * PerPage).Take(PerPage).Select(describe)],
        };
    }
}
