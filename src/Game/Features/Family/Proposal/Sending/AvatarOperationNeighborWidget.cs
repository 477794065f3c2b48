/*
 * Works out how the visitor's avatar and an avatar of the visited town stand to each other, and
 * shows the comment and buttons that fit. CheckProposeState derives the state afresh from two
 * collections, the player's own proposals and those of the neighbour, and UpdateWidget turns it
 * into what is visible. The button handlers send, withdraw or give up a proposal. When the server
 * has agreed, both collections must be changed before UpdateWidget runs again, as the state is
 * read from them and stored nowhere.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>
/// On the page about an avatar of the town that is visited: whether the visitor may propose to it, and how an earlier proposal stands.
/// </summary>
public class AvatarOperationNeighborWidget : GuestAvatarOperation
{
    private const string texts = "AvatarOperationNeighborWidget.";

    /// <summary>How the maid takes each of her answers.</summary>
    private static readonly string[] maidMoods =
        [AnimationRequest.hateTag, AnimationRequest.workingTag, AnimationRequest.hateTag, AnimationRequest.skillfulTag, AnimationRequest.working3Tag, AnimationRequest.hateTag];

    [Authored]
    private Label commentLabel = null!;

    [Authored]
    private Button proposeButton = null!;

    [Authored]
    private SceneObject cancelButton = null!;

    [Authored]
    private SceneObject giveupButton = null!;

    [Authored("Shown when the avatar has too many suitors.")]
    private SceneObject cannotProposeObj = null!;

    private AvatarModel visitMyAvatar = null!;
    private ProposalCollection neighborProposals = null!;

    /// <summary>
    /// The names are part of the localization keys that UpdateWidget builds, so renaming one also
    /// needs a new key for its comment.
    /// </summary>
    public enum ProposeState
    {
        Accept = 0,
        Worry = 1,
        Wait = 2,
        Refused = 3,
        FullOffer = 4,
        OfferInvalid = 5,
        OfferValid = 6,
    }

    /// <summary>
    /// Searched for at each read, so it is null again after RemoveProposal. The cancel and give-up
    /// handlers count on a value, because their buttons appear only in Accept and Worry, which both
    /// need a proposal sent to this very avatar.
    /// </summary>
    private ProposalModel? Sent => Game.User.Proposals.FindSent(visitMyAvatar, avatar);

    public override void Initialize(AvatarModel neighborAvatar, AvatarModel visitMyAvatar, ProposalCollection neighborProposals)
    {
        (this.visitMyAvatar, this.neighborProposals) = (visitMyAvatar, neighborProposals);
        Avatar = neighborAvatar;
    }

    /// <summary>
    /// The first rule that fits wins, so the order matters: whether the two could marry at all,
    /// then a proposal from the neighbour's avatar, then one from the visitor's, and last how many
    /// offers the avatar has.
    /// </summary>
    public ProposeState CheckProposeState()
    {
        if (!visitMyAvatar.CanMarry || !avatar.CanMarry || visitMyAvatar.gender == avatar.gender)
        {
            return ProposeState.OfferInvalid;
        }

        if (neighborProposals.FindSent(avatar, visitMyAvatar) is { } theirs)
        {
            return theirs.Rejected ? ProposeState.Refused : ProposeState.Wait;
        }

        // An avatar with a proposal to somebody else gets OfferInvalid here. One to this avatar
        // gives Accept while it is pending and Worry while the other hesitates; otherwise the
        // answer is OfferValid, which lets the player try again.
        if (Game.User.Proposals.SentExists(visitMyAvatar))
        {
            return Sent is not { } sent ? ProposeState.OfferInvalid : sent.Pending ? ProposeState.Accept : sent.Hesitant ? ProposeState.Worry : ProposeState.OfferValid;
        }

        // Rejected offers take no place. If MostOffers were 3, three open offers and one rejected
        // would give FullOffer, while two open and two rejected would not. A full avatar that is
        // also head of its family counts as full, since that is tested first.
        return neighborProposals.Received.Count(offer => offer.toAvatarId == avatar.id && !offer.Rejected) >= MarriageRules.MostOffers ? ProposeState.FullOffer
            : avatar.IsHead ? ProposeState.OfferInvalid : ProposeState.OfferValid;
    }

    public override void UpdateWidget()
    {
        var state = CheckProposeState();
        var isChild = avatar.IsTooYoungToHaveFamily;
        commentLabel.Text = isChild ? "" : Localization.Get($"{texts}AvatarComment.ProposeState.{state}");
        cancelButton.SetActive(state == ProposeState.Accept);
        giveupButton.SetActive(state == ProposeState.Worry);
        cannotProposeObj.SetActive(state == ProposeState.FullOffer);
        // In Wait, Refused and OfferInvalid the button stays visible but is disabled by the next
        // line, so the player sees it beside the comment that explains the state.
        proposeButton.Object.SetActive(!isChild && state is not (ProposeState.Accept or ProposeState.Worry or ProposeState.FullOffer));
        proposeButton.Enabled = state == ProposeState.OfferValid && !avatar.IsVoyaging && !IngameController.IsGiftedAvatar(avatar);
    }

    /// <summary>Those who serve in the town answer for themselves.</summary>
    public void OnProposeButton()
    {
        if (avatar.IsMaid)
        {
            ProposeMaid();
        }
        else if (avatar.IsPhysicalTeacher)
        {
            AvatarConfirmWindow.GenerateOKAsPhysicalTeacher(Refusal("Physical"), Courtship.Hate);
        }
        else if (avatar.IsBrainTeacher)
        {
            AvatarConfirmWindow.GenerateOKAsBrainTeacher(Refusal("Brain"), Courtship.Hate);
        }
        else if (avatar.IsCharmTeacher)
        {
            AvatarConfirmWindow.GenerateOKAsCharmTeacher(Refusal("Charm"), Courtship.Hate);
        }
        else if (avatar.IsAlmightyTeacher)
        {
            AvatarConfirmWindow.GenerateOKAsAlmightyTeacher(Refusal("Almighty"), Courtship.Hate);
        }
        else
        {
            ProposeApproachWindow.Present("AvatarListProposeWindow", visitMyAvatar, avatar).SetProposeView().onOK = _ => ProposeNeighborAvatar();
        }

        static string Refusal(string teacher) => Localization.Get($"AvatarOperationNeightborWidget.{teacher}Teacher.Text");
    }

    /// <summary>
    /// Withdraw shows a conflict itself and calls RemoveProposal only when the server has agreed,
    /// so after a conflict both collections stay as they are.
    /// </summary>
    public void OnCancelButton() => ProposeCancelWindow.Withdraw("AvatarListCancelWindow", visitMyAvatar, Sent!, cancelButton.Position, RemoveProposal);

    public void OnGiveupButton() => ConfirmWindow.GenerateYesNo(Localization.Get(texts + "AvatarComment.ConfirmGiveup.Message"), "AvatarListGiveUpWindow").onOK = _ =>
        Sent!.Cancel(false).WithLock(UIManager.LockType.Normal).AddTo(this).Done(_ => RemoveProposal()).Conflict(ShowErrorMessageWindow);

    private static void ProposeMaid()
    {
        // The moods are indexed from 0 but the texts are numbered from 1: an answer of 2 shows
        // Message3 with the third mood, hateTag. A further mood therefore needs a text with the
        // next number.
        var answer = Dice.Range(0, maidMoods.Length);
        AvatarConfirmWindow.GenerateOKAsMaid(Localization.Get($"{texts}Maid.Message{answer + 1}.Text"), new AnimationRequest(maidMoods[answer]));
    }

    private void ProposeNeighborAvatar()
    {
        // Only a negative affinity is refused, and 0 still passes. The refusal happens before
        // anything is sent, so no collection changes and the state stays the same.
        if (ProposalModel.AffinityPoint(visitMyAvatar, avatar, Game.User.Rank, IngameController.Instance!.User.Rank) < 0)
        {
            AvatarOperationSendProposal.Refuse(visitMyAvatar).onClose = Courtship.ExplainRebel;
            return;
        }

        AvatarOperationSendProposal.Send(visitMyAvatar, avatar).AddTo(this).Done(RequestSuccess).Conflict(ShowErrorMessageWindow);
    }

    private void RequestSuccess(ProposalModel proposal)
    {
        // Send has already added the proposal to the player's own collection. The neighbour's
        // needs it too, because the offers to an avatar are counted there.
        neighborProposals.Received.Add(proposal);
        ProposeRequestSuccessWindow.Present("AvatarListRequestSuccessWindow", visitMyAvatar, proposal.toAvatar).onClose =
            static () => TutorialManager.Instance.Insert(SupplementalTutorialModel.Categories.ProposeNeighbor, null, true);
        UpdateWidget();
    }

    /// <summary>
    /// Serves both withdrawing and giving up. The proposal has to leave both collections before
    /// UpdateWidget, or the old state would be found again.
    /// </summary>
    private void RemoveProposal()
    {
        Predicate<ProposalModel> isMeant = proposal => proposal.fromAvatarId == visitMyAvatar.id && proposal.toAvatarId == avatar.id;
        neighborProposals.RemoveIds(isMeant);
        Game.User.Proposals.RemoveIds(isMeant);
        UpdateWidget();
    }

    private void ShowErrorMessageWindow(string err) => Courtship.ShowConflict(visitMyAvatar, err);
}
