/*
 * Lists the proposals made to one avatar and carries out the player's answers to them. Initialize
 * loads the friends first, since each item shows whether its suitor's player is a friend, and then
 * ShowOffers builds the list. Accepting passes through checks and confirmations to OnAcceptOK;
 * both ways of rejecting share Reject. After a rejection, a block or a hesitation, RefreshView
 * reloads the proposals, while a conflict drops just the one concerned. The page leaves when no
 * proposal remains.
 */
using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>The suitors of an avatar of the family. The one whom the player accepts takes it away into another family.</summary>
public class MarriageOfferView : WindowPage
{
    [Authored("Who is asked.")]
    private AvatarPanel avatarPanel = null!;

    [Authored]
    private UIAvatarNameView nameView = null!;

    [Authored("A suitor.")]
    private Prefab itemPrefab = null!;

    [Authored("Holds them.")]
    private Grid grid = null!;

    [Authored("Moves the list.")]
    private ScrollView scrollView = null!;

    [Authored("Where the loading icon stands.")]
    private SceneObject loadingRoot = null!;

    [Authored]
    private Button rejectAllButton = null!;

    private AvatarModel avatarModel = null!;
    /// <summary>
    /// Replaced as a whole and not changed in place, because the avatar panel and the detail page
    /// are handed this list.
    /// </summary>
    private List<ProposalModel> proposalModels = [];
    private List<FriendModel> friendModels = [];
    /// <summary>
    /// True from the moment an acceptance is sent, so that a second confirmation can't send
    /// another. A failure or the end of a hesitation frees it; a marriage leaves it set.
    /// </summary>
    private bool isAccept;
    /// <summary>
    /// Not null while loading; StartLoading and ShowOffers set and clear it.
    /// </summary>
    private LoadingIcon? loading;
    private AvatarWidgetView? marriageDetailView;

    public void Initialize(AvatarModel avatar)
    {
        (avatarModel, proposalModels) = (avatar, Game.User.Proposals.SelectOfferedModels(avatar));
        // The avatar can be shown at once, but the offers must wait for the friends. In the
        // tutorial an empty list takes the same path without a request.
        ShowAvatar();
        StartLoading();
        (TutorialManager.InTutorial ? Promises.Resolved(friendModels) : ProposalModel.FriendsFor(avatar)).AddTo(this).Done(friends =>
        {
            friendModels = friends;
            ShowOffers();
        });
    }

    public void OnRejectAllButton()
    {
        // While the avatar is looking for a partner, the player can't turn everybody away.
        if (avatarModel.MarriageActivity)
        {
            ButlerMessagePopup.Generate(Localization.Get("MarriageOfferView.ButlerMessage.CannotRejectAll"));
            return;
        }

        // The first offer carries the request, and the pending ones are named in it. With offers
        // A, B and C of which A is no longer pending, A.RejectAll gets the ids of B and C. Index 0
        // exists because ShowOffers enables the button only when some offer is pending.
        var (first, suitors) = (proposalModels[0], proposalModels.FindAll(static offer => offer.Pending).ConvertAll(static offer => offer.fromAvatarId));
        Reject("MarriageOfferView.RejectAllConfirm", first, words => first.RejectAll(suitors, words), null);
    }

    /// <param name="onHesitant">The player has agreed, but the one who is asked has not.</param>
    public void OnAccept(ProposalModel proposal, Action? onHesitant)
    {
        // The costume and the shopping cart are obstacles that end the attempt with a message. A
        // small family is merely a warning: after the butler's question the usual confirmation
        // still follows.
        if (avatarModel.costume.IsTop)
        {
            Object("TopCostume");
        }
        else if (IngameController.Instance!.ShoppingCarts.Exists(cart => cart.avatarId == avatarModel.id))
        {
            Object("Shopping");
        }
        else if (FamilySize.IsSmall)
        {
            AvatarConfirmWindow.GenerateYesNoAsButler(Localization.Get("MarriageOfferView.Marry.ButlerConfirm")).onOK = _ => Confirm();
        }
        else
        {
            Confirm();
        }

        // The reason is part of the text keys: "Shopping" leads to
        // "MarriageOfferView.Shopping.ButlerMessage" and the same key with ".Supplement".
        static void Object(string reason) => ButlerMessagePopup.Generate(
            Localization.Get($"MarriageOfferView.{reason}.ButlerMessage"), null, Localization.Get($"MarriageOfferView.{reason}.ButlerMessage.Supplement"));

        void Confirm() => ConfirmWindow.GenerateYesNo(string.Format(Localization.Get("MarriageOfferView.AcceptConfirm"), avatarModel.name), "ProposeAcceptWindow")
            .onOK = _ => OnAcceptOK(proposal, onHesitant);
    }

    public void OnReject(ProposalModel proposal, Action? onSuccess) => Reject("MarriageOfferView.RejectConfirm", proposal, proposal.Reject, onSuccess);

    private void OnAcceptOK(ProposalModel proposal, Action? onHesitant)
    {
        if (isAccept)
        {
            return;
        }

        isAccept = true;
        if (TutorialManager.InTutorial)
        {
            // The lessons have a request of their own, and finishing it also completes the
            // tutorial step.
            TutorialModel.AuntMarriage(avatarModel).WithLock().AddTo(this).Done(_ =>
            {
                Game.User.Proposals.Remove(proposal);
                SequenceManager.Instance.Generate<SequenceMarry>().Initialize(avatarModel, TutorialModel.marryRankPoint);
                TutorialManager.Instance.CompleteOneStep();
                Courtship.ShowOutcome(navigation);
            });
            return;
        }

        proposal.Accept().WithLock(UIManager.LockType.Normal).AddTo(this)
            .Done(answer =>
            {
                // The request can succeed without a marriage. A compatibility of -1 means that the
                // avatar hesitates, while 0 is enough to marry.
                if (proposal.compatibility < 0)
                {
                    Hesitate(onHesitant);
                    return;
                }

                proposal.state = ProposalModel.State.Accepted;
                SequenceManager.Instance.Generate<SequenceProposalMarry>().Initialize(avatarModel, answer);
                Courtship.ShowOutcome(navigation);
            })
            .Fail(_ => isAccept = false)
            .Conflict(message => OnConflict(proposal, message, Courtship.Hate));
    }

