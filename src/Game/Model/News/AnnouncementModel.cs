using System.Globalization;
using Data;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>A notice to all players. What it says in full is fetched when the player opens it.</summary>
public class AnnouncementModel(Announcement data)
{
    public const int CheckAnnouncementSpanHour = 6;

    private const string checkedKey = AppConfig.PlayerPrefsKeyPrefix + "Checked Announcement Date";

    public int Id => data.id;

    public AnnouncementCategory Category => data.category;

    public string Title => data.title;

    public GameTime StartAt => data.startAt;

    public GameTime EndAt => data.endAt;

    public int priority => data.priority;

    public bool eventFlg => data.eventFlg;

    public int? OprRouletteId => data.oprRouletteId;

    /// <summary>The event that the prizes of its roulette help with, if it tells of such a roulette.</summary>
    public OprRoulette.RelatedEvent? KingTrend =>
        OprRoulette.ActiveCrystalRoulettes.Find(roulette => roulette.id == OprRouletteId && roulette.HasKingTrend)?.relatedEvent;

    /// <summary>The banner's address; empty when it has none.</summary>
    public string ImagePath => string.IsNullOrEmpty(data.imagePath) ? "" : AssetConfig.BaseUrl + "/" + data.imagePath;

    public bool IsAttachedImage => ImagePath.Length > 0;

    public static Promise<List<AnnouncementModel>> Index() =>
        Api.AnnouncementApi.Index().Select(static found => found.ConvertAll(static one => new AnnouncementModel(one)));

    public static Promise<AnnouncementDetailModel> Detail(int announcementId) =>
        Api.AnnouncementApi.Detail(announcementId).Select(static detail => new AnnouncementDetailModel(detail));

    /// <summary>
    /// Whether the window opens by itself: something has begun since the last check, or that was long ago. Every check
    /// counts, whatever it answers.
    /// </summary>
    public static bool CanDisplayAnnouncement(List<AnnouncementModel> announcements)
    {
        var (key, now) = (checkedKey + (Game.User?.Id ?? 0), GameTime.Now);
        var lastCheckedAt = DateTimeOffset.TryParse(Preferences.GetString(key, ""), CultureInfo.InvariantCulture, out var kept)
            ? (GameTime)kept
            : (GameTime)DateTimeOffset.UnixEpoch;
        Preferences.SetString(key, now.ToString());
        Preferences.Save();
        return announcements.Count > 0
            && (lastCheckedAt.AddHours(CheckAnnouncementSpanHour) < now || announcements.Exists(one => lastCheckedAt < one.StartAt && one.StartAt < now));
    }
}
