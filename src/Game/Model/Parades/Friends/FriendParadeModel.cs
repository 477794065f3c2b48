/*
 * Wraps the record of a friend's parade and fetches pages of parades to join or already joined.
 * The counts are read from the record each time, so when ParadeParticipationSummaryModel changes
 * OptionalAvatarCount, AvailableCount follows.
 */
using Api;

namespace Marrowby;

/// <summary>A friend's parade, seen from outside.</summary>
public class FriendParadeModel(Data.FriendParade data)
{
    public int Id => data.id;

    public ParadeNobleType NobleType => data.nobleType;

    public bool IsPrince2 => data.isPrince2;

    public ParadeSummaryModel Summary { get; } = new(data.summary);
    public ParadeUserModel User { get; } = new(data.user);

    /// <summary>
    /// Writes into the record: with 5 places and 3 taken, adding 2 leaves AvailableCount at 0.
    /// </summary>
    public int OptionalAvatarCount
    {
        get => data.optionalAvatarCount;
        set => data.optionalAvatarCount = value;
    }

    /// <summary>Free places.</summary>
    public int AvailableCount => data.maxOptionalAvatarCount - data.optionalAvatarCount;

    /// <summary>
    /// Stands still after the end: a parade from 10:00 to 12:00 shows one hour at 11:00 and two at
    /// 15:00.
    /// </summary>
    public TimeSpan ElapsedTime => (data.endAt < GameTime.Now ? data.endAt : GameTime.Now) - data.startedAt;

    /// <summary>Those that the player can join.</summary>
    public static Promise<ParadeParticipationSummaryPagerModel> Participables(int page) =>
        ParadeParticipationApi.Participables(page).Select(static data => new ParadeParticipationSummaryPagerModel(data));

    /// <summary>Parades of friends that the player's family has joined.</summary>
    public static Promise<ParadeParticipationSummaryPagerModel> Participations(int page) =>
        ParadeParticipationApi.Index(page).Select(static data => new ParadeParticipationSummaryPagerModel(data));
}
