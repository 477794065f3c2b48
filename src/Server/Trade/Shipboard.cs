using Data;
using Model;
using Category = Model.MstCityProductEnums.Category;

namespace Marrowby.Server;

/// <summary>What all requests about the ship need: where it lies, what it can do, and room in its hold.</summary>
internal static class Shipboard
{
    private const int RanksAGrade = 10;

    /// <summary>Households from before the sea trade get theirs at the first look.</summary>
    public static Ship Ship(this Call call) => call.Home.Ships.Find(0) ?? call.Home.Ships.Add(Server.Ship.Wreck(call, call.Home.User));

    /// <summary>
    /// The ship that a guest sees in a neighbour's harbour. The neighbours' ships grow with their rank, and are away every third hour.
    /// </summary>
    public static Ship ShipOf(this Call call, User owner)
    {
        var isNeighbour = Neighbourhood.IsNeighbour(owner.Id);
        var ship = (isNeighbour ? null : call.World.Household(owner.Id).Ships.Find(0)) ?? Server.Ship.Wreck(call, owner);
        var (mst, status) = (call.Master.Mst, ship.Status);
        if (isNeighbour && call.Master.RankOf(owner).level - mst.tradeSetting.requiredRankLevel is >= 0 and var ranks)
        {
            status.grade = Math.Min(1 + (ranks / RanksAGrade), mst.tradeShipGrades.Length);
            status.durability = (int)Array.Find(mst.tradeShipUpgrades, row => row is { category: UpgradeCategory.Durability, level: 1 }).amount;
            status.location = (call.Now.DateTimeOffset.Hour + owner.Id) % 3 == 0 ? TradeShipModelEnums.Location.InOcean : default;
        }

        return ship;
    }

    /// <summary>The ship of a town that has the rank for trading.</summary>
    public static Ship TradingShip(this Call call) =>
        call.Master.RankOf(call.Home.User).level >= call.Master.Mst.tradeSetting.requiredRankLevel ? call.Ship() : throw new Refusal("the town is too small for the sea trade");

    public static Ship ShipAtHome(this Call call) => call.TradingShip() is { IsHome: true } ship ? ship : throw call.ShipConflict("NotHome");

    public static Ship ShipInPort(this Call call) => call.TradingShip() is { IsAtSea: false } ship ? ship : throw call.ShipConflict("AtSea");

    public static Ship ShipAbroad(this Call call) => call.ShipInPort() is { IsHome: false } ship ? ship : throw call.ShipConflict("NotAbroad");

    public static Refusal ShipConflict(this Call call, string reason) => Refusal.Conflict(call.World.Content.Texts["Server.Ship." + reason]);

    /// <summary>The routes that the friendship of the cities has opened, from any port.</summary>
    public static IEnumerable<MstOceanRoute> OpenRoutes(this Call call) => call.Master.Mst.cityFriendshipActivations
        .Where(row => row.activationType == MstCityFriendshipActivationEnums.ActivationType.OceanRoute
            && call.Ship().Cities.Exists(city => city.mstCityId == row.mstCityId && city.friendshipLevel >= row.requiredLevel))
        .Select(row => Array.Find(call.Master.Mst.oceanRoutes, route => route.id == row.activationId));

    /// <summary>
    /// Whether the player can come by an item: it is made at home, or a city that the ship has visited sells it at the present
    /// friendship.
    /// </summary>
    public static bool CanFetch(this Call call, int mstItemId)
    {
        var mst = call.Master.Mst;
        return !call.Master.Item(mstItemId).trade || (call.Home.Ships.Find(0) is { } ship && Array.Exists(mst.cityFriendshipActivations, row =>
            row.activationType == MstCityFriendshipActivationEnums.ActivationType.CityProduct
            && ship.Cities.Exists(city => city.mstCityId == row.mstCityId && city.arrivalCount > 0 && city.friendshipLevel >= row.requiredLevel)
            && Array.Exists(mst.cityProducts, product => product.id == row.activationId && product.category == Category.Item && product.productId == mstItemId)));
    }

    /// <summary>Containers, durability, distance a minute, or minutes of fuel.</summary>
    public static double ShipPower(this Call call, UpgradeCategory category)
    {
        var level = call.Ship().LevelOf(category);
        return Array.Find(call.Master.Mst.tradeShipUpgrades, row => row.category == category && row.level == level).amount;
    }

