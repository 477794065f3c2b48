/*
 * Picks a sequence by the event's category, hands it what it needs and starts it. Each case only
 * generates its scene; the single StartSequence after the switch sets it going, so a case that
 * shows nothing has to return instead of break.
 */
namespace Marrowby;

/// <summary>Chooses the scene that shows an event at sea.</summary>
/// <param name="navigation">Where the screens go that an event leads to.</param>
public class TradeShipVoyageEventPresenter(TradeShipModel tradeShip, NavigationController navigation, TradeShipRetirePresenter retirePreseter)
{
    public void ShowVoyageEvent(TradeShipVoyageEventModel currentEvent)
    {
        var scenes = SequenceManager.Instance;
        switch (currentEvent.category)
        {
            case VoyageEventCategory.OutOfFuel:
                scenes.Generate<SequenceTradeOutOfFuel>().Initialize(currentEvent, retirePreseter, navigation);
                break;
            case VoyageEventCategory.BrokenShip:
                scenes.Generate<SequenceTradeBrokenShip>().Initialize(currentEvent, retirePreseter);
                break;
            // Must stand before the plain Retire case, which would otherwise take it. It applies
            // only to an automatic retreat that has not been read yet.
            case VoyageEventCategory.Retire when tradeShip.Voyage is { IsAutoRetired: true, IsReadAutoRetire: false }:
                scenes.Generate<SequenceTradeAutoRetire>();
                break;
            // Any other retreat, and the arrival, has no scene here, so nothing is started.
            case VoyageEventCategory.Retire or VoyageEventCategory.Complete:
                return;
            case VoyageEventCategory.AutoFuelCharge:
                scenes.Generate<SequenceTradeAutoFuelCharge>();
                break;
            case VoyageEventCategory.FairWind:
                scenes.Generate<SequenceTradeVoyageFairWind>().Initialize(currentEvent);
                break;
            // Every category not named above is shown as a general happening.
            default:
                scenes.Generate<SequenceTradeVoyageHappening>().Initialize(currentEvent);
                break;
        }

        scenes.StartSequence();
    }
}
