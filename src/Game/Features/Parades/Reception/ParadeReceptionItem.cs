/*
 * Card of one candidate in the reception list, with a grade, a mark for boredom and a mark for
 * being selected. The card decides nothing itself: it reports taps through the two callbacks given
 * to Initialize, and the owner sets Selection.
 */
using Marrowby.Engine;
using AptitudeGrade = Data.ParadeReception.AptitudeGrade;

namespace Marrowby;

/// <summary>A member, and how well the member would do at the reception.</summary>
public class ParadeReceptionItem : ParadeMemberCard
{
    [Authored]
    private SceneObject selectionMark = null!;

    [Authored]
    private SceneObject boredLabel = null!;

    [Authored]
    private Label gradeLabel = null!;

    /// <summary>
    /// Null until Initialize, and a tap before then does nothing.
    /// </summary>
    private Action<ParadeReceptionItem>? onSelect;
    private Action<ParadeReceptionItem>? onDetail;

    /// <summary>
    /// Kept in the mark's own active state, so there is no second flag that could disagree with it.
    /// </summary>
    public bool Selection
    {
        get => selectionMark.IsActiveSelf;
        set => selectionMark.SetActive(value);
    }

    public void Initialize(ParadeMemberModel member, AptitudeGrade grade, Action<ParadeReceptionItem> onSelect, Action<ParadeReceptionItem> onDetail)
    {
        // A butler is refused before anything is set, so the caller has to filter butlers out.
        if (member.IsButler)
        {
            throw new ArgumentException("Butler can not be assign to reception.");
        }

        (this.onSelect, this.onDetail) = (onSelect, onDetail);
        boredLabel.SetActive(member.IsManneri);
        gradeLabel.Text = EvtParadeReceptionDecorator.AptitudeMark(grade);
        Show(member, _ => EvtParadeReceptionDecorator.ReceptionAnimation(grade, member));
    }

    public void OnSelect() => onSelect?.Invoke(this);

    public void OnDetailButtonClick() => onDetail?.Invoke(this);

    protected override void SetActiveAvatar(bool active)
    {
        base.SetActiveAvatar(active);
        // The grade is shown and hidden together with the avatar.
        gradeLabel.Object.SetActive(active);
    }
}
