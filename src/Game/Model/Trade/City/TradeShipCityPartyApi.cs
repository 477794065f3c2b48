/*
 * Asks for the candidates of a city party, proposes to one or turns them down. The three ways to
 * propose share Ask and differ only in the last part of the path.
 */
using Marrowby;
using R3;

namespace Api;

/// <summary>The parties of a city. A proposal is answered with the new spouse; an avatar without an id means that it was refused.</summary>
public sealed class TradeShipCityPartyApi : ServerApi
{
    private const string path = "/api/trade_ship/city_party";

    public static Promise<Data.CityPartyCandidatesReward> Candidates(int avatarId, int age, bool withCrystal)
    {
        // The deed_id is made here on each call and not handed in, so a caller can't choose to
        // repeat an earlier one.
        var form = new HTTPForm { { "avatar_id", avatarId }, { "age", age }, { "deed_id", GenerateRequestId() } };
        form.AddFlag("with_crystal", withCrystal);
        return Get<Data.CityPartyCandidatesReward>(MakePath(path, "candidates"), form);
    }

    public static Promise<AvatarModel> Propose(string hashCode) => Ask("propose", hashCode);

    public static Promise<AvatarModel> ProposeWithCrystal(string hashCode) => Ask("propose_with_crystal", hashCode);

    public static Promise<AvatarModel> ProposeWithRing(string hashCode) => Ask("propose_with_ring", hashCode);

    public static Promise<Unit> RejectCandidates() => Patch(MakePath(path, "reject_candidates")).AsUnit();

    /// <summary>
    /// A refusal also arrives as an AvatarModel, so an answered request alone doesn't mean a yes.
    /// </summary>
    private static Promise<AvatarModel> Ask(string action, string hashCode) =>
        Post<AvatarModel>(MakePath(path, action), new HTTPForm { { "hash_code", hashCode } });
}
