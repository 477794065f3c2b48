namespace Marrowby;

/// <summary>What the cities of the sea trade ask for their parties and orders.</summary>
public static class CityRules
{
    public const int PartyMinAge = 18;
    public const int PartyMaxAge = 45;

    /// <summary>What an order brings instead of friendship once that can't grow any more.</summary>
    public const int RankPointsAFriendshipPoint = 10;

    /// <summary>The price of a party grows by <paramref name="perYear"/> for every year outside the ages that the city recommends.</summary>
    private static int PartyPrice(int basePrice, int perYear, Data.MstCity city, int age) =>
        basePrice + (perYear * Math.Max(0, Math.Max(city.partyRecommendedMinAge - age, age - city.partyRecommendedMaxAge)));

    public static int PartyMoney(Data.MstCity city, int age) => PartyPrice(city.partyBasePrice, city.partyAdditionalPrice, city, age);

    public static int PartyCrystal(Data.MstCity city, int age) => PartyPrice(city.partyBaseCrystal, city.partyAdditionalCrystal, city, age);

    /// <summary>What a failed order costs. Full trust halves it.</summary>
    public static int Compensation(int compensationMoney, int trustPoint) => (int)(compensationMoney * (100f / (trustPoint + 100)));
}
