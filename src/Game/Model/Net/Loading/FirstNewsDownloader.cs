/*
 * Tracks the requests for the first news under one shared progress. The base constructor adds the
 * whole tag list to the total, and each method ticks off its tag when the request it was given
 * succeeds.
 */
namespace Marrowby;

/// <summary>What the player hears first when the town is there.</summary>
public sealed class FirstNewsDownloader() : BulkDownloader([.. tags])
{
    private static readonly string[] tags = ["Announcements", "FlushPoolingPoint", "AvatarFiance", "NpcSpouseSchedule", "InvitationReward"];

    public Promise<T> Annoucements<T>(Promise<T> request) => AddToProgress(request, "Announcements");

    public Promise<T> FlushPoolingPoint<T>(Promise<T> request) => AddToProgress(request, "FlushPoolingPoint");

    /// <summary>
    /// The tag differs from the method's name here; what it has to match is the entry in tags.
    /// </summary>
    public Promise<T> FianceAvatars<T>(Promise<T> request) => AddToProgress(request, "AvatarFiance");

    public Promise<T> NpcSpouseSchedules<T>(Promise<T> request) => AddToProgress(request, "NpcSpouseSchedule");

    public Promise<T> InvitationRecieveReward<T>(Promise<T> request) => AddToProgress(request, "InvitationReward");
}
