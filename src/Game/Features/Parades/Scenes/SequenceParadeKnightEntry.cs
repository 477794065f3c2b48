using System.Collections;

namespace Marrowby;

/// <summary>The knight opens the event. The town's music waits for the knight's drums.</summary>
public class SequenceParadeKnightEntry : SequenceParadeEntry
{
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
        ClearRoad();
        return Watch(null, () => arrived);
    }
}
