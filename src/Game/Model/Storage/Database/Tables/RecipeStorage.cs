using LocalDataBase;
using SQLite;

namespace Marrowby;

/// <summary>A recipe that became available while the player was there.</summary>
public class RecipeRecord : SqliteRecodeBase<RecipeRecord>
{
    [Indexed]
    public int recipeId { get; set; }

    /// <summary>The player has used it, so it isn't new any more.</summary>
    public bool created { get; set; }

    public static RecipeRecord? FindByRecipeId(int recipeId) => DataService.FindBy<RecipeRecord>(nameof(recipeId), recipeId);
}

public class RecipeStorage : BaseSQLiteStorage<RecipeRecord>
{
    public static RecipeRecord FindOrCreate(int recipeId) =>
        RecipeRecord.FindByRecipeId(recipeId) ?? Stored(new RecipeRecord { recipeId = recipeId });

    /// <summary>The recipes of exactly that level are new, unless there is a record of them.</summary>
    public static void Restore(int userLevel) => Transaction.Execute(() =>
    {
        foreach (var recipe in MstItemRecipe.FindAllRecipeByRequiredLevel(userLevel))
        {
            FindOrCreate(recipe.Id);
        }
    });

    /// <summary>The player has risen: the recipes of all levels after the old one, up to the new one, are new.</summary>
    public static void CreateRecords(int beforeLevel, int afterLevel) => Transaction.Execute(() =>
    {
        for (var level = beforeLevel + 1; level <= afterLevel; level++)
        {
            Restore(level);
        }
    });

    /// <summary>The player has used the recipe.</summary>
    public static void UpdateRecord(MstItemRecipe recipe)
    {
        var record = FindOrCreate(recipe.Id);
        record.created = true;
        record.Save();
    }

    public static bool IsNewRecipe(MstItemRecipe recipe) => RecipeRecord.FindByRecipeId(recipe.Id) is { created: false };
}
