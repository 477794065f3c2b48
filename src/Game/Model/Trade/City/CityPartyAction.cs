using Api;
using Model;
using R3;

namespace Marrowby;

/// <summary>What can be done about parties in a city.</summary>
public class CityPartyAction(UserModel user)
{
    /// <param name="isAfterLoad">The party was begun before, and goes on.</param>
    public Promise<Data.CityPartyCandidatesReward> Candidates(int avatarId, int age, bool withCrystal, bool isAfterLoad) =>
        TradeShipCityPartyApi.Candidates(avatarId, age, withCrystal).Done(answer =>
        {
            if (!isAfterLoad)
            {
                var party = user.TradeShip.CurrentCityParty;
                party.ParticipatedAvatarIds.Add(avatarId);
                party.UpdateExpiresAt(answer.expiresAt);
            }
        });

    public Promise<AvatarModel> Propose(string hashCode) => TradeShipCityPartyApi.Propose(hashCode);

    public Promise<AvatarModel> ProposeWithCrystal(string hashCode) => TradeShipCityPartyApi.ProposeWithCrystal(hashCode);

    /// <summary>The ring comes out of the cargo: one that isn't locked first, as the server takes it.</summary>
    public Promise<AvatarModel> ProposeWithRing(string hashCode, MstItem ring)
    {
        var cargo = user.TradeShip.ProductContainers;
        var given = cargo.Where(container => container.IsItem && container.MstItem.Id == ring.Id).MinBy(static container => container.Locked);
        var left = cargo.Where(container => container != given).Select(static container => container.Data).ToList();
        return TradeShipCityPartyApi.ProposeWithRing(hashCode).Done(_ => user.TradeShip.UpdateProductContainers(left));
    }

    public Promise<Unit> RejectCandidates() => TradeShipCityPartyApi.RejectCandidates();
}
