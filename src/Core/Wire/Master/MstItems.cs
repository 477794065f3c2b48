#nullable disable // What the document leaves out stays null.

using Marrowby;

namespace Data;

/// <summary>Anything that barn, silo or cabin can hold.</summary>
public struct MstItem
{
    /// <summary>Item id; 10000 and 20000 are the crystal and coin pseudo-items.</summary>
    public int id;

    /// <summary>
    /// Item kind; the client knows "Mst::ProduceItem", "Mst::ToolItem", "Mst::ExpansionItem", "Mst::LandItem",
    /// "Mst::RingItem", "Mst::AbilityItem", "Mst::SkillItem", "Mst::CostumePattern" and "Evt::CostumePattern".
    /// </summary>
    public string type;

    /// <summary>Display name.</summary>
    public string name;

    /// <summary>Keyword whose prefix places the item in keyword groups.</summary>
    public string keyword;

    /// <summary>Description.</summary>
    public string description;

    /// <summary>Icon path.</summary>
    public string imagePath;

    /// <summary>Where the item is kept.</summary>
    public Model.ItemStoreType stored;

    /// <summary>Crystal price of one unit (a missing unit costs this much).</summary>
    public int crystal;

    /// <summary>Strength of the item's effect.</summary>
    public int power;

    /// <summary>For ability and skill items: the level below which the item can be used.</summary>
    public int limitValue;

    /// <summary>The item belongs to the trade-ship feature.</summary>
    public bool trade;
}

/// <summary>How a facility makes an item or a costume.</summary>
public struct MstItemRecipe
{
    /// <summary>Recipe id.</summary>
    public int id;

    /// <summary>Id of the produced item or costume.</summary>
    public int productId;

    /// <summary>"Mst::Item" or "Mst::Costume".</summary>
    public string productType;

    /// <summary>Producing facility.</summary>
    public int? mstFacilityId;

    /// <summary>Experience gained per production.</summary>
    public int gainedExpPoint;

    /// <summary>Skill points gained.</summary>
    public int gainedSkillPoint;

    /// <summary>Amount produced.</summary>
    public int producedAmount;

    /// <summary>User level that unlocks the recipe.</summary>
    public int requiredLevel;

    /// <summary>Production time in seconds.</summary>
    public int requiredDuration;

    /// <summary>Skill needed (None for none).</summary>
    public SkillEnums.Type skillType;

    /// <summary>Family skill level needed.</summary>
    public int requiredSkillLevel;

    /// <summary>Consumed items.</summary>
    public MstItemRecipeIngredient[] ingredients;
}

/// <summary>An item that a recipe consumes.</summary>
public struct MstItemRecipeIngredient
{
    /// <summary>Item.</summary>
    public int mstItemId;

    /// <summary>Amount consumed.</summary>
    public int amount;
}

/// <summary>A charm that strengthens the family until it ends.</summary>
public struct MstTalisman
{
    public int id;
    public string name;
    public string description;
    public string imagePath;

    /// <summary>When the talisman's effect ends.</summary>
    public GameTime expiresAt;
}
