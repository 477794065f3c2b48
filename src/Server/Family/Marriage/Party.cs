using System.Text.Json.Nodes;
using Data;

namespace Marrowby.Server;

/// <summary>One side of a match: an avatar, and the family it lives in.</summary>
/// <param name="Home">None for a computer-run family.</param>
internal sealed record Party(Avatar Avatar, MstRank Rank, Household? Home)
{
    public static Party Of(Call call, Household home, Avatar avatar) => new(avatar, call.Master.RankOf(home.User), home);

    /// <summary>An unmarried avatar lives where it was born or taken in, so its id tells its family. Null when it is not there.</summary>
    public static Party? Find(Call call, int avatarId)
    {
        var household = avatarId / Settlers.AvatarsPerHousehold;
        if (!Neighbourhood.IsNeighbour(household))
        {
            return call.World.Find(household) is { } home && home.Avatars.Find(avatarId) is { } own ? Of(call, home, own) : null;
        }

        return call.World.Neighbours.Person(avatarId, call.Now) is { } person ? Of(call, call.World.Neighbours.At(household, call.Now), person) : null;
    }

    /// <summary>
    /// The other side of a proposal as it is now. A person of a computer-run family stays as the player has met it, and so doesn't grow old while
    /// the player's own family waits for its player.
    /// </summary>
    public static Party? Find(Call call, Proposal proposal) =>
        Find(call, proposal.Other.Id) is { } other ? other.Home is null ? other with { Avatar = proposal.Other } : other : null;

    public static Party Of(Call call, Neighbour neighbour, Avatar avatar) =>
        new(avatar, Array.Find(call.Master.Mst.ranks, rank => rank.id == neighbour.MstRankId), null);

    /// <summary>An avatar of another family as the client needs it: with its owner, and clarified if this player has paid for that.</summary>
    public static JsonNode Write(Call call, Avatar avatar) => Write(call, avatar.UserId, [avatar]).Single();

    /// <summary>An avatar of any family, the player's own included, which needs no owner.</summary>
    public static object WriteAnybody(Call call, Avatar avatar) => avatar.UserId == call.Home.Id ? avatar : Write(call, avatar);

    /// <summary>Several avatars of one other family.</summary>
    public static IEnumerable<JsonNode> Write(Call call, int userId, IEnumerable<Avatar> avatars)
    {
        var (owner, ties) = (Acquaintance.Of(call, userId), Friends.Relationship(call, userId));
        var user = Json.ToNode(
            new { owner.Id, owner.Nickname, owner.MstRankId, owner.LastAccessedAt, owner.Level, ties.isGameFriend, ties.isRealFriend, headAvatar = owner.Head() });
        foreach (var avatar in avatars)
        {
            var node = Json.ToNode(avatar);
            (node["user"], node["clarified"]) = (user.DeepClone(), IsClarifiedFor(call.Home, avatar.Id));
            yield return node;
        }
    }

    /// <summary>
    /// Whether the player may see the exact abilities of an avatar of another family: it was clarified for crystals, or grew up
    /// in the player's own house. What the other player knows doesn't count.
    /// </summary>
    public static bool IsClarifiedFor(Household home, int avatarId) =>
        home.Books.ClarifiedAvatars.Contains(avatarId) || home.Relatives.Find(avatarId) is { Clarified: true };

    /// <summary>Whether the avatar could marry now.</summary>
    public bool IsFree(Call call) => LifeStages.CanHaveFamily(call.AgeOf(Avatar)) && IsUntied(call);

    /// <summary>Whether the avatar could also leave its family to marry.</summary>
    public bool CanLeave(Call call) => !Avatar.IsHead && IsFree(call);

    /// <summary>Whether an avatar that was asked in time can still leave. It may have grown too old for a new proposal since.</summary>
    public bool CanStillLeave(Call call) => !Avatar.IsHead && IsUntied(call);

    public int AffinityFor(Call call, Party other) => MarriageRules.Affinity(AsMatch(call), other.AsMatch(call));

    /// <summary>For the family that gains the other.</summary>
    public int PointsForTaking(Party other) => MarriageRules.RankPoints(Rank.avatarModifier, other.Rank.avatarModifier);

    /// <summary>For the family that gives the avatar away, and loses a pair of hands.</summary>
    public int PointsForGoingTo(Party other) => 2 * PointsForTaking(other);

    /// <summary>Whether nothing but age could be in the way. The gifted child belongs to its knight as long as it is brought up.</summary>
    public bool IsUntied(Call call) => Avatar is { SpouseId: null, Retired: false, State: AvatarState.Unassigned }
        && (Home is null ? !Singles.IsTaken(call.Home, Avatar.Id) : !Home.InTutorial && !Home.IsGifted(Avatar.Id) && !Weddings.IsEngaged(Home, Avatar));

    private MarriageRules.Match AsMatch(Call call) => new(call.AgeOf(Avatar), Rank.level, Avatar.Ability.Charm, Avatar.Ability.Personality, Avatar.Ability.Favorite);
}
