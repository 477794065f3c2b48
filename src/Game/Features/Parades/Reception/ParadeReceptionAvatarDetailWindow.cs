/*
 * Shows the candidates for a reception in detail and lets the player decide on one. The window
 * only passes its arguments on to the widget, which sets up the chart, marks the reception and
 * then shows the member.
 */
using Marrowby.Engine;

namespace Marrowby;

public class ParadeReceptionAvatarDetailWindow : WindowUI
{
    [Authored]
    private ParadeReceptionAvatarDetailWidget avatarWidget = null!;

    public void Initialize(EvtParadeReception reception, ParadeMemberModel member, List<ParadeMemberModel> members, Action<ParadeMemberModel> onDecieded) =>
        avatarWidget.Initialize(reception, member, members, onDecieded);
}

/// <summary>A member who could receive the angry noble.</summary>
public class ParadeReceptionAvatarDetailWidget : ParadeAvatarDetailWidget
{
    private EvtParadeReception evtParadeReception = null!;
    private Action<ParadeMemberModel> onDecieded = null!;

    protected override bool IsBored => CurrentMember.IsManneri;

    /// <summary>
    /// Graded for the avatar on show, so the pose changes with the avatar.
    /// </summary>
    protected override AnimationRequest Pose => EvtParadeReceptionDecorator.ReceptionAnimation(evtParadeReception.GetAptitudeGrade(avatar), CurrentMember);

    public void Initialize(EvtParadeReception reception, ParadeMemberModel member, List<ParadeMemberModel> members, Action<ParadeMemberModel> onDecieded)
    {
        (evtParadeReception, this.onDecieded) = (reception, onDecieded);
        // The chart needs its receptions before Show, because drawing an avatar grades it against
        // them.
        conditionView.Initialize(Game.User.Rank, Game.User.ParadeBundle.Parade!.IsPrince2);
        conditionView.SetCurrentNobleReception(reception.nobleType, reception.receptionType);
        Show(member, members);
    }

    /// <summary>
    /// Hands over the member on show now, who may differ from the one the window was opened with.
    /// Closing the window is left to the callback.
    /// </summary>
    public void OnDecideButtonClicked() => onDecieded(CurrentMember);
}
