using Marrowby;

namespace Model;

/// <summary>
/// The rules that the server may tune. What it hands out are copies, except for <see cref="NpcSpouseSchedule"/>.
/// </summary>
public sealed class GameConfig(Data.GameConfig data)
{
    /// <summary>Seconds in which an avatar grows a year older.</summary>
    public int GameYear => data.gameYear;

    /// <summary>Seconds between two adoptions.</summary>
    public int AdoptionInterval => data.adoptionInterval;

    /// <summary>Seconds between two questions for news.</summary>
    public int PollingInterval => data.pollingInterval;

    /// <summary>After more seconds away the town is loaded anew.</summary>
    public int SceneReloadTriggerSpan => data.sceneReloadTriggerSpan;

    public int VideoRewardDailyMax => data.videoRewardDailyMax;

    public int GaraponRequiredRank => data.garaponRequiredRank;

    /// <summary>Prices in crystals.</summary>
    public Data.GameConfig.Price Price => data.price;

    public Data.GameConfig.TutorPrice TutorPrice => data.tutorPrice;

    public Data.GameConfig.University University => data.university;

    public Data.GameConfig.HouseBonusExpansion HouseBonusExpansion => data.houseBonusExpansion;

    public Data.GameConfig.NpcSpouseSchedule NpcSpouseSchedule => data.npcSpouseSchedule;

    public Data.GameConfig.UrlProposal UrlProposal => data.urlProposal;

    /// <summary>Purchases never end: it is always a hundred years away.</summary>
    public GameTime BuyStopTime => GameTime.Now.AddYears(100);
}
