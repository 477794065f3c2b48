using Model;

namespace Marrowby;

/// <summary>
/// The ship with the costume patterns: eight hours in port, one at sea, counted from the harbour's own time. A time to come means
/// that it is at sea until then.
/// </summary>
public class HarborModel(FacilityModel model, EvtCostumePatternLineup? evt)
{
    public const int STAY_SPAN_HOUR = TownRules.HoursInPort;
    public const int LEAVE_SPAN_HOUR = TownRules.HoursAtSea;
    public const int SHIP_SPAN_HOUR = STAY_SPAN_HOUR + LEAVE_SPAN_HOUR;

    /// <summary>The harbour has another time.</summary>
    public Action? OnChanged { get; set; }

    /// <summary>None before the first ship.</summary>
    public GameTime OperationalAt => model.operationalAt!.Value;

    /// <summary>The campaign, if there is one.</summary>
    public EvtCostumePatternLineup? Evt => evt;

    /// <summary>What is on sale: first the patterns of the campaign.</summary>
    public List<CostumePatternLineupModel> Lineups { get; private set; } = [];

    public bool IsCampaign => evt is { IsCampaign: true };

    /// <summary>It is at sea.</summary>
    public bool IsLeaving => GameTime.Now < OperationalAt || HourOfCycle >= STAY_SPAN_HOUR;

    /// <summary>The patterns that the ship may bring to a town of that rank on ordinary days, whether the player has them or not.</summary>
    public static List<MstItem> PatternsAt(int rankLevel) => Game.Mst.Costumes
        .FindAll(costume => costume.IsActivatedByRank(rankLevel))
        .ConvertAll(static costume => costume.CostumePattern!)
        .FindAll(pattern => pattern is { IsEvtCostumePattern: false } && !Game.Opr.PanelMission.Promises(pattern.Id, rankLevel));

    /// <summary>Whether the next ship may bring a pattern that the player lacks and this one hasn't got.</summary>
    public bool HasOthersToBring(int rankLevel) =>
        PatternsAt(rankLevel).Exists(pattern => Game.User.Items.AmountOfItem(pattern.Id) == 0 && !Lineups.Exists(lineup => lineup.mstItemId == pattern.Id));

    private double HourOfCycle => (GameTime.Now - OperationalAt).TotalHours % SHIP_SPAN_HOUR;

    /// <summary>When the ship in port leaves.</summary>
    public GameTime LeaveTime() => GameTime.Now.AddSeconds((STAY_SPAN_HOUR - HourOfCycle) * 3600);

    /// <summary>When the next ship comes.</summary>
    public GameTime EntryTime() => GameTime.Now < OperationalAt ? OperationalAt : GameTime.Now.AddSeconds((SHIP_SPAN_HOUR - HourOfCycle) * 3600);

    /// <summary>Asks what is on sale. Resolves with this model.</summary>
    public Promise<HarborModel> Update() => Api.HarborApi.Load().Select(harbor =>
    {
        model.operationalAt = harbor.operationalAt;
        evt = harbor.evtCostumePatternLineup;
        Lineups = [.. harbor.costumePatternLineupsForEvt ?? [], .. (harbor.costumePatternLineups ?? []).OrderBy(static lineup => lineup.mstItemId)];
        return this;
    });

    // ---- All of them resolve with the new time, which the harbour keeps.

    public Promise<GameTime> Trade(CostumePatternLineupModel lineup) => Keep(lineup.Trade());

    public Promise<GameTime> TradeByCrystal(CostumePatternLineupModel lineup) => Keep(lineup.TradeByCrystal());

    public Promise<GameTime> ShipForceLeave() => Keep(Api.HarborApi.ShipForceLeave());

    public Promise<GameTime> ShipForceEnter() => Keep(Api.HarborApi.ShipForceEnter());

    private Promise<GameTime> Keep(Promise<GameTime> answer) => answer.Done(time =>
    {
        model.operationalAt = time;
        OnChanged?.Invoke();
    });
}
