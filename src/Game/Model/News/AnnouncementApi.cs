/*
 * Fetches notices from the server: the list of them, or one in full by its id.
 */
using Data;
using Marrowby;

namespace Api;

public sealed class AnnouncementApi : ServerApi
{
    private const string path = "/api/announcements";

    public static Promise<List<Announcement>> Index() => Get<List<Announcement>>(path);

    public static Promise<AnnouncementDetail> Detail(int announcementId) => Get<AnnouncementDetail>(MakePath(path, announcementId, "detail"));
}
