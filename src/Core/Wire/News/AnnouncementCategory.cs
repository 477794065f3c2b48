/*
 * Sorts announcements into tabs; MsgPackEnum reads a nil category as Occasion.
 */
namespace Data;

public enum AnnouncementCategory
{
    Occasion = 0,
    Etc = 1,
}
