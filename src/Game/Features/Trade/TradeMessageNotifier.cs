/*
 * Turns what happens on a voyage into a line of text and files it with SimpleMessageNotifier under
 * the trade category. CreateMessage picks the line by message type, Text looks up the wording, and
 * AddMessage marks the line as passing or lasting. Initialize must run first, because the lines
 * for arrivals and decisions read the ship. When TradeWindow closes it calls
 * DeleteAllTradeMessage, which passes on the passing mark alone.
 */
namespace Marrowby;

public enum TradeMessageType
{
    Voyage = 0,
    Arrived = 1,
    EventStart = 2,
    EventDecide = 3,
    EventEnd = 4,
    RepairComplete = 5,
}

/// <summary>Tells in a line what happens to the ship.</summary>
public class TradeMessageNotifier
{
    /// <summary>News that are stale once the player has looked at the ship himself, and those that are not.</summary>
    private const int passing = 0, lasting = 1;

    private TradeShipModel tradeShip = null!;

    public void Initialize(UserModel user) => tradeShip = user.TradeShip;

    public void CreateMessage(TradeMessageType messageType, TradeShipVoyageEventModel? voyageEvent = null)
    {
        switch (messageType)
        {
            case TradeMessageType.Arrived:
                CreateArrivedMessage();
                break;
            case TradeMessageType.EventStart:
                CreateEventStartMessage(voyageEvent);
                break;
            // The order of these cases matters. An empty tank or a broken ship gives the
            // retirement line whatever was chosen, other events without automatic charging give
            // the decision line, and automatic charging falls through to the line of EventEnd. A
            // guard runs only when its type matches, so EventEnd may come without an event, while
            // EventDecide without one ends in a NullReferenceException.
            case TradeMessageType.EventDecide when voyageEvent!.IsOutOfFuel || voyageEvent.IsBrokenShip:
                AddMessage(Text("EncountEvent.Retire"), true);
                break;
            case TradeMessageType.EventDecide when !voyageEvent!.IsAutoFuelCharge:
                CreateEventDecideMessage(voyageEvent);
                break;
            case TradeMessageType.EventDecide or TradeMessageType.EventEnd:
                CreateEventEndMessage();
                break;
            case TradeMessageType.RepairComplete:
                CreateRepairCompleteMessage();
                break;
            default:
                throw new ArgumentOutOfRangeException(nameof(messageType));
        }
    }

    /// <summary>
    /// Coming home passes false and is marked lasting, so it isn't among the lines that closing the
    /// trade window asks to delete; arrival in a city is passing.
    /// </summary>
    public void CreateArrivedMessage() =>
        AddMessage(tradeShip.IsHome ? Text("ArrivedHome") : Text("ArrivedCity", tradeShip.CurrentCity.MstCity.Name), !tradeShip.IsHome);

    public void CreateEventStartMessage(TradeShipVoyageEventModel? voyageEvent)
    {
        switch (voyageEvent?.category)
        {
            case null:
                Debug.LogError("VoyageEventがNullなので、Message出せません");
                throw new ArgumentNullException(nameof(voyageEvent));
            // The category's name is part of the key: FairWind looks up
            // "SimpleMessage.EncountEvent.FairWind". Whoever renames a member must rename the key
            // of its text as well.
            case VoyageEventCategory.OutOfFuel or VoyageEventCategory.BrokenShip or VoyageEventCategory.Retire
                or VoyageEventCategory.AutoFuelCharge or VoyageEventCategory.FairWind:
                AddMessage(Text("EncountEvent." + voyageEvent.category), true);
                break;
            case VoyageEventCategory.Storm or VoyageEventCategory.Typhoon or VoyageEventCategory.Pirate:
                AddMessage(Text("EncountEvent", voyageEvent.EventName), true);
                PlayHappeningSound();
                break;
            default:
                throw new ArgumentOutOfRangeException(nameof(voyageEvent));
        }
    }

    public void CreateEventDecideMessage(TradeShipVoyageEventModel voyageEvent)
    {
        // The wording follows IsPositiveSelected, so the answer must be stored in the event before
        // this is called.
        var choice = TradeVoyageEventView.ChoiceText(voyageEvent, voyageEvent.IsPositiveSelected);
        AddMessage(Text("ActionDecide", tradeShip.CaptainAvatar?.name ?? "", voyageEvent.EventName, choice), true);
    }

    public void CreateEventEndMessage() => AddMessage(Text("ReVoyage"), true);

    public void CreateRepairCompleteMessage() => AddMessage(Text("RepairComplete"), true);

    public void AddMessage(string message, bool willDeleteWindowClosing) =>
        SimpleMessageNotifier.Instance.AddWithTradeCategory(message, willDeleteWindowClosing ? passing : lasting, SimpleMessage.Pattern.Default);

    public void PlayHappeningSound() => SoundManager.Instance.PlaySound("se_trade_badhappening", 1);

    public void DeleteAllTradeMessage() => SimpleMessageNotifier.Instance.Delete(SimpleMessageNotifier.Entry.Category.Trade, passing);

    private static string Text(string key, params object[] values) => TradeDecorator.Text("SimpleMessage." + key, values);
}
