#nullable disable // What the document leaves out stays null.

using Marrowby;

namespace Data;

/// <summary>Anything that can be built in town.</summary>
public struct MstFacility
{
    public int id;
    public string name;
    public Model.FacilityCategory category;
    public int sizeU;
    public int sizeV;
    public bool movable;
    public bool rotatable;
    public string assetPath;
    public MstFacilitySlotConfig slotConfig;
    public bool preactivated;
    public SkillEnums.Type manneriCheckSkillType;
    public int requiredRankLevel;
    public int requiredLevel;
}

/// <summary>How many production slots a facility starts with and can reach.</summary>
public struct MstFacilitySlotConfig
{
    public int id;
    public int mstFacilityId;
    public string name;
    public int initial;
    public int max;
}

/// <summary>One step of making a store larger.</summary>
public struct MstFacilityExpansion
{
    public int id;
    public int mstFacilityId;
    public int requiredLevel;
    public int sizeIncrease;
    public MstFacilityExpansionIngredient[] ingredients;
}

/// <summary>An item that an expansion consumes.</summary>
public struct MstFacilityExpansionIngredient
{
    public int mstItemId;
    public int amount;
}

/// <summary>What may turn up when a mine or forest is worked.</summary>
public struct MstFacilityDrop
{
    public int id;
    public int? mstItemId;
    public int? money;
    public int? crystal;
    public int requiredMstItemId;
}

/// <summary>The work that building a facility takes.</summary>
public struct MstFacilityConstruction
{
    public int mstFacilityId;
    public int workLoad;
    public double intelligenceMultiplier;
    public double vitalityMultiplier;
    public int crystalMultiplier;
}

/// <summary>What a decoration is worth when recycled for the drum.</summary>
public sealed class MstGaraponPoint
{
    public int mstDecorationFacilityId;
    public int point;
}
