#nullable disable // What an answer leaves out stays null.

namespace Marrowby;

/// <summary>A marriage candidate that the server made up.</summary>
public class NpcAvatarModel : AvatarModel
{
    /// <summary>Sent back to propose.</summary>
    public string hashCode;

    public Relationship relationship;
    public int rankLevel;
    public bool rare;

    public bool IsNewComer => relationship == Relationship.newComer;

    public bool IsRare => rare;

    /// <summary>What marrying into the family adds to the town's rank; at most twice what the town's own people would.</summary>
    public int MarriageRankPoint() =>
        MarriageRules.RankPoints(Game.User.Rank.AvatarModifier, Game.Mst.Ranks.Find(rank => rank.Level == rankLevel)?.AvatarModifier ?? 0);

    public enum Relationship
    {
        weirdo = 0,
        dreamboat = 1,
        attractive = 2,
        pleasing = 3,
        unsavory = 4,
        newComer = 5,
        intelligent = 6,
        vital = 7,
        charming = 8,
    }
}
