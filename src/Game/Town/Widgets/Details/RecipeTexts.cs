using Marrowby.Engine;

namespace Marrowby;

/// <summary>How screens tell what a recipe asks for.</summary>
public static class RecipeTexts
{
    /// <summary>The skill with its stars; in the colour of a warning when no member of the family shown has it.</summary>
    public static void ShowSkill(Label label, MstItemRecipe recipe, bool needsSkill)
    {
        label.Text = needsSkill
            ? AvatarDecorator.SkillText(recipe.SkillType) + AvatarDecorator.SkillLevelText(recipe.RequiredSkillLevel)
            : Localization.Get("SkillName.None");
        if (!recipe.isSkillOk(Game.User.Avatars))
        {
            label.Color = label.Color.G > 0.5f ? DefaultColor.warningOnDark : DefaultColor.warningRed;
        }
    }
}
