/*
 * Joins one event record of a voyage with its master rows and derives the event's phase, outcome,
 * texts and pictures from them. The constructor builds the diffs and looks up the rows once,
 * whereas the phase members compare the stored times with the clock at each read, so their answers
 * change without any update. TradeShipVoyageModel replaces these objects whenever it is updated
 * and sums the diffs and durations of those that have ended. The pirate members also read the
 * player's ship at the moment of the call.
 */
using Marrowby.Engine;
using Model;
using R3;

namespace Marrowby;

/// <summary>
/// Something that happens at sea. From its start the player may choose, until the captain does at the time of decision; then the
/// ship waits for its end. How it turns out is settled by the server.
/// </summary>
public class TradeShipVoyageEventModel
{
    public const string EventImageBasePath = "Trade/VoyageEvent/Textures/";
    public const string WorldMapAssetBasePath = "Prefabs/TradeShip/";
    public const string SeaImagePath = EventImageBasePath + "Sea";
    public const string FineImagePath = EventImageBasePath + "Fine";
    public const string ResultImagePath = EventImageBasePath + "Result";

    private readonly Data.TradeShipVoyageEvent data;
    private readonly MstVoyageEventDetail? mstVoyageEventDetail;

    public TradeShipVoyageEventModel(Data.TradeShipVoyageEvent data)
    {
        this.data = data;
        Diff = new TradeShipStatusDiffModel(data.statusDiff ?? new());
        AvatarAbilityDiffModels = (data.avatarAbilityDiffs ?? []).ConvertAll(static diff => new TradeShipAvatarAbilityDiffModel(diff));
        // May be null; the name and the paths below then fall back on the category.
        mstVoyageEventDetail = Game.Mst.VoyageEventDetails.FindById(data.mstVoyageEventDetailId);
        // The record's event id is looked up among the pirates only in this category. For other
        // events MstPirate stays null, and the escape and strength members would throw.
        MstPirate = IsPirate ? Game.Mst.Pirates.FindById(data.mstVoyageEventId) : null;
    }

    public int Id => data.id;

    public VoyageEventCategory category => data.category;

    public TradeShipStatusDiffModel Diff { get; }

    public List<TradeShipAvatarAbilityDiffModel> AvatarAbilityDiffModels { get; }

    public MstPirate? MstPirate { get; }

    public GameTime StartAt => data.startAt;

    public GameTime EndAt => data.endAt;

    public bool IsUserSelected => data.userSelected;

    /// <summary>How far from the departure it happens.</summary>
    public int EventDistance => data.eventDistance;

    /// <summary>
    /// A missing list is replaced in the record itself, so later reads return that same list and
    /// not a fresh one.
    /// </summary>
    public List<int> LostContainerIds => data.lostContainerIds ??= [];

    /// <summary>Pirates, and the same pirates again after every failed escape, share one.</summary>
    public int? EventGroupId => data.eventGroupId;

    public bool IsGroupEvent => EventGroupId.HasValue;

    public int? MstVoyageEventId => data.mstVoyageEventId;

    public bool IsPositiveSelected => data.selection == VoyageEventSelection.Positive;

    public bool IsNegativeSelected => data.selection == VoyageEventSelection.Negative;

    public bool IsSuccess => Diff.IsSuccess;

    public bool IsOutOfFuel => category == VoyageEventCategory.OutOfFuel;

    public bool IsBrokenShip => category == VoyageEventCategory.BrokenShip;

    public bool IsRetire => category == VoyageEventCategory.Retire;

    public bool IsPirate => category == VoyageEventCategory.Pirate;

    public bool IsComplete => category == VoyageEventCategory.Complete;

    public bool IsAutoFuelCharge => category == VoyageEventCategory.AutoFuelCharge;

    public bool IsFairWind => category == VoyageEventCategory.FairWind;

    public bool IsDamageable => category is VoyageEventCategory.Storm or VoyageEventCategory.Typhoon or VoyageEventCategory.Pirate;

    public bool IsStarted => StartAt <= GameTime.Now;

    /// <summary>The choice is made.</summary>
    public bool IsWaiting => data.actionDecideAt <= GameTime.Now;

    /// <summary>
    /// Compared with the clock at each read. The voyage counts an event's money, fuel, durability
    /// and duration only from this moment on, which keeps the outcome of later events out of its
    /// running totals.
    /// </summary>
    public bool IsEnded => EndAt <= GameTime.Now;

    /// <summary>At its very end it is this and ended at once.</summary>
    public bool IsEncountering => IsStarted && GameTime.Now <= EndAt;

    /// <summary>
    /// The voyage adds this to its estimated arrival once the event has ended, because the ship
    /// makes no way between start and end.
    /// </summary>
    public TimeSpan TotalDuration => EndAt - StartAt;

    /// <summary>
    /// Negative once the moment has passed, as are the two below.
    /// </summary>
    public TimeSpan RemainedStartTime => StartAt - GameTime.Now;

    public TimeSpan RemainedDecideTime => data.actionDecideAt - GameTime.Now;

    public TimeSpan RemainedEndTime => EndAt - GameTime.Now;

    public Observable<int> StartingTimer => PennyrootObservable.EverySecondUntil(StartAt);

    public Observable<int> WaitingTimer => PennyrootObservable.EverySecondUntil(data.actionDecideAt);

    public Observable<int> EndingTimer => PennyrootObservable.EverySecondUntil(EndAt);

    public string EventName => mstVoyageEventDetail?.Name ?? Localization.Get($"TradeShip.EventCategory.{category}");

    /// <summary>
    /// Without a path of its own a Storm event gives Trade/VoyageEvent/Textures/Storm.
    /// </summary>
    public string EventImagePath => mstVoyageEventDetail?.AssetPath ?? EventImageBasePath + category;

    /// <summary>
    /// Built from the category even when the detail row has its own picture for the event.
    /// </summary>
    public string EventFailImagePath => $"{EventImageBasePath}{category}Fail";

    public string WorldMapAssetPath => mstVoyageEventDetail?.WorldMapAssetPath ?? WorldMapAssetBasePath + category;

    /// <summary>In percent. Only for pirates.</summary>
    public float PirateEscapeProbability =>
        VoyageRules.EscapeProbability(Game.User.TradeShip.TotalVoyagingSkill, Game.User.TradeShip.SpeedPerMinute, MstPirate!.ShipVelocity);

    /// <summary>The ship's power over theirs: below 1 they are stronger. Only for pirates.</summary>
    public float PirateStrength
    {
        get
        {
            var ship = Game.User.TradeShip;
            // Their side is fixed by the master data: the ship's durability and three abilities of
            // each member, added up.
            var theirs = MstPirate!.ShipDurability + MstPirate.PirateMembers.Sum(static one => one.Vitality + one.Intelligence + one.Charm);
            // The player's side uses the present durability, so the ratio falls as the ship is
            // damaged. The cast comes before the division and keeps the fraction: 300 against 400
            // gives 0.75.
            return (float)(ship.CurrentDurability + ship.TotalVitality + ship.TotalIntelligence + ship.TotalCharm) / theirs;
        }
    }

    public string PirateEscapeMessage => TradeDecorator.PirateEscapeProbabilityText(PirateEscapeProbability);

    public string PirateStrengthMessage => TradeDecorator.PirateStrengthText(PirateStrength);
}
