using Marrowby.Engine;

namespace Marrowby;

/// <summary>A part of a pattern's price, ticked when the player has enough of it.</summary>
public class MaterialItem : Component
{
    [Authored]
    private IngredientItem ingredient = null!;

    [Authored]
    private SceneObject checkIcon = null!;

    public void Initialize(ItemModel owned, int needed)
    {
        ingredient.Initialize(owned, needed);
        checkIcon.SetActive(owned.amount >= needed);
    }
}