    public static int MaxFuel(this Call call) => (int)call.ShipPower(UpgradeCategory.Fuel);

    public static int MaxDurability(this Call call) => (int)call.ShipPower(UpgradeCategory.Durability);

    public static int MaxShipMoney(this Call call) => call.MaxDurability() * call.Master.Mst.tradeSetting.baseEditMoneyRate;

    public static int FreeContainers(this Call call) => (int)call.ShipPower(UpgradeCategory.Capacity) - call.Ship().Crew.Count - call.Ship().Cargo.Count;

    public static IEnumerable<Avatar> Sailors(this Call call) => call.Ship().Crew.Select(place => call.Home.Avatars.Get(place.avatarId));

    /// <summary>The levels of all on board together.</summary>
    public static int CrewSkill(this Call call, SkillEnums.Type type) =>
        call.Sailors().Sum(sailor => ProgressRules.SkillLevelFor(call.Master.Mst.skillPoints, type, sailor.Skill.Of(type)));

    public static void PayShipMoney(this Call call, int amount)
    {
        var status = call.Ship().Status;
        status.money = amount >= 0 && amount <= status.money ? status.money - amount : throw call.ShipConflict("NoMoney");
    }

    /// <summary>Fills empty containers, one for each piece.</summary>
    public static void Stow(this Call call, Category category, int productId, int? productSubId, int amount = 1)
    {
        if (amount > call.FreeContainers())
        {
            throw call.ShipConflict("NoRoom");
        }

        var ship = call.Ship();
        for (var i = 0; i < amount; i++)
        {
            ship.Cargo.Add(new TradeShipProductContainer
            {
                id = call.Home.NewId("container"),
                tradeShipId = ship.Status.tradeShipId,
                category = category,
                productId = productId,
                productSubId = productSubId,
            });
        }
    }

    /// <summary>The containers that a repeated field names, each once. Throws for one that the sea has taken.</summary>
    public static List<TradeShipProductContainer> CargoNamed(this Call call, string field) =>
        [.. call.Form.Ids(field).Distinct().Select(id => call.Ship().Cargo.Find(cargo => cargo.id == id && !call.Ship().HasLost(cargo, call.Now)) ?? throw call.ShipConflict("NoCargo"))];

    /// <summary>Takes the containers that a repeated field names off the ship.</summary>
    public static List<TradeShipProductContainer> TakeCargo(this Call call, string field)
    {
        var named = call.CargoNamed(field);
        call.Ship().Cargo.RemoveAll(named.Contains);
        return named;
    }

    /// <summary>Uses up containers of an item; locked ones go last.</summary>
    public static void UseCargo(this Call call, int mstItemId, int amount)
    {
        var cargo = call.Ship().Cargo;
        var used = cargo.Where(one => one.category == Category.Item && one.productId == mstItemId).OrderBy(one => one.locked).Take(amount).ToList();
        if (used.Count != amount)
        {
            throw call.ShipConflict("NoCargo");
        }

        cargo.RemoveAll(used.Contains);
    }

    public static MstItem Coal(this Call call, bool refined) => Array.Find(call.Master.Mst.items, row => row.keyword == (refined ? "refined_coal" : "coal"));

    /// <summary>Minutes of sailing in one piece; none in anything but coal.</summary>
    public static int FuelIn(this Call call, int mstItemId) =>
        call.Master.Item(mstItemId) is { keyword: "coal" or "refined_coal" } coal ? coal.crystal * call.Master.Mst.tradeSetting.fuelPerCrystal : 0;

    /// <summary>What doesn't fit into the tank is lost.</summary>
    public static void Refuel(this Call call, long minutes)
    {
        var status = call.Ship().Status;
        status.fuel = (int)Math.Min(status.fuel + minutes, call.MaxFuel());
    }

    /// <summary>Takes an avatar who leaves the family off the crew. A repair goes on with a servant in its place.</summary>
    public static void SignOff(this Call call, Avatar avatar)
    {
        avatar.State = default;
        call.Home.Ships.Find(0)?.Crew.RemoveAll(place => place.avatarId == avatar.Id);
    }
}
