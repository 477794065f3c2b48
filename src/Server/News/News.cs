using Data;

namespace Marrowby.Server;

/// <summary>The operator's notices: those that always hold. Notices of events come and go with their events.</summary>
internal static class News
{
    private const int YearsShown = 100;

    public static void Map(Routes routes)
    {
        routes.Get("/api/announcements", call => Current(call).Select(notice => new Announcement
        {
            id = notice.Id,
            category = notice.Category,
            title = notice.Title,
            startAt = RoundOf(call, notice)?.StartAt ?? call.World.Began,
            endAt = RoundOf(call, notice)?.EndAt ?? call.World.Began.AddYears(YearsShown),
            imagePath = notice.ImagePath,
            priority = notice.Priority,
            eventFlg = notice.EventFlg,
            oprRouletteId = notice.OprRouletteId,
        }).ToArray());

        // A player who has the list open can still read of an event that has just ended.
        routes.Get("/api/announcements/{id:int}/detail", call =>
            call.World.Content.News.FirstOrDefault(notice => notice.Id == call.Id())?.Detail ?? throw new Refusal(Refusal.NotFound, $"no notice {call.Id()}"));
    }

    private static IEnumerable<Notice> Current(Call call) => call.World.Content.News.Where(notice => notice.Event is null || RoundOf(call, notice) is not null);

    private static EventRound? RoundOf(Call call, Notice notice) =>
        notice.Event is { } name && call.World.Events.Running(name, call.Now) is { } round && Concerns(call, name, round) ? round : null;

    /// <summary>Whether the event comes to this player's town. The notice waits until it does, because a player would look for it in vain.</summary>
    private static bool Concerns(Call call, string name, EventRound round) => name switch
    {
        GiftedChildren.Name => GiftedChildren.IsNews(call, round),
        ParadeEvent.Name => Parades.IsInvited(call),
        HarborRequests.Campaign => HarborRequests.HasShip(call),
        _ => true,
    };
}

/// <summary>A notice as the content has it.</summary>
public sealed record Notice(
    int Id,
    string? Event,
    AnnouncementCategory Category,
    string Title,
    string ImagePath,
    int Priority,
    bool EventFlg,
    int? OprRouletteId,
    AnnouncementDetail Detail);
