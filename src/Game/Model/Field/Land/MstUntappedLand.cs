using Marrowby;

namespace Model;

/// <summary>A block of land that can be opened.</summary>
public sealed class MstUntappedLand(Data.MstUntappedLand data) : IIdentifiedModel
{
    public int Id => data.id;

    /// <summary>The blocks that touch this one.</summary>
    public int[] AdjoinIds => data.adjoinId;

    /// <summary>Its tiles, counted from 1 from the land's corner.</summary>
    public GridUV[] UVs => data.uv;

    /// <summary>Where its picture stands.</summary>
    public GridUV StartUv => data.startUv;

    /// <summary>Can be opened without an open neighbour.</summary>
    public bool Initial => data.initial;

    public string PrefabName => data.prefab;

    /// <summary>Multiplies the materials that any block takes.</summary>
    public int ItemAmountCoef => data.itemAmountCoef;

    public int ExpansionIngredientAmount(int amount) => amount * data.itemAmountCoef;
}
