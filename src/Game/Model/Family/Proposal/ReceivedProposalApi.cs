/*
 * Builds the requests by which a family answers proposals made to its avatars. Addresses are keyed
 * by the receiving avatar, and the form names the suitors where the request sends them. Both
 * public refusals meet in the private Reject, which adds the optional words and sends the form to
 * the same address, so one suitor and several differ only in the form.
 */
using Marrowby;
using R3;

namespace Api;

/// <summary>Requests about proposals that an avatar of the family has got.</summary>
public sealed class ReceivedProposalApi : ServerApi
{
    private const string path = "/api/avatars/{0}/received_proposals";

    /// <summary>The friends among the families of those who have proposed.</summary>
    public static Promise<List<FriendModel>> FriendsFor(AvatarModel toAvatar) =>
        Get<List<Data.Friend>>(PathOf(toAvatar.id!.Value, "friends")).Select(static rows => rows.ConvertAll(static row => new FriendModel(row)));

    public static Promise<ProposalModel> Accept(ProposalModel proposal) =>
        Patch<ProposalModel>(PathOf(proposal.toAvatarId, "accept"), new HTTPForm { { "from_avatar_id", proposal.fromAvatarId } });

    public static Promise<ProposalResultPoint> Reject(ProposalModel proposal, int? mstRejectMessageId) =>
        Reject(proposal, new HTTPForm { { "from_avatar_id", proposal.fromAvatarId } }, mstRejectMessageId);

    public static Promise<ProposalResultPoint> RejectAll(ProposalModel proposal, List<int> fromAvatarIds, int? mstRejectMessageId)
    {
        var form = new HTTPForm();
        // The key is repeated once per suitor, so ids 4 and 7 give two from_avatar_ids[] fields,
        // and an empty list gives none.
        fromAvatarIds.ForEach(id => form.Add("from_avatar_ids[]", id));
        return Reject(proposal, form, mstRejectMessageId);
    }

    public static Promise<Unit> ReceivedWedded(ProposalModel proposal) => Delete(PathOf(proposal.toAvatarId, "wedded")).AsUnit();

    private static Promise<ProposalResultPoint> Reject(ProposalModel proposal, HTTPForm form, int? mstRejectMessageId)
    {
        // Without chosen words the field is left out of the form altogether.
        if (mstRejectMessageId is { } words)
        {
            form.Add("mst_proposal_reject_message_id", words);
        }

        return Patch<ProposalResultPoint>(PathOf(proposal.toAvatarId, "reject"), form);
    }

    private static string PathOf(int avatarId, string action) => MakePath(string.Format(path, avatarId), action);
}
