using System.Collections;
using System.Numerics;

namespace Marrowby;

/// <summary>The knight opens the event. The town's music waits for the knight's drums.</summary>
public class SequenceParadeKnightEntry : SequenceParadeEntry
{
    /// <summary>Towards the place beside the stage to which the knight runs on, so that the first words are in sight.</summary>
    private static readonly Vector3 offset = new(-160, -60, 0);

    protected override IEnumerator Flow()
    {
        BgmManager.Instance.Stop();
        yield return EntryKnight();
        SoundUtil.PlayBGMWithUserRank(Game.User.Rank.Level, isForceChenge: false, isLock: false);
    }

    private IEnumerator EntryKnight()
    {
        var arrived = false;
        troopsHandler.Enter(() => arrived = true);
        return Watch(new FollowCamera.Target(troopsHandler.Troops.Object, offset), null, () => arrived);
    }
}
