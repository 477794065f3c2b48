using Data;

namespace Marrowby.Server;

/// <summary>Meeting strangers and asking for their hand, whether a friend brings them or a party in a far city.</summary>
internal static class Courtship
{
    /// <summary>One in so many is rare, and better than the others by a gift to each ability.</summary>
    public const int OneRareIn = 6, Gift = 8;

    /// <summary>How many are looked at for each place, so that no two of a company share a name, and none has that of a relative.</summary>
    private const int Tries = 20;

    /// <summary>People whom the suitor could marry, each introduced by what stands out in them.</summary>
    /// <param name="gift">Added to each of their abilities.</param>
    public static IEnumerable<Avatar> Strangers(Call call, Avatar suitor, int count, int youngest, int oldest, int gift = 0)
    {
        var rank = call.Master.RankOf(call.Home.User).level;
        var passing = Enumerable.Range(0, count * Tries).Select(_ => call.World.Neighbours.Stranger(call.Dice.Next(), youngest, oldest, call.Now, rank, 1 - suitor.Gender));
        var relatives = call.Home.Avatars.Concat(call.Home.Relatives).Select(static relative => relative.Name).ToHashSet();
        foreach (var stranger in passing.DistinctBy(static one => one.Name).OrderBy(one => relatives.Contains(one.Name)).Take(count))
        {
            stranger.RankLevel = rank;
            Endow(stranger, gift);
            yield return stranger;
        }
    }

    /// <summary>Chance decides which of them are rare.</summary>
    public static void LetSomeBeRare(Call call, List<Avatar> strangers)
    {
        foreach (var rare in strangers.Where(_ => call.Dice.Next(OneRareIn) == 0))
        {
            Endow(rare, Gift);
            rare.Rare = true;
        }
    }

    /// <summary>Adds a gift to each ability, and introduces the stranger by what stands out then.</summary>
    private static void Endow(Avatar stranger, int gift)
    {
        var ability = stranger.Ability;
        (ability.Vitality, ability.Intelligence, ability.Charm) = (ability.Vitality + gift, ability.Intelligence + gift, ability.Charm + gift);
        stranger.Relationship = Introduce(ability);
    }

    /// <summary>The ring that this one never refuses.</summary>
    public static MstItem RingFor(Call call, Avatar other)
    {
        var keyword = ProposalRings.KeywordFor(other.Relationship!.Value.ToString());
        return Array.Find(call.Master.Mst.items, item => item.keyword == keyword);
    }

    /// <summary>Returns the other one: with an id after a yes, when both live in the household.</summary>
    public static Avatar Propose(Call call, Avatar avatar, Avatar other, bool isSure)
    {
        if (Weddings.IsEngaged(call.Home, avatar))
        {
            throw Refusal.Conflict(call.World.Content.Texts["Server.Proposal.Engaged"]);
        }

        return isSure || call.Dice.Next(100) < Willingness(other.Relationship!.Value) ? Weddings.TakeIn(call, avatar, other) : other;
    }

    /// <summary>What stands out about an avatar, in the butler's words.</summary>
    public static Relationship Introduce(Ability ability)
    {
        var (vitality, intelligence, charm) = (ability.Vitality, ability.Intelligence, ability.Charm);
        var best = Math.Max(vitality, Math.Max(intelligence, charm));
        return (vitality + intelligence + charm) switch
        {
            >= 145 => Relationship.dreamboat,
            >= 130 => Relationship.attractive,
            < 95 => Relationship.unsavory,
            _ when best < 50 => Relationship.pleasing,
            _ => best == vitality ? Relationship.vital : best == intelligence ? Relationship.intelligent : Relationship.charming,
        };
    }

    /// <summary>In percent.</summary>
    private static int Willingness(Relationship relationship) => relationship switch
    {
        Relationship.unsavory => 90,
        Relationship.pleasing => 75,
        Relationship.dreamboat => 25,
        Relationship.attractive => 40,
        _ => 55,
    };
}
