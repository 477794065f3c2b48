#nullable disable // What an answer leaves out stays null.

namespace Marrowby;

/// <summary>Everything that a town owns, and what its people do since it was moved.</summary>
public struct FacilitiesAndStoredFacilities
{
    public FacilityCollection facilities;
    public StoredFacilityCollection storedFacilities;
    public List<AvatarPartial> avatarPartials;
}

/// <summary>The present work and skills of an avatar.</summary>
public struct AvatarPartial
{
    public int avatarId;
    public AvatarModel.Work work;
    public Skill skill;
}
