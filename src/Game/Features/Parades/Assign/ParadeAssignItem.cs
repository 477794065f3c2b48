/*
 * Draws a candidate's card in the assign list, with marks for membership, boredom and choice, and
 * a label telling how well the candidate fits the current order. The controller fills a card by
 * index and passes two callbacks; a tap only reports back, and the controller then sets Selection
 * from its own decision. ParadeAssignDecorator holds the boredom rule and the pose that list,
 * detail page and controller share.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>A candidate.</summary>
public class ParadeAssignItem : ParadeMemberCard
{
    [Authored("Tells that the candidate stands in the parade already.")]
    private SceneObject joinedLabel = null!;

    [Authored]
    private SceneObject boredLabel = null!;

    [Authored]
    private SceneObject selectionMark = null!;

    [Authored]
    private ParadeAssignFulfillmentLabel fulfillmentLabel = null!;

    [Authored]
    private Button detailButton = null!;

    private Action<ParadeAssignItem>? onSelectAvatar;
    private Action<ParadeAssignItem>? onDetailAvatar;

    /// <summary>
    /// Kept in the mark's active flag alone, so what is seen and what is read can't differ.
    /// </summary>
    public bool Selection
    {
        get => selectionMark.IsActiveSelf;
        set => selectionMark.SetActive(value);
    }

    public void Initialize(ParadeMemberModel member, ParadeMemberComparer comparer, bool joined, bool selected, Action<ParadeAssignItem> onSelectAvatar,
        Action<ParadeAssignItem> onDetailAvatar)
    {
        (this.onSelectAvatar, this.onDetailAvatar, Selection) = (onSelectAvatar, onDetailAvatar, selected);
        joinedLabel.SetActive(joined);
        boredLabel.SetActive(ParadeAssignDecorator.IsBored(member, joined));
        detailButton.Enabled = !member.IsButler;
        // The label needs the loaded avatar, so it is filled in a callback, as is the pose.
        Show(member, _ => ParadeAssignDecorator.GetAnimationRequest(comparer, member, joined), avatar => fulfillmentLabel.Initialize(member, avatar, comparer));
    }

    public void OnSelect() => onSelectAvatar?.Invoke(this);

    public void OnDetailButtonClick() => onDetailAvatar?.Invoke(this);

    protected override void SetActiveAvatar(bool active)
    {
        base.SetActiveAvatar(active);
        // Hidden along with the avatar, whose values it shows.
        fulfillmentLabel.Object.SetActive(active);
    }
}

/// <summary>How well a candidate does by the order in force.</summary>
public class ParadeAssignFulfillmentLabel : Component
{
    [Authored]
    private AvatarAbilityLabel charmLabel = null!;

    [Authored]
    private SceneObject fulfillmentView = null!;

    [Authored]
    private ParadeFaceIcon fulfillmentFaceIcon = null!;

    [Authored]
    private Label gradeLabel = null!;

    public void Initialize(ParadeMemberModel member, AvatarModel avatar, ParadeMemberComparer comparer)
    {
        // Exactly one of the two is visible: charm when sorting by charm, otherwise face and
        // grade.
        charmLabel.Object.SetActive(comparer.IsCharmKey);
        fulfillmentView.SetActive(!comparer.IsCharmKey);
        charmLabel.InitializeAsCharm();
        charmLabel.SetAvatar(avatar);
        fulfillmentFaceIcon.Initialize(ParadeComparerDecorator.NobleType(comparer));
        // The recommended order shows its label alone; other orders put the sub key's name before
        // the aptitude mark.
        gradeLabel.Text = comparer.IsRecommendSubKey ? EvtParadeReceptionDecorator.RecommendLabel(comparer.GradeOf(member))
            : $"{ParadeComparerDecorator.SubKey(comparer)} {EvtParadeReceptionDecorator.AptitudeMark(comparer.GradeOf(member))}";
    }
}

/// <summary>
/// Members without an avatar id never count as bored, and neither do those who have joined.
/// </summary>
public static class ParadeAssignDecorator
{
    /// <summary>Whether the candidate must be cured of boredom before joining. Members who have joined may stay.</summary>
    public static bool IsBored(ParadeMemberModel member, bool joined) =>
        !joined && member.AvatarId is { } id && Game.User.ParadeBundle.FindOrCreateManneri(id).IsManneri;

    /// <summary>The pose that shows how well the candidate would do. Members who have joined hold their flags.</summary>
    public static AnimationRequest GetAnimationRequest(ParadeMemberComparer comparer, ParadeMemberModel member, bool joined)
    {
        // Boredom outranks aptitude: a bored candidate looks tired even if the grade is high.
        if (IsBored(member, joined))
        {
            return AnimationRequest.Avatar.Tired("");
        }

        // The charm order has no aptitude pose, so candidates stand idle.
        var request = comparer.IsCharmKey ? AnimationRequest.Idle() : EvtParadeReceptionDecorator.AptitudeAnimation(comparer.GradeOf(member));
        return joined ? request with { overrideName = member.AnimationSet } : request;
    }
}
