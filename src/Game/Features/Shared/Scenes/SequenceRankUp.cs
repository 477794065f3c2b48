/*
 * Plays the rank-up cut-in, then brings the menu's mission button up to date and, unless told
 * otherwise, queues the trade tutorial. SetParameters must be called before the flow starts, as
 * the window gets both ranks from there.
 */
using System.Collections;

namespace Marrowby;

/// <summary>Celebrates a new rank of the town.</summary>
public class SequenceRankUp : SequenceBase
{
    private int oldRank;
    private int newRank;
    private bool ignoreTradeTutorial;

    protected internal override int Priority => 5;

    /// <param name="ignoreTradeTutorial">The harbour is explained later: the town isn't ready for it yet.</param>
    public void SetParameters(int oldRank, int newRank, bool ignoreTradeTutorial) =>
        (this.oldRank, this.newRank, this.ignoreTradeTutorial) = (oldRank, newRank, ignoreTradeTutorial);

    protected override IEnumerator Flow()
    {
        yield return PlayRankUpCutin();
        IngameController.IngamePanel?.Normal.Menu.UpdatePanelMissionButton();
        if (!ignoreTradeTutorial)
        {
            SequenceTradeUnlockTutorial.PlayWhenFree();
        }
    }

    private IEnumerator PlayRankUpCutin() => Await(done =>
    {
        var window = UIManager.Instance.PresentUI<CutinRankUpWindow>("CutinRankUp", null);
        window.Initialize(oldRank, newRank);
        // Combined delegates run in order: done is called first, which lets Flow go on, then the
        // progress displays are refreshed.
        window.onFinish = done + ProgressDisplays.Refresh;
    });
}
