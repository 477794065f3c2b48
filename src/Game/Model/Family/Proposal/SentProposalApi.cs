/*
 * Builds the requests that follow a proposal on the proposing side, from making it to the wedding.
 * Addresses are keyed by the proposing avatar and carry no proposal id, so a proposal is told
 * apart by its fromAvatarId alone.
 */
using Marrowby;
using R3;

namespace Api;

/// <summary>Requests about proposals that an avatar of the family makes.</summary>
public sealed class SentProposalApi : ServerApi
{
    private const string path = "/api/avatars";

    /// <summary>
    /// Any approach other than Arranged goes out as "direct".
    /// </summary>
    public static Promise<ProposalModel> Create(int fromAvatarId, int toAvatarId, ProposalModel.Approach approach) => Post<ProposalModel>(
        MakePath(path, fromAvatarId, "sent_proposal"),
        new HTTPForm { { "to_avatar_id", toAvatarId }, { "approach", approach == ProposalModel.Approach.Arranged ? "arranged" : "direct" } });

    /// <summary>
    /// Cancel, CheerUp and Wedded all use DELETE, so only the last part of the address tells the
    /// server which one is meant.
    /// </summary>
    public static Promise<Data.Result> Cancel(ProposalModel proposal, bool isUseCrystal) => Delete<Data.Result>(PathOf(proposal, "cancel"), Paying(isUseCrystal));

    public static Promise<ProposalResultPoint> CheerUp(ProposalModel proposal) => Delete<ProposalResultPoint>(PathOf(proposal, "cheer_up"));

    public static Promise<Unit> Wedded(ProposalModel proposal) => Delete(PathOf(proposal, "wedded")).AsUnit();

    public static Promise<Data.Result> Retry(ProposalModel proposal, bool isUseCrystal) => Patch<Data.Result>(PathOf(proposal, "retry"), Paying(isUseCrystal));

    private static string PathOf(ProposalModel proposal, string action) => MakePath(path, proposal.fromAvatarId, "sent_proposal", action);

    private static HTTPForm Paying(bool isUseCrystal)
    {
        var form = new HTTPForm();
        form.AddFlag("use_crystal", isUseCrystal);
        return form;
    }
}
