/*
 * Sends, retries and cancels a marriage proposal between two avatars on the server. Retry and
 * Cancel identify the proposal by its pair of avatar ids, taken from the model that Create
 * resolved with.
 */
using Marrowby;
using R3;

namespace Api;

/// <summary>A proposal between two players who have met. Only the player who takes an avatar in sends it.</summary>
public sealed class LocationMatchingProposalApi : ServerApi
{
    private const string path = "/api/location_matchings/proposals";

    /// <summary>
    /// Both avatars need an id, or this throws before anything is sent.
    /// </summary>
    public static Promise<LocationMatchingProposalModel> Create(AvatarModel fromAvatar, AvatarModel toAvatar) =>
        Post<Data.LocationMatchingProposal>(path, FormOf(fromAvatar.id!.Value, toAvatar.id!.Value)).Select(static data => new LocationMatchingProposalModel(data));

    public static Promise<Unit> Cancel(LocationMatchingProposalModel proposal) => Delete(path + "/cancel", FormOf(proposal.FromAvatarId, proposal.ToAvatarId)).AsUnit();

    public static Promise<bool> Retry(LocationMatchingProposalModel proposal, bool isUseCrystal)
    {
        var form = FormOf(proposal.FromAvatarId, proposal.ToAvatarId);
        form.AddFlag("use_crystal", isUseCrystal);
        return Patch<Data.Result>(path + "/retry", form).Select(static answer => answer.result);
    }

    /// <summary>
    /// The order matters: from is the proposing avatar and to the one asked, and swapping them
    /// would name a different pair.
    /// </summary>
    private static HTTPForm FormOf(int from, int to) => new() { { "from_avatar_id", from }, { "to_avatar_id", to } };
}
