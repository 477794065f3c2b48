/*
 * Keeps the player's ship as the server last told it and works out its present fuel, durability
 * and money. UpdateTradeShip spreads an answer over the parts of the ship, while the narrower
 * Update methods take one part each. In port the three figures come from the status; at sea they
 * are the voyage's starting values plus its differences, and fuel also falls with progress. New
 * data for an existing status, voyage, repair, order or party goes into the same object, so those
 * who hold it see the change.
 */
using R3;

namespace Marrowby;

/// <summary>The player's ship with all that is on it. At sea, fuel, durability and money follow from the voyage so far.</summary>
public partial class TradeShipModel : TradeShipModelEnums
{
    /// <summary>In minutes of fuel.</summary>
    private const float second = 1f / 60;

    private readonly UserModel currentUser;
    /// <summary>
    /// The whole cargo, with what the sea has taken; ProductContainers leaves that out during a
    /// voyage.
    /// </summary>
    private readonly List<TradeShipProductContainerModel> productContainers = [];
    private readonly ReactiveProperty<TradeShipCityOrderModel?> cityOrder = new();
    private TradeShipStatusModel status = null!;

    /// <summary>
    /// The tutorial is built from the status, so UpdateTradeShip has to run first. Tutorial is
    /// still null during that call, and nothing in it may read the available routes, which depend
    /// on it.
    /// </summary>
    public TradeShipModel(UserModel user, Data.TradeShip data)
    {
        currentUser = user;
        UpdateTradeShip(data);
        Tutorial = new TradeShipTutorialStatus(this, status);
    }

    public TradeShipTutorialStatus Tutorial { get; }

    /// <summary>The present voyage, or the last; a made-up one before the first.</summary>
    public TradeShipVoyageModel Voyage { get; set; } = null!;

    public TradeShipRepairModel Repair { get; set; } = null!;

    public ReadOnlyReactiveProperty<TradeShipCityOrderModel?> CityOrder => cityOrder;

    public CityPartyModel CurrentCityParty { get; private set; } = null!;

    public string Name => status.Name;

    public int MaxFuel => status.MaxFuel;

    public int MaxFuelSeconds => MaxFuel * 60;

    public int MaxDurability => status.MaxDurability;

    /// <summary>Coins that it takes on board; sales may leave it with more.</summary>
    public int MaxMoney => MaxDurability * Game.Mst.TradeSetting.BaseEditMoneyRate;

    public double SpeedPerMinute => status.SpeedPerMinute;

    public bool IsVoyaging => status.IsVoyaging;

    public bool IsHome => status.IsHome;

    public bool IsCity => status.IsCity;

    public int EncountHappeningCrystal => status.EncountHappeningCrystal;

    public int ReduceWaitingTimeCrystal => status.ReduceWaitingTimeCrystal;

    /// <summary>
    /// Belongs to the voyage of the moment: when Voyage is replaced, an older subscription stays
    /// with the voyage it was taken from.
    /// </summary>
    public ReadOnlyReactiveProperty<bool> IsRetiring => Voyage.IsRetiring;

    public ReadOnlyReactiveProperty<bool> IsRepairing => Repair.IsRepairing;

    public bool IsRepairCompleteReady => Repair.IsCompleteReady;

    public int repairAssignAvatarCount => Repair.RepairAvatars.Count;

    /// <summary>Minutes, rounded up; less than a second doesn't count as another.</summary>
    public int CurrentFuel
    {
        get
        {
            if (!IsVoyaging)
            {
                return status.Fuel;
            }

            // Fuel falls evenly with progress: 100 at the start, 10 gained, 60 required and half
            // the way done leave 100 + 10 - 30 = 80.
            var left = Voyage.StartedFuel + Voyage.TotalFuelDiff - (Voyage.RequiredFuel * Voyage.CurrentProgress);
            // Drops a fraction shorter than a second before the rounding up: 80.01 becomes 80,
            // while 80.5 goes on to become 81.
            left = MathF.Abs(left - MathF.Truncate(left)) < second ? MathF.Round(left) : left;
            // Fuel below zero also ends here, as 0.
            return left < second ? 0 : (int)MathF.Ceiling(left);
        }
    }

    /// <summary>
    /// Built on whole minutes, so it moves in steps of 60: 79.5 minutes left count as 80 and give
    /// 4800.
    /// </summary>
    public int CurrentFuelSeconds => CurrentFuel * 60;

    public int CurrentDurability => IsVoyaging ? Voyage.StartedDurability + Voyage.TotalDurabilityDiff : status.Durability;

    public int CurrentMoney => IsVoyaging ? Voyage.StartedMoney + Voyage.TotalMoneyDiff : status.Money;

    /// <summary>Coins that the family has paid for the ship with the latest change.</summary>
    public int FamilyPayment { get; private set; }

    /// <summary>
    /// A fraction, not a percentage: 80 left of 100 gives 0.8. Without the cast the whole-number
    /// division would give 0.
    /// </summary>
    public float CurrentDurabilityRateByStarted => (float)CurrentDurability / Voyage.StartedDurability;

    public bool IsFuelEmpty => CurrentFuel < 1;

    public bool IsBroken => CurrentDurability == 0;

    public bool IsFullDurability => CurrentDurability >= MaxDurability;

    /// <summary>
    /// A repair whose time is up still counts as running until an update comes without repair data.
    /// </summary>
    public bool CanBeginReapir => !IsRepairing.CurrentValue && !IsFullDurability;

    /// <summary>Only from home does a ship have to leave in good repair.</summary>
    public bool IsVoyagableDurability => !IsHome || ShipRules.IsSeaworthy(CurrentDurability, MaxDurability);

