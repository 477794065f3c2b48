using Model;

namespace Marrowby;

/// <summary>How a facility makes an item or a costume.</summary>
public sealed class MstItemRecipe(Data.MstItemRecipe data) : IIdentifiedModel
{
    private MstItem? item;
    private MstCostume? costume;

    public int Id => data.id;

    /// <summary>The item or the costume.</summary>
    public int ProductId => data.productId;

    public int? MstFacilityId => data.mstFacilityId;

    public int GainedExpPoint => data.gainedExpPoint;

    public int GainedSkillPoint => data.gainedSkillPoint;

    public int ProducedAmount => data.producedAmount;

    public int RequiredLevel => data.requiredLevel;

    /// <summary>Seconds.</summary>
    public int RequiredDuration => data.requiredDuration;

    public Skill.Type SkillType => data.skillType;

    public int RequiredSkillLevel => data.requiredSkillLevel;

    public List<MstItemRecipeIngredient> Ingredients { get; } =
        data.ingredients.ToModels(ingredient => new MstItemRecipeIngredient(ingredient));

    public bool IsItemType => data.productType == "Mst::Item";

    public bool IsCostumeType => data.productType == "Mst::Costume";

    /// <summary>Null when the recipe makes no item.</summary>
    public MstItem? MstItem
    {
        get
        {
            if (item is null && !IsItemType)
            {
                Debug.LogWarning("productType is not MstItem!!!");
                return null;
            }

            return item ??= Model.MstItem.FindById(ProductId);
        }
    }

    /// <summary>Null when the recipe makes no costume. Throws when the tables lack the costume.</summary>
    public MstCostume? MstCostume => IsCostumeType ? costume ??= Game.Mst.Costumes.FetchById(ProductId) : costume;

    public static MstItemRecipe? FindById(int id) => Game.Mst.ItemRecipes.FindById(id);

    public static MstItemRecipe? FindByMstItemId(int mstItemId) =>
        Game.Mst.ItemRecipes.Find(row => row.IsItemType && row.ProductId == mstItemId);

    public static MstItemRecipe? FindByMstCostumeId(int mstCostumeId) =>
        Game.Mst.ItemRecipes.Find(row => row.IsCostumeType && row.ProductId == mstCostumeId);

    public static List<MstItemRecipe> FindAllRecipeByFacilityID(int id) =>
        Game.Mst.ItemRecipes.FindAll(row => row.MstFacilityId == id);

    public static List<MstItemRecipe> FindAllRecipeByRequiredLevel(int level) =>
        Game.Mst.ItemRecipes.FindAll(row => row.RequiredLevel == level);

    /// <summary>The family knows enough to make it.</summary>
    public bool isSkillOk(List<AvatarModel> avatars) =>
        SkillType == Skill.Type.None || new FamilySkillCalculator(avatars)[SkillType] >= RequiredSkillLevel;

    /// <summary>How long it takes with that worker, in whole seconds.</summary>
    public double CompleteSeconds(AvatarModel? avatar) =>
        WorkRules.Duration(RequiredDuration, avatar?.ability.Intelligence);
}
