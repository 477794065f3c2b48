/*
 * Shows whether praise is welcome and opens the praise window when tapped at home. Initialize sets
 * the face from the owner's rank and setting, UpdateEffect lights the board, and OpenWindow puts
 * the light out. While the window is open it reports each switch to SwitchBoardIcon, so the board
 * turns before the setting is saved.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>The board beside the nursery. It tells whether visitors may praise the children, and shines when some have.</summary>
public class NurseryPraiseBoard : FieldObject
{
    /// <summary>
    /// At level 5 the whole board is hidden, at 6 it shows.
    /// </summary>
    private const int shownFromRank = 6;

    [Authored("Its face while praise is welcome.")]
    private SceneObject okBoardIcon = null!;

    [Authored("Its face while it isn't.")]
    private SceneObject noBoardIcon = null!;

    [Authored("Praise waits.")]
    private SceneObject effectAnimationObject = null!;

    [Authored("Shown until the player has learned what the board is for.")]
    private SceneObject iconEffect = null!;

    /// <summary>
    /// Stays set after the window has closed, so it is tested with IsAlive.
    /// </summary>
    private NurseryPraiseWindow? window;

    /// <summary>It is drawn as a part of the nursery, but takes its own taps.</summary>
    public override int RaycastPriority(List<SceneObject> hitObjs) => 1;

    public void Initialize()
    {
        var owner = IngameController.Instance!.User;
        Object.SetActive(owner.Rank.Level >= shownFromRank);
        SwitchBoardIcon(owner.subStatus!.Praisable);
        // The hint gives way to the effect if that is already on; UpdateEffect likewise turns the
        // hint off.
        iconEffect.SetActive(SceneContext.IsHome && !effectAnimationObject.IsActiveSelf && !owner.IsDoneSupplementalTutorial(SupplementalTutorialModel.Categories.FriendNursery));
    }

    public void UpdateEffect()
    {
        // With the window open the board isn't lit, since the player is already there.
        if (!window.IsAlive())
        {
            iconEffect.SetActive(false);
            effectAnimationObject.SetActive(true);
        }
    }

    public override void OnTap(bool isHome)
    {
        if (isHome && !window.IsAlive())
        {
            TutorialManager.Instance.Insert(SupplementalTutorialModel.Categories.FriendNursery, OpenWindow, extraTerm: true);
        }
    }

    private void OpenWindow()
    {
        effectAnimationObject.SetActive(false);
        iconEffect.SetActive(false);
        window = UIManager.Instance.PresentUI<NurseryPraiseWindow>();
        window.Initialize();
        window.onSwitchPraisable = SwitchBoardIcon;
    }

    private void SwitchBoardIcon(bool praisable)
    {
        okBoardIcon.SetActive(praisable);
        noBoardIcon.SetActive(!praisable);
    }
}
