/*
 * Gathers the family and shows the cut-in; only when its window has called back do the mission
 * button and the town's features follow. SetParameters has to come before the flow starts.
 */
using System.Collections;

namespace Marrowby;

/// <summary>Celebrates a new rank of the town.</summary>
public class SequenceRankUp : SequenceBase
{
    private int oldRank;
    private int newRank;
    private bool isTownLoading;

    /// <summary>
    /// Sorted ahead of a new level, which has 6, when both wait as a run begins.
    /// </summary>
    protected internal override int Priority => 5;

    /// <param name="isTownLoading">The town isn't ready yet for what the features have to show.</param>
    public void SetParameters(int oldRank, int newRank, bool isTownLoading) =>
        (this.oldRank, this.newRank, this.isTownLoading) = (oldRank, newRank, isTownLoading);

    protected override IEnumerator Flow()
    {
        yield return FamilyCheer.Gather();
        yield return PlayRankUpCutin();
        IngameController.IngamePanel?.Normal.Menu.UpdatePanelMissionButton();
        if (!isTownLoading)
        {
            foreach (var feature in TownFeature.All)
            {
                // An exception here ends the loop: later features aren't told, and the scene
                // counts as stopped, not finished.
                feature.OnRankCelebrated();
            }
        }
    }

    private IEnumerator PlayRankUpCutin() => Await(done =>
    {
        var window = UIManager.Instance.PresentUI<CutinRankUpWindow>("CutinRankUp", null);
        window.Initialize(oldRank, newRank);
        window.onFinish = done + ProgressDisplays.Refresh;
    });
}
