using Api;
using R3;

namespace Marrowby;

/// <summary>How a proposal between two players who have met went. It goes from the receiver's family to the sender's.</summary>
public class LocationMatchingProposalModel(Data.LocationMatchingProposal data)
{
    public Data.LocationMatchingProposal Data => data;

    public int FromAvatarId => data.fromAvatarId;

    public int ToAvatarId => data.toAvatarId;

    public int FromRewardRankPoint => data.fromRewardRankPoint;

    public int ToRewardRankPoint => data.toRewardRankPoint;

    public int Compatibility => data.compatibility;

    /// <summary>Otherwise the one who is asked hesitates.</summary>
    public bool IsSuccessful => Compatibility >= 0;

    public bool RouletteTicketForFromUser => data.rouletteTicketForFromUser;

    public bool RouletteTicketForToUser => data.rouletteTicketForToUser;

    public static Promise<LocationMatchingProposalModel> Create(AvatarModel fromAvatar, AvatarModel toAvatar) => LocationMatchingProposalApi.Create(fromAvatar, toAvatar);

    public Promise<bool> Retry(bool isUseCrystal) => LocationMatchingProposalApi.Retry(this, isUseCrystal);

    public Promise<Unit> Cancel() => LocationMatchingProposalApi.Cancel(this);
}
