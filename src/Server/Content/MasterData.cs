using Data;
using Model;

namespace Marrowby.Server;

/// <summary>The master data with the look-ups that the rules need. What a request names and the tables lack is refused.</summary>
public sealed class MasterData
{
    /// <summary>Stand for crystals and coins wherever items are counted.</summary>
    public const int CrystalItem = 10000;
    public const int MoneyItem = 20000;

    private readonly Dictionary<int, MstItem> items;
    private readonly Dictionary<int, MstFacility> facilities;
    private readonly Dictionary<int, MstItemRecipe> recipes;
    private readonly Dictionary<int, MstProduct> products;
    private readonly Dictionary<int, MstCostume> costumes;
    private readonly Dictionary<int, MstFacilityConstruction> constructions;
    private readonly ILookup<int, MstItemRecipe> recipesOfFacility;
    private readonly Dictionary<int, int> levelsOfItems;

    public MasterData(Mst mst)
    {
        Mst = mst;
        items = mst.items.ToDictionary(row => row.id);
        facilities = mst.facilities.ToDictionary(row => row.id);
        recipes = mst.itemRecipes.ToDictionary(row => row.id);
        products = mst.products.ToDictionary(row => row.id);
        costumes = mst.costumes.ToDictionary(row => row.id);
        constructions = mst.facilityConstructions.ToDictionary(row => row.mstFacilityId);
        recipesOfFacility = mst.itemRecipes.Where(row => row.mstFacilityId is not null).ToLookup(row => row.mstFacilityId!.Value);
        levelsOfItems = mst.itemRecipes.Where(row => row.productType == "Mst::Item").DistinctBy(row => row.productId).ToDictionary(row => row.productId, row => row.requiredLevel);
    }

    public Mst Mst { get; }

    public GameConfig Config => Mst.config;

    public MstItem Item(int id) => Get(items, id, "item");

    public MstFacility Facility(int id) => Get(facilities, id, "facility");

    public MstItemRecipe Recipe(int id) => Get(recipes, id, "recipe");

    public MstProduct Product(int id) => Get(products, id, "product");

    public MstCostume Costume(int id) => Get(costumes, id, "costume");

    /// <summary>The level from which players may buy the item at stalls: that of its first recipe, or 0 if nobody makes it.</summary>
    public int LevelOf(int mstItemId) => levelsOfItems.GetValueOrDefault(mstItemId);

    /// <summary>The work that a building takes; none for what stands at once.</summary>
    public MstFacilityConstruction? Construction(int mstFacilityId) =>
        constructions.TryGetValue(mstFacilityId, out var row) ? row : null;

    public IEnumerable<MstItemRecipe> RecipesOf(int mstFacilityId) => recipesOfFacility[mstFacilityId];

    public FacilityCategory CategoryOf(Facility facility) => Facility(facility.MstFacilityId).category;

    public MstRank RankOf(User user) => Array.Find(Mst.ranks, row => row.id == user.Status.mstRankId);

    private static T Get<T>(Dictionary<int, T> table, int id, string kind) =>
        table.TryGetValue(id, out var row) ? row : throw new Refusal($"there is no {kind} {id}");
}
