namespace Marrowby;

/// <summary>A costume that a bag may hold.</summary>
public sealed class LuckyBagLineupModel(Data.LuckyBagLineup data)
{
    public int MstCostumeId => data.mstCostumeId;

    /// <summary>Its chance, as the server writes it.</summary>
    public string Percentage => data.percentage;

    public static Promise<List<LuckyBagLineupModel>> Lineups(EvtLuckyBag evtLuckyBag) =>
        Api.LuckyBagApi.Lineups(evtLuckyBag).Select(static lineups => lineups.ConvertAll(static lineup => new LuckyBagLineupModel(lineup)));
}
