namespace Model;

/// <summary>So many of an item that a recipe takes.</summary>
public sealed class MstItemRecipeIngredient(Data.MstItemRecipeIngredient data)
{
    public int MstItemId => data.mstItemId;

    public int Amount => data.amount;
}
