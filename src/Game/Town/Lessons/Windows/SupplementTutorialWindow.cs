/*
 * Shows the pages of one explanation once its assets have loaded. Initialize has to hand over the
 * tutorial before OnStarted runs, because the routine started there loads from it, waits frame by
 * frame, and then builds the pages and has the base class lay them out. From then on a page that
 * comes into the middle picks its title and animators by its sibling index, so both lists rely on
 * the order in which the pages were made. Leaving the window releases the assets and reports
 * completion a single time.
 */
using System.Collections;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>Explains something of the game, once, on pages with pictures.</summary>
public class SupplementTutorialWindow : PagingWindow
{
    private const int MaxPage = 20;
    private const int openPriority = 2;

    /// <summary>
    /// One entry for each page made, at the index the page has under the grid.
    /// </summary>
    private readonly List<string> titles = [];

    /// <summary>Of the draw machine: each page begins to move when it is seen first.</summary>
    private readonly List<List<Animator>> contentAnimators = [];

    [Authored("Holds the page's number.")]
    private SceneObject pageNumber = null!;

    [Authored("Where the loading icon turns.")]
    private SceneObject loadingPos = null!;

    private SupplementalTutorial tutorial = null!;

    /// <summary>Called once, when the player has read it. What it opens takes the window's place.</summary>
    public Action? onComplete { get; set; }

    /// <summary>It opens with its first page, and with those who play on it.</summary>
    protected override bool IsFilled =>
        base.IsFilled && titles.Count > 0 && Util.GetAllComponents<HouseholdView>(grid.Object.GetChild(0)).TrueForAll(static figure => figure.IsReady);

    /// <summary>
    /// Hides the controls until there are pages; ShowPages later decides on the arrows and the
    /// close button.
    /// </summary>
    public void Initialize(SupplementalTutorial tutorial)
    {
        this.tutorial = tutorial;
        title.Text = "";
        foreach (var part in (ReadOnlySpan<SceneObject>)[pageNumber, leftPager, rightPager, closeButton])
        {
            part.SetActive(false);
        }
    }

    public override void OnCloseButtonClicked()
    {
        Close();
        TellCompletion();
    }

    /// <summary>Makes the pages that the explanation has.</summary>
    public void PreparePage()
    {
        // Gaps in the numbering are skipped, not kept: with only Page00 and Page02 the list holds
        // two titles, and Page02 gets index 1.
        for (var i = 0; i < MaxPage; i++)
        {
            var name = $"Page{i:00}";
            if (tutorial.FindPage(name) is not { } template)
            {
                continue;
            }

            var key = $"SupplementTutorialTitle.{tutorial.asset}.{name}";
            titles.Add(Localization.Has(key) ? Localization.Get(key) : tutorial.title);
            var page = Util.InstantiateTo(grid.Object, template);
            if (tutorial.category == SupplementalTutorialModel.Categories.Garapon)
            {
                var animators = Util.GetAllComponents<Animator>(page);
                // Held still here, so that an animation doesn't run unseen on a later page;
                // Animate starts it.
                animators.ForEach(static animator => animator.Enabled = false);
                contentAnimators.Add(animators);
            }
        }

        title.Text = titles.Count > 0 ? titles[0] : tutorial.title;
        Animate(0);
        pageNumber.SetActive(true);
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        StartRoutine(WaitForAssets());
    }

    protected override void OnSliderOnCenter(SceneObject page)
    {
        var index = page.SiblingIndex;
        if (index < titles.Count)
        {
            title.Text = titles[index];
        }

        Animate(index);
        base.OnSliderOnCenter(page);
    }

    /// <summary>
    /// Plays with a priority, where the base class would sound immediately.
    /// </summary>
    protected override void PlayOpenSound()
    {
        if (SoundManager.Exist)
        {
            SoundManager.Instance.PlaySound(OpenSe, openPriority);
        }
    }

    protected override void OnGone()
    {
        tutorial.UnloadAsset();
        TellCompletion();
    }

    private void TellCompletion()
    {
        // Cleared before the call, so the second report, from OnGone after the close button, finds
        // null and does nothing.
        var tell = onComplete;
        onComplete = null;
        tell?.Invoke();
    }

    private IEnumerator WaitForAssets()
    {
        var icon = LoadingIcon.InstantiateTo(loadingPos);
        tutorial.LoadAsset();
        while (!tutorial.AssetIsReady)
        {
            yield return null;
        }

        icon.Destroy();
        PreparePage();
        ShowPages();
    }

    private void Animate(int index)
    {
        // Other categories leave the list empty, so nothing happens for them.
        if (index < contentAnimators.Count)
        {
            contentAnimators[index].ForEach(static animator => animator.Enabled = true);
        }
    }
}
