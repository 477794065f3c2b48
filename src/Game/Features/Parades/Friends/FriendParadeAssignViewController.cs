/*
 * Settles changes to the family's members in one friend's parade. Assign asks first about an OB
 * who would be removed, then sends a pure addition straight on, while any removal goes through a
 * crystal question in ConfirmRemove. Both ways end in ExecuteAssign, which updates the bundle and
 * the field before it leaves the page. AssignOb shares the update but not the leaving. The caller
 * keeps the controller and reads IsListOutdated after the page has closed.
 */
using System.Numerics;

namespace Marrowby;

/// <summary>Lets the player choose who goes to a friend's parade. Going doesn't bore the members, but calling one back costs crystals.</summary>
public class FriendParadeAssignViewController : AbstractParadeAssignViewController
{
    private readonly ParadeParticipationSummaryModel participation;

    public FriendParadeAssignViewController(ParadeAssignView view, ParadeParticipationSummaryModel participation)
        : base(view, Choice(participation))
    {
        this.participation = participation;
        Initialize(participation.Parade.NobleType, participation.Members);
        view.FriendUserLabel.IsActive = true;
        view.FriendUserLabel.UserName = participation.Parade.User.Nickname;
        view.SetTitle("ParadeAssignView.NavigationTitle.Friend");
    }

    /// <summary>The list below is out of date: the server has refused something, or everybody was called back, so that the parade can be joined anew.</summary>
    public bool IsListOutdated => IsConflicted || participation.IsOver;

    /// <summary>
    /// The lists are the difference to the members already there. Nothing is sent before the
    /// question about an OB is answered.
    /// </summary>
    protected override void Assign(List<ParadeMemberModel> addMembers, List<ParadeMemberModel> removeMembers) =>
        ConfirmRemoveOb(removeMembers.Exists(static member => member.IsOb)).Done(_ =>
        {
            if (removeMembers.Count == 0)
            {
                ExecuteAssign(participation.AssignMembers(addMembers, removeMembers));
            }
            else
            {
                ConfirmRemove(addMembers, removeMembers);
            }
        });

    /// <summary>
    /// Gets UpdateParticipation alone as its ending, so this class does not call view.Back() after
    /// hiring.
    /// </summary>
    protected override void AssignOb() => HireOb("Ob.Friend.Confirm", participation.AssignOb, UpdateParticipation);

    /// <summary>
    /// Static, because the base constructor needs the result before this object's own fields are
    /// set. The limit adds the seats its own members hold to the free ones: with 3 free and 2
    /// members there, 5 may be chosen.
    /// </summary>
    private static ParadeAssignDetailWindowParameter Choice(ParadeParticipationSummaryModel participation) => new()
    {
        isMandatory = false,
        maxAvailableAvatarCount = participation.Parade.AvailableCount + participation.Members.Count,
        isPrince2 = participation.Parade.IsPrince2,
        paradeUserRank = participation.Parade.User.MstRank,
        isSeatAvailabilityLabelType = true,
    };

    private void ConfirmRemove(List<ParadeMemberModel> addMembers, List<ParadeMemberModel> removeMembers)
    {
        // The price is per head: calling back 2 members costs twice participationRemoveCrystal,
        // however many are added in the same request.
        var crystals = Setting.participationRemoveCrystal * removeMembers.Count;
        var question = ButlerUseCrystalWindow.GenerateYesNo(crystals, Text("RemoveByCrystal.Confirm"));
        // The crystals are applied after the request is done, not when the player agrees. A
        // conflict closes the question instead, so a refused change costs nothing here.
        question.onUseCrystal = apply => ExecuteAssign(participation.AssignMembers(addMembers, removeMembers).Conflict(_ => question.Close()))
            .Done(_ => apply(crystals, Vector3.Zero));
    }

    /// <summary>
    /// Returns the request so that ConfirmRemove can add its own step. The participation is updated
    /// before Back, so the page that reappears reads the new state.
    /// </summary>
    private Promise<ParadeParticipationSummaryModel> ExecuteAssign(Promise<ParadeParticipationSummaryModel> request) => Send(request).Done(_ =>
    {
        UpdateParticipation();
        view.Back();
    });

    private void UpdateParticipation()
    {
        Game.User.ParadeBundle.UpdateParticipation(participation);
        IngameController.Parade!.UpdateParticipations(false);
    }
}
