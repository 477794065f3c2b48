using Data;

namespace Marrowby.Server;

/// <summary>Charms that a household owns. Until its last day each makes the whole family a little better at one thing.</summary>
internal static class Talismans
{
    /// <summary>What a talisman adds to its ability.</summary>
    private const int Bonus = 5;

    private const int ForVitality = 1, ForIntelligence = 2, ForCharm = 3;

    public static void Receive(Call call, int mstTalismanId, int amount)
    {
        for (var i = 0; i < amount; i++)
        {
            call.Home.Books.Talismans.Add(new Talisman { id = call.Home.NewId("talisman"), mstTalismanId = mstTalismanId });
        }
    }

    /// <summary>The effect on an avatar of the household; null when it owns no talisman that still works. Several of a kind don't add up.</summary>
    public static AvatarTalismanEffect? EffectOn(Call call, int avatarId)
    {
        var working = call.Home.Books.Talismans.ConvertAll(static owned => owned.mstTalismanId)
            .FindAll(id => Array.Exists(call.Master.Mst.talismans, row => row.id == id && row.expiresAt > call.Now));
        return working.Count == 0 ? null : new AvatarTalismanEffect
        {
            avatarId = avatarId,
            vitality = working.Contains(ForVitality) ? Bonus : 0,
            intelligence = working.Contains(ForIntelligence) ? Bonus : 0,
            charm = working.Contains(ForCharm) ? Bonus : 0,
        };
    }
}
