/*
 * Shows one candidate of an assign screen on a page of its own, where they can be chosen or
 * dropped. The window only hands its parameters to the widget, which works on the same choice
 * object as the list behind it. The comparer in that object must be set before Initialize, as it
 * is once the candidates have been sorted.
 */
using Marrowby.Engine;

namespace Marrowby;

public class ParadeAssignAvatarDetailWindow : WindowUI
{
    [Authored]
    private ParadeAssignAvatarDetailWidget avatarWidget = null!;

    public void Initialize(ParadeAssignDetailWindowParameter parameter, ParadeMemberModel member) => avatarWidget.Initialize(parameter, member);
}

/// <summary>A candidate, who can be chosen from here too.</summary>
public class ParadeAssignAvatarDetailWidget : ParadeAvatarDetailWidget
{
    [Authored("Chooses the candidate.")]
    private SceneObject joinButton = null!;

    [Authored("Takes the choice back.")]
    private SceneObject leaveButton = null!;

    [Authored("Tells that the candidate stands in the parade already.")]
    private SceneObject joined = null!;

    [Authored]
    private ParadeSeatSummary summary = null!;

    private ParadeAssignDetailWindowParameter choice = null!;

    /// <summary>
    /// Goes by the line-up at the start, so it stays true for a member whose removal is chosen but
    /// not confirmed.
    /// </summary>
    public bool Joined => choice.originalSelectedMembers.Contains(CurrentMember);

    protected override bool IsBored => ParadeAssignDecorator.IsBored(CurrentMember, Joined);

    protected override AnimationRequest Pose => ParadeAssignDecorator.GetAnimationRequest(choice.comparer!, CurrentMember, Joined);

    public void Initialize(ParadeAssignDetailWindowParameter parameter, ParadeMemberModel member)
    {
        // Stored first, because Joined, IsBored and Pose read it.
        choice = parameter;
        conditionView.Initialize(choice.paradeUserRank, choice.isPrince2);
        UpdateCurrentNobleMark();

        Show(member, choice.availableMembers);
    }

    public override void UpdateWidget()
    {
        base.UpdateWidget();
        UpdateJoined();
    }

    public void OnJoinButton()
    {
        // The result is ignored, since the choice may be refused when places are full or the
        // candidate is bored. UpdateJoined reads the list instead.
        choice.selectAction(CurrentMember, joinButton.Position);
        UpdateJoined();
    }

    private void UpdateCurrentNobleMark()
    {
        if (choice.comparer!.NobleTypeFromCurrentKey is { } noble)
        {
            conditionView.SetCurrentNobleReception(noble, choice.comparer.ReceptionTypeFromCurrentSubKey);
        }
    }

    private void UpdateJoined()
    {
        var isChosen = choice.selectedMembers.Contains(CurrentMember);
        joinButton.SetActive(!isChosen);
        leaveButton.SetActive(isChosen);
        joined.SetActive(Joined);
        summary.Show(choice, showCommonNumber: false);
    }
}
