namespace Marrowby.ContentBuilder.Town;

/// <summary>Every building of the facility table.</summary>
public static class FacilityBook
{
    /// <summary>Facilities with one look, by the last part of their path.</summary>
    public static readonly IReadOnlyDictionary<string, Func<Building>> Fixed = new Dictionary<string, Func<Building>>
    {
        ["Church"] = () => TownBuildings.Church,
        ["School"] = () => TownBuildings.School,
        ["Harbor"] = () => Places.Harbor,
        ["OrderBoard"] = () => Services.OrderBoard,
        ["Mailbox"] = () => Services.Mailbox,
        ["Kiosk"] = () => Services.Kiosk,
        ["ShoppingCart"] = () => Services.ShoppingCart,
        ["University"] = () => Services.University,
        ["Workshop"] = () => TownBuildings.Tailor,
        ["Mountain"] = () => Places.Mountain,
        ["Sea"] = () => Places.Sea,
        ["Mine"] = () => Places.Mine,
        ["Field"] = () => new(1, 1) { Floor = Floor.None, Parts = [new Prop(0, 0, Crop.Bed) { Radius = 0, Height = 0 }] },
        ["Poultry"] = () => Pens.Poultry,
        ["Pasture"] = () => Pens.Pasture,
        ["Sheepfold"] = () => Pens.Sheepfold,
        ["Stable"] = () => Pens.Stable,
        ["FeedMill"] = () => TownBuildings.Windmill,
        ["Bakery"] = () => TownBuildings.Bakery,
        ["PopcornMaker"] = () => Kitchens.PopcornMaker,
        ["Dairy"] = () => TownBuildings.Dairy,
        ["SugarMill"] = () => Workshops.SugarMill,
        ["Blacksmith"] = () => TownBuildings.Smithy,
        ["BbqGrill"] = () => Kitchens.BbqGrill,
        ["Oven"] = () => Kitchens.Oven,
        ["Smelter"] = () => Workshops.Smelter,
        ["Juicer"] = () => Kitchens.Juicer,
        ["JamMaker"] = () => Kitchens.JamMaker,
        ["RiceCooker"] = () => Kitchens.RiceCooker,
        ["SoupFactory"] = () => Kitchens.SoupFactory,
        ["SauceMaker"] = () => Kitchens.SauceMaker,
        ["IceCreammaker"] = () => Kitchens.IceCreammaker,
        ["SmokedFactory"] = () => Workshops.SmokedFactory,
        ["CakeFactory"] = () => Workshops.CakeFactory,
        ["NoodleFactory"] = () => Workshops.NoodleFactory,
        ["Confectionary"] = () => Workshops.Confectionary,
        ["Fryer"] = () => Kitchens.Fryer,
        ["Brewery"] = () => Workshops.Brewery,
        ["SushiFactory"] = () => Workshops.SushiFactory,
        ["DeadTree"] = () => Wilderness.DeadTree,
        ["Stump"] = () => Wilderness.Stump,
    };

    /// <summary>Those that grow with the town's rank.</summary>
    public static readonly IReadOnlyDictionary<string, Func<int, Building>> Ranked = new Dictionary<string, Func<int, Building>>
    {
        ["House"] = Homes.House,
        ["Barn"] = Homes.Barn,
        ["Silo"] = Homes.Silo,
        ["CostumeCabin"] = Homes.CostumeCabin,
        ["Nursery"] = Homes.Nursery,
    };

    /// <summary>Obstacles and weeds, each in a few looks.</summary>
    public static readonly IReadOnlyDictionary<string, Func<int, Building>> Wild = new Dictionary<string, Func<int, Building>>
    {
        ["BroadleafTree"] = Wilderness.BroadleafTree,
        ["ConiferousTree"] = Wilderness.ConiferousTree,
        ["Stone"] = Wilderness.Stone,
        ["Weed"] = Wilderness.Weed,
    };

    /// <summary>Building sites, under the names of the facility manager's templates.</summary>
    public static readonly IReadOnlyDictionary<string, Func<Building>> Sites = new Dictionary<string, Func<Building>>
    {
        ["construction1x1"] = () => Town.Sites.Construction(2, 2),
        ["construction2x2"] = () => Town.Sites.Construction(2, 2),
        ["construction3x3"] = () => Town.Sites.Construction(3, 3),
        ["apparelBreak"] = () => Town.Sites.BrokenWorkshop,
        ["constructionPit"] = () => Town.Sites.ClosedMine,
        ["constructionMountain"] = () => Town.Sites.ClosedMountain,
        ["constructionSea"] = () => Town.Sites.ClosedSea,
    };
}
