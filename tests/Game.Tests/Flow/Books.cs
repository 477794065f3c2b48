/*
 * Turns a UserModel into a flat dictionary of names and texts, so that two accounts can be
 * compared without knowing their types. FlowTest builds one from a fresh load of the server and
 * one from the running game, and repeats Compare until no line is left or its time is up. Compare
 * goes through the names of both sides, so an entry that one of them lacks is reported as "none".
 * The exception is a person whom only the server knows.
 */
namespace Marrowby.Tests;

/// <summary>All that a player owns and has achieved, by name, so that the client's account can be held against the server's.</summary>
internal static class Books
{
    /// <summary>
    /// Of writes this prefix and Compare looks for it to excuse unborn children. No other name may
    /// begin with it, or its absence from the client would go unnoticed.
    /// </summary>
    private const string Person = "person ";

    public static Dictionary<string, string> Of(UserModel user)
    {
        var books = new Dictionary<string, string>
        {
            ["coins"] = $"{user.Money}",
            ["crystals"] = $"{user.Crystal}",
            ["experience"] = $"{user.ExpPoint}",
            ["rank points"] = $"{user.RankPoint}",
        };
        // Empty entries are left out here and in the next three lists, so that an item with amount
        // 0 on one side equals no entry at all on the other. Names carry the id, and a second
        // entry with the same id would replace the first.
        user.Items.Where(static item => item.amount > 0).ToList().ForEach(item => books[$"item {item.mstItemId}"] = $"{item.amount}");
        user.Costumes.Where(static costume => costume.TotalAmount > 0).ToList().ForEach(costume => books[$"costume {costume.MstCostume.Id}"] = $"{costume.TotalAmount}");
        user.StoredFacilities.Where(static stored => stored.amount > 0).ToList().ForEach(stored => books[$"stored building {stored.mstFacilityId}"] = $"{stored.amount}");
        user.achievementTrackers.Where(static tracker => tracker.amount > 0).ToList().ForEach(tracker => books[$"achievement {tracker.mstAchievementId}"] = $"grade {tracker.grade}, {tracker.amount}");
        // The prefix keeps the ship's entries apart from the player's own, such as "ship's coins,
        // fuel and hull" from "coins".
        Describe(user.TradeShip).ToList().ForEach(entry => books["ship's " + entry.Name] = entry.Value);
        // The retired are skipped on both sides. Someone who has retired only on the client is
        // then missing there and excused like an unborn child; the other way round it is a
        // difference.
        foreach (var avatar in user.Avatars.Where(static avatar => !avatar.retired))
        {
            books[$"{Person}{avatar.id}"] = Describe(avatar);
        }

        return books;
    }

    /// <summary>At sea the hull, the tank and the cargo change from moment to moment, so they are left out there.</summary>
    private static IEnumerable<(string Name, string Value)> Describe(TradeShipModel ship) =>
    [
        ("parts", $"{ship.Grade}: {ship.CapacityLevel} {ship.DurabilityLevel} {ship.VelocityLevel} {ship.FuelLevel}"),
        ("place", ship.IsVoyaging ? "at sea" : $"city {ship.CurrentCity.MstCity.Id}"),
        ("coins, fuel and hull", ship.IsVoyaging ? "" : $"{ship.CurrentMoney} {ship.CurrentFuel} {ship.CurrentDurability}"),
        ("cargo", ship.IsVoyaging ? "" : string.Join(' ', ship.ProductContainers.Select(static box => $"{box.Id}{(box.Locked ? "!" : "")}"))),
        ("crew", $"{string.Join(' ', ship.AvatarContainers.Select(static place => place.AvatarId).Order())}, captain {ship.CaptainAvatarId}"),
        ("order", $"{ship.CityOrder.CurrentValue?.MstCityOrder.Id}"),
        .. ship.Cities.Select(static city => ($"standing in city {city.MstCity.Id}", $"{city.FriendshipLevel} {city.FriendshipPoint} {city.TrustPoint} {city.ArrivalCount}")),
    ];

    /// <summary>All but the work, because some tests send avatars to a place without the server.</summary>
    private static string Describe(AvatarModel avatar)
    {
        var (ability, skill, costume) = (avatar.ability, avatar.skill, avatar.costume);
        // The whole text is one entry, so a single changed figure reports the complete person on
        // both sides. Looks are joined in the order in which they are stored, and another order
        // counts as a difference, while the ship's crew is sorted first. Without a degree the text
        // just ends after the word.
        return $"{avatar.name}: {ability.Vitality} {ability.Intelligence} {ability.Charm} {ability.Personality} {ability.Favorite}, "
            + $"{skill.farmingPoint} {skill.fishingPoint} {skill.huntingPoint} {skill.miningPoint} {skill.smithingPoint} {skill.cookingPoint} {skill.tailoringPoint} {skill.talkingPoint} {skill.voyagingPoint}, "
            + $"{avatar.origin} of {avatar.familyId}, child of {avatar.fatherId} and {avatar.motherId}, spouse {avatar.spouseId}, head {avatar.IsHead}, seeks {avatar.marriageActivity}, "
            + $"clarified {avatar.clarified}, looks {string.Join(' ', avatar.trait)}, wears {costume.mstCostumeId} in {costume.mstCostumeColorId}, "
            + $"{avatar.state}, degree {avatar.universityDegree?.state}";
    }

    /// <summary>A line for each difference. Children whose birth is only due are known to the server alone.</summary>
    public static IEnumerable<string> Compare(Dictionary<string, string> server, Dictionary<string, string> client) =>
        from name in server.Keys.Union(client.Keys)
        let here = client.GetValueOrDefault(name)
        let there = server.GetValueOrDefault(name)
        where here != there && !(here is null && name.StartsWith(Person, StringComparison.Ordinal))
        select $"{name}: the server has {there ?? "none"}, the client {here ?? "none"}";
}
