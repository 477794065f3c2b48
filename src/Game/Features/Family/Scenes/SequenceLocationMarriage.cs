/*
 * Plays the two outcomes of a marriage with a family met nearby: the player's avatar leaves, or
 * the other moves in. Both flows run the success cut-in, the marriage scene from their base class,
 * the ticket and then the reward, and differ only in the scene. Initialize has to come before the
 * flow, which reads the fields it sets.
 */
using System.Collections;

namespace Marrowby;

/// <summary>An avatar leaves with a family that was met nearby.</summary>
public class SequenceLocationMarry : SequenceMarry
{
    private AvatarModel fromAvatar = null!;
    private bool canGetTicket;
    private bool isFirstTime;

    public void Initialize(AvatarModel from, AvatarModel to, int rankPoint, bool canGetTicket, bool isFirstTime) =>
        (fromAvatar, toAvatar, this.rankPoint, this.canGetTicket, this.isFirstTime) = (from, to, rankPoint, canGetTicket, isFirstTime);

    protected override IEnumerator Flow()
    {
        yield return MarriageSteps.PlaySuccessCutin(fromAvatar, toAvatar!);
        yield return PlayMarryCutin();
        // The flag is handed over and not tested here, so this step is yielded in either case.
        yield return SequenceLocationMatchingTicket.GenerateIf(canGetTicket);
        // A plain call and not a yield, so the flow ends without waiting for anything that the
        // reward shows.
        MarriageSteps.RewardMeeting(rankPoint, isFirstTime);
    }
}

/// <summary>An avatar of a family that was met nearby comes to live here.</summary>
public class SequenceLocationMarriageSuccess : SequenceMarriageSuccess
{
    private bool canGetTicket;
    private bool isFirstTime;

    /// <summary>
    /// Sets the avatars and points in fields inherited from the base class, whose marriage cut-in
    /// is played between the two steps shared with the other outcome.
    /// </summary>
    public void Initialize(AvatarModel from, AvatarModel to, int rankPoint, bool canGetTicket, bool isFirstTime) =>
        (fromAvatar, toAvatar, this.rankPoint, this.canGetTicket, this.isFirstTime) = (from, to, rankPoint, canGetTicket, isFirstTime);

    protected override IEnumerator Flow()
    {
        yield return MarriageSteps.PlaySuccessCutin(fromAvatar, toAvatar);
        yield return PlayMarriageCutin();
        yield return SequenceLocationMatchingTicket.GenerateIf(canGetTicket);
        MarriageSteps.RewardMeeting(rankPoint, isFirstTime);
    }
}
