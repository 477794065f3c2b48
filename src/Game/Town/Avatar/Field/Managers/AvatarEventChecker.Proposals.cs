using Marrowby.Engine;
using Model;

namespace Marrowby;

// What has come of the family's proposals. Weddings and refusals are put into the queue of scenes; the rest is told by banners and signs.
public partial class AvatarEventChecker
{
    /// <summary>Proposals have come from the server that were not looked at yet.</summary>
    private bool hasFreshProposals;

    /// <summary>A wedding or a refusal waits for the queue to be started.</summary>
    private bool hasWaitingScenes;

    /// <summary>Offers that were put into banners since the town was loaded. The banners wait until the player is free.</summary>
    private readonly HashSet<int> announcedOffers = [];

    /// <summary>Called after each look: whether an avatar that was asked hesitates.</summary>
    public Action<bool>? noticeRetry { get; set; }

    /// <summary>Called after each look: whether an avatar has been refused.</summary>
    public Action<bool>? noticeReject { get; set; }

    /// <summary>The callback isn't called when the server doesn't answer.</summary>
    public void ReloadProposal(Action<ProposalCollection>? onDownload) => Game.User.Proposals.Reload(proposals =>
    {
        hasFreshProposals = true;
        onDownload?.Invoke(proposals);
    });

    public void ReloadAndCheckProposal() => ReloadProposal(_ =>
    {
        if (!IsDestroyed)
        {
            CheckProposalEvent(false);
        }
    });

    /// <param name="isFirstCheck">The town has just been loaded, with all that the server has counted.</param>
    /// <param name="start">Plays what is due. Without it the callback isn't called.</param>
    public void CheckAllEvent(bool isFirstCheck, bool start, Action? onEventFinish)
    {
        CheckProposalEvent(isFirstCheck);
        CheckIntervalEvent(isFirstCheck);
        if (!start)
        {
            return;
        }

        // What waits joins a run that goes on, and that has a callback of its own.
        if (SequenceManager.Instance.IsStarted)
        {
            onEventFinish?.Invoke();
        }
        else
        {
            SequenceManager.Instance.StartSequence(onEventFinish);
        }
    }

    public void CheckProposalEvent(bool isFirstCheck)
    {
        if (!Game.User.Proposals.IsReady || !(isFirstCheck || hasFreshProposals) || !SceneContext.IsHome)
        {
            return;
        }

        hasFreshProposals = false;
        Game.User.Proposals.RemoveIds(proposal => CheckEventMarry(proposal) || CheckEventMarriage(proposal));
        Game.User.Proposals.Sent.ForEach(CheckEventHeartBroken);
    }

    private static AvatarModel? Worker(int id) => AvatarManager.Instance.FindModelByID(id);

    /// <summary>Whether the church lists the avatar. It has nothing to say to sailors, so its signs don't tell of them either.</summary>
    private static bool IsInChurchList(int id) => Worker(id) is { IsVoyaging: false };

    /// <summary>Offers are told once each. Those that came while the player was away are counted already.</summary>
    private void CheckEventMarriageOffer(bool isFirst)
    {
        foreach (var offer in Game.User.Proposals.Received)
        {
            if (offer is { Pending: true, IsNew: false, ShowedOffer: false } && Worker(offer.toAvatarId) is { } wooed && announcedOffers.Add(offer.id!.Value))
            {
                ShowSimpleMessage(offer, wooed);
                IngameController.Achieve(MstAchievement.Categories.ReceiveProposal, isFirst ? 0 : 1);
            }
        }
    }

    /// <summary>Like a birth, it counts as told when the banner shows.</summary>
    private void ShowSimpleMessage(ProposalModel offer, AvatarModel wooed) => SimpleMessageNotifier.Instance
        .AddWithAvatarCategory(offer.toAvatarId, string.Format(Localization.Get("SimpleMessage.MarriageOffer"), wooed.name), SimpleMessage.Pattern.Default)
        .Done(_ => offer.ShowedOffer = true);

    /// <summary>An avatar of the family has said yes, and leaves.</summary>
    private bool CheckEventMarry(ProposalModel proposal)
    {
        if (proposal is not { IsReceived: true, state: ProposalModel.State.Accepted } || Worker(proposal.toAvatarId) is not { } avatar)
        {
            return false;
        }

        if (!SequenceManager.Instance.Exists<SequenceProposalMarry>(queued => queued.IsEqual(proposal)))
        {
            var sequence = Queue<SequenceProposalMarry>();
            sequence.Initialize(avatar, proposal);
            sequence.onSequenceFinish = () => proposal.ReceivedWedded().Conflict(message => Courtship.ShowConflict(avatar, message));
        }

        return true;
    }

    /// <summary>
    /// An avatar of another family has said yes, and comes. The server may still tell of it when the wedding has just been held.
    /// </summary>
    private bool CheckEventMarriage(ProposalModel proposal)
    {
        if (proposal is not { IsSent: true, state: ProposalModel.State.Accepted } || Worker(proposal.fromAvatarId) is not { } avatar)
        {
            return false;
        }

        if (!avatar.IsMarried && !SequenceManager.Instance.Exists<SequenceProposalMarriageSuccess>(queued => queued.IsEqual(proposal)))
        {
            var sequence = Queue<SequenceProposalMarriageSuccess>();
            sequence.Initialize(avatar, proposal);
            sequence.onSequenceFinish = () => proposal.Wedded().Conflict(message => Courtship.ShowConflict(proposal.toAvatar, message));
        }

        return true;
    }

    /// <summary>The proposal stays until the player has comforted the avatar.</summary>
    private void CheckEventHeartBroken(ProposalModel proposal)
    {
        if (proposal is not { Rejected: true, ShowedRejected: false })
        {
            return;
        }

        proposal.ShowedRejected = true;
        if (Worker(proposal.fromAvatarId) is { } avatar)
        {
            proposal.fromAvatar = avatar;
            Queue<SequenceProposalMarriageFail>().Initialize(proposal);
        }
    }

    private T Queue<T>()
        where T : SequenceBase, new()
    {
        hasWaitingScenes = true;
        return SequenceManager.Instance.Generate<T>();
    }

    /// <summary>
    /// Waits until the player is free. Then it also looks at proposals that a screen has fetched for its own list, because the server
    /// announces each answer only once.
    /// </summary>
    private void StartWaitingScenes()
    {
        if (!IngameController.IsNormalState)
        {
            return;
        }

        CheckProposalEvent(false);
        if (hasWaitingScenes)
        {
            hasWaitingScenes = false;
            SequenceManager.Instance.StartSequence();
        }
    }

    private void CheckIconRetry() => noticeRetry?.Invoke(Game.User.Proposals.Sent.Exists(static proposal => proposal.Hesitant && IsInChurchList(proposal.fromAvatarId)));

    private void CheckIconReject() => noticeReject?.Invoke(Game.User.Proposals.Sent.Exists(static proposal => proposal.Rejected && IsInChurchList(proposal.fromAvatarId)));
}
