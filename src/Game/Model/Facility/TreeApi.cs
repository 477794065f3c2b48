using Marrowby;
using R3;

namespace Api;

/// <summary>Fruit trees, and what becomes of withered ones.</summary>
public sealed class TreeApi : ServerApi
{
    private const string path = "/api/trees";

    /// <summary>Fells a withered tree with a tool.</summary>
    public static Promise<Unit> ChopDown(FacilityModel tree) => Delete(PathOf(tree, "chop_down")).AsUnit();

    /// <summary>Fells it for crystals.</summary>
    public static Promise<Unit> ChopDownWithAlchemize(FacilityModel tree) => Delete(PathOf(tree, "alchemize_chop_down")).AsUnit();

    /// <summary>Clears away a tree that a neighbour has felled.</summary>
    public static Promise<Unit> Collect(FacilityModel tree) => Delete(PathOf(tree, "collect")).AsUnit();

    /// <summary>Ripens all fruit at once, for crystals.</summary>
    public static Promise<Unit> ForceRipen(FacilityModel tree) => Post(PathOf(tree, "force_ripen")).AsUnit();

    private static string PathOf(FacilityModel tree, string action) => $"{path}/{tree.Id}/{action}";
}
