using Data;
using Model;

namespace Marrowby.Server;

/// <summary>
/// Unmarried sailors meet the people of a city at a party. Guests answer proposals by the same rules as those whom friends bring.
/// </summary>
internal static class CityParties
{
    private const string Path = "/api/trade_ship/city_party";
    private const int Guests = 6;

    private static readonly TimeSpan Lasts = TimeSpan.FromHours(1);

    public static void Map(Routes routes)
    {
        routes.Get($"{Path}/candidates", Join);
        routes.Post($"{Path}/propose", call => Propose(call, null));
        routes.Post($"{Path}/propose_with_crystal", call => Propose(call, ring => call.PayCrystals(ring.crystal)));
        routes.Post($"{Path}/propose_with_ring", call => Propose(call, ring => call.UseCargo(ring.id, 1)));
        routes.Patch($"{Path}/reject_candidates", call =>
        {
            Leave(call.Ship());
            return null;
        });
    }

    /// <summary>The ship leaves the city.</summary>
    public static void End(Ship ship) => (ship.Party, ship.PartyGuests) = (null, []);

    private static void Leave(Ship ship)
    {
        ship.PartyGuests = [];
        if (ship.Party is { } party)
        {
            (party.currentAvatarId, party.expiresAt) = (null, null);
        }
    }

    /// <summary>Asking again during a sailor's party costs nothing and returns the same guests.</summary>
    private static object Join(Call call)
    {
        Absence.Settle(call);
        var ship = call.ShipAbroad();
        var party = ship.Party ??= new CityParty { tradeShipId = ship.Status.tradeShipId, participatedAvatarIds = [] };
        var sailor = call.Sailors().FirstOrDefault(one => one.Id == call.Form.Int("avatar_id")) ?? throw call.ShipConflict("NoParty");
        if (party.currentAvatarId != sailor.Id)
        {
            var city = Array.Find(call.Master.Mst.cities, row => row.id == ship.City.mstCityId);
            var age = call.AgeOf(sailor);
            if (sailor.SpouseId is not null || age is < CityRules.PartyMinAge or > CityRules.PartyMaxAge
                || party.participatedAvatarIds.Contains(sailor.Id) || party.participatedAvatarIds.Count >= ship.City.friendshipLevel
                || call.Master.Costume(sailor.Costume.MstCostumeId).rarity < city.dressCode)
            {
                throw call.ShipConflict("NoParty");
            }

            if (!Adoptions.HasBed(call))
            {
                throw call.ShipConflict("NoBed");
            }

            if (call.Form.Flag("with_crystal"))
            {
                call.PayCrystals(CityRules.PartyCrystal(city, age));
            }
            else
            {
                call.PayShipMoney(CityRules.PartyMoney(city, age));
            }

            party.participatedAvatarIds.Add(sailor.Id);
            (party.currentAvatarId, party.expiresAt) = (sailor.Id, call.Now + Lasts);
            ship.PartyGuests = [.. Courtship.Strangers(call, sailor, Guests, city.partyRecommendedMinAge, city.partyRecommendedMaxAge)];
            Courtship.LetSomeBeRare(call, ship.PartyGuests);
        }

        call.AchieveByQuestion(MstAchievementEnums.Categories.TradeParty);
        return new { candidates = ship.PartyGuests, party.expiresAt };
    }

    /// <summary>The party is paid for, so the sailor may bring a spouse home, however full the house has become meanwhile.</summary>
    /// <param name="payRing">For the ring that is never refused; null for a plain one.</param>
    private static Avatar Propose(Call call, Action<MstItem>? payRing)
    {
        var ship = call.Ship();
        var name = call.Form.Required("hash_code");
        if (ship.Party is not { currentAvatarId: { } id, expiresAt: { } end } || call.IsOver(end)
            || ship.PartyGuests.Find(guest => guest.HashCode == name) is not { } other
            || call.Home.Avatars.Find(id) is not { SpouseId: null, Retired: false } sailor)
        {
            throw call.ShipConflict("PartyOver");
        }

        payRing?.Invoke(Courtship.RingFor(call, other));
        Leave(ship);
        return Courtship.Propose(call, sailor, other, isSure: payRing is not null);
    }
}
