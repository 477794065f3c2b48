#nullable disable // What an answer leaves out stays null.

using Marrowby;

namespace Data;

/// <summary>Partners met at a party.</summary>
public class CityPartyCandidatesReward
{
    /// <summary>The partners met at the party.</summary>
    public List<NpcAvatarModel> candidates;

    /// <summary>Until when a proposal is possible.</summary>
    public GameTime? expiresAt;
}
