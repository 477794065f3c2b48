/*
 * Wraps one diary record: its reward and lost-container models are built on first read and then
 * kept, with empty ones where the record has none, while the event is looked up anew each time.
 */
namespace Marrowby;

/// <summary>An entry in the ship's diary.</summary>
public class TradeShipVoyageDiaryModel(Data.TradeShipVoyageDiary data)
{
    private TradeShipVoyageRewardModel? reward;
    private List<TradeShipProductContainerDiffModel>? lostContainers;

    public int Id => data.id;

    public VoyageDiaryCategory Category => data.category;

    /// <summary>The event that it tells of, if any.</summary>
    public int? EventId => data.tradeShipVoyageEventId;

    public TradeShipVoyageRewardModel Reward => reward ??= new TradeShipVoyageRewardModel(data.reward ?? new());

    public List<TradeShipProductContainerDiffModel> LostContainers =>
        lostContainers ??= (data.lostContainers ?? []).ConvertAll(static lost => new TradeShipProductContainerDiffModel(lost));

    /// <summary>
    /// Searched by id in the player's present voyage, so an entry whose event isn't in that list
    /// gives null.
    /// </summary>
    public TradeShipVoyageEventModel? VoyageEvent => EventId is { } id ? Game.User.TradeShip.Voyage.SearchEvent(id) : null;
}