    /// <summary>
    /// An unfinished voyage can be broken off, but a completed one must have had its reward
    /// collected first.
    /// </summary>
    public bool IsUserRetirable => !IsHome && !IsRetiring.CurrentValue && (!Voyage.IsCompleted || Voyage.IsRewardReceived);

    /// <summary>
    /// The sum of CurrentFuel, taken with the progress and the differences at that event; here any
    /// fraction counts as a full minute, so 40.01 gives 41.
    /// </summary>
    public int FuelAtEvent(int eventId) =>
        (int)MathF.Ceiling(Voyage.StartedFuel + Voyage.TotalFuelDiffUntilEvent(eventId) - (Voyage.RequiredFuel * Voyage.ProgressAtEvent(eventId)));

    public int DurabilityAtEvent(int eventId) => Voyage.StartedDurability + Voyage.TotalDurabilityDiffUntilEvent(eventId);

    public int MoneyAtEvent(int eventId) => Voyage.StartedMoney + Voyage.TotalMoneyDiffUntilEvent(eventId);

    public void SpendMoney(int money) => status.SpendMoney(money);

    // ---- What the server tells. Models that others hold or watch are changed in place.

    public void UpdateTradeShip(Data.TradeShip data)
    {
        UpdateAvatarContainers(data.avatarContainers);
        UpdateProductContainers(data.productContainers);
        UpdateStatus(data.tradeShipStatus);
        UpdateVoyage(data.tradeShipVoyage);
        UpdateCities(data.tradeShipCities);
        UpdateRepair(data.tradeShipRepair);
        UpdateCityOrder(data.tradeShipCityOrder);
        UpdateCityParty(data.currentCityParty);
        // Each answer overwrites this. TradeShipOrderAction.Fail takes it from the purse straight
        // after the update.
        FamilyPayment = data.familyPayment;
        // Needs the new status and the new cities, so it comes after both. UpdateCities makes new
        // models, and a CurrentCity kept from before would no longer be one of those in Cities.
        CurrentCity = Cities.Find(city => city.MstCity.Id == status.CurrentMstCity.Id)!;
    }

    /// <summary>
    /// Null means unchanged, while an empty list clears the crew. The list itself is replaced, so
    /// one that was fetched earlier doesn't follow.
    /// </summary>
    public void UpdateAvatarContainers(List<Data.TradeShipAvatarContainer>? data) =>
        AvatarContainers = data?.ConvertAll(static place => new TradeShipAvatarContainerModel(place)) ?? AvatarContainers;

    public void UpdateProductContainers(List<Data.TradeShipProductContainer>? data) => Refill(productContainers, data, static cargo => new(cargo));

    public void UpdateCities(List<Data.TradeShipCity>? data) => Refill(Cities, data, static city => new(city));

    public void UpdateStatus(Data.TradeShipStatus? data)
    {
        // The ship can't do without a status, so null stops the update here; for the other parts
        // it means unchanged or none.
        if (data is null)
        {
            throw new InvalidDataException("status data is null.");
        }

        // Only one of these two lines acts: the first when there is a model, the second when there
        // is none yet. In the other order a new model would be updated at once with its own data.
        status?.Update(data);
        status ??= new TradeShipStatusModel(data);
    }

    public void UpdateVoyage(Data.TradeShipVoyage? data)
    {
        // The made-up voyage stays while there is no other, because screens may be subscribed to it.
        if (data is null)
        {
            // A voyage with Id 0 is kept; a real one, or none yet, gives way to the default.
            Voyage = Voyage is { Id: 0 } ? Voyage : TradeShipVoyageModel.Default;
            return;
        }

        // A made-up voyage takes the real data in the same object, so its subscribers go on with
        // the real voyage.
        Voyage?.Update(data);
        Voyage ??= new TradeShipVoyageModel(data);
    }

    public void UpdateRepair(Data.TradeShipRepair? data)
    {
        // Null is passed on as well: the repair model takes it for no repair and lets its workers
        // go, but stays the same object.
        Repair?.Update(data);
        Repair ??= new TradeShipRepairModel(data);
    }

    public void UpdateCityOrder(Data.TradeShipCityOrder? data)
    {
        if (data is not null && cityOrder.Value is { } order)
        {
            order.Update(data);
        }
        else
        {
            // Setting the value tells the watchers of CityOrder that an order has come or gone.
            // The branch above changes the order inside and sends them nothing.
            cityOrder.Value = data is null ? null : new TradeShipCityOrderModel(data);
        }
    }

    public void UpdateCityParty(Data.CityParty? data)
    {
        if (data is not null && CurrentCityParty is { } party)
        {
            party.Update(data);
        }
        else
        {
            // Without a party there is an empty model, so CurrentCityParty isn't null once this
            // has run.
            CurrentCityParty = data is null ? new CityPartyModel() : new CityPartyModel(data);
        }
    }

    /// <summary>
    /// Serves answers that hold only voyage and status; cargo, cities and order stay as they are.
    /// Both models exist once the constructor is through.
    /// </summary>
    public void UpdateVoyageBundle(Data.TradeShipVoyageBundle data)
    {
        Voyage.Update(data.tradeShipVoyage);
        status.Update(data.tradeShipStatus);
    }

    /// <summary>
    /// Null leaves the list as it is, an empty list empties it. The list object stays the same for
    /// those who hold it, but the models in it are new.
    /// </summary>
    private static void Refill<TModel, TData>(List<TModel> models, List<TData>? data, Converter<TData, TModel> make)
    {
        // The new models are all made before the old ones go, so a conversion that throws leaves
        // the list untouched.
        if (data?.ConvertAll(make) is { } fresh)
        {
            models.Clear();
            models.AddRange(fresh);
        }
    }
}