    /// <summary>
    /// Nothing changes until the player closes the avatar's comment. The caller's callback runs
    /// before the reload, and a new acceptance is possible from then on.
    /// </summary>
    private void Hesitate(Action? onHesitant) =>
        Courtship.Comment(avatarModel, "MarriageOfferView.ProblemAvatarComment", "MarriageOfferView.ProblemWindowComment", Courtship.Hate).onClose = () =>
        {
            onHesitant?.Invoke();
            RefreshView();
            isAccept = false;
            Courtship.ExplainRebel();
        };

    /// <summary>
    /// The request gets the words chosen in the window, which is how one rejection and the
    /// rejection of all can share this method. On success the caller's callback comes first, then
    /// the points, then the reload.
    /// </summary>
    private void Reject(string question, ProposalModel proposal, Func<int?, Promise<ProposalResultPoint>> request, Action? onSuccess) =>
        ConfirmWindow.Generate<ProposeRejectWindow>(Localization.Get(question), null, Localization.Get("Common.ConfirmWindow.Default.Cancel")).onReject = words => request(words)
            .WithLock(UIManager.LockType.Normal)
            .AddTo(this)
            .Done(points =>
            {
                onSuccess?.Invoke();
                Courtship.Award(points, Vector3.Zero);
                RefreshView();
            })
            .Conflict(message => OnConflict(proposal, message, AnimationRequest.Idle()));

    private void OnBlock(ProposalModel proposal) =>
        ColorMessageConfirmWindow.GenerateYesNo(string.Format(Localization.Get("Common.BlockConfirm"), proposal.fromAvatar.UserProfile.Nickname)).onOK = _ =>
            Api.ProposalBlockUserApi.Block(proposal.fromAvatar.userId).WithLock().AddTo(this).Done(_ => RefreshView());

    private void OnDetail(ProposalModel proposal)
    {
        if (!marriageDetailView.IsAlive())
        {
            // The detail page answers through the same methods as the list, but can pass callbacks
            // of its own; the items pass null.
            marriageDetailView = navigation!.Push<AvatarWidgetView>().InitializeForMarriageOffer(proposalModels, proposalModels.IndexOf(proposal), OnAccept, OnReject);
        }
    }

    private void OnConflict(ProposalModel proposal, string err, AnimationRequest animation) =>
        Courtship.ShowConflict(avatarModel, err, animation).onClose = () => RemoveAndCheckProposals(proposal);

    private void RemoveAndCheckProposals(ProposalModel proposal)
    {
        // Drops the offer from this page and from the user's proposals, which saves a reload.
        // FindAll makes a new list, so one already handed out keeps its entries.
        proposalModels = proposalModels.FindAll(offer => offer.fromAvatarId != proposal.fromAvatarId);
        Game.User.Proposals.Remove(proposal);
        if (proposalModels.Count == 0)
        {
            CloseNavigationUI();
        }
        else
        {
            ShowOffers();
        }
    }

    private void RefreshView()
    {
        StartLoading();
        AvatarEventChecker.Instance.ReloadProposal(proposals =>
        {
            // The reload may end after the player has left, and the labels and the grid are gone
            // by then.
            if (AlreadyDestroyed())
            {
                return;
            }

            proposalModels = proposals.SelectOfferedModels(avatarModel);
            ShowAvatar();
            ShowOffers();
            if (proposalModels.Count == 0)
            {
                OnBackButtonClick();
            }
        });
    }

    private void StartLoading()
    {
        // Off until ShowOffers has judged the new list, so that nobody rejects offers that are
        // being reloaded. An icon that is already turning is kept.
        rejectAllButton.Enabled = false;
        loading ??= LoadingIcon.InstantiateTo(loadingRoot);
    }

    private void ShowAvatar()
    {
        avatarPanel.Initialize(avatarModel, proposalModels, true, AnimationRequest.Idle());
        nameView.Initialize(avatarModel);
    }

    private void ShowOffers()
    {
        loading?.Destroy();
        loading = null;
        // The list is built from scratch, so the old items must go first, and the grid is arranged
        // once all the new ones are in it.
        Util.DeleteAllChildren(grid.Object);
        foreach (var proposal in proposalModels)
        {
            var item = itemPrefab.InstantiateTo<OfferAvatarItem>(grid.Object);
            item.Initialize(proposal, FriendOf(proposal, FriendCategory.Real), FriendOf(proposal, FriendCategory.Game), navigation!);
            (item.onDetail, item.onBlock) = (OnDetail, OnBlock);
            (item.onAccept, item.onReject) = (offer => OnAccept(offer, null), offer => OnReject(offer, null));
        }

        grid.Reposition();
        scrollView.ResetPosition();
        rejectAllButton.Enabled = !TutorialManager.InTutorial && proposalModels.Exists(static offer => offer.Pending);
    }

    /// <summary>
    /// Asked once for each category, because the same player can be both a real friend and a game
    /// friend.
    /// </summary>
    private FriendModel? FriendOf(ProposalModel proposal, FriendCategory category) =>
        friendModels.Find(friend => friend.Category == category && friend.User.Id == proposal.fromAvatar.userId);
}
