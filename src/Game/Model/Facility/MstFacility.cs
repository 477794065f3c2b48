using Marrowby;

namespace Model;

/// <summary>A kind of facility, field, pen, tree or decoration.</summary>
public sealed class MstFacility(Data.MstFacility data) : IIdentifiedModel
{
    private IMstGaraponPoint? garaponPoint;

    public int Id => data.id;

    public string Name => data.name;

    public FacilityCategory Category => data.category;

    /// <summary>Tiles along u.</summary>
    public int SizeU => data.sizeU;

    /// <summary>Tiles along v.</summary>
    public int SizeV => data.sizeV;

    public bool Movable => data.movable;

    public bool Rotatable => data.rotatable;

    public string AssetPath => data.assetPath;

    public Data.MstFacilitySlotConfig SlotConfig => data.slotConfig;

    /// <summary>It needs no construction.</summary>
    public bool Preactivated => data.preactivated;

    /// <summary>The skill that keeps workers here from getting bored.</summary>
    public Skill.Type ManneriCheckSkillType => data.manneriCheckSkillType;

    public int RequiredRankLevel => data.requiredRankLevel;

    public int RequiredLevel => data.requiredLevel;

    public bool IsPlowField => Category == FacilityCategory.Field;

    public bool IsStockFarm => Category is FacilityCategory.Poultry or FacilityCategory.Pasture or FacilityCategory.Sheepfold;

    public bool IsExploration => Category is FacilityCategory.Mountain or FacilityCategory.Sea or FacilityCategory.Mine;

    public bool IsDecoration => Category == FacilityCategory.Decoration;

    public bool IsTree => Category
        is (>= FacilityCategory.AppleTree and <= FacilityCategory.PlumTree)
        or FacilityCategory.GrapeTree or FacilityCategory.CoffeeTree
        or FacilityCategory.CoconutTrees or FacilityCategory.RapeTrees;

    /// <summary>Its looks follow the rank of the town.</summary>
    public bool IsRankFacility => Category
        is FacilityCategory.Nursery or FacilityCategory.House
        or FacilityCategory.CostumeCabin or FacilityCategory.Barn or FacilityCategory.Silo;

    /// <summary>It never shows as a construction site.</summary>
    public bool IsActivatedException =>
        IsTree || Category is FacilityCategory.Church or FacilityCategory.Harbor or FacilityCategory.School;

    /// <summary>What it takes to build it; null for what isn't built.</summary>
    public MstFacilityConstruction? Construction => MstFacilityConstruction.FindByMstFacilityID(Id);

    /// <summary>What it is worth when recycled.</summary>
    public IMstGaraponPoint? MstGaraponPoint =>
        garaponPoint ??= Game.Mst.GaraponPoints.Find(row => row.MstDecorationFacility?.Id == Id);

    public static MstFacility? FindByID(int id) => Game.Mst.Facilities.FindById(id);
}
