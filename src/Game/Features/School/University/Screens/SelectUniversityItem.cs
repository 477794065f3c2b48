/*
 * Draws one entry of the university list and reports taps on it. Initialize comes first, since
 * UpdateView and OnTap use the MstUniversity that it stores; UpdateView can then run again
 * whenever the avatar or the choice changes.
 */
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>A university in the list. It is pale when the examinee cannot go there.</summary>
public class SelectUniversityItem : Component
{
    [Authored]
    private UniversityNameView universityName = null!;

    [Authored("Makes it pale.")]
    private SceneObject halfTone = null!;

    [Authored("Shown while it is chosen.")]
    private SceneObject selectObject = null!;

    [Authored]
    private SceneObject lockedUniversity = null!;

    [Authored("What opens it.")]
    private Label lockMessageLabel = null!;

    [Authored("Answers a tap.")]
    private Animator animator = null!;

    public MstUniversity MstUniversity { get; private set; } = null!;

    public Action<MstUniversity>? onSelect { get; set; }

    public void Initialize(MstUniversity mst)
    {
        MstUniversity = mst;
        universityName.Show(mst);
        lockedUniversity.SetActive(!mst.IsOpenToPlayer);
        // The first reason that holds wins: the lock, then the level, then the rank. With level 30
        // required and a player at 25, the level is named even if the rank is short too.
        lockMessageLabel.Text = mst.IsLocked() ? Localization.Get("SelectUniversityItem.LockedUniversity")
            : mst.RequiredLevel > Game.User.Level ? string.Format(Localization.Get("University.RequiredLevel.Message"), mst.RequiredLevel)
            : MstRankDecorator.RankText(MstRank.FindByRankLevel(mst.RequiredRankLevel)!, isNewLine: false);
    }

    public void UpdateView(AvatarModel avatar, bool isSelect)
    {
        selectObject.SetActive(isSelect);
        halfTone.SetActive(!MstUniversity.IsOpenToPlayer || !MstUniversity.IsRequirementsMet(avatar));
    }

    public void OnTap()
    {
        // Time 0 starts the animation over when taps follow quickly.
        animator.Play("Start", normalizedTime: 0);
        onSelect?.Invoke(MstUniversity);
    }
}
