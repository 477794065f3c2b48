using LocalDataBase;
using SQLite;

namespace Marrowby;

/// <summary>When the player was last told that the balloon can fly anew.</summary>
public class BalloonRecord : SqliteRecodeBase<BalloonRecord>
{
    /// <summary>The id of the balloon, whatever the name says.</summary>
    [Indexed]
    public int eventId { get; set; }

    public string? showedRefreshAt { get; set; }

    public static BalloonRecord? FindByEventId(int eventId) => DataService.FindBy<BalloonRecord>(nameof(eventId), eventId);
}

public class BalloonStorage : BaseSQLiteStorage<BalloonRecord>
{
    /// <summary>The player has been told now.</summary>
    public static void Record(int balloonId)
    {
        var record = BalloonRecord.FindByEventId(balloonId) ?? new BalloonRecord { eventId = balloonId };
        record.showedRefreshAt = GameTime.Now.ToString();
        record.Save();
    }

    /// <summary>The player hasn't been told since this balloon was made.</summary>
    public static bool ShouldShowRefreshing(BalloonModel balloon) =>
        BalloonRecord.FindByEventId(balloon.id!.Value) is not { showedRefreshAt: { } showedAt } || GameTime.Parse(showedAt) < balloon.createdAt;
}
