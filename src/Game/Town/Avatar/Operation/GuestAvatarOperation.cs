namespace Marrowby;

/// <summary>The buttons under an avatar of the town that is visited.</summary>
public abstract class GuestAvatarOperation : AvatarOperationBase
{
    /// <param name="visitMyAvatar">The member of the player's family who is on the visit.</param>
    public abstract void Initialize(AvatarModel neighborAvatar, AvatarModel visitMyAvatar, ProposalCollection neighborProposals);
}
