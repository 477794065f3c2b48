/*
 * Shows one line of a result, either as a sentence or as a value before and after. ShowText and
 * InitializeForDiff both go through CommonInitialize, which records the kind and switches on the
 * matching parts, before they fill the labels. For an event, ChangesOf first decides which kinds
 * of line are needed, and the caller then makes one element for each and initializes it with that
 * kind. The ship gives the value after the event; the value before is worked back from the
 * changes.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>A line of a result: a sentence, or a value of the ship before and after.</summary>
public abstract class TradeEventResultElementBase : Component
{
    [Authored]
    private SceneObject textResult = null!;

    [Authored]
    private SceneObject diffResult = null!;

    [Authored]
    private SceneObject durabilityResult = null!;

    [Authored]
    private SceneObject moneyResult = null!;

    [Authored]
    private SceneObject fuelResult = null!;

    [Authored("How the event ended.")]
    private Label headlineLabel = null!;

    [Authored("Any other sentence.")]
    private Label textLabel = null!;

    [Authored("After.")]
    private Label diffLabel = null!;

    [Authored("Before.")]
    private Label currentLabel = null!;

    [Authored("Of a value that has grown.")]
    private Color gainColor;

    [Authored("Of one that has shrunk.")]
    private Color lossColor;

    private ResultType resultType = ResultType.ContainerText;

    public enum ResultType
    {
        Money = 0,
        Durability = 1,
        EventText = 2,
        ContainerText = 3,
        Fuel = 4,
    }

    /// <summary>
    /// Reads the stored kind, so it holds for the current line only after CommonInitialize has set
    /// it.
    /// </summary>
    private bool isTextType => resultType is ResultType.EventText or ResultType.ContainerText;

    public void InitializeForContainerText() => ShowText(ResultType.ContainerText, TradeDecorator.Text("VoyageEvent.Result.LostContainer"));

    /// <summary>Throws for the kinds that are sentences.</summary>
    public void InitializeForDiff(ResultType type, int before, int after)
    {
        // Must come before the check, which reads the kind stored here. A wrong kind therefore
        // throws after the parts have already been switched.
        CommonInitialize(type);
        if (isTextType)
        {
            throw new ArgumentException("shoud use another Initialize");
        }

        (currentLabel.Text, diffLabel.Text) = (Word(before), Word(after));
        // Compares the values as given, not as shown. From 5 to -3 the labels read 5 and 0, in the
        // loss colour; equal values take the gain colour.
        diffLabel.Color = after < before ? lossColor : gainColor;

        // Nothing below zero is shown. Fuel has its own wording, the others are whole numbers with
        // group separators.
        string Word(int value) => type == ResultType.Fuel ? TradeDecorator.StatusFuel(Math.Max(value, 0)) : $"{Math.Max(value, 0):N0}";
    }

    /// <summary>
    /// Only an event's outcome goes to the headline; every other sentence goes to the plain label,
    /// and the unused label is hidden.
    /// </summary>
    protected void ShowText(ResultType type, string text)
    {
        CommonInitialize(type);
        var isHeadline = type == ResultType.EventText;
        headlineLabel.SetActive(isHeadline);
        textLabel.SetActive(!isHeadline);
        (isHeadline ? headlineLabel : textLabel).Text = text;
    }

    private void CommonInitialize(ResultType type)
    {
        resultType = type;
        textResult.SetActive(isTextType);
        diffResult.SetActive(!isTextType);
        moneyResult.SetActive(type == ResultType.Money);
        durabilityResult.SetActive(type == ResultType.Durability);
        fuelResult.SetActive(type == ResultType.Fuel);
    }
}

/// <summary>A line about the whole voyage.</summary>
public class TradeCompleteResultElement : TradeEventResultElementBase;

/// <summary>A line about one event. All attempts to escape the same pirates count as one.</summary>
public class TradeEventResultElement : TradeEventResultElementBase
{
    /// <summary>
    /// The order here is the order of the lines on the screen. Sentences are left out because they
    /// have no difference to add up.
    /// </summary>
    private static readonly ResultType[] values = [ResultType.Durability, ResultType.Money, ResultType.Fuel];

    /// <summary>The lines that an event has: the cargo it lost, and the values that those events changed together.</summary>
    public static IEnumerable<ResultType> ChangesOf(TradeShipVoyageEventModel voyageEvent, List<TradeShipVoyageEventModel> together)
    {
        // The sum decides, so changes that cancel out, such as -10 and +10, give no line.
        var changed = values.Where(type => ChangeOf(type, together) != 0);
        // Lost cargo comes first and is taken from this event alone, not from those told with it.
        return voyageEvent.LostContainerIds.Count > 0 ? changed.Prepend(ResultType.ContainerText) : changed;
    }

    public void Initialize(ResultType type, TradeShipVoyageEventModel voyageEvent)
    {
        var ship = Game.User.TradeShip;
        switch (type)
        {
            case ResultType.EventText:
                ShowText(type, TradeDecorator.GetResultTextForEvent(voyageEvent));
                break;
            case ResultType.ContainerText:
                InitializeForContainerText();
                break;
            default:
                // Reached for the three values only, as both sentences have their own case. With
                // 70 left after the event and changes of -20 and -10 that had ended by then, the
                // line goes from 100 to 70.
                var after = type switch
                {
                    ResultType.Money => ship.MoneyAtEvent(voyageEvent.Id),
                    ResultType.Durability => ship.DurabilityAtEvent(voyageEvent.Id),
                    ResultType.Fuel => ship.FuelAtEvent(voyageEvent.Id),
                    _ => throw new ArgumentOutOfRangeException(nameof(type)),
                };

                // The plan also holds escapes that the captain would only try later; those are left out.
                InitializeForDiff(type, after - ChangeOf(type, ship.Voyage.ToldTogether(voyageEvent).FindAll(ship.Voyage.EndedUntilEvents(voyageEvent.Id).Contains)), after);
                break;
        }
    }

    /// <summary>
    /// Borrows the cargo kind only to get the plain label; nothing about cargo is shown.
    /// </summary>
    public void InitializeForAvatarAbilityUp(string avatarName) =>
        ShowText(ResultType.ContainerText, TradeDecorator.Text("VoyageEvent.Result.Avatar.Ability", avatarName));

    /// <summary>
    /// Whatever is neither money nor durability is summed as fuel, so sentences must not be passed,
    /// and a new value needs its own branch. An empty list gives 0.
    /// </summary>
    private static int ChangeOf(ResultType type, List<TradeShipVoyageEventModel> events) =>
        events.Sum(e => type == ResultType.Money ? e.Diff.Money : type == ResultType.Durability ? e.Diff.Durability : e.Diff.Fuel);
}
