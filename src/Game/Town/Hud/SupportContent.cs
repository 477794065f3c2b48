/*
 * Shows a ratio together with words that fold away by themselves. Show fills both labels and
 * starts the Preview routine, a tap starts it anew, and Hide stops it and switches everything off.
 * The flag isUnfolded says that a preview has begun and not yet run to its end, from which
 * OnEnabled knows whether to begin again.
 */
using System.Collections;
using System.Globalization;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>How much more beginners gain. The words unfold for a while, then only the number stays. A tap on it unfolds them again.</summary>
public class SupportContent : Component
{
    private const int framesUntilMeasured = 5;

    [Authored("What is going on.")]
    private Label descriptionLabel = null!;

    [Authored("Unfolds the words: states \"Show\" and \"Hide\".")]
    private Animator descriptionAnimator = null!;

    [Authored]
    private SceneObject descriptionBackground = null!;

    [Authored("\"1.5\".")]
    private Label ratioLabel = null!;

    [Authored]
    private SceneObject ratioBackground = null!;

    [Authored("Seconds for which the words stay.")]
    private float supportDescriptionPreviewTime = 4;

    private Routine? preview;
    private bool isUnfolded;

    public void Show(OprBeginnerSupport support)
    {
        descriptionLabel.Text = support.description;
        // The invariant culture keeps the dot in every language, and a whole ratio loses its
        // decimals: 1.5 gives "1.5", 2 gives "2".
        ratioLabel.Text = string.Format(CultureInfo.InvariantCulture, "{0:0.#}", support.pointRatio);
        Unfold();
    }

    public void OnRatioClicked() => Unfold();

    public void Hide()
    {
        // A stopped routine never reaches its last line, so the flag is cleared by hand; otherwise
        // OnEnabled would bring the words back.
        isUnfolded = false;
        StopRoutine(preview);
        SetActive(false);
    }

    /// <summary>Words that were hidden with the HUD have their time once more, or they would never fold up.</summary>
    protected override void OnEnabled()
    {
        if (isUnfolded)
        {
            preview = StartRoutine(Preview());
        }
    }

    private void Unfold()
    {
        // Without this the older routine would fold the words too early: with 4 seconds, a tap
        // after 3 would leave them only 1 more.
        StopRoutine(preview);
        preview = StartRoutine(Preview());
    }

    private void SetActive(bool active)
    {
        descriptionLabel.Object.SetActive(active);
        descriptionBackground.SetActive(active);
        ratioLabel.Object.SetActive(active);
        ratioBackground.SetActive(active);
    }

    private IEnumerator Preview()
    {
        isUnfolded = true;
        SetActive(true);
        // The number shows at once, while the words stay off for the first frames of "Show" and
        // are switched on after the loop.
        descriptionLabel.Object.SetActive(false);
        descriptionBackground.SetActive(false);
        descriptionAnimator.Play("Show");
        for (var i = 0; i < framesUntilMeasured; i++)
        {
            yield return null;
        }

        SetActive(true);
        yield return new WaitForSeconds(supportDescriptionPreviewTime);
        descriptionAnimator.Play("Hide");
        isUnfolded = false;
    }
}
