/*
 * Reports the new level to the trackers, gathers the family, then holds the flow until the cut-in
 * window calls back. The levels are read only once the flow runs, so SetParameters has to come
 * before the queue is started.
 */
using System.Collections;

namespace Marrowby;

/// <summary>Celebrates a new level of the player.</summary>
public class SequenceLevelUp : SequenceBase
{
    /// <summary>Levels that tell advertisers how far their players come.</summary>
    private static readonly int[] reportedLevels = [5, 9, 10, 20, 30, 40, 50];

    private int oldLevel;
    private int newLevel;

    protected internal override int Priority => 6;

    public void SetParameters(int oldLevel, int newLevel) => (this.oldLevel, this.newLevel) = (oldLevel, newLevel);

    protected override IEnumerator Flow()
    {
        // Level 10 is sent under its own point, 20 under the shared one; 11 isn't listed, so
        // IndexOf gives -1 and only the trackers below hear of it.
        if (Array.IndexOf(reportedLevels, newLevel) >= 0)
        {
            ConversionHelper.SendLtvWithLevel(newLevel == 10 ? NativeConfig.ConversionPlugin.CVPOINT_ID_LV10 : NativeConfig.ConversionPlugin.CVPOINT_ID_LVUP, newLevel);
        }

        AnalyticsHelper.TrackEventArrivalLevel(newLevel);
        SocialNetworkHelper.AppEventArrivalLevel(newLevel);
        AttributionHelper.AppEventArrivalLevel(newLevel);
        yield return FamilyCheer.Gather();
        yield return PlayLevelUpCutin();
    }

    private IEnumerator PlayLevelUpCutin() => Await(done =>
    {
        var window = UIManager.Instance.PresentUI<CutinLevelUpWindow>("CutinLevelUp", null);
        window.Initialize(oldLevel, newLevel);
        // Without done the wait in Await would never end, and the scenes queued behind would stay
        // stuck.
        window.onFinish = done + ProgressDisplays.Refresh;
    });
}
